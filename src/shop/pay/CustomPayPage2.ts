/*
 * Shows the daily gifts one by one and offers them together as a bundle. The gifts handle their
 * own purchases, while the page handles that of the bundle. A purchase is not followed up at the
 * click: the page is filled again when the card refresh message arrives or a new day begins.
 */
import { PAY_CATEGORY } from '../../config/Const';
import { MESSAGE } from '../../core/bus/MESSAGE';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { mgrGameTimer } from '../../core/managers/mgrGameTimer';
import { GButton } from '../../platform/toolkit/GButton';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { bound, own, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';
import { CustomPayGift } from './CustomPayGift';
import { mgrPayShop } from './mgrPayShop';
import { payRowsOf } from './payRules';
import { showCurrencyPrice } from './priceButtons';

/** The daily gifts and their bundle. */
@view
export class CustomPayPage2 extends bound(CustomComponentBase, 'ui://pay/CustomPayPage2', {
  CC_buttonBuy: [GButton, 'onClickBuy'],
  CC_nodeGift1: own(() => CustomPayGift),
  CC_nodeGift2: own(() => CustomPayGift),
  CC_nodeGift3: own(() => CustomPayGift),
}) {
  private bundleId: string | undefined;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.fill();
    MsgHandler.registerListeners(this, { [MESSAGE.ON_PAY_CARD_REFRESH]: this.fill });
    mgrGameTimer.onEachNextDay(() => this.fill(), this.node);
  }

  onClickBuy(): void {
    if (!this.bundleId) return;
    // Asked again at the click, since the state may have changed after the button was last shown.
    if (mgrPayShop.isCanBuyMotherGift(this.bundleId)) mgrPayShop.usePayCurrencyToBuy(this.bundleId);
    else mgrTip.showMsgTip('今日已购买');
  }

  private fill(): void {
    const rows = [this.nodeGift1, this.nodeGift2, this.nodeGift3];
    // There is room for three gifts. A fourth row in the table would be passed over, and with
    // fewer rows the remaining places are not filled.
    for (const [i, { id }] of payRowsOf(PAY_CATEGORY.GIFT_CHILD).entries()) rows[i]?.fillData(id);
    // If the category has several rows, the last one is the bundle.
    const bundle = payRowsOf(PAY_CATEGORY.GIFT_MOTHOR).at(-1);
    if (!bundle) return;
    this.bundleId = bundle.id;
    this.buttonBuy.visible = mgrPayShop.isCanBuyMotherGift(bundle.id);
    // The price is joined with the label into one text, so a price of 30 reads 30三合一.
    showCurrencyPrice(this.buttonBuy, `${bundle.price}三合一`);
  }
}
