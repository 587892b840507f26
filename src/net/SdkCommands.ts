/*
 * Turns typed calls into requests for the host SDK, made of a `/c/...` command name and a data
 * object that ends up in `sendMsgToSdk`. Commands that accept a callback go through `ask`, which
 * files it under a fresh number and writes that number into `userData`. The others send through
 * `call`, or in one case directly, and what the host says later arrives by command name in
 * `dispatchCmd`. Nothing is stored here: the callback table and its counter belong to
 * `SdkProtocol`. The methods reach their senders through `this`, so call them on the class and
 * don't pass them around unbound.
 */
import { type SdkCallback, SdkProtocol, type UserData } from './SdkProtocol';

/**
 * Null and a missing callback mean the same: `registerSerialCallback` tests for a function, and
 * otherwise returns `userData` untouched and uses up no number.
 */
type Callback = SdkCallback | null;
/**
 * Passed on in the type the caller gave, so 12 and '12' reach the bridge as different values.
 */
type RankId = string | number;

/**
 * What the host SDK can be asked, one method a command. Nothing waits for an answer here.
 * A default stands in for a missing argument only: null is sent as null.
 */
export class SdkCommands extends SdkProtocol {
  // ---- login and account ----

  static onlineLogin(method?: string, bMoreServer?: boolean, userData?: UserData, callback?: Callback): void {
    // The flag travels as 1 or 0, and a missing one becomes 0. With a callback, `userData` is
    // rewritten: '{"a":1}' goes out as '{"a":1,"__serial_id__":7}' if 7 is the next number. The
    // host must echo that text for the result to find its caller.
    this.ask('/c/onlineLogin', { method, bMoreServer: bMoreServer ? 1 : 0, userData }, callback);
  }
  static loginGameServer(serverId: number, userData?: UserData, callback?: Callback): void {
    this.ask('/c/loginGameServer', { serverId, userData }, callback);
  }
  static getOnlineLoginQrcode(userData?: UserData, callback?: Callback): void {
    this.ask('/c/getOnlineLoginQrcode', { userData }, callback);
  }
  static scanQrcode(userData?: UserData, callback?: Callback): void {
    // The callback stays in the map until a result with its number comes back. If the host never
    // answers, nothing here takes it out or tells the caller.
    this.ask('/c/scanQrcode', { userData }, callback);
  }
  static scanQrcodeLogin(method: string, qrCodeId: string, userData?: UserData, callback?: Callback): void {
    this.ask('/c/scanQrcodeLogin', { method, qrCodeId, userData }, callback);
  }
  static getChannelUserId(): void {
    // An explicit null is not the same as no argument: `call` tests for `undefined`, so this
    // request has the member `data: null`, while `getUserInfoMsg` sends no `data` at all.
    this.call('/c/getChannelUserId', null);
  }
  static getUserInfoMsg(): void {
    this.call('/c/getUserInfoMsg');
  }
  static getGameNotice(userData: UserData = null): void {
    this.call('/c/getGameNotice', { userData });
  }
  /**
   * The answer fills `baseChannelInfo` in the bridge, which is then handed to `channelInfo`
   * whenever a channel result arrives. A channel result that comes before this answer is built
   * with `undefined` in its place.
   */
  static requestBaseChannelInfo(): void {
    this.call('/c/getBaseChannelInfo', {});
  }
  static setVersion(patchPid: string, patchChannel: string, patchHash: string): void {
    this.call('/c/setVersion', { patchPid, patchChannel, patchHash });
  }
  static userLogin(_userData: UserData = '{}'): void {
    this.call('/c/userLogin');
  }
  static userLoginReport(playerLevel: number, coin: number, userData?: UserData): void {
    this.call('/c/userLoginReport', { playerLevel, coin, userData });
  }
  static userIsLogin(): void {
    this.call('/c/userIsLogin');
  }
  static loginOut(): void {
    this.call('/c/loginOut');
  }
  static reportGameRoleInfo(
    level: number,
    roleId: string | number,
    roleName: string,
    serverId: number,
    serverName: string,
  ): void {
    // The parameters start with `level`, the request with `roleId`. Since `roleId` may also be a
    // number, swapping the two in a call passes the type check.
    this.call('/c/reportGameRoleInfo', { roleId, roleName, level, serverId, serverName });
  }

  // ---- payment ----

  static onlinePreOrder(payId: string, userData?: UserData, callback?: Callback): void {
    // `ask` files the callback before the request leaves, so even a host that answers during the
    // native call finds it.
    this.ask('/c/onlinePreOrder', { payId, userData }, callback);
  }
  static onlinePay(
    requestId: string,
    orderId: string,
    payId: string,
    userData?: UserData,
    callback?: Callback,
  ): void {
    // All three ids are plain strings, so the compiler won't notice a wrong order; keep to
    // request, order, pay.
    this.ask('/c/onlinePay', { requestId, orderId, payId, userData }, callback);
  }
  static onlineQueryOrder(orderId: string, userData?: UserData, callback?: Callback): void {
    this.ask('/c/onlineQueryOrder', { orderId, userData }, callback);
  }
  static getOnlinePayInfo(userData?: UserData, callback?: Callback): void {
    this.ask('/c/getOnlinePayInfo', { userData }, callback);
  }
  static openPay(payId: string, userData: UserData = '{}', shopId: string | null = ''): void {
    // There is no callback parameter, so no number is added and `userData` goes out exactly as
    // given. Here `shopId` is the last parameter, after `userData`.
    this.call('/c/openPay', { payId, shopId, userData });
  }
  static getDynamicPayInfo(): void {
    this.call('/c/getDynamicPayInfo', {});
  }

  // ---- ads ----

  static openAdv(
    advId: string | null,
    userData: UserData = '{}',
    tag?: string | null,
    layout: object | null = {},
    multitonRewardMsg?: string | null,
    type?: string | null,
  ): void {
    // The bridge's `onAdOpened` parses the echoed `userData` and copies its `adEventId` into the
    // message it broadcasts. Pass JSON text of an object to make use of that: text that doesn't
    // parse counts as an empty record, and `adEventId` is then undefined.
    this.call('/c/openAdv', { advId, userData, tag, layout, multitonRewardMsg, type });
  }
  static closeAdv(advId: string | null, userData: UserData = '{}', type?: string | null): void {
    this.call('/c/closeAdv', { advId, userData, type });
  }
  static openGrid(
    x: number,
    y: number,
    userData?: unknown,
    type: string | null = 'single',
    width?: number,
    height?: number,
  ): void {
    // Unlike in most commands, `userData` is sent as an object that wraps the caller's value, not
    // as JSON text: 'x' becomes { userData: 'x' }. The value may therefore be of any type.
    this.call('/c/openGridAd', { userData: { userData }, style: { x, y, width, height }, type });
  }
  static closeGridAd(type: string | null = 'single'): void {
    // Shares the default type with `openGrid`, so a pair of calls without a type names the same
    // one. Change both defaults together.
    this.call('/c/closeGridAd', { userData: {}, type });
  }

  // ---- sharing and team invitations ----

  static openShare(
    title?: string | null,
    content?: string | null,
    url?: string | null,
    imageData?: string | null,
    userData: UserData = '',
    commonEventId: string | null = '',
    callback?: Callback,
  ): void {
    // With a callback, `userData` has to be JSON text of an object to survive. Given 'menu' and
    // the next number 4, the host receives '{"__serial_id__":4}' and the word is lost; members
    // whose value is null are dropped too. Without a callback 'menu' is sent as it is.
    this.ask('/c/openShare', { title, content, url, imageData, userData, commonEventId }, callback);
  }
  static queryShare(): void {
    this.call('/c/queryShare', {});
  }
  static shareTeamInvitation(
    memberCount: number,
    roomLimit: number,
    title?: string | null,
    content?: string | null,
    query?: string | null,
    userData: UserData = null,
  ): void {
    // The id of the invitation isn't known yet when this returns. `onTeamInvitation` stores it as
    // `shareId` once the host answers, and until an id is stored `updateTeamInvitation` sends
    // nothing.
    this.call('/c/shareTeamInvitation', { memberCount, roomLimit, title, content, query, userData });
  }

  // ---- subscriptions, follow and groups ----

  static addSubscribe(subscribeId: string | number | readonly number[], userData?: UserData): void {
    // One id or a whole list is passed on unchanged. The outcome comes as a broadcast:
    // `onSubscribed` shows the player a tip and sends a success or failure message with the echoed
    // `subscribeId` and `userData`.
    this.call('/c/addSubscribe', { userData, subscribeId });
  }
  static followOfficialAccount(type: number | null = 1): void {
    // Success is broadcast by `onFollowed` with the type the host reports; a failure shows the
    // player a tip and sends no message.
    this.call('/c/followOfficialAccount', { type });
  }
  static getFollowOfficialAccountState(type: number | null = 1): void {
    this.call('/c/getFollowOfficialAccountState', { type });
  }
  static requestChannelFeedSubscribe(scene: number, userData: UserData = null, callback?: Callback): void {
    this.ask('/c/requestChannelFeedSubscribe', { scene, userData }, callback);
  }
  static checkChannelFeedSubscribeStatus(
    scene: number,
    userData: UserData = null,
    callback?: Callback,
  ): void {
    this.ask('/c/checkChannelFeedSubscribeStatus', { scene, userData }, callback);
  }
  static getQqGroupNum(): void {
    this.call('/c/getQqGroupNum', {});
  }
  static joinQqGroup(index: number | null = 1, userData: UserData = ''): void {
    this.call('/c/joinQqGroup', { index, userData });
  }
  static getJoinGroupNum(userData: UserData = null): void {
    this.call('/c/getJoinGroupNum', { userData });
  }
  static checkJoinGroupStatus(index: number, userData: UserData = null): void {
    this.call('/c/checkJoinGroupStatus', { index, userData });
  }
  static joinGroup(index: number, userData: UserData = null): void {
    this.call('/c/joinGroup', { index, userData });
  }

  // ---- leaderboards ----

  static getUserRankInfo(
    rankId: RankId,
    uid: string,
    userData: UserData = null,
    isLast: boolean | null = false,
    callback?: Callback,
  ): void {
    // The command is named differently from the method, and the debug log prints the command, so
    // look for `getUserInfoByIdInRank` there.
    this.ask('/c/getUserInfoByIdInRank', { uid, userData, rankId, isLast }, callback);
  }
  /** Places of the leaderboard, both ends included. */
  static getRankRangeList(
    rankId: RankId,
    from: number,
    to: number,
    userData: UserData = null,
    isLast: boolean | null = false,
    callback?: Callback,
  ): void {
    // The ends may come in either order. From 5 to 3 gives first = 3 and a length of |3 - 5| + 1 =
    // 3, hence the places 3, 4, 5. Equal ends give a single place.
    const first = Math.min(from, to);
    const places = Array.from({ length: Math.abs(to - from) + 1 }, (_, i) => first + i);
    // The raw callback is handed on, not registered here, so that it gets one number, in the
    // method that sends.
    this.getRankRangeListByRangeIds(rankId, places, userData, isLast, callback);
  }
  static getRankRangeListByRangeIds(
    rankId: RankId,
    ids: readonly (string | number)[],
    userData: UserData = null,
    isLast: boolean | null = false,
    callback?: Callback,
  ): void {
    // Places go out as texts: [3, 4, 5] becomes ['3', '4', '5']. The mapping makes a new list, so
    // the caller's stays as it was, and an empty list is sent empty.
    const rangeIds = ids.map(String);
    this.ask('/c/getUserInfoListByRankId', { userData, rangeIds, rankId, isLast }, callback);
  }
  static reportUserRankInfo(
    rankId: RankId,
    userInfo: object,
    userData: UserData = null,
    callback?: Callback,
  ): void {
    this.ask('/c/reportUserInfoInRank', { userData, userInfo, rankId }, callback);
  }
  static modifyScoreByArrayInRank(
    rankId: RankId,
    uid: string,
    score: number | string,
    userData: UserData = null,
    callback?: Callback,
  ): void {
    // The command takes lists, so the one player and score are wrapped: 'u1' and 50 become uids
    // ['u1'] and scores ['50']. The key is `rankid` in lower case here, unlike the `rankId` of the
    // neighbouring commands; renaming it changes what the host receives.
    const info = { uids: [uid], scores: [String(score)], rankid: rankId };
    this.ask('/c/modifyScoreByArray', { info, userData }, callback);
  }
  static updateRankUserData(
    rankId: RankId,
    uidArray: readonly string[],
    dataArray: readonly unknown[],
    userData: UserData = null,
    callback?: Callback,
  ): void {
    // The lists sit one level deeper, under a `data` member of the request's own data. `userData`
    // must stay outside it, because `ask` reads and replaces that member at the top level.
    this.ask('/c/updateRankUserData', { data: { uidArray, dataArray }, rankId, userData }, callback);
  }
  static getRankInfo(
    rankId: RankId,
    userData: UserData = null,
    isLast: boolean | null = false,
    callback?: Callback,
  ): void {
    this.ask('/c/getRankInfo', { rankId, userData, isLast }, callback);
  }
  static getUserNumInRank(
    rankIds: readonly RankId[],
    userData: UserData = null,
    isLast: boolean | null = false,
    callback?: Callback,
  ): void {
    // One request and one callback cover the whole list of leaderboards.
    this.ask('/c/getUserNumInRank', { userData, rankIds, isLast }, callback);
  }
  static getRankUserList(
    rankId: RankId,
    uidList: readonly string[],
    userData: UserData = null,
    isLast: boolean | null = false,
    callback?: Callback,
  ): void {
    this.ask('/c/getUserInfoByIdListInRank', { userData, uidList, rankId, isLast }, callback);
  }
  static saveRankData(
    startTime: number,
    endTime: number,
    rankName: string,
    score: number,
    order: number,
  ): void {
    // These members lie beside `cmd` and not under `data`, which is why this goes round `call`:
    // that would nest them. It also means that the debug line written by `call` doesn't appear for
    // this command.
    this.sendMsgToSdk({ cmd: '/c/saveRankData', startTime, endTime, rankName, score, order });
  }
  static getRankListSdk(dataNum: number, rankName: string, order: number, rankType: number): void {
    this.call('/c/getRankData', { dataNum, rankName, order, rankType });
  }

  // ---- desktop shortcut, favourites and game club ----

  static installShortcut(userData: UserData = '{}'): void {
    this.call('/c/installShortcut', { userData });
  }
  static getShortcutState(userData: UserData = '{}'): void {
    this.call('/c/getShortcutState', { userData });
  }
  static addGameToMyFavorite(typeId: number, content: string, _userData: UserData = '{}'): void {
    this.call('/c/addGameToMyFavorite', { typeId, content, userData: '{}' });
  }
  static wxShowGameClubButton(
    left: number,
    top: number,
    width: number,
    height: number,
    buttonKey: string | null = 'default',
    userData?: UserData,
  ): void {
    // The key defaults to the same value as in `wxHideGameClubButton`, so a button shown under its
    // own key must be hidden with that key as well.
    this.call('/c/wxShowGameClubButton', { buttonKey, style: { left, top, width, height }, userData });
  }
  static wxHideGameClubButton(buttonKey: string | null = 'default', userData?: UserData): void {
    this.call('/c/wxHideGameClubButton', { buttonKey, userData });
  }
  static wxOpenGameClub(userData?: UserData): void {
    this.call('/c/wxOpenGameClub', { userData });
  }
  static wxGetGameClubData(typeList: readonly unknown[], userData?: UserData): void {
    this.call('/c/wxGetGameClubData', { typeList, userData });
  }

  // ---- video recording ----

  static recordGameVideo(
    action: 'start' | 'stop' | 'pause' | 'resume',
    isRecordVoice: boolean | null = true,
    durationTime: number | null = 120,
    type: string | null = '2',
  ): void {
    // The defaults accompany any action, so a bare 'stop' also carries the voice flag, 120 and
    // '2'. The host's answer goes through `onRecorder`, which turns codes 1 to 4 into start,
    // pause, resume and stop, and reports other codes as unsuccessful.
    this.call('/c/recorderGameVideo', { action, isRecordVoice, durationTime, type });
  }
  static shareGameVideo(
    title: string | null = '',
    content: string | null = '',
    imagePath?: string | null,
    userData: UserData = '{}',
  ): void {
    this.call('/c/shareGameVideo', { title, content, imagePath, userData });
  }

  // ---- more games, recommendations and jumps ----

  static openJump(gameIndex: number | null, type: string, count: number | null = 0): void {
    this.call('/c/openJump', { gameIndex, type, count });
  }
  static jumpOtherGame(gameIndex: number | null, type: string, userData: UserData = '{}'): void {
    this.call('/c/jumpOtherGame', { gameIndex, type, userData });
  }
  static showChannelMoreGame(type: string, left?: number | null, top?: number | null): void {
    // The loose comparison catches both null and undefined but lets 0 through: 0 and 0 give a
    // style at the origin, while 10 without a top gives no style at all. A plain truth test would
    // lose positions on the edge.
    const style = left == null || top == null ? null : { left, top };
    this.call('/c/showChannelMoreGame', { type, style });
  }
  static hideChannelMoreGame(): void {
    this.call('/c/hideChannelMoreGame', {});
  }
  static openCrossRecommend(left?: number, top?: number, typeId: number | null = 0): void {
    // In contrast to `showChannelMoreGame`, the style is sent as an object even when no
    // coordinates are given.
    this.call('/c/openRecommendation', { typeId, style: { left, top } });
  }
  static closeCrossRecommend(): void {
    this.call('/c/closeRecommendation', null);
  }
  static openChannelCustomerService(userData?: UserData, callback?: Callback): void {
    this.ask('/c/openChannelCustomerService', { userData }, callback);
  }
  static openQVMoreGame(): void {
    this.call('/c/openQvMoreGame');
  }
  static openChannelMoreGameBox(): void {
    this.call('/c/openChannelMoreGameBox');
  }
  static openAdvancedSetting(): void {
    this.call('/c/openAdvancedSetting');
  }
  static openMoreWonderful(): void {
    // Another command that goes by a different name than its method; the host knows it as
    // `jumpLeisureSubject`.
    this.call('/c/jumpLeisureSubject', {});
  }
  static navigateLaunchRewardScene(): void {
    this.call('/c/navigateLaunchRewardScene', {});
  }
  static showLaunchRewardIcon(left: number, top: number, width: number, height: number): void {
    this.call('/c/showLaunchRewardIcon', { style: { left, top, width, height } });
  }
  static hideLaunchRewardIcon(): void {
    this.call('/c/hideLaunchRewardIcon');
  }
  static reportChannelFeedSceneLoaded(userData?: UserData): void {
    this.call('/c/reportChannelFeedSceneLoaded', { userData });
  }
  static thirdExitGame(): void {
    // Merely passes the wish to the host. Nothing is saved or closed here first, so do that before
    // calling.
    this.call('/c/exitGame', {});
  }

  // ---- clipboard, statistics and the rest ----

  static setClipboardData(clipboardData: string, userData: UserData = '{}'): void {
    this.call('/c/setClipboardData', { clipboardData, userData });
  }
  static getClipboardData(userData: UserData = '{}'): void {
    this.call('/c/getClipboardData', { userData });
  }
  static postMegadata(event: readonly string[]): void {
    // The list itself is the data, with no object around it.
    this.call('/c/postMegadata', event);
  }
  static useCdk(userId: string, cdkStr: string): void {
    // Don't hand out the goods at the call site: on code 1 the bridge's `onCdk` adds the items,
    // shows their tips and broadcasts `SDK_USE_CDK_SUCCESSFUL`. Other codes give the player a tip
    // and nothing else.
    this.call('/c/useCdkey', { userId, cdkStr, channelId: 0 });
  }
  static qvWebView(url: string): void {
    this.call('/c/qvWebView', { url });
  }
  static contentSecurityCheck(type: number | string, content: string, userData?: UserData): void {
    this.call('/c/contentSecurityCheck', { type, content, userData });
  }
  static vibrate(
    type: string | null = 'short',
    intensity: string | null = 'light',
    userData: UserData = null,
  ): void {
    this.call('/c/phoneVibrate', { type, intensity, userData });
  }
  static checkTimeChange(): void {
    this.call('/c/checkTimeChange', {});
  }
  static saveServerRecord(userData?: UserData): void {
    // What is to be kept has to be inside `userData`, the one member this request has.
    this.call('/c/saveUserData', { userData });
  }
  static getServerRecord(): void {
    this.call('/c/getUserData', null);
  }
  static requestGetCloudStorage(userData?: UserData, callback?: Callback): void {
    this.ask('/c/getUserCloudStorage', { userData }, callback);
  }
  static requestSetCloudStorage(data: unknown, immediately: string | null = '0', userData?: unknown): void {
    // Takes a plain value and encodes it here, unlike the methods that expect ready JSON text: {
    // a: 1 } becomes '{"a":1}', whereas the text '{"a":1}' would be encoded a second time. A
    // missing value stays undefined. `data` isn't encoded at this point.
    this.call('/c/setUserCloudStorage', { userData: JSON.stringify(userData), data, immediately });
  }
  static getOpenDataCanvas(): void {
    this.call('/c/getOpenDataCanvas', {});
  }
  static closeOpenDataCanvas(): void {
    this.call('/c/closeOpenDataCanvas', {});
  }
  static openAccountCenter(): void {
    this.call('/c/openAccountCenter', {});
  }
  static openAppStore(): void {
    this.call('/c/openAppStore', {});
  }
  static openCommunity(type: number | string): void {
    this.call('/c/openCommunity', { type });
  }
  static openInviteComment(): void {
    this.call('/c/openInviteComment', null);
  }
  static showFeedbackAndComplaints(): void {
    this.call('/c/showFeedbackAndComplaints', null);
  }
  static reportEventToThird(event: string, attributes: object, userData?: UserData): void {
    // `attributes` goes out as an object, while `userData` remains text.
    this.call('/c/reportEventToThird', { event, attributes, userData });
  }
}
