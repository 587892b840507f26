/** What the channel says of itself before any login. */
export interface BaseChannelInfo {
  gameName: string;
  gameId: string;
  gameLanguage: string;
  channelName: string;
  appName: string;
  isShowLicenceInfo: boolean;
  licenceInfo: string;
  isShowAgeLevelInfo: boolean;
  ageLevelInfo: string;
  /**
   * The only text here whose default is not empty: '12' when the host sends none.
   */
  ageLevelMin: string;
  isStartGameByTouch: boolean;
  isSupportUserCloudStorage: boolean;
  /**
   * Typed as null alone, and baseChannelInfo fills in nothing else.
   */
  enter_levelId: null;
  loginMethods: { id: string; [more: string]: unknown }[];
  isSupportScanQrcodeLogin: any;
}

/**
 * `||` replaces every falsy value, so null and 0 also become the default. The flags go by
 * truthiness: the text 'false' would count as true. `data` itself must not be null or undefined.
 */
export function baseChannelInfo(data: any): BaseChannelInfo {
  return {
    gameName: data.gameName || '',
    gameId: data.gameId || '',
    gameLanguage: data.gameLanguage || '',
    channelName: data.channelName || '',
    appName: data.appName || '',
    isShowLicenceInfo: !!data.isShowLicenceInfo,
    licenceInfo: data.licenceInfo || '',
    isShowAgeLevelInfo: !!data.isShowAgeLevelInfo,
    ageLevelInfo: data.ageLevelInfo || '',
    ageLevelMin: data.ageLevelMin || '12',
    isStartGameByTouch: !!data.isStartGameByTouch,
    isSupportUserCloudStorage: !!data.isSupportUserCloudStorage,
    enter_levelId: null,
    loginMethods: data.loginMethods || [],
    isSupportScanQrcodeLogin: data.isSupportScanQrcodeLogin || false,
  };
}

/** Fields that are taken over as the host sends them. A missing one stays missing. */
const TAKEN_OVER = [
  'cardType',
  'isThirdExit',
  'isAbout',
  'isMoreGame',
  'isQVMoreGame',
  'isShowUrlAdIcon',
  'isJumpLeisureEnabled',
  'isShareEnabled',
  'isUseSdkRank',
  'isSupportRecordShare',
  'isSupportClipboardData',
  'isSupportInstallShortcut',
  'isSupportFindMinigames',
  'isSupportRecommendationBtn',
  'is4399Watermark',
  'isNewUser',
  'isSupportChannelMoreGameBox',
  'isSupportFollowOfficialAccount',
  'isSupportHalloween',
  'isSupportGridAd',
  'isSupportFavoriteGuide',
  'isSupportContentSecurityCheck',
  'isSupportSubscribe',
  'isSupportLaunchReward',
  'isSupportWXGameClub',
  'isSupportVibrate',
  'isSupportOpenData',
  'isSupportOpenAppStore',
  'isSupportChannelMoreGame',
  'isSupportChannelFeedSubscribe',
  'isLaunchGameFromChannelFeed',
  'channelFeedGameChannel',
  'channelFeedGameScene',
  'channelFeedGameSubScene',
  'isSupportOpenInviteComment',
  'isSupportFeedback',
  'isSupportUserInfo',
  'sdcardPath',
  'packageVersion',
  'copChannelId',
  'qvsdkVersion',
  'cdkChannelId',
  'uuid',
  'channelUserId',
  'isSupportJoinGroup',
  'isSupportScanQrcodeLogin',
  'isSupportScanQrcode',
  'isSupportChannelCustomerService',
] as const;

/**
 * The optional fields are derived from TAKEN_OVER, so a name added to that list appears here by
 * itself. This needs the list's `as const`; without it the names would widen to string.
 */
export type ChannelInfo = { [K in (typeof TAKEN_OVER)[number]]?: any } & {
  isPayEnabled: any;
  customerServiceInfo: any;
  findmeImageUrl: any;
  /**
   * `gameId` holds what the host calls `index`.
   */
  jumpInfo: { gameId: any; url: any }[];
  channelName: string;
};

export function channelInfo(data: any, base?: BaseChannelInfo): ChannelInfo {
  const record: Record<string, unknown> = {};
  // Only undefined is skipped: null, false and 0 are taken over as they are.
  for (const name of TAKEN_OVER) if (data[name] !== undefined) record[name] = data[name];
  // A missing or null isPayEnabled counts as true, while false stays false. Of the customer
  // service entries only the first is kept. The channel name is the first non-empty candidate:
  // with no data.appName, an empty base.channelName and base.appName 'demo', it is 'demo'.
  return {
    ...record,
    isPayEnabled: data.isPayEnabled ?? true,
    customerServiceInfo: data.customerServiceInfo?.[0],
    findmeImageUrl: data.findMinigamesImageUrl,
    jumpInfo: (data.jumpInfo ?? []).map(({ index, url }: any) => ({ gameId: index, url })),
    channelName: data.appName || base?.channelName || base?.appName || 'debug',
  };
}
