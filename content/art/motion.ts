import type { AnimationForm, BoneKeys, Key } from '../../src/platform/engine/SkeletonData';

/** How far a joint is turned, in degrees counter-clockwise, or moved or stretched. */
export interface Joint {
  turn?: number;
  x?: number;
  y?: number;
  /** Factors of its size. */
  wide?: number;
  high?: number;
}
/** By bone; a number is a turn. What is not named stands at its rest. */
export type Pose = Readonly<Record<string, number | Joint>>;

/** A pose at a part of the clip's length, 0 to 1, and how it is reached. */
export type Step = readonly [at: number, pose: Pose, ease?: Ease];
export type Ease = keyof typeof EASES;

const EASES = {
  smooth: (t: number) => t * t * (3 - 2 * t),
  /** Begins slowly: a blow. */
  strike: (t: number) => t * t * t,
  /** Ends slowly: coming to rest. */
  settle: (t: number) => 1 - (1 - t) ** 3,
  even: (t: number) => t,
};
const BETWEEN = 4;
const KEYS = ['turn', 'x', 'y', 'wide', 'high'] as const;
const REST = { turn: 0, x: 0, y: 0, wide: 1, high: 1 } as const;
const NAMES = { turn: 'rotate', x: 'x', y: 'y', wide: 'scaleX', high: 'scaleY' } as const;

/** A clip from the poses that it passes. */
export function clip(name: string, duration: number, steps: readonly Step[]): AnimationForm {
  const bones = new Set(steps.flatMap(([, pose]) => Object.keys(pose)));
  const keys: Record<string, BoneKeys> = {};
  for (const bone of bones) {
    const own: { -readonly [K in keyof BoneKeys]: BoneKeys[K] } = {};
    for (const key of KEYS) {
      const values = steps.map(([, pose]) => partOf(pose[bone], key));
      if (values.every((value) => value === REST[key])) continue;
      own[NAMES[key]] = trackOf(duration, steps, values);
    }
    keys[bone] = own;
  }
  return { name, duration, bones: keys };
}

function partOf(joint: number | Joint | undefined, key: (typeof KEYS)[number]): number {
  if (typeof joint === 'number') return key === 'turn' ? joint : REST[key];
  return joint?.[key] ?? REST[key];
}

function trackOf(duration: number, steps: readonly Step[], values: readonly number[]): Key[] {
  const track: Key[] = [[round(steps[0][0] * duration), values[0]]];
  for (let i = 1; i < steps.length; i++) {
    const [from, to] = [values[i - 1], values[i]];
    const [start, end] = [steps[i - 1][0] * duration, steps[i][0] * duration];
    const ease = EASES[steps[i][2] ?? 'smooth'];
    const count = from === to ? 1 : BETWEEN;
    for (let j = 1; j <= count; j++) {
      const part = j / count;
      track.push([round(start + (end - start) * part), round(from + (to - from) * ease(part))]);
    }
  }
  return track;
}

const round = (value: number): number => Math.round(value * 1000) / 1000;

/** One pose on top of another. */
export function both(one: Pose, other: Pose): Pose {
  const out: Record<string, number | Joint> = { ...one };
  for (const [bone, joint] of Object.entries(other)) {
    const more = typeof joint === 'number' ? { turn: joint } : joint;
    const has = out[bone];
    const known = typeof has === 'number' ? { turn: has } : (has ?? {});
    out[bone] = {
      turn: (known.turn ?? 0) + (more.turn ?? 0),
      x: (known.x ?? 0) + (more.x ?? 0),
      y: (known.y ?? 0) + (more.y ?? 0),
      wide: (known.wide ?? 1) * (more.wide ?? 1),
      high: (known.high ?? 1) * (more.high ?? 1),
    };
  }
  return out;
}
