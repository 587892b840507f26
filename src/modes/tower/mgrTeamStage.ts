/*
 * Keeps the player's record in the tower and starts what can be done there: a battle, a room of
 * one's own, or a visit to another's by invitation. The record comes from the server, by push or
 * with a settlement, and is stored before panels are told to redraw. Open floors are not stored
 * but worked out from the role when asked. Making and joining a room both go through connectAs,
 * while an invitation passes findRefusal first, which decides whether it is dropped, kept for
 * later or led to the dialog. The daily fields hold only for the day of todayPassedTime.
 */
import type { FriendInfo } from '../../battle/runtime/PlayerSnapShot';
import { mgrGameStage } from '../../battle/stage/mgrGameStage';
import { GAME_MODE } from '../../config/Const';
import { db } from '../../config/db';
import { Panels } from '../../config/Panels';
import { PLAY_METHOD } from '../../config/PLAY_METHOD';
import { BaseMsg } from '../../core/bus/BaseMsg';
import { MESSAGE } from '../../core/bus/MESSAGE';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { kept, type RoleRecordOf } from '../../core/managers/managerRecord';
import { mgrGameTimer } from '../../core/managers/mgrGameTimer';
import { SyncedRecordManager } from '../../core/managers/SyncedRecordManager';
import type { PushHandlers } from '../../core/managers/WillResetRecordManager';
import type { ItemStack } from '../../items/itemTypes';
import type { LoadingPanelBase } from '../../login/LoadingPanelBase';
import { mgrGame } from '../../login/mgrGame';
import { mgrNetworkWebSocket } from '../../net/mgrNetworkWebSocket';
import { request } from '../../net/request';
import { SdkBridgeQVSDKV7 } from '../../net/SdkBridgeQVSDKV7';
import { CLIENT_2_SERVER_CMD, SERVER_2_CLIENT_CMD } from '../../net/SERVER_CMDS';
import { mgrPlayMethod } from '../../role/mgrPlayMethod';
import { ownRole } from '../../role/ownRole';
import { mgrRank } from '../../social/ranks/mgrRank';
import { GuideManager } from '../../ui/feedback/GuideManager';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { ViewManager } from '../../ui/views/ViewManager';
import { openCamp, type RunEnd, runMode } from '../runMode';
import type { TeamRoomData } from './rooms/roomRules';
import { floorText, rewardUpRatioOf, type TeamHelpInfo, unlockedFloorsOf } from './towerRules';

declare module '../../net/Protocol' {
  interface Protocol {
    TEAM_STAGE_SYNC(param: Empty): void;
    TEAM_STAGE_SETTLEMENT(
      param: FloorEnd,
    ): Omit<TowerRecord, 'todayPassedTime'> & { rewards: ItemStack[]; bWin: boolean };
  }
  interface Pushes {
    team_stage_update: TowerRecord;
  }
  interface RoleRecords {
    mgrTeamStage: TowerRecord;
  }
}

type TowerRecord = RoleRecordOf<typeof mgrTeamStage>;

/**
 * What the client reports after a battle. helpInfo is there on the assisting side only, and
 * bHaveFriend tells whether another player's hero fought along.
 */
interface FloorEnd extends Pick<RunEnd, 'wuHunUseCount' | 'killRoomMonsterIdxes'> {
  level: number;
  helpInfo?: TeamHelpInfo;
  multiple: number;
  bHaveFriend: boolean;
}

const ROOM_GAME_ID = 517;
const TOWER_LOCKED = '神魔塔暂未解锁';
/**
 * This text and the next are also compared in tryEnterInviteRoom to tell passing refusals from
 * final ones, so they must differ from the other refusals.
 */
const GUIDE_RUNS = '正在引导中，无法进入组队房间';
const BATTLE_RUNS = '正在游戏中无法加入组队房间';
export const NO_HELPS_LEFT = '今日已助战次数上限';

/** The tower whose floors are fought alone or beside another player's hero, and the ways into its rooms. */
export class mgrTeamStage extends SyncedRecordManager {
  static override readonly RECORD_KEY: string = 'mgrTeamStage';

  static firstPassedLevels: number[] = [];
  static todayPassedLevels: number[] = [];
  /** The moment of which the daily fields tell, in seconds of the server's clock. */
  static todayPassedTime = 0;
  static todayHelpCount = 0;
  static helpInfos: TeamHelpInfo[] = [];

  static override readonly recordFields = kept(this, {
    firstPassedLevels: 'serverRole',
    todayPassedLevels: 'serverRole',
    todayPassedTime: 'serverRole',
    todayHelpCount: 'serverRole',
    helpInfos: 'serverRole',
  });

  protected static override readonly pushes: PushHandlers = {
    [SERVER_2_CLIENT_CMD.TEAM_STAGE_UPDATE]: (data) => {
      // The record is taken before the message goes out, since the panels read it from here as
      // soon as they are told.
      this.takeKept(data);
      MsgHandler.sendMsg(MESSAGE.MSG_TEAM_STAGE_INFO_UPDATE);
    },
  };

  static override onLoad(): void {
    super.onLoad();
    MsgHandler.registerListeners(this, { [BaseMsg.SDK_ON_SHARE_LAUNCH_RESULT]: this.followInvitation });
  }

  static get baseConfig() {
    return db.get_from_team_base_config(1)!;
  }

  // ---- floors ----

  static isLevelUnlock(level: number): boolean {
    return this.getAllUnlockLevels().includes(level);
  }

  static getAllLevels(): number[] {
    // Keys that are whole numbers come out in ascending order whatever the order of the table, and
    // PanelTeamStage relies on that when it reverses them.
    return Object.keys(db.get_team_stage_db()).map(Number);
  }

  static getAllUnlockLevels(): number[] {
    return unlockedFloorsOf(ownRole);
  }

  static isTodayPassed(level: number): boolean {
    return this.todayPassedLevels.includes(level);
  }

  static isFirstPassed(level: number): boolean {
    return this.firstPassedLevels.includes(level);
  }

  static tryOpenPanelTeamStage(): void {
    if (isTowerOpen()) ViewManager.openPanel(Panels.PanelTeamStage);
    else mgrTip.showMsgTip(TOWER_LOCKED);
  }

  /** @param helpInfo for the assisting player of another one's room */
  static start(level: number, helpInfo?: TeamHelpInfo, friendInfo?: FriendInfo): void {
    // Checked before the table is read, as the lookup below counts on the floor being there.
    if (!this.isLevelUnlock(level)) {
      mgrTip.showMsgTip('未解锁');
      return;
    }
    const { stageId } = db.get_from_team_stage_db(level)!;
    // Fighting alone passes neither helpInfo nor friendInfo, so ext stays undefined. Either of
    // them marks the battle as coming from a room.
    runMode({
      stageId,
      mode: GAME_MODE.TEAM_STAGE,
      title: db.get_from_stage_db(stageId)?.name ?? '',
      friendInfo,
      ext: (helpInfo || friendInfo) && { bFromRoom: true },
      command: CLIENT_2_SERVER_CMD.TEAM_STAGE_SETTLEMENT,
      failTip: '结算失败',
      // Sent at the end of the battle, with the floor and the helper fixed at its start, so a
      // later change of the selection has no effect on it.
      payload: ({ wuHunUseCount, killRoomMonsterIdxes }) => ({
        level,
        helpInfo,
        wuHunUseCount,
        killRoomMonsterIdxes,
        multiple: 1,
        bHaveFriend: !!friendInfo,
      }),
      take: (reply) => {
        // The record is taken after a defeat as well; only the rewards depend on the win.
        this.takeKept(reply);
        return { bWin: reply.bWin, accumulateDropItems: reply.bWin ? reply.rewards : [] };
      },
      goBack() {
        // The camp comes first, so that the tower's panel opens on top of it.
        openCamp();
        ViewManager.openPanel(Panels.PanelTeamStage);
      },
    });
  }

  // ---- helping ----

  static getHelpInfos(): readonly TeamHelpInfo[] {
    return this.helpInfos;
  }

  static getHelpInfoMaxCount(): number {
    // The leading 0 covers an empty table, for which Math.max would give -Infinity. Counts of 1, 3
    // and 5 give 5.
    return Math.max(0, ...Object.values(db.get_help_count_reward_up_db()).map(({ count }) => count));
  }

  static getHelpCountRewardUpRatio(): number {
    return rewardUpRatioOf(this.helpInfos.length);
  }

  static getTodayHelpCount(): number {
    return this.todayHelpCount;
  }

  static getRemainHelpCount(): number {
    // With 3 helps a day and 1 given, 2 remain. Should the table's number drop below the count,
    // this turns negative, which isCanHelp treats like 0.
    return this.baseConfig.helpDayCount - this.todayHelpCount;
  }

  static isCanHelp(): boolean {
    return this.getRemainHelpCount() > 0;
  }

  // ---- rooms ----

  static doCreateRoom(level: number): void {
    const card = mgrGame.packRoleFriendInfo();
    // bFirst is taken from the record of the one who makes the room, not from that of a guest.
    const roomData: TeamRoomData = { level, bFirst: !this.isFirstPassed(level) };
    // The connection has to be asked for before the room, which is made over it.
    this.connectAs(mgrRank.getMyRankUid(), card);
    mgrNetworkWebSocket.createRoom(`${card.nickName}创建的房间`, JSON.stringify(roomData));
  }

  static doJoinRoom(roomId: string): void {
    this.connectAs(mgrRank.getMyRankUid(), mgrGame.packRoleFriendInfo());
    mgrNetworkWebSocket.joinRoom(roomId);
  }

  static connectAs(userId: string, card: object): void {
    // An invitation that is still waiting would lead the dialog out of the room that is meant now.
    SdkBridgeQVSDKV7.endInvitation();
    // Both parts go into a query, where a nickname with & or = in it would otherwise break the
    // data apart.
    const [id, data] = [userId, JSON.stringify(card)].map(encodeURIComponent);
    mgrNetworkWebSocket.connect(
      `${mgrNetworkWebSocket.getAddress()}?gameId=${ROOM_GAME_ID}&userId=${id}&userData=${data}`,
    );
  }

  /** The query comes from the link, so anybody may have written it. */
  static followInvitation(): void {
    // A missing level becomes NaN, and the checks below drop it like 0, 2.5 or a negative number.
    const level = Number(SdkBridgeQVSDKV7.shareQuery.level);
    // The room's dialog would not outlive a load. The main screen comes after that, and tries again.
    if (!isLoading() && Number.isInteger(level) && level >= 1) this.tryEnterInviteRoom(level);
  }

  /** Answers whether the room's dialog was opened for the assisting player. */
  static tryEnterInviteRoom(level: number): boolean {
    // The first refusal found is the one told, and its text also decides what becomes of the
    // invitation.
    const refusal = this.findRefusal(level);
    if (refusal) {
      const { shareQuery } = SdkBridgeQVSDKV7;
      // The host and the main screen may bring up an invitation again and again.
      if (!shareQuery.bRoomShare || shareQuery.toldRefusal !== refusal) mgrTip.showMsgTip(refusal);
      // Remembered so that the same refusal of a shared invitation is told once. If a battle
      // follows a guide, the text differs and is told again.
      shareQuery.toldRefusal = refusal;
      this.freeInvitations();
      // A guide and a battle pass, and the main screen tries again when it comes back.
      if (refusal !== GUIDE_RUNS && refusal !== BATTLE_RUNS) shareQuery.bRoomShare = false;
      return false;
    }
    // Closed first, so that a dialog left from another room is replaced and not simply kept.
    ViewManager.closePanel(Panels.PanelInviteRoom);
    ViewManager.openPanel(Panels.PanelInviteRoom);
    return true;
  }

  /** A link that has led nowhere can be followed again. */
  static freeInvitations(): void {
    // An object without a prototype, so that a lookup finds only what has been put in and no
    // inherited name.
    SdkBridgeQVSDKV7.joinedShareRoom = Object.create(null);
  }

  protected static override isStale(): boolean {
    return mgrGameTimer.isNextDay(this.todayPassedTime, mgrGameTimer.getRealWorldTime());
  }

  /** The new day's record comes by push. */
  protected static override sync(done: () => void): void {
    // A failure is logged and not shown to the player.
    const onFail = (code: number) => console.warn('同步失败 TeamStage.syncInfo failed', code);
    request(CLIENT_2_SERVER_CMD.TEAM_STAGE_SYNC, {}, { onFail, done });
  }

  private static findRefusal(level: number): string | undefined {
    // The order matters beyond the wording: a spent count or a closed tower ends the invitation
    // even during a guide, while a locked floor is noticed only after the guide has ended.
    if (!this.isCanHelp()) return NO_HELPS_LEFT;
    if (!isTowerOpen()) return TOWER_LOCKED;
    if (GuideManager.hasGuideRunning()) return GUIDE_RUNS;
    if (!this.isLevelUnlock(level)) return `未解锁${floorText(level)}`;
    // Covers a battle that is under way as well as one whose panel is just opening.
    const bFighting = mgrGameStage.isBusy() || ViewManager.isPanelOpening(Panels.PanelGame);
    return bFighting ? BATTLE_RUNS : undefined;
  }
}

function isLoading(): boolean {
  const screens = [Panels.PanelLoading, Panels.PanelChangeRoleLoading];
  // Compares with false on purpose: a panel that is not there gives undefined and does not count
  // as loading, nor does one that has started.
  return screens.some((name) => ViewManager.getPanelByViewName<LoadingPanelBase>(name)?.bStarted === false);
}

const isTowerOpen = (): boolean => mgrPlayMethod.isPlayMethodUnlocked(PLAY_METHOD.GOD_DEMON_TOWER);
