/*
 * Asks for typed words and a stone before it clears the device's record. A tap on the button
 * compares the text first and checks the stone second; whichever fails ends the attempt with the
 * panel still open and the record untouched.
 */
import { ITEM_ID } from '../config/Const';
import { Storage } from '../core/record/Storage';
import { CustomConsumeItem } from '../items/CustomConsumeItem';
import { StatisticalManager } from '../net/StatisticalManager';
import { GButton } from '../platform/toolkit/GButton';
import { GTextInput } from '../ui/controls/GTextInput';
import { mgrTip } from '../ui/feedback/mgrTip';
import { bound, own, view } from '../ui/view';
import { CustomPanelBase } from '../ui/views/CustomPanelBase';

const CONFIRMATION = '重置存档';

/** Clears what the device keeps. The player has to hold a reset stone, which is not used up. */
@view
export class PanelResetRecord extends bound(CustomPanelBase, 'ui://setting/PanelResetRecord', {
  CC_buttonClose: [GButton, 'onClickClose'],
  CC_buttonReset: [GButton, 'onClickReset'],
  CC_inputConfirm: GTextInput,
  CC_nodeStone: own(() => CustomConsumeItem),
}) {
  override PANEL_NAME = 'PanelResetRecord';

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.nodeStone.fillData(ITEM_ID.RESETSTONE, 1);
  }

  onClickReset(): void {
    // The comparison is exact: 重置 alone, or the full words with a space after them, gets the tip
    // and goes no further.
    if (this.inputConfirm.text !== CONFIRMATION) {
      mgrTip.showMsgTip(`请输入“${CONFIRMATION}”`);
      return;
    }
    if (!mgrTip.checkCostEnough([[ITEM_ID.RESETSTONE, 1]])) return;
    StatisticalManager.commonEvent('reset_record');
    Storage.resetRecord();
    this.close();
  }
}
