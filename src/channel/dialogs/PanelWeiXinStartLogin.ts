/*
 * Lists the rows of the login reward table, one cell for a row, and fills the list again when
 * mgrStartReward announces a claimed reward.
 */
import { db } from '../../config/db';
import { MESSAGE } from '../../core/bus/MESSAGE';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { bound, listOf, view } from '../../ui/view';
import { PopupBase } from '../../ui/views/PopupBase';
import { CustomStartRewardItem } from './CustomStartRewardItem';

@view
export class PanelWeiXinStartLogin extends bound(PopupBase, 'ui://channelPanel/PanelWeiXinStartLogin', {
  CC_listReward: listOf(() => CustomStartRewardItem),
}) {
  override onResourceLoaded(): void {
    super.onResourceLoaded();
    // A virtual list reuses its cells, so it is made virtual before the first `fill`, and the cell
    // callback sets the cell from the row's id.
    this.listReward.setVirtual();
    MsgHandler.registerListeners(this, { [MESSAGE.MSG_RECEIVE_START_REWARD]: this.fill });
    this.fill();
  }

  private fill(): void {
    this.listReward.fill(Object.values(db.get_weixin_login_reward_db()), (cell, { id }) => cell.fillData(id));
  }
}
