/*
 * Builds gem icons from a side count instead of fixed paths. A quality picks the sides and radius,
 * and two rings of corners, rim and top, give the facets between them and the flat face in the
 * middle. The drawings are stored under the ids that gemIdOf gives for a type and quality.
 */
import { range } from '../../../src/config/enumerations';
import { BEST_GEM, GEM_TYPES, gemIdOf } from '../../gems';
import { type Part, path, shade, shine } from '../drawing';
import { GOLD, glint, type Icons, icon } from '../iconKit';

type Corner = readonly [x: number, y: number];

/**
 * Corner 0 points straight up and the rest follow clockwise, as y grows downwards: 4 sides at
 * radius 36 give (0,-36), (36,0), (0,36), (-36,0).
 */
const cornersOf = (sides: number, radius: number): Corner[] =>
  range(0, sides - 1).map((i) => {
    const angle = (2 * Math.PI * i) / sides;
    return [Math.round(radius * Math.sin(angle)), Math.round(-radius * Math.cos(angle))];
  });
/**
 * Joining turns a corner into text as "x,y", which is just what the path needs.
 */
const outline = (corners: readonly Corner[]): string => `M${corners.join(' L')}Z`;

/**
 * Read at quality - 1, so BEST_GEM must not pass 9 unless entries are added.
 */
const SIDES = [3, 4, 5, 6, 7, 8, 6, 8, 10];
const FIRST_SET_IN_GOLD = 7;

/** A better gem has more facets, and the best lie in a golden setting. */
function gem(color: string, quality: number): Part {
  const sides = SIDES[quality - 1];
  const bSet = quality >= FIRST_SET_IN_GOLD;
  const radius = bSet ? 31 : 34 + quality;
  const [rim, top] = [radius, radius * 0.52].map((length) => cornersOf(sides, length));
  const facets = rim.map((corner, i) => {
    const next = (i + 1) % sides;
    const facet = outline([corner, rim[next], top[next], top[i]]);
    // Runs from about -1 at the upper left to 1 at the lower right, as if lit from the upper left.
    // For quality 2 the lower right facet gets 72 / 100.8 = 0.71, so a shade of 0.33.
    const lean = (corner[0] + rim[next][0] + corner[1] + rim[next][1]) / (2.8 * radius);
    return lean > 0 ? shade(facet, 0.08 + 0.35 * lean) : shine(facet, 0.1 - 0.5 * lean);
  });
  // Both rings share their angles, so taking them in turn makes a star with one point per side.
  // The notches at 35 stay outside the gem's 31.
  const [points, notches] = [46, 35].map((length) => cornersOf(2 * sides, length));
  const setting = path(outline(points.map((point, i) => (i % 2 ? notches[i] : point))), GOLD);
  const body =
    (bSet ? setting : '') + path(outline(rim), color) + facets.join('') + shine(outline(top), 0.25);
  const glints = (quality > 3 ? glint(22, -24, 1.2) : '') + (quality > 5 ? glint(-26, 20) : '');
  // A triangle reaches twice as far up as down, so it is moved down 7 to look centred; the glints
  // stay put.
  return icon(`<g transform="translate(0 ${sides === 3 ? 7 : 0})">${body}</g>${glints}`);
}

export const icons: Icons = {
  // Only the developers' asset bench loads it, so it is new to every leak check.
  '2d/icon/gemstone': { base_attack_ratio_1: gem(GEM_TYPES[1].color, 1) },
  '2d/icon/gem': Object.fromEntries(
    Object.entries(GEM_TYPES).flatMap(([type, { color }]) =>
      range(1, BEST_GEM).map((quality) => [gemIdOf(type, quality), gem(color, quality)]),
    ),
  ),
};
