/*
 * Draws the hero and gives other figures the means to be drawn like him. Colours go in as a Hair
 * or a Dress, and the makers turn them into parts keyed by slot; HERO merges both sets with a
 * sword and a skeleton. The two sets share no key, so their order in the merge doesn't matter.
 * Hair reaches the head and ponytail only, and Dress everything from the collar down.
 */
import { box, line, oval, type Part, part, path, shade, shine, soft } from '../drawing';
import type { FighterPlan } from '../fighter';

/**
 * Face and hands take this directly, so no Dress can change it.
 */
const SKIN = '#ffd9b5';
const HAIR = '#3d2b4f';
const HAIR_LIGHT = '#5d4675';
const RED = '#e0483e';
const GOLD = '#f5c04a';

const eye = (x: number): string =>
  soft(
    oval(x, -25, 4.6, 7, '#3a1f3a') +
      oval(x + 1.2, -28, 1.8, 2.4, '#fff') +
      oval(x - 1, -21.5, 1.6, 1.4, '#b87fd0'),
  );

export interface Hair {
  color: string;
  /**
   * Seen only as the streak in the ponytail; the head doesn't use it.
   */
  light: string;
  ribbon: string;
  /** Drawn over the hair. */
  headwear?: string;
}

/**
 * Headwear gets a wider frame that starts at -96 instead of -70, as the hair alone already reaches
 * -67. Both frames end at y 8. Headwear must fit the larger frame.
 */
const headOf = ({ color, ribbon, headwear = '' }: Hair): Part =>
  part(
    headwear ? [-48, -96, 100, 104] : [-40, -70, 80, 78],
    path(
      'M-28,-34 C-32,-10 -18,5 2,5 C22,5 34,-8 32,-30 C31,-50 14,-60 -2,-60 C-18,-60 -27,-50 -28,-34Z',
      SKIN,
    ) +
      shade('M-28,-30 C-31,-8 -18,5 2,5 C10,5 16,3 21,0 C4,2 -16,-4 -20,-28Z', 0.13) +
      soft(
        oval(1, -14, 5, 3, '#ff8f7a', 'fill-opacity=".5"') +
          oval(27, -15, 4, 3, '#ff8f7a', 'fill-opacity=".5"'),
      ) +
      eye(7) +
      eye(24) +
      line('M2,-36 L12,-34', color, 3) +
      line('M20,-35 L29,-37', color, 3) +
      line('M13,-7 Q17,-4 21,-7', '#8d3b3b', 2.4) +
      // The hair over it all.
      path(
        'M-30,-22 C-38,-46 -22,-68 4,-67 C26,-66 38,-50 34,-30 L28,-42 L24,-33 L17,-46 L10,-34 L3,-47 L-6,-33 L-12,-40 C-16,-32 -18,-26 -18,-14 C-24,-14 -28,-17 -30,-22Z',
        color,
      ) +
      shine('M-16,-54 C-8,-62 12,-63 22,-55 C10,-57 -4,-56 -13,-47Z', 0.22) +
      path('M-30,-46 C-34,-48 -36,-42 -33,-38 C-29,-36 -25,-40 -26,-44Z', ribbon) +
      headwear,
  );

const ponytailOf = ({ color, light, ribbon }: Hair): Part =>
  part(
    [-46, -14, 56, 62],
    path('M4,-8 C-14,-16 -40,2 -42,44 C-34,38 -31,36 -27,40 C-27,26 -18,12 6,4Z', color) +
      soft(path('M-4,-4 C-18,-2 -32,12 -36,32 C-28,16 -16,6 0,2Z', light)) +
      path('M8,-9 L-2,-7 L-1,5 L8,6Z', ribbon),
  );

export const hairParts = (hair: Hair) => ({ head: headOf(hair), tail: ponytailOf(hair) });

/** The colours of what he wears. */
export interface Dress {
  robe: string;
  /** Lapel and sleeves. */
  cloth: string;
  /**
   * The sleeve of armB, while cloth colours armF and the lapel.
   */
  clothBack: string;
  /**
   * Colours the trailing end, the collar and the sash, which should look like one piece.
   */
  scarf: string;
  /**
   * Cuffs, lapel edge, buckle and boot tops.
   */
  trim: string;
  /** Front and back. */
  trousers: readonly [string, string];
  boots: readonly [string, string];
}

export const TRAVELLER: Dress = {
  robe: '#f6efe0',
  cloth: '#2d9c93',
  clothBack: '#23786f',
  scarf: RED,
  trim: GOLD,
  trousers: ['#4a5b86', '#3b4869'],
  boots: ['#7a4a35', '#63392a'],
};

export const scarfOf = (color: string): Part =>
  part(
    [-52, -10, 60, 44],
    path('M4,-6 C-12,-10 -30,-2 -50,12 L-42,16 L-48,28 C-28,20 -12,14 6,6Z', color) +
      shade('M4,2 C-14,4 -30,12 -44,20 L-48,28 C-28,20 -12,14 6,6Z'),
  );

/** The parts that clothes cover. */
export function dressParts({ robe, cloth, clothBack, scarf, trim, trousers, boots }: Dress) {
  // The hand is drawn first so that the sleeve covers its wrist. Its centre at y 29 is the same
  // number as arm in HERO's build.
  const arm = (sleeve: string): Part =>
    part(
      [-13, -9, 26, 48],
      oval(0, 29, 6.5, 6.5, SKIN) +
        path('M-7,-4 C-4,-9 5,-9 8,-4 C10,8 11,16 10,23 C4,26 -5,26 -9,23 C-10,14 -9,4 -7,-4Z', sleeve) +
        shade('M-7,-4 C-9,4 -10,14 -9,23 L-3,24 C-5,12 -4,2 -2,-6Z') +
        line('M-9,21 C-4,25 4,25 10,21', trim, 3),
    );
  // The side picks from the pairs in Dress: 0 is front, 1 is back. Trousers end at y 20 and boots
  // start at 16, and the trim line covers the join.
  const leg = (side: 0 | 1): Part =>
    part(
      [-14, -8, 32, 46],
      path('M-9,-5 L9,-5 L9,20 L-8,20Z', trousers[side]) +
        path('M-9,16 L9,16 C10,22 16,25 16,30 C16,33 14,34 10,34 L-9,34Z', boots[side]) +
        line('M-9,20 L10,20', trim, 2.4),
    );
  return {
    tail2: scarfOf(scarf),
    body: part(
      [-24, -42, 50, 52],
      path('M-15,-37 C-20,-20 -22,-4 -21,6 C-8,10 10,10 22,6 C23,-6 20,-22 16,-37Z', robe) +
        shade('M-15,-37 C-20,-20 -22,-4 -21,6 C-14,9 -8,9 -4,9 C-12,-4 -10,-22 -8,-37Z', 0.16) +
        path('M2,-37 L16,-37 C20,-24 22,-14 22,-8 L6,-12Z', cloth) +
        line('M0,-37 L10,-12', trim, 3) +
        path('M-21,-11 C-8,-7 10,-7 22,-11 L22,-3 C10,1 -8,1 -21,-3Z', scarf) +
        path('M6,-9 L14,-9 L13,0 L7,0Z', trim),
    ),
    collar: part(
      [-24, -48, 50, 22],
      path(
        'M-20,-38 C-14,-46 14,-47 22,-39 C24,-33 20,-29 14,-29 C2,-26 -10,-27 -18,-30 C-22,-32 -22,-35 -20,-38Z',
        scarf,
      ) + shine('M-12,-41 C0,-45 12,-44 18,-39 C8,-41 -4,-41 -12,-37Z', 0.25),
    ),
    armF: arm(cloth),
    armB: arm(clothBack),
    legF: leg(0),
    legB: leg(1),
  };
}

const katana = part(
  [-12, -96, 26, 116],
  path('M-4,-8 C-3,-40 0,-70 9,-92 C10,-66 7,-36 5,-8Z', '#eaf4ff') +
    soft(path('M-1,-10 C0,-40 3,-66 8,-84 C8,-62 4,-34 3,-10Z', '#a9c8e8')) +
    box(-8, -10, 17, 6, 2, GOLD) +
    box(-3.5, -4, 7, 21, 3, '#553049') +
    line('M-3,1 L3,5 M-3,7 L3,11', GOLD, 2),
);

/**
 * The ponytail hangs from the tail joint and the scarf's end from tail2. Both weapon slots hold
 * the same katana.
 */
export const HERO: FighterPlan = {
  build: {
    hip: 38,
    neck: 36,
    shoulder: [12, -11, 30],
    legs: [8, -8],
    arm: 29,
    tail: [-28, 44],
    tail2: [-14, 34],
  },
  parts: {
    ...hairParts({ color: HAIR, light: HAIR_LIGHT, ribbon: RED }),
    ...dressParts(TRAVELLER),
    weapon: katana,
    weaponB: katana,
  },
  spare: 'weaponB',
};
