/*
 * Shows one story task, named by the taskId in the panel's context, with its text, rewards and
 * state. The rewards are filled in once on loading, while text and state are read again from
 * mgrTask on each update. Claiming goes through mgrTask as well.
 */
import { db } from '../../../config/db';
import { CustomItem } from '../../../items/CustomItem';
import { GButton } from '../../../platform/toolkit/GButton';
import { GRichTextField } from '../../../ui/controls/GRichTextField';
import { bound, listOf, pages, view } from '../../../ui/view';
import { CustomPanelBase } from '../../../ui/views/CustomPanelBase';
import { mgrTask } from './mgrTask';

declare module '../../../ui/view' {
  interface Contexts {
    PanelTask: { taskId: string };
  }
}

/** The details of one story task. It is not among the game's views. */
@view
export class PanelTask extends bound(CustomPanelBase, 'ui://task/PanelTask', {
  CC_buttonClose: [GButton, 'onClickClose'],
  CC_buttonGo: [GButton, 'onClickGo'],
  CC_buttonObtain: [GButton, 'onClickObtain'],
  CC_labelContent: GRichTextField,
  CC_listRewards: listOf(() => CustomItem),
  state: pages('Executing', 'Finished'),
}) {
  override PANEL_NAME = '任务详情';

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.listRewards.setVirtual();
    // Rewards come from the table and do not change with progress, so the updates leave the list
    // alone. A task without a row gets an empty list.
    const rewards = db.get_from_logic_task_db(this.context.taskId)?.rewardItems ?? [];
    this.listRewards.fill(rewards, (cell, reward) => cell.showPair(reward));
    this.updatePanel();
  }

  override update(): void {
    this.updatePanel();
  }

  updatePanel(): void {
    const { taskId } = this.context;
    // Without a row there is nothing to describe, so text and page stay as they are.
    if (!db.get_from_logic_task_db(taskId, true)) return;
    this.labelContent.text = mgrTask.getTaskDesc(taskId);
    // Whatever is not executing shows the Finished page.
    this.state.selectedPage = mgrTask.isTaskExecuting(taskId) ? 'Executing' : 'Finished';
  }

  override onClickClose(): void {
    console.log('onClickClose');
    this.close();
  }

  onClickGo(): void {
    console.log('onClickGo');
    this.close();
  }

  onClickObtain(): void {
    console.log('onClickObtain');
    // The panel closes right after this call and does not use its result.
    mgrTask.obtainTaskReward(this.context.taskId);
    this.close();
  }
}
