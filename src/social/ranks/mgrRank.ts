/*
 * Reads leaderboards from the host's rank service into a cache, by board and period, and tells the
 * screens when entries have changed. A reply that is meant for the cache goes through a handler,
 * which drops refusals, brings entries into one form, stores them through `accept` and sends a bus
 * message; the requester's callback runs after that. The getters read the cache without asking the
 * service. Commits leave the cache alone, so a caller who wants to see the new score at once
 * clears the board and asks again.
 */
import { mgrGameStage } from '../../battle/stage/mgrGameStage';
import { ChannelManager } from '../../channel/ChannelManager';
import { CLOTHING_TYPE } from '../../config/Const';
import { MESSAGE } from '../../core/bus/MESSAGE';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { Base64 } from '../../core/helpers/Base64';
import { time } from '../../core/helpers/clock';
import { forEachMap, isObject } from '../../core/helpers/values';
import { links } from '../../core/links';
import { WillResetRecordManager } from '../../core/managers/WillResetRecordManager';
import { mgrEquipment } from '../../equipment/mgrEquipment';
import { mgrAccount } from '../../login/mgrAccount';
import { mgrGame } from '../../login/mgrGame';
import { mgrClothing } from '../../looks/mgrClothing';
import { mgrRoleSkin } from '../../looks/mgrRoleSkin';
import { mgrTitle } from '../../looks/mgrTitle';
import { request } from '../../net/request';
import { SdkBridgeQVSDKV7 as sdk } from '../../net/SdkBridgeQVSDKV7';
import { CLIENT_2_SERVER_CMD } from '../../net/SERVER_CMDS';
import { Server } from '../../net/Server';
import { mgrPet } from '../../pets/mgrPet';
import { mgrProp } from '../../props/mgrProp';
import { mgrRole } from '../../role/mgrRole';
import { mgrRuneExtraction } from '../../runes/mgrRuneExtraction';
import { mgrVip } from '../../shop/vip/mgrVip';
import { mgrTalent } from '../../talents/mgrTalent';
import type { RankEntry, RankSnapshot } from './RankEntry';

export { RANK_IDS } from './RankEntry';

declare module '../../net/Protocol' {
  interface Protocol {
    upload_rank_data(param: { rankId: string; score: number; nickName: string; headIcon: string }): void;
  }
}

/** What the host's rank service answers; each request fills its own fields. */
interface RankReply {
  code: number;
  msg?: string;
  rankId: string;
  isLast?: boolean;
  uid?: string;
  userInfo?: Partial<RankEntry> | null;
  userInfoList?: Record<string, RankEntry | null> | (RankEntry | null)[];
  info?: { periods?: unknown; userCount?: number };
}

/** What has been read of one period of a leaderboard. */
interface Period {
  /** Ascending by rank; it grows page by page. */
  entries: RankEntry[];
  own?: RankEntry;
  userCount?: number;
}

interface Board {
  current: Period;
  last: Period;
  /** By the device's clock. */
  repliedAtS: number;
}

type Done = (() => void) | null;

const HOST_SUCCESS = 1;
/**
 * In seconds, like `time()` and `repliedAtS`.
 */
const FRESH_S = 300;
const PAGE = 10;
const MOST_ENTRIES = 100;
const LARGE_PAGE = 50;

/** The leaderboards, which the host keeps. Scores get there through the game server. */
export class mgrRank extends WillResetRecordManager {
  static override readonly RECORD_KEY: string = 'mgrRank';

  /** By leaderboard, as the service describes its previous period. */
  static readonly lastPeriods: Record<string, unknown> = {};
  private static readonly boards = new Map<string, Board>();
  private static bBlack = false;

  /** The player's name on the leaderboards and in the rooms for two. */
  static getMyRankUid(): string {
    // The open id and the role's id, as in `veteran_1`, so two roles of one account have separate
    // places. Screens compare it with an entry's `uid` to find the player's own row, so it must be
    // built the same way wherever entries are made.
    return `${this.getServerOpentId()}_${mgrAccount.getCurrentRole()?.id}`;
  }

  static getServerOpentId(): string | undefined {
    return Server.loginInfo?.opentId;
  }

  static isSelfBlack(): boolean {
    return this.bBlack;
  }

  static setSelfBlack(): void {
    console.log('setSelfBlack 设置为黑名单');
    this.bBlack = true;
  }

  // ---- what has been read ----

  static getRankInfos(rankId: string, bLast = false): readonly RankEntry[] {
    // This is the cache's own array, to which later pages are added; callers must not change it. A
    // board that has never been read gives an empty array.
    return this.periodOf({ rankId, isLast: bLast }).entries;
  }

  static getCurSelfInfo(rankId: string): RankEntry | undefined {
    return this.boardOf(rankId).current.own;
  }

  static getLastSelfInfo(rankId: string): RankEntry | undefined {
    return this.boardOf(rankId).last.own;
  }

  static getRankUserNum(rankId: string): number {
    return this.boardOf(rankId).current.userCount ?? 0;
  }

  static clearCacheByRankId(rankId: string): void {
    // Forgets both periods and the time of the last reply, so the next `requestCompletedRankInfos`
    // is sure to ask the service. Arrays handed out earlier stay as they are but no longer grow.
    this.boards.delete(rankId);
  }

  static clearAllCache(): void {
    this.boards.clear();
  }

  // ---- reading ----

  /** The first page and the own entry. Calls back at once while the cache is fresh, else after each reply. */
  static requestCompletedRankInfos(rankId: string, callback?: Done): void {
    // The device's clock may have been set back.
    if (Math.abs(time() - this.boardOf(rankId).repliedAtS) < FRESH_S) {
      callback?.();
      return;
    }
    // Pages are appended to what is held, so without clearing, the first ten places would be
    // listed twice.
    this.clearCacheByRankId(rankId);
    this.askOwnEntry(rankId, false, callback);
    this.askPlaces(rankId, { from: 1, count: PAGE }, callback);
  }

  static requestMoreRankRangeList(rankId: string, callback?: Done, pageSize = PAGE): void {
    // The next page starts after as many places as are held: with 20 held and the usual page size
    // it asks for 21 to 30.
    const held = this.getRankInfos(rankId).length;
    const { bDebugWhiteUser } = ChannelManager;
    if (bDebugWhiteUser || held < MOST_ENTRIES) {
      this.askPlaces(rankId, { from: held + 1, count: bDebugWhiteUser ? LARGE_PAGE : pageSize }, callback);
      return;
    }
    console.log('requestMoreRankRangeList: 已经到最大数量， rankId:', rankId);
    // The requester is called back even though nothing was asked, or a view that waits for the
    // answer would stay blocked.
    callback?.();
  }

  /** Calls back once, after both replies. */
  static requestCurrentRank(rankId: string, bLast: boolean, callback?: Done): void {
    let awaited = 2;
    const count = (): void => {
      // Counts refusals too, because the reply handlers run the callback whatever the code was.
      // The caller must therefore look into the cache to see what has really come.
      if (--awaited === 0) callback?.();
    };
    this.askOwnEntry(rankId, bLast, count);
    this.askPlaces(rankId, { from: 1, count: LARGE_PAGE, bLast }, count);
  }

  /** Asks for the entries at these places, without the cache. */
  static requestRankList(
    rankId: string,
    places: readonly (string | number)[],
    callback: (entries: NonNullable<RankReply['userInfoList']>) => void,
  ): void {
    // The entries go to the caller as they came: not normalised, not sorted, and possibly null. A
    // refusal or an absent list becomes an empty object, so the caller can iterate in any case.
    sdk.getRankRangeListByRangeIds(rankId, places, null, false, ({ code, userInfoList }: RankReply) =>
      callback((code === HOST_SUCCESS && userInfoList) || {}),
    );
  }

  static onMsgGetUserRankInfoResult(reply: RankReply): void {
    // A refusal leaves the former own entry standing, whereas a success without `userInfo` means
    // that the player is not on the board and removes it.
    if (reply.code !== HOST_SUCCESS) return;
    const { uid = '', userInfo } = reply;
    this.accept(reply).own = userInfo
      ? normalised({ uid, score: userInfo.score, rank: userInfo.rank, batchUserData: userInfo.batchUserData })
      : undefined;
    MsgHandler.sendMsg(MESSAGE.MSG_RANK_USER_REFRESH, reply);
  }

  static onMsgGetRankRangeListResult(reply: RankReply): void {
    if (reply.code !== HOST_SUCCESS) return;
    // The service may answer with a record or an array, and `Object.values` reads both. Null
    // places are dropped here, so the cache holds real entries only.
    const page = Object.values(reply.userInfoList ?? {}).flatMap((entry) =>
      isObject(entry) ? normalised(entry) : [],
    );
    // Returns before `accept`, so a page without entries neither renews the cache's freshness nor
    // makes the screens redraw.
    if (!page.length) return;
    // Only the new page is sorted. The whole stays ascending because pages are asked for one after
    // another from the first place on.
    this.accept(reply).entries.push(...page.sort(byRank));
    MsgHandler.sendMsg(MESSAGE.MSG_RANK_LIST_REFRESH, { rankId: reply.rankId, bLast: !!reply.isLast });
  }

  static onMsgGetRankInfoResult(reply: RankReply): void {
    if (reply.code !== HOST_SUCCESS) return;
    if (reply.isLast) this.lastPeriods[reply.rankId] = reply.info?.periods;
    this.accept(reply).userCount = reply.info?.userCount;
  }

  /** Takes a whole list from the service's debug reply, whose entries are JSON texts. */
  static debugRankList(rankId: string, { msg }: { msg: Record<string, string> | string[] }): void {
    const entries: RankEntry[] = [];
    forEachMap(msg, (key, text) => {
      // Each text holds a further JSON text in `data`. If that inner one is broken, the entry
      // stays with an empty snapshot; if the outer one is broken, the error goes up to the caller
      // and the cache is left unchanged.
      const entry = JSON.parse(text);
      try {
        entry.batchUserData = JSON.parse(entry.data).batchUserData;
      } catch {
        entry.batchUserData = '';
        console.error('debugRankList error', key);
      }
      entries.push(normalised(entry));
    });
    console.log('debugRankList', entries);
    // Replaces the held entries instead of adding to them, since this is the whole list.
    this.accept({ rankId }).entries = entries.sort(byRank);
    MsgHandler.sendMsg(MESSAGE.MSG_RANK_LIST_REFRESH, { rankId, bLast: false });
  }

  // ---- snapshots ----

  static getRankBigClothingIds({
    equipmentDatas,
    useSkinId,
  }: Pick<RankSnapshot, 'equipmentDatas' | 'useSkinId'>): (string | number)[] {
    return mgrClothing.getClothingIds({
      type: CLOTHING_TYPE.BIG,
      bSelf: false,
      wearedEquipments: equipmentDatas,
      skinId: useSkinId,
    });
  }

  static packBatchUserData(): Omit<RankSnapshot, 'headIcon'> {
    // The managers hand out their live data, which goes on changing with play; the clone freezes
    // it at this moment. Whatever is added here must be cloneable, as `structuredClone` throws on
    // functions. The name is a fixed text, and the real one is sent by `uploadRankata`.
    return structuredClone({
      roleId: mgrAccount.getCurrentRole()?.id ?? 0,
      headSprId: mgrTitle.getHeadSprId(),
      nickName: '名字',
      fightPower: mgrRole.calcFightPower(mgrRole.getBatchData()),
      titleId: mgrTitle.getTitleId(),
      headFrameId: mgrTitle.getHeadFrameId(),
      stageId: mgrGameStage.curStage,
      profession: mgrRole.getProfession() ?? '',
      useSkinId: mgrRoleSkin.getCurUseSkinId(),
      roleLevel: mgrRole.getLevel(),
      awakeningLevel: mgrRole.getAwakeningLevel(),
      vipLevel: mgrVip.getVipLevel(),
      equipmentDatas: mgrEquipment.getWearedEquipments(),
      propDatas: mgrProp.getUsingPropDatas(),
      petData: mgrPet.getFollowPet(),
      learnedTalentIds: mgrTalent.getLearnedTalents(),
      core2runeIds: mgrRole.getAllCore2RuneIds(),
      usingRuneIds: mgrRuneExtraction.getUsingRuneIds(),
    });
  }

  static packMyInfo(): Omit<RankEntry, 'rank'> {
    const batchUserData = this.packBatchUserData();
    // The score is the stage reached, so this suits the stage leaderboard and not one that ranks
    // by power.
    return { uid: this.getMyRankUid(), score: String(mgrGameStage.curStage), batchUserData };
  }

  // ---- committing from the client ----

  static tryCommitScore(
    rankId: string,
    uid: string | null,
    score: number | string,
    batchUserData: unknown,
    callback?: Done,
    base64Name?: string,
  ): void {
    // An empty `uid` falls back to the user's id just as null does.
    const userInfo = { uid: uid || mgrGame.getUserId(), base64Name, score: String(score), batchUserData };
    // As with the other commit that uses `onSuccess`, a refusal is silent: the callback does not
    // run.
    sdk.reportUserRankInfo(rankId, userInfo, null, onSuccess(callback));
  }

  static modifyScoreByArrayInRank(
    rankId: string,
    uid: string,
    score: number | string,
    callback?: Done,
  ): void {
    sdk.modifyScoreByArrayInRank(rankId, uid, score, null, onSuccess(callback));
  }

  static updateRankUserData(rankId: string, uid: string, batchUserData: unknown, callback?: Done): void {
    const data = { uid, score: '0', batchUserData, base64Name: Base64.encodeForUrl(mgrGame.nickName) };
    // Ids and data are parallel arrays, here with one player. The callback runs whatever the
    // service answers, unlike that of `tryCommitScore`.
    sdk.updateRankUserData(rankId, [uid], [data], null, () => callback?.());
  }

  /** Whether the player is on the board. A failure with a message says nothing about that, and does not call back. */
  static checkCommit(
    rankId: string,
    uid: string,
    bLast: boolean,
    callback: (bListed: boolean) => void,
  ): void {
    sdk.getUserRankInfo(rankId, uid, null, bLast, ({ code, msg }: RankReply) => {
      if (code === HOST_SUCCESS || !msg) callback(code === HOST_SUCCESS);
    });
  }

  static uploadRankata(rankId: string, score: number, callback?: (ok: boolean) => void): void {
    request(
      CLIENT_2_SERVER_CMD.UPLOAD_RANK_DATA,
      { rankId, score, nickName: mgrGame.getUploadNickName(), headIcon: mgrGame.getUploadAvatarUrl() },
      { done: (ok) => callback?.(ok) },
    );
  }

  private static askOwnEntry(rankId: string, bLast: boolean, callback?: Done): void {
    sdk.getUserRankInfo(rankId, this.getMyRankUid(), null, bLast, (reply) => {
      // The cache is filled before the callback, so that the callback can read the new entry with
      // `getCurSelfInfo`.
      this.onMsgGetUserRankInfoResult(reply);
      callback?.();
    });
  }

  private static askPlaces(
    rankId: string,
    { from, count, bLast = false }: { from: number; count: number; bLast?: boolean },
    callback?: Done,
  ): void {
    // Both bounds are included: from 11 with a count of 10 asks for 11 to 20.
    sdk.getRankRangeList(rankId, from, from + count - 1, null, bLast, (reply) => {
      this.onMsgGetRankRangeListResult(reply);
      callback?.();
    });
  }

  /** Notes the time of a reply, and answers the period that it tells of. */
  private static accept(reply: Pick<RankReply, 'rankId' | 'isLast'>): Period {
    // Only successful replies come here, so after a refusal the board stays as stale as it was and
    // the next request asks again.
    this.boardOf(reply.rankId).repliedAtS = time();
    return this.periodOf(reply);
  }

  private static periodOf({ rankId, isLast }: Pick<RankReply, 'rankId' | 'isLast'>): Period {
    return this.boardOf(rankId)[isLast ? 'last' : 'current'];
  }

  private static boardOf(rankId: string | number): Board {
    // Numbers and texts lead to the same board: 3 and "3" share one.
    const key = String(rankId);
    if (!this.boards.has(key))
      this.boards.set(key, { current: { entries: [] }, last: { entries: [] }, repliedAtS: 0 });
    return this.boards.get(key)!;
  }
}

function normalised(entry: Partial<RankEntry>): RankEntry {
  // Replies mix numbers and texts. The score "00120" becomes "120" and the rank 3 becomes "3",
  // which the podium's comparison with texts relies on. A score that is no number becomes "NaN"
  // instead of throwing.
  return { ...(entry as RankEntry), score: String(Number(entry.score)), rank: String(entry.rank) };
}

function byRank(a: RankEntry, b: RankEntry): number {
  // Compared as numbers, since as texts "10" would come before "2".
  return Number.parseInt(a.rank, 10) - Number.parseInt(b.rank, 10);
}

function onSuccess(callback?: Done): (reply: RankReply) => void {
  return ({ code }) => code === HOST_SUCCESS && callback?.();
}

declare module '../../core/links' {
  interface Links {
    mgrRank: typeof mgrRank;
  }
}
// Set while this module loads, so `links.mgrRank` must not be used before then.
links.mgrRank = mgrRank;
