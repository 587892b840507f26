/*
 * Shows the growth fund through the shared showFund, once the children are loaded. The callback it
 * passes sends MSG_GROWTH_FUND_REFRESH_UI, so that listeners elsewhere can follow.
 */
import { MESSAGE } from '../../core/bus/MESSAGE';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { bound, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';
import { FUND_CHILDREN, showFund } from './fundPage';

/** The growth fund on the pay screen. */
@view
export class CustomPayPage4 extends bound(CustomComponentBase, 'ui://pay/CustomPayPage4', FUND_CHILDREN) {
  override onResourceLoaded(): void {
    super.onResourceLoaded();
    showFund(this, () => MsgHandler.sendMsg(MESSAGE.MSG_GROWTH_FUND_REFRESH_UI));
  }
}
