/*
 * Fills the player's card with name, portrait, frame and fight power. Messages about user info,
 * title, head or frame redraw the whole card, while a timer renews only the power, which can
 * change without any of them.
 */
import { BaseMsg } from '../core/bus/BaseMsg';
import { MESSAGE } from '../core/bus/MESSAGE';
import { MsgHandler } from '../core/bus/MsgHandler';
import { Timer } from '../core/flow/Timer';
import { formatSigal2Chinese } from '../core/helpers/numbers';
import { tryParseUploadNickName } from '../core/helpers/uploadTexts';
import { mgrAccount } from '../login/mgrAccount';
import { mgrGame } from '../login/mgrGame';
import { mgrTitle } from '../looks/mgrTitle';
import { showFrame, showHead } from '../looks/portrait';
import { GComponent } from '../platform/toolkit/GComponent';
import { GLoader } from '../platform/toolkit/GLoader';
import { GTextField } from '../platform/toolkit/GTextField';
import { mgrRole } from '../role/mgrRole';
import { bound, pages, view } from '../ui/view';
import { CustomComponentBase } from '../ui/views/CustomComponentBase';

/**
 * Seconds between two calculations of the power, so a change may show up to about a second late.
 */
const POWER_GAP_S = 1;

/** The player's card in the corner of the main screen. */
@view
export class CustomMainPlayerInfo extends bound(CustomComponentBase, 'ui://main/CustomMainPlayerInfo', {
  CC_labelName: GTextField,
  CC_labelPower: GTextField,
  CC_loaderHead: GLoader,
  CC_loaderKuang: GLoader,
  CC_ctrlHaveHead: pages(2),
  CC_nodeEff: GComponent,
}) {
  override onResourceLoaded(): void {
    super.onResourceLoaded();
    MsgHandler.registerListeners(this, {
      [BaseMsg.SDK_GET_USER_INFO_MSG_RESULT]: this.fillData,
      [MESSAGE.MSG_TITLE_UPDATE_UI]: this.fillData,
      [MESSAGE.MSG_HEAD_FRAME_UPDATE_UI]: this.fillData,
      [MESSAGE.MSG_HEAD_SPR_UPDATE_UI]: this.fillData,
    });
    // Calls only `showPower`, so the portrait and its frame effect are not set again on every
    // tick.
    Timer.callLoop(POWER_GAP_S, () => this.showPower(), this.node);
    // The first filling does not wait for a message or for the timer.
    this.fillData();
  }

  @CustomComponentBase.requireResourceLoaded
  fillData(): void {
    this.labelName.text = tryParseUploadNickName(
      mgrGame.getUploadNickName(),
      mgrAccount.getAccountOpenId() ?? '',
    );
    // Takes the whole view, whereas `showFrame` gets its controls one by one; so mind this call
    // when renaming the bindings above.
    showHead(this, mgrTitle.getHeadSprId());
    showFrame(this.loaderKuang, this.nodeEff, mgrTitle.getHeadFrameId());
    this.showPower();
  }

  private showPower(): void {
    // Calculated anew on each call, by the same formula and in the same format as on the role
    // page, so the two figures match.
    this.labelPower.text = formatSigal2Chinese(mgrRole.calcFightPower(mgrRole.getBatchData()));
  }
}
