/*
 * Shows one ticket pack, chosen by its place among the visible rows of a pay category, and buys it
 * with pay currency. The pay id is remembered when the row is filled; until then a click on the
 * buy button does nothing.
 */
import { ITEM_ID, type PAY_CATEGORY } from '../../config/Const';
import { Panels } from '../../config/Panels';
import { mgrAccount } from '../../login/mgrAccount';
import { GButton } from '../../platform/toolkit/GButton';
import { GGroup } from '../../platform/toolkit/GGroup';
import { GTextField } from '../../platform/toolkit/GTextField';
import { bound, FLAG, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';
import { ViewManager } from '../../ui/views/ViewManager';
import { mgrPayShop } from './mgrPayShop';
import { payRowsOf } from './payRules';
import { showCurrencyPrice } from './priceButtons';
import { showBonus } from './rewardCells';

/** A row of the packs' category that is never on sale. */
const HIDDEN_PACK = '10001';

/** One pack of ad-free tickets. */
@view
export class CustomPayLvl extends bound(CustomComponentBase, 'ui://pay/CustomPayLvl', {
  CC_buttonBuy: [GButton, 'onClickBuy'],
  CC_buttonItemInfo: [GButton, 'onClickItemInfo'],
  CC_ctrlBNoAd: FLAG,
  CC_groupExtra: GGroup,
  CC_labelExtraAmount: GTextField,
  CC_labelReward: GTextField,
}) {
  private payId: string | undefined;

  /** @param n counts from 1 */
  @CustomComponentBase.requireResourceLoaded
  fillData(category: PAY_CATEGORY, n: number): void {
    // The hidden row is taken out before counting, so it leaves no gap: if it stood first, n = 1
    // would give the row after it. An n beyond the last pack finds nothing and leaves the view
    // untouched.
    const row = payRowsOf(category).filter(({ id }) => id !== HIDDEN_PACK)[n - 1];
    if (!row) return;
    this.payId = row.id;
    this.ctrlBNoAd.selectedPage = `${mgrAccount.isNoAd()}`;
    // Rewards are pairs with the amount in second place. Just the first pair is shown, and x0 if
    // there is none.
    this.labelReward.text = `x${row.rewards[0]?.[1] ?? 0}`;
    showCurrencyPrice(this.buttonBuy, row.price);
    showBonus(this.groupExtra, this.labelExtraAmount, row.extraRewards);
  }

  onClickBuy(): void {
    if (this.payId) mgrPayShop.usePayCurrencyToBuy(this.payId);
  }

  onClickItemInfo(): void {
    ViewManager.openPanel(Panels.PanelItemDetail, { itemId: ITEM_ID.AD_FREE, bNotShowGo: true });
  }
}
