import type { ChannelModuleClass } from './ChannelManager';
import { ChannelModuleFavorite } from './modules/ChannelModuleFavorite';
import { ChannelModuleSubscribe } from './modules/ChannelModuleSubscribe';
import { ChannelModuleFollow } from './modules/ChannelModuleFollow';
import { ChannelModuleJumpGameSingle } from './modules/ChannelModuleJumpGameSingle';
import { ChannelModuleJumpGameReward } from './modules/ChannelModuleJumpGameReward';
import { ChannelModuleShortcut } from './modules/ChannelModuleShortcut';
import { ChannelModuleLinkShare } from './modules/ChannelModuleLinkShare';
import { ChannelModuleVideoRecorder } from './modules/ChannelModuleVideoRecorder';
import { ChannelModuleLaunchReward } from './modules/ChannelModuleLaunchReward';
import { ChannelModuleStyleAd } from './modules/ChannelModuleStyleAd';
import { ChannelModuleChannelMoreGameList } from './modules/ChannelModuleChannelMoreGameList';
import { ChannelModuleJoinQQGroup } from './modules/ChannelModuleJoinQQGroup';
import { ChannelModuleChannelFeedSubscribe } from './modules/ChannelModuleChannelFeedSubscribe';
import { ChannelModuleQvMoreGame, ChannelModuleMoreGameBox, ChannelModuleJumpGameList, ChannelModulePrivacyPolicy, ChannelModuleLeisure, ChannelModule4399Logo, ChannelModuleAgeInfo } from './modules/flagModules';
import { ChannelModuleGridAd, ChannelModuleRecommendation, ChannelModuleGameClub, ChannelModuleChannelMoreGameSingle } from './modules/hostWidgetModules';

/** Name and class of each, in their order of registration; the rows of `channel_module_db` name them. */
export const channelModules = Object.entries<ChannelModuleClass>({
  ChannelModuleGridAd,
  ChannelModuleQvMoreGame,
  ChannelModuleFavorite,
  ChannelModuleMoreGameBox,
  ChannelModuleSubscribe,
  ChannelModuleFollow,
  ChannelModuleJumpGameSingle,
  ChannelModuleJumpGameList,
  ChannelModuleJumpGameReward,
  ChannelModuleRecommendation,
  ChannelModuleShortcut,
  ChannelModuleLinkShare,
  ChannelModuleVideoRecorder,
  ChannelModulePrivacyPolicy,
  ChannelModuleLeisure,
  ChannelModuleLaunchReward,
  ChannelModuleStyleAd,
  ChannelModule4399Logo,
  ChannelModuleAgeInfo,
  ChannelModuleGameClub,
  ChannelModuleChannelMoreGameList,
  ChannelModuleChannelMoreGameSingle,
  ChannelModuleJoinQQGroup,
  ChannelModuleChannelFeedSubscribe,
});
