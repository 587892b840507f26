import type { Actor } from '../Actor';
import type { BTNode } from './BTNode';
import { runWhile } from './steps';

/** A fighter or skill with steps as long as a clip: the clip's length and what is left of it, in seconds. */
export interface ClipTimed {
  skillDuration: number;
  skillLeftDuration: number;
}

export interface ClipOptions {
  /** Starts anew a clip that plays already; otherwise such a clip counts as length 0. */
  force?: boolean;
  rate?: number;
  loop?: boolean;
}

/** Plays a clip and keeps its length for the steps that count it down. */
export function playClip(
  timed: ClipTimed,
  actor: Actor,
  name: string,
  { force = false, rate = 1, loop = false }: ClipOptions = {},
): number {
  const seconds = actor.setAnimation(name, force, rate, loop);
  timed.skillDuration = seconds;
  timed.skillLeftDuration = seconds;
  return seconds;
}

/** A step that ends once no more than this share of the clip is left; `eachTick` runs before it counts. */
export function countDownTo(timed: ClipTimed, ratio: number, eachTick?: (dt: number) => void): BTNode {
  return runWhile((dt) => {
    eachTick?.(dt);
    timed.skillLeftDuration -= dt;
    return timed.skillLeftDuration / timed.skillDuration > ratio;
  });
}
