type ModuleClass = new (...args: any[]) => unknown;

interface ChannelPart {
  DEBUG_VIEW: boolean;
  init(): void;
  reigsterModuleClass(name: string, type: ModuleClass): void;
}

/** The channel manager takes its place here once it is built; start-up names all other parts itself. */
export const frameworkParts: { ChannelManager?: ChannelPart } = {};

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

const MODULES: Partial<Record<(typeof MODULE_ORDER)[number], ModuleClass>> = {};

/** Name and class of each; the rows of `channel_module_db` name them. */
export const channelModules = MODULE_ORDER.flatMap((name) =>
  MODULES[name] ? [[name, MODULES[name]] as const] : [],
);
