/*
 * Turns the hero and his skins into portraits, skin icons and full figures, and also draws
 * portrait frames and title banners. One set of parts feeds the first three: standing() assembles
 * the figure, bust() crops it to the head and shoulders, and portrait() puts that on a coloured
 * ground.
 */
import { box, finer, oval, type Part, part, path, shine } from '../drawing';
import { HERO } from '../figures/hero';
import { SKIN_PARTS } from '../figures/skins';
import { GOLD, glint, type Icons, icon, placed, RED, SIGNS, turned, WOOD } from '../iconKit';
import { TITLE_BANNERS } from '../titles';

/**
 * A slot may be absent, since a figure need not wear or have everything; standing() leaves such a
 * slot empty.
 */
type Parts = Readonly<Record<string, Part | undefined>>;

/** Heads, frames and titles are shown larger than other icons. */
const large = (one: Part): Part => finer(one, 2);
/**
 * Keeps the names and replaces the values, so a skin or title added to its table gets its icons
 * here with no further change.
 */
const each = <T>(all: Readonly<Record<string, T>>, draw: (one: T) => Part) =>
  Object.fromEntries(Object.entries(all).map(([name, one]) => [name, draw(one)]));

/** The hero as he stands, with his hip at (0, 0). */
function standing(parts: Parts): string {
  const at = (slot: string, x: number, y: number): string => placed(x, y, 1, parts[slot]?.svg ?? '');
  // This is paint order, back to front: the tails, armB and the legs lie behind the body, while
  // armF, the collar and the head cover it. Moving a line changes what hides what.
  return [
    at('tail', -28, -80),
    at('tail2', -14, -34),
    at('armB', -15, -30),
    at('legB', -8, 4),
    at('legF', 8, 4),
    at('body', 0, 0),
    at('armF', 17, -30),
    at('collar', 0, 0),
    at('head', 0, -38),
  ].join('');
}

/**
 * The nested svg cuts off what falls outside its 88 by 88 window. The hip lands at y 63, below the
 * edge at 44, while the head's joint at -38 lands at 63 - 0.8 * 38 = 32.6, inside it.
 */
const bust = (parts: Parts): string =>
  `<svg x="-44" y="-44" width="88" height="88" viewBox="-44 -44 88 88">${placed(-1, 63, 0.8, standing(parts))}</svg>`;
const portrait = (ground: string, parts: Parts): Part =>
  large(icon(box(-45, -45, 90, 90, 10, ground) + bust(parts)));

const CORNERS = [-38, 38].flatMap((x) => [-38, 38].map((y) => [x, y]));
/**
 * The path holds two squares, 43 and 35 from the centre. Even-odd filling leaves the inner one
 * open, giving a band 8 wide that shows what lies beneath. The extra ornament is painted last,
 * over the corners.
 */
const frame = (color: string, corner: string, top = ''): Part =>
  large(
    icon(
      path('M-43,-43 H43 V43 H-43Z M-35,-35 V35 H35 V-35Z', color, 'fill-rule="evenodd"') +
        shine('M-41,-41 H41 V-38 H-41Z', 0.4) +
        CORNERS.map(([x, y]) => placed(x, y, 1, corner)).join('') +
        top,
    ),
  );
const DIAMOND = 'M0,-9 L9,0 L0,9 L-9,0Z';
const LEAF = path('M-8,0 Q0,-8 8,0 Q0,8 -8,0Z', '#b6ec8a');
/**
 * The stroke of 6 shrinks with the sign to about 2.5.
 */
const sign = (shape: string, color: string, y: number): string =>
  placed(0, y, 0.42, path(shape, color, 'stroke-width="6"'));

/**
 * Portrait numbers do not follow skin numbers: touxiang_2 shows skin_3 and touxiang_3 shows
 * skin_2. The two highest numbers share the hero and differ in the ground colour.
 */
export const icons: Icons = {
  '2d/icon/header': {
    touxiang_999: portrait('#a9d58a', HERO.parts),
    touxiang_1000: portrait('#b9c2d4', HERO.parts),
    touxiang_1: portrait('#f3d9a0', SKIN_PARTS.skin_1),
    touxiang_2: portrait('#bfe8d0', SKIN_PARTS.skin_3),
    touxiang_3: portrait('#ff9f70', SKIN_PARTS.skin_2),
    touxiang_4: portrait('#7fb4f0', SKIN_PARTS.skin_4),
    touxiang_5: portrait('#f5d6ff', SKIN_PARTS.skin_5),
    touxiang_6: portrait('#8a2f4a', SKIN_PARTS.skin_6),
  },
  '2d/icon/headerFrame': {
    headerFrame3999: frame(WOOD, box(-7, -7, 14, 14, 2, '#7a4e2c')),
    headerFrame4001: frame(GOLD, path(DIAMOND, RED), glint(18, -39, 0.8)),
    headerFrame4002: frame('#5fb85a', turned(45, LEAF) + turned(-45, LEAF)),
    headerFrame4003: frame('#9fe3ff', path(DIAMOND, '#ffffff'), sign(SIGNS.moon, '#ffffff', -38)),
    headerFrame4004: frame(
      '#c2352f',
      oval(0, 0, 7, 7, GOLD),
      sign(SIGNS.flame, '#ffb23d', -38) + sign(SIGNS.star, GOLD, 38),
    ),
  },
  '2d/icon/skin': each(SKIN_PARTS, (parts) => icon(bust(parts))),
  '2d/icon/skinFigure': each(SKIN_PARTS, (parts) => part([-76, -134, 140, 180], standing(parts))),
  '2d/icon/title': each(TITLE_BANNERS, large),
};
