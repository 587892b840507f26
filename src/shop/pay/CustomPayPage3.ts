/*
 * Shows the privilege cards on two tabs, or the second card alone for players who hold it or are
 * free of ads anyway. The page index decides which card is viewed, and fill derives everything
 * else from it and from the level held. Clicks change the index, claim the daily reward or start a
 * purchase. The first card is paid in pay currency after a confirmation, and the second goes to
 * mgrPay. Updates come back by message, callback or the change of day, and all end in fill.
 */
import { GOD_CARD_LEVEL, ITEM_ID, PAY_CATEGORY } from '../../config/Const';
import { MESSAGE } from '../../core/bus/MESSAGE';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { mgrGameTimer } from '../../core/managers/mgrGameTimer';
import { CustomItem } from '../../items/CustomItem';
import { mgrItems } from '../../items/mgrItems';
import { mgrAccount } from '../../login/mgrAccount';
import { GButton } from '../../platform/toolkit/GButton';
import { GComponent } from '../../platform/toolkit/GComponent';
import { GLoader } from '../../platform/toolkit/GLoader';
import { GTextField } from '../../platform/toolkit/GTextField';
import type { GEvent } from '../../ui/controls/GEvent';
import { GRichTextField } from '../../ui/controls/GRichTextField';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { bound, listOf, pages, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';
import { AD_CHANNEL, adChannelPage } from '../adChannel';
import { CustomGodCardDescItem } from './CustomGodCardDescItem';
import { mgrGodCard } from './mgrGodCard';
import { mgrPay } from './mgrPay';
import { mgrPayShop } from './mgrPayShop';
import { payRowsOf } from './payRules';
import { currencyIcon, showCurrencyPrice, showMoneyPrice } from './priceButtons';
import { stacksOf } from './rewardCells';

const { none, level1, level2 } = GOD_CARD_LEVEL;
const EFFECTS = '2d/animNode/prefab/517_ui_tqsd_';
/** The page of the second card without the tabs, for those to whom the first is of no use. */
const SECOND_ALONE = 2;

/** The two privilege cards: the first for pay currency, the second for real money. */
@view
export class CustomPayPage3 extends bound(CustomComponentBase, 'ui://pay/CustomPayPage3', {
  CC_buttonBuy: [GButton, 'onClickBuy'],
  CC_buttonPage1: [GButton, 'onClickTab'],
  CC_buttonPage2: [GButton, 'onClickTab'],
  CC_ctrlChannel: AD_CHANNEL,
  CC_ctrlDailyCanGet: pages(2),
  CC_ctrlFreeAd: pages(2),
  CC_ctrlPage: pages(3),
  CC_ctrlPayBtn: pages(2),
  CC_ctrlReCoin: pages(2),
  CC_groupDaliy: [GButton, 'onClickDaily'],
  CC_labelFreeAdTip: GRichTextField,
  CC_labelReCoinNum: GTextField,
  CC_listDailyReward: listOf(() => CustomItem),
  CC_listGodCardDesc: listOf(() => CustomGodCardDescItem),
  CC_loaderReCoinIcon: GLoader,
  CC_nodeButtonEff: GComponent,
  CC_nodeEff1: GComponent,
  CC_nodeEff2: GComponent,
  CC_nodeObtained1: GComponent,
  CC_nodeObtained2: GComponent,
}) {
  /**
   * 0 views the first card, and 1 or SECOND_ALONE the second. It matches the pages of ctrlPage.
   */
  private pageIndex = 0;
  /**
   * Set by showDailyRewards at each fill and read by the click, so that a click agrees with what
   * is on show.
   */
  private bClaimable = false;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.fill();
    // The effects are added once here and not in fill, which runs many times and would add them
    // again.
    mgrTip.showLocalEffect(`${EFFECTS}hysw`, this.nodeEff1);
    mgrTip.showLocalEffect(`${EFFECTS}yrsw`, this.nodeEff2);
    mgrTip.showLocalEffect(`${EFFECTS}jh`, this.nodeButtonEff);
    MsgHandler.registerListeners(this, { [MESSAGE.MSG_GOD_CARD_UPDATE_UI]: this.fill });
    mgrGameTimer.onEachNextDay(() => this.fill(), this.node);
  }

  onClickTab({ currentNode }: GEvent): void {
    const index = currentNode === this.buttonPage1.node ? 0 : 1;
    // A click on the open tab is dropped, which spares a needless fill.
    if (index === this.pageIndex) return;
    this.pageIndex = index;
    this.fill();
  }

  onClickDaily(): void {
    // The page is filled again when the claim succeeds; after a failure it stays as it is, still
    // claimable.
    if (this.bClaimable) mgrGodCard.obtainReward((ok) => ok && this.fill());
  }

  onClickBuy(): void {
    const held = mgrGodCard.getGodCardLevel();
    if (this.pageIndex === 0) {
      // Whoever holds either card gets no offer here, since the second level includes the first.
      if (held === none) offerFirstCard();
    } else if (held === level2) mgrTip.showMsgTip('已解锁高级版奖励，无需重复购买');
    else mgrPay.pay(ITEM_ID.GOD_CARD_2);
  }

  @CustomComponentBase.requireResourceLoaded
  private fill(): void {
    const held = mgrGodCard.getGodCardLevel();
    const bNoAd = mgrAccount.isNoAd();
    // This comes before the index is used, so it overrides a tab chosen earlier. Buying the second
    // card while viewing the first therefore moves the page on.
    if (held === level2 || bNoAd) this.pageIndex = SECOND_ALONE;
    this.ctrlPage.selectedIndex = this.pageIndex;
    this.ctrlChannel.selectedPage = adChannelPage();

    const viewed = this.pageIndex === 0 ? level1 : level2;
    // The levels are compared by rank, so their numbers must rise from none to level2. A holder of
    // level2 owns both cards, a holder of level1 just the first.
    const bOwned = held >= viewed;
    this.labelFreeAdTip.text = bNoAd ? '' : adTipOf(viewed);
    // The free-ad mark needs both the viewed card and mgrGodCard's word that ads are free now.
    this.ctrlFreeAd.selectedIndex = Number(bOwned && mgrGodCard.isFreeAd());
    this.ctrlPayBtn.selectedIndex = Number(bOwned);
    this.showPrice(viewed, held);
    this.showDailyRewards(viewed, bOwned);
    this.listGodCardDesc.fill(Object.entries(mgrGodCard.getShowBenefits(viewed)), (line, [key, value = 0]) =>
      line.fillData(key, value),
    );
  }

  private showPrice(viewed: GOD_CARD_LEVEL, held: GOD_CARD_LEVEL): void {
    const firstPrice = firstCardRow()?.price;
    // True for a holder of the first card who looks at the second. The first card's price is then
    // shown as the returned amount; without a price row there is nothing to show.
    const bRefunds = viewed === level2 && held === level1 && firstPrice !== undefined;
    this.ctrlReCoin.selectedIndex = Number(bRefunds);
    this.loaderReCoinIcon.url = currencyIcon();
    this.labelReCoinNum.text = String(firstPrice ?? '');
    // The first card's price must not stay on the button when the host has not told that of the second.
    this.buttonBuy.title = '激活';
    this.buttonBuy.icon = '';
    if (viewed === level2) showMoneyPrice(this.buttonBuy, ITEM_ID.GOD_CARD_2);
    else if (firstPrice !== undefined) showCurrencyPrice(this.buttonBuy, firstPrice);
  }

  private showDailyRewards(viewed: GOD_CARD_LEVEL, bOwned: boolean): void {
    const rewards = stacksOf(mgrGodCard.getGodCardDailyRewardInfo(viewed) ?? []);
    // A reward counts as claimed just for an owned card, so the tab of a card that is not held
    // shows neither marks nor a claim.
    const bClaimed = bOwned && mgrGodCard.isObtainedReward();
    this.bClaimable = bOwned && !bClaimed;
    // Page 0 is the claimable one, hence the negation.
    this.ctrlDailyCanGet.selectedIndex = Number(!this.bClaimable);
    // The two marks lie over the first two rewards. With a single reward the second mark stays
    // hidden, and a third reward would have none.
    this.nodeObtained1.visible = bClaimed && rewards.length > 0;
    this.nodeObtained2.visible = bClaimed && rewards.length > 1;
    this.listDailyReward.fill(rewards, (cell, reward) => {
      cell.fillData(reward);
      // The count is 1 or 0, and passing 0 as well lets a reused cell lose the point it had before
      // a claim.
      mgrTip.addRedPoint(cell, Number(this.bClaimable), -20, 25);
    });
  }
}

/**
 * The last row of the category is the one on sale. The result is undefined when the category is
 * empty, and the callers handle that.
 */
function firstCardRow() {
  return payRowsOf(PAY_CATEGORY.GOD_CARD_LEVEL1).at(-1);
}

/**
 * The second card frees from ads for good. The first does so for a day once enough ads were
 * watched, so its text carries the progress: with 2 of 5 seen it ends in (2/5).
 */
function adTipOf(level: GOD_CARD_LEVEL): string {
  if (level === level2) return '终生免广告';
  const needed = mgrGodCard.baseConfig.freeAdCount;
  const seen = mgrGodCard.getTodayAdCount();
  return `观看任意[color=#71d2ff]${needed}[/color]个广告当日免广告[color=#ff7b41](${seen}/${needed})[/color] `;
}

/**
 * Buying the first card turns present and future ad-free tickets into another currency at 1 to 5,
 * so the player is told this and the number of tickets held, and has to confirm. Cancelling does
 * nothing.
 */
function offerFirstCard(): void {
  const row = firstCardRow();
  if (!row) return;
  const question =
    '激活“皓月神王”特权后，当前拥有/今后获取的免广券均会按照1:5的比例自动兑换为“火凤印章”，是否确认激活？' +
    `\n（当前拥有免广券：${mgrItems.getItemAmount(ITEM_ID.AD_FREE)}）`;
  mgrTip.alertPrompt2('提示', question, '取消', '确认', null, () => mgrPayShop.usePayCurrencyToBuy(row.id));
}
