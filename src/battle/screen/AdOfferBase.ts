/*
 * Offers the player something for watching an ad and tells the opener the outcome through
 * `useAdCallback`. The subclass supplies the ad's event id and the counting. After a seen ad the
 * panel closes, the ad is counted, and the callback gets the result of that count; declining
 * answers false.
 */
import { mgrGame } from '../../login/mgrGame';
import { GButton } from '../../platform/toolkit/GButton';
import { GTextField } from '../../platform/toolkit/GTextField';
import { withChildren } from '../../ui/view';
import { PanelBase } from '../../ui/views/PanelBase';

export interface AdOfferContext {
  useAdCallback?: (ok: boolean) => void;
}

/** Offers something for an ad, and counts the ads toward having it for good. */
export abstract class AdOfferBase extends withChildren(PanelBase, {
  CC_buttonAd: [GButton, 'onClickAd'],
  CC_buttonNo: [GButton, 'onClickNo'],
  CC_labelUsedCount: GTextField,
}) {
  declare context: AdOfferContext;
  protected abstract readonly adEventId: string;

  protected abstract countAd(done: (ok: boolean) => void): void;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.onAdUiShow(this.adEventId);
  }

  onClickAd(): void {
    const onSeen = (): void => {
      this.close();
      this.countAd((ok) => this.context.useAdCallback?.(ok));
    };
    // Without success nothing is counted or answered, and the panel stays open.
    mgrGame.watchAd(this.adEventId, (ok) => ok && onSeen(), '获取广告失败');
  }

  onClickNo(): void {
    this.close();
    this.context.useAdCallback?.(false);
  }
}
