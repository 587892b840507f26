/*
 * Shows a daily gift with its rewards, its bonus and a button that tells whether it was bought
 * today. The purchase state is read from mgrPayShop at each fill and again at each click, and the
 * row itself keeps nothing but the pay id.
 */
import { db } from '../../config/db';
import { CustomItem } from '../../items/CustomItem';
import { mgrAccount } from '../../login/mgrAccount';
import { GButton } from '../../platform/toolkit/GButton';
import { GGroup } from '../../platform/toolkit/GGroup';
import { GTextField } from '../../platform/toolkit/GTextField';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { bound, FLAG, listOf, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';
import { mgrPayShop } from './mgrPayShop';
import { showCurrencyPrice } from './priceButtons';
import { showBonus, showRewards, stacksOf } from './rewardCells';

/** One daily gift. */
@view
export class CustomPayGift extends bound(CustomComponentBase, 'ui://pay/CustomPayGift', {
  CC_buttonBuy: [GButton, 'onClickBuy'],
  CC_ctrlBNoAd: FLAG,
  CC_groupExtra: GGroup,
  CC_labelExtra: GTextField,
  CC_labelLimit: GTextField,
  CC_labelName: GTextField,
  CC_listRewards: listOf(() => CustomItem),
}) {
  private payId: string | undefined;

  @CustomComponentBase.requireResourceLoaded
  fillData(payId: string): void {
    const row = db.get_from_pay_db(payId);
    if (!row) return;
    this.payId = payId;
    const bBought = mgrPayShop.isGiftBuyed(payId);
    this.ctrlBNoAd.selectedPage = `${mgrAccount.isNoAd()}`;
    this.labelName.text = row.name;
    // The flag becomes the count, so the text ends in 0/1 before the purchase and in 1/1 after it.
    this.labelLimit.text = `每日限购${Number(bBought)}/1`;
    showRewards(this.listRewards, stacksOf(row.rewards));
    showBonus(this.groupExtra, this.labelExtra, row.extraRewards);
    showCurrencyPrice(this.buttonBuy, bBought ? '已购买' : row.price);
    // This has to follow showCurrencyPrice, or a currency icon set there could stay beside the
    // word that replaces the price.
    if (bBought) this.buttonBuy.icon = '';
    this.buttonBuy.greyed = bBought;
  }

  onClickBuy(): void {
    if (!this.payId) return;
    // The greyed button still has an answer here, and a row filled before the purchase cannot
    // start a second one.
    if (mgrPayShop.isGiftBuyed(this.payId)) mgrTip.showMsgTip('今日已购买');
    else mgrPayShop.usePayCurrencyToBuy(this.payId);
  }
}
