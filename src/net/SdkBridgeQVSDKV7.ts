import { BaseMsg } from '../core/bus/BaseMsg';
import { MsgHandler } from '../core/bus/MsgHandler';
import { FrameworkAdapter } from '../core/FrameworkAdapter';
import { links } from '../core/links';
import { CopManager } from './CopManager';
import { type BaseChannelInfo, baseChannelInfo, channelInfo } from './channelRecords';
import { SdkCommands } from './SdkCommands';
import { parseRecord, type UserData } from './SdkProtocol';
import { type ResultRow, SDK_RESULTS } from './sdkResults';

/** The recorder's states by the host's numbers, which begin at 1. */
const RECORDER_STATES = ['start', 'pause', 'resume', 'stop'];

const send = (message: BaseMsg, payload?: unknown): void => MsgHandler.sendMsg(message, payload);

/** The only way to the host SDK: its commands by name, and its results as messages and callbacks. */
export class SdkBridgeQVSDKV7 extends SdkCommands {
  static baseChannelInfo: BaseChannelInfo | undefined;
  /** The query of the shared link that launched the game. */
  static shareQuery: Record<string, any> = {};
  /** Rooms that a shared link has led to. Tapped again, it is followed only once `freeInvitations` has forgotten them. */
  static joinedShareRoom: Record<string, true> = Object.create(null);
  /** Rooms to which the launching link leads no more, however often the host repeats it. */
  private static readonly pastInvitations = new Set<unknown>();
  /** The id of the running team invitation. */
  static shareId: string | null = null;

  static override registerAllCmds(): void {
    for (const [name, row] of Object.entries(SDK_RESULTS)) {
      this.registerCmdCallback(name, (data) => this.follow(row, data));
    }
    const special: Record<string, (data: any) => void> = {
      '/c/channelInfoResult': this.onChannelInfo,
      '/c/getBaseChannelInfoResult': this.onBaseChannelInfo,
      '/c/useCdkey': this.onCdk,
      '/c/openAdvResult': this.onAdOpened,
      '/c/rewardAdvResult': this.onAdRewarded,
      '/c/recorderGameVideoResult': this.onRecorder,
      '/c/getUserInfoMsgResult': this.onUserInfo,
      '/c/jumpOtherGameRewardResult': this.onJumpReward,
      '/c/changePatchInfo': this.onChangePatchInfo,
      '/c/addSubscribeResult': this.onSubscribed,
      '/c/followOfficialAccountResult': this.onFollowed,
      '/c/jumpNewGuide': this.onJumpNewGuide,
      '/c/onShareLaunchResult': this.onShareLaunch,
      '/c/shareTeamInvitationResult': this.onTeamInvitation,
    };
    for (const [name, handler] of Object.entries(special)) this.registerCmdCallback(name, handler);
  }

  /** Sends only while an invitation runs; state 1 ends it. */
  static updateTeamInvitation(
    state: number,
    memberCount: number,
    roomLimit: number,
    title?: string | null,
    content?: string | null,
    query?: string | null,
    userData: UserData = null,
  ): void {
    const { shareId } = this;
    if (!shareId) return;
    const invitation = { shareId, state, memberCount, roomLimit, title, content, query, userData };
    this.call('/c/updateTeamInvitation', invitation);
    if (state === 1) this.shareId = null;
  }

  /** The player goes to a room, be it this invitation's or another. */
  static endInvitation(): void {
    if (!this.shareQuery.bRoomShare) return;
    this.shareQuery.bRoomShare = false;
    this.pastInvitations.add(this.shareQuery.roomId);
  }

  private static follow({ message, payload, callback, bOnlySuccess }: ResultRow, data: any): void {
    if (callback === 'before') this.triggerSerialCallback(data.userData, data);
    if (message && (!bOnlySuccess || data.code === 1)) send(message, payload?.(data));
    if (callback === 'after') this.triggerSerialCallback(data.userData, data);
  }

  private static onChannelInfo(data: any): void {
    console.log('SdkBridgeQVSDKV7:  copInfo', data.copInfo);
    CopManager.setRemoteCopStr(data.copInfo);
    const info = channelInfo(data, this.baseChannelInfo);
    this.debug('SDkBridgeQVSDKV7 on /c/channelInfoResult', '', info);
    this.takeLaunchQuery(parseRecord(data.shareQuery));
    send(BaseMsg._qvframework_inner_ChannelManager_setChannelInfo, info);
  }

  /** The host may repeat by which link the player has come, or that there was none, while a later one still waits. */
  private static takeLaunchQuery(query: Record<string, any>): void {
    const { roomId } = query;
    if (this.pastInvitations.has(roomId) || (!roomId && this.shareQuery.bRoomShare)) return;
    this.shareQuery = roomId && roomId === this.shareQuery.roomId ? { ...this.shareQuery, ...query } : query;
  }

  private static onBaseChannelInfo(data: any): void {
    this.baseChannelInfo = baseChannelInfo(data);
    this.debug('SDkBridgeQVSDKV7 on /c/getBaseChannelInfoResult', '', this.baseChannelInfo);
    send(BaseMsg._qvframework_inner_ChannelManager_setBaseChannelInfo, this.baseChannelInfo);
  }

  private static onCdk({ code, data, message }: any): void {
    this.debug(`使用cdk结果：${message} cdk返回的code:${code}`);
    if (code !== 1) {
      FrameworkAdapter.TipManager_showMsgTip('兑换码无效!');
      return;
    }
    const items = (data ?? []).map(({ goodsid, count }: any) => {
      FrameworkAdapter.ItemManager_addItemAmount(goodsid, count, FrameworkAdapter.ITEM_CHANGE_REASON_CDK);
      FrameworkAdapter.TipManager_addGotItemTip(goodsid, count);
      return [goodsid, count];
    });
    send(BaseMsg.SDK_USE_CDK_SUCCESSFUL, { items });
  }

  private static onAdOpened(data: any): void {
    const result = adResult(data);
    send(BaseMsg.SDK_OPEN_ADV_RESULT, {
      ...result,
      adEventId: result.userData.adEventId,
      type: data.type || '',
      rewardType: data.rewardType || '',
      style: data.style || '',
    });
  }

  private static onAdRewarded(data: any): void {
    send(BaseMsg.SDK_REWARD_ADV_RESULT, adResult(data));
  }

  private static onRecorder({ code, msg, action }: any): void {
    const state = RECORDER_STATES[code - 1];
    send(BaseMsg.SDK_RECORD_GAME_VIDEO_RESULT, { bSuccessful: !!state, msg, action: state ?? action });
  }

  /** Some hosts give the name "null" to whoever refuses to tell it. */
  private static onUserInfo(data: any): void {
    const nickName = data.userInfo?.nickName;
    const code = nickName !== undefined && String(nickName).toLowerCase() === 'null' ? 0 : data.code;
    send(BaseMsg.SDK_GET_USER_INFO_MSG_RESULT, { code, bSuccessful: code === 1, msg: data.msg, data });
  }

  private static onJumpReward({ code, msg, userData, rewards }: any): void {
    const bSuccessful = code === 1;
    console.log(bSuccessful ? '激励互推跳转成功!' : '激励互推跳转失败!');
    send(BaseMsg.SDK_JUMP_OTHER_GAME_REWARD_RESULT, { bSuccessful, msg, userData, rewards });
  }

  private static onChangePatchInfo({ bTest }: any): void {
    if (bTest) links.UpdaterScript.changeToTestPatchInfo();
    else links.UpdaterScript.changeToNormalPatchInfo();
    this.call('/c/changePatchInfoResult', { code: 1 });
  }

  private static onSubscribed({ code, msg, subscribeId, userData }: any): void {
    const bSuccessful = code === 1;
    FrameworkAdapter.TipManager_showMsgTip(bSuccessful ? '订阅成功' : `订阅失败:${msg}`);
    const message = bSuccessful ? BaseMsg.SDK_SUBSCRIBE_SUCCESS : BaseMsg.SDK_SUBSCRIBE_FAIL;
    send(message, { msg, subscribeId, userData });
  }

  private static onFollowed({ code, msg, type }: any): void {
    if (code === 1) send(BaseMsg.SDK_FOLLOW_OFFICIAL_ACCOUNT_SUCCESS, { type });
    else FrameworkAdapter.TipManager_showMsgTip(`关注失败:${msg}暂时无法跳转，请重试`);
  }

  private static onJumpNewGuide(): void {
    send(BaseMsg.SDK_JUMP_NEW_GUIDE);
    send(BaseMsg.GUIDE_DISABLE);
  }

  /** A room is announced only once, until its screens forget it. */
  private static onShareLaunch(data: any): void {
    const query = parseRecord(data.query);
    const { roomId } = query;
    if (!roomId || Object.hasOwn(this.joinedShareRoom, roomId)) {
      // The player may have tapped the same link twice while the game was loading.
      if (!this.shareQuery.bRoomShare) this.shareQuery = {};
      return;
    }
    this.shareQuery = query;
    this.joinedShareRoom[roomId] = true;
    send(BaseMsg.SDK_ON_SHARE_LAUNCH_RESULT, data);
  }

  private static onTeamInvitation({ code, msg, shareId, userData }: any): void {
    if (shareId) this.shareId = shareId;
    send(BaseMsg.SDK_SHARE_TEAM_INVITATION_RESULT, { code, msg, shareId, userData });
  }
}

/** Hosts send the numbers of ads as numbers or as texts. */
function adResult(data: any) {
  return {
    code: Number.parseInt(data.code, 10) || 0,
    msg: data.msg || '',
    advId: data.advId || '',
    userData: parseRecord(data.userData),
    actualShowCount: data.actualShowCount || 1,
  };
}

declare module '../core/links' {
  interface Links {
    SdkBridgeQVSDKV7: typeof SdkBridgeQVSDKV7;
  }
}
links.SdkBridgeQVSDKV7 = SdkBridgeQVSDKV7;
