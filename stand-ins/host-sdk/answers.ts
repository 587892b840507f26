import type { HostSdk } from './HostSdk';
import { AGE_RATING, LOGIN_ANSWERS } from './login';
import { PAYMENT_ANSWERS } from './payments';

export type Data = Record<string, any>;
/** The result's data; none for no result. `userData` is echoed by itself. */
export type Answer = (data: Data, host: HostSdk) => Data | null | Promise<Data>;

export const done: Answer = () => ({ code: 1, msg: '' });

function tellChannel(host: HostSdk): void {
  const { name, can = [], cops = {} } = host.channel;
  host.tell('/c/channelInfoResult', {
    copInfo: JSON.stringify(cops),
    shareQuery: '{}',
    appName: name,
    uuid: host.account,
    ...Object.fromEntries(can.map((capability) => [capability, true])),
  });
}

/**
 * What the host says to each command, under the command's name; a command without a line gets no answer.
 * A result has the name of its command with "Result" behind it, unless the answer names another.
 */
export const ANSWERS: Readonly<Record<string, Answer>> = {
  '/c/getBaseChannelInfo': (_, host) => {
    const { name, can, base } = host.channel;
    // A launch from the feed skips the choice of a server, so the game must hear of it before the login.
    if (can?.includes('isLaunchGameFromChannelFeed')) tellChannel(host);
    return {
      gameName: '勇者闯关',
      gameId: '517',
      channelName: name,
      appName: '勇者闯关',
      loginMethods: [{ id: 'guest' }],
      ...AGE_RATING,
      ...base,
    };
  },
  ...LOGIN_ANSWERS,
  '/c/getChannelUserId': (_, { account }) => ({ code: 1, userId: account }),
  '/c/getUserInfoMsg': (_, { account, features }) => {
    features.bUserInfoAllowed = true;
    return { code: 1, msg: '', userInfo: { nickName: account, avatarUrl: '' } };
  },
  /** Tells the rest of the channel by itself. */
  '/c/setVersion': (_, host) => {
    tellChannel(host);
    return null;
  },

  '/c/openAdv': ({ advId, userData, type }, host) => {
    const cmd = type === 'video' ? '/c/rewardAdvResult' : '/c/openAdvResult';
    host.tell(cmd, { code: 1, msg: '', advId, userData, type, actualShowCount: 1 });
    return null;
  },

  ...PAYMENT_ANSWERS,

  '/c/openShare': ({ userData }, host) => {
    host.tell('/c/shareResult', { code: 1, msg: '', userData });
    return null;
  },
  '/c/queryShare': () => ({ code: 1, msg: '', result: '[]' }),
  '/c/shareTeamInvitation': (_, host) => ({ code: 1, msg: '', shareId: `share_${host.nextNumber()}` }),
  '/c/updateTeamInvitation': ({ shareId }) => ({ code: 1, msg: '', shareId }),

  '/c/setClipboardData': ({ clipboardData }, host) => {
    host.clipboard = clipboardData;
    return { code: 1, msg: '', clipboardData };
  },
  '/c/getClipboardData': (_, { clipboard }) => ({ code: 1, msg: '', clipboardData: clipboard }),

  '/c/reportUserInfoInRank': ({ rankId, userInfo }, { ranks }) => {
    const { uid, score, batchUserData } = userInfo;
    ranks.enter(rankId, uid, { score: Number(score), batchUserData });
    return { code: 1, rankId };
  },
  '/c/modifyScoreByArray': ({ info: { rankid, uids, scores } }, { ranks }) => {
    uids.forEach((uid: string, i: number) => {
      ranks.enter(rankid, uid, { score: Number(scores[i]) });
    });
    return { code: 1, rankId: rankid };
  },
  '/c/updateRankUserData': ({ rankId, data: { uidArray, dataArray } }, { ranks }) => {
    uidArray.forEach((uid: string, i: number) => {
      ranks.enter(rankId, uid, { batchUserData: dataArray[i] });
    });
    return { code: 1, rankId };
  },
  '/c/getUserInfoByIdInRank': ({ rankId, uid, isLast }, { ranks }) =>
    ranks.read(rankId, !!isLast, (entries) => {
      const userInfo = entries.find((entry) => entry.uid === uid);
      return { code: userInfo ? 1 : 0, msg: '', rankId, uid, isLast, userInfo };
    }),
  '/c/getUserInfoListByRankId': ({ rankId, rangeIds, isLast }, { ranks }) =>
    ranks.read(rankId, !!isLast, (entries) => {
      const userInfoList = entries.filter(({ rank }) => rangeIds.includes(String(rank)));
      return { code: 1, rankId, isLast, userInfoList };
    }),
};
