/*
 * Sets up the growth fund's list and purchase button on whichever view has the needed children.
 * One refresh function serves the first drawing, a successful claim and the fund's update message,
 * so all three leave the page in the same state.
 */
import { ITEM_ID } from '../../config/Const';
import { db } from '../../config/db';
import { MESSAGE } from '../../core/bus/MESSAGE';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { GButton } from '../../platform/toolkit/GButton';
import { GObject } from '../../platform/toolkit/GObject';
import { type Children, listOf, pages } from '../../ui/view';
import type { FguiViewBase } from '../../ui/views/FguiViewBase';
import { showMoneyPrice } from '../pay/priceButtons';
import { CustomGrowthRewardItem } from './CustomGrowthRewardItem';
import { mgrGrowthFund } from './mgrGrowthFund';
import { showTrack } from './trackList';

// The fund's screen is both a page of the pay screen and a panel of its own.

export const FUND_CHILDREN = {
  CC_listGrowth: listOf(() => CustomGrowthRewardItem),
  CC_buttonExtraUnlock: GButton,
  CC_ctrlBCostEnough: pages(2),
  CC_nodeLock: GObject,
  CC_nodeLockBg: GObject,
};

export function showFund(
  page: FguiViewBase & Children<typeof FUND_CHILDREN>,
  onRefreshed?: () => void,
): void {
  const refresh = (): void => {
    // The button and the lock go together once the advanced version is open.
    page.buttonExtraUnlock.visible = page.nodeLock.visible = !mgrGrowthFund.isOpenExtraReward();
    page.listGrowth.refresh();
    onRefreshed?.();
  };
  // The price is drawn only if the item has a row in the pay currency table.
  if (db.get_from_pay_currency_db(ITEM_ID.GROWTH_FUND, true))
    showMoneyPrice(page.buttonExtraUnlock, ITEM_ID.GROWTH_FUND);
  page.ctrlBCostEnough.selectedIndex = 1;
  // Nothing is redrawn here after buying; the update message does that.
  page.buttonExtraUnlock.onClick(() => mgrGrowthFund.buyGrowthFund());
  // Comes before the first refresh, which redraws the list that this fills.
  showTrack(page.listGrowth, mgrGrowthFund, refresh);
  refresh();
  MsgHandler.registerListeners(page, { [MESSAGE.MSG_GROWTH_FUND_UPDATE_STATE]: refresh });
}
