import { COP_DB_ID } from '../../src/config/ids/COP_DB_ID';
import type { TableRows } from '../../src/config/tableDocument';
import type { Row } from '../../src/config/tables';

interface Module extends Partial<Row<'channel_module_db'>> {
  /** The panels whose layouts hold a slot of the module. */
  slots?: readonly string[];
  /** View events at which the module speaks up by itself. */
  triggers?: readonly string[];
}

/** The game draws it; names are those of the module's class and of its slot view, without their beginnings. */
const drawn = (name: string, className: string, viewName = className): Module => ({
  ...hosted(name, className),
  slotMode: 1,
  slotUiViewName: `CustomChannelSlotUi${viewName}`,
});
const hosted = (name: string, className: string): Module => ({
  name,
  moduleClassName: `ChannelModule${className}`,
  slotMode: 0,
  slots: ['PanelMain'],
});

/** Offers come when the player is done with a screen, so that none covers what he has just opened. */
const LEAVING_SETTINGS = 'event://PanelSetting/buttonClose/click';

/** Only the side bar and the shortcut have a server command that pays a reward; the others promise none. */
const MODULES: Readonly<Record<string, Module>> = {
  launch_reward: {
    ...drawn('入口有奖', 'LaunchReward'),
    rewards: [['1', 200]],
    panelViewName: 'PanelSideReward',
  },
  shortcut: {
    ...drawn('添加桌面', 'Shortcut'),
    rewards: [['1', 100]],
    panelViewName: 'PanelShortcut',
    triggers: [LEAVING_SETTINGS],
  },
  link_share: drawn('分享', 'LinkShare'),
  video_recorder: { ...drawn('录屏', 'VideoRecorder'), slots: ['PanelMain', 'PanelGame'] },
  // Until the player has a reminder to lead him back, he is told how to find the game again.
  subscribe: {
    ...drawn('体力提醒', 'Subscribe'),
    panelViewName: 'PanelShortcut2',
    triggers: [LEAVING_SETTINGS],
  },
  subscribe2: {
    ...drawn('更新提醒', 'Subscribe', 'Subscribe2'),
    panelViewName: 'PanelSubscribe2',
    params: [2, 43200],
    triggers: ['event://PanelAnnounceMent/close'],
  },
  channel_feed_subscribe: { ...drawn('动态提醒', 'ChannelFeedSubscribe'), slots: ['PanelSetting'] },
  privacy_policy: { ...drawn('隐私政策', 'PrivacyPolicy'), slots: ['PanelSetting'] },
  join_qq_group: drawn('玩家群', 'JoinQQGroup', 'QQ'),
  follow: {
    ...hosted('关注', 'Follow'),
    slots: [],
    panelViewName: 'PanelFollow',
    triggers: ['event://PanelCdk/close'],
  },
  favorite: {
    ...hosted('收藏', 'Favorite'),
    slots: [],
    panelViewName: 'PanelShortcut2',
    triggers: [LEAVING_SETTINGS],
  },
  jump_game_single: drawn('推荐游戏', 'JumpGameSingle'),
  jump_game_list: { ...drawn('推荐列表', 'JumpGameList'), slots: ['PanelGameSettlement'] },
  jump_game_reward: { ...drawn('试玩推荐', 'JumpGameReward'), panelViewName: 'PanelJumpGameReward' },
  channel_more_game_list: drawn('更多游戏', 'ChannelMoreGameList'),
  more_game_box: drawn('游戏盒子', 'MoreGameBox'),
  qv_more_game: drawn('同厂佳作', 'QvMoreGame'),
  leisure: drawn('休闲专区', 'Leisure'),
  '4399_logo': drawn('平台标志', '4399Logo'),
  game_club: { ...drawn('游戏圈', 'GameClub'), slotMode: 0 },
  channel_more_game_single: hosted('更多游戏按钮', 'ChannelMoreGameSingle'),
  grid_ad: hosted('格子广告', 'GridAd'),
  recommendation: hosted('推荐栏', 'Recommendation'),
  style_ad: hosted('原生广告', 'StyleAd'),
};

/** No capability of a channel stands for these, so they are off until a channel's tunables switch them on. */
const OFF_UNLESS_TUNED = ['follow', 'jump_game_single', 'jump_game_list', 'jump_game_reward', 'style_ad'];

/** A module's tunable holds the percentages of its slots, and behind them those of its triggers. */
const copOf = (id: string): string =>
  id.startsWith('channel_more_game') ? COP_DB_ID.a_channel_more_game : `a_${id}_ratios`;

const byModule = <T>(rowsOf: (id: string, module: Module) => T): Record<string, T> =>
  Object.fromEntries(Object.entries(MODULES).map(([id, module]) => [id, rowsOf(id, module)]));

export const MODULE_COPS = Object.fromEntries(
  Object.keys(MODULES).map((id) => {
    const value = OFF_UNLESS_TUNED.includes(id) ? '0;0' : '100;100';
    return [copOf(id), { name: copOf(id), type: 'IA', value }];
  }),
);

export const channelModuleTables: TableRows = {
  channel_module_db: byModule((_, { slots, triggers, ...row }) => row),
  channel_slot_db: byModule((id, { slots = [] }) =>
    Object.fromEntries(slots.map((viewName, i) => [viewName, { ratioCopId: copOf(id), ratioCopIndex: i }])),
  ),
  channel_trigger_db: byModule((id, { slots = [], triggers = [] }) =>
    triggers.map((viewEventUrl, i) => ({
      viewName: viewEventUrl.split('/')[2],
      viewEventUrl,
      ratioCopId: copOf(id),
      ratioCopIndex: slots.length + i,
    })),
  ),
};
