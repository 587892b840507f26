import { Color } from '../math/Color';
import type { Easing, EasingName } from '../math/easing';
import { easing as easings } from '../math/easing';
import { Quat } from '../math/Quat';
import { frame, type Runner } from './frame';
import { ccIsValid } from './validity';

export interface TweenOptions<T = any> {
  easing?: EasingName | Easing;
  onStart?: (target: T) => void;
  /** With the progress before easing. */
  onUpdate?: (target: T, ratio: number) => void;
  onComplete?: (target: T) => void;
}

/** End values by member: numbers, or vectors, rotations and colours, also with some of their numbers only. */
export type TweenGoals<T> = {
  [K in keyof T]?: T[K] extends number
    ? number
    : T[K] extends object
      ? Readonly<Partial<T[K]>> | object
      : never;
};

/** A step being played. Takes the seconds given, and returns those left over, or −1 while it goes on. */
interface Run {
  advance(dt: number): number;
}
type Step<T> = (target: T) => Run;

const running = new Map<object, Tween<any>[]>();
/** The tween whose steps are being played, and its play as it was when the frame came to it. */
let played: Tween<any> | null = null;
let playedRun: Run | null = null;

/**
 * Steps that change an object over time, in real time. Nothing runs before `start`, and the first step begins in the
 * next frame. A step that ends inside a frame is applied at its end value, and the next one begins in the same frame.
 * A tween on something destroyed ends without a callback.
 */
export class Tween<T extends object = any> implements Runner {
  private steps: Step<T>[] = [];
  private run: Run | null = null;
  private _tag: number | string | null = null;

  constructor(readonly target: T) {}

  /** Whether it is started and not over. */
  get running(): boolean {
    return this.run !== null;
  }

  to(duration: number, goals: TweenGoals<T>, options?: TweenOptions<T>): this {
    return this.step(duration, () => mover(this.target, goals, false), options);
  }
  /** The goals are added to the values of the step's beginning. */
  by(duration: number, goals: TweenGoals<T>, options?: TweenOptions<T>): this {
    return this.step(duration, () => mover(this.target, goals, true), options);
  }
  /** A step of one's own: `begin` runs at its start and gives what takes the eased progress, 0 to 1. */
  step(duration: number, begin: (target: T) => (ratio: number) => void, options: TweenOptions<T> = {}): this {
    const ease = typeof options.easing === 'string' ? easings[options.easing] : options.easing;
    return this.add((target) => {
      let elapsed = 0;
      let apply: ((ratio: number) => void) | null = null;
      return {
        advance(dt) {
          if (!apply) {
            tell(options.onStart, target);
            apply = begin(target);
          }
          elapsed += dt;
          const ratio = elapsed >= duration ? 1 : elapsed / duration;
          apply(ease && ratio < 1 ? ease(ratio) : ratio);
          tell(options.onUpdate, target, ratio);
          if (ratio < 1) return -1;
          tell(options.onComplete, target);
          return elapsed - duration;
        },
      };
    });
  }
  delay(duration: number): this {
    return this.add(() => {
      let left = duration;
      return {
        advance(dt) {
          left -= dt;
          return left > 0 ? -1 : -left;
        },
      };
    });
  }
  call(fn: (target: T) => void): this {
    return this.add((target) => ({
      advance(dt) {
        tell(fn, target);
        return dt;
      },
    }));
  }
  /** Sets members at once. */
  set(values: Partial<T>): this {
    return this.call((target) => Object.assign(target, values));
  }

  /** The steps of other tweens, one after the other; each works on its own target. */
  sequence(...tweens: Tween<any>[]): this {
    return this.add(() =>
      chain(
        this.target,
        tweens.map((tween) => () => tween.begin()),
      ),
    );
  }
  /** Side by side: in each frame in this order, each seeing what the one before it wrote. */
  parallel(...tweens: Tween<any>[]): this {
    return this.add(() => {
      const parts: (Run | null)[] = tweens.map((tween) => tween.begin());
      let rest = Number.POSITIVE_INFINITY;
      return {
        advance(dt) {
          let goesOn = false;
          for (let i = 0; i < parts.length; i++) {
            const part = parts[i];
            if (!part) continue;
            const left = part.advance(dt);
            if (left < 0) goesOn = true;
            else {
              parts[i] = null;
              rest = Math.min(rest, left);
            }
          }
          if (goesOn) {
            rest = Number.POSITIVE_INFINITY;
            return -1;
          }
          return parts.length ? Math.min(rest, dt) : dt;
        },
      };
    });
  }
  /** Plays another tween so many times, or all steps so far when none is given. */
  repeat(times: number, tween?: Tween<any>): this {
    const own = this.steps;
    if (!tween) this.steps = [];
    const begin = tween
      ? () => tween.begin()
      : (target: T) =>
          chain(
            target,
            own.map((step) => () => step(target)),
          );
    return this.add((target) => {
      let left = times;
      let run: Run | null = null;
      return {
        advance(dt) {
          let rest = dt;
          while (left > 0) {
            run ??= begin(target);
            const before = rest;
            rest = run.advance(rest);
            if (rest < 0) return -1;
            run = null;
            left--;
            // Rounds that take no time would never let an endless repetition go.
            if (rest === before && left === Number.POSITIVE_INFINITY) return -1;
          }
          return rest;
        },
      };
    });
  }
  repeatForever(tween?: Tween<any>): this {
    return this.repeat(Number.POSITIVE_INFINITY, tween);
  }

  /** For `stopTweensByTag`. */
  tag(tag: number | string): this {
    this._tag = tag;
    return this;
  }
  /** Whether a callback ended a given play of it, by a stop or a new start. */
  _left(run: Run | null): boolean {
    return this.run !== run;
  }
  get ownTag(): number | string | null {
    return this._tag;
  }

  /** Starting it again begins anew. */
  start(): this {
    this.stop();
    this.run = this.begin();
    frame.addRunner(this);
    const others = running.get(this.target);
    if (others) others.push(this);
    else running.set(this.target, [this]);
    return this;
  }

  /** Ends it as it stands, without a callback. */
  stop(): this {
    if (!this.run) return this;
    frame.removeRunner(this);
    this.forget();
    return this;
  }

  advance(dt: number): boolean {
    const run = this.run;
    if (!run) return false;
    if (ccIsValid(this.target)) {
      // A step of the program that throws ends the tween.
      let left = 0;
      played = this;
      playedRun = run;
      try {
        left = run.advance(dt);
      } catch (error) {
        console.error(error);
      }
      played = playedRun = null;
      // Its own callbacks may have stopped it or started it anew.
      if (this.run !== run) return false;
      if (left < 0 && ccIsValid(this.target)) return true;
    }
    this.forget();
    return false;
  }

  private add(step: Step<T>): this {
    this.steps.push(step);
    return this;
  }

  private begin(): Run {
    const { target } = this;
    return chain(
      target,
      this.steps.map((step) => () => step(target)),
    );
  }

  private forget(): void {
    this.run = null;
    const others = running.get(this.target)?.filter((tween) => tween !== this);
    if (others?.length) running.set(this.target, others);
    else running.delete(this.target);
  }
}

export function tween<T extends object>(target: T): Tween<T> {
  return new Tween(target);
}

export function stopTweensOf(target: object): void {
  for (const one of [...(running.get(target) ?? [])]) one.stop();
}

/** Stops the tweens with the tag: those of one target, or all. */
export function stopTweensByTag(tag: number | string, target?: object): void {
  const all = target ? [...(running.get(target) ?? [])] : [...running.values()].flat();
  for (const one of all) if (one.ownTag === tag) one.stop();
}

export function stopAllTweens(): void {
  for (const one of [...running.values()].flat()) one.stop();
}

function tell<T>(fn: ((target: T, ratio: any) => void) | undefined, target: T, ratio?: number): void {
  if (!fn) return;
  try {
    fn(target, ratio);
  } catch (error) {
    console.error(error);
  }
}

function chain(target: object, begins: (() => Run)[]): Run {
  let index = 0;
  let run: Run | null = null;
  return {
    advance(dt) {
      let rest = dt;
      while (index < begins.length) {
        // A callback may have ended the target or the tween: then no further step begins.
        if (!ccIsValid(target) || played?._left(playedRun)) return rest;
        run ??= begins[index]();
        rest = run.advance(rest);
        if (rest < 0) return -1;
        run = null;
        index++;
      }
      return rest;
    },
  };
}

type Numbers = Record<string, number>;

/** Writes all members on their way from their present values to the goals. */
function mover(target: any, goals: Record<string, any>, relative: boolean): (ratio: number) => void {
  const parts = Object.keys(goals).map((name) => memberMover(target, name, goals[name], relative));
  return (ratio) => {
    for (const part of parts) part(ratio);
  };
}

function memberMover(target: any, name: string, goal: any, relative: boolean): (ratio: number) => void {
  const now = target[name];
  if (typeof now !== 'object' || now === null) {
    const from = Number(now) || 0;
    const to = relative ? from + goal : goal;
    return (ratio) => {
      target[name] = ratio === 1 ? to : from + (to - from) * ratio;
    };
  }
  if (now instanceof Quat) {
    const from = now.clone();
    const to = new Quat().copy(goal);
    if (relative) Quat.multiply(to, from, to);
    const value = new Quat();
    return (ratio) => {
      target[name] = ratio === 1 ? value.copy(to) : Quat.slerp(value, from, to, ratio);
    };
  }
  // The value is written back as a whole, because setters of nodes and renderers see only that.
  const value: Numbers = typeof now.clone === 'function' ? now.clone() : { ...now };
  const keys = (now instanceof Color ? ['r', 'g', 'b', 'a'] : Object.keys(value)).filter(
    (key) => typeof goal[key] === 'number',
  );
  const from = keys.map((key) => value[key]);
  const to = keys.map((key, i) => (relative ? from[i] + goal[key] : goal[key]));
  return (ratio) => {
    keys.forEach((key, i) => {
      value[key] = ratio === 1 ? to[i] : from[i] + (to[i] - from[i]) * ratio;
    });
    target[name] = value;
  };
}
