import { BTAction } from '../BTAction';
import { BTResult } from '../BTResult';

/** Makes no tween: it ends at once, or never, with an error, when the caller has a value under `key`. */
export class TweenAction extends BTAction {
  private bWaiting = false;

  constructor(
    private readonly caller: Readonly<Record<string, unknown>> | undefined,
    private readonly key: string,
    readonly duration: number,
    readonly object: unknown,
    readonly func: unknown,
  ) {
    super();
  }

  override enter(): void {
    this.bWaiting = Boolean(this.caller?.[this.key]);
    if (this.bWaiting) console.error('需要拿到TweenSystem对象创建tween');
  }

  override execute(): BTResult {
    return this.bWaiting ? BTResult.Running : BTResult.Ended;
  }
}
