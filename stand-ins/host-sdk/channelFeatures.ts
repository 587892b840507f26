/*
 * Answers the commands of a channel's extra features, such as shortcuts, groups, follows and jumps
 * to other games. Each answer reads or changes `host.features`, and later queries report from that
 * same state. A returned object becomes the command's own result, while null sends none; some
 * answers instead tell a result under another name. When a command has a sheet, its answer runs
 * only after the player has completed it, so a cancelled sheet changes nothing here.
 */
import { type Answer, done } from './answers';

/**
 * A game's position is its index in `visitedGames`, which a page keeps over reloads; a new order
 * would make old visits count for other games.
 */
export const OTHER_GAMES = [
  { name: '星星消消乐', url: '2d/icon/otherGame/stars' },
  { name: '烈焰飞车', url: '2d/icon/otherGame/race' },
  { name: '水滴大冒险', url: '2d/icon/otherGame/drops' },
  { name: '月夜农场', url: '2d/icon/otherGame/farm' },
  { name: '闪电跑酷', url: '2d/icon/otherGame/run' },
  { name: '跳跳塔', url: '2d/icon/otherGame/tower' },
];
/** The recorder's result codes count these from 1. */
const RECORDER_ACTIONS = ['start', 'pause', 'resume', 'stop'];

/** Plain data, since a page keeps it over a reload. */
export const newFeatures = () => ({
  bShortcut: false,
  bFavorite: false,
  bFeedSubscribed: false,
  bUserInfoAllowed: false,
  followedTypes: [] as number[],
  visitedGames: [] as number[],
});

/** The game hears nothing when the player comes back from the host's own pages. */
const shown: Answer = () => null;

/** What the host says to the commands of the channel's features. */
export const FEATURE_ANSWERS: Readonly<Record<string, Answer>> = {
  '/c/addSubscribe': ({ subscribeId }) => ({ code: 1, msg: '', subscribeId }),
  '/c/followOfficialAccount': ({ type }, { features }) => {
    // Following twice lists the type twice, but the state query only asks whether it is included
    // and still gives 1.
    features.followedTypes.push(type);
    return { code: 1, msg: '', type };
  },
  '/c/getFollowOfficialAccountState': ({ type }, { features }) => ({
    code: 1,
    type,
    state: Number(features.followedTypes.includes(type)),
  }),
  '/c/checkChannelFeedSubscribeStatus': (_, { features }) => ({
    code: 1,
    msg: '',
    status: Number(features.bFeedSubscribed),
  }),
  '/c/requestChannelFeedSubscribe': (_, { features }) => {
    features.bFeedSubscribed = true;
    return { code: 1, msg: '' };
  },

  '/c/getQqGroupNum': (_, { channel }) => ({ num: channel.qqGroups ?? 0 }),
  '/c/joinQqGroup': done,
  '/c/getJoinGroupNum': (_, { channel }) => ({ code: 1, num: channel.groups ?? 0 }),
  '/c/joinGroup': ({ index }, host) => {
    // The outcome goes out under the name of the status check, with the `index` echoed; null keeps
    // a second result from following.
    host.tell('/c/checkJoinGroupStatusResult', { code: 1, status: 1, index });
    return null;
  },

  '/c/getShortcutState': (_, { features, channel }) => ({
    state: features.bShortcut ? 3 : 1,
    bHasPrompt: !!channel.bShortcutPrompt,
  }),
  '/c/installShortcut': (_, { features }) => {
    // From here on `/c/getShortcutState` answers 3 instead of 1.
    features.bShortcut = true;
    return { code: 1, msg: '' };
  },
  '/c/addGameToMyFavorite': (_, { features }) => {
    // The code must be worked out before the flag is set: the first call gives 1, each later one 0
    // with a message.
    const code = features.bFavorite ? 0 : 1;
    features.bFavorite = true;
    return { code, msg: code ? '' : '已添加过' };
  },
  '/c/navigateLaunchRewardScene': (_, host) => {
    host.tell('/c/launchRewardResult', {});
    return null;
  },

  '/c/recorderGameVideo': ({ action }) => ({ code: RECORDER_ACTIONS.indexOf(action) + 1, msg: '', action }),
  '/c/shareGameVideo': done,

  '/c/openJump': ({ type }, host) => {
    // `bReceived` exists only for the type 'reward'; spreading false adds no field.
    const games = OTHER_GAMES.map(({ url }, index) => ({
      index,
      url,
      ...(type === 'reward' && { bReceived: host.features.visitedGames.includes(index) }),
    }));
    // A single offer moves on with the host's shared counter: number 7 gives 7 % 6 = 1, the second
    // game. Share ids draw on the same counter, so the offers may skip games.
    return {
      code: 1,
      msg: '',
      type,
      jumpInfo: type === 'single' ? [games[host.nextNumber() % games.length]] : games,
    };
  },
  '/c/jumpOtherGame': ({ gameIndex, type, userData }, host) => {
    const { visitedGames } = host.features;
    // Only the first rewarded visit to a game is noted and reported; a repeat gets just the plain
    // result below.
    if (type === 'reward' && !visitedGames.includes(gameIndex)) {
      visitedGames.push(gameIndex);
      // No server command would pay for the visit, so this host promises nothing.
      host.tell('/c/jumpOtherGameRewardResult', { code: 1, msg: '', userData, rewards: [] });
    }
    // This result reaches the game before the reward's, since `tell` waits for a timer.
    return { code: 1, msg: '' };
  },

  '/c/showChannelMoreGame': done,
  '/c/openChannelMoreGameBox': shown,
  '/c/openQvMoreGame': shown,
  '/c/jumpLeisureSubject': shown,
  '/c/openAdvancedSetting': shown,
  '/c/openChannelCustomerService': shown,
  '/c/exitGame': shown,
};
