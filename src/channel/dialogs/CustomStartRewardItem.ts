/*
 * Shows one day's login reward and lets the player take it. `fillData` looks the day up and
 * remembers it, and the button hands that day to `mgrStartReward`, which also answers whether it
 * is reached or received.
 */
import { db } from '../../config/db';
import { GButton } from '../../platform/toolkit/GButton';
import { GComponent } from '../../platform/toolkit/GComponent';
import { GLoader } from '../../platform/toolkit/GLoader';
import { GTextField } from '../../platform/toolkit/GTextField';
import { bound, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';
import { mgrStartReward } from '../mgrStartReward';

@view
export class CustomStartRewardItem extends bound(
  CustomComponentBase,
  'ui://channelPanel/CustomStartRewardItem',
  {
    CC_labelTitle: GTextField,
    CC_labelAmount: GTextField,
    CC_loaderIcon: GLoader,
    CC_nodeReceived: GComponent,
    CC_nodeNoReward: GComponent,
    CC_buttonReceive: [GButton, 'onClickReceive'],
  },
) {
  private dayId = 0;

  @CustomComponentBase.requireResourceLoaded
  fillData(dayId: number): void {
    const row = db.get_from_weixin_login_reward_db(dayId);
    // An unknown day leaves the cell and its remembered day as they were.
    if (!row) return;
    this.dayId = dayId;
    const [itemId, amount] = row.reward;
    this.labelTitle.text = row.title;
    this.loaderIcon.url = db.get_from_item_db(itemId)?.icon;
    this.labelAmount.text = String(amount);
    const bReceived = mgrStartReward.isStartRewardReceived(dayId);
    const bReached = mgrStartReward.isCanReceiveReward(dayId);
    // Exactly one of the three shows. Received wins over reached, so a day already taken offers no
    // button.
    this.nodeReceived.visible = bReceived;
    this.buttonReceive.visible = !bReceived && bReached;
    this.nodeNoReward.visible = !bReceived && !bReached;
  }

  onClickReceive(): void {
    mgrStartReward.receivedStartReward(this.dayId);
  }
}
