/*
 * Draws one spending or recharge milestone: its rewards, its description, the progress towards its
 * target and the controls that fit its task state. fillData stores the table row and the caller's
 * callback, and the click handlers read them later, so going or taking does nothing before a
 * successful fill. Taking a reward is handed to the callback with the milestone's id, while going
 * passes the row's message to the task manager.
 */
import { E_BASE_TASK_STATE } from '../../activities/tasks/baseTaskTypes';
import { mgrBaseTask } from '../../activities/tasks/mgrBaseTask';
import { db } from '../../config/db';
import type { Row } from '../../config/tables';
import { GButton } from '../../platform/toolkit/GButton';
import { GTextField } from '../../platform/toolkit/GTextField';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { bound, listOf, pages, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';
import { CustomPaySpendItem } from './CustomPaySpendItem';
import { mgrSpend } from './mgrSpend';

export const PROGRESS_TYPE = { cost: 1, recharge: 2 } as const;
export type PROGRESS_TYPE = (typeof PROGRESS_TYPE)[keyof typeof PROGRESS_TYPE];

const STATE_PAGES: Readonly<Record<number, number | undefined>> = {
  [E_BASE_TASK_STATE.Finished]: 1,
  [E_BASE_TASK_STATE.GetedReward]: 2,
};

/** One milestone. */
@view
export class CustomPaySpend extends bound(CustomComponentBase, 'ui://pay/CustomPaySpend', {
  CC_buttonGoto: [GButton, 'onClickGoto'],
  CC_buttonTake: [GButton, 'onClickTake'],
  CC_buttonTaked: [GButton, 'onClickTaken'],
  CC_ctrlState: pages(3),
  CC_labelCur: GTextField,
  CC_labelDesc: GTextField,
  CC_labelTarget: GTextField,
  CC_list: listOf(() => CustomPaySpendItem),
}) {
  private milestone: Row<'spend_db'> | undefined;
  private onTake: ((id: string) => void) | undefined;

  @CustomComponentBase.requireResourceLoaded
  fillData(id: string, type: PROGRESS_TYPE, onTake: (id: string) => void): void {
    const row = db.get_from_spend_db(id);
    // An unknown id leaves the cell as its last fill left it, including the milestone and the
    // callback that a click would use.
    if (!row) return;
    this.milestone = row;
    this.onTake = onTake;
    this.list.fill(row.rewards, (cell, [itemId, amount]) => cell.fillData(itemId, amount));

    // The type picks the text, the target and the counter together, so that progress in one kind
    // is not measured against the other's target.
    const [desc, target, reached] =
      type === PROGRESS_TYPE.cost
        ? [row.desc1, row.target, mgrSpend.getSpendCurNum()]
        : [row.desc2, row.rechargeTarget, mgrSpend.getRechargeCurNum()];
    this.labelDesc.text = desc;
    this.labelTarget.text = `/${target}`;
    // Progress stops at the target: 130 reached of 100 shows 100 and "/100", while 30 shows 30. A
    // daily milestone shows neither number.
    this.labelCur.text = row.bDaily ? '' : String(Math.min(reached, target));
    this.labelTarget.visible = !row.bDaily;

    const state = mgrSpend.getTaskState(id);
    // A state without an entry in STATE_PAGES falls back to page 0, the one with neither a
    // finished nor a taken reward.
    this.ctrlState.selectedIndex = STATE_PAGES[state] ?? 0;
    this.buttonGoto.title = row.exeMsg ? '前往' : '未完成';
    mgrTip.addRedPoint(this.buttonTake, Number(state === E_BASE_TASK_STATE.Finished));
  }

  onClickGoto(): void {
    if (this.milestone?.exeMsg) mgrBaseTask.gotoByMsg(this.milestone.exeMsg);
  }

  onClickTake(): void {
    if (this.milestone) this.onTake?.(this.milestone.id);
  }

  onClickTaken(): void {
    mgrTip.showMsgTip('已领取');
  }
}
