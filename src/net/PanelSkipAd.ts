/*
 * Shows how many `AD_FREE` items the player holds and passes a press of either button on to
 * whoever opened the panel. The panel spends nothing itself: the opener supplies both callbacks in
 * the context, and either may be left out.
 */
import { ITEM_ID } from '../config/Const';
import { links } from '../core/links';
import { GTextField } from '../platform/toolkit/GTextField';
import { GLabel } from '../ui/controls/GLabel';
import { GRichTextField } from '../ui/controls/GRichTextField';
import { bound, view } from '../ui/view';
import { PanelBase } from '../ui/views/PanelBase';

declare module '../ui/view' {
  interface Contexts {
    PanelSkipAd: { fonClick1?: () => void; fonClick2?: () => void };
  }
}

/** Offers to spend a ticket in place of watching an ad. */
@view
export class PanelSkipAd extends bound(PanelBase, 'ui://skipAd/PanelSkipAd', {
  CC_labelAmount: GTextField,
  cc_button1: [GLabel, 'onClickButton1'],
  cc_button2: [GLabel, 'onClickButton2'],
  cc_labeContent: GRichTextField,
}) {
  PANEL_NAME = 'PanelSkipAd';

  override isClickShadowClose(): boolean {
    return true;
  }
  override useOpenTween(): boolean {
    return true;
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    // The amount is read only here, so a change while the panel is open does not show.
    this.labelAmount.text = String(links.mgrItems.getItemAmount(ITEM_ID.AD_FREE));
  }

  onClickButton1(): void {
    console.log('PanelSkipAd.onClickButton1');
    // The callback runs before the panel closes; if it throws, the panel stays open.
    this.context.fonClick1?.();
    this.close();
  }
  onClickButton2(): void {
    console.log('PanelSkipAd.onClickButton2');
    this.context.fonClick2?.();
    this.close();
  }
}
