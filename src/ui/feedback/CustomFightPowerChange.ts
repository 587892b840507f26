/*
 * Shows a change of fight power as a number running from the old value to the new, with the signed
 * difference beside it. The resting places are noted once after loading, and each fillData returns
 * to them before it plays the transition and starts the count. The end of the transition disposes
 * of the view.
 */
import { formatSigal2Chinese } from '../../core/helpers/numbers';
import { type Tween, tween } from '../../platform/engine/Tween';
import { GImage } from '../../platform/toolkit/GImage';
import { GTextField } from '../../platform/toolkit/GTextField';
import { bound, view } from '../view';
import { CustomComponentBase } from '../views/CustomComponentBase';
import { ViewManager } from '../views/ViewManager';

/**
 * The count ends one second after its start, 0.333 + 0.667.
 */
const COUNT_DELAY_S = 0.333;
const COUNT_S = 0.667;

/** Counts from the old fight power to the new one. */
@view
export class CustomFightPowerChange extends bound(CustomComponentBase, 'ui://base/CustomFightPowerChange', {
  CC_labelCur: GTextField,
  CC_labelAdd: GTextField,
  CC_labelMinus: GTextField,
  CC_imageAdd: GImage,
  CC_imageMinus: GImage,
}) {
  private restingY = 0;
  private labelYs: readonly [add: number, minus: number] = [0, 0];
  private counting: Tween<{ share: number }> | undefined;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.restingY = 0.35 * ViewManager.height - this.height / 2;
    this.setPosition((ViewManager.width - this.width) / 2, this.restingY);
    this.touchable = false;
    this.labelYs = [this.labelAdd.y, this.labelMinus.y];
  }

  @CustomComponentBase.requireResourceLoaded
  fillData(oldPower: number, newPower: number, offsetY: number): void {
    const { labelCur, labelAdd, labelMinus } = this;
    // Measured from the resting place, so the offsets of repeated calls don't add up.
    this.y = this.restingY + offsetY;
    [labelAdd.y, labelMinus.y] = this.labelYs;
    // Equal powers take the minus page.
    const rises = newPower > oldPower;
    const state = this.getController('state');
    if (state) state.selectedPage = rises ? 'add' : 'minus';
    labelCur.text = formatSigal2Chinese(oldPower);
    const change = formatSigal2Chinese(Math.abs(newPower - oldPower));
    if (rises) labelAdd.text = `+${change}`;
    else labelMinus.text = `-${change}`;
    this.getTransition('in-out')?.play(() => this.dispose());
    this.count(oldPower, newPower);
  }

  private count(from: number, to: number): void {
    // Otherwise two counts would write to the same label after a second fillData.
    this.counting?.stop();
    const way = { share: 0 };
    const show = (): void => {
      // The tween runs on `way` and may outlast the view. From 1000 to 2000, a share of 0.25 shows
      // 1250.
      if (!this.isDisposed) this.labelCur.text = formatSigal2Chinese(from * (1 - way.share) + to * way.share);
    };
    this.counting = tween(way)
      .delay(COUNT_DELAY_S)
      .to(COUNT_S, { share: 1 }, { easing: 'sineIn', onUpdate: show })
      .start();
  }
}
