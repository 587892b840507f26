/*
 * Draws one task of a sprint and passes its taps on. A caller hands fillData a task id and a
 * callback; the sprint is found from the row's own view name, so one class serves the task rows of
 * all sprints. Wording comes from the base task table, counts from mgrBaseTask, and the claim
 * state from the sprint's manager.
 */
import { db } from '../../config/db';
import { GButton } from '../../platform/toolkit/GButton';
import { GGroup } from '../../platform/toolkit/GGroup';
import { GImage } from '../../platform/toolkit/GImage';
import { GTextField } from '../../platform/toolkit/GTextField';
import { listOf, pages, withChildren } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';
import { lookOfState } from '../tasks/baseTaskTypes';
import { mgrBaseTask } from '../tasks/mgrBaseTask';
import { CustomPetSprintTaskReward } from './CustomPetSprintTaskReward';
import { sprintManagerOfView } from './sprintManagers';
import { taskOf } from './sprintRules';

export abstract class SprintTaskRow extends withChildren(CustomComponentBase, {
  CC_buttonItem: [GButton, 'onClickButtonItem'],
  CC_ctrlState: pages(3),
  CC_groupTitle: GGroup,
  CC_labelCur: GTextField,
  CC_labelDesc: GTextField,
  CC_labelTarget: GTextField,
  CC_list: listOf(() => CustomPetSprintTaskReward),
  CC_spriteProgress: GImage,
}) {
  taskId = '';
  private onClickTask: ((taskId: string) => void) | undefined;

  /**
   * Id and callback are stored before the lookup, so a tap reports the latest id even when no task
   * is found and the old texts stay.
   */
  @CustomComponentBase.requireResourceLoaded
  fillData(taskId: string, onClickTask: (taskId: string) => void): void {
    this.taskId = taskId;
    this.onClickTask = onClickTask;
    // The view name must be one listed in SPRINTS, since the lookup's result is used without a
    // check.
    const manager = sprintManagerOfView(this.viewName);
    const task = taskOf(manager.sprint, taskId);
    if (!task) return;
    const [current, target] = mgrBaseTask.getBaseTaskProgress(task.baseTaskId);
    this.labelDesc.text = db.get_from_base_task_db(task.baseTaskId)?.desc ?? '';
    this.labelCur.text = String(current);
    this.labelTarget.text = `/${target})`;
    this.groupTitle.ensureBounds();
    // Clamped to 0..1: 6 of 12 fills half, 15 of 12 fills it all, and a target of 0 leaves it
    // empty instead of dividing by zero.
    this.spriteProgress.fillAmount = target > 0 ? Math.max(0, Math.min(1, current / target)) : 0;
    const state = manager.getTaskState(taskId);
    this.list.fill(task.rewardItems, (cell, [itemId, amount]) => cell.fillData(itemId, amount, state));
    this.ctrlState.selectedIndex = lookOfState(state);
  }

  /** The button answers in every state: the claim says why it refuses. */
  onClickButtonItem(): void {
    console.log(this.viewName, 'onClickButtonItem');
    this.onClickTask?.(this.taskId);
  }
}
