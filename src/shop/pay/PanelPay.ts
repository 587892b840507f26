/*
 * Hosts the five pages of the payment screen and keeps its tabs, red points and free daily gift up
 * to date. A tab click, or the page named when the panel is opened, goes through selectPage, which
 * sets both page controllers and then recomputes the red points. The same recomputation follows
 * the registered messages, a new day and a successful gift claim. It reads the managers afresh, so
 * the panel holds no copy of what is due.
 */
import { ITEM_ID } from '../../config/Const';
import { MESSAGE } from '../../core/bus/MESSAGE';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { mgrGameTimer } from '../../core/managers/mgrGameTimer';
import { CustomCoinBar } from '../../items/CustomCoinBar';
import { GButton } from '../../platform/toolkit/GButton';
import { GComponent } from '../../platform/toolkit/GComponent';
import type { GEvent } from '../../ui/controls/GEvent';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { bound, own, pages, view } from '../../ui/view';
import { PageBase } from '../../ui/views/PageBase';
import { CustomPayPage4 } from '../tracks/CustomPayPage4';
import { mgrGrowthFund } from '../tracks/mgrGrowthFund';
import { CustomPayPage1 } from './CustomPayPage1';
import { CustomPayPage2 } from './CustomPayPage2';
import { CustomPayPage3 } from './CustomPayPage3';
import { CustomPayPage5 } from './CustomPayPage5';
import { mgrGodCard } from './mgrGodCard';
import { mgrPayShop } from './mgrPayShop';
import { mgrSpend } from './mgrSpend';

/**
 * The order is shared with the tabs array in onClickTab, which turns a button's position into a
 * page name. A new or moved page has to change in both places.
 */
const PAGES = ['page1', 'page2', 'page3', 'page4', 'page5'] as const;
export type PayPage = (typeof PAGES)[number];

declare module '../../ui/view' {
  interface Contexts {
    PanelPay: { page?: PayPage };
  }
}

/** Cards, daily gifts, privilege cards, the growth fund and the milestones, each on a page that fills itself. */
@view
export class PanelPay extends bound(PageBase, 'ui://pay/PanelPay', {
  CC_buttonBack: [GButton, 'onClickClose'],
  CC_buttonCard: [GButton, 'onClickTab'],
  CC_buttonGift: [GButton, 'onClickTab'],
  CC_buttonGodCard: [GButton, 'onClickTab'],
  CC_buttonGrow: [GButton, 'onClickTab'],
  CC_buttonSpend: [GButton, 'onClickTab'],
  CC_buttonDailyGift: [GComponent, 'onClickDailyGift'],
  CC_nodeCurrencyBar: own(() => CustomCoinBar),
  CC_page1: own(() => CustomPayPage1),
  CC_page2: own(() => CustomPayPage2),
  CC_page3: own(() => CustomPayPage3),
  CC_page4: own(() => CustomPayPage4),
  CC_page5: own(() => CustomPayPage5),
  CC_pageCtrl1: pages(...PAGES),
  CC_pageCtrl2: pages(...PAGES),
}) {
  override PANEL_NAME = '支付';

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.nodeCurrencyBar.fillData(ITEM_ID.PAY_CURRENCY, true);
    this.selectPage(this.context.page ?? 'page1');
    // Whichever manager reports a change, all the marks are worked out again, so no handler has to
    // know which tab it concerns.
    MsgHandler.registerListeners(this, {
      [MESSAGE.MSG_GROWTH_FUND_UPDATE_STATE]: this.refreshRedPoints,
      [MESSAGE.MSG_GROWTH_FUND_REFRESH_UI]: this.refreshRedPoints,
      [MESSAGE.MSG_GOD_CARD_UPDATE_UI]: this.refreshRedPoints,
      [MESSAGE.MSG_GOD_CARD_RED_POINT_UPDATE]: this.refreshRedPoints,
      [MESSAGE.MSG_SPEND_UPDATE_UI]: this.refreshRedPoints,
      [MESSAGE.MSG_CURRENCY_COST_UPDATE_UI]: this.refreshRedPoints,
      [MESSAGE.MSG_RECHARGE_RECORD_UPDATE_UI]: this.refreshRedPoints,
    });
    // A new day can make a reward due without any message from the server, since a card's daily
    // reward counts as taken just for the day of its last claim.
    mgrGameTimer.onEachNextDay(() => this.refreshRedPoints(), this.node);
  }

  onClickTab({ currentNode }: GEvent): void {
    const tabs = [this.buttonCard, this.buttonGift, this.buttonGodCard, this.buttonGrow, this.buttonSpend];
    // The third button, for example, has index 2 and so opens page3.
    this.selectPage(PAGES[tabs.findIndex(({ node }) => node === currentNode)]);
  }

  onClickDailyGift(): void {
    // Success is redrawn from the callback, which hides the gift button at once without waiting
    // for one of the messages above. A failed claim changes nothing on screen.
    mgrPayShop.obtainFreeGift((ok) => ok && this.refreshRedPoints());
  }

  private selectPage(page: PayPage): void {
    // Both controllers must receive the same page, or the parts of the panel that follow one would
    // disagree with those that follow the other.
    this.pageCtrl1.selectedPage = page;
    this.pageCtrl2.selectedPage = page;
    this.refreshRedPoints();
  }

  @PageBase.requireResourceLoaded
  private refreshRedPoints(): void {
    // It is called with 0 as well as with 1, so a tab that is no longer due gets its count updated
    // too.
    const mark = (button: GComponent, bDue: boolean) =>
      mgrTip.addRedPoint(button, Number(bDue), -20, 20, 0.6);
    this.buttonDailyGift.visible = !mgrPayShop.isFreeGiftObtained();
    // The mark can be constant because the line above hides the whole button once the gift has
    // been obtained.
    mark(this.buttonDailyGift, true);
    mark(this.buttonGodCard, mgrGodCard.canObtain());
    mark(this.buttonGrow, mgrGrowthFund.getRedPointAmount() > 0);
    mark(this.buttonSpend, mgrSpend.hasRedPoint());
  }
}
