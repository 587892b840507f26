/*
 * Shows one pack of pay currency that is bought with real money, or a free entrance in its place
 * when there is no pack to show. The panel around it is handed in by fillData, because the free
 * entrance has to close it before leading elsewhere.
 */
import { ACCESS, SHOP_CATEGORY } from '../../config/Const';
import { db } from '../../config/db';
import { mgrAccess } from '../../items/sources/mgrAccess';
import { GButton } from '../../platform/toolkit/GButton';
import { GLoader } from '../../platform/toolkit/GLoader';
import { GTextField } from '../../platform/toolkit/GTextField';
import { bound, FLAG, pages, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';
import { mgrPay } from './mgrPay';
import { mgrPayCurrency } from './mgrPayCurrency';
import { showMoneyPrice } from './priceButtons';

@view
export class CustomPayCurrency extends bound(CustomComponentBase, 'ui://payCurrency/CustomPayCurrency', {
  CC_buttonBuy: [GButton, 'onClickBuy'],
  CC_buttonFreeEnter: [GButton, 'onClickFreeEnter'],
  CC_ctrlBExtra: pages(2),
  CC_ctrlBFreeEnter: FLAG,
  CC_labelReward: GTextField,
  CC_labelRewardExtra: GTextField,
  CC_loaderIcon: GLoader,
}) {
  private payId: string | undefined;
  private panel: { close(): void } | undefined;

  /** Without a pay id it leads to the shop in which ads earn the currency. */
  @CustomComponentBase.requireResourceLoaded
  fillData(payId: string | undefined, panel: { close(): void }): void {
    this.payId = payId;
    this.panel = panel;
    const pack = payId ? db.get_from_pay_currency_db(payId) : undefined;
    // An id without a row in the table is treated like a missing id and shows the free entrance.
    // The page is set before the early return so that both cases turn it.
    this.ctrlBFreeEnter.selectedPage = `${!pack}`;
    if (!pack) return;
    this.labelReward.text = `${pack.amount}${mgrPayCurrency.getCurrencyName()}`;
    this.labelRewardExtra.text = `+${pack.extraAmount}`;
    // Page 1 shows the extra amount. At 0 the label reads '+0', but the controller stays on page
    // 0.
    this.ctrlBExtra.selectedIndex = Number(pack.extraAmount > 0);
    this.loaderIcon.url = pack.icon;
    showMoneyPrice(this.buttonBuy, pack.id);
  }

  onClickBuy(): void {
    if (this.payId) mgrPay.pay(this.payId);
  }

  onClickFreeEnter(): void {
    // The panel closes first, and then the way to the shop is opened.
    this.panel?.close();
    mgrAccess.showAccessWay(ACCESS.SHOP, SHOP_CATEGORY.FIRE_PHOENIX);
  }
}
