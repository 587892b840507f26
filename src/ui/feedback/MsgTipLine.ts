import { Timer } from '../../core/flow/Timer';
import { CustomMsgTip, type MsgTip } from './CustomMsgTip';
import { tipLayer } from './tipLayer';

/** Shows messages one after another. The first one of a quiet time comes at once. */
export class MsgTipLine {
  private waiting: MsgTip[] = [];
  private timer: Timer | undefined;

  constructor(
    private readonly gapS: number,
    private readonly make: (tip: MsgTip) => CustomMsgTip | undefined = (tip) => new CustomMsgTip(tip),
  ) {}

  /** A message that is waiting already is not shown twice. */
  add(tip: MsgTip): void {
    if (this.waiting.some(({ text }) => text === tip.text)) return;
    this.waiting.push(tip);
    if (this.timer) return;
    this.timer = Timer.callLoop(this.gapS, () => this.showNext(), true);
    this.showNext();
  }
  clear(): void {
    this.waiting = [];
    this.timer?.stop();
    this.timer = undefined;
  }

  private showNext(): void {
    const next = this.waiting.shift();
    if (!next) {
      this.timer?.stop();
      this.timer = undefined;
      return;
    }
    const tip = this.make(next);
    if (!tip) return;
    tipLayer()?.addChild(tip);
    tip.play();
  }
}
