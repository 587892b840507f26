/*
 * Shows a month card in one of its states: to be bought, ready to be claimed today, or already
 * claimed. The category given to fillData picks both the price row and the card, and these are
 * kept for the clicks. A click asks for the card's state again before it acts, and a claim ends by
 * filling the view anew.
 */
import { PAY_CATEGORY } from '../../config/Const';
import { CustomItem } from '../../items/CustomItem';
import { GButton } from '../../platform/toolkit/GButton';
import { ownRole } from '../../role/ownRole';
import { GRichTextField } from '../../ui/controls/GRichTextField';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { bound, listOf, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';
import { mgrPayShop } from './mgrPayShop';
import { CARDS, type Card, isCardObtainable, isCardValid, MONTH_DAYS, payRowsOf } from './payRules';
import { showCurrencyPrice } from './priceButtons';
import { showRewards, stacksOf } from './rewardCells';

const days = (count: number): string => `[color=#1fd0e5]${count}[/color]天`;

/** One of the two month cards. */
@view
export class CustomPayCard extends bound(CustomComponentBase, 'ui://pay/CustomPayCard', {
  CC_buttonBuy: [GButton, 'onClickBuy'],
  CC_buttonGet: [GButton, 'onClickGet'],
  CC_buttonNo: GButton,
  CC_labelLeftTime: GRichTextField,
  CC_listDailyRewards: listOf(() => CustomItem),
}) {
  private card: Card = 'monthCard';
  private payId: string | undefined;

  @CustomComponentBase.requireResourceLoaded
  fillData(category: PAY_CATEGORY): void {
    // The first row of the category stands for the card. Without one the view stays as it was.
    const [row] = payRowsOf(category);
    if (!row) return;
    this.payId = row.id;
    this.card = category === PAY_CATEGORY.MONTH_CARD_PLUS ? 'monthCardPlus' : 'monthCard';
    const bValid = isCardValid(ownRole, this.card);
    this.buttonBuy.visible = !bValid;
    this.buttonGet.visible = isCardObtainable(ownRole, this.card);
    // Shown for a running card whose reward cannot be claimed now, in the place of the claim
    // button.
    this.buttonNo.visible = bValid && !this.buttonGet.visible;
    this.labelLeftTime.text = bValid
      ? `月卡剩余${days(mgrPayShop.getCardLeftDays(this.card))}`
      : `月卡持续${days(MONTH_DAYS)}`;
    showCurrencyPrice(this.buttonBuy, row.price);
    showRewards(this.listDailyRewards, stacksOf(row.continueRewards), false);
  }

  onClickBuy(): void {
    // The card may have become valid since the view was filled; the click then claims instead of
    // paying a second time.
    if (isCardValid(ownRole, this.card)) this.claim();
    else if (this.payId) mgrPayShop.usePayCurrencyToBuy(this.payId);
  }

  onClickGet(): void {
    if (isCardObtainable(ownRole, this.card)) this.claim();
    else mgrTip.showMsgTip('请先购买月卡');
  }

  private claim(): void {
    // The category is looked up from the card, so the refill shows the same card with its new
    // state.
    mgrPayShop.obtainCard(this.card, () => this.fillData(CARDS[this.card].category));
  }
}
