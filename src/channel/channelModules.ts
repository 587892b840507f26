import type { ChannelModuleClass } from './ChannelManager';

/** The channel's feature modules in their order of registration. */
const MODULE_ORDER = [
  'ChannelModuleGridAd',
  'ChannelModuleQvMoreGame',
  'ChannelModuleFavorite',
  'ChannelModuleMoreGameBox',
  'ChannelModuleSubscribe',
  'ChannelModuleFollow',
  'ChannelModuleJumpGameSingle',
  'ChannelModuleJumpGameList',
  'ChannelModuleJumpGameReward',
  'ChannelModuleRecommendation',
  'ChannelModuleShortcut',
  'ChannelModuleLinkShare',
  'ChannelModuleVideoRecorder',
  'ChannelModulePrivacyPolicy',
  'ChannelModuleLeisure',
  'ChannelModuleLaunchReward',
  'ChannelModuleStyleAd',
  'ChannelModule4399Logo',
  'ChannelModuleAgeInfo',
  'ChannelModuleGameClub',
  'ChannelModuleChannelMoreGameList',
  'ChannelModuleChannelMoreGameSingle',
  'ChannelModuleJoinQQGroup',
  'ChannelModuleChannelFeedSubscribe',
] as const;

/** Those that are built; a new one adds its line here. */
const MODULES: Partial<Record<(typeof MODULE_ORDER)[number], ChannelModuleClass>> = {};

/** Name and class of each; the rows of `channel_module_db` name them. */
export const channelModules = MODULE_ORDER.flatMap((name) =>
  MODULES[name] ? [[name, MODULES[name]] as const] : [],
);
