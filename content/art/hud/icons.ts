/*
 * Draws the icons of props, buffs and skills as Part values and offers each group as a lookup by
 * name. A prop is drawn freely in a square around (0, 0). Buffs and skills share one builder,
 * which lays a sign on a rounded square in the colours of a theme; buffs take both from a table
 * here, skills from the icons that the sample entries name. The lookups are built once, when the
 * module loads.
 */
import type { ROLE_BUFF_DB_ID } from '../../../src/config/ids/ROLE_BUFF_DB_ID';
import { iconName, SAMPLE_ENTRIES } from '../../SampleEntry';
import { fade } from '../../ui/pictures';
import { box, INK, line, oval, type Part, part, path, shade, shine, soft } from '../drawing';
import { THEMES, type Theme } from '../effectParts';
import { BANNER_CLOTH, bannerPole, DOLL, TOTEM } from '../figures/props';
import { placed, SIGN } from './shapes';

/**
 * The square runs from -60 to 60 both ways, so artwork centred on (0, 0) is centred in its icon
 * and needs no offset.
 */
const prop = (svg: string): Part => part([-60, -60, 120, 120], svg, 4);

/**
 * Stacked from back to front. The surface of the drink lies near y = 2, well below the neck, so
 * the upper glass stays clear. The cork reaches down to -38 and the collar starts at -42, which
 * hides the joint. Here placed takes the drawing first and then x, y and scale, unlike the
 * function of the same name in the home scenes.
 */
const flask = (drink: string, sign: string): string =>
  path('M-13-38H13V-22C30-16 40-3 40 14A40 38 0 0 1-40 14C-40-3-30-16-13-22Z', '#dcebf5') +
  soft(path('M-33 2C-20-6-10 8 2 2S24-4 33 2C42 26 24 47 0 47S-42 26-33 2Z', drink)) +
  shade('M33 2C42 26 24 47 0 47 18 40 30 24 26-1Z', 0.22) +
  box(-11, -54, 22, 16, 4, '#b9793f') +
  box(-19, -42, 38, 10, 5, '#ffd58a') +
  placed(sign, 0, 22, 0.42) +
  shine('M-31-2C-28-10-22-14-16-16-21-10-24-6-25-1Z', 0.9);

/** By prop id. */
export const PROP_ICONS: Readonly<Record<string, Part>> = {
  prop_1: prop(flask('#ef4444', SIGN.heart('#fff3e0'))),
  prop_2: prop(placed(SIGN.shield(), 0, 0, 1.35) + path('M0-18 5-5 18 0 5 5 0 18-5 5-18 0-5-5Z', '#fff')),
  prop_3: prop(flask('#3b8ff0', SIGN.drop('#fff3e0'))),
  prop_4: prop(
    placed(SIGN.flame(), 0, -33, 0.6) +
      path('M-15-20H15V-12C32-6 40 6 40 20 40 42 22 53 0 53S-40 42-40 20C-40 6-32-6-15-12Z', '#5b3a45') +
      box(-21, -25, 42, 11, 5, '#8a5a4a') +
      line('M-6-8-12 10 2 20-4 44M2 20 22 14 28 28M-12 10-29 17', '#ff8a2f', 7) +
      line('M-6-8-12 10 2 20-4 44M2 20 22 14 28 28M-12 10-29 17', '#ffe27a', 2.5),
  ),
  prop_6: prop(
    path('M0-26C26-40 46-16 44 10 42 38 20 52 0 48-20 52-42 38-44 10-46-16-26-40 0-26Z', '#9a52cf') +
      shade('M44 10C42 38 20 52 0 48 22 42 38 24 36-14Z', 0.25) +
      line('M0-26C0-36-2-44-8-51', INK, 6) +
      path('M0-34C6-52 24-56 36-50 30-36 16-30 0-34Z', '#7fd03c') +
      placed(SIGN.skull('#c8f56a'), 0, 12, 0.62),
  ),
  prop_7: prop(
    placed(
      path('M-26-50H26V44L13 52 0 44-13 52-26 44Z', '#ffd75a') +
        line('M-18-42H18V36H-18Z', '#d9543a', 3) +
        placed(SIGN.bolt('#8b4dff'), 0, -3, 0.85),
      0,
      0,
      1,
      12,
    ),
  ),
  prop_8: prop(
    path('M6-20C-8-24-8-44 8-44 12-58 36-56 38-42 54-42 56-20 40-16 34-8 16-10 6-20Z', '#dfe5ee') +
      placed(box(-11, -46, 22, 16, 4, '#ffd58a'), -8, 16, 1, 24) +
      oval(-8, 16, 36, 36, '#5a6478') +
      line('M-42 8C-24 26 6 34 24 30', '#dfe5ee', 7) +
      shine('M-34 2C-30-8-22-13-13-14-22-8-26-3-28 5Z', 0.7),
  ),
  prop_9: prop(placed(SIGN.demon(), 0, 3, 1.32)),
  prop_10: prop(DOLL),
  prop_11: prop(
    path('M-52 6C-34 30 0 22 14-26L50 2C24 54-36 58-52 6Z', '#d5f1ff') +
      shade('M50 2C24 54-36 58-52 6-30 44 18 40 42-4Z') +
      line('M-24 22-30 38M4 4 24 29', '#3f9fe6', 7) +
      placed(oval(0, 0, 27, 11, '#ffd58a') + oval(0, 0, 18, 5, '#2a5d94'), 32, -13, 1, 38) +
      placed(SIGN.flake(), -22, -26, 0.62),
  ),
  prop_12: prop(
    line('M-9-40A11 11 0 1 1 9-40', '#f0b640', 6) +
      box(-9, -42, 18, 14, 3, '#f0b640') +
      oval(0, 11, 43, 43, '#f0b640') +
      oval(0, 11, 33, 33, '#e9fbff') +
      line('M-22 3A23 23 0 1 1-14 29M-27-8-22 3-11-1', '#3f9fe6', 5) +
      line('M0-3V11L11 18', INK, 4.5),
  ),
  prop_13: prop(
    flask(
      '#f08ad0',
      oval(-30, -4, 14, 8, '#6b5560') +
        oval(30, -4, 14, 8, '#6b5560') +
        oval(0, 6, 25, 30, '#fff3e0') +
        path('M-24-12C-40-26-22-42-10-36-4-48 14-46 16-34 34-38 38-18 22-12 10-4-12-4-24-12Z', '#fff') +
        soft(oval(-10, 8, 4.5, 5.5, INK) + oval(10, 8, 4.5, 5.5, INK) + path('M-6 20H6L0 27Z', INK)),
    ),
  ),
  prop_14: prop(TOTEM),
  prop_15: prop(BANNER_CLOTH + bannerPole(100)),
  prop_16: prop(
    placed(
      path('M-34-46H16L36-26V46H-34Z', '#fff3dc') +
        path('M16-46V-26H36Z', '#e2c79a') +
        line('M-22-28H2M-22-14H22M-22 0H22M-22 14H22M-22 28H8', '#ead7b4', 4),
      0,
      0,
      1,
      -8,
    ),
  ),
  prop_17: prop(
    path('M-50 16 18-6 52 10-16 36Z', '#bfeaff') +
      path('M-50 16-16 36V52L-50 32Z', '#5aa6dc') +
      path('M-16 36 52 10V26L-16 52Z', '#3f86c4') +
      placed(SIGN.sword('#e9fbff'), 6, -18, 0.95) +
      placed(SIGN.flake(), -32, -28, 0.48),
  ),
};

/**
 * Keyed by the id type, so a new buff id doesn't compile until it has a row here. A sign called
 * without a colour uses its default. Two signs are composed, a bolt on a shield and a pair of
 * shifted swords; the tile scales them once more by 0.58, so the bolt's 0.55 ends up at about
 * 0.32.
 */
const BUFFS: Readonly<Record<ROLE_BUFF_DB_ID, readonly [ground: Theme, sign: string]>> = {
  bai_gui_ye_xing: ['dark', SIGN.ghost()],
  bu_mie_de_fen_nu: ['blood', SIGN.heart('#ffd75a')],
  dong_jie: ['ice', SIGN.lock('#d5f6ff')],
  dong_shang: ['ice', SIGN.flake()],
  du_su_biao_ji: ['poison', SIGN.mark()],
  fu_wen_zhi_li: ['base', SIGN.rune()],
  gan_dian: ['thunder', SIGN.bolt()],
  han_shuang_di_shi: ['ice', SIGN.sword()],
  jian_zhao_chai_zhao: ['gold', SIGN.shield('#e8553f')],
  lei_dian_guo_zai: ['thunder', SIGN.bolts()],
  lei_dian_hu_dun: ['thunder', SIGN.shield('#8b4dff') + placed(SIGN.bolt(), 0, 0, 0.55)],
  len_jing: ['base', SIGN.drop('#d5f6ff')],
  mo_hua: ['dark', SIGN.demon()],
  shi_po_yi_ji: ['gold', SIGN.eye()],
  shuang_chong_da_ji: ['gold', placed(SIGN.sword(), -10, -8, 0.85) + placed(SIGN.sword(), 10, 8, 0.85)],
  shuang_dao_liu: ['blood', SIGN.swords()],
  yi_nu: ['earth', SIGN.flame('#9aa3b5', '#dfe5ee')],
  zhong_du: ['poison', SIGN.skull()],
  zhuo_shao: ['fire', SIGN.flame('#ffd75a', '#fff')],
};

/**
 * The id names the gradient and also fills the square with it, so tiles that end up in one
 * document need different ids, or one would take the colours of another. The square is built at 56
 * and then enlarged, corners included: at scale 2 it spans -56 to 56 with corners of 18, and the
 * sign is scaled by 1.16.
 */
const tile = (id: string, ground: Theme, sign: string, scale: number): Part =>
  part(
    [-28 * scale, -28 * scale, 56 * scale, 56 * scale],
    fade(id, THEMES[ground][1], THEMES[ground][2]) +
      placed(soft(box(-28, -28, 56, 56, 9, `url(#${id})`)), 0, 0, scale) +
      placed(sign, 0, 0, 0.58 * scale),
    4,
  );

/**
 * The name made from sign and theme is the gradient id here and the key in SKILL_ICONS, where the
 * icon pair is spread into these two parameters, so its order must stay sign, then theme. Entries
 * that name the same pair end up as one icon, because equal keys collapse. Scale 2 makes the tile
 * twice as wide as that of a buff.
 */
export const skillTile = (sign: keyof typeof SIGN, ground: Theme): Part =>
  tile(iconName([sign, ground]), ground, SIGN[sign](), 2);

/** By buff id. */
export const BUFF_ICONS: Readonly<Record<string, Part>> = Object.fromEntries(
  Object.entries(BUFFS).map(([id, [ground, sign]]) => [id, tile(id, ground, sign, 1)]),
);

/** The icons that the sample entries name. */
export const SKILL_ICONS: Readonly<Record<string, Part>> = Object.fromEntries(
  Object.values(SAMPLE_ENTRIES).flatMap(({ icon }) => (icon ? [[iconName(icon), skillTile(...icon)]] : [])),
);
