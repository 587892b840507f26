/*
 * Shows one good of the team shop and buys it singly, without a dialog. `fillData` keeps the good
 * that the icon and the buy button later act on.
 */
import { db } from '../../config/db';
import { Panels } from '../../config/Panels';
import { MESSAGE } from '../../core/bus/MESSAGE';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { onCellClick } from '../../items/itemCell';
import { showQualityFrame } from '../../items/qualityLook';
import { GButton } from '../../platform/toolkit/GButton';
import { GLoader } from '../../platform/toolkit/GLoader';
import { GTextField } from '../../platform/toolkit/GTextField';
import { bound, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';
import { ViewManager } from '../../ui/views/ViewManager';
import { SALE, showSale } from './goodLooks';
import { mgrShop } from './mgrShop';
import type { Good } from './shopRules';

@view
export class CustomTeamShopItem extends bound(CustomComponentBase, 'ui://teamStage/CustomTeamShopItem', {
  CC_buttonBuy: [GButton, 'onClickBuy'],
  CC_ctrlSale: SALE,
  CC_labelBuyCount: GTextField,
  CC_labelGetAumont: GTextField,
  CC_labelName: GTextField,
  CC_labelSale: GTextField,
  CC_loaderBg: GLoader,
  CC_loaderIcon: GLoader,
}) {
  private good: Good | undefined;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    // Registered once, but the good is read at the click, so a refilled row opens the details of
    // its present item.
    onCellClick(this.loaderIcon, () => {
      const itemId = this.good?.items[0][0];
      if (itemId) ViewManager.openPanel(Panels.PanelItemDetail, { itemId, bNotShowGo: true });
    });
  }

  @CustomComponentBase.requireResourceLoaded
  fillData(shopId: string): void {
    const good = db.get_from_shop_db(shopId);
    // An unknown id leaves the row with its former good, which the button would still buy.
    if (!good) return;
    this.good = good;
    // The good must hold at least one item, or this unpacking throws; only the first is shown.
    const [[itemId, amount]] = good.items;
    const item = db.get_from_item_db(itemId);
    this.labelName.text = good.name;
    showQualityFrame(this.loaderBg, item?.quality ?? 1);
    this.loaderIcon.url = item?.icon;
    this.labelGetAumont.text = `x${amount}`;

    const [priceItemId, price] = mgrShop.getNextPrice(shopId);
    const stock = mgrShop.getStock(good);
    this.buttonBuy.icon = db.get_from_item_db(priceItemId)?.icon;
    this.buttonBuy.title = String(price);
    this.labelBuyCount.text = stock ? `限购：${stock.join('/')}` : '不限购';
    showSale(this, good);
  }

  onClickBuy(): void {
    // The purse is not checked here: a purchase the player cannot pay for is left to `buyShop` to
    // refuse. The row does not refill itself either, but announces the change, and only after a
    // success.
    if (this.good)
      mgrShop.buyShop(this.good.id, 1, (ok) => ok && MsgHandler.sendMsg(MESSAGE.MSG_CHANGE_SHOP_ITEM));
  }
}
