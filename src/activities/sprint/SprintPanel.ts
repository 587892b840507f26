/*
 * Shows a sprint's tasks and gifts on two pages and keeps them current while open. On loading it
 * fills both lists, picks a page, then starts a refresh loop and listens for messages. The order
 * of the ids is worked out on the first fill and kept in `taskIds` and `giftIds`; later fills
 * redraw the rows in that order. Claims and counts are left to the manager, which also remembers
 * the last page.
 */
import { E_GIFT_TYPE, ITEM_ID } from '../../config/Const';
import { MESSAGE } from '../../core/bus/MESSAGE';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { Timer } from '../../core/flow/Timer';
import { CustomCoinBar } from '../../items/CustomCoinBar';
import { GButton } from '../../platform/toolkit/GButton';
import { GTextField } from '../../platform/toolkit/GTextField';
import { mgrPayCurrency } from '../../shop/pay/mgrPayCurrency';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { listOf, own, pages, withChildren } from '../../ui/view';
import { PageBase } from '../../ui/views/PageBase';
import { spanText } from '../schedule/activityTexts';
import { E_BASE_TASK_STATE } from '../tasks/baseTaskTypes';
import { SprintGiftRow } from './SprintGiftRow';
import { SprintTaskRow } from './SprintTaskRow';
import { sprintManagerOfView } from './sprintManagers';
import { giftsOf, type SprintGift, tasksOf } from './sprintRules';
import type { Sprint } from './sprints';

interface Context {
  /** Without a page, the one that was shown last opens. */
  page?: number | null;
}

declare module '../../ui/view' {
  interface Contexts extends Record<Sprint['panel'], Context> {}
}

const PAGE = { TASK: 0, GIFT: 1 };
const REFRESH_S = 0.1;
/**
 * Finished tasks, ready to claim, come first and claimed ones last. States not listed here rank 0,
 * in between.
 */
const TASK_ORDER: Readonly<Record<number, number>> = {
  [E_BASE_TASK_STATE.Finished]: -1,
  [E_BASE_TASK_STATE.GetedReward]: 1,
};

/** A sprint's tasks and gifts. Both are sorted once, so that no row moves from under the player's finger. */
export abstract class SprintPanel extends withChildren(PageBase, {
  CC_buttonClose: [GButton, 'onClickClose'],
  CC_buttonPageGift: [GButton, 'onClickPageGift'],
  CC_buttonPageTask: [GButton, 'onClickPageTask'],
  CC_ctrlPage: pages(2),
  CC_labelTime: GTextField,
  CC_listGift: listOf(() => SprintGiftRow),
  CC_listTask: listOf(() => SprintTaskRow),
  CC_nodeCoinBar: own(() => CustomCoinBar),
}) {
  /**
   * Has to stay above `PANEL_NAME`, since field initialisers run from top to bottom and the next
   * one reads it.
   */
  private readonly manager = sprintManagerOfView(this.viewName);
  override PANEL_NAME = this.manager.sprint.panelName;
  taskIds: string[] = [];
  giftIds: string[] = [];

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.listTask.setVirtual();
    this.listGift.setVirtual();
    this.fillData();
    // Only a missing or null page falls back to the last one; page 0 is a real choice. Either way
    // `selectPage` makes it the new last page.
    this.selectPage((this.context as Context).page ?? this.manager.getLastPanelPage());
    Timer.callLoop(REFRESH_S, () => this.refresh(), this.node);
    MsgHandler.registerListeners(this, {
      [MESSAGE.MSG_BASE_TASK_UPDATE]: this.fillTasks,
      [this.manager.sprint.message]: this.fillData,
    });
  }

  fillData(): void {
    this.fillTasks();
    this.fillGifts();
    this.nodeCoinBar.fillData(ITEM_ID.PAY_CURRENCY, true);
    // While the sprint is closed, the time label keeps its text.
    if (!this.manager.isActivityOpen()) return;
    const { begin, end } = this.manager.getCurRoundBeginEndTime();
    // The manager answers in milliseconds, while `spanText` is given seconds.
    this.labelTime.text = spanText(begin / 1000, end / 1000);
  }

  onClickPageTask(): void {
    this.selectPage(PAGE.TASK);
  }

  onClickPageGift(): void {
    this.selectPage(PAGE.GIFT);
  }

  private selectPage(page: number): void {
    this.ctrlPage.selectedIndex = page;
    this.manager.setLastPanelPage(page);
    // Prices are asked for only when the gift page opens and at least one money-priced gift has
    // none yet.
    if (page === PAGE.GIFT && giftsOf(this.manager.sprint).some(lacksPrice))
      mgrPayCurrency.getOnlinePayInfo();
  }

  private fillTasks(): void {
    const { manager } = this;
    // An empty list means that no order has been fixed yet. Later calls keep the first order even
    // when states have changed.
    if (!this.taskIds.length)
      this.taskIds = idsInOrder(
        tasksOf(manager.sprint),
        ({ id }) => TASK_ORDER[manager.getTaskState(id)] ?? 0,
      );
    // A claim does not send the sprint's message from the manager, so the list is refreshed here
    // once it succeeds.
    const claim = (taskId: string) => manager.doGetTaskReward(taskId, (ok) => ok && this.listTask.refresh());
    this.listTask.fill(this.taskIds, (row, taskId) => row.fillData(taskId, claim));
  }

  private fillGifts(): void {
    const { manager } = this;
    if (!this.giftIds.length)
      this.giftIds = idsInOrder(giftsOf(manager.sprint), ({ id, limitCount }) =>
        Number(manager.getGiftLimitCount(id) >= limitCount),
      );
    this.listGift.fill(this.giftIds, (row, giftId) => row.fillData(giftId));
  }

  private refresh(): void {
    const bOnTasks = this.ctrlPage.selectedIndex === PAGE.TASK;
    // A red point appears only on the tab of the page that is not showing.
    mgrTip.addRedPoint(this.buttonPageTask, Number(!bOnTasks && this.manager.isHaveCanTake()));
    mgrTip.addRedPoint(this.buttonPageGift, Number(bOnTasks && this.manager.isHaveFreeGift()));
    (bOnTasks ? this.listTask : this.listGift).refresh();
  }
}

/** The host is asked for its prices on the way to a pay screen, which the player may not have taken yet. */
function lacksPrice({ id, type }: SprintGift): boolean {
  return type === E_GIFT_TYPE.pay_currency && !mgrPayCurrency.payInfo[id];
}

function idsInOrder<Row extends { id: string }>(rows: Row[], rankOf: (row: Row) => number): string[] {
  // The sort is stable, so rows of equal rank keep their order. It rearranges the array that was
  // passed in.
  return rows.sort((a, b) => rankOf(a) - rankOf(b)).map(({ id }) => id);
}
