/*
 * Lists the invite goals in a popup and keeps them current by polling. Loading fills the list
 * once, asks the SDK about shares, and then refills at a fixed interval, so a change in
 * mgrBaseTask shows without any event.
 */
import { db } from '../../config/db';
import type { Row } from '../../config/tables';
import { Timer } from '../../core/flow/Timer';
import { SdkBridgeQVSDKV7 } from '../../net/SdkBridgeQVSDKV7';
import { bound, listOf, view } from '../../ui/view';
import { PopupBase } from '../../ui/views/PopupBase';
import { mgrBaseTask } from '../tasks/mgrBaseTask';
import { CustomInviteItem } from './CustomInviteItem';

const REFILL_S = 0.2;

/** Nothing opens it yet. */
@view
export class PanelInviteReward extends bound(PopupBase, 'ui://invite/PanelInviteReward', {
  CC_listItems: listOf(() => CustomInviteItem),
}) {
  override PANEL_NAME = '邀请有礼';

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.listItems.setVirtual();
    this.fill();
    SdkBridgeQVSDKV7.queryShare();
    Timer.callLoop(REFILL_S, () => this.fill(), this.node);
  }

  private fill(): void {
    const stateOf = ({ baseTaskId }: Row<'invite_reward_db'>) => mgrBaseTask.getBaseTaskState(baseTaskId);
    // The higher state value comes first and equal states go by the lower id. Object.values makes
    // a new array, so sorting leaves the config table alone.
    const goals = Object.values(db.get_invite_reward_db()).sort(
      (a, b) => stateOf(b) - stateOf(a) || a.id - b.id,
    );
    this.listItems.fill(goals, (row, goal, index) => row.fillData(goal, index));
  }
}
