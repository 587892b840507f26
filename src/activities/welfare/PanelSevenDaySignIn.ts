/*
 * Shows the seven days of the sign-in round, each as a cell that fills itself. The page fills the
 * cells when it loads and again whenever the sign state changes.
 */
import { MESSAGE } from '../../core/bus/MESSAGE';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { GButton } from '../../platform/toolkit/GButton';
import { bound, own, view } from '../../ui/view';
import { PageBase } from '../../ui/views/PageBase';
import { CustomSevenDaySignInItem } from './CustomSevenDaySignInItem';

const DAY = own(() => CustomSevenDaySignInItem);
/**
 * The literal types let TypeScript check that nodeDay1 to nodeDay7 exist.
 */
const DAYS = [1, 2, 3, 4, 5, 6, 7] as const;

@view
export class PanelSevenDaySignIn extends bound(PageBase, 'ui://panelSevenDaySignIn/PanelSevenDaySignIn', {
  CC_buttonBack: [GButton, 'onClickClose'],
  CC_nodeDay1: DAY,
  CC_nodeDay2: DAY,
  CC_nodeDay3: DAY,
  CC_nodeDay4: DAY,
  CC_nodeDay5: DAY,
  CC_nodeDay6: DAY,
  CC_nodeDay7: DAY,
}) {
  override PANEL_NAME = '七日签到';

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.fill();
    // Runs only at loading, so a later refill does not make the cells slide in again. Positions
    // count from 0.
    for (const day of DAYS) this[`nodeDay${day}`].playInAnim(day - 1);
    MsgHandler.registerListeners(this, { [MESSAGE.ON_SIGN_STATE_CHANGED]: this.fill });
  }

  private fill(): void {
    for (const day of DAYS) this[`nodeDay${day}`].fillData(day);
  }
}
