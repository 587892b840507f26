/*
 * Offers two ways to buy the war order's extra rewards, each with its own price button. Loading
 * fills the prices, the reward lists and the currency bar once; the buttons hand the offer's id to
 * mgrWarOrder. The popup does not close on the click but waits for the update message that reports
 * a purchase.
 */
import { ITEM_ID } from '../../config/Const';
import { db } from '../../config/db';
import { Panels } from '../../config/Panels';
import { MESSAGE } from '../../core/bus/MESSAGE';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { CustomCoinBar } from '../../items/CustomCoinBar';
import type { Cost } from '../../items/costs';
import { totalsOf } from '../../items/totals';
import { GButton } from '../../platform/toolkit/GButton';
import type { GList } from '../../platform/toolkit/GList';
import { GTextField } from '../../platform/toolkit/GTextField';
import { UI_EVENT } from '../../platform/toolkit/uiEvents';
import { bound, listOf, own, view } from '../../ui/view';
import { PopupBase } from '../../ui/views/PopupBase';
import { ViewManager } from '../../ui/views/ViewManager';
import { showCurrencyPrice } from '../pay/priceButtons';
import { CustomWarOrderBuyItem } from './CustomWarOrderBuyItem';
import { mgrWarOrder } from './mgrWarOrder';

const PLAIN_OFFER = 'pay_4';
const RICH_OFFER = 'pay_5';
const REWARDS = listOf(() => CustomWarOrderBuyItem);

/** Sells the advanced version, plain or with levels and gifts on top. */
@view
export class PanelWarOrderBuy extends bound(PopupBase, 'ui://warOrder/PanelWarOrderBuy', {
  CC_list1: REWARDS,
  CC_list2: REWARDS,
  CC_listExtra: REWARDS,
  CC_labelLvAdd: GTextField,
  CC_nodeCurrencyBar: own(() => CustomCoinBar),
  CC_buttonBuy1: [GButton, 'onClickBuy1'],
  CC_buttonBuy2: [GButton, 'onClickBuy2'],
}) {
  override PANEL_NAME = '战令支付点界面';

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    showCurrencyPrice(this.buttonBuy1, db.get_from_pay_db(PLAIN_OFFER)?.price ?? '');
    showCurrencyPrice(this.buttonBuy2, db.get_from_pay_db(RICH_OFFER)?.price ?? '');
    // An offer without a row in the extra table shows +0.
    this.labelLvAdd.text = `+${db.get_from_war_order_pay_extra_db(RICH_OFFER)?.extraLv ?? 0}`;
    // Gathers the extra items of all levels into one set of totals, so the player sees what the
    // whole track would give.
    const totals = totalsOf(mgrWarOrder.track.levels().flatMap(({ extraItems }) => extraItems));
    // Both offers include the same track rewards; what the richer one adds goes into listExtra.
    for (const list of [this.list1, this.list2]) showRewards(list, totals);
    showRewards(this.listExtra, db.get_from_pay_db(RICH_OFFER)?.extraRewards ?? []);
    this.nodeCurrencyBar.fillData(ITEM_ID.PAY_CURRENCY, true);
    MsgHandler.registerListeners(this, {
      // The same message also announces other updates, so only one with bBuy set closes the popup.
      [MESSAGE.MSG_WAR_ORDER_UPDATE_UI]: ({ bBuy }) => bBuy && this.close(),
    });
  }

  onClickBuy1(): void {
    mgrWarOrder.buyWarOrder(PLAIN_OFFER);
  }

  onClickBuy2(): void {
    mgrWarOrder.buyWarOrder(RICH_OFFER);
  }
}

/**
 * Meant to run once per list, because each call adds another click listener.
 */
function showRewards(list: GList<CustomWarOrderBuyItem>, rewards: readonly Cost[]): void {
  list.setVirtual();
  // Each reward is a pair of item id and amount, spread into the two arguments of fillData.
  list.fill(rewards, (cell, pair) => cell.fillData(...pair));
  // The handler takes the clicked cell itself and reads the itemId that fillData stored there.
  list.on(UI_EVENT.CLICK_ITEM, ({ itemId }: CustomWarOrderBuyItem) =>
    ViewManager.openPanel(Panels.PanelItemDetail, { itemId, bNotShowGo: false }),
  );
}
