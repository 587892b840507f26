import { time } from '../helpers/clock';

/** A scene node, as far as a timer looks at it. */
export interface TimerNode {
  readonly isValid: boolean;
  readonly activeInHierarchy: boolean;
}

type Interval = ReturnType<typeof setInterval>;
export type TimerCallback = (timer: Timer) => void;

const WAIT_SPAN_MS = 1000 / 60;

/** Calls a function after a span, some times or for ever; may be bound to the life of a node. */
export class Timer {
  /** The class clock, in seconds. It stands still until somebody drives it with `updateTime`. */
  static time = 0;
  static deltaTime = 0;
  private static _startTime = 0;
  private static _previousTime = 0;
  private static _timeOffset = 0;

  private _count = 0;
  private _deltaTime = 0;
  private lastTriggerTime = time();
  private _bindingNode: TimerNode | null = null;
  private _intervalId: Interval | null = null;
  private _waitBindingNodeIntervalId: Interval | null = null;

  /**
   * @param _span seconds
   * @param _repeatCount negative: for ever, without holding a Node process open. `Infinity` holds it.
   */
  constructor(
    private readonly _span = 1,
    private readonly _repeatCount = -1,
    private readonly _callback: TimerCallback | null = null,
  ) {}

  static callLater(delayS: number, callback: TimerCallback, node?: TimerNode | null): Timer {
    const timer = new Timer(delayS, 1, callback);
    if (node) timer.startAndBindToNode(node);
    else timer.start();
    return timer;
  }

  /** @param life a node: ends with it; true: meant to run for the whole life of the program */
  static callLoop(spanS: number, callback: TimerCallback, life?: TimerNode | boolean | 1 | null): Timer {
    const timer = new Timer(spanS, -1, callback);
    if (life && typeof life === 'object') timer.startAndBindToNode(life);
    else timer.start(life === true || life === 1);
    return timer;
  }

  static initTime(): void {
    Timer._startTime = Date.now() / 1000;
    Timer.updateTime();
  }

  static updateTime(): void {
    Timer.time = Date.now() / 1000 + Timer._timeOffset;
    Timer.deltaTime = Timer.time - Timer._previousTime;
    Timer._previousTime = Timer.time;
  }

  static setTimeOffset(offsetS: number): void {
    Timer._timeOffset = offsetS;
    Timer.time += offsetS;
    Timer._previousTime += offsetS;
  }

  static get timeFromGameStart(): number {
    return Timer.time - Timer._startTime;
  }

  /** Wall-clock seconds of the device's own zone. */
  static getStandardTime(): number {
    return Timer.time - new Date().getTimezoneOffset() * 60;
  }

  get count(): number {
    return this._count;
  }

  get span(): number {
    return this._span;
  }

  get deltaTime(): number {
    return this._deltaTime;
  }

  /** Starting a running timer starts it over. */
  start(silent = false): this {
    this.clearIntervals();
    if (!this._callback) {
      console.warn('警告] Timer.start callback未设置！');
      return this;
    }
    if (!silent && this._repeatCount < 0) {
      console.warn('警告] Timer.start, this timer will never stop!');
      console.warn('警告]     please use startAndBindToNode');
      console.warn('警告]     or your can stop timer in callback. use e:stop()');
    }
    this._count = 0;
    this._intervalId = setInterval(() => this._onSpan(), this._span * 1000);
    if (this._repeatCount < 0) letProcessEnd(this._intervalId);
    this.lastTriggerTime = time();
    return this;
  }

  /** Waits while the node is inactive; once running, only the node's end stops it. */
  startAndBindToNode(node: TimerNode | null | undefined): this | undefined {
    if (!node?.isValid) {
      console.warn('[警告] Timer.startAndBindToNode bindingNode not valid');
      return undefined;
    }
    this._bindingNode = node;
    if (node.activeInHierarchy) return this.start(true);

    this.clearIntervals();
    this._waitBindingNodeIntervalId = setInterval(() => {
      if (!node.isValid) this.stop();
      else if (node.activeInHierarchy) this.start(true);
    }, WAIT_SPAN_MS);
    letProcessEnd(this._waitBindingNodeIntervalId);
    return this;
  }

  stop(): this {
    this.clearIntervals();
    this._bindingNode = null;
    return this;
  }

  destroy(): void {
    this.stop();
  }

  isRunning(): boolean {
    return this._intervalId !== null;
  }

  private clearIntervals(): void {
    if (this._intervalId !== null) clearInterval(this._intervalId);
    if (this._waitBindingNodeIntervalId !== null) clearInterval(this._waitBindingNodeIntervalId);
    this._intervalId = this._waitBindingNodeIntervalId = null;
  }

  private _onSpan(): void {
    if (this._bindingNode && !this._bindingNode.isValid) {
      this.stop();
      return;
    }
    this._count++;
    const now = time();
    this._deltaTime = now - this.lastTriggerTime;
    this.lastTriggerTime = now;
    try {
      this._callback?.(this);
    } catch (error) {
      console.warn('警告] Timer._onSpan callback has error', error);
    }
    if (this._repeatCount >= 0 && this._count >= this._repeatCount) this.stop();
  }
}

/** Under Node an interval that never ends must not keep the process alive; browsers know no such thing. */
function letProcessEnd(interval: Interval): void {
  (interval as { unref?: () => void }).unref?.();
}
