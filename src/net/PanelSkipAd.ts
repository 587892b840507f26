import { ITEM_ID } from '../config/Const';
import { links } from '../core/links';
import { GTextField } from '../platform/toolkit/GTextField';
import { GLabel } from '../ui/controls/GLabel';
import { GRichTextField } from '../ui/controls/GRichTextField';
import { view } from '../ui/view';
import { PanelBase } from '../ui/views/PanelBase';

/** Offers to spend a ticket in place of watching an ad. */
@view('ui://skipAd/PanelSkipAd', {
  CC_labelAmount: GTextField,
  cc_button1: [GLabel, 'onClickButton1'],
  cc_button2: [GLabel, 'onClickButton2'],
  cc_labeContent: GRichTextField,
})
export class PanelSkipAd extends PanelBase {
  declare context: { fonClick1?: () => void; fonClick2?: () => void };
  declare labelAmount: GTextField;
  declare button1: GLabel;
  declare button2: GLabel;
  declare labeContent: GRichTextField;
  PANEL_NAME = 'PanelSkipAd';

  override isClickShadowClose(): boolean {
    return true;
  }
  override useOpenTween(): boolean {
    return true;
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.labelAmount.text = String(links.mgrItems.getItemAmount(ITEM_ID.AD_FREE));
  }

  onClickButton1(): void {
    console.log('PanelSkipAd.onClickButton1');
    this.context.fonClick1?.();
    this.close();
  }
  onClickButton2(): void {
    console.log('PanelSkipAd.onClickButton2');
    this.context.fonClick2?.();
    this.close();
  }
}
