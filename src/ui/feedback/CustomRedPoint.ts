/*
 * Shows an amount on a badge, which pulses without end if the context asks for it.
 */
import { tween } from '../../platform/engine/Tween';
import type { GObject } from '../../platform/toolkit/GObject';
import { GTextField } from '../../platform/toolkit/GTextField';
import { bound, view } from '../view';
import { CustomComponentBase } from '../views/CustomComponentBase';

const BEAT_S = 0.3;
const PAUSE_S = 0.5;

declare module '../view' {
  interface Contexts {
    CustomRedPoint: { bTween?: boolean };
  }
}

/** The badge on something that waits for the player. */
@view
export class CustomRedPoint extends bound(CustomComponentBase, 'ui://base/CustomRedPoint', {
  CC_labelAmount: GTextField,
}) {
  override onResourceLoaded(): void {
    super.onResourceLoaded();
    // Scaling works around the pivot, so the middle lets the badge grow evenly to all sides.
    this.setPivot(0.5, 0.5, this.pivotAsAnchor);
    if (!this.context.bTween) return;
    const beat = tween<GObject>(this);
    // A round takes four beats of 0.3 seconds and a pause of 0.5, 1.7 in all; the pause is spent
    // at 0.9.
    for (const scale of [1.1, 0.9, 1.1, 0.9]) beat.to(BEAT_S, { scaleX: scale, scaleY: scale });
    beat.delay(PAUSE_S).repeatForever().start();
  }

  @CustomComponentBase.requireResourceLoaded
  fillData(amount: number): void {
    this.labelAmount.text = String(amount);
  }
}
