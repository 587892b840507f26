/*
 * Fills the player's card from account, role, server and table data, and leads from its buttons to
 * other panels or to the host. bulidUi writes the whole card: on loading, after a change of title,
 * head or frame, and after the host's answer about name and picture. The reward for that answer
 * has its own method, showUserInfoOffer, because update compares it in every frame with the mark
 * that mgrGame keeps.
 */
import { afterSettlement } from '../../battle/stage/settleRun';
import { CHANNEL_ID } from '../../config/Const';
import { db } from '../../config/db';
import { Panels } from '../../config/Panels';
import { BaseMsg } from '../../core/bus/BaseMsg';
import { MESSAGE } from '../../core/bus/MESSAGE';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { Global } from '../../core/Global';
import { formatSigal2Chinese } from '../../core/helpers/numbers';
import { tryParseUploadNickName } from '../../core/helpers/uploadTexts';
import { mgrTitle } from '../../looks/mgrTitle';
import { showFrame, showHead } from '../../looks/portrait';
import { CopManager } from '../../net/CopManager';
import { SdkBridgeQVSDKV7 } from '../../net/SdkBridgeQVSDKV7';
import { Server } from '../../net/Server';
import { GButton } from '../../platform/toolkit/GButton';
import { GComponent } from '../../platform/toolkit/GComponent';
import { GLoader } from '../../platform/toolkit/GLoader';
import { GTextField } from '../../platform/toolkit/GTextField';
import { mgrRole } from '../../role/mgrRole';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { bound, FLAG, pages, view } from '../../ui/view';
import { ViewManager } from '../../ui/views/ViewManager';
import { mgrAccount } from '../mgrAccount';
import { mgrGame } from '../mgrGame';
import { mgrAnnouncement } from '../notices/mgrAnnouncement';
import { TapCodePanelBase } from './TapCodePanelBase';
import { getUserInfoPage } from './userInfoPage';

/**
 * Shown when the configured rewards have no first entry or its amount is zero.
 */
const USUAL_REWARD = 100;

/** Who the player is, and the ways to everything about his account. */
@view
export class PanelPlayerInfo extends bound(TapCodePanelBase, 'ui://playerInfo/PanelPlayerInfo', {
  CC_labelName: GTextField,
  CC_labelLevel: GTextField,
  CC_labelPower: GTextField,
  CC_labelUuid: GTextField,
  CC_labelRoleId: GTextField,
  CC_labelServer: GTextField,
  CC_labelVersion: GTextField,
  CC_labelKefu: GTextField,
  CC_labelRewardNum: GTextField,
  CC_loaderHead: GLoader,
  CC_loaderKuang: GLoader,
  CC_nodeKuangEff: GComponent,
  CC_nodeUserInfoReward: GComponent,
  CC_ctrlHaveHead: pages(2),
  CC_ctrlChannel: pages(3),
  CC_controllerShowCdk: FLAG,
  CC_buttonChange: [GComponent, 'onClickChange'],
  CC_buttonGetUserInfo: [GComponent, 'onClickGetUserInfo'],
  CC_buttonAnnouncement: [GComponent, 'onClickAnnouncement'],
  CC_buttonCdk: [GComponent, 'onClickCdk'],
  CC_buttonChangeRole: [GComponent, 'onClickChangeRole'],
  CC_buttonServerChoose: [GComponent, 'onClickServerChoose'],
  CC_buttonSetting: [GComponent, 'onClickSetting'],
  CC_buttonCopy: [GButton, 'onClickCopy'],
}) {
  override PANEL_NAME = 'PanelPlayerInfo';

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.bulidUi();
    // The methods are passed unbound, so they depend on being called with the panel given here as
    // their this.
    MsgHandler.registerListeners(this, {
      [BaseMsg.SDK_GET_USER_INFO_MSG_RESULT]: this.takeUserInfo,
      // An answer without notices leaves the card as it is instead of opening an empty panel.
      [BaseMsg.SDK_GET_GAME_NOTICE_RESULT]: ({ code, notice }) => {
        if (code === 1 && notice?.length) ViewManager.openPanel(Panels.PanelAnnounceMent, { notice });
      },
      [MESSAGE.MSG_TITLE_UPDATE_UI]: this.bulidUi,
      [MESSAGE.MSG_HEAD_FRAME_UPDATE_UI]: this.bulidUi,
      [MESSAGE.MSG_HEAD_SPR_UPDATE_UI]: this.bulidUi,
    });
  }

  /** The server's answer can take the mark back, after the host's has set it. */
  override update(dt: number): void {
    super.update(dt);
    // The reward is visible exactly while the mark is unset, so equal values mean that the card is
    // out of date. With the mark true and the reward still visible, the refresh hides it, and the
    // next frame finds them different and does nothing.
    if (this.nodeUserInfoReward.visible === mgrGame.isClickAuth()) this.showUserInfoOffer();
  }

  bulidUi(): void {
    const openId = mgrAccount.getAccountOpenId() ?? '';
    this.buttonAnnouncement.visible = mgrAnnouncement.haveAnnouncement();
    // The controller is switched by page name, hence the flag as text.
    this.controllerShowCdk.selectedPage = `${CopManager.getBooleanValue(db.COP_DB_ID.b_show_cdk)}`;
    this.labelVersion.text = `version: v_${Global.BUILD_VERSION}`;
    this.labelUuid.text = `UID:${openId}`;
    this.labelRoleId.text = `RID:${mgrAccount.getCurRoleId()}`;
    this.labelServer.text = Server.getCurrentLoginServer()?.serverName ?? '';
    this.labelKefu.text = CopManager.getStringValue(db.COP_DB_ID.s_kefu_text) || '';
    this.labelName.text = tryParseUploadNickName(mgrGame.getUploadNickName(), openId);
    const awakening = mgrRole.getAwakeningLevel();
    // Awakening 1 at level 35 gives "1觉35级"; without an awakening it is just "35级".
    this.labelLevel.text = `${awakening > 0 ? `${awakening}觉` : ''}${mgrRole.getLevel()}级`;
    this.labelPower.text = formatSigal2Chinese(mgrRole.calcFightPower(mgrRole.getBatchData()));
    showHead(this, mgrTitle.getHeadSprId());
    showFrame(this.loaderKuang, this.nodeKuangEff, mgrTitle.getHeadFrameId());
    this.showUserInfoOffer();
  }

  /**
   * Only asks; the notices come back as SDK_GET_GAME_NOTICE_RESULT, and the listener for it opens
   * the panel.
   */
  onClickAnnouncement(): void {
    SdkBridgeQVSDKV7.getGameNotice();
  }

  onClickCdk(): void {
    ViewManager.openPanel(Panels.PanelCdk);
  }

  onClickChange(): void {
    ViewManager.openPanel(Panels.PanelPlayerStyle);
  }

  /** The server forgets a battle that it still owes when another role fights the next one. */
  onClickChangeRole(): void {
    afterSettlement(() => ViewManager.openPanel(Panels.PanelAccount));
  }

  /**
   * Copies the bare id, without the "UID:" that the label puts before it.
   */
  onClickCopy(): void {
    SdkBridgeQVSDKV7.setClipboardData(mgrAccount.getAccountOpenId() ?? '');
    mgrTip.showMsgTip('角色UUID已复制到粘贴板');
  }

  onClickServerChoose(): void {
    ViewManager.openPanel(Panels.PanelServerChoose);
  }

  onClickSetting(): void {
    ViewManager.openPanel(Panels.PanelSetting);
  }

  onClickGetUserInfo(): void {
    mgrGame.tryRequestUserInfo();
  }

  /**
   * The two fields are judged apart: code 0 brings up the guide on one channel, while bSuccessful
   * alone sets the mark. The card is rebuilt in either case.
   */
  private takeUserInfo({ code, bSuccessful }: { code: number; bSuccessful: boolean }): void {
    if (code === 0 && mgrAccount.getChannelId() === CHANNEL_ID.TOUTIA)
      ViewManager.openPanel(Panels.PanelUserInfoGuide);
    if (bSuccessful) mgrGame.setClickAuth(true);
    this.bulidUi();
  }

  private showUserInfoOffer(): void {
    const bOffered = !mgrGame.isClickAuth();
    const page = getUserInfoPage();
    // The page number doubles as the controller's index: 0 hides the button, 1 and 2 are the looks
    // for the two channels that have one.
    this.ctrlChannel.selectedIndex = page;
    this.buttonGetUserInfo.visible = page > 0;
    // Must depend on the mark alone. If it were also hidden on page 0, update would find it equal
    // to an unset mark and refresh the card in every frame.
    this.nodeUserInfoReward.visible = bOffered;
    this.labelRewardNum.text = String(mgrGame.baseConfig.getUserInfoRewards[0]?.[1] || USUAL_REWARD);
    // The count is 1 while the offer stands and 0 afterwards.
    mgrTip.addRedPoint(this.buttonGetUserInfo, Number(bOffered), -60, 10);
  }
}
