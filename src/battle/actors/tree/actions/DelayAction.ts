import type { _GameContext } from '../../../runtime/_GameContext';
import { BTAction } from '../BTAction';
import { BTResult } from '../BTResult';

/** Waits between two lengths in seconds. It draws at every entry, also when both are equal. */
export class DelayAction extends BTAction {
  private readonly max: number;
  private duration = 0;
  private used = 0;

  constructor(
    private readonly min = 0.5,
    max = 0.5,
    private readonly context: _GameContext,
  ) {
    super();
    this.max = Math.max(min, max);
  }

  override enter(): void {
    this.used = 0;
    const draw = this.context.qvMath.random('DelayAction');
    this.duration = this.min * draw + this.max * (1 - draw);
  }

  override execute(dt: number): BTResult {
    this.used += dt;
    return this.used < this.duration ? BTResult.Running : BTResult.Ended;
  }
}
