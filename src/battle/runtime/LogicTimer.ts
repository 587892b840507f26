/*
 * Runs delayed and repeating callbacks on a clock that moves only when updateTime is called. Every
 * start goes through startTimer, which sets the due time and appends to one list; updateTime walks
 * that list and fires what is due. Stopped timers stay listed until compact drops them after the
 * walk.
 */
import { LogicInnerTimer, type TimerBinding } from './LogicInnerTimer';

const IDLE_LIMIT = 30;
const COMPACT_EVERY = 200;

/** The timers of one battle, on battle time. */
export class LogicTimer {
  frameCount = 0;
  time = 0;
  deltaTime = 0;
  private listed: LogicInnerTimer[] = [];
  private spare: LogicInnerTimer[] = [];

  /** Fires what is due in the order it was started; a timer started meanwhile has its turn at the end. */
  updateTime(step: number): void {
    this.deltaTime = step;
    this.time += step;
    this.frameCount++;
    let idle = 0;
    // The length is read anew each round, so timers that callbacks append are reached in this same
    // walk.
    for (let i = 0; i < this.listed.length; i++) {
      const timer = this.listed[i];
      if (!timer.isRunning) idle++;
      else if (timer._nextSpanTimer <= this.time) timer._fire();
    }
    if (idle > IDLE_LIMIT || this.frameCount % COMPACT_EVERY === 0) this.compact();
  }

  callLater(
    delay: number,
    callback: (timer: LogicInnerTimer) => void,
    binding?: TimerBinding | null,
  ): LogicInnerTimer {
    return this.startTimer(delay, 1, callback, binding);
  }

  callLoop(
    interval: number,
    callback: (timer: LogicInnerTimer) => void,
    binding?: TimerBinding | null,
  ): LogicInnerTimer {
    return this.startTimer(interval, -1, callback, binding);
  }

  callFrameLoop(callback: (timer: LogicInnerTimer) => void, binding?: TimerBinding | null): LogicInnerTimer {
    return this.startTimer(0, -1, callback, binding);
  }

  startTimer(
    span: number,
    repeatCount: number,
    callback: (timer: LogicInnerTimer) => void,
    binding?: TimerBinding | null,
  ): LogicInnerTimer {
    const timer = new LogicInnerTimer(span, repeatCount, callback, binding);
    // A span of 0 is due at once: in the running walk if a callback starts it, otherwise at the
    // next update.
    timer._nextSpanTimer = this.time + span;
    this.listed.push(timer);
    return timer;
  }

  clear(): void {
    this.time = 0;
    this.deltaTime = 0;
    this.frameCount = 0;
    this.listed.length = 0;
  }

  /**
   * The two arrays swap roles, and the emptied one waits in spare for the next time. This must not
   * run during the walk, whose index could then skip timers.
   */
  private compact(): void {
    const running = this.spare;
    for (const timer of this.listed) if (timer.isRunning) running.push(timer);
    this.spare = this.listed;
    this.spare.length = 0;
    this.listed = running;
  }
}
