import { ChannelName } from '../../src/channel/ChannelName';
import { CHANNEL_ID } from '../../src/config/Const';
import type { BaseChannelInfo, ChannelInfo } from '../../src/net/channelRecords';

export interface Channel {
  name: string;
  /** Told with the login. */
  id?: number;
  /** The capabilities that it has. */
  can?: readonly (keyof ChannelInfo)[];
  /** The tunables that its operators have set. */
  cops?: Readonly<Record<string, string>>;
  /** Told before the login. */
  base?: Partial<BaseChannelInfo>;
  /** It asks the player by itself before it adds a shortcut, so the game need not. */
  bShortcutPrompt?: boolean;
  /** How many groups of players it has, of either kind. */
  groups?: number;
  qqGroups?: number;
}

const ALWAYS = '100;100';
/** The player's card offers its reward for name and picture only under some ids, and has a red point until it is taken. */
const TELLS_USER_INFO = CHANNEL_ID.WECHAT;
const SIDE_BAR = ['isSupportLaunchReward', 'isSupportInstallShortcut', 'isShareEnabled'] as const;

/** Samples, chosen so that each feature is seen somewhere; they do not say what a real channel offers. */
const FEATURES = {
  weixin: {
    id: CHANNEL_ID.WECHAT,
    can: [
      'isShareEnabled',
      'isSupportSubscribe',
      'isSupportUserInfo',
      'isSupportWXGameClub',
      'isSupportGridAd',
      'isSupportChannelCustomerService',
    ],
    cops: { a_follow_ratios: ALWAYS, a_style_ad_ratios: ALWAYS },
  },
  douyin: {
    id: CHANNEL_ID.TOUTIA,
    can: [
      ...SIDE_BAR,
      'isSupportUserInfo',
      'isSupportRecordShare',
      'isSupportChannelFeedSubscribe',
      'isSupportJoinGroup',
      'isSupportChannelCustomerService',
    ],
    cops: { b_video_recorder_enabled: 'true' },
    groups: 2,
  },
  toutiao: {
    id: CHANNEL_ID.TOUTIA,
    can: ['isShareEnabled', 'isSupportUserInfo', 'isSupportChannelMoreGame'],
  },
  kuaishou: {
    can: [...SIDE_BAR, 'isSupportRecordShare'],
    cops: { b_video_recorder_enabled: 'true', b_follow_kuaishou: 'true', a_follow_ratios: ALWAYS },
  },
  bilibili: { can: SIDE_BAR },
  qq: {
    can: ['isShareEnabled', 'isSupportInstallShortcut', 'isSupportChannelMoreGameBox'],
    cops: { b_join_qq_group_enabled: 'true' },
    qqGroups: 1,
  },
  oppo: {
    can: ['isSupportInstallShortcut', 'isJumpLeisureEnabled', 'isThirdExit'],
    bShortcutPrompt: true,
    cops: {
      a_jump_game_single_ratios: ALWAYS,
      a_jump_game_list_ratios: ALWAYS,
      a_jump_game_reward_ratios: ALWAYS,
    },
  },
  baidu: { can: ['isShareEnabled', 'isSupportRecommendationBtn', 'isSupportFavoriteGuide'] },
  game4399: { can: ['is4399Watermark', 'isQVMoreGame'] },
} as const satisfies { [Key in keyof typeof ChannelName]?: Omit<Channel, 'name'> };

const featured: Omit<Channel, 'name'>[] = Object.values(FEATURES);

const NAMED = Object.fromEntries(
  Object.entries(ChannelName).map(([key, name]): [string, Channel] => [
    key,
    { name, ...FEATURES[key as keyof typeof FEATURES] },
  ]),
) as Record<keyof typeof ChannelName, Channel>;

export type ChannelKey = keyof typeof ChannelName | 'taptap' | 'feed' | 'all';

export const CHANNELS: Readonly<Record<ChannelKey, Channel>> = {
  ...NAMED,
  debug: { name: ChannelName.debug, id: TELLS_USER_INFO },
  /** The game knows it only by its id. */
  taptap: {
    name: 'taptap',
    id: CHANNEL_ID.TAPTAP,
    can: ['isShareEnabled', 'isSupportInstallShortcut'],
    base: { isSupportScanQrcodeLogin: true },
  },
  /** The player has come from the feed, which has promised him a fight. */
  feed: { ...NAMED.douyin, can: [...FEATURES.douyin.can, 'isLaunchGameFromChannelFeed'] },
  all: {
    name: ChannelName.debug,
    id: TELLS_USER_INFO,
    can: featured.flatMap(({ can = [] }) => can),
    cops: Object.assign({}, ...featured.map(({ cops }) => cops)),
    groups: 2,
    qqGroups: 1,
  },
};
