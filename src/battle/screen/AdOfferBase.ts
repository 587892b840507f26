import { GButton } from '../../platform/toolkit/GButton';
import { GTextField } from '../../platform/toolkit/GTextField';
import { PanelBase } from '../../ui/views/PanelBase';
import { watchAd } from './watchAd';

export const OFFER_BINDINGS = {
  CC_buttonAd: [GButton, 'onClickAd'],
  CC_buttonNo: [GButton, 'onClickNo'],
  CC_labelUsedCount: GTextField,
} as const;

/** Offers something for an ad, and counts the ads toward having it for good. */
export abstract class AdOfferBase extends PanelBase {
  declare context: { useAdCallback?: (ok: boolean) => void };
  declare buttonAd: GButton;
  declare buttonNo: GButton;
  declare labelUsedCount: GTextField;
  protected abstract readonly adEventId: string;

  protected abstract countAd(done: (ok: boolean) => void): void;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.onAdUiShow(this.adEventId);
  }

  onClickAd(): void {
    watchAd(this.adEventId, () => {
      this.close();
      this.countAd((ok) => this.context.useAdCallback?.(ok));
    });
  }

  onClickNo(): void {
    this.close();
    this.context.useAdCallback?.(false);
  }
}
