/** What each channel calls itself. */
export const ChannelName = {
  toutiao: 'toutiao',
  douyin: 'douyin',
  baidu: 'baidu',
  oppo: 'oppoqg',
  funheadline: 'funheadline',
  game4399: '4399minigame',
  huawei: 'huawei',
  iqiyi: 'iqiyi',
  kaixin: 'kaixin',
  qq: 'qq',
  weixin: 'weixin',
  xiaomi: 'xiaomiqg',
  uc: 'uc',
  vivo: 'vivo',
  kuaishou: 'kuaishou',
  bilibili: 'bilibili',
  debug: 'debug',
} as const;
/**
 * A union of the values above, not of the keys: 'oppoqg' fits, 'oppo' does not. Type and constant
 * share one name and one import.
 */
export type ChannelName = (typeof ChannelName)[keyof typeof ChannelName];
