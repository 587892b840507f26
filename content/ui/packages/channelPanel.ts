import type { PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { OUTLINED } from '../homeKit';
import {
  button,
  card,
  cellWidth,
  DIALOG_WIDTH,
  dialog,
  glyph,
  grid,
  heading,
  icon,
  item,
  LEFT,
  list,
  note,
  paragraph,
  picture,
  SMALL,
  section,
  signed,
  stamp,
  steps,
  well,
  widget,
} from '../kit';
import { byPage, layers, node, type Piece, piece, pinned, row } from '../layout';
import { COLOR } from '../skin';

const DIAMOND = '2d/icon/item/diamond';

/**
 * Shows a badge from the channel package at 112 square. The name must be a key of that package's
 * sheet, such as feed or news.
 */
const sign = (name: string): Piece => picture(`ui://channel/${name}`, { width: 112, height: 112 });
/**
 * Centred body text that reserves two lines by default. Text broken with <br/> fills both; the
 * shortcut dialog passes 1 because its sentence stands on a single line.
 */
const words = (name: string, text: string, lines = 2): Piece =>
  paragraph(name, text, lines, { align: 'center', fontSize: 28 });
/**
 * The declining button, kept dark so that the button beside it stands out. It takes a name because
 * each dialog wires up its own.
 */
const later = (name: string): Piece => button(name, '以后再说', { key: 'Dark' });

/**
 * Page names are the contract with whoever drives the controllers: CC_stateSubscribeCtrl has none,
 * subscribe, reward and obtained, and cc_ctrlBCanReward uses the words false and true.
 * PanelSideReward has two independent controllers, one choosing the steps for the platform, the
 * other the button for the progress made, so any pairing can occur. In CustomJumpGameRewardItem
 * the empty cc_button comes last in the layers and so lies over the whole card to take the tap.
 * Its shake goes to -8, 8 and 0 degrees, 0.1 seconds each, ending upright after 0.3.
 */
const channelPanel: PackageForm = {
  name: 'channelPanel',
  dependencies: ['base', 'channel', 'itemEff'],
  items: [
    dialog({ name: 'PanelSubscribe', title: '订阅有礼', hint: true }, [
      words('', '订阅游戏动态，体力回满和新活动都不错过。<br/>首次订阅即可领取：'),
      well(row([icon('CC_loaderIcon', 112), heading('CC_labelAmount', '', { width: 130, fontSize: 44 })])),
      byPage('CC_stateSubscribeCtrl', {
        none: note('', '暂未获取到订阅状态'),
        subscribe: button('CC_buttonSubscribe', '立即订阅'),
        reward: button('CC_buttonObtain', '领取奖励', { key: 'Green' }),
        obtained: stamp('已领取'),
      }),
    ]),
    dialog(
      {
        name: 'PanelChannelFeedSubscribe',
        title: '动态提醒',
        titleName: 'cc_labelTitle',
        close: 'cc_buttonClose',
      },
      [
        sign('feed'),
        words('cc_labeContent', '订阅之后，体力回满或有新活动时，<br/>会在推荐流里提醒你。'),
        button('cc_buttonSubscrie', '立即订阅'),
      ],
    ),
    dialog({ name: 'PanelSubscribe2', title: '更新提醒' }, [
      sign('news'),
      words('cc_labeContent', '订阅之后，有新内容上线时，<br/>会发消息告诉你。'),
      row([later('cc_buttonCancel'), button('cc_buttonSubscribe', '立即订阅')]),
    ]),
    dialog({ name: 'PanelFollow', title: '关注我们', close: 'cc_buttonCancel' }, [
      layers(
        [
          sign('people'),
          pinned(button('cc_buttonFollowKuaishou', '', { ...SMALL, key: 'Dark', width: 200 }), [1, 1]),
        ],
        { width: undefined },
      ),
      words('cc_labeContent', '关注官方账号，新活动和更新，<br/>第一时间就能知道。'),
      button('cc_buttonFollow', ''),
    ]),
    dialog({ name: 'PanelShortcut', title: '添加到桌面', hint: true }, [
      words('cc_labeContent', '把游戏添加到桌面，下次一点就能出发。', 1),
      well(
        byPage('cc_ctrlBCanReward', {
          false: layers([sign('desktop')], { width: undefined }),
          true: row([heading('', '首次添加奖励', { width: 200, fontSize: 30 }), item('cc_nodeItem')], {
            gap: 24,
          }),
        }),
      ),
      row([later('cc_buttonCancel'), button('cc_buttonInstall', '立即添加')]),
    ]),
    dialog({ name: 'PanelShortcut2', title: '收藏游戏' }, [
      well(steps('点击右上角的「···」', '选择「添加到我的小程序」', '下次从列表里直接进入')),
      button('cc_buttonOk', '知道了'),
    ]),

    widget(
      {
        name: 'CustomJumpGameRewardItem',
        width: cellWidth(3, DIALOG_WIDTH),
        transitions: {
          cc_transShake: {
            tracks: [-8, 8, 0].map((to, i) => ({
              target: 'cc_loaderIcon',
              prop: 'rotation',
              to,
              at: i / 10,
              for: 0.1,
            })),
          },
        },
      },
      layers(
        [
          card(icon('cc_loaderIcon', 120, { pivot: [0.5, 0.5] })),
          pinned(signed(icon('cc_loaderRewardIcon', 40), 'cc_labelRewardAmount', 3, OUTLINED), [0.5, 1]),
          pinned(picture('ui://base/tick', { name: 'cc_labelReceivedFlag', width: 64, height: 64 }), [1, 0]),
          piece({ name: 'cc_button', children: [] }),
        ],
        { width: undefined },
      ),
    ),
    dialog({ name: 'PanelJumpGameReward', title: '试玩推荐', hint: true }, [
      note('', '点击图标，去试玩这些游戏吧'),
      grid('cc_list', 'ui://channelPanel/CustomJumpGameRewardItem', { height: 412 }),
    ]),

    dialog({ name: 'PanelWeiXinStartReward', title: '每日入口礼', hint: true }, [
      well(steps('把游戏添加到侧边栏', '每天从侧边栏进入游戏', '累计天数，领取每日奖励')),
      signed(icon('', 72, { url: DIAMOND }), 'CC_labelRewardAmount', 6, {
        text: '血晶、体力等你拿',
        color: COLOR.gold,
        width: 240,
      }),
    ]),
    widget(
      { name: 'CustomStartRewardItem', width: DIALOG_WIDTH },
      card(
        row([
          heading('CC_labelTitle', '', { ...LEFT, fontSize: 30 }),
          signed(icon('CC_loaderIcon', 72), 'CC_labelAmount', 3, { bold: true }),
          layers([
            node('CC_nodeReceived', stamp('已领取')),
            node('CC_nodeNoReward', row([glyph('lock', 32), note('', '未达成', { width: 84 })], { gap: 4 })),
            button('CC_buttonReceive', '领取', { ...SMALL, key: 'Green' }),
          ]),
        ]),
      ),
    ),
    dialog({ name: 'PanelWeiXinStartLogin', title: '每日入口礼', hint: true }, [
      note('', '每天从侧边栏进入游戏，即可累计一天'),
      list('CC_listReward', 'ui://channelPanel/CustomStartRewardItem', { height: 336 }),
    ]),

    dialog({ name: 'PanelSideReward', title: '入口有奖', hint: true }, [
      card(row([icon('CC_loaderIcon', 88), heading('CC_labelGameName', '', LEFT)])),
      well(
        byPage('CC_ctrlSideRewardChannel', {
          douyin: steps('点击下方的「前往侧边栏」', '在侧边栏里找到上面的图标', '点击图标回到游戏，领取奖励'),
          kuaishou: steps(
            '点击下方的「前往侧边栏」',
            '在「常用」里找到上面的图标',
            '点击图标回到游戏，领取奖励',
          ),
          bilibili: steps(
            '点击下方的「前往侧边栏」',
            '在「最近玩过」里找到上面的图标',
            '点击图标回到游戏，领取奖励',
          ),
        }),
      ),
      section('奖励'),
      item('CC_nodeItem'),
      byPage('CC_ctrlSideRewardPage', {
        needFinish: button('CC_buttonGo', '前往侧边栏'),
        canReward: button('CC_buttonReward', '领取奖励', { key: 'Green' }),
        obtained: button('CC_buttonFinished', '已领取', { key: 'Dark' }),
      }),
    ]),
  ],
};
export default channelPanel;
