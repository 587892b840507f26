/*
 * Lists the rewards for time spent online and collects the one that is tapped. Each row keeps its
 * own reward id, which the click handler reads back from it.
 */
import { db } from '../../config/db';
import { UI_EVENT } from '../../platform/toolkit/uiEvents';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { bound, listOf, view } from '../../ui/view';
import { PopupBase } from '../../ui/views/PopupBase';
import { CustomOnlineRewardItem } from './CustomOnlineRewardItem';
import { mgrOnlineReward } from './mgrOnlineReward';

@view
export class PanelOnlineReward extends bound(PopupBase, 'ui://onlineReward/PanelOnlineReward', {
  CC_listReward: listOf(() => CustomOnlineRewardItem),
}) {
  override PANEL_NAME = 'PanelOnlineReward';

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    // One listener on the list serves all rows.
    this.listReward.on(UI_EVENT.CLICK_ITEM, ({ rewardId }: CustomOnlineRewardItem) => this.obtain(rewardId));
    this.listReward.fill(Object.values(db.get_online_reward_db()), (row, { id }) => row.fillData(id));
  }

  private obtain(id: number): void {
    // A reward that can't be collected is either taken already or not yet due, and the tip says
    // which.
    if (mgrOnlineReward.isCanObtainReward(id)) mgrOnlineReward.obtainOnlineReward(id);
    else mgrTip.showMsgTip(mgrOnlineReward.isObtainReward(id) ? '已领取' : '未到领取时间');
  }
}
