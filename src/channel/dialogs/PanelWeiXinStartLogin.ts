import { db } from '../../config/db';
import { MESSAGE } from '../../core/bus/MESSAGE';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { bound, listOf, view } from '../../ui/view';
import { CustomStartRewardItem } from './CustomStartRewardItem';
import { LightDialog } from './LightDialog';

@view
export class PanelWeiXinStartLogin extends bound(LightDialog, 'ui://channelPanel/PanelWeiXinStartLogin', {
  CC_listReward: listOf(() => CustomStartRewardItem),
}) {
  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.listReward.setVirtual();
    MsgHandler.registerListeners(this, { [MESSAGE.MSG_RECEIVE_START_REWARD]: this.fill });
    this.fill();
  }

  private fill(): void {
    this.listReward.fill(Object.values(db.get_weixin_login_reward_db()), (cell, { id }) => cell.fillData(id));
  }
}
