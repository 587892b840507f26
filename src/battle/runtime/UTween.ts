import type { XY } from '../../platform/math/points';
import { readProperty, writeProperty } from './tweenAccess';
import type { UTweenSystem } from './UTweenSystem';
import { type Easing, ueasing } from './ueasing';

export interface TweenOptions {
  easing?: Easing;
}

export interface BezierConfig {
  startPos: XY;
  midPos: XY;
  endPos: XY;
  startScale?: number;
  endScale?: number;
  startAlpha?: number;
  endAlpha?: number;
}

interface JumpConfig {
  startX: number;
  startY: number;
  startZ: number;
  toX: number;
  toY: number;
  toZ: number;
  jumpHeight: number;
  jumpNum: number;
}

interface Span {
  name: string;
  from: number;
  to: number;
}

type Action =
  | { type: 'to'; duration: number; props: Span[]; easing: Easing }
  | { type: 'delay'; duration: number }
  | { type: 'call'; callback: () => void }
  | { type: 'set'; props: [string, unknown][] }
  | { type: 'bezierTo'; duration: number; config: BezierConfig; easing: Easing }
  | { type: 'jumpPos'; duration: number; config: JumpConfig }
  | { type: 'parallel' | 'sequence'; tweens: UTween[] };

/** One chain of steps on a target, on battle time. Every step takes at least one update. */
export class UTween {
  private actions: Action[] = [];
  private currentIndex = 0;
  private elapsed = 0;
  private running = false;
  private paused = false;
  private defaultEasing: Easing = ueasing.linear;
  /** Copies of the current action's tweens; the given ones only serve as models. */
  private subTweens: UTween[] = [];
  private subIndex = 0;
  private endless = false;
  private repeatCount = 0;
  private passes = 0;

  constructor(
    public target: object | null = null,
    private readonly system: UTweenSystem | null = null,
  ) {}

  get isRunning(): boolean {
    return this.running;
  }

  /** Starts from the values that the target has now, at building. */
  to(duration: number, props: Record<string, number>, options?: TweenOptions): this {
    return this.addMove(duration, props, false, options);
  }

  by(duration: number, deltas: Record<string, number>, options?: TweenOptions): this {
    return this.addMove(duration, deltas, true, options);
  }

  delay(duration: number): this {
    this.actions.push({ type: 'delay', duration: Math.max(0, duration) });
    return this;
  }

  call(callback: () => void): this {
    this.actions.push({ type: 'call', callback });
    return this;
  }

  set(props: Record<string, unknown>): this {
    this.actions.push({ type: 'set', props: Object.entries(props) });
    return this;
  }

  bezierTo(duration: number, config: BezierConfig, options?: TweenOptions): this {
    this.actions.push({
      type: 'bezierTo',
      duration: Math.max(0, duration),
      config,
      easing: options?.easing ?? this.defaultEasing,
    });
    return this;
  }

  jumpPosition(to: XY & { z?: number }, jumpHeight: number, jumpNum: number, duration: number): this {
    const startZ = readProperty(this.target, 'z');
    const config: JumpConfig = {
      startX: readProperty(this.target, 'x'),
      startY: readProperty(this.target, 'y'),
      startZ,
      toX: to.x,
      toY: to.y,
      toZ: to.z ?? startZ,
      jumpHeight,
      jumpNum,
    };
    this.actions.push({ type: 'jumpPos', duration: Math.max(0, duration), config });
    return this;
  }

  parallel(...tweens: UTween[]): this {
    return this.addGroup('parallel', tweens);
  }

  sequence(...tweens: UTween[]): this {
    return this.addGroup('sequence', tweens);
  }

  /** Sets the easing of the steps that are added after this call. */
  easing(easing: Easing): this {
    this.defaultEasing = easing;
    return this;
  }

  union(): this {
    return this;
  }

  /** Sets how often the steps run in all. */
  repeat(n: number): this {
    this.repeatCount = Math.max(1, n);
    return this;
  }

  repeatForever(): this {
    this.endless = true;
    return this;
  }

  start(): this {
    if (this.running) return this;
    this.running = true;
    this.paused = false;
    this.passes = 0;
    this.rewind();
    this.system?.add(this);
    return this;
  }

  stop(): this {
    this.running = false;
    for (const tween of this.subTweens) tween.stop();
    this.system?.remove(this);
    return this;
  }

  pause(): this {
    this.paused = true;
    for (const tween of this.subTweens) tween.pause();
    return this;
  }

  resume(): this {
    if (!this.paused) return this;
    this.paused = false;
    for (const tween of this.subTweens) tween.resume();
    return this;
  }

  /** Same steps and repeats on the same target; not running and in no system. */
  clone(): UTween {
    const copy = new UTween(this.target);
    copy.actions = this.actions.map((action) =>
      'tweens' in action ? { ...action, tweens: action.tweens.map((tween) => tween.clone()) } : action,
    );
    copy.defaultEasing = this.defaultEasing;
    copy.endless = this.endless;
    copy.repeatCount = this.repeatCount;
    return copy;
  }

  /** Plays one step of battle time; false once the end has been noticed. */
  _update(step: number): boolean {
    if (!this.running || this.paused) return true;
    const action = this.actions[this.currentIndex];
    if (!action) {
      this.passes++;
      if (this.endless || this.passes < this.repeatCount) {
        this.rewind();
        return true;
      }
      this.running = false;
      return false;
    }
    if (this.play(action, step)) {
      this.elapsed = 0;
      this.currentIndex++;
    }
    return true;
  }

  private rewind(): void {
    this.currentIndex = 0;
    this.elapsed = 0;
    this.subTweens = [];
    this.subIndex = 0;
  }

  private addMove(
    duration: number,
    values: Record<string, number>,
    relative: boolean,
    options?: TweenOptions,
  ): this {
    const props = Object.keys(values).map((name) => {
      const from = readProperty(this.target, name);
      return { name, from, to: relative ? from + values[name] : values[name] };
    });
    this.actions.push({
      type: 'to',
      duration: Math.max(0, duration),
      props,
      easing: options?.easing ?? this.defaultEasing,
    });
    return this;
  }

  private addGroup(type: 'parallel' | 'sequence', tweens: UTween[]): this {
    for (const tween of tweens) tween.target ??= this.target;
    this.actions.push({ type, tweens });
    return this;
  }

  /** True when the action is finished. */
  private play(action: Action, step: number): boolean {
    switch (action.type) {
      case 'to':
        return this.playMove(action, step);
      case 'delay':
        this.elapsed += step;
        return this.elapsed >= action.duration;
      case 'call':
        action.callback();
        return true;
      case 'set':
        for (const [name, value] of action.props) writeProperty(this.target, name, value);
        return true;
      case 'bezierTo':
        return this.playBezier(action, step);
      case 'jumpPos':
        return this.playJump(action, step);
      case 'parallel':
        return this.playParallel(action.tweens, step);
      case 'sequence':
        return this.playSequence(action.tweens, step);
    }
  }

  private playMove(action: Action & { type: 'to' }, step: number): boolean {
    this.elapsed += step;
    const done = this.elapsed >= action.duration;
    const eased = done ? 1 : action.easing(this.elapsed / action.duration);
    for (let i = 0; i < action.props.length; i++) {
      const { name, from, to } = action.props[i];
      writeProperty(this.target, name, done ? to : from + (to - from) * eased);
    }
    return done;
  }

  private playBezier({ duration, config, easing }: Action & { type: 'bezierTo' }, step: number): boolean {
    const { startPos, midPos, endPos, startScale, endScale, startAlpha, endAlpha } = config;
    this.elapsed += step;
    if (this.elapsed >= duration) {
      this.place(endPos.x, endPos.y, endScale, endAlpha);
      return true;
    }
    const e = easing(this.elapsed / duration);
    const u = 1 - e;
    this.place(
      u * u * startPos.x + 2 * u * e * midPos.x + e * e * endPos.x,
      u * u * startPos.y + 2 * u * e * midPos.y + e * e * endPos.y,
      between(startScale, endScale, e),
      between(startAlpha, endAlpha, e),
    );
    return false;
  }

  private place(x: number, y: number, scale?: number, alpha?: number): void {
    writeProperty(this.target, 'x', x);
    writeProperty(this.target, 'y', y);
    if (scale !== undefined) {
      writeProperty(this.target, 'scaleX', scale);
      writeProperty(this.target, 'scaleY', scale);
    }
    if (alpha !== undefined) writeProperty(this.target, 'alpha', alpha);
  }

  private playJump({ duration, config }: Action & { type: 'jumpPos' }, step: number): boolean {
    this.elapsed += step;
    const p = duration > 0 ? Math.min(1, this.elapsed / duration) : 1;
    const hop = (p * config.jumpNum) % 1;
    const height = hop < 0.5 ? ueasing.quadOut(2 * hop) : 1 - ueasing.quadIn(2 * (hop - 0.5));
    const rise = (config.toY - config.startY) * ueasing.quadOut(p);
    writeProperty(this.target, 'x', config.startX + (config.toX - config.startX) * p);
    writeProperty(this.target, 'y', config.startY + rise + config.jumpHeight * height);
    writeProperty(this.target, 'z', config.startZ + (config.toZ - config.startZ) * p);
    return this.elapsed >= duration;
  }

  private playParallel(models: UTween[], step: number): boolean {
    if (!this.subTweens.length) {
      this.subTweens = models.map((model) => model.clone());
      for (const tween of this.subTweens) tween.running = true;
    }
    let goesOn = false;
    for (const tween of this.subTweens) {
      if (tween.running && tween._update(step)) goesOn = true;
    }
    if (!goesOn) this.subTweens = [];
    return !goesOn;
  }

  private playSequence(models: UTween[], step: number): boolean {
    if (!this.subTweens.length) {
      this.subTweens = models.map((model) => model.clone());
      this.subIndex = 0;
      if (this.subTweens.length) this.subTweens[0].running = true;
    }
    const current = this.subTweens[this.subIndex];
    if (current?._update(step)) return false;
    const next = this.subTweens[++this.subIndex];
    if (next) {
      next.running = true;
      return false;
    }
    this.subTweens = [];
    return true;
  }
}

function between(start: number | undefined, end: number | undefined, e: number): number | undefined {
  return start === undefined || end === undefined ? undefined : start + (end - start) * e;
}
