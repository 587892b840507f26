/*
 * Draws the pet eggs and builds the skeleton that rocks, cracks and opens them. Each entry in EGGS
 * becomes a skin with the same four parts: two halves, the whole egg and the crack. The clips
 * switch between these parts instead of redrawing anything, and all skins share them. EGG_PARTS
 * supplies the pictures under the names to which the attachments in eggForm point.
 */
import type { SkeletonForm } from '../../src/platform/engine/SkeletonData';
import { finer, INK, line, oval, type Part, part, path, shade, shine, soft } from './drawing';
import { attachmentOf } from './fighter';
import { glint, placed, SIGNS, type Sign } from './iconKit';
import type { Pose, Step } from './motion';
import { thingForm } from './thing';

interface Egg {
  name: string;
  colors: readonly [light: string, middle: string, deep: string];
  sign: Sign;
}

/** By the name of its skin, from the plainest to the most splendid. */
export const EGGS: Readonly<Record<string, Egg>> = {
  blue: { name: '碧波灵蛋', colors: ['#f0fbff', '#9fdcff', '#3f86d8'], sign: 'drop' },
  purple: { name: '紫霞灵蛋', colors: ['#fbf0ff', '#d9aaff', '#7a3fd0'], sign: 'moon' },
  gold: { name: '金辉灵蛋', colors: ['#fffbe0', '#ffd75a', '#d9822a'], sign: 'star' },
  red: { name: '赤焰灵蛋', colors: ['#fff0d8', '#ff8a6a', '#b9203c'], sign: 'flame' },
};

/**
 * Given to finer for each part. The joints and poses below do not depend on it and keep to the
 * units of SHELL.
 */
const SIZE = 2.1;
/** It stands on (0, 0). */
const SHELL =
  'M0,-150 C34,-150 60,-96 60,-56 C60,-18 34,0 0,0 C-34,0 -60,-18 -60,-56 C-60,-96 -34,-150 0,-150Z';
/**
 * Cuts the halves apart and also draws the crack, so the crack shows exactly where the egg will
 * break.
 */
const SEAM = 'M-57,-78 L-40,-66 L-26,-86 L-10,-66 L6,-88 L22,-68 L38,-86 L57,-76';
/**
 * The halves are clipped to these edges: 4 is its bottom and -154 its top. A change here has to be
 * carried over to partsOf.
 */
const BOX: Part['box'] = [-64, -154, 128, 158];

/**
 * The id names the gradient inside the picture. An egg drawn more than once needs a different id
 * each time, or the copies refer to the same one.
 */
function shell({ colors: [light, middle, deep], sign }: Egg, id: string): string {
  const spots = [
    [-24, -116, 7],
    [20, -124, 5],
    [36, -98, 7],
    [-42, -92, 4],
  ].map(([x, y, radius]) => oval(x, y, radius, radius, deep, 'fill-opacity=".4"'));
  // Order is depth: spots and the dark foot lie on the shell, the sign over them. The shell is
  // then traced once more without a fill, so that its outline covers their edges.
  return `<radialGradient id="${id}" cx=".36" cy=".28" r=".8"><stop offset="0" stop-color="${light}"/><stop offset="1" stop-color="${middle}"/></radialGradient>${
    path(SHELL, `url(#${id})`) +
    soft(
      spots.join('') +
        path(
          'M-58,-44 Q-44,-56 -30,-40 T0,-38 T30,-40 T58,-44 C52,-14 28,-1 0,-1 C-28,-1 -52,-14 -58,-44Z',
          deep,
        ) +
        line('M-50,-30 Q-40,-38 -29,-27 T0,-25 T29,-27 T50,-30', light, 2.5),
    ) +
    shade('M30,-132 C70,-70 70,-4 0,-1 C46,-18 52,-74 30,-132Z') +
    shine('M-12,-140 C-30,-134 -42,-110 -46,-98 C-34,-108 -28,-128 -12,-140Z', 0.85) +
    placed(0, -72, 1.05, path(SIGNS[sign], deep, `stroke="${light}"`)) +
    path(SHELL, 'none') +
    glint(38, -122, 1.2)
  }`;
}

function partsOf(skin: string, egg: Egg): Record<string, Part> {
  // Clips a full egg along the seam, and edge decides which side stays: the box's bottom keeps the
  // lower half, its top the upper. The seam is drawn outside the clip, so its line keeps its full
  // width.
  const half = (name: string, edge: number) =>
    part(
      BOX,
      `<clipPath id="${skin}${name}Clip"><path d="${SEAM} H64 V${edge} H-64 V-78Z"/></clipPath><g clip-path="url(#${skin}${name}Clip)">${shell(egg, skin + name)}</g>${line(SEAM, INK)}`,
    );
  // These names are the slots that the poses refer to. All four are drawn in the same coordinates,
  // so they fit on each other without offsets.
  const parts = {
    bottom: half('Bottom', 4),
    top: half('Top', -154),
    whole: part(BOX, shell(egg, skin)),
    crack: part(BOX, line(SEAM, egg.colors[2], 6) + line(SEAM, '#fff', 3)),
  };
  return Object.fromEntries(Object.entries(parts).map(([slot, drawn]) => [slot, finer(drawn, SIZE)]));
}

const SKINS = Object.entries(EGGS).map(([skin, egg]) => ({ skin, parts: partsOf(skin, egg) }));

/**
 * Keys join skin and slot, as in blue_top, and have to agree with the attachment paths in eggForm.
 */
export const EGG_PARTS: Readonly<Record<string, Part>> = Object.fromEntries(
  SKINS.flatMap(({ skin, parts }) =>
    Object.entries(parts).map(([slot, drawn]) => [`${skin}_${slot}`, drawn]),
  ),
);

/**
 * A part scaled to nothing is hidden, which is how the clips swap the whole egg for its halves.
 */
const GONE = { wide: 0, high: 0 };
/**
 * Hides both halves and shows the crack only when cracked is 1. The whole egg is not mentioned, so
 * it stays in its resting state.
 */
const closed = (egg: Pose[string], cracked = 0): Pose => ({
  egg,
  top: GONE,
  bottom: GONE,
  crack: { wide: cracked },
});
/**
 * The counterpart of closed: the whole egg and the crack vanish, the top flies where it is told,
 * and the bottom stays at rest on the egg.
 */
const open = (top: Pose[string], egg: Pose[string]): Pose => ({ whole: GONE, crack: GONE, top, egg });

/**
 * The last pose of yao and the first of po crouch alike, 1.18 wide and 0.8 high, so the change
 * from whole to halves is not seen. In yao the crack appears with the fourth swing, at 0.48 of the
 * clip.
 */
const CLIPS: Readonly<Record<string, readonly Step[]>> = {
  idle: [
    [0, closed({})],
    [0.3, closed({ wide: 0.98, high: 1.03 })],
    [0.6, closed({})],
    [0.7, closed(4)],
    [0.8, closed(-4)],
    [0.9, closed(2)],
    [1, closed({})],
  ],
  // The egg rocks harder and harder, cracks, and crouches.
  yao: [
    [0, closed({})],
    ...[6, -9, 12, -15, 18, -18].map(
      (turn, i): Step => [0.12 * (i + 1), closed({ turn, y: 5 * i }, i < 3 ? 0 : 1)],
    ),
    [1, closed({ wide: 1.18, high: 0.8 }, 1)],
  ],
  po: [
    [0, open({}, { wide: 1.18, high: 0.8 })],
    [0.3, open({ x: 90, y: 150, turn: -10 }, { wide: 0.95, high: 1.08 }), 'settle'],
    [1, open({ x: 130, y: 200, turn: -24 }, {}), 'settle'],
  ],
};

/**
 * Builds joints and clips once and then adds every egg as a skin. Each skin fills the same slots
 * with its own pictures, so the clips work for all of them.
 */
export function eggForm(id: string, pictures: string): SkeletonForm {
  // The first skin, blue, serves as the model for the slots; its parts also go into the base form.
  const [{ parts }] = SKINS;
  // Every slot hangs at the origin of the egg joint, so moving, tilting or squashing that joint
  // carries all parts along.
  const joints = Object.fromEntries(Object.keys(parts).map((slot) => [slot, [0, 0, 'egg'] as const]));
  const plan = { joints: { egg: [0, 0] as const, ...joints }, parts, clips: CLIPS };
  return {
    ...thingForm(id, plan, { idle: 2.4, yao: 0.8, po: 0.5 }, pictures),
    skins: SKINS.map(({ skin, parts }) => ({
      name: skin,
      attachments: Object.fromEntries(
        Object.entries(parts).map(([slot, drawn]) => [
          slot,
          { [slot]: attachmentOf(drawn, `${pictures}/${skin}_${slot}`) },
        ]),
      ),
    })),
  };
}
