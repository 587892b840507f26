/*
 * Shows one daily task of the pet wheel with its reward, its progress and a button that fits its
 * state. The row claims nothing itself: it passes the task's id to the callback that its owner has
 * set, and the owner redraws it.
 */
import { E_BASE_TASK_STATE } from '../../../activities/tasks/baseTaskTypes';
import { mgrBaseTask } from '../../../activities/tasks/mgrBaseTask';
import { ChannelManager } from '../../../channel/ChannelManager';
import { db } from '../../../config/db';
import type { Row } from '../../../config/tables';
import { CustomItem } from '../../../items/CustomItem';
import { GButton } from '../../../platform/toolkit/GButton';
import { GComponent } from '../../../platform/toolkit/GComponent';
import { GTextField } from '../../../platform/toolkit/GTextField';
import { mgrTip } from '../../../ui/feedback/mgrTip';
import { bound, own, pages, view } from '../../../ui/view';
import { CustomComponentBase } from '../../../ui/views/CustomComponentBase';
import { mgrPetWheel } from './mgrPetWheel';
import { SHARE_TASK } from './petWheelRules';

/**
 * The page numbers of ctrlState.
 */
const [CLAIMED, RUNNING, FINISHED] = [0, 1, 2];

@view
export class CustomPetWheelTask extends bound(CustomComponentBase, 'ui://petWheel/CustomPetWheelTask', {
  CC_buttonGoTo: [GComponent, 'onClickGoTo'],
  CC_buttonShare: GButton,
  CC_buttonTake: [GButton, 'onClickTake'],
  CC_buttonTaked: [GComponent, 'onClickTaked'],
  CC_ctrlBShare: pages(2),
  CC_ctrlState: pages(3),
  CC_labelCur: GTextField,
  CC_labelDesc1: GTextField,
  CC_labelDesc2: GTextField,
  CC_nodeItem: own(() => CustomItem),
}) {
  private task: Row<'pet_wheel_task_db'> | null = null;
  private cbTake: ((taskId: string) => void) | undefined;

  setCbTake(take: (taskId: string) => void): void {
    this.cbTake = take;
  }

  /**
   * Called again for each redraw. An unknown id clears the task, which leaves the old look but
   * makes the claim and go-to buttons do nothing.
   */
  fillData(taskId: string): void {
    this.task = db.get_from_pet_wheel_task_db(taskId);
    if (!this.task) return;
    const { rewardItem, desc1, desc2, baseTaskId, type, bShowGoto } = this.task;
    const [itemId, amount] = rewardItem;
    this.nodeItem.fillData({ itemId, amount, fOnClick: () => this.nodeItem.showDetail() });
    this.labelDesc1.text = desc1;
    this.labelDesc2.text = desc2;
    this.labelCur.text = String(mgrBaseTask.getBaseTaskProgress(baseTaskId)[0]);
    // Both must hold: the task is one of sharing, and the channel allows it.
    this.ctrlBShare.selectedIndex = Number(
      type === SHARE_TASK && !!ChannelManager.channelInfo.isShareEnabled,
    );
    const state = mgrPetWheel.getDailyTaskState(taskId);
    // States other than claimed and finished are all shown as running.
    if (state === E_BASE_TASK_STATE.GetedReward) this.ctrlState.selectedIndex = CLAIMED;
    else this.ctrlState.selectedIndex = state === E_BASE_TASK_STATE.Finished ? FINISHED : RUNNING;
    // The same button serves as a mere label for tasks that lead nowhere, and onClickGoTo then
    // ignores the tap.
    this.buttonGoTo.getChild('text')!.text = bShowGoto ? '前往' : '未完成';
  }

  onClickTake(): void {
    if (this.task) this.cbTake?.(this.task.id);
  }

  onClickTaked(): void {
    mgrTip.showMsgTip('已领取');
  }

  onClickGoTo(): void {
    if (this.task?.bShowGoto) mgrBaseTask.goto(this.task.baseTaskId);
  }
}
