import { ChannelManager } from '../channel/ChannelManager';
import { FEED_SCENE } from '../channel/modules/ChannelModuleChannelFeedSubscribe';
import { ChannelModuleShortcut } from '../channel/modules/ChannelModuleShortcut';
import { Condition } from '../config/Condition';
import { ITEM_ID, LOTTERY_CATEGORY } from '../config/Const';
import { db } from '../config/db';
import { BaseMsg } from '../core/bus/BaseMsg';
import { MsgHandler } from '../core/bus/MsgHandler';
import { Timer } from '../core/flow/Timer';
import { isOneDay } from '../core/helpers/calendar';
import { toUploadForm, tryParseUploadAvatarUrl } from '../core/helpers/uploadTexts';
import { kept, type RoleRecordOf } from '../core/managers/managerRecord';
import { mgrGameTimer } from '../core/managers/mgrGameTimer';
import { WillResetRecordManager } from '../core/managers/WillResetRecordManager';
import { mgrEquipment } from '../equipment/mgrEquipment';
import { NEED_STATISTIC_AMOUNT_ITEM_IDS } from '../items/itemTypes';
import { mgrItems } from '../items/mgrItems';
import { mgrRoleSkin } from '../looks/mgrRoleSkin';
import { mgrTitle } from '../looks/mgrTitle';
import { unlockedFloorsOf } from '../modes/tower/towerRules';
import { AdManager } from '../net/AdManager';
import { CopManager } from '../net/CopManager';
import { request } from '../net/request';
import { SdkBridgeQVSDKV7 } from '../net/SdkBridgeQVSDKV7';
import { CLIENT_2_SERVER_CMD } from '../net/SERVER_CMDS';
import { Server } from '../net/Server';
import { NO_AD, ServerProxy } from '../net/ServerProxy';
import { StatisticalManager } from '../net/StatisticalManager';
import { mgrProp } from '../props/mgrProp';
import { mgrRole } from '../role/mgrRole';
import { ownRole } from '../role/ownRole';
import { mgrGodCard } from '../shop/pay/mgrGodCard';
import { mgrVip } from '../shop/vip/mgrVip';
import { mgrTip } from '../ui/feedback/mgrTip';
import { mgrAccount } from './mgrAccount';
import * as trial from './trialRole';

declare module '../net/Protocol' {
  interface Protocol {
    game_set_game_speed_type(param: { gameSpeedType: number }): { gameSpeedType: number };
    game_speed_ad_count(param: Empty): { gameSpeedAdCount: number; restGameSpeedTime: number };
    set_auto_prop_info(param: { bOpenAutoProp: boolean; restAutoPropTime: number }): {
      bOpenAutoProp: boolean;
    };
    upload_player_info(param: { nickName: string; headIcon: string }): void;
    get_user_info_reward(): { bClickAuth: boolean; rewards: [itemId: string, amount: number][] };
    share_simple(param: Empty): void;
    game_obtain_subscribe(param: Empty): { itemId: string; amount: number };
    set_join_group_index(param: { index: number }): { index: number };
    exchange_cdk(param: { cdkStr: string }): void;
  }
  interface RoleRecords {
    mgrGame: RoleRecordOf<typeof mgrGame> & {
      nickName: string;
      headIcon: string;
    };
  }
}

type Done = (ok: boolean) => void;
type AdUserData = Parameters<typeof AdManager.openAdEvent>[1];
type AdDone = (ok: boolean, bWithoutAd: boolean) => void;

interface UserInfoResult {
  code: number;
  data?: { userInfo?: { nickName?: string; avatarUrl?: string } };
}

/** After so many ads the player keeps the speed, or the automatic props, for good. */
export const FOREVER_UPPER_SPEED_LEVEL2_AD_COUNT = 10;
export const FOREVER_UPPER_SPEED_LEVEL3_AD_COUNT = 20;
export const FOREVER_AUTO_PROP_AD_COUNT = 10;
export { NEED_STATISTIC_AMOUNT_ITEM_IDS };

const FIGHT_POWER_SPAN_S = 1 / 30;
const NOT_COMPUTED = -1;
const AD_TICKET_USED = 72015;
/**
 * So many seconds of the running game the player waits for the host to begin an ad, or to tell the end of one that he
 * no longer sees.
 */
const AD_PATIENCE_S = 15;

/** The player as a whole: who he is to the channel, his settings in battle, and the ads that he watches. */
export class mgrGame extends WillResetRecordManager {
  static override readonly RECORD_KEY: string = 'mgrGame';

  static gameSpeedType = 1;
  static gameSpeedAdCount = 0;
  /** The seconds that are left of the speed that an ad has granted. */
  static restGameSpeedTime = 0;
  /** The server keeps no such count. */
  static autoPropAdCount = 0;
  static bOpenAutoProp = false;
  /** The reward for telling name and picture has been claimed. */
  static bClickAuth = false;
  /** The reward for subscribing has been claimed. */
  static bObtainReward = false;
  static joinGroupIndex: number | null = null;
  static lastRequestSubscribeTime = 0;
  static statisticedItemIds: string[] = [];
  /** The GM menu has allowed automatic props for good. */
  static bForeverProp = false;
  static lastLotteryCategory: LOTTERY_CATEGORY = LOTTERY_CATEGORY.SKIN;

  /** The channel's id of the player. */
  static openId: string | null = null;
  static nickName = '';
  static avatarUrl = '';
  static curFightPower = NOT_COMPUTED;
  /** Props are used automatically, whatever their condition says. */
  static _debugAutoProp = false;
  private static fightPowerTimer: Timer | null = null;
  /** Gives up the ad that was started last. It stands still once the host has begun to show it. */
  private static adPatience: Timer | undefined;

  static override readonly recordFields = kept(this, {
    gameSpeedType: 'serverRole',
    gameSpeedAdCount: 'serverRole',
    restGameSpeedTime: 'serverRole',
    bOpenAutoProp: 'serverRole',
    bClickAuth: 'serverRole',
    bObtainReward: 'serverRole',
    joinGroupIndex: ['serverRole', 'joinGroupId'],
    lastRequestSubscribeTime: 'localRole',
    statisticedItemIds: 'localRole',
    autoPropAdCount: 'localRole',
    bForeverProp: 'localRole',
    lastLotteryCategory: ['localRole', 'lastLotteryIndex'],
  });

  static override onLoad(): void {
    super.onLoad();
    this.reportFirstAmounts();
    MsgHandler.registerListeners(this, {
      [BaseMsg.SDK_GET_USER_INFO_MSG_RESULT]: this.takeUserInfo,
      [BaseMsg.SDK_GET_CHANNEL_USER_ID_RESULT]: ({ code, userId }) => {
        if (code === 1 && userId) this.openId ??= userId;
      },
      [BaseMsg.SDK_SHARE_RESULT]: ({ bSuccessful }) => {
        if (bSuccessful) request(CLIENT_2_SERVER_CMD.SHARE_SIMPLE, {}, { persistent: true });
      },
      [BaseMsg.SDK_OPEN_ADV_RESULT]: ({ adEventId }) => {
        if (adEventId === ServerProxy.curAdEventId) this.adPatience?.stop();
      },
    });
    SdkBridgeQVSDKV7.getChannelUserId();
    this.curFightPower = NOT_COMPUTED;
    this.fightPowerTimer?.stop();
    this.fightPowerTimer = Timer.callLoop(FIGHT_POWER_SPAN_S, () => this.refreshFightPower(), true);
  }

  static get baseConfig() {
    return db.get_from_game_base_config_db(1)!;
  }

  // ---- who the player is ----

  static getUserId(): string {
    return this.openId ?? ChannelManager.channelInfo.uuid;
  }

  static getUploadNickName(): string {
    return toUploadForm(this.nickName);
  }

  static getUploadAvatarUrl(): string {
    return toUploadForm(this.avatarUrl);
  }

  /** Empty where there is no picture to show. */
  static getShowHeadUrl(headSprId: string): string {
    return headSprId === ITEM_ID.HEAD_CHGANNEL ? this.avatarUrl : headIconOf(headSprId);
  }

  /** The same for another player, from what he has uploaded. */
  static getShowUploadHeadUrl(uploadedAvatar: string | null | undefined, headSprId?: string | null): string {
    const avatar = tryParseUploadAvatarUrl(uploadedAvatar);
    if (!headSprId) return avatar || headIconOf(ITEM_ID.HEAD_DEFAULT);
    return headSprId === ITEM_ID.HEAD_CHGANNEL ? avatar : headIconOf(headSprId);
  }

  static tryRequestUserInfo(): void {
    SdkBridgeQVSDKV7.getUserInfoMsg();
  }

  static isClickAuth(): boolean {
    return this.bClickAuth;
  }

  static setClickAuth(flag: boolean): void {
    this.bClickAuth = flag;
  }

  /** The card that the rooms for two exchange. */
  static packRoleFriendInfo() {
    const batchData = mgrRole.getBatchData();
    return structuredClone({
      headIcon: this.getUploadAvatarUrl(),
      headSprId: mgrTitle.getHeadSprId(),
      nickName: this.getUploadNickName(),
      batchData,
      titleId: mgrTitle.getTitleId(),
      headFrameId: mgrTitle.getHeadFrameId(),
      profession: mgrRole.getProfession(),
      useSkinId: mgrRoleSkin.getCurUseSkinId(),
      usingPropIds: mgrProp.getUsingPropIds(),
      equipmentDatas: mgrEquipment.getWearedEquipments(),
      fightPower: mgrRole.calcFightPower(batchData),
      vipLevel: mgrVip.getVipLevel(),
      teamUnlockLvs: unlockedFloorsOf(ownRole),
    });
  }

  /**
   * Shows how the fight power has changed. The first value after a load is no change, and while a wheel
   * turns, a change would give its prize away.
   */
  static refreshFightPower(): void {
    const before = this.curFightPower;
    if (before !== NOT_COMPUTED && mgrTip.isOutcomeHidden()) return;
    if (before === NOT_COMPUTED) mgrRole.setRoleDataDirty(true);
    this.curFightPower = mgrRole.calcFightPower(mgrRole.getBatchData());
    if (before !== NOT_COMPUTED && before !== this.curFightPower) {
      mgrTip.showFightPower(before, this.curFightPower);
    }
  }

  // ---- settings in battle ----

  static getGameSpeedType(): number {
    return this.gameSpeedType;
  }

  static setGameSpeedType(level: number, done?: Done): void {
    request(
      CLIENT_2_SERVER_CMD.GAME_SET_GAME_SPEED_TYPE,
      { gameSpeedType: level },
      {
        onOk: ({ gameSpeedType = level }) => {
          this.gameSpeedType = gameSpeedType;
        },
        done,
      },
    );
  }

  static getGameSpeedAdCount(): number {
    return this.gameSpeedAdCount;
  }

  static getGameSpeedTime(): number {
    return this.restGameSpeedTime;
  }

  static addGameSpeedAdCount(done?: Done): void {
    request(
      CLIENT_2_SERVER_CMD.GAME_SPEED_AD_COUNT,
      {},
      {
        exclusive: true,
        persistent: true,
        onOk: ({ gameSpeedAdCount = this.gameSpeedAdCount, restGameSpeedTime = 0 }) =>
          Object.assign(this, { gameSpeedAdCount, restGameSpeedTime }),
        done,
      },
    );
  }

  static addAutoPropAdCount(): void {
    this.autoPropAdCount++;
    this.saveRecord();
  }

  static bCanAutoProp(): boolean {
    if (this._debugAutoProp || this.bForeverProp) return true;
    return !!Condition.tryAnalysisCondition(this.baseConfig.autoPropCondition);
  }

  static _debugSetForeverProp(): void {
    this.bForeverProp = !this.bForeverProp;
    this.saveRecord();
  }

  static isAutoProp(): boolean {
    return this.bOpenAutoProp;
  }

  static setAutoProp(flag: boolean): void {
    if (flag !== this.bOpenAutoProp) this.setAutoPropInfo(flag);
  }

  static setAutoPropInfo(flag: boolean, restAutoPropTime = 0, done?: Done): void {
    request(
      CLIENT_2_SERVER_CMD.SET_AUTO_PROP_INFO,
      { bOpenAutoProp: flag, restAutoPropTime },
      {
        onOk: ({ bOpenAutoProp = flag }) => {
          this.bOpenAutoProp = bOpenAutoProp;
        },
        done,
      },
    );
  }

  // ---- ads ----

  /**
   * Shows a rewarded ad, unless a card or a ticket spares it. One of the two callbacks runs, and `callback` once more
   * when the host tells the end of an ad that was given up.
   * @param onNoAd when nothing comes of it and the player has been told why
   */
  static triggerAdEvent(
    adEventId: string,
    userData?: AdUserData,
    bSkipCheck = false,
    callback?: AdDone | null,
    multitonRewardMsg?: string | null,
    onNoAd?: () => void,
  ): void {
    if (!db.get_from_ad_event_db(adEventId)) onNoAd?.();
    else if (mgrGodCard.isFreeAd())
      ServerProxy.skipAd(adEventId, (ok) => (ok ? callback?.(true, true) : onNoAd?.()));
    else if (mgrItems.getItemAmount(ITEM_ID.AD_FREE) > 0) this.useAdTicket(adEventId, callback, onNoAd);
    else if (mgrAccount.isNoAd()) {
      mgrTip.showMsgTip('物品不足！');
      onNoAd?.();
    } else this.openAdEvent(adEventId, userData, bSkipCheck, callback, multitonRewardMsg, onNoAd);
  }

  /**
   * For a button that the player has pressed himself, so the ad's chance and pause are not asked again.
   * Calls back whatever happens. When nothing comes of it, the player has been told why.
   */
  static watchAd(adEventId: string, callback?: AdDone, failTip = NO_AD): void {
    const settle: AdDone = (ok, bWithoutAd) => {
      if (!ok) mgrTip.showMsgTip(failTip);
      callback?.(ok, bWithoutAd);
    };
    this.triggerAdEvent(adEventId, null, true, settle, null, () => callback?.(false, false));
  }

  static useAdTicket(adEventId: string, callback?: AdDone | null, onNoAd?: () => void): void {
    ServerProxy.useAdTicket(adEventId, (ok) => {
      if (!ok) {
        onNoAd?.();
        return;
      }
      StatisticalManager.commonEvent(AD_TICKET_USED, adEventId);
      const name = db.get_from_item_db(ITEM_ID.AD_FREE)?.name;
      mgrTip.showMsgTip(`成功使用一张${name},还剩${mgrItems.getItemAmount(ITEM_ID.AD_FREE)}张`);
      callback?.(true, true);
    });
  }

  static openAdEvent(
    adEventId: string,
    userData?: AdUserData,
    bSkipCheck = false,
    callback?: AdDone | null,
    multitonRewardMsg?: string | null,
    onNoAd?: () => void,
  ): void {
    // The ad manager's gate answers nobody, and an ad that was started behind it would block all later ones.
    if (!bSkipCheck && !AdManager.checkCanOpen(adEventId)) {
      onNoAd?.();
      return;
    }
    // Who can tap a button sees no ad, so the host may have forgotten to tell the end of the last one.
    if (this.adPatience && !this.adPatience.isRunning()) this.adPatience.start(true);
    ServerProxy.startAd(adEventId, (ok) => {
      if (!ok) {
        onNoAd?.();
        return;
      }
      const [login, roleId] = [Server.loginInfo, mgrAccount.getCurRoleId()];
      let bGivenUp = false;
      const end = (bPlayed: boolean): void => {
        patience.stop();
        if (bGivenUp && !bPlayed) return;
        if (this.adPatience === patience) this.adPatience = undefined;
        bGivenUp = !bPlayed;
        const bSameRole = login === Server.loginInfo && roleId === mgrAccount.getCurRoleId();
        ServerProxy.endAd(adEventId, bPlayed && bSameRole, (bEarned, bTold) =>
          bTold ? onNoAd?.() : callback?.(bEarned, false),
        );
      };
      const patience = Timer.callLoop(1, ({ count }) => count < AD_PATIENCE_S || end(false), true);
      this.adPatience = patience;
      AdManager.openAdEvent(adEventId, userData, true, end, multitonRewardMsg);
    });
  }

  static updateAdInGuideByCop(): void {
    if (!CopManager.getBooleanValue(db.COP_DB_ID.b_allow_insert_and_deamon_ad_in_guide)) return;
    AdManager.setDeamonAdStateInGuide(true);
    AdManager.setTriggerAdStateInGuide(true);
  }

  // ---- the channel ----

  static isOpenTapAbout(): boolean {
    return CopManager.getBooleanValue(db.COP_DB_ID.b_open_tap_about);
  }

  static isOpenDouyinAbout(): boolean {
    return CopManager.getBooleanValue(db.COP_DB_ID.b_open_douyin_about);
  }

  /** Whether the player is offered a shortcut on the desktop in place of a share. */
  static isShareUseDesktop(): boolean {
    if (!this.isOpenDouyinAbout()) return false;
    return !!ChannelModuleShortcut.inst?.isCanInstallShortcut();
  }

  static isObtainedSubscribe(): boolean {
    return this.bObtainReward;
  }

  static obtainSubscribe(done?: Done): void {
    if (this.bObtainReward) {
      done?.(false);
      return;
    }
    request(
      CLIENT_2_SERVER_CMD.GAME_OBTAIN_SUBSCRIBE,
      {},
      {
        exclusive: true,
        failTip: '领取失败！',
        onOk: ({ itemId, amount }) => {
          this.bObtainReward = true;
          if (itemId && amount) mgrTip.addGotItemTip(itemId, amount);
        },
        done,
      },
    );
  }

  static getJoinGroupIndex(): number | null {
    return this.joinGroupIndex;
  }

  static setJoinGroupIndex(index: number | null | undefined): void {
    if (index === null || index === undefined || index === this.joinGroupIndex) return;
    request(
      CLIENT_2_SERVER_CMD.SET_JOIN_GROUP_INDEX,
      { index },
      {
        exclusive: true,
        onOk: (reply) => {
          this.joinGroupIndex = reply.index ?? index;
        },
      },
    );
  }

  /** The host is asked to offer its feed at most once in a calendar day. */
  static tryRequestChannelFeedSubscribe(): void {
    const now = mgrGameTimer.getRealWorldTime();
    const bSupported = ChannelManager.channelInfo.isSupportChannelFeedSubscribe;
    if (!bSupported || isOneDay(this.lastRequestSubscribeTime, now)) return;
    SdkBridgeQVSDKV7.checkChannelFeedSubscribeStatus(FEED_SCENE, null, ({ code, status }) => {
      if (code !== 1 || status !== 0) return;
      SdkBridgeQVSDKV7.requestChannelFeedSubscribe(FEED_SCENE, null, () => {
        this.lastRequestSubscribeTime = now;
        this.saveRecord();
      });
    });
  }

  /** The gift itself comes by mail. */
  static exchangeCdk(cdkStr: string, done?: Done): void {
    request(CLIENT_2_SERVER_CMD.EXCHANGE_CDK, { cdkStr }, { exclusive: true, done });
  }

  static getLastLotteryCategory(): LOTTERY_CATEGORY {
    return this.lastLotteryCategory;
  }

  static setLastLotteryCategory(category: LOTTERY_CATEGORY): void {
    if (category === this.lastLotteryCategory) return;
    this.lastLotteryCategory = category;
    this.saveRecord();
  }

  // ---- the trial role of a launch from a channel's feed ----

  static setHuoKeData(roleId: trial.TrialId, done: () => void): void {
    trial.takeTrialRole(roleId, done);
  }

  static resetHuoKeData(): void {
    trial.dropTrialRole();
  }

  private static reportFirstAmounts(): void {
    for (const itemId of NEED_STATISTIC_AMOUNT_ITEM_IDS) {
      const amount = mgrItems.getItemAmount(itemId);
      if (amount <= 0 || this.statisticedItemIds.includes(itemId)) continue;
      this.statisticedItemIds.push(itemId);
      StatisticalManager.onAddItemAmount(itemId, amount, String(db.ITEM_CHANGE_REASON.进游戏首次统计));
      this.saveRecord();
    }
  }

  private static takeUserInfo({ code, data }: UserInfoResult): void {
    if (code !== 1 || !data?.userInfo) return;
    const { nickName, avatarUrl } = data.userInfo;
    this.nickName = nickName || this.nickName;
    this.avatarUrl = avatarUrl || this.avatarUrl;
    if (nickName || avatarUrl) {
      const info = { nickName: this.getUploadNickName(), headIcon: this.getUploadAvatarUrl() };
      request(CLIENT_2_SERVER_CMD.UPLOAD_PLAYER_INFO, info);
    }
    if (this.bClickAuth) return;
    request(CLIENT_2_SERVER_CMD.GET_USER_INFO_REWARD, null, {
      exclusive: true,
      onOk: ({ bClickAuth = false, rewards }) => {
        this.bClickAuth = bClickAuth;
        if (rewards?.length) mgrTip.addGotItemTipsInArr(rewards);
      },
      onFail: () => {
        // The player's card has set the mark already, on the host's answer.
        this.bClickAuth = false;
        console.log('获取用户信息奖励失败');
      },
    });
  }
}

function headIconOf(headSprId: string): string {
  return db.get_from_head_spr_db(headSprId, true)?.icon ?? '';
}
