/*
 * Shows one invite goal: its text and reward come from the config row, its progress and state from
 * mgrBaseTask under the row's baseTaskId. The state picks one of three pages. Nothing is kept
 * between fills, so whoever owns the row has to call fillData again when the task moves on.
 */
import type { Row } from '../../config/tables';
import { SdkBridgeQVSDKV7 } from '../../net/SdkBridgeQVSDKV7';
import { StatisticalManager } from '../../net/StatisticalManager';
import { GButton } from '../../platform/toolkit/GButton';
import { GTextField } from '../../platform/toolkit/GTextField';
import { GRichTextField } from '../../ui/controls/GRichTextField';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { bound, pages, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';
import { E_BASE_TASK_STATE, lookOfState } from '../tasks/baseTaskTypes';
import { mgrBaseTask } from '../tasks/mgrBaseTask';

/**
 * The order counts: lookOfState returns an index into this list, and the same names are the pages
 * of the state controller.
 */
const LOOKS = ['open', 'finish', 'obtained'] as const;
const INVITE_TAPPED = 91011;

@view
export class CustomInviteItem extends bound(CustomComponentBase, 'ui://invite/CustomInviteItem', {
  CC_labelDesc: GRichTextField,
  CC_labelGold: GTextField,
  CC_labelProgress: GTextField,
  CC_buttonInvite: [GButton, 'onClickInvite'],
  CC_buttonObtain: [GButton, 'onClickObtain'],
  CC_buttonObtained: [GButton, 'onClickObtained'],
  state: pages(...LOOKS),
}) {
  @CustomComponentBase.requireResourceLoaded
  fillData({ desc, goldNum, baseTaskId }: Row<'invite_reward_db'>, _index?: number): void {
    this.labelDesc.text = desc;
    this.labelGold.text = String(goldNum);
    // The progress comes as separate parts, so 4 of 10 is written as "4/10".
    this.labelProgress.text = mgrBaseTask.getBaseTaskProgress(baseTaskId).join('/');
    const state = mgrBaseTask.getBaseTaskState(baseTaskId);
    // A locked task is never put through lookOfState; the page then stays as it is.
    if (state !== E_BASE_TASK_STATE.locked) this.state.selectedPage = LOOKS[lookOfState(state)];
  }

  playEffect(): void {}

  onClickInvite(): void {
    SdkBridgeQVSDKV7.openShare();
    StatisticalManager.commonEvent(INVITE_TAPPED);
  }

  /** There is nothing to ask for: the server sends the reward by itself. */
  onClickObtain(): void {}

  onClickObtained(): void {
    mgrTip.showMsgTip('已领取!');
  }
}
