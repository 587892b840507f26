/*
 * Maps each result path of the host to a row that says which bus message goes out, how its payload
 * is made from the data, and when the requester's callback runs. `pick` builds payloads from
 * chosen fields, `answered` and `passedOn` hand over the whole data, and a few rows rename or
 * default fields by hand. The table is built while the module loads: the two function declarations
 * may stand below it, but `pick`, `whole` and `CALL_BACK` are constants and have to stand above
 * it.
 */
import { BaseMsg } from '../core/bus/BaseMsg';

/**
 * Every field is optional, so an empty row is valid, and so is one with only a message, as for
 * '/c/pauseSound', or only a callback, as in `CALL_BACK`.
 */
export interface ResultRow {
  /** Sent on the bus, unless the row only calls back. */
  readonly message?: BaseMsg;
  /** Without it the message goes out bare. */
  readonly payload?: (data: any) => unknown;
  /** Whether the requester's own callback runs, before or after the message. */
  readonly callback?: 'before' | 'after';
  /** Says nothing of a failure. */
  readonly bOnlySuccess?: boolean;
}

/**
 * Names that `pick` works out instead of copying. From { code: 1, msg: 'x' }, the names
 * 'bSuccessful' and 'msg' give { bSuccessful: true, msg: 'x' }. Only the number 1 counts as
 * success, so the string '1' gives false, and a flag that the host itself sends under one of these
 * names is ignored. Any other name that the data lacks stays as a key with the value undefined.
 */
const SUCCESS_FLAGS = ['bSuccessful', 'bSuccess', 'bLogin'];

/** Takes the named fields over; the flags of success follow from the code. */
const pick =
  (...names: string[]) =>
  (data: any): unknown =>
    Object.fromEntries(
      names.map((name) => [name, SUCCESS_FLAGS.includes(name) ? data.code === 1 : data[name]]),
    );

/**
 * Returns the same object, not a copy, and adds no flag of success: whoever receives it has to
 * judge by the fields that the host sent.
 */
const whole = (data: any): unknown => data;
/**
 * One object shared by all rows that only call back, so a field added here applies to each of
 * them. With no message in the row, 'before' has nothing to come before; it only says that the
 * callback runs.
 */
const CALL_BACK: ResultRow = { callback: 'before' };

/**
 * Shared by the results of paying and of paying in advance, so that listeners find the same fields
 * in both. `code` goes along with the flag made from it, which keeps the kinds of failure apart.
 */
const pay = pick('payId', 'orderId', 'shopId', 'userData', 'code', 'msg', 'bSuccessful');
/**
 * Shared by writing and reading the clipboard. `clipboardData` is thus a key in both payloads, and
 * undefined where the host sends none.
 */
const clipboard = pick('code', 'bSuccessful', 'msg', 'clipboardData', 'userData');

/**
 * What becomes of the host's results. `SdkBridgeQVSDKV7` has a method for each that needs more than a row;
 * those that need nothing at all stand here empty, for a result without a row counts as unknown.
 */
export const SDK_RESULTS: Readonly<Record<string, ResultRow>> = {
  '/c/payResult': { message: BaseMsg.SDK_PAY_RESULT, payload: pay },
  '/c/prePayResult': { message: BaseMsg.SDK_PRE_PAY_RESULT, payload: pay },
  '/c/shareResult': {
    message: BaseMsg.SDK_SHARE_RESULT,
    payload: pick('bSuccessful', 'code', 'msg', 'userData'),
    callback: 'before',
  },
  '/c/queryShareResult': {
    message: BaseMsg.SDK_QUERY_SHARE_RESULT,
    payload: pick('bSuccessful', 'code', 'msg', 'result', 'userData'),
  },
  '/c/lifeCycle': {
    message: BaseMsg.SDK_LIFE_CYCLE,
    // A missing or null `lifeCycle` goes out as an empty string, so listeners need no check for
    // undefined.
    payload: ({ lifeCycle }) => ({ lifeCycle: lifeCycle || '' }),
  },
  '/c/copInfoResult': {},
  '/c/userLoginResult': {
    message: BaseMsg.SDK_USER_LOGIN_RESULT,
    payload: pick('bSuccessful', 'userData', 'loginData', 'code'),
  },
  '/c/userLoginReportResult': {
    message: BaseMsg.SDK_USER_LOGIN_REPORT_RESULT,
    payload: pick('bSuccessful', 'userData', 'code'),
  },
  '/c/userIsLoginResult': { message: BaseMsg.SDK_USER_IS_LOGIN_RESULT, payload: pick('bLogin') },
  '/c/loginOutResult': { message: BaseMsg.SDK_USER_LOGIN_OUT_RESULT, payload: pick('bSuccessful') },
  '/c/saveRankDataResult': {
    message: BaseMsg.SDK_SAVE_RANK_DATA_RESUTL,
    payload: pick('bSuccessful', 'msg'),
  },
  '/c/getRankDataResult': { message: BaseMsg.SDK_GET_RANK_DATA_RESULT, payload: pick('bSuccessful') },
  '/c/shareGameVideoResult': {
    message: BaseMsg.SDK_SHARE_VIDEO_RESULT,
    payload: pick('msg', 'userData', 'bSuccessful'),
  },
  '/c/jumpOtherGameResult': {
    message: BaseMsg.SDK_JUMP_OTHER_GAME_RESULT,
    payload: pick('bSuccessful', 'msg', 'userData'),
  },
  '/c/openRecommendationResult': {
    message: BaseMsg.SDK_OPEN_RECOMMEND_RESULT,
    payload: pick('bSuccessful', 'msg'),
  },
  '/c/closeRecommendationResult': {
    message: BaseMsg.SDK_CLOSE_RECOMEND_RESULT,
    payload: pick('code', 'bSuccessful', 'msg'),
  },
  '/c/saveUserDataResult': {
    message: BaseMsg.SDK_SAVE_USER_DATA_RESULT,
    payload: pick('code', 'bSuccessful', 'msg'),
  },
  '/c/getUserDataResult': {
    message: BaseMsg.SDK_GET_USER_DATA_RESULT,
    // Written by hand because `pick` cannot rename: what the host calls `userData` is the stored
    // data here and goes out as `storageData`. The test for success is therefore repeated and has
    // to agree with the one in `pick`.
    payload: ({ code, msg, userData }) => ({ code, bSuccessful: code === 1, msg, storageData: userData }),
  },
  '/c/addGameToMyFavoriteResult': {
    message: BaseMsg.SDK_ADD_GAME_TO_MY_FAVORITE_RESULT,
    payload: pick('code', 'bSuccessful', 'userData', 'msg'),
  },
  '/c/appShareResult': {
    message: BaseMsg.SDK_APP_SHARE_RESULT,
    payload: pick('code', 'msg', 'bSuccessful'),
  },
  '/c/installShortcutResult': {
    message: BaseMsg.SDK_INSTALL_SHORTCUT_RESULT,
    payload: pick('code', 'bSuccessful', 'msg', 'userData'),
  },
  '/c/getShortcutStateResult': {
    message: BaseMsg.SDK_GET_SHORTCUT_STATE_RESULT,
    // A missing `bHasPrompt` becomes false. The code is not passed on, so a listener has only
    // `state` to go by.
    payload: ({ state, bHasPrompt, userData }) => ({ state, bHasPrompt: !!bHasPrompt, userData }),
  },
  '/c/setClipboardDataResult': { message: BaseMsg.SDK_SET_CLIPBOARD_DATA_RESULT, payload: clipboard },
  '/c/getClipboardDataResult': { message: BaseMsg.SDK_GET_CLIPBOARD_DATA_RESULT, payload: clipboard },
  '/c/pauseSound': { message: BaseMsg.SDK_SOUND_PAUSE },
  '/c/resumeSound': { message: BaseMsg.SDK_SOUND_RESUME },
  '/c/openJumpResult': {
    message: BaseMsg.SDK_OPEN_JUMP_RESULT,
    payload: pick('jumpInfo', 'type', 'msg', 'userData'),
    bOnlySuccess: true,
  },
  '/c/getFollowOfficialAccountStateResult': {
    message: BaseMsg.SDK_FOLLOW_OFFICIAL_ACCOUNT_STATE_CHANGED,
    payload: pick('type', 'state'),
    bOnlySuccess: true,
  },
  '/c/contentSecurityCheckResult': {
    message: BaseMsg.SDK_CONTENT_SECURITY_CHECK_RESULT,
    payload: pick('code', 'msg', 'type', 'content', 'result', 'userData'),
  },
  '/c/postMegadataResult': {},
  '/c/checkDebugWhiteUserResult': {
    message: BaseMsg._qvframework_inner_ChannelManager_setDebugWhiteUser,
    // The payload is a bare boolean, not an object. A result without `isWhiteUser`, such as a
    // failed one, gives false.
    payload: ({ isWhiteUser }) => !!isWhiteUser,
  },
  '/c/getUserCloudStorageResult': {
    message: BaseMsg.SDK_GET_USER_CLOUD_STORAGE_REAULT,
    // Missing data becomes an empty string, which looks the same as an empty storage; only
    // `bSuccess` tells a failed read from that. This is the one row whose callback comes after the
    // message, so the requester is called once the message has been sent.
    payload: ({ code, data, bService }) => ({ bSuccess: code === 1, storage: data || '', bService }),
    callback: 'after',
  },
  '/c/setUserCloudStorageResult': {
    message: BaseMsg.SDK_SET_USER_CLOUD_STORAGE_REAULT,
    payload: pick('bSuccess', 'msg', 'userData'),
  },
  '/c/checkTimeChangeResult': {
    message: BaseMsg.SDK_CHECK_TIME_CHANGE_RESULT,
    // In seconds.
    payload: ({ bChange, serverTime }) => ({ bChange, serverTime: serverTime / 1000 }),
  },
  '/c/getQqGroupNumResult': {
    message: BaseMsg._qvframework_inner_ChannelManager_setNumQQGroup,
    // The bare value as the host gave it, and undefined if it gave none.
    payload: ({ num }) => num,
  },
  '/c/joinQqGroupResult': { message: BaseMsg.SDK_JOIN_QQ_GROUP_RESULT },
  '/c/launchRewardResult': { message: BaseMsg.SDK_LAUNCH_REWARD_RESULT },
  '/c/updateTeamInvitationResult': {
    message: BaseMsg.SDK_UPDATE_TEAM_INVITATION_RESULT,
    payload: pick('code', 'msg', 'shareId', 'userData'),
  },
  '/c/getGameNoticeResult': {
    message: BaseMsg.SDK_GET_GAME_NOTICE_RESULT,
    // Only renames `data` to `notice`. No flag of success is added, so a listener has to look at
    // `code`.
    payload: ({ code, msg, data }) => ({ code, msg, notice: data }),
  },

  '/c/getUserNumInRankResult': answered(BaseMsg.SDK_GET_USERNUM_IN_RANK_RESULT),
  '/c/getUserInfoByIdInRankResult': answered(BaseMsg.SDK_GET_USER_RANK_INFO_RESULT),
  '/c/getUserInfoByIdListInRankResult': answered(BaseMsg.SDK_GET_RANK_USER_LIST_RESULT),
  '/c/getUserInfoListByRankIdResult': answered(BaseMsg.SDK_GET_RANK_RANGE_LIST_RESULT),
  '/c/reportUserInfoInRankResult': answered(BaseMsg.SDK_REPORT_USER_RANK_INFO_RESULT),
  '/c/modifyScoreByArrayResult': answered(BaseMsg.SDK_MODIFY_SCORE_BY_ARRAY_RESULT),
  '/c/getRankInfoResult': answered(BaseMsg.SDK_GET_RANK_INFO_RESULT),
  '/c/updateRankUserDataResult': answered(BaseMsg.SDK_UPDATE_RANK_USER_DATA_RESULT),
  '/c/onlineLoginResult': answered(BaseMsg.SDK_ONLINE_LOGIN_RESULT),

  '/c/wxGetGameClubDataResult': passedOn(BaseMsg.SDK_WX_GET_GAME_CLUB_DATA_RESULT),
  '/c/wxOpenGameClubResult': passedOn(BaseMsg.SDK_WX_OPEN_GAME_CLUB_RESULT),
  '/c/reportChannelFeedSceneLoadedResult': passedOn(BaseMsg.REPORT_CHANNEL_FEED_SCENE_LOADED_RESULT),
  '/c/getOpenDataCanvasResult': passedOn(BaseMsg.SDK_GET_OPEN_DATA_CANVAS),
  '/c/getDynamicPayInfoResult': passedOn(BaseMsg.SDK_GET_DYNAMIC_PAY_INFO),
  '/c/openAccountCenterResult': passedOn(BaseMsg.SDK_OPEN_ACCOUNT_CENTER_RESULT),
  '/c/reportEventToThirdResult': passedOn(BaseMsg.SDK_REPORT_EVENT_TO_THIRD_RESULT),
  '/c/openCommunityResult': passedOn(BaseMsg.SDK_OPEN_COMMUNITY_RESULT),
  '/c/coverLocalStorage': passedOn(BaseMsg.SDK_COVER_LOCAL_STORAGE_RESULT),
  '/c/reportGameRoleInfoResult': passedOn(BaseMsg.SDK_REPORT_GAME_ROLE_INFO_RESULT),
  '/c/cleanUpGameArchive': passedOn(BaseMsg.SDK_CLEAN_UP_GAME_ARCHIVE),
  '/c/showChannelMoreGameResult': passedOn(BaseMsg.SDK_SHOW_CHANNEL_MORE_GAME_RESULT),
  '/c/hideChannelMoreGameResult': passedOn(BaseMsg.SDK_HIDE_CHANNEL_MORE_GAME_RESULT),
  '/c/onChannelMoreGameRewardResult': passedOn(BaseMsg.SDK_ON_CHANNEL_MORE_GAME_REWARD_RESULT),
  '/c/showLaunchRewardIconResult': passedOn(BaseMsg.SDK_SHOW_LAUNCH_REWARD_ICON_RESULT),
  '/c/hideLaunchRewardIconResult': passedOn(BaseMsg.SDK_HIDE_LAUNCH_REWARD_ICON_RESULT),
  '/c/openInviteCommentResult': passedOn(BaseMsg.SDK_OPEN_INVITE_COMMENT_RESULT),
  '/c/showFeedbackAndComplaintsResult': passedOn(BaseMsg.SDK_SHOW_FEEDBACK_AND_COMPLAINTS_RESULT),
  '/c/getChannelUserIdResult': passedOn(BaseMsg.SDK_GET_CHANNEL_USER_ID_RESULT),
  '/c/onChannelFeedStatusChangeResult': passedOn(BaseMsg.SDK_ON_CHANNEL_FEED_STATUS_CHANGE_RESULT),
  '/c/getJoinGroupNumResult': passedOn(BaseMsg.SDK_GET_JOIN_GROUP_NUM_RESULT),
  '/c/checkJoinGroupStatusResult': passedOn(BaseMsg.SDK_CHECK_JOIN_GROUP_STATUS_RESULT),

  '/c/requestChannelFeedSubscribeResult': CALL_BACK,
  '/c/checkChannelFeedSubscribeStatusResult': CALL_BACK,
  '/c/loginGameServerResult': CALL_BACK,
  '/c/onlinePreOrderResult': CALL_BACK,
  '/c/onlinePayResult': CALL_BACK,
  '/c/onlineQueryOrderResult': CALL_BACK,
  '/c/getOnlinePayInfoResult': CALL_BACK,
  '/c/openChannelCustomerServiceResult': CALL_BACK,
  '/c/joinGroupResult': CALL_BACK,
  '/c/getOnlineLoginQrcodeResult': CALL_BACK,
  '/c/scanQrcodeResult': CALL_BACK,
  '/c/scanQrcodeLoginResult': CALL_BACK,
};

/** Sends the whole data, after the requester's own callback. */
function answered(message: BaseMsg): ResultRow {
  // `bOnlySuccess` is left out, so failures are sent as well and the listener has to tell them
  // apart by the data.
  return { message, payload: whole, callback: 'before' };
}

/**
 * Like `answered`, but the row asks for no callback: the outcome is told on the bus alone.
 */
function passedOn(message: BaseMsg): ResultRow {
  // `whole` has to be named although it changes nothing, for a row without `payload` sends its
  // message bare.
  return { message, payload: whole };
}
