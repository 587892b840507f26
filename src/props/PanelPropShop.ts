/*
 * Lists the star shop's goods that can still be bought, above or beside the player's stardust.
 * Every purchase message rebuilds the whole list, so a good that has just sold out drops from it
 * and prices and counts are read afresh.
 */
import { ITEM_ID, SHOP_CATEGORY } from '../config/Const';
import { MESSAGE } from '../core/bus/MESSAGE';
import { MsgHandler } from '../core/bus/MsgHandler';
import { CustomCoinBar } from '../items/CustomCoinBar';
import { ownRole } from '../role/ownRole';
import { mgrShop } from '../shop/store/mgrShop';
import { listedGoods, UNLIMITED } from '../shop/store/shopRules';
import { bound, listOf, own, view } from '../ui/view';
import { PopupBase } from '../ui/views/PopupBase';
import { CustomPropShopItem } from './CustomPropShopItem';

/** The goods for stardust that are not sold out. */
@view
export class PanelPropShop extends bound(PopupBase, 'ui://mainProp/PanelPropShop', {
  CC_listShopItem: listOf(() => CustomPropShopItem),
  CC_nodeCoinBar: own(() => CustomCoinBar),
}) {
  override PANEL_NAME = '道具商店';
  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.fillData();
    const refill = (): void => this.fillData();
    // `SHOP_SYNC` tells of purchases in the quantity dialog, and of a new day's limits.
    MsgHandler.registerListeners(this, {
      [MESSAGE.MSG_CHANGE_SHOP_ITEM]: refill,
      [MESSAGE.SHOP_SYNC]: refill,
    });
  }

  fillData(): void {
    // An unlimited good is kept without asking whether it is sold out.
    const goods = listedGoods(ownRole, SHOP_CATEGORY.STAR).filter(
      ({ id, buyLimitCount }) => buyLimitCount === UNLIMITED || !mgrShop.isShopSaleOut(id),
    );
    this.listShopItem.fill(goods, (cell, { id }) => cell.fillData(id));
    // Refreshed with the list, since a purchase spends this item.
    this.nodeCoinBar.fillData(ITEM_ID.STAR);
  }
}
