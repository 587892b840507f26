/** What a timer belongs to: once it is no longer valid, the timer ends without a call. */
export interface TimerBinding {
  readonly isValid: boolean;
}

export class LogicInnerTimer {
  count = 0;
  isRunning = true;
  /** Battle time of the next call. */
  _nextSpanTimer = 0;
  private callback: ((timer: LogicInnerTimer) => void) | null;
  private binding: TimerBinding | null;

  constructor(
    private readonly span: number,
    private readonly repeatCount: number,
    callback: (timer: LogicInnerTimer) => void,
    binding?: TimerBinding | null,
  ) {
    this.callback = callback;
    this.binding = binding ?? null;
  }

  stop(destroy = true): void {
    this.isRunning = false;
    if (destroy) {
      this.callback = null;
      this.binding = null;
    }
  }

  destroy(): void {
    this.stop();
  }

  _fire(): void {
    this.count++;
    this._nextSpanTimer += this.span;
    if (this.binding && !this.binding.isValid) {
      this.destroy();
      return;
    }
    try {
      this.callback?.(this);
    } catch (error) {
      console.error('Timer.callback has error:', error);
    }
    if (this.repeatCount >= 0 && this.count >= this.repeatCount) this.destroy();
  }
}
