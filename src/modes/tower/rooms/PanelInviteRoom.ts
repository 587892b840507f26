/*
 * Shows a two-player room while its members wait and sets the battle going from it. Messages drive
 * it: a join, a departure or a lost connection leads to a redraw from whatever room the socket
 * manager then holds, and the enter-stage message, not the tap on the start button, begins the
 * battle. The dialog keeps no copy of the room, so its methods must cope with finding none.
 * Leaving by button, by failure or by destruction gives up both the socket and the invitations.
 */
import { db } from '../../../config/db';
import { Panels } from '../../../config/Panels';
import type { Row } from '../../../config/tables';
import { MESSAGE } from '../../../core/bus/MESSAGE';
import { MsgHandler } from '../../../core/bus/MsgHandler';
import { Timer } from '../../../core/flow/Timer';
import { formatSigal2Chinese } from '../../../core/helpers/numbers';
import { mgrGame } from '../../../login/mgrGame';
import { mgrNetworkWebSocket } from '../../../net/mgrNetworkWebSocket';
import { SdkBridgeQVSDKV7 } from '../../../net/SdkBridgeQVSDKV7';
import { GButton } from '../../../platform/toolkit/GButton';
import { GTextField } from '../../../platform/toolkit/GTextField';
import { mgrRank } from '../../../social/ranks/mgrRank';
import { readSnapshot } from '../../../social/ranks/readSnapshot';
import { mgrTip } from '../../../ui/feedback/mgrTip';
import { bound, listOf, own, pages, view } from '../../../ui/view';
import { CustomPanelBase } from '../../../ui/views/CustomPanelBase';
import { ViewManager } from '../../../ui/views/ViewManager';
import { mgrTeamStage } from '../mgrTeamStage';
import { floorText } from '../towerRules';
import { CustomInviteRoomPersonItem, canInvite } from './CustomInviteRoomPersonItem';
import { CustomInviteRoomSmall2Item } from './CustomInviteRoomSmall2Item';
import { CustomInviteRoomSmallItem } from './CustomInviteRoomSmallItem';
import { PATIENCE_S } from './RoomRequest';
import { friendOf, helpInfoOf, ROOM_SIZE, readRoom, type TeamRoom } from './roomRules';

/**
 * The states sent with updateTeamInvitation: open while the room waits, closed once its battle
 * starts.
 */
const INVITATION = { open: 0, closed: 1 } as const;
const LINK_LOST = '已与房间断开连接';

/** The room in which two players wait for each other. The socket holds it; the dialog reads it anew for each use. */
@view
export class PanelInviteRoom extends bound(CustomPanelBase, 'ui://inviteRoom/PanelInviteRoom', {
  CC_buttonClose: [GButton, 'leave'],
  CC_buttonCloseHelp: [GButton, 'leave'],
  CC_buttonInvite: [GButton, 'doClickInvite'],
  CC_buttonStart: [GButton, 'onClickStart'],
  CC_ctrlBHelp: pages(2),
  CC_ctrlBOhterEnter: pages(2),
  CC_ctrlHelp1Take1: pages(2),
  CC_ctrlHelp1Take2: pages(2),
  CC_labelFightPower: GTextField,
  CC_labelHelpCount: GTextField,
  CC_labelHelpMax: GTextField,
  CC_labelLevel: GTextField,
  CC_labelRoomId: GTextField,
  CC_labelTip: GTextField,
  CC_listHelp1: listOf(() => CustomInviteRoomSmall2Item),
  CC_listHelp2: listOf(() => CustomInviteRoomSmall2Item),
  CC_listReward: listOf(() => CustomInviteRoomSmallItem),
  CC_nodeFirstReward: own(() => CustomInviteRoomSmallItem),
  CC_nodePersonLeft: own(() => CustomInviteRoomPersonItem),
  CC_nodePersonRight: own(() => CustomInviteRoomPersonItem),
}) {
  override PANEL_NAME = '组队房间界面';
  /**
   * Set by leave() before it closes the dialog, so that onDestroy does not disconnect and free the
   * invitations a second time.
   */
  private bLeft = false;

  /** For developers: joins a room as a second player. */
  static _debugRoleFriendInfo(roomId: string): void {
    const card = { ...mgrGame.packRoleFriendInfo(), profession: 'profession' };
    // The suffix makes the id differ from the player's own, by which readRoom tells the two
    // members apart.
    mgrTeamStage.connectAs(`${mgrRank.getMyRankUid()}_friend`, card);
    mgrNetworkWebSocket.joinRoom(roomId);
  }

  override useOpenTween(): boolean {
    return true;
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    MsgHandler.registerListeners(this, {
      // Only code 0 redraws; any other code, or no result at all, leaves the room.
      [MESSAGE.NEWORK_GAME_PLAYER_JOIN_RESULT]: (result?: { code?: number }) =>
        result?.code === 0 ? this.onRoomChanged() : this.leave(),
      [MESSAGE.NEWORK_GAME_PLAYER_LEFT]: () => this.onRoomChanged('队友已离开房间'),
      [MESSAGE.NEWORK_GAME_NETWORK_DISCONNECT]: () => this.onRoomChanged(LINK_LOST),
      [MESSAGE.NEWORK_GAME_ENTER_STAGE]: this.onEnterStage,
      [MESSAGE.MSG_TEAM_STAGE_INFO_UPDATE]: this.fillData,
    });
    this.nodePersonLeft.onInvite = this.nodePersonRight.onInvite = () => this.doClickInvite();
    this.buttonInvite.visible = canInvite();
    if (!canInvite()) this.labelTip.text = '等待助战队员通过房间号进入房间';
    // Shows a room that the socket already holds. A player who came by a link may have none yet,
    // and then sees it after the join result.
    this.fillData();
    const { bRoomShare, roomId } = SdkBridgeQVSDKV7.shareQuery;
    if (!bRoomShare || !roomId) return;
    mgrTeamStage.doJoinRoom(String(roomId));
    // This join does not go through a RoomRequest, so the dialog keeps its own watch: still
    // without a room after 10 seconds, it closes with a tip.
    Timer.callLater(PATIENCE_S, () => this.leaveEmptyRoom(), this.node);
  }

  /** However the dialog closes, the room is left too, unless another dialog has taken the socket over. */
  override onDestroy(): void {
    if (!this.bLeft && !ViewManager.isPanelOpeningAndNotClose(Panels.PanelInviteRoom)) {
      mgrNetworkWebSocket.disconnect();
      mgrTeamStage.freeInvitations();
    }
    super.onDestroy();
  }

  onClickStart(): void {
    // Without a socket the message would wait for the next room.
    if (mgrNetworkWebSocket.isConnected()) mgrNetworkWebSocket.enterStage();
    else mgrTip.showMsgTip(LINK_LOST);
  }

  doClickInvite(): void {
    console.log('PanelInviteRoom.doClickInvite');
    const room = currentRoom();
    if (!room) return;
    // Whoever follows the link gets this object back as shareQuery, from which onResourceLoaded
    // takes bRoomShare and roomId.
    const query = JSON.stringify({ bRoomShare: true, roomId: room.roomId, level: room.level });
    SdkBridgeQVSDKV7.shareTeamInvitation(room.memberCount, ROOM_SIZE, null, null, query, query);
  }

  leave(): void {
    this.bLeft = true;
    mgrTeamStage.freeInvitations();
    mgrNetworkWebSocket.disconnect();
    this.close();
  }

  private leaveEmptyRoom(): void {
    // The timer's call does nothing once a room has been entered or the dialog is closing.
    if (this.bClosing || currentRoom()) return;
    mgrTip.showMsgTip(LINK_LOST);
    this.leave();
  }

  private onRoomChanged(tip?: string): void {
    if (this.bClosing) return;
    if (tip) mgrTip.showMsgTip(tip);
    this.fillData();
    // Without a room the count goes out as 0. A partner who joins, leaves and joins again sends 2,
    // 1 and 2.
    SdkBridgeQVSDKV7.updateTeamInvitation(INVITATION.open, currentRoom()?.memberCount ?? 0, ROOM_SIZE);
  }

  private onEnterStage(): void {
    if (this.bClosing) return;
    const room = currentRoom();
    // A lone member gets a tip and stays in the room, which remains open for a partner.
    if (!room || room.memberCount < ROOM_SIZE) {
      mgrTip.showMsgTip('房间内人数不足，无法开始游戏');
      return;
    }
    SdkBridgeQVSDKV7.updateTeamInvitation(INVITATION.closed, room.memberCount, ROOM_SIZE);
    console.log('roomDataObj :', { level: room.level, bFirst: room.bFirst });
    // There may be no friend even with two members: memberCount counts whoever sits in the room,
    // while friendOf also wants a readable card, the floor unlocked and a hero fit for battle.
    const friend = friendOf(room);
    if (!friend) mgrTip.showMsgTip('队友无法参战，本次独自挑战');
    mgrTeamStage.start(room.level, helpInfoOf(room), friend);
    this.leave();
  }

  /** Without a room the dialog keeps what it shows. */
  private fillData(): void {
    const room = currentRoom();
    if (!room) return;
    const floor = db.get_from_team_stage_db(room.level, true);
    // An invited player gets here without the check that the keypad makes in enterRoom, so a level
    // without a row, such as 77, has to be caught at this point.
    if (!floor) {
      mgrTip.showMsgTip('没有找到房间信息');
      this.leave();
      return;
    }
    this.labelRoomId.text = room.roomId;
    // Page 1 as soon as two members are in, even if showSeats has no card to show for the second.
    this.ctrlBOhterEnter.selectedIndex = Number(room.memberCount > 1);
    this.ctrlBHelp.selectedIndex = Number(!room.bOwner);
    this.showFloor(floor);
    if (!room.bOwner) this.showHelpRewards(room.bFirst);
    this.showSeats(room);
  }

  private showFloor({ level, rewards, firstRewards: [first] }: Row<'team_stage_db'>): void {
    this.labelLevel.text = floorText(level);
    // The whole list is marked at once: each cell gets the same answer, whether this floor has
    // been passed today.
    this.listReward.fill(rewards, (cell, reward) =>
      cell.fillData(...reward, mgrTeamStage.isTodayPassed(level)),
    );
    // Only the first entry of firstRewards is shown; an empty list hides the cell.
    this.nodeFirstReward.visible = !!first;
    if (first) this.nodeFirstReward.fillData(...first, mgrTeamStage.isFirstPassed(level));
  }

  private showHelpRewards(bFirst: boolean): void {
    const { helpDayCount, helpRewards, firstExtraHelpRewards } = mgrTeamStage.baseConfig;
    this.listHelp1.fill(helpRewards, (cell, reward) => cell.fillData(...reward));
    this.listHelp2.fill(firstExtraHelpRewards, (cell, reward) => cell.fillData(...reward));
    // This controller stays at page 1, while the next follows bFirst: page 1 if the owner has
    // never cleared the floor, otherwise 0.
    this.ctrlHelp1Take1.selectedIndex = 1;
    this.ctrlHelp1Take2.selectedIndex = Number(bFirst);
    this.labelHelpCount.text = String(mgrTeamStage.getRemainHelpCount());
    this.labelHelpMax.text = `/${helpDayCount}`;
  }

  private showSeats({ own, other, bOwner, memberCount }: TeamRoom): void {
    if (memberCount > 1 && !other) console.log('好友未解锁当前关卡,隐藏好友');
    this.nodePersonLeft.fillData(own?.card, bOwner, own?.userId ?? '');
    // The other member is taken for the owner whenever he can be shown and the player is not the
    // owner himself.
    this.nodePersonRight.fillData(other?.card, !!other && !bOwner, other?.userId ?? '');
    const power = readSnapshot(own?.card).fightPower + readSnapshot(other?.card).fightPower;
    this.labelFightPower.text = formatSigal2Chinese(power);
  }
}

function currentRoom() {
  const info = mgrNetworkWebSocket.getRoomInfo();
  // readRoom does not return the room number, so it is added here as a string. A missing room info
  // is passed on as it is, which lets callers test for it.
  return info && { ...readRoom(info, mgrRank.getMyRankUid()), roomId: String(info.roomId) };
}
