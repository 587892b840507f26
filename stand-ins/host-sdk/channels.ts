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
      'isSupportFavoriteGuide',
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
      'isSupportRecordShare',
      'isSupportChannelFeedSubscribe',
      'isSupportJoinGroup',
      'isSupportChannelCustomerService',
    ],
    cops: { b_video_recorder_enabled: 'true' },
    groups: 2,
  },
  toutiao: { id: CHANNEL_ID.TOUTIA, can: ['isShareEnabled', 'isSupportChannelMoreGame'] },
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
    cops: {
      a_jump_game_single_ratios: ALWAYS,
      a_jump_game_list_ratios: ALWAYS,
      a_jump_game_reward_ratios: ALWAYS,
    },
  },
  baidu: { can: ['isShareEnabled', 'isSupportRecommendationBtn', 'isSupportFavoriteGuide'] },
  game4399: {
    can: ['is4399Watermark', 'isQVMoreGame'],
    base: { isShowAgeLevelInfo: true, ageLevelInfo: '本游戏适合 12 周岁及以上的玩家，请合理安排游戏时间。' },
  },
} as const satisfies { [Key in keyof typeof ChannelName]?: Omit<Channel, 'name'> };

const featured: Omit<Channel, 'name'>[] = Object.values(FEATURES);

export type ChannelKey = keyof typeof ChannelName | 'taptap' | 'all';

/** Every channel that the game knows by name, one that it knows only by its id, and one that offers everything. */
export const CHANNELS = {
  ...Object.fromEntries(
    Object.entries(ChannelName).map(([key, name]) => [
      key,
      { name, ...FEATURES[key as keyof typeof FEATURES] },
    ]),
  ),
  taptap: { name: 'taptap', id: CHANNEL_ID.TAPTAP, can: ['isShareEnabled', 'isSupportInstallShortcut'] },
  debug: { name: ChannelName.debug, id: TELLS_USER_INFO },
  all: {
    name: ChannelName.debug,
    id: TELLS_USER_INFO,
    can: featured.flatMap(({ can = [] }) => can),
    cops: Object.assign({}, ...featured.map(({ cops }) => cops)),
    groups: 2,
    qqGroups: 1,
  },
} as unknown as Readonly<Record<ChannelKey, Channel>>;
