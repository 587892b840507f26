/*
 * Shows the daily tasks and the two rows of activity rewards, daily and weekly. Loading prepares
 * the list and draws the fixed tier texts; after that, update calls fillData, which sorts the
 * tasks, redraws the rows and refreshes points, marks and countdown. The fifteen-odd children of
 * each type are reached by names built from SPELT and NUMBERED, so those tables and the bound
 * names must stay in step. Taps on a tier either claim rewards or show the item.
 */
import { formatTime } from '../../../core/helpers/timeTexts';
import { mgrGameTimer } from '../../../core/managers/mgrGameTimer';
import { CustomItem } from '../../../items/CustomItem';
import type { Point } from '../../../platform/math/points';
import { GButton } from '../../../platform/toolkit/GButton';
import { GComponent } from '../../../platform/toolkit/GComponent';
import { GTextField } from '../../../platform/toolkit/GTextField';
import { GProgressBar } from '../../../ui/controls/GProgressBar';
import { mgrTip } from '../../../ui/feedback/mgrTip';
import { bound, listOf, own, view } from '../../../ui/view';
import { CustomPanelBase } from '../../../ui/views/CustomPanelBase';
import { E_BASE_TASK_STATE } from '../baseTaskTypes';
import { CustomDailyTaskItem } from './CustomDailyTaskItem';
import {
  ACTIVITY_REWARD_TYPE,
  canClaimTier,
  claimedTiersOf,
  pointsOf,
  TIERS,
  tierOf,
} from './dailyTaskRules';
import { mgrDailyTask } from './mgrDailyTask';

const { DAILY, WEEKLY } = ACTIVITY_REWARD_TYPE;
/**
 * Wrapped in a function, so CustomItem is not needed yet when this module loads.
 */
const ITEM = own(() => CustomItem);
const POINTS_ICON = '2d/icon/commonIcon/activity';
/** How the children's names spell each type, and how they number its tiers. */
const SPELT = { DAILY: ['Daily', 'daily'], WEEKLY: ['Weekly', 'weekly'] } as const;
/**
 * Turns a tier index into the number in the children's names: index 0 belongs to dailyP1. The
 * literal types let the compiler check the built names.
 */
const NUMBERED = [1, 2, 3, 4, 5] as const;

/** Nothing opens it yet. */
@view
export class PanelDailyTask extends bound(CustomPanelBase, 'ui://dailyTask/PanelDailyTask', {
  CC_buttonClose: [GButton, 'onClickClose'],
  CC_labelResetTime: GTextField,
  CC_listTasks: listOf(() => CustomDailyTaskItem),
  CC_labelDailyActivity: GTextField,
  CC_labelWeeklyActivity: GTextField,
  CC_progreeBarDaily: GProgressBar,
  CC_progressBarWeekly: GProgressBar,
  CC_buttonDailyReward1: [ITEM, 'onClickDailyReward1'],
  CC_buttonDailyReward2: [ITEM, 'onClickDailyReward2'],
  CC_buttonDailyReward3: [ITEM, 'onClickDailyReward3'],
  CC_buttonDailyReward4: [ITEM, 'onClickDailyReward4'],
  CC_buttonDailyReward5: [ITEM, 'onClickDailyReward5'],
  CC_dailyP1: GTextField,
  CC_dailyP2: GTextField,
  CC_dailyP3: GTextField,
  CC_dailyP4: GTextField,
  CC_dailyP5: GTextField,
  CC_imageDailyObtained1: GComponent,
  CC_imageDailyObtained2: GComponent,
  CC_imageDailyObtained3: GComponent,
  CC_imageDailyObtained4: GComponent,
  CC_imageDailyObtained5: GComponent,
  CC_buttonWeeklyReward1: [ITEM, 'onClickWeeklyReward1'],
  CC_buttonWeeklyReward2: [ITEM, 'onClickWeeklyReward2'],
  CC_buttonWeeklyReward3: [ITEM, 'onClickWeeklyReward3'],
  CC_buttonWeeklyReward4: [ITEM, 'onClickWeeklyReward4'],
  CC_buttonWeeklyReward5: [ITEM, 'onClickWeeklyReward5'],
  CC_weeklyP1: GTextField,
  CC_weeklyP2: GTextField,
  CC_weeklyP3: GTextField,
  CC_weeklyP4: GTextField,
  CC_weeklyP5: GTextField,
  CC_imageWeeklyObtained1: GComponent,
  CC_imageWeeklyObtained2: GComponent,
  CC_imageWeeklyObtained3: GComponent,
  CC_imageWeeklyObtained4: GComponent,
  CC_imageWeeklyObtained5: GComponent,
}) {
  override PANEL_NAME = '每日任务';
  /**
   * Filled once and then sorted in place; the renderer reads it by index, so its order is the
   * order on the screen.
   */
  taskIds: string[] = [];
  /** A lower rank shows first. */
  readonly sortMap: Readonly<Record<number, number>> = {
    [E_BASE_TASK_STATE.Finished]: 1,
    [E_BASE_TASK_STATE.Executing]: 2,
    [E_BASE_TASK_STATE.GetedReward]: 3,
    [E_BASE_TASK_STATE.locked]: 4,
  };

  override isHideAllBottomPanel(): boolean {
    return true;
  }

  /**
   * The order counts: the list needs its renderer before fillData sets the number of rows, and the
   * rows must exist before they can slide in.
   */
  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.listTasks.setVirtual();
    this.listTasks.itemRenderer = (index, row) => row.fillData(this.taskIds[index], this, this.flyReward);
    this.showRewards(DAILY);
    this.showRewards(WEEKLY);
    this.fillData();
    // A virtual list may have no row for an index out of view, so such tasks are skipped.
    for (const index of this.taskIds.keys())
      this.listTasks.rowOf<CustomDailyTaskItem>(index)?.playInAnim(index);
  }

  /**
   * Redrawing here keeps the countdown running and shows new progress without any event.
   */
  override update(): void {
    this.fillData();
  }

  fillData(): void {
    const bFirst = !this.taskIds.length;
    // An empty list counts as the first time, so the ids are asked for again until there are some.
    if (bFirst) this.taskIds = mgrDailyTask.getDailyTaskIds();
    const rankOf = (taskId: string) => this.sortMap[mgrDailyTask.getDailyTaskState(taskId)];
    // Claimable tasks come first, then running, claimed and locked ones. The sort is stable, so
    // tasks of equal rank keep their order and do not jump about between redraws.
    this.taskIds.sort((a, b) => rankOf(a) - rankOf(b));
    // The number of rows is set once; later calls only draw the existing rows again with whatever
    // ids now stand at their places.
    if (bFirst) this.listTasks.numItems = this.taskIds.length;
    else this.listTasks.refresh();

    this.showPoints(WEEKLY, this.progressBarWeekly);
    this.showPoints(DAILY, this.progreeBarDaily);
    const now = mgrGameTimer.getRealWorldTime();
    // The time left is the reset moment minus now, both based on the same reading of the clock.
    this.labelResetTime.text = formatTime(mgrGameTimer.getDailyResetTime(now) - now, '%H:%M:%S后重置');
  }

  /**
   * An arrow function, because the rows call it detached from the panel and it still needs this
   * panel's labels. The points fly to both totals.
   */
  readonly flyReward = (from: Point, points: string): void => {
    for (const total of [this.labelDailyActivity, this.labelWeeklyActivity])
      mgrTip.itemFlyTo(POINTS_ICON, from, total.localToGlobal(), points);
  };

  /**
   * The click handlers are bound by name and carry no tier, so each passes its own; the button's
   * number is one above the index.
   */
  onClickDailyReward1(): void {
    this.showDesc(DAILY, 0);
  }
  onClickDailyReward2(): void {
    this.showDesc(DAILY, 1);
  }
  onClickDailyReward3(): void {
    this.showDesc(DAILY, 2);
  }
  onClickDailyReward4(): void {
    this.showDesc(DAILY, 3);
  }
  onClickDailyReward5(): void {
    this.showDesc(DAILY, 4);
  }
  /**
   * The weekly handlers follow the same numbering, from index 0 for button 1 to index 4 for button
   * 5.
   */
  onClickWeeklyReward1(): void {
    this.showDesc(WEEKLY, 0);
  }
  onClickWeeklyReward2(): void {
    this.showDesc(WEEKLY, 1);
  }
  onClickWeeklyReward3(): void {
    this.showDesc(WEEKLY, 2);
  }
  onClickWeeklyReward4(): void {
    this.showDesc(WEEKLY, 3);
  }
  onClickWeeklyReward5(): void {
    this.showDesc(WEEKLY, 4);
  }

  /**
   * A tap on a tier that can be claimed claims for the whole type, not just for that tier.
   * Otherwise it shows the tier's item, and does nothing if the table has no such tier.
   */
  private showDesc(type: ACTIVITY_REWARD_TYPE, idx: number): void {
    const [Type] = SPELT[type];
    console.log(`onClick${Type}Reward${NUMBERED[idx]}`);
    const tier = tierOf(type, idx);
    if (canClaimTier(mgrDailyTask.getActivityData(), type, idx)) {
      // The method's name is built from the type: obtainAllDailyActivityReward or
      // obtainAllWeeklyActivityReward.
      mgrDailyTask[`obtainAll${Type}ActivityReward`]((ok) => {
        if (!ok) mgrTip.showMsgTip('已领取完毕！');
      });
    } else if (tier) mgrTip.showItemDetail(tier.item[0], () => this.close());
  }

  /** What the table says of the tiers does not change while the panel is open. */
  private showRewards(type: ACTIVITY_REWARD_TYPE): void {
    const [Type, lowerType] = SPELT[type];
    for (const idx of TIERS) {
      const tier = tierOf(type, idx);
      // A tier missing from the table leaves its label blank.
      this[`${lowerType}P${NUMBERED[idx]}`].text = String(tier?.activityValue ?? '');
      this[`button${Type}Reward${NUMBERED[idx]}`].showPair(tier?.item);
    }
  }

  /**
   * The bar is passed in because the names of the two bars do not follow one pattern, unlike the
   * labels, buttons and marks.
   */
  private showPoints(type: ACTIVITY_REWARD_TYPE, bar: GProgressBar): void {
    const [Type] = SPELT[type];
    const data = mgrDailyTask.getActivityData();
    const points = pointsOf(data, type);
    // The bar spans from the first tier to the last, not from zero. If the tiers ran from 20 to
    // 100, 50 points would give a value of 30 out of 80.
    const [first, last] = [0, TIERS.length - 1].map((idx) => tierOf(type, idx)?.activityValue ?? 0);
    this[`label${Type}Activity`].text = String(points);
    bar.max = last - first;
    // Points below the first tier would make this negative, so the bar stays at 0 until that tier
    // is passed.
    bar.value = Math.max(0, points - first);
    for (const idx of TIERS) {
      const n = NUMBERED[idx];
      this[`image${Type}Obtained${n}`].visible = claimedTiersOf(data, type).includes(idx);
      // The truth value becomes 1 or 0, so the red point's count also falls back to 0 once the
      // tier is claimed.
      mgrTip.addRedPoint(
        this[`button${Type}Reward${n}`],
        Number(canClaimTier(data, type, idx)),
        -30,
        30,
        1.2,
      );
    }
  }
}
