/*
 * Shows the gift items from the game's base configuration and lets the player collect the energy
 * with one button. The cells are filled once when the panel loads, and receiving goes through
 * mgrDailyEnegry.
 */
import { CustomItem } from '../../items/CustomItem';
import { mgrGame } from '../../login/mgrGame';
import { GButton } from '../../platform/toolkit/GButton';
import { bound, own, view } from '../../ui/view';
import { CustomPanelBase } from '../../ui/views/CustomPanelBase';
import { mgrDailyEnegry } from './mgrDailyEnegry';

/** Greets a player whom the host's feed has promised energy. */
@view
export class PanelEnergyGift extends bound(CustomPanelBase, 'ui://panelEnergyGift/PanelEnergyGift', {
  CC_nodeReward1: own(() => CustomItem),
  CC_nodeReward2: own(() => CustomItem),
  CC_buttonReceive: [GButton, 'onClickReceive'],
}) {
  override PANEL_NAME = 'PanelEnergyGift';

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    // The panel has two cells, so items after the second are not shown.
    const [first, second] = mgrGame.baseConfig.freeEnergyGiftItems;
    this.nodeReward1.showPair(first);
    this.nodeReward2.showPair(second);
  }

  onClickReceive(): void {
    // Closing is left to the callback, so the panel stays open until the manager calls it.
    mgrDailyEnegry.doGetEnegry(() => this.close());
  }
}
