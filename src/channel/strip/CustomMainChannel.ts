/*
 * Decides which channel entries the main screen offers and passes their clicks on to the SDK
 * bridge or a panel. Loading registers the listeners first, then asks for the join-group number
 * and updates, so that a reply finds its handler. The replies only change stored state; update
 * turns that state and the channel's support flags into visibility, then pulls the scroll position
 * back within the entries that remain.
 */
import { COP_DB_ID } from '../../config/ids/COP_DB_ID';
import { Panels } from '../../config/Panels';
import { BaseMsg } from '../../core/bus/BaseMsg';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { mgrGame } from '../../login/mgrGame';
import { CopManager } from '../../net/CopManager';
import { SdkBridgeQVSDKV7 } from '../../net/SdkBridgeQVSDKV7';
import { StatisticalManager } from '../../net/StatisticalManager';
import { GGroup } from '../../platform/toolkit/GGroup';
import { bound, own, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';
import { ViewManager } from '../../ui/views/ViewManager';
import { ChannelManager } from '../ChannelManager';
import { CustomMainJoinGroupButton } from './CustomMainJoinGroupButton';
import { CustomMainServiceButton } from './CustomMainServiceButton';
import { CustomMainSubscribeButton } from './CustomMainSubscribeButton';

/** An entry with its gap, and the gap before the first, as the layout draws them. */
const ENTRY_STEP = 61;
const MARGIN = 5;
const INVITE_OPENED = 91010;

/** The main screen's line of the channel's buttons and slots. It closes up around those that are hidden. */
@view
export class CustomMainChannel extends bound(CustomComponentBase, 'ui://main/CustomMainChannel', {
  CC_buttonJoinGroup: [own(() => CustomMainJoinGroupButton), 'onClickJoinGroup'],
  CC_buttonSubscribe: [own(() => CustomMainSubscribeButton), 'onClickSubscribe'],
  CC_buttonCustomService: [own(() => CustomMainServiceButton), 'onClickCustomService'],
  CC_groupButtons: GGroup,
}) {
  joinGroupNum = 0;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    MsgHandler.registerListeners(this, {
      [BaseMsg.SDK_GET_JOIN_GROUP_NUM_RESULT]: ({ code, num }) => {
        // A successful answer without a number counts as 1, which is enough for the entry to show
        // at the next update.
        if (code === 1) this.joinGroupNum = num ?? 1;
      },
      [BaseMsg.SDK_CHECK_JOIN_GROUP_STATUS_RESULT]: ({ code, status, index }) => {
        // An index that is already stored wins, and 0 counts as stored, since only null and
        // undefined pass this test.
        if (code === 1 && status === 1 && mgrGame.getJoinGroupIndex() == null)
          mgrGame.setJoinGroupIndex(index);
      },
    });
    SdkBridgeQVSDKV7.getJoinGroupNum();
    this.update();
  }

  override update(): void {
    const { channelInfo } = ChannelManager;
    this.buttonJoinGroup.visible = !!channelInfo.isSupportJoinGroup && this.joinGroupNum > 0;
    this.buttonSubscribe.visible = !!channelInfo.isSupportChannelFeedSubscribe;
    this.buttonCustomService.visible = !!channelInfo.isSupportChannelCustomerService;
    // Follows the visible flags, because the group's bounds depend on which members are shown.
    this.groupButtons.ensureBounds();
    this.limitScrolling();
  }

  onClickJoinGroup(): void {
    // A stored 0 is kept by ??, while a table value of 0 or NaN falls to 1 by ||.
    const index =
      mgrGame.getJoinGroupIndex() ?? (CopManager.getNumberValue(COP_DB_ID.i_join_group_index) || 1);
    SdkBridgeQVSDKV7.joinGroup(index);
  }

  onClickSubscribe(): void {
    ViewManager.openPanel(Panels.PanelSubscribe);
  }

  onClickCustomService(): void {
    SdkBridgeQVSDKV7.openChannelCustomerService();
  }

  /** No button is bound to it. */
  onClickInvite(): void {
    StatisticalManager.commonEvent(INVITE_OPENED);
    ViewManager.openPanel(Panels.PanelInviteReward);
  }

  private limitScrolling(): void {
    const pane = this.scrollPane;
    if (!pane || pane.isDragged) return;
    let shown = 0;
    // The group is a child too, but it takes no place of its own in the line.
    for (const child of this.children) if (child.visible && !(child instanceof GGroup)) shown++;
    // Three entries need 61 * 3 + 5 = 188: at a width of 150 the furthest position is 38, at 200
    // it is 0.
    const overflow = Math.max(0, ENTRY_STEP * shown + MARGIN - this.width);
    // Each call begins the way back anew, so the last pixel is left to the running one.
    if (pane.posX > overflow + 1) pane.scrollTo(overflow, pane.posY, true);
  }
}
