import { ItemManager } from '../items/ItemManager';
import { AdManager } from '../net/AdManager';
import { AluManager } from '../net/AluManager';
import { CopManager } from '../net/CopManager';
import { mgrNetworkWebSocket } from '../net/mgrNetworkWebSocket';
import { NativeBridge } from '../net/NativeBridge';
import { SdkBridgeQVSDKV7 } from '../net/SdkBridgeQVSDKV7';
import { StatisticalManager } from '../net/StatisticalManager';
import { Guide } from '../ui/feedback/Guide';
import { GuideManager } from '../ui/feedback/GuideManager';
import { TipManager } from '../ui/feedback/TipManager';
import { I18nManager } from './I18nManager';
import { RecordManager } from './RecordManager';

/** The framework's parts in the order in which they come up; the channel's modules stand in between. */
export const BEFORE_MODULES = [
  'CopManager',
  'RecordManager',
  'NativeBridge',
  'TipManager',
  'AluManager',
  'ItemManager',
  'GuideManager',
  'SdkBridgeQVSDKV7',
  'I18nManager',
  'ChannelManager',
] as const;
export const AFTER_MODULES = ['StatisticalManager', 'AdManager'] as const;
/** What the game needs of the framework beside them. */
type Others = 'Guide' | 'mgrNetworkWebSocket';

type PartName = (typeof BEFORE_MODULES)[number] | (typeof AFTER_MODULES)[number] | Others;

/** Those that are built; a new one adds its line here. */
export const frameworkParts: Partial<Record<PartName, any>> = {
  AdManager,
  AluManager,
  CopManager,
  Guide,
  GuideManager,
  I18nManager,
  ItemManager,
  mgrNetworkWebSocket,
  NativeBridge,
  RecordManager,
  SdkBridgeQVSDKV7,
  StatisticalManager,
  TipManager,
};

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

const MODULES: Partial<Record<(typeof MODULE_ORDER)[number], new (...args: any[]) => unknown>> = {};

/** Name and class of each; the rows of `channel_module_db` name them. */
export const channelModules = MODULE_ORDER.flatMap((name) => (MODULES[name] ? [[name, MODULES[name]]] : []));
