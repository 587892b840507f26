/*
 * Draws statues, the rubble they break into, and a large chest with three sockets for gems. A
 * statue is put together from a face, horns and a trunk around local origins, then scaled as one
 * picture standing on (0, 0). Rubble and chest are plans whose joints, parts and poses are
 * generated from one list of names each, which keeps them in step.
 */
import { range } from '../../../src/config/enumerations';
import { box, INK, line, oval, type Part, part, path, shade, shine, soft } from '../drawing';
import { GOLD, placed } from '../iconKit';
import type { Pose } from '../motion';
import { enlarged, type ThingPlan } from '../thing';
import { chestOf } from './things';

// ---- 石像 ----

/** By quality: the stone, and the light in its eyes. */
const STONES = [
  ['#a59c96', '#4a4048'],
  ['#86c08a', '#e9ffd0'],
  ['#7db4ea', '#e6fbff'],
  ['#b58ae6', '#ffe6ff'],
  ['#f2c555', '#fffbe0'],
] as const;

/** The skeleton of its burst, by quality. */
export const STATUE_BURSTS = (['earth', 'poison', 'ice', 'thunder', 'gold'] as const).map(
  (theme) => [`art/statueBurst_${theme}`, theme] as const,
);

/**
 * Centred near the origin so that it can be placed at any size. On the plain head, at scale 1.1
 * and y -50, the chin comes to -14.8, just below the top of the plinth at -16.
 */
const face = (stone: string, eyes: string): string =>
  box(-34, -34, 68, 66, 18, stone) +
  shade('M20,-30 Q32,-28 32,-16 V16 Q32,30 16,30 H-20 Q20,24 20,-30Z') +
  shine('M-29,-14 Q-29,-29 -14,-29 H4 Q-24,-26 -29,-14Z') +
  path('M-25,-12 L-7,-6 L-10,2 L-22,0Z M25,-12 L7,-6 L10,2 L22,0Z', eyes) +
  line('M-4,9 H4 M-15,19 Q0,13 15,19', INK, 2.5);

const horns = (stone: string): string =>
  path('M-28,-24 Q-50,-34 -42,-58 Q-34,-40 -14,-33Z M28,-24 Q50,-34 42,-58 Q34,-40 14,-33Z', stone);

/**
 * The body ends at y -8 whatever its height, and the plinth, drawn last, covers the seam from -14
 * down. The medallion hangs 46 below the top: at height 66 it is centred on -20.
 */
const trunk = (stone: string, height: number): string =>
  box(-38, -height, 76, height - 8, 20, stone) +
  shade(`M22,${6 - height} Q36,${8 - height} 36,${24 - height} V-12 H22Z`) +
  line(`M-36,${34 - height} Q0,${58 - height} 36,${34 - height}`, INK, 2.5) +
  oval(0, 46 - height, 9, 9, GOLD) +
  box(-46, -14, 92, 14, 4, stone);

/** By category, with its foot at (0, 0): a head, a squatting imp, a standing god. */
const STATUES: readonly (readonly [height: number, draw: (stone: string, eyes: string) => string])[] = [
  [104, (stone, eyes) => box(-42, -16, 84, 16, 4, stone) + placed(0, -50, 1.1, face(stone, eyes))],
  [124, (stone, eyes) => trunk(stone, 66) + placed(0, -76, 0.78, horns(stone) + face(stone, eyes))],
  [
    164,
    (stone, eyes) =>
      trunk(stone, 100) +
      placed(0, -114, 0.8, horns(stone) + path('M-14,-32 L0,-58 L14,-32Z', GOLD) + face(stone, eyes)),
  ],
];

/**
 * Categories count from 1 but qualities from 0, so statue(2, 4, 1) is the squatting imp in the
 * last stone. A number outside the tables throws when the missing entry is taken apart.
 */
export function statue(category: number, quality: number, scale: number): Part {
  const [height, draw] = STATUES[category - 1];
  const [stone, eyes] = STONES[quality];
  return part(
    [-52 * scale, -height * scale, 104 * scale, (height + 4) * scale],
    placed(0, 0, scale, draw(stone, eyes)),
    2.4,
  );
}

const SHARD_ANGLES = range(0, 9).map((i) => (i * Math.PI) / 5 + 0.3);
/**
 * The reach is also the spin: at 280 the shards turn by 0, 280 or 560, and every third one does
 * not spin. Shard 1 then lies at about (168, 224). Size 0 hides them.
 */
const shards = (reach: number, size: number): Pose =>
  Object.fromEntries(
    SHARD_ANGLES.map((angle, i) => [
      `shard${i}`,
      {
        x: reach * Math.cos(angle),
        y: reach * Math.sin(angle),
        turn: reach * (i % 3),
        wide: size,
        high: size,
      },
    ]),
  );

/** Unseen until the figure breaks. */
export const RUBBLE: ThingPlan = {
  joints: Object.fromEntries(SHARD_ANGLES.map((_, i) => [`shard${i}`, [0, 170]])),
  parts: Object.fromEntries(
    SHARD_ANGLES.map((_, i) => [
      `shard${i}`,
      part(
        [-40, -36, 80, 72],
        path('M-34,-8 L-8,-30 L32,-16 L26,22 L-14,30Z', STONES[0][0]) + shade('M26,20 L30,-14 L4,8 L-13,28Z'),
      ),
    ]),
  ),
  clips: {
    idle: [[0, shards(0, 0)]],
    posui: [
      [0, shards(40, 1.4)],
      [0.5, shards(280, 0.9), 'even'],
      [1, shards(340, 0), 'even'],
    ],
  },
};

// ---- 邪神宝箱 ----

const gem = (color: string): Part =>
  part(
    [-34, -38, 68, 76],
    path('M0,-32 L28,-14 V14 L0,32 L-28,14 V-14Z', color) +
      shine('M0,-27 V0 L-23,12 V-11Z', 0.4) +
      soft(oval(-9, -12, 4, 4, '#fff')),
    5,
  );

/**
 * Measured on the enlarged chest, whose front is 4.5 * 80 = 360 wide. A new enlargement does not
 * move these places.
 */
const GEM_PLACES = { sbs: [0, 120], ybs: [92, 76], zbs: [-92, 76] } as const;
/**
 * The letters end the names of the lit gems, as in sbs_r. The letter g is taken by the grey gem of
 * the empty socket.
 */
const GEM_COLORS = { r: '#ff4f4f', b: '#48a8ff', y: '#ffd84a' };
const gemNames = Object.keys(GEM_PLACES) as (keyof typeof GEM_PLACES)[];
const chest = enlarged(chestOf('#5b3a8f', GOLD), 4.5);

/**
 * The sockets hang from the chest's joint and so follow its squash on opening. Clips and shadow
 * come from the enlarged chest.
 */
export const GOD_CHEST: ThingPlan = {
  ...chest,
  joints: {
    ...chest.joints,
    ...Object.fromEntries(gemNames.map((name) => [`${name}_g`, [...GEM_PLACES[name], 'chest']])),
  },
  parts: { ...chest.parts, ...Object.fromEntries(gemNames.map((name) => [`${name}_g`, gem('#4a4252')])) },
};

/** The chest's slots take these in. */
export const LIT_GEMS: Readonly<Record<string, Part>> = Object.fromEntries(
  gemNames.flatMap((name) =>
    Object.entries(GEM_COLORS).map(([letter, color]) => [`${name}_${letter}`, gem(color)]),
  ),
);
