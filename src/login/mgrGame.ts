import { Condition } from '../config/Condition';
import { ITEM_ID, LOTTERY_CATEGORY } from '../config/Const';
import { db } from '../config/db';
import { BaseMsg } from '../core/bus/BaseMsg';
import { MsgHandler } from '../core/bus/MsgHandler';
import { Timer } from '../core/flow/Timer';
import { toUploadForm } from '../core/helpers/uploadTexts';
import { kept, type RoleRecordOf } from '../core/managers/managerRecord';
import { WillResetRecordManager } from '../core/managers/WillResetRecordManager';
import { NEED_STATISTIC_AMOUNT_ITEM_IDS } from '../items/itemTypes';
import { mgrItems } from '../items/mgrItems';
import { AdManager } from '../net/AdManager';
import { CopManager } from '../net/CopManager';
import type { Empty } from '../net/Protocol';
import { request } from '../net/request';
import { CLIENT_2_SERVER_CMD } from '../net/SERVER_CMDS';
import { ServerProxy } from '../net/ServerProxy';
import { StatisticalManager } from '../net/StatisticalManager';
import { mgrRole } from '../role/mgrRole';
import { mgrGodCard } from '../shop/mgrGodCard';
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
      bObtainReward: boolean;
      joinGroupId: number;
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

const FIGHT_POWER_SPAN_S = 1 / 30;
const NOT_COMPUTED = -1;
const AD_TICKET_USED = 72015;

/** The player as a whole: who he is to the channel, his settings in battle, and the ads that he watches. */
export class mgrGame extends WillResetRecordManager {
  static override readonly RECORD_KEY: string = 'mgrGame';

  /** So many ads, and the player has it for good. */
  static readonly FOREVER_UPPER_SPEED_LEVEL2_AD_COUNT = 10;
  static readonly FOREVER_UPPER_SPEED_LEVEL3_AD_COUNT = 20;
  static readonly FOREVER_AUTO_PROP_AD_COUNT = 10;

  static gameSpeedType = 1;
  static gameSpeedAdCount = 0;
  /** Seconds of the speed that an ad has granted. */
  static restGameSpeedTime = 0;
  /** The server keeps no such count. */
  static autoPropAdCount = 0;
  static bOpenAutoProp = false;
  /** The reward for telling name and picture has been claimed. */
  static bClickAuth = false;
  static lastRequestSubscribeTime = 0;
  static statisticedItemIds: string[] = [];
  static lastLotteryCategory: LOTTERY_CATEGORY = LOTTERY_CATEGORY.SKIN;

  static nickName = '';
  static avatarUrl = '';
  static curFightPower = NOT_COMPUTED;
  /** Automatic props, whatever their condition says. */
  static _debugAutoProp = false;
  private static fightPowerTimer: Timer | null = null;

  static override readonly recordFields = kept(this, {
    gameSpeedType: 'serverRole',
    gameSpeedAdCount: 'serverRole',
    restGameSpeedTime: 'serverRole',
    bOpenAutoProp: 'serverRole',
    bClickAuth: 'serverRole',
    lastRequestSubscribeTime: 'localRole',
    statisticedItemIds: 'localRole',
    autoPropAdCount: 'localRole',
    lastLotteryCategory: ['localRole', 'lastLotteryIndex'],
  });

  static override onLoad(): void {
    super.onLoad();
    this.reportFirstAmounts();
    MsgHandler.registerListeners(this, { [BaseMsg.SDK_GET_USER_INFO_MSG_RESULT]: this.takeUserInfo });
    this.curFightPower = NOT_COMPUTED;
    this.fightPowerTimer?.stop();
    this.fightPowerTimer = Timer.callLoop(FIGHT_POWER_SPAN_S, () => this.refreshFightPower(), true);
  }

  static get baseConfig() {
    return db.get_from_game_base_config_db(1)!;
  }

  static getUploadNickName(): string {
    return toUploadForm(this.nickName);
  }

  static getUploadAvatarUrl(): string {
    return toUploadForm(this.avatarUrl);
  }

  /** The first figure after a load is no change. */
  static refreshFightPower(): void {
    const before = this.curFightPower;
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

  static addGameSpeedAdCount(done?: Done): void {
    request(
      CLIENT_2_SERVER_CMD.GAME_SPEED_AD_COUNT,
      {},
      {
        exclusive: true,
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
    return this._debugAutoProp || !!Condition.tryAnalysisCondition(this.baseConfig.autoPropCondition);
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

  /** Shows a rewarded ad, unless a card or a ticket spares it. What the server refuses is not called back. */
  static triggerAdEvent(
    adEventId: string,
    userData?: AdUserData,
    bSkipCheck = false,
    callback?: AdDone | null,
    multitonRewardMsg?: string | null,
  ): void {
    if (!db.get_from_ad_event_db(adEventId)) return;
    if (mgrGodCard.isFreeAd()) ServerProxy.skipAd(adEventId, (ok) => ok && callback?.(true, true));
    else if (mgrItems.getItemAmount(ITEM_ID.AD_FREE) > 0) this.useAdTicket(adEventId, callback);
    else if (mgrAccount.isNoAd()) mgrTip.showMsgTip('物品不足！');
    else this.openAdEvent(adEventId, userData, bSkipCheck, callback, multitonRewardMsg);
  }

  static useAdTicket(adEventId: string, callback?: AdDone | null): void {
    ServerProxy.useAdTicket(adEventId, (ok) => {
      if (!ok) return;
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
  ): void {
    const end = (bPlayed: boolean) => ServerProxy.endAd(adEventId, bPlayed, (ok) => callback?.(ok, false));
    ServerProxy.startAd(adEventId, (ok) => {
      if (ok) AdManager.openAdEvent(adEventId, userData, bSkipCheck, end, multitonRewardMsg);
    });
  }

  static updateAdInGuideByCop(): void {
    if (!CopManager.getBooleanValue(db.COP_DB_ID.b_allow_insert_and_deamon_ad_in_guide)) return;
    AdManager.setDeamonAdStateInGuide(true);
    AdManager.setTriggerAdStateInGuide(true);
  }

  static isOpenTapAbout(): boolean {
    return CopManager.getBooleanValue(db.COP_DB_ID.b_open_tap_about);
  }

  // ---- the trial role of a launch from a channel's feed ----

  static setHuoKeData(roleId: trial.TrialId, done: () => void): void {
    trial.takeTrialRole(roleId, done);
  }

  static resetHuoKeData(): void {
    trial.dropTrialRole();
  }

  static huoKeSkipSomeGuideToProp(done: () => void): void {
    trial.giveFirstProp(done);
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
      onFail: () => console.log('获取用户信息奖励失败'),
    });
  }
}
