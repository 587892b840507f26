/*
 * Lists the players helped today in a fixed number of slots and shows the reward bonus this gives.
 * All of it is read from mgrTeamStage on opening and again after each update message, so the panel
 * keeps no state of its own.
 */
import { flooredPercentText } from '../../config/attributes';
import { MESSAGE } from '../../core/bus/MESSAGE';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { GButton } from '../../platform/toolkit/GButton';
import { GTextField } from '../../platform/toolkit/GTextField';
import { bound, listOf, view } from '../../ui/view';
import { PopupBase } from '../../ui/views/PopupBase';
import { CustomTeamHelpItem } from './CustomTeamHelpItem';
import { mgrTeamStage } from './mgrTeamStage';

/** Whom the player has helped, and what that adds to his own rewards. */
@view
export class PanelTeamHelp extends bound(PopupBase, 'ui://teamStage/PanelTeamHelp', {
  CC_buttonClose: [GButton, 'onClickClose'],
  CC_labelCount: GTextField,
  CC_labelMaxCount: GTextField,
  CC_labelRewardAdd: GTextField,
  CC_list: listOf(() => CustomTeamHelpItem),
}) {
  override PANEL_NAME = '组队帮助界面';

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.fill();
    MsgHandler.registerListeners(this, { [MESSAGE.MSG_TEAM_STAGE_INFO_UPDATE]: this.fill });
  }

  private fill(): void {
    const helps = mgrTeamStage.getHelpInfos();
    // Pads the list to the highest count that the bonus table knows: with 2 helps and a maximum of
    // 5, three slots get undefined and are drawn empty. Helps beyond the maximum get no slot,
    // though the count below includes them.
    const slots = Array.from({ length: mgrTeamStage.getHelpInfoMaxCount() }, (_, i) => helps.at(i));
    this.list.fill(slots, (row, help) => row.fillData(help));
    this.labelCount.text = String(helps.length);
    this.labelMaxCount.text = `/${slots.length}`;
    this.labelRewardAdd.text = flooredPercentText(mgrTeamStage.getHelpCountRewardUpRatio());
  }
}
