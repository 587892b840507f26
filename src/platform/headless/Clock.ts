/**
 * Keeps a simulated time and a table of pending timers, which replace `Date` and the global timer
 * functions between `install` and `uninstall`. The owner moves the time with `pass`, which then
 * fires due timers one by one, earliest first, until none is left. Callbacks run inside `pass` and
 * may add or cancel timers in the same table.
 */
interface Timer {
  readonly id: number;
  readonly fn: (...args: any[]) => void;
  readonly args: any[];
  /** None for a one-shot timer. */
  readonly span: number | null;
  due: number;
}

/**
 * Taken when the module loads, so that a second `install` cannot overwrite them with replacements.
 */
const real = {
  Date: globalThis.Date,
  setTimeout: globalThis.setTimeout,
  setInterval: globalThis.setInterval,
  clearTimeout: globalThis.clearTimeout,
  clearInterval: globalThis.clearInterval,
};

/** Sums of steps miss a round time by less than this. */
const TOLERANCE_MS = 1e-4;
const MOST_TURNS = 100_000;

/** Time that stands still until it is told to pass. It takes the place of the global timers and of `Date`. */
export class Clock {
  now: number;
  private readonly timers = new Map<number, Timer>();
  private lastId = 0;

  constructor(start: number) {
    this.now = start;
  }

  install(): void {
    const clock = this;
    class ClockDate extends real.Date {
      constructor(...args: any[]) {
        if (args.length) super(...(args as [number]));
        else super(clock.now);
      }
      static override now(): number {
        return Math.floor(clock.now + TOLERANCE_MS);
      }
    }
    Object.assign(globalThis, {
      Date: ClockDate,
      setTimeout: (fn: Timer['fn'], delay = 0, ...args: any[]) => this.add(fn, delay, args, false),
      setInterval: (fn: Timer['fn'], span = 0, ...args: any[]) => this.add(fn, span, args, true),
      // Both kinds share one table, so either clear function cancels either kind.
      clearTimeout: (id: any) => this.timers.delete(Number(id)),
      clearInterval: (id: any) => this.timers.delete(Number(id)),
    });
  }
  uninstall(): void {
    Object.assign(globalThis, real);
    this.timers.clear();
  }

  /** Fires what comes due, by its time. A late interval fires once. */
  pass(ms: number): void {
    // The time jumps first: callbacks see the end of the step, and timers they start count from
    // there.
    this.now += ms;
    for (let turn = 0; ; turn++) {
      if (turn > MOST_TURNS) throw new Error('Timers without delay start each other for ever');
      const next = this.nextDue();
      if (!next) return;
      if (next.span === null) this.timers.delete(next.id);
      else {
        // With a span of 300, a timer due at 300 and fired at 400 keeps its rhythm and comes at
        // 600. Fired at 1000 it would still be late at 600, so it moves to 1300.
        next.due += next.span;
        if (next.due <= this.now + TOLERANCE_MS) next.due = this.now + Math.max(next.span, 1);
      }
      try {
        next.fn(...next.args);
      } catch (error) {
        console.error(error);
      }
    }
  }

  private add(fn: Timer['fn'], delay: number, args: any[], again: boolean): number {
    const id = ++this.lastId;
    const span = Math.max(0, Number(delay) || 0);
    this.timers.set(id, { id, fn, args, span: again ? span : null, due: this.now + span });
    return id;
  }

  private nextDue(): Timer | null {
    let next: Timer | null = null;
    for (const timer of this.timers.values()) {
      // On equal times the strict comparison keeps the timer that stands first in the table.
      if (timer.due <= this.now + TOLERANCE_MS && (!next || timer.due < next.due)) next = timer;
    }
    return next;
  }
}
