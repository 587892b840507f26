/*
 * Shows one online reward with its item, the online time it needs and whether it has been
 * collected. fillData sets the fixed parts once, while update keeps the countdown, the collected
 * mark and the red point current.
 */
import { db } from '../../config/db';
import { GComponent } from '../../platform/toolkit/GComponent';
import { GLoader } from '../../platform/toolkit/GLoader';
import { GTextField } from '../../platform/toolkit/GTextField';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { bound, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';
import { mgrOnlineReward } from './mgrOnlineReward';

@view
export class CustomOnlineRewardItem extends bound(
  CustomComponentBase,
  'ui://onlineReward/CustomOnlineRewardItem',
  {
    CC_labelTitle: GTextField,
    CC_loaderIcon: GLoader,
    CC_labelAmount: GTextField,
    CC_labelTime: GTextField,
    CC_nodeObtained: GComponent,
  },
) {
  /**
   * 0 means not filled yet, and update does nothing until that changes.
   */
  rewardId = 0;

  @CustomComponentBase.requireResourceLoaded
  fillData(rewardId: number): void {
    const row = db.get_from_online_reward_db(rewardId);
    if (!row) return;
    // Only the first reward of the row is shown.
    const [itemId, amount] = row.rewards[0];
    this.rewardId = rewardId;
    this.labelTitle.text = `在线${row.needOnlineTime}分钟`;
    this.loaderIcon.url = db.get_from_item_db(itemId)?.icon;
    this.labelAmount.text = `x${amount}`;
  }

  override update(): void {
    if (!this.rewardId) return;
    const leftS = secondsTo(this.rewardId);
    // Only the next reward due counts down. With rewards at 5 and 10 minutes and 400 seconds
    // online, the second has 200 seconds left and the first -100, so the second shows 3:20. This
    // relies on consecutive ids.
    const bNext = leftS >= 0 && secondsTo(this.rewardId - 1) <= 0;
    this.labelTime.text = bNext ? `${Math.floor(leftS / 60)}:${leftS % 60}` : '';
    this.nodeObtained.visible = mgrOnlineReward.isObtainReward(this.rewardId);
    mgrTip.addRedPoint(this, Number(mgrOnlineReward.isCanObtainReward(this.rewardId)), -25, 55);
  }
}

function secondsTo(rewardId: number): number {
  // An unknown id counts as 0 minutes, so the first reward has a predecessor that is already due.
  const minutes = db.get_from_online_reward_db(rewardId, true)?.needOnlineTime ?? 0;
  return 60 * minutes - mgrOnlineReward.getTodayOnlineTime();
}
