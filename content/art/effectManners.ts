/*
 * Describes how effects look as lists of layers, each one picture with fixed values or tracks over
 * the clip's length. The helpers compute layers from an index and never from chance, so a manner
 * comes out the same each time. Times are shares of the clip, and `effectForm` stretches them to
 * seconds, which lets one manner serve clips of different lengths. Manners that are named in
 * `ENDLESS` repeat, so their tracks have to end as they began or be invisible where they jump.
 */
import { joined } from '../../src/core/helpers/gather';
import type { EffectPart, Theme } from './effectParts';
import { ENDLESS_WEAPON_MANNERS, WEAPON_MANNERS } from './weaponManners';

/** Values at parts of the clip's length, 0 to 1. */
type Track = readonly (readonly [at: number, value: number])[];

/** One picture of an effect and how it moves. */
export interface Layer {
  /**
   * The name of a picture, without its element: the clip's theme decides from which sheet it
   * comes, unless `theme` is given.
   */
  part: EffectPart;
  /** For a picture that is of one element in every effect. */
  theme?: Theme;
  /**
   * A number holds for the whole clip, a track moves the picture. Positive is to the right, which
   * is also where attacks strike.
   */
  x?: Track | number;
  /**
   * Positive is up, the opposite of the drawings in `Part`, where y points down.
   */
  y?: Track | number;
  /**
   * In degrees, counterclockwise when positive; the downward blow of `slash` therefore runs from
   * 60 to -70.
   */
  turn?: Track | number;
  /**
   * Scales width and height alike, and is 1 when left out.
   */
  size?: Track | number;
  /** Factor of the height on top of the size. */
  high?: number;
  /**
   * Required, because slots start out invisible and only this track shows them. A layer that is to
   * stay at one strength gives a single key, such as [[0, 1]].
   */
  alpha: Track;
}

/**
 * Appears at once and is gone before the clip ends: in a clip of 0.7 seconds it is full at 0.07
 * and has vanished at 0.525. The rest of the time leaves nothing on the screen.
 */
const flash: Track = [
  [0, 0],
  [0.1, 1],
  [0.4, 0.9],
  [0.75, 0],
  [1, 0],
];
/**
 * Begins and ends at the same value, so a repeated clip breathes without a jump, and it never
 * fades out altogether.
 */
const pulse: Track = [
  [0, 0.7],
  [0.5, 1],
  [1, 0.7],
];
/**
 * Does four fifths of the change in the first third or so and eases through the rest, which gives
 * a blow its punch. `grow(0.2, 1.5)` is at 1.24 when 0.35 of the clip has passed. It also shrinks
 * when `to` is the smaller value, and serves turns and positions just as well.
 */
const grow = (from: number, to: number): Track => [
  [0, from],
  [0.35, from + (to - from) * 0.8],
  [1, to],
];
/** Small things that fly out of the middle, or into it. */
const flying = (part: EffectPart, count: number, reach: number, inward = false, up = 0): Layer[] =>
  Array.from({ length: count }, (_, i) => {
    // Spreads the pieces evenly around the circle. The 0.3 turns the whole ring a little, so that
    // no piece flies exactly to the right: six pieces start at 18 degrees and follow every 60.
    const angle = ((i + 0.3) / count) * Math.PI * 2;
    // Varies the distance from 0.75 to 1.24 of `reach` by a fixed pattern, so the pieces do not
    // form a perfect ring. With a reach of 110, the second piece gets 0.75 + 0.37 = 1.12 of it,
    // about 123.
    const far = reach * (0.75 + ((i * 37) % 50) / 100);
    // The height is pressed to 0.8, which makes the circle a slightly flat oval.
    const [x, y] = [Math.cos(angle) * far, Math.sin(angle) * far * 0.8];
    // Inward, a piece starts at its far point and has arrived at `lift` by 0.8 of the clip, where
    // it waits. Outward, it rises by the full lift at half time and then sinks back to half of it,
    // like something thrown: with `to` 50 and `lift` 30 it passes 0, 70 and 65.
    const way = (to: number, lift: number): Track =>
      inward
        ? [
            [0, to],
            [0.8, lift],
            [1, lift],
          ]
        : [
            [0, 0],
            [0.5, to * 0.8 + lift],
            [1, to + lift / 2],
          ];
    // The pictures point upward by themselves, so 90 degrees are taken off to make them point away
    // from the middle. Only y gets the lift; x moves straight out or in.
    return {
      part,
      x: way(x, 0),
      y: way(y, up),
      turn: (angle * 180) / Math.PI - 90,
      size: inward ? grow(1, 0.4) : grow(1, 0.5),
      alpha: flash,
    };
  });

/** Bubbles and wisps that rise one after the other all over a patch of ground, `depth` times as deep as wide. */
const bubbling = (count: number, reach: number, depth: number): Layer[] =>
  Array.from({ length: count }, (_, i) => {
    // The square root spreads the places evenly over the area; without it they would crowd in the
    // middle. Of eight, the second lies at half the reach and the last at the full reach.
    const far = reach * Math.sqrt((i + 1) / count);
    // Steps of 2.4 radians, about 137.5 degrees, keep neighbours in the list far apart and avoid
    // visible rows or spokes.
    const y = Math.sin(i * 2.4) * far * depth;
    // Mixes the order of the starts and keeps them all below 0.5, so that a life of half a clip
    // always ends within the clip. With eight layers, the second starts at 7 / 8 / 2 = 0.4375. A
    // `count` that is a multiple of 7 would make several start together.
    const start = ((i * 7) % count) / count / 2;
    // Odd ones are small bubbles, even ones wisps; `fumes` tells them apart by this `part` when it
    // sets its own sizes. They are invisible at both ends of their rise, which hides the jump back
    // when the clip repeats.
    return {
      part: i % 2 ? 'ring' : 'cloud',
      x: Math.cos(i * 2.4) * far,
      y: [
        [start, y],
        [start + 0.5, y + 16],
      ],
      size: i % 2 ? 0.07 : 0.3,
      alpha: [
        [start, 0],
        [start + 0.25, 0.9],
        [start + 0.5, 0],
      ],
    };
  });
/** Lights twice, from this part of the clip on. */
const flicker = (at: number, length = 0.4): Track =>
  [0, 1, 0.3, 1, 0].map((alpha, i) => [at + length * [0, 0.12, 0.35, 0.5, 1][i], alpha]);
/** Bolts that fall one after another and lean towards the middle. */
const bolts = (xs: readonly number[], size: number): Layer[] =>
  xs.map((x, i) => ({
    part: 'bolt',
    x,
    turn: -x / 5,
    size: i ? size * 0.75 : size,
    high: 1.25,
    alpha: flicker(i * 0.08, 0.5),
  }));
/** Arcs that flare in turn on an oval. */
const arcs = (count: number, [rx, ry]: readonly [number, number], size: number, y = 0): Layer[] =>
  Array.from({ length: count }, (_, i) => {
    // The same angle step as in `bubbling`: arcs that flare one after another lie on different
    // sides of the oval. For radii of 105 and 42, the second arc lands at (-77, 28).
    const angle = i * 2.4;
    // The starts are spread from 0 to 0.6, and each flicker takes 0.4, so the last ends exactly
    // with the clip. `count` must be at least 2, or the division by `count - 1` gives no number.
    return {
      part: 'arc',
      x: Math.round(Math.cos(angle) * rx),
      y: Math.round(Math.sin(angle) * ry) + y,
      turn: Math.round((angle * 180) / Math.PI + 90) % 360,
      size,
      alpha: flicker((i / (count - 1)) * 0.6, 0.4),
    };
  });

/** A stream without end: each picture goes the way once in a third of the clip, and they follow one another. */
const streaming = (part: EffectPart, count: number, way: (i: number) => Stream): Layer[] =>
  Array.from({ length: count }, (_, i) => {
    // The turn stays fixed along the way, so it goes to the layer as it is; only the other values
    // run from one end to the other.
    const { turn, ...ends } = way(i);
    // Samples three rounds at even steps. `share` climbs from 0 to 1 and drops back to 0, and `i`
    // shifts each picture by one step. With five pictures, the first goes 0, 0.25, 0.5, 0.75, 1, 0
    // and so on. The extra sample at the end has the same share as the first, so the repeated clip
    // joins without a seam.
    const samples = Array.from({ length: 3 * count + 1 }, (_, j) => [
      j / count / 3,
      ((j + i) % count) / (count - 1),
    ]);
    // Maps a share onto the way between two ends: from 0 to -130, a share of 0.5 gives -65.
    const track = ([from, to]: readonly number[]): Track =>
      samples.map(([at, share]) => [at, from + (to - from) * share]);
    // The remainder is 0 for a share of 0 as well as of 1, so the picture is hidden at both ends
    // and its leap back to the start is not seen. With fewer than three pictures there are no
    // shares in between, and nothing would ever show.
    const alpha: Track = samples.map(([at, share]) => [at, share % 1 ? 0.9 : 0]);
    // All tracks come from the same samples, so position, size and visibility keep in step.
    return { part, turn, x: track(ends.x), y: track(ends.y), size: track(ends.size), alpha };
  });
/**
 * Both ends may be equal for a value that stays put, as with the height of the trails in `rush`.
 */
type Stream = Record<'x' | 'y' | 'size', readonly [from: number, to: number]> & { turn?: number };

/**
 * `satisfies` checks the layers but keeps the exact keys, from which `EffectManner` is made.
 * `effectForm` numbers bones and slots by a layer's place in its list, so the order here carries
 * over. Rings and glows that lie on the ground have a `high` well below 1, which makes them look
 * flat. A manner added here that is to go on for ever must also be entered in `ENDLESS`, or it
 * counts as one that ends.
 */
const COMMON_MANNERS = {
  /** A blade that sweeps down in front. */
  slash: [
    {
      part: 'slash',
      x: 70,
      y: 66,
      turn: [
        [0, 60],
        [0.35, -70],
        [1, -92],
      ],
      size: grow(0.75, 1.05),
      alpha: flash,
    },
    {
      part: 'spark',
      x: [
        [0, 60],
        [0.4, 150],
      ],
      y: [
        [0, 120],
        [0.4, 40],
      ],
      size: grow(1.4, 0.6),
      alpha: flash,
    },
  ],
  slashUp: [
    {
      part: 'slash',
      x: 70,
      y: 66,
      turn: [
        [0, -130],
        [0.35, 0],
        [1, 22],
      ],
      size: grow(0.75, 1.05),
      alpha: flash,
    },
    {
      part: 'spark',
      x: [
        [0, 90],
        [0.4, 120],
      ],
      y: [
        [0, 20],
        [0.4, 150],
      ],
      size: grow(1.4, 0.6),
      alpha: flash,
    },
  ],
  thrust: [
    {
      part: 'trail',
      x: [
        [0, 20],
        [0.3, 130],
        [1, 150],
      ],
      y: 52,
      size: [
        [0, 0.3],
        [0.3, 0.62],
        [1, 0.5],
      ],
      alpha: flash,
    },
    {
      part: 'burst',
      x: 230,
      y: 52,
      size: grow(0.1, 0.5),
      alpha: [
        [0, 0],
        [0.2, 0],
        [0.3, 1],
        [0.7, 0],
      ],
    },
  ],
  spin: [
    {
      part: 'slash',
      x: 20,
      y: 60,
      turn: [
        [0, 60],
        [0.5, -300],
        [1, -340],
      ],
      size: grow(0.9, 1.25),
      alpha: flash,
    },
    {
      part: 'slash',
      x: 20,
      y: 60,
      turn: [
        [0, 240],
        [0.5, -120],
        [1, -160],
      ],
      size: grow(0.7, 1.1),
      alpha: flash,
    },
  ],
  cross: [
    { part: 'trail', x: 80, y: 60, turn: [[0, 35]], size: grow(0.3, 0.62), alpha: flash },
    {
      part: 'trail',
      x: 80,
      y: 60,
      turn: [[0, -35]],
      size: grow(0.3, 0.62),
      alpha: [
        [0, 0],
        [0.15, 0],
        [0.25, 1],
        [0.5, 0.9],
        [0.85, 0],
      ],
    },
    {
      part: 'burst',
      x: 80,
      y: 60,
      size: grow(0.1, 0.8),
      alpha: [
        [0, 0],
        [0.2, 0],
        [0.3, 1],
        [0.7, 0],
      ],
    },
  ],
  burst: [
    { part: 'glow', y: 30, size: grow(0.4, 2), alpha: flash },
    { part: 'burst', y: 30, turn: grow(0, 20), size: grow(0.2, 1.15), alpha: flash },
    { part: 'ring', y: 30, size: grow(0.2, 1.5), alpha: flash },
    ...flying('spark', 6, 110),
  ],
  hit: [{ part: 'burst', turn: grow(0, 30), size: grow(0.2, 0.7), alpha: flash }, ...flying('spark', 5, 60)],
  boom: [
    { part: 'glow', y: 40, size: grow(0.6, 3), alpha: flash },
    { part: 'burst', y: 40, turn: grow(0, 14), size: grow(0.3, 1.5), alpha: flash },
    ...flying('flame', 5, 90, false, 40),
    ...flying('cloud', 5, 110, false, 30),
  ],
  /** A cloud of poison catches fire. */
  ignite: [
    ...flying('cloud', 7, 130, false, 60).map((layer): Layer => ({ ...layer, theme: 'poison' })),
    { part: 'glow', y: 50, size: grow(0.6, 2.6), alpha: flash },
    { part: 'ring', high: 0.45, size: grow(0.3, 2), alpha: flash },
    ...flying('flame', 6, 95, false, 60),
    { part: 'burst', y: 50, turn: grow(0, 14), size: grow(0.3, 1.1), alpha: flash },
  ],
  /** A flat ring that spreads from its middle, and hides nobody. */
  wave: [{ part: 'ring', high: 0.55, size: grow(0.3, 1.5), alpha: flash }, ...flying('shard', 6, 80)],
  /** Crystals stand around the feet. */
  frost: [
    { part: 'glow', y: 10, size: 1.1, high: 0.45, alpha: pulse },
    ...[-42, -16, 18, 44].map(
      (x, i): Layer => ({ part: 'shard', x, y: 16, turn: -x / 2, size: i % 3 ? 0.7 : 0.95, alpha: pulse }),
    ),
  ],
  /** Rings that run out over the ground, one after another. */
  roar: [0, 0.2, 0.4].map(
    (start): Layer => ({
      part: 'ring',
      high: 0.42,
      size: [
        [start, 0.4],
        [start + 0.6, 2.6],
      ],
      alpha: [
        [start, 0],
        [start + 0.1, 1],
        [start + 0.6, 0],
      ],
    }),
  ),
  /** A heavy weight comes down. */
  stomp: [
    { part: 'crack', size: grow(0.5, 1), alpha: flash },
    { part: 'ring', high: 0.4, size: grow(0.4, 2.4), alpha: flash },
    { part: 'burst', y: 8, high: 0.5, size: grow(0.3, 1.1), alpha: flash },
    ...[-150, -90, 90, 150].map(
      (x): Layer => ({ part: 'cloud', x: grow(x / 4, x), y: 14, size: grow(0.3, 0.7), alpha: flash }),
    ),
  ],
  /** A long row of spikes shoots up in front. */
  spikes: [
    { part: 'crack', x: 190, size: 1.15, alpha: flash },
    ...Array.from({ length: 8 }, (_, i): Layer => {
      // Each spike starts a little after the one before, so the row seems to run forward. The last
      // starts at 0.175 and is fully up at 0.275.
      const start = i * 0.025;
      // Spikes grow with their distance, from size 1.2 at x 60 to 2.04 at x 340, and leaning by
      // turns keeps the row from looking like a fence. They fade together from 0.7 on; a much
      // longer row or larger delay would push `start + 0.04` past that key and put the times out
      // of order.
      return {
        part: 'shard',
        x: 60 + 40 * i,
        y: [
          [start, -6],
          [start + 0.1, 30 + 3 * i],
        ],
        turn: i % 2 ? -22 : -6,
        size: [
          [start, 0.3],
          [start + 0.1, 1.2 + i * 0.12],
        ],
        alpha: [
          [start, 0],
          [start + 0.04, 1],
          [0.7, 1],
          [1, 0],
        ],
      };
    }),
  ],
  /** Three marks of claws, three times over. */
  claws: [-40, 40, -80].flatMap((turn, blow) =>
    [-1, 0, 1].map(
      (claw): Layer => ({
        part: 'trail',
        x: 110 + claw * 16,
        y: 60 + claw * (turn > 0 ? -14 : 12),
        turn,
        size: 0.3,
        alpha: [
          [blow * 0.35, 0],
          [blow * 0.35 + 0.04, 1],
          [blow * 0.35 + 0.24, 1],
          [blow * 0.35 + 0.3, 0],
        ],
      }),
    ),
  ),
  /** Wind and dust behind someone who runs. */
  rush: [
    ...streaming('trail', 5, (i) => ({ x: [0, -130], y: [24 + 22 * i, 24 + 22 * i], size: [0.3, 0.2] })),
    ...streaming('cloud', 5, () => ({ x: [-10, -150], y: [4, 26], size: [0.2, 0.7] })),
  ],
  /** A cone of flames from the mouth. */
  breath: streaming('flame', 12, (i) => ({
    x: [70, 380],
    y: [100, 30 + ((i * 5) % 12) * 7],
    size: [0.3, 1.5],
    turn: 80,
  })),
  /** Blades that circle at the height of the hip. */
  whirl: [
    ...[30, 60, 90].map(
      (y, i): Layer => ({ part: 'ring', y, high: 0.3, size: i === 1 ? 2 : 1.5, alpha: pulse }),
    ),
    ...streaming('trail', 5, (i) => ({ x: [-90, 90], y: [10 + 12 * i, 10 + 12 * i], size: [0.4, 0.4] })),
  ],
  /** An upright wall of light. */
  wall: [
    { part: 'rune', y: 100, turn: 90, size: 1.1, alpha: pulse },
    { part: 'glow', y: 100, turn: 90, size: 2.2, high: 0.45, alpha: pulse },
  ],
  /** Things break out of the ground. */
  quake: [
    {
      part: 'crack',
      x: 60,
      size: grow(0.3, 1.2),
      alpha: [
        [0, 0],
        [0.08, 1],
        [0.6, 1],
        [1, 0],
      ],
    },
    ...[-60, 0, 60, 120, 180].map(
      (x, i): Layer => ({
        part: 'shard',
        x,
        y: [
          [0, -20],
          [0.12 + i * 0.05, 20],
          [0.4 + i * 0.05, 46],
          [1, 10],
        ],
        turn: (x - 60) / -8,
        size: grow(0.6, 1.5),
        alpha: [
          [0, 0],
          [0.06 + i * 0.05, 0],
          [0.12 + i * 0.05, 1],
          [0.65, 1],
          [0.95, 0],
        ],
      }),
    ),
    ...flying('cloud', 4, 120, false, 10),
  ],
  strike: [
    {
      part: 'bolt',
      y: 4,
      size: [[0, 1.2]],
      alpha: [
        [0, 0],
        [0.05, 1],
        [0.14, 0.3],
        [0.2, 1],
        [0.45, 0],
      ],
    },
    { part: 'glow', y: 6, size: grow(0.8, 1.8), high: 0.5, alpha: flash },
    { part: 'burst', y: 10, size: grow(0.2, 0.8), high: 0.6, alpha: flash },
    ...flying('spark', 5, 70, false, 30),
  ],
  thunderclap: [
    { part: 'glow', y: 40, size: grow(1.2, 2.6), alpha: flash },
    ...bolts([0, -55, 55], 1.45),
    ...flying('spark', 7, 110, false, 40),
  ],
  thunderstorm: [
    { part: 'glow', y: 60, size: grow(1.6, 3.6), alpha: flash },
    ...bolts([0, -60, 60, -115, 115], 1.5),
    ...[-130, 130, -50, 50].map(
      (x, i): Layer => ({ part: 'cloud', x, y: i < 2 ? 330 : 380, size: grow(1.2, 1.9), alpha: flash }),
    ),
    ...flying('spark', 9, 160, false, 50),
  ],
  /** Lightning runs over the ground. */
  discharge: [
    { part: 'ring', high: 0.42, size: grow(0.4, 1.9), alpha: flash },
    { part: 'burst', high: 0.42, size: grow(0.4, 1.3), alpha: flash },
    ...arcs(6, [105, 42], 0.8),
  ],
  /** Lightning plays around a body. */
  crackle: arcs(5, [26, 36], 0.7, 20),
  /** A ball of lightning leaves its place. */
  fizz: [{ part: 'ring', y: 20, size: grow(0.1, 0.45), alpha: flash }, ...flying('spark', 4, 36, false, 20)],
  /** A ball of lightning that waits. */
  orb: [
    { part: 'glow', y: 20, size: 0.55, alpha: pulse },
    {
      part: 'spark',
      y: 20,
      turn: [
        [0, 0],
        [1, 180],
      ],
      size: 1.3,
      alpha: [[0, 1]],
    },
    ...arcs(6, [22, 22], 0.6, 20),
  ],
  /** A shield of lightning. */
  cage: [
    {
      part: 'ring',
      y: 70,
      size: 1.2,
      alpha: [
        [0, 0.35],
        [0.5, 0.6],
        [1, 0.35],
      ],
    },
    ...arcs(8, [82, 82], 0.75, 70),
  ],
  /** Burns in an eye. */
  glint: [
    { part: 'glow', size: 0.3, alpha: pulse },
    {
      part: 'flame',
      size: [
        [0, 0.2],
        [0.5, 0.28],
        [1, 0.2],
      ],
      alpha: [[0, 0.9]],
    },
  ],
  /** Power that is drawn together. */
  charge: [
    {
      part: 'glow',
      y: 50,
      size: [
        [0, 0.4],
        [1, 1.6],
      ],
      alpha: [
        [0, 0],
        [0.4, 0.4],
        [1, 0.5],
      ],
    },
    {
      part: 'rune',
      size: [
        [0, 1.3],
        [1, 0.8],
      ],
      alpha: [
        [0, 0],
        [0.3, 1],
        [1, 0.8],
      ],
    },
    ...flying('spark', 7, 120, true, 50),
  ],
  aura: [
    { part: 'rune', size: 0.9, alpha: pulse },
    ...[-50, -18, 18, 50].map(
      (x, i): Layer => ({
        part: 'spark',
        x,
        y: [
          [0, 0],
          [1, 110],
        ],
        size: [
          [0, 0.7],
          [1, 0.2],
        ],
        alpha: [
          [0, 0],
          [0.2 + i * 0.1, 1],
          [0.75, 0.6],
          [1, 0],
        ],
      }),
    ),
  ],
  /** Nothing but what turns on the ground. */
  circle: [
    {
      part: 'rune',
      size: [
        [0, 1],
        [0.5, 1.06],
        [1, 1],
      ],
      alpha: pulse,
    },
    {
      part: 'glow',
      size: 1.7,
      high: 0.4,
      alpha: [
        [0, 0.4],
        [0.5, 0.6],
        [1, 0.4],
      ],
    },
  ],
  /** Poison that rises from a fighter without hiding him. */
  fumes: bubbling(8, 42, 0.9).map(
    (layer): Layer => ({ ...layer, size: layer.part === 'ring' ? 0.11 : 0.36 }),
  ),
  /** Mist and bubbles within a circle 300 across. */
  miasma: [{ part: 'pool', alpha: pulse }, ...bubbling(11, 135, 0.9)],
  /** Like `miasma`, but flat and with a seal, in which poison wells up. */
  corruption: [
    { part: 'pool', high: 0.5, alpha: pulse },
    { part: 'rune', size: 1.2, high: 1.2, alpha: [[0, 0.45]] },
    ...bubbling(9, 130, 0.45).map((layer): Layer => ({ ...layer, theme: 'poison' })),
  ],
  shield: [
    {
      part: 'ring',
      y: 62,
      turn: [
        [0, 0],
        [1, 360],
      ],
      size: [
        [0, 0.98],
        [0.5, 1.03],
        [1, 0.98],
      ],
      alpha: pulse,
    },
    {
      part: 'glow',
      y: 62,
      size: 1.35,
      alpha: [
        [0, 0.35],
        [0.5, 0.5],
        [1, 0.35],
      ],
    },
  ],
  fire: [
    ...[-34, 0, 34].map(
      (x, i): Layer => ({
        part: 'flame',
        x,
        y: i === 1 ? 6 : 0,
        size:
          i % 2
            ? [
                [0, 0.9],
                [0.3, 1.1],
                [0.6, 0.85],
                [1, 0.9],
              ]
            : [
                [0, 0.7],
                [0.4, 0.6],
                [0.75, 0.8],
                [1, 0.7],
              ],
        turn: [
          [0, i * 4 - 4],
          [0.5, 4 - i * 4],
          [1, i * 4 - 4],
        ],
        alpha: [[0, 1]],
      }),
    ),
    {
      part: 'glow',
      y: 10,
      size: 1.4,
      high: 0.6,
      alpha: [
        [0, 0.5],
        [0.5, 0.7],
        [1, 0.5],
      ],
    },
  ],
  smoke: [
    ...[-50, 0, 50, 20, -25].map(
      (x, i): Layer => ({
        part: 'cloud',
        x: [
          [0, x],
          [0.5, x + (i % 2 ? 14 : -14)],
          [1, x],
        ],
        y: [
          [0, 18 + i * 9],
          [0.5, 26 + i * 9],
          [1, 18 + i * 9],
        ],
        size: 1.1,
        alpha: [
          [0, 0.6],
          [0.5, 0.8],
          [1, 0.6],
        ],
      }),
    ),
  ],
  puff: [{ part: 'glow', y: 30, size: grow(0.4, 1.4), alpha: flash }, ...flying('cloud', 7, 80, false, 30)],
  stars: [0, 1, 2].map((i) => {
    // Samples one round as nine keys. A `shift` of 0 takes the cosine, for x, and any other value
    // the sine, for y, so the two together draw an oval.
    const around = (shift: number, reach: number, up: number): Track =>
      Array.from({ length: 9 }, (_, j) => {
        // `j / 8` goes once around over the clip, and `i / 3` sets the three stars a third of the
        // circle apart. The last key is a full turn after the first, at the same place, so the
        // circling never stops short.
        const angle = (j / 8 + i / 3) * Math.PI * 2;
        // `as const` keeps the pair a pair; as a plain list of numbers it would not fit into a
        // `Track`.
        return [j / 8, (shift ? Math.sin(angle) : Math.cos(angle)) * reach + up] as const;
      });
    // The oval is 34 wide and 9 high to each side, so the stars seem to circle level around a
    // point, seen from the side.
    return {
      part: 'spark',
      x: around(0, 34, 0),
      y: around(1, 9, 0),
      size: 0.6,
      alpha: [[0, 1]],
    } satisfies Layer;
  }),
  warn: [
    {
      part: 'mark',
      y: [
        [0, 0],
        [0.2, 14],
        [0.4, 4],
        [1, 6],
      ],
      size: [
        [0, 0.3],
        [0.2, 1.2],
        [0.4, 1],
      ],
      alpha: [
        [0, 1],
        [0.85, 1],
        [1, 0],
      ],
    },
  ],
  ghost: [
    { part: 'glow', size: 0.8, alpha: pulse },
    {
      part: 'ghost',
      y: [
        [0, 0],
        [0.5, 7],
        [1, 0],
      ],
      size: 0.9,
      alpha: [[0, 1]],
    },
  ],
  blade: [
    { part: 'glow', y: 30, size: 1.3, alpha: pulse },
    {
      part: 'sword',
      y: [
        [0, 26],
        [0.5, 36],
        [1, 26],
      ],
      turn: 180,
      size: 0.85,
      alpha: [[0, 1]],
    },
  ],
  /** Flies and leaves a light behind. */
  bolt: [
    { part: 'trail', x: -46, size: 0.26, alpha: pulse },
    { part: 'glow', size: 0.5, alpha: [[0, 1]] },
    {
      part: 'spark',
      turn: [
        [0, 0],
        [1, 180],
      ],
      size: 1,
      alpha: [[0, 1]],
    },
  ],
  /** A tall wave that flies to the right, with splinters in its wake. */
  crest: [
    { part: 'glow', x: 20, size: 3.6, high: 0.7, alpha: [[0, 0.6]] },
    ...[-90, -30, 30, 90].map(
      (y, i): Layer => ({ part: 'shard', x: i % 2 ? -110 : -50, y, turn: -90, size: 1.3, alpha: pulse }),
    ),
    { part: 'slash', x: -20, turn: -96, size: 1.1, alpha: [[0, 0.6]] },
    { part: 'slash', x: 60, turn: -96, size: 1.5, alpha: [[0, 1]] },
  ],
  /** A burning stone that flies downward. */
  meteor: [
    { part: 'glow', size: 1.6, alpha: pulse },
    { part: 'flame', y: -30, size: 1.6, high: 1.5, alpha: [[0, 1]] },
    { part: 'burst', theme: 'earth', turn: grow(0, 240), size: 0.55, alpha: [[0, 1]] },
  ],
  /** From its place to the right: whoever shows it turns and stretches it to the other end. */
  line: [
    {
      part: 'trail',
      x: 215,
      turn: 180,
      alpha: [
        [0, 0],
        [0.15, 1],
        [0.7, 0.9],
        [1, 0],
      ],
    },
  ],
} satisfies Record<string, readonly Layer[]>;

/**
 * The keys of an intersection are those of all its members together, so a manner that is added to
 * one of the three sets is a valid name at once, and a misspelt one fails to compile.
 */
export type EffectManner = keyof (typeof COMMON_MANNERS &
  typeof WEAPON_MANNERS &
  typeof ENDLESS_WEAPON_MANNERS);
/**
 * The lists behind the names of `EffectManner`. The same three sets stand in both places: one that
 * is added only to the type would give names without layers. The stated element type lets every
 * lookup return a plain list of layers, whatever exact shape a manner was written in.
 */
export const EFFECT_MANNERS = joined<readonly Layer[]>('effect manners', [
  COMMON_MANNERS,
  WEAPON_MANNERS,
  ENDLESS_WEAPON_MANNERS,
]);
/** These go on for ever. */
export const ENDLESS: readonly EffectManner[] = [
  ...(Object.keys(ENDLESS_WEAPON_MANNERS) as EffectManner[]),
  'aura',
  'circle',
  'fumes',
  'miasma',
  'corruption',
  'shield',
  'cage',
  'crackle',
  'orb',
  'glint',
  'fire',
  'rush',
  'breath',
  'whirl',
  'wall',
  'frost',
  'smoke',
  'stars',
  'ghost',
  'blade',
  'bolt',
];
