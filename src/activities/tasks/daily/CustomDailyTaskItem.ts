/*
 * Shows one daily task with its points, progress and the button that fits its state. The panel
 * fills it through fillData and may fill the same row again with another task, so a click works
 * with the id stored last. Going to the task may close the panel; claiming sends the points flying
 * and then draws the row again.
 */
import { db } from '../../../config/db';
import { ccIsValid } from '../../../platform/engine/validity';
import type { Point } from '../../../platform/math/points';
import { GButton } from '../../../platform/toolkit/GButton';
import { GComponent } from '../../../platform/toolkit/GComponent';
import { GTextField } from '../../../platform/toolkit/GTextField';
import { GProgressBar } from '../../../ui/controls/GProgressBar';
import { slideIn } from '../../../ui/slideIn';
import { bound, pages, view } from '../../../ui/view';
import { CustomComponentBase } from '../../../ui/views/CustomComponentBase';
import type { Panel } from '../../../ui/views/viewTypes';
import { E_BASE_TASK_STATE, mgrBaseTask } from '../mgrBaseTask';
import { mgrDailyTask } from './mgrDailyTask';

type FlyReward = (from: Point, points: string) => void;

@view
export class CustomDailyTaskItem extends bound(CustomComponentBase, 'ui://dailyTask/CustomDailyTaskItem', {
  CC_nodeContent: GComponent,
  CC_labelReward: GTextField,
  CC_labelName: GTextField,
  CC_progressBar: GProgressBar,
  CC_buttonGo: [GButton, 'onClickGo'],
  CC_buttonObtain: [GButton, 'onClickObtain'],
  stateCtrl: pages('executing', 'finished', 'obtained'),
}) {
  taskId = '';
  private ownPanel: Panel | undefined;
  private flyReward: FlyReward | undefined;

  /**
   * An unknown id returns before anything is stored, so the row keeps its former task along with
   * that task's panel and callback.
   */
  @CustomComponentBase.requireResourceLoaded
  fillData(taskId: string, panel?: Panel, flyReward?: FlyReward): void {
    const row = db.get_from_daily_task_db(taskId);
    if (!row) return;
    this.taskId = taskId;
    this.ownPanel = panel;
    this.flyReward = flyReward;
    this.labelReward.text = String(row.rewardItem[1]);
    this.labelName.text = row.name;
    // The pair of current count and target goes straight into the bar's value and max.
    [this.progressBar.value, this.progressBar.max] = mgrBaseTask.getBaseTaskProgress(row.baseTaskId);
    const state = mgrDailyTask.getDailyTaskState(taskId);
    if (state === E_BASE_TASK_STATE.Executing) this.stateCtrl.selectedPage = 'executing';
    else this.stateCtrl.selectedPage = state === E_BASE_TASK_STATE.Finished ? 'finished' : 'obtained';
  }

  @CustomComponentBase.requireResourceLoaded
  playInAnim(position: number): void {
    // The last argument grows with the position, so the rows come in one after another: 0.2 for
    // the first, 0.5 for the fourth.
    slideIn(this.nodeContent, 200, 0.1 * position + 0.2);
  }

  /**
   * The panel closes only if goto reports success, so a failed jump leaves the player where they
   * were.
   */
  onClickGo(): void {
    if (mgrDailyTask.goto(this.taskId)) this.ownPanel?.close();
  }

  onClickObtain(): void {
    // The list sorts itself every frame, so the row may show another task when the answer comes.
    const points = this.labelReward.text;
    mgrDailyTask.obtainTaskActivity(this.taskId, (ok) => {
      // The row may have been destroyed while the answer was on its way, and its button has no
      // place on the screen then.
      if (!ok || !ccIsValid(this)) return;
      this.flyReward?.(this.buttonObtain.localToGlobal(), points);
      // Reads the id anew, so a row that was given another task meanwhile is redrawn as that one.
      this.fillData(this.taskId, this.ownPanel, this.flyReward);
    });
  }
}
