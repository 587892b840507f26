import type { ChildForm, ComponentForm, PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { art, MIDDLE, meter, meterOf, outlined, shownOn, spot } from '../hudKit';
import { fontFor } from '../pictures';
import { COLOR } from '../skin';

/** The font of all numbers that float over the field. */
export const sheet = fontFor('numbers', { e: ' 经验', 命: '未命中', 闪: '闪避', 无: '无敌' });
/**
 * Joins the package name game with the font name given to fontFor above; if either changes, this
 * address must change too.
 */
const NUMBERS = 'ui://game/numbers';

/**
 * The keys become the endings of page names. Poison and fire also colour the POISON and BURN
 * numbers, so a change here shows in both places.
 */
const ELEMENT_COLORS = { FIRE: '#ff9a3c', POISON: '#b5ec4a', ICE: '#8fe6ff', ELECTRIC: '#d9b0ff' };
/**
 * Makes one entry for each element and leaves the outline common to them. With 'NORMAL' it gives
 * NORMAL_FIRE, NORMAL_POISON, NORMAL_ICE and NORMAL_ELECTRIC, and NORMAL_FIRE is '#ff9a3c' with
 * the ink outline.
 */
const tinted = (kind: string, outline: string) =>
  Object.fromEntries(
    Object.entries(ELEMENT_COLORS).map(([element, color]) => [`${kind}_${element}`, [color, outline]]),
  );

/** Colour and outline of each kind of floating number. */
const NUMBER_LOOKS = {
  NORMAL: ['#ffffff', COLOR.ink],
  ...tinted('NORMAL', COLOR.ink),
  CRITICAL: ['#ffe03f', '#8c1410'],
  ...tinted('CRITICAL', '#6e1020'),
  HP_RESUME: ['#7dff7a', '#12401a'],
  HP_STEAL: ['#7dff7a', '#5e1620'],
  MP_RESUME: ['#86c8ff', '#10284f'],
  EXPLOSIVE: ['#ff7a3c', '#4a1008'],
  WAN_EXPLOSIVE: ['#ff6ad5', '#35104a'],
  POISON: [ELEMENT_COLORS.POISON, '#1d3a10'],
  BURN: [ELEMENT_COLORS.FIRE, '#4a1008'],
  SHIELD: ['#cfeaff', '#27405c'],
  THRON: ['#ffb0a0', '#4a1a30'],
  MISS: ['#d9d2e0', COLOR.ink],
  PARRY: ['#aef5e6', COLOR.ink],
  INVINCIBLE: [COLOR.gold, COLOR.dark],
} as Record<string, [string, string]>;
/**
 * Five pages at present: CRITICAL and its four elements. They get a box of 320 by 72 instead of
 * 320 by 50, so their text may grow larger. The choice goes by the start of the name, so any new
 * kind that begins with CRITICAL gets the higher box as well.
 */
const CRITICAL_PAGES = Object.keys(NUMBER_LOOKS).filter((page) => page.startsWith('CRITICAL'));

/** A meter that closes like the hand of a clock. */
const dial = (name: string, picture: string, size: number, more: Partial<ChildForm>): ComponentForm => ({
  name: `Meter_${name}`,
  type: 'progress',
  size: [size, size],
  children: [
    art(picture, [0, 0, size, size], { name: 'bar', fillMethod: 'radial360', fillOrigin: 'top', ...more }),
  ],
});

/**
 * Two dials lie in the same box and take turns: the layers show while gathering or ready, the time
 * while released or spent. The sign is greyed only while gathering, and the glow appears only on
 * ready. The glow's transition starts by itself and repeats without end, whether or not the glow
 * is visible; it runs 0.9 to 1.1 and back in one second, ending where it began so that the loop
 * does not jump. Glow and knob share the centre (64, 64).
 */
const soulGauge = (name: string, sign: string, words: string): ComponentForm => ({
  name,
  size: [128, 128],
  opaque: false,
  controllers: { CC_ctrlState: ['gathering', 'ready', 'released', 'spent'] },
  transitions: {
    call: {
      autoPlay: true,
      times: -1,
      tracks: [
        { target: 'glow', prop: 'scale', from: 0.9, to: 1.1, for: 0.5, ease: 'quadInOut' },
        { target: 'glow', prop: 'scale', to: 0.9, at: 0.5, for: 0.5, ease: 'quadInOut' },
      ],
    },
  },
  children: [
    art('glow', [-46, -46, 220, 220], {
      name: 'glow',
      color: COLOR.gold,
      pivot: MIDDLE,
      ...shownOn('CC_ctrlState', 'ready'),
    }),
    art('knob', [0, 0, 128, 128], { group: 'CC_buttonLongHun' }),
    art(sign, [22, 18, 84, 84], {
      gears: { look: { by: 'CC_ctrlState', pages: { gathering: { greyed: true } } } },
    }),
    meter(
      'CC_progressBarLayer',
      'soulLayers',
      [0, 0, 128, 128],
      0,
      shownOn('CC_ctrlState', 'gathering', 'ready'),
    ),
    meter('CC_progressBarCd', 'soulTime', [0, 0, 128, 128], 0, shownOn('CC_ctrlState', 'released', 'spent')),
    outlined('title', words, [14, 98, 100, 32], 24, { color: COLOR.gold }),
    { name: 'CC_buttonLongHun', kind: 'group', box: [0, 0, 128, 128] },
  ],
});

/** By the layers of blade energy that the hero has. */
const QI_COLORS = ['#9fb2c8', '#ffffff', '#ffe03f', '#ff5a4a', '#ffb13a'];
/**
 * Five pages, '0' to '4', one for each colour. Page '0' means no layer, which is why the gems
 * below skip it and there are four of them.
 */
const QI_PAGES = QI_COLORS.map((_, i) => String(i));

/**
 * In CustomQiRen, meter CC_layer1 uses qi0, so its name runs one ahead of its colour. Gem i has
 * colours only for pages i + 1 and above: slicing the entries keeps their original numbers, so gem
 * 1 starts at page '2'. At layer 2 the first two gems therefore both take '#ffe03f', and the other
 * two have no colour listed for that page. In CustomGameProgress the pointer and the light stand
 * at (30, 26), the left end of the stage meter and the middle of its height.
 */
const gameGauges: PackageForm = {
  name: 'game',
  items: [
    ...sheet.images,
    {
      name: 'CustomValue1',
      size: [320, 72],
      pivot: MIDDLE,
      anchor: true,
      controllers: { type: Object.keys(NUMBER_LOOKS) },
      children: [
        // The text shrinks to its box, which is higher for a critical hit.
        outlined('CC_labelValue', '', [160, 36, 320, 50], 52, {
          pivot: MIDDLE,
          anchor: true,
          font: NUMBERS,
          outline: [COLOR.ink, 4],
          gears: {
            color: { by: 'type', pages: NUMBER_LOOKS },
            size: { by: 'type', pages: Object.fromEntries(CRITICAL_PAGES.map((page) => [page, [320, 72]])) },
          },
        }),
      ],
    },
    {
      name: 'CustomExp',
      // It is put at the hero's feet, and shows behind his head, beside the numbers of the blows.
      size: [160, 250],
      pivot: [0.95, 1],
      anchor: true,
      children: [outlined('CC_labelExp', '', [0, 23, 160, 34], 26, { font: NUMBERS, color: '#a8f0ff' })],
    },
    {
      name: 'CustomSkillName',
      size: [320, 80],
      children: [{ name: 'CC_loaderName', kind: 'loader', box: [0, 0, 320, 80] }],
    },

    dial('buffTime', 'trough', 52, { alpha: 0.6 }),
    {
      name: 'CustomBuffItem',
      size: [58, 58],
      children: [
        art('trough', [0, 0, 58, 58]),
        { name: 'CC_loaderIcon', kind: 'loader', box: [3, 3, 52, 52], touchable: false },
        meter('CC_progressBarCd', 'buffTime', [3, 3, 52, 52], 0),
        meter('CC_progressBarActive', 'lost', [4, 50, 50, 5], 0),
        outlined('CC_labelValue', '', [0, 28, 58, 28], 20, { align: 'right' }),
      ],
    },

    dial('soulLayers', 'ring', 128, { color: '#ffd75a' }),
    dial('soulTime', 'ring', 128, { color: '#ff6a4a' }),
    soulGauge('CustomGameLongHun', 'dragon', '龙魂'),
    soulGauge('CustomGameYaoDao', 'blade', '妖刀'),

    ...QI_COLORS.map((color, i) => meterOf(`qi${i}`, color)),
    {
      name: 'CustomQiRen',
      size: [310, 44],
      controllers: { CC_ctrlQiRenLayer: QI_PAGES },
      children: [
        art('trough', [24, 12, 180, 22]),
        ...QI_COLORS.map((_, i) => meter(`CC_layer${i + 1}`, `qi${i}`, [42, 16, 158, 14], 0)),
        outlined('', '气刃', [42, 3, 158, 40], 22),
        spot('cc_nodeQiRen', 22, 22),
        art('sword', [-2, -2, 48, 48], { name: 'CC_layer0' }),
        ...QI_PAGES.slice(1).map((_, i) =>
          art('gem', [206 + 26 * i, 9, 28, 28], {
            color: '#4c4056',
            gears: {
              color: {
                by: 'CC_ctrlQiRenLayer',
                pages: Object.fromEntries([...QI_COLORS.entries()].slice(i + 1)),
              },
            },
          }),
        ),
      ],
    },

    {
      name: 'CustomGameProgress',
      size: [520, 72],
      transitions: {
        CC_effBoss: {
          tracks: [
            { target: 'boss', prop: 'scale', from: 1, to: 1.12, for: 0.6, ease: 'quadInOut' },
            { target: 'boss', prop: 'scale', to: 1, at: 0.6, for: 0.6, ease: 'quadInOut' },
          ],
        },
      },
      children: [
        art('troughRim', [24, 12, 452, 28]),
        meter('CC_progressBarStage', 'toughness', [30, 18, 440, 16], 0),
        {
          box: [30, 26, 0, 0],
          children: [
            art('glow', [0, 0, 72, 72], {
              name: 'CC_nodeLight',
              color: COLOR.gold,
              pivot: MIDDLE,
              anchor: true,
            }),
          ],
        },
        art('demon', [456, -4, 60, 60], { name: 'boss', pivot: MIDDLE }),
        art('swords', [30, 26, 48, 48], { name: 'CC_nodePointer', pivot: MIDDLE, anchor: true }),
        outlined('CC_labelStageProgress', '0%', [200, 42, 120, 30], 22),
        art('star', [-44, 4, 44, 44], { name: 'CC_imgDivine', visible: false }),
      ],
    },
  ],
};
export default gameGauges;
