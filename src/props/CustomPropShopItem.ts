/*
 * Shows one good with its price, sale mark and remaining purchases, and buys it. `fillData` keeps
 * the good for `onClickBuy`, which asks for the price again, since it may have moved on after the
 * last fill. A purchase made here is announced by `MSG_CHANGE_SHOP_ITEM`.
 */
import { db } from '../config/db';
import { Panels } from '../config/Panels';
import { MESSAGE } from '../core/bus/MESSAGE';
import { MsgHandler } from '../core/bus/MsgHandler';
import { CustomItem } from '../items/CustomItem';
import { heldAmountOf } from '../items/heldAmount';
import { GButton } from '../platform/toolkit/GButton';
import { GTextField } from '../platform/toolkit/GTextField';
import { SALE, showSale } from '../shop/store/goodLooks';
import { mgrShop } from '../shop/store/mgrShop';
import { type Good, UNLIMITED } from '../shop/store/shopRules';
import { mgrTip } from '../ui/feedback/mgrTip';
import { bound, own, view } from '../ui/view';
import { CustomComponentBase } from '../ui/views/CustomComponentBase';
import { ViewManager } from '../ui/views/ViewManager';

@view
export class CustomPropShopItem extends bound(CustomComponentBase, 'ui://mainProp/CustomPropShopItem', {
  CC_buttonBuy: [GButton, 'onClickBuy'],
  CC_ctrlSale: SALE,
  CC_labelBuyCount: GTextField,
  CC_labelName: GTextField,
  CC_labelSale: GTextField,
  CC_nodeItem: own(() => CustomItem),
}) {
  /**
   * Null before the first fill and when the id has no row; the buy button then does nothing.
   */
  good: Good | null = null;

  @CustomComponentBase.requireResourceLoaded
  fillData(shopId: string): void {
    const good = db.get_from_shop_db(shopId);
    this.good = good;
    if (!good) return;
    // The cell stands for the first stack of the good, even if there are more.
    const [[itemId, amount]] = good.items;
    const fOnClick = () => ViewManager.openPanel(Panels.PanelItemDetail, { itemId, bNotShowGo: true });
    this.labelName.text = good.name;
    this.nodeItem.fillData({ itemId, amount, fOnClick });

    const [priceItemId, price] = mgrShop.getNextPrice(good.id);
    this.buttonBuy.icon = db.get_from_item_db(priceItemId)?.icon;
    this.buttonBuy.title = String(price);
    showSale(this, good);
    const limit = mgrShop.getShopBuyLimitCount(good);
    // With a limit of 5 and 2 bought, the label ends in 3/5.
    this.labelBuyCount.text =
      good.buyLimitCount === UNLIMITED
        ? '不限购'
        : `限购：${limit - mgrShop.getShopBuyCount(shopId)}/${limit}`;
  }

  onClickBuy(): void {
    const { good } = this;
    if (!good) return;
    const [priceItemId, price] = mgrShop.getNextPrice(good.id);
    // Holding exactly the price is enough. Goods for which `isPriceChange` holds skip the quantity
    // dialog and are bought one at a time.
    if (heldAmountOf(priceItemId) < price) mgrTip.showMsgTip(good.costTip);
    else if (!mgrShop.isPriceChange(good.id))
      ViewManager.openPanel(Panels.PanelBuyShopItem, { shopId: good.id });
    else mgrShop.buyShop(good.id, 1, (ok) => ok && MsgHandler.sendMsg(MESSAGE.MSG_CHANGE_SHOP_ITEM));
  }
}
