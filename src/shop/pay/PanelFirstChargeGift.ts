/*
 * Runs the popup of the first-charge gift, from buying it to claiming it day by day. The chosen
 * day is the central state: opening the panel or pressing a day button sets it, and fill redraws
 * the rewards and buttons for it. Buying and claiming go through mgrPayShop, whose answers are not
 * awaited here; the registered messages and the change of day cause the redraw. A skill
 * description can be opened on top, and fill closes it again.
 */
import { ITEM_ID, PAY_CATEGORY } from '../../config/Const';
import { db } from '../../config/db';
import { MESSAGE } from '../../core/bus/MESSAGE';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { mgrGameTimer } from '../../core/managers/mgrGameTimer';
import { CustomCoinBar } from '../../items/CustomCoinBar';
import { CustomItem } from '../../items/CustomItem';
import { SERVER_ERROR_CODE } from '../../net/SERVER_ERROR_CODE';
import { GButton } from '../../platform/toolkit/GButton';
import { GComponent } from '../../platform/toolkit/GComponent';
import { ownRole } from '../../role/ownRole';
import type { GEvent } from '../../ui/controls/GEvent';
import { GRichTextField } from '../../ui/controls/GRichTextField';
import { bound, listOf, own, pages, view } from '../../ui/view';
import { PopupBase } from '../../ui/views/PopupBase';
import { firstChargePieces } from './firstChargePieces';
import { mgrPayShop } from './mgrPayShop';
import { FIRST_CHARGE_DAYS, firstChargeVerdict, payRowsOf } from './payRules';
import { showCurrencyPrice } from './priceButtons';
import { showRewards, stacksOf } from './rewardCells';

/** What the button says that stands in place of the claim. */
const WAITING_TITLES: Readonly<Record<number, string | undefined>> = {
  [SERVER_ERROR_CODE.OBTAINED]: '已领取',
  [SERVER_ERROR_CODE.FIRST_CHARGE_GIFT_PREV_DAY_NOT_OBTAINED]: '暂不可领',
  [SERVER_ERROR_CODE.FIRST_CHARGE_GIFT_NOT_NEXT_DAY]: '明日领取',
};

/** Sells the first-charge gift, and then hands it out over three days. */
@view
export class PanelFirstChargeGift extends bound(PopupBase, 'ui://firstChargeGift/PanelFirstChargeGift', {
  CC_buffDesc: GComponent,
  CC_labelDetailDesc: GRichTextField,
  CC_buttonBuy: [GButton, 'onClickBuy'],
  CC_buttonClose: [GButton, 'onClickClose'],
  CC_buttonDay1: [GButton, 'onClickDay'],
  CC_buttonDay2: [GButton, 'onClickDay'],
  CC_buttonDay3: [GButton, 'onClickDay'],
  CC_buttonGet: [GButton, 'onClickGet'],
  CC_buttonNo: GButton,
  CC_buttonWuhun: [GButton, 'onClickSkill'],
  CC_buttonWuhun2: [GButton, 'onClickSkill'],
  CC_ctrlDay: pages(FIRST_CHARGE_DAYS),
  CC_listRewards: listOf(() => CustomItem),
  CC_nodeCurrencyBar: own(() => CustomCoinBar),
}) {
  override PANEL_NAME = '首充礼包';
  private day = 1;
  private shownSkill: 1 | 2 | undefined;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    // Opens on the day after those already claimed, kept within the gift's days. With three days,
    // 0 claimed opens day 1, 1 claimed opens day 2, and 3 claimed stays on day 3 instead of going
    // to a fourth.
    this.day = 1 + Math.min(Math.max(mgrPayShop.getFirstChargeGiftObtainDays(), 0), FIRST_CHARGE_DAYS - 1);
    this.fill();
    this.nodeCurrencyBar.fillData(ITEM_ID.PAY_CURRENCY, true);
    // These redraw the day that is being viewed. A claim does not move the player on to the next
    // day by itself.
    MsgHandler.registerListeners(this, {
      [MESSAGE.ON_PAY_CARD_REFRESH]: this.fill,
      [MESSAGE.ON_FIRST_CHARGE_GIFT_UPDATE]: this.fill,
    });
    mgrGameTimer.onEachNextDay(() => this.fill(), this.node);
  }

  onClickDay({ currentNode }: GEvent): void {
    // The order of this array gives the day: the second button has index 1 and so selects day 2.
    // The handler is bound to just these three buttons, so the search finds a match.
    this.day =
      1 + [this.buttonDay1, this.buttonDay2, this.buttonDay3].findIndex(({ node }) => node === currentNode);
    this.fill();
  }

  onClickBuy(): void {
    const [gift] = payRowsOf(PAY_CATEGORY.FIRST_CHARGE_GIFT);
    if (gift) mgrPayShop.usePayCurrencyToBuy(gift.id);
  }

  onClickGet(): void {
    mgrPayShop.obtainFirstChargeGift(this.day);
  }

  onClickSkill({ currentNode }: GEvent): void {
    const skill = currentNode === this.buttonWuhun.node ? 1 : 2;
    // Pressing the button of the open skill closes its description, and pressing the other one
    // switches to it.
    this.showSkill(skill === this.shownSkill ? undefined : skill);
  }

  private fill(): void {
    const { day } = this;
    // A refill for whatever reason, be it a message, a new day or another day button, also closes
    // an open skill description.
    this.showSkill(undefined);
    this.ctrlDay.selectedIndex = day - 1;

    const verdict = firstChargeVerdict(ownRole, day);
    // A verdict without a title hides the substitute button. SUCCESS has none, so the claim button
    // does not appear beside it, and with another unlisted verdict neither of them is visible.
    const waitingTitle = WAITING_TITLES[verdict];
    this.buttonBuy.visible = !mgrPayShop.isFirstChargeGiftPurchased();
    this.buttonGet.visible = verdict === SERVER_ERROR_CODE.SUCCESS;
    this.buttonNo.visible = !!waitingTitle;
    this.buttonNo.title = waitingTitle ?? '';
    // The title for tomorrow's claim keeps its colour; the other waiting titles are greyed.
    this.buttonNo.greyed = verdict !== SERVER_ERROR_CODE.FIRST_CHARGE_GIFT_NOT_NEXT_DAY;
    const [gift] = payRowsOf(PAY_CATEGORY.FIRST_CHARGE_GIFT);
    if (gift) showCurrencyPrice(this.buttonBuy, gift.price);

    const rewards = db.get_from_first_charge_gift_db(day)?.rewards ?? [];
    showRewards(this.listRewards, [...stacksOf(rewards), ...firstChargePieces(day)]);
  }

  private showSkill(skill: 1 | 2 | undefined): void {
    this.shownSkill = skill;
    this.buffDesc.visible = !!skill;
    if (!skill) return;
    const { x, y, width } = skill === 1 ? this.buttonWuhun : this.buttonWuhun2;
    // The description is placed at the middle of the button's top edge: a button at x 100 with
    // width 60 puts it at x 130.
    this.buffDesc.setPosition(x + width / 2, y);
    this.labelDetailDesc.text = db.get_from_wuhun_db(ITEM_ID.WU_HUN_1)?.[`skillDesc${skill}`] ?? '';
  }
}
