/*
 * Decides which commands put a sheet before the player and how it is worded. An entry gets the
 * command's data and the host, so it can look at the host's features or products at that moment,
 * and returns a Sheet, or false when this call needs none. Sheets are plain data: nothing here
 * draws them or acts on the player's decision.
 */
import type { Data } from './answers';
import { OTHER_GAMES } from './channelFeatures';
import type { Sheet } from './HostScreen';
import type { HostSdk } from './HostSdk';

/**
 * False is for a single call, not for the command: openAdv has a sheet for the type video and none
 * for another type.
 */
type SheetOf = (data: Data, host: HostSdk) => Sheet | false;

const sheet = (title: string, text: string, confirm: string, result?: string): Sheet => ({
  title,
  text,
  confirm,
  result,
});
/**
 * A page has no result, and bOnlyShown marks it apart from the sheets that ask something.
 */
const page = (title: string): Sheet => ({
  ...sheet(title, '这里是渠道自己的页面。', '返回游戏'),
  bOnlyShown: true,
});

/** The commands that the host answers only once the player has decided, by their names. */
export const SHEETS: Readonly<Record<string, SheetOf | undefined>> = {
  '/c/openAdv': ({ type }) =>
    type === 'video' && {
      ...sheet('激励视频', '模拟的广告：看完即可领取奖励。', '看完了', '/c/rewardAdvResult'),
      shown: '/c/openAdvResult',
    },
  '/c/onlinePay': ({ payId }, { products }) => {
    // The price is divided by 100 for display, so 600 reads as 6元. A payId that products does not
    // hold still gets a sheet, with the bare id in place of name and price.
    const product = products[payId];
    const what = product ? `${product.proName}，${product.price / 100}元` : `商品 ${payId}`;
    return sheet('收银台', `模拟的支付（${what}），不会扣款。`, '确认支付');
  },

  '/c/openShare': () => sheet('分享给好友', '模拟的分享，不会发出任何内容。', '发送', '/c/shareResult'),
  '/c/shareTeamInvitation': () => sheet('邀请好友组队', '模拟的邀请，不会发出任何内容。', '发送'),
  '/c/shareGameVideo': () => sheet('发布录屏', '模拟的发布，不会发出任何内容。', '发布'),

  '/c/getUserInfoMsg': (_, { channel, features }) =>
    !!channel.can?.includes('isSupportUserInfo') &&
    !features.bUserInfoAllowed &&
    sheet('用户信息', '允许游戏使用你的昵称和头像？', '允许'),
  '/c/scanQrcode': () => sheet('扫一扫', '模拟的扫码，不会登录任何设备。', '扫到了'),

  '/c/addSubscribe': () => sheet('订阅消息', '允许游戏向你发送一次提醒？', '允许'),
  '/c/requestChannelFeedSubscribe': () => sheet('订阅动态', '允许游戏在推荐流中提醒你？', '允许'),
  '/c/followOfficialAccount': () => sheet('关注官方账号', '获取最新的活动与礼包消息。', '关注'),
  '/c/installShortcut': () => sheet('添加到桌面', '在桌面创建游戏的快捷方式？', '添加'),
  '/c/addGameToMyFavorite': ({ content }, { features }) =>
    !features.bFavorite && sheet('收藏游戏', content, '添加'),
  '/c/joinGroup': ({ index }) => sheet('加入群聊', `官方玩家 ${index} 群`, '加入'),
  '/c/joinQqGroup': ({ index }) => sheet('加入群聊', `官方玩家 ${index} 群`, '加入'),
  '/c/navigateLaunchRewardScene': () => sheet('侧边栏', '最近玩过：勇者闯关', '从这里进入'),
  '/c/jumpOtherGame': ({ gameIndex }) =>
    sheet('打开其他游戏', `即将打开「${OTHER_GAMES[gameIndex]?.name}」`, '允许'),

  '/c/showChannelMoreGame': ({ type }) => type === 'table' && page('更多游戏'),
  '/c/openChannelMoreGameBox': () => page('游戏盒子'),
  '/c/openQvMoreGame': () => page('同厂佳作'),
  '/c/jumpLeisureSubject': () => page('休闲专区'),
  '/c/openAdvancedSetting': () => page('隐私政策'),
  '/c/openChannelCustomerService': () => page('联系客服'),
  '/c/exitGame': () => page('已退出游戏'),
};
