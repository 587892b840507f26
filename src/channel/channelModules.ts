import type { ChannelModuleClass } from './ChannelManager';
import { ChannelModuleChannelFeedSubscribe } from './modules/ChannelModuleChannelFeedSubscribe';
import { ChannelModuleChannelMoreGameList } from './modules/ChannelModuleChannelMoreGameList';
import { ChannelModuleFavorite } from './modules/ChannelModuleFavorite';
import { ChannelModuleFollow } from './modules/ChannelModuleFollow';
import { ChannelModuleJoinQQGroup } from './modules/ChannelModuleJoinQQGroup';
import { ChannelModuleJumpGameReward } from './modules/ChannelModuleJumpGameReward';
import { ChannelModuleJumpGameSingle } from './modules/ChannelModuleJumpGameSingle';
import { ChannelModuleLaunchReward } from './modules/ChannelModuleLaunchReward';
import { ChannelModuleLinkShare } from './modules/ChannelModuleLinkShare';
import { ChannelModuleShortcut } from './modules/ChannelModuleShortcut';
import { ChannelModuleStyleAd } from './modules/ChannelModuleStyleAd';
import { ChannelModuleSubscribe } from './modules/ChannelModuleSubscribe';
import { ChannelModuleVideoRecorder } from './modules/ChannelModuleVideoRecorder';
import {
  ChannelModule4399Logo,
  ChannelModuleAgeInfo,
  ChannelModuleJumpGameList,
  ChannelModuleLeisure,
  ChannelModuleMoreGameBox,
  ChannelModulePrivacyPolicy,
  ChannelModuleQvMoreGame,
} from './modules/flagModules';
import {
  ChannelModuleChannelMoreGameSingle,
  ChannelModuleGameClub,
  ChannelModuleGridAd,
  ChannelModuleRecommendation,
} from './modules/hostWidgetModules';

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
