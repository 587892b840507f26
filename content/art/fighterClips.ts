/*
 * Holds the key poses of two-legged figures and makes every clip of a fighter from them. For each
 * name in the table of lengths, fighterClips asks stepsOf for the steps: the plan's own manner
 * comes first, then the one listed in CLIPS, which names an entry of MANNERS. inTime then shifts
 * the steps so that the strikes meet the blows of the battle. Step times are parts of the clip's
 * length from 0 to 1, so one manner can serve clips of different lengths.
 */
import type { AnimationForm } from '../../src/platform/engine/SkeletonData';
import { both, clip, type Pose, type Step } from './motion';

/** Clips of everybody who stands on two legs. All look to the right; arms hang down when not turned. */
type Manner = (double: boolean) => readonly Step[];

/** At rest: the blade is held low in front. */
export const STAND: Pose = { armF: 38, weapon: -88, armB: -14, weaponB: -46 };
/**
 * Combines a pose with STAND, so the tables below state what differs from rest. LYING and the
 * poses made from it skip this, as they have nothing to do with standing.
 */
export const at = (pose: Pose): Pose => both(STAND, pose);

/**
 * The body widens a little less than it stretches: a depth of 0.035 gives high 1.035 and wide
 * 0.9825. The first and last steps are equal, so the clip can repeat without a jump.
 */
const breathe = (depth: number): readonly Step[] => [
  [0, STAND],
  [
    0.5,
    at({
      shenti: { high: 1 + depth, wide: 1 - depth / 2 },
      tou: { y: 1.5, turn: 1.5 },
      armF: -5,
      armB: 5,
      tail: -9,
      tail2: 8,
      weapon: 4,
    }),
  ],
  [1, STAND],
];

/**
 * The body leans by turning bip, from which the legs hang too, so the lean is added back to both
 * legs to keep their swing even about the upright. With lean 12 and swing 42 the legs stand at 54
 * and -30.
 */
export const stride = (lean: number, swing: number): readonly Step[] => {
  // front runs from 1, with legF ahead, to -1, with legB ahead. Each arm turns against the leg on
  // its own side.
  const step = (front: number, lift: number): Pose =>
    at({
      bip: { y: lift, turn: -lean },
      legF: front * swing + lean,
      legB: -front * swing + lean,
      armF: -front * 18,
      armB: front * 34,
      tou: lean * 0.6,
      tail: -24 - front * 8,
      tail2: -26 - front * 10,
      weapon: 14 + front * 8,
    });
  // The body is highest at 0.25 and 0.75, where the legs pass each other, and lowest when they are
  // spread. The last step repeats the first to close the loop.
  return [
    [0, step(1, 0)],
    [0.25, step(0, 7)],
    [0.5, step(-1, 0)],
    [0.75, step(0, 7)],
    [1, step(1, 0)],
  ];
};

/** Wind up, strike through, come to rest. */
const blow = (back: Pose, through: Pose, end: Pose = through): readonly Step[] => [
  [0, STAND],
  [0.22, at(back), 'settle'],
  [0.42, at(through), 'strike'],
  [0.68, at(end), 'settle'],
  [1, STAND],
];

export const LUNGE: Pose = { bip: { x: 18, y: -5 }, legF: 34, legB: -30, tail: 26, tail2: -30 };
export const CROUCH: Pose = { bip: { y: -8 }, shenti: -14, legF: 24, legB: -18, tail: -18 };
/** The blade lies back along the hip, ready to be drawn. */
const SHEATHED = both(CROUCH, { armF: -62, weapon: -139, armB: 36 });
export const OVERHEAD: Pose = {
  armF: 112,
  weapon: -12,
  shenti: 10,
  tou: -4,
  bip: { x: -5, y: 2 },
  legF: -6,
  tail: -14,
};
/**
 * The end of a downward cut. LEAP, FLASH, PLANTED and CROSS build on it as well, so a change here
 * reaches all of them.
 */
export const STRUCK = both(LUNGE, { armF: 4, weapon: -84, shenti: -16, tou: 8 });

/**
 * With no third pose given, blow holds the struck pose from 0.42 to 0.68 before the figure returns
 * to rest.
 */
const CUT_DOWN = blow(OVERHEAD, STRUCK);
const CUT_UP = blow(
  both(CROUCH, { armF: -52, weapon: -48 }),
  both(LUNGE, { armF: 110, weapon: -65, shenti: 12, tou: -6, bip: { y: 9 }, tail: -60 }),
);
/**
 * THRUSTS takes the first three steps of this and reuses the pose at index 2 for its second
 * strike, so it depends on the order of the steps in blow.
 */
const THRUST = blow(
  { armF: -50, weapon: 12, shenti: 8, bip: { x: -8, y: -3 }, legF: 8, legB: -14 },
  both(LUNGE, { armF: 48, weapon: -86, shenti: -14, tou: 6, bip: { x: 10 }, legF: 6 }),
);
/** Two thrusts, without coming to rest between them. */
const THRUSTS: readonly Step[] = [
  ...THRUST.slice(0, 3),
  [0.55, at({ armF: -20, weapon: -10, shenti: 4, legF: 14, legB: -16 }), 'settle'],
  [0.7, THRUST[2][1], 'strike'],
  [0.85, THRUST[2][1]],
  [1, STAND],
];
/**
 * Two strikes, at 0.32 and 0.46. In the first, wide is -1, which mirrors the figure, so it seems
 * to turn round once between the two.
 */
const SPIN: readonly Step[] = [
  [0, STAND],
  [0.2, at(OVERHEAD), 'settle'],
  [0.32, at({ armF: 32, weapon: -72, bip: { x: 8, y: 14, wide: -1 }, tail: -40 }), 'strike'],
  [0.46, at(both(LUNGE, { armF: -8, weapon: -82, shenti: -18, tail: 20 })), 'strike'],
  [0.72, at(both(LUNGE, { armF: -4, weapon: -80, shenti: -12 })), 'settle'],
  [1, STAND],
];
/**
 * One strike only, at 0.68, on the way down from the top of the jump at 0.5. The flattened body
 * before and at the landing gives the jump its weight.
 */
const LEAP: readonly Step[] = [
  [0, STAND],
  [0.2, at(both(CROUCH, { shenti: { high: 0.9 }, armF: -30, weapon: 20 })), 'settle'],
  [0.5, at(both(OVERHEAD, { bip: { x: 14, y: 46 }, legF: 46, legB: -20, tail: 50 })), 'settle'],
  [0.68, at(both(STRUCK, { shenti: { turn: -8, high: 0.92 }, tail: -40 })), 'strike'],
  [0.85, at(STRUCK)],
  [1, STAND],
];
/**
 * Ends on SHEATHED, not at rest, because DASH begins with that same pose; clips played one after
 * the other join without a jump. The small shifts of bip between are a tremble.
 */
const GATHER: readonly Step[] = [
  [0, STAND],
  [0.35, at(SHEATHED), 'settle'],
  [0.6, at(both(SHEATHED, { bip: { x: -1.5 }, tail: -16, tail2: -12 }))],
  [0.8, at(both(SHEATHED, { bip: { x: 1.5 }, tail: -4, tail2: 6 }))],
  [1, at(SHEATHED)],
];
const DASH: readonly Step[] = [
  [0, at(SHEATHED)],
  [
    0.25,
    at(both(LUNGE, { bip: { x: 12, turn: -10 }, armF: 40, weapon: -70, legF: 12, legB: -12, tail2: -40 })),
    'strike',
  ],
  [0.65, at(both(LUNGE, { bip: { x: 8, turn: -6 }, armF: 46, weapon: -66 })), 'settle'],
  [1, STAND],
];
/**
 * Has no strike, so inTime returns it unchanged even if blows are given for its clip.
 */
const RAISE: readonly Step[] = [
  [0, STAND],
  [0.3, at({ armF: 115, weapon: -65, armB: -60, shenti: 8, tou: -8, bip: { y: 3 }, tail: -16 }), 'settle'],
  [0.7, at({ armF: 121, weapon: -68, armB: -66, shenti: 9, tou: -9, bip: { y: 5 }, tail: 12 })],
  [1, STAND],
];

// The weapon skills strike in their first moments, so their clips hardly wind up.

/** Low, with the blade trailing behind. */
const RUSHING = both(LUNGE, {
  bip: { y: -8, turn: -16 },
  armF: -84,
  weapon: -96,
  armB: -50,
  tou: 12,
  tail2: -40,
});
/**
 * Its last pose is the one SOAR starts from. Change both together, or the figure jumps where one
 * clip follows the other.
 */
const RUSH: readonly Step[] = [
  [0, at(CROUCH)],
  [0.15, at(RUSHING), 'settle'],
  [0.55, at(RUSHING)],
  [1, at(both(CROUCH, { bip: { y: -6 }, armF: -52, weapon: -48 }))],
];
const SKYWARD: Pose = {
  armF: 92,
  weapon: -46,
  armB: -40,
  shenti: 10,
  tou: -10,
  legF: 56,
  legB: -14,
  tail: 60,
};
/**
 * The height of bip climbs through 50, 125 and 150, more slowly towards the top, and the fall back
 * to a crouch is the strike. The mirrored step at 0.3 turns the figure in the air.
 */
const SOAR: readonly Step[] = [
  [0, at(both(CROUCH, { bip: { y: -6 }, armF: -52, weapon: -48 }))],
  [0.14, at(both(SKYWARD, { bip: { x: 14, y: 50 } })), 'settle'],
  [0.3, at(both(SKYWARD, { bip: { x: 20, y: 125, wide: -1 } })), 'even'],
  [0.48, at(both(SKYWARD, { bip: { x: 18, y: 150 } })), 'settle'],
  [0.82, at(both(CROUCH, { shenti: { high: 0.9 }, tail: -50 })), 'strike'],
  [1, STAND],
];
const CUT_THROUGH = both(LUNGE, {
  bip: { x: 8, turn: -8 },
  armF: 44,
  weapon: -68,
  armB: -60,
  legF: 12,
  legB: -12,
});
/**
 * Three strikes, at 0.32, 0.52 and 0.72. Between them bip jumps from one side to the other, and
 * wide of -1 makes the figure face back towards where it came from.
 */
const FLASH: readonly Step[] = [
  [0, at(SHEATHED)],
  [0.08, at(CUT_THROUGH), 'settle'],
  [0.22, at(OVERHEAD)],
  [0.32, at(both(STRUCK, { bip: { x: -36, wide: -1 } })), 'strike'],
  [0.52, at(both(LUNGE, { armF: 110, weapon: -65, shenti: 12 })), 'strike'],
  [0.72, at(both(CUT_THROUGH, { bip: { x: -50, turn: 16, wide: -1 } })), 'strike'],
  [1, STAND],
];
const PLANTED = both(STRUCK, {
  bip: { y: -10 },
  shenti: { turn: -12, high: 0.92 },
  armF: 12,
  weapon: 14,
  tail: -40,
});
/**
 * The blow lands at 0.14; from there to 0.7 the figure stays planted while just the tails swing
 * out.
 */
const SLAM: readonly Step[] = [
  [0, at(OVERHEAD)],
  [0.06, at(both(OVERHEAD, { bip: { y: 30 }, armF: 20, legF: 40 })), 'settle'],
  [0.14, at(PLANTED), 'strike'],
  [0.7, at(both(PLANTED, { tail: 40, tail2: 20 }))],
  [1, STAND],
];
const HOVERING: Pose = { armF: 66, weapon: -20, armB: -84, shenti: 6, tou: -10, legF: 16, legB: -10 };
/**
 * Rises to 34, drifts on to 44, then drops back to rest. That drop is eased as a strike, so it
 * counts as one in inTime.
 */
const SUMMON: readonly Step[] = [
  [0, STAND],
  [0.15, at(both(CROUCH, { armF: 30, weapon: 20, armB: 50, tou: 12 })), 'settle'],
  [0.4, at(both(HOVERING, { bip: { y: 34 }, tail: -40, tail2: -30 })), 'settle'],
  [0.8, at(both(HOVERING, { bip: { y: 44 }, tail: 10, tail2: 10 }))],
  [1, STAND, 'strike'],
];

/**
 * The back arm does the throwing, from -110 to 92, so the weapon in front keeps its place in the
 * hand.
 */
const THROW = blow(
  { armB: -110, shenti: 14, tou: -4, bip: { x: -6 }, legF: -8 },
  both(LUNGE, { armB: 92, shenti: -14, tou: 6, bip: { x: -6 } }),
);
/** Both arms strike at once. */
const CROSS = blow(both(OVERHEAD, { armB: 100, weaponB: 10 }), both(STRUCK, { armB: 10, weaponB: -80 }));

/**
 * A whole pose in itself, used without at. Clips that end and begin on the ground share it, so
 * falling, bouncing, lying and rising follow each other smoothly.
 */
export const LYING: Pose = {
  bip: { turn: 82, x: -18, y: -20 },
  tou: -14,
  armF: 40,
  armB: 30,
  legF: 12,
  legB: -8,
  weapon: -60,
  tail: -20,
};
const FALLING: readonly Step[] = [
  [0, STAND],
  [
    0.5,
    at({ bip: { turn: 44, x: -12, y: 12 }, armF: 40, armB: -50, tou: -20, legF: 30, legB: 10, tail: 40 }),
    'settle',
  ],
  [1, LYING, 'strike'],
];

/**
 * Each manner is a function because cross needs to know whether the clip has two blades; the
 * others ignore the argument. satisfies checks the entries yet keeps the exact names, from which
 * CLIPS and FighterManners take their type.
 */
const MANNERS = {
  idle: () => breathe(0.035),
  run: () => stride(12, 42),
  walk: () => stride(5, 26),
  // Sways between two leaning poses and never passes through plain rest, but it closes on its
  // first pose so that it can repeat.
  dizzy: () => [
    [0, at({ shenti: 5, tou: 12, armF: -20, armB: -10, weapon: -20 })],
    [0.5, at({ shenti: -6, tou: -14, armF: -24, armB: -6, weapon: -28, bip: { x: 3, y: -2 } })],
    [1, at({ shenti: 5, tou: 12, armF: -20, armB: -10, weapon: -20 })],
  ],
  hit: () => [
    [0, STAND],
    [
      0.3,
      at({ bip: { x: -9, turn: 8 }, shenti: 14, tou: 16, armF: -30, armB: -40, legF: 12, tail: -30 }),
      'settle',
    ],
    [1, STAND],
  ],
  fall: () => FALLING,
  bounce: () => [
    [0, LYING],
    [0.4, both(LYING, { bip: { y: 14, turn: -8 }, tou: -14 }), 'settle'],
    [1, LYING, 'strike'],
  ],
  lie: () => [
    [0, LYING],
    [0.5, both(LYING, { shenti: { high: 1.03 } })],
    [1, LYING],
  ],
  rise: () => [
    [0, LYING],
    [0.5, at({ bip: { turn: 26, x: -8, y: -14 }, shenti: -30, legF: 50, legB: 14, armB: 40, tou: 6 })],
    [1, STAND, 'settle'],
  ],
  // Falls at 0.45, bounces up by 7 and settles at 0.66, then lies still, so the last frame is the
  // body on the ground.
  die: () => [
    [0, STAND],
    [0.18, at({ bip: { x: -8, turn: 10 }, shenti: 14, tou: 18, armF: -30, armB: -50 }), 'settle'],
    [0.45, LYING, 'strike'],
    [0.55, both(LYING, { bip: { y: 7 } }), 'settle'],
    [0.66, LYING, 'strike'],
    [1, LYING],
  ],
  // Starts 60 up and stretched, is squashed on landing, and springs back past its normal height:
  // high goes 1.12, 0.84, 1.05, while wide goes the opposite way.
  appear: () => [
    [0, at({ bip: { y: 60, high: 1.12, wide: 0.9 }, armF: 50, armB: -60, legF: 20, legB: -14 })],
    [0.3, at({ bip: { y: -6, high: 0.84, wide: 1.14 }, armF: -20, armB: -20 }), 'strike'],
    [0.5, at({ bip: { y: 3, high: 1.05, wide: 0.97 } }), 'settle'],
    [0.7, at({ armF: 100, weapon: -50, tou: -8, shenti: 6 })],
    [1, STAND],
  ],
  cutDown: () => CUT_DOWN,
  cutUp: () => CUT_UP,
  thrust: () => THRUST,
  thrusts: () => THRUSTS,
  spin: () => SPIN,
  leap: () => LEAP,
  gather: () => GATHER,
  dash: () => DASH,
  rush: () => RUSH,
  soar: () => SOAR,
  flash: () => FLASH,
  slam: () => SLAM,
  summon: () => SUMMON,
  raise: () => RAISE,
  toss: () => THROW,
  // Both clips that CLIPS gives to cross count as two-bladed. The plain cut is for a plan that
  // picks this manner for a clip with one blade.
  cross: (double: boolean) => (double ? CROSS : CUT_DOWN),
} satisfies Record<string, Manner>;

const CLIPS: Readonly<Record<string, keyof typeof MANNERS>> = {
  idle: 'idle',
  double_idle: 'idle',
  run: 'run',
  move: 'walk',
  double_run: 'run',
  dizzy: 'dizzy',
  hit: 'hit',
  dead: 'die',
  downdead: 'lie',
  specialDead: 'die',
  down1: 'fall',
  down2: 'bounce',
  downidle: 'lie',
  stand: 'rise',
  appear: 'appear',
  retract_front: 'raise',
  retract_back: 'raise',
  double_retract_front: 'raise',
  double_retract_back: 'raise',
  atk: 'cutDown',
  atk1: 'cutDown',
  atk2: 'cutUp',
  atk3: 'thrusts',
  atk4: 'spin',
  double_atk1: 'cross',
  double_atk2: 'cutUp',
  double_atk3: 'spin',
  throw: 'toss',
  throw_down: 'toss',
  explore: 'raise',
  shipo1: 'gather',
  shipo2: 'dash',
  skill_shenglongji01: 'rush',
  skill_shenglongji02: 'soar',
  skill_wuyingzhan_xuli: 'gather',
  skill_wuyingzhan01: 'dash',
  skill_wuyingzhan02: 'cutUp',
  skill_wuyingzhan03: 'thrust',
  skill_wuyingzhan04: 'cutDown',
  skill_wuyingzhan05: 'spin',
  skill_guiyingzhan: 'flash',
  skill_liedizhan: 'slam',
  skill_baiguiyexing: 'summon',
  skill_juhe01: 'gather',
  skill_juhe02: 'dash',
  skill_shuangdaozhan: 'cross',
  skill1: 'leap',
  skill1_1: 'gather',
  skill1_2: 'dash',
  skill1_3: 'cutDown',
  skill2: 'spin',
  skill2_1: 'gather',
  skill2_2: 'dash',
  skill2_3: 'cutDown',
  skill3: 'spin',
  skill3_1: 'gather',
  skill3_2: 'dash',
  skill4: 'leap',
  skill5: 'thrust',
  xuli: 'gather',
  anger: 'raise',
};

/**
 * Goes by the clip's name alone, and also decides in fighterForm whether the spare part is shown:
 * double_run and skill_shuangdaozhan pass, skill_guiyingzhan does not.
 */
export const isTwoBladed = (clip: string): boolean => clip.startsWith('double') || clip.includes('shuang');

/** The clips of a fighter, each as long as battles take it to be. */
export function fighterClips(lengths: Readonly<Record<string, number>>, motions: Motions): AnimationForm[] {
  // A manner for a clip without a length would never be used, so a misspelt name stops the build
  // here instead of going unnoticed.
  const strange = Object.keys(motions.manners ?? {}).find((name) => !Object.hasOwn(lengths, name));
  if (strange) throw new Error(`A pose for the clip ${strange}, which the figure does not have`);
  return Object.entries(lengths).map(([name, seconds]) => clip(name, seconds, stepsOf(name, motions)));
}

export function stepsOf(name: string, { manners, blows }: Motions): readonly Step[] {
  // The plan's own choice wins over the usual one. A clip found in neither throws, so a new name
  // in the lengths needs an entry in CLIPS or in the plan.
  const given = manners?.[name] ?? CLIPS[name];
  if (!given) throw new Error(`No pose for the clip ${name}`);
  const steps = typeof given === 'string' ? (MANNERS[given] as Manner)(isTwoBladed(name)) : given;
  return inTime(steps, blows?.[name] ?? []);
}

/** The same steps, of which the last ones that strike end when the battle's blows fall. */
function inTime(steps: readonly Step[], blows: readonly number[]): readonly Step[] {
  // Taking strikes from the end leaves earlier ones as part of the wind-up. With no blows,
  // slice(-0) returns all strikes, but the next line returns before that matters.
  const strikes = steps.filter(([, , ease]) => ease === 'strike').slice(-blows.length);
  if (!blows.length || strikes.length < blows.length) return steps;
  const drawn = [0, ...strikes.map(([at]) => at), 1];
  const wanted = [0, ...blows, 1];
  // Stretches each span between strikes evenly. For THRUSTS, with strikes at 0.42 and 0.7 and
  // blows at 0.3 and 0.6, the step at 0.22 moves to about 0.157, the one at 0.55 to about 0.439
  // and the one at 0.85 to 0.8.
  return steps.map(([at, pose, ease]) => {
    // A step at 0 matches the first edge, index 0, which has no span before it; the maximum puts
    // it into the first span.
    const next = Math.max(
      1,
      drawn.findIndex((end) => at <= end),
    );
    const part = (at - drawn[next - 1]) / (drawn[next] - drawn[next - 1]);
    return [wanted[next - 1] + part * (wanted[next] - wanted[next - 1]), pose, ease];
  });
}

export interface Motions {
  /** Clips in another manner than usual. */
  manners?: FighterManners;
  /** By clip: the parts of its length at which the blows of a basic attack fall. */
  blows?: Readonly<Record<string, readonly number[]>>;
}
/** By clip: one of the manners here, or its own steps. */
export type FighterManners = Readonly<Record<string, keyof typeof MANNERS | readonly Step[]>>;
