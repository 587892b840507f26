import type { ChildForm, ComponentForm, PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { badge, badgeOf, captionOf, dot, drawn, ENTRY, filled } from '../channelEntries';
import { sheetFor } from '../pictures';
import { centred, image } from '../placed';

/**
 * Taken apart by position, so the names and the hex values must stay in the same order.
 */
const [RED, ORANGE, GREEN, BLUE, VIOLET] = ['#cf4a40', '#dd8a2c', '#469a4e', '#3d83cc', '#8560c4'];

/**
 * Glyphs are drawn around 0,0 and stay within about 20 units of it, which lets one glyph serve
 * several badges. GIFT appears in red as gift and in orange as trial.
 */
const GIFT =
  filled('M-15,-7 H-2 V0 H-15Z M2,-7 H15 V0 H2Z M-12,3 H-2 V16 H-12Z M2,3 H12 V16 H2Z') +
  drawn('M0,-9 L-7,-15 M0,-9 L7,-15');
/**
 * Used for both bell and feed, so an edit here changes two entries that differ by colour alone.
 */
const BELL = filled('M-15,9 Q-10,4 -10,-4 A10,11 0 0 1 10,-4 Q10,4 15,9Z') + dot(0, 14, 4);
const PAD = filled(
  'M-10,-10 H10 Q16,-10 18,8 Q17,15 10,11 L6,6 H-6 L-10,11 Q-17,15 -18,8 Q-16,-10 -10,-10Z M-10,-6 v3 h-3 v3 h3 v3 h3 v-3 h3 v-3 h-3 v-3Z M6,-4 h5 v5 h-5Z',
);
const PEOPLE =
  dot(-6, -7, 6) + dot(9, -5, 5) + filled('M-17,14 A11,12 0 0 1 5,14Z M8,14 Q8,6 4,3 A10,11 0 0 1 18,14Z');
/**
 * The dots and the line share the points 9,-11, -10,0 and 9,11; move one and the other must
 * follow.
 */
const SHARE = dot(9, -11, 5) + dot(-10, 0, 5) + dot(9, 11, 5) + drawn('M9,-11 L-10,0 L9,11');

/**
 * Renaming a key breaks the addresses built from it, here and in the channelPanel package, which
 * shows feed, news, people and desktop. The three dots of club, at x -8, 0 and 8, are painted in
 * the badge's own green so that they look like holes; a new badge colour has to be given to them
 * as well.
 */
export const sheet = sheetFor('channel', {
  gift: badge(RED, GIFT),
  trial: badge(ORANGE, GIFT),
  desktop: badge(BLUE, drawn('M-10,-15 H10 V15 H-10Z M0,-5 V5 M-5,0 H5')),
  share: badge(GREEN, SHARE),
  bell: badge(ORANGE, BELL),
  news: badge(VIOLET, filled('M-15,-5 H-6 L9,-15 V15 L-6,5 H-7 V14 H-13 V5 H-15Z') + drawn('M15,-4 V4')),
  feed: badge(BLUE, BELL),
  people: badge(BLUE, PEOPLE),
  service: badge(
    VIOLET,
    drawn('M-12,4 V-2 A12,12 0 0 1 12,-2 V8 Q11,15 1,15') + filled('M-16,-1 h8 v11 h-8Z M8,-1 h8 v11 h-8Z'),
  ),
  club: badge(
    GREEN,
    filled('M-15,-12 H15 V9 H0 L-9,16 V9 H-15Z') + [-8, 0, 8].map((x) => dot(x, -1, 2.5, GREEN)).join(''),
  ),
  games: badge(VIOLET, PAD),
  makers: badge(ORANGE, PAD),
  box: badge(
    GREEN,
    filled('M-14,-14 h12 v12 h-12Z M2,-14 h12 v12 h-12Z M-14,2 h12 v12 h-12Z M2,2 h12 v12 h-12Z'),
  ),
  cup: badge(
    GREEN,
    filled('M-14,-4 H9 V6 Q9,14 -2,14 Q-14,14 -14,6Z') + drawn('M9,-1 Q20,2 9,8 M-7,-10 V-15 M2,-10 V-15'),
  ),
  shield: badge(BLUE, drawn('M0,-15 L13,-10 Q14,9 0,16 Q-14,9 -13,-10Z M-5,0 L-1,4 L6,-4')),
  recordStart: badge(BLUE, filled('M-16,-10 H6 V10 H-16Z M8,-3 L17,-9 V9 L8,3Z')),
  recordStop: badge(RED, filled('M-10,-10 H10 V10 H-10Z')),
  recordShare: badge(ORANGE, drawn('M0,6 V-14 M-8,-7 L0,-15 L8,-7 M-13,3 V13 H13 V3')),
});

/**
 * Prefixes the component name, so 'QQ' becomes CustomChannelSlotUiQQ. The size falls back to
 * ENTRY; JumpGameList passes 96 by 96 instead, to match the box of its lists.
 */
const slotUi = (name: string, children: ChildForm[], size = ENTRY): ComponentForm => ({
  name: `CustomChannelSlotUi${name}`,
  size,
  opaque: false,
  children,
});

/**
 * The badge itself bears the name cc_button here, with no pressed look of its own.
 */
const withImage = (name: string, picture: string, words: string) =>
  slotUi(name, [badgeOf('cc_button', picture), captionOf(words)]);

/**
 * Uses the BadgeButton component in place of a bare badge, so the picture fades to 0.7 alpha while
 * the button is down. The child keeps the name cc_button, as in withImage.
 */
const withButton = (name: string, picture: string, words: string) =>
  slotUi(name, [
    {
      name: 'cc_button',
      src: 'ui://channel/BadgeButton',
      icon: `ui://channel/${picture}`,
      box: [0, 0, 56, 56],
    },
    captionOf(words),
  ]);

/**
 * Scrolls along the same axis as it lays out. JumpGameList holds one list of each direction in the
 * same box, one over the other.
 */
const gameList = (name: string, layout: 'row' | 'column'): ChildForm => ({
  name,
  kind: 'list',
  row: 'ui://channel/CustomJumpGameIcon',
  layout,
  gap: 16,
  box: [0, 0, 96, 96],
  follow: 'fill',
  scroll: { type: layout === 'row' ? 'horizontal' : 'vertical', bars: 'hidden' },
});

/**
 * The jump icon's shake turns it to -10, 10, -6 and back to 0 degrees, starting at 0, 0.1, 0.2 and
 * 0.3 seconds. Movement is over at 0.4, and the length of 3 leaves the rest as a pause. The last
 * step must end at 0 or the icon stays tilted, and the centre pivot makes it turn on the spot.
 */
const channel: PackageForm = {
  name: 'channel',
  dependencies: ['base'],
  items: [
    ...sheet.images,
    {
      name: 'CustomChannelSlot',
      type: 'label',
      size: ENTRY,
      opaque: false,
      children: [
        {
          name: 'cc_graphBg',
          kind: 'graph',
          shape: 'rect',
          fill: '#0000007f',
          box: [0, 0, ...ENTRY],
          follow: 'fill',
        },
        centred('title', '', [0, 0, ...ENTRY], { fontSize: 12, follow: 'fill' }),
      ],
    },
    {
      name: 'BadgeButton',
      type: 'button',
      size: [56, 56],
      controllers: { button: ['up', 'down'] },
      children: [
        {
          name: 'icon',
          kind: 'loader',
          box: [0, 0, 56, 56],
          gears: { look: { by: 'button', pages: { down: { alpha: 0.7 } } } },
        },
      ],
    },
    {
      name: 'CustomJumpGameIcon',
      size: [56, 56],
      children: [
        { name: 'cc_loaderIcon', kind: 'loader', box: [0, 0, 56, 56], pivot: [0.5, 0.5], follow: 'fill' },
        { name: 'cc_button', children: [], box: [0, 0, 56, 56], follow: 'fill' },
      ],
      transitions: {
        cc_transShake: {
          length: 3,
          tracks: [-10, 10, -6, 0].map((to, i) => ({
            target: 'cc_loaderIcon',
            prop: 'rotation',
            to,
            at: i / 10,
            for: 0.1,
          })),
        },
      },
    },

    withImage('LaunchReward', 'gift', '入口有奖'),
    withImage('Shortcut', 'desktop', '添加桌面'),
    withImage('LinkShare', 'share', '分享'),
    withImage('QQ', 'people', '玩家群'),
    withImage('JumpGameReward', 'trial', '试玩推荐'),
    withImage('ChannelMoreGameList', 'games', '更多游戏'),
    withImage('MoreGameBox', 'box', '游戏盒子'),
    withImage('Leisure', 'cup', '休闲专区'),
    withImage('PrivacyPolicy', 'shield', '隐私政策'),
    withButton('Subscribe', 'bell', '体力提醒'),
    withButton('Subscribe2', 'news', '更新提醒'),
    withButton('ChannelFeedSubscribe', 'feed', '动态提醒'),
    withButton('QvMoreGame', 'makers', '同厂佳作'),
    slotUi('GameClub', [badgeOf('', 'club'), captionOf('游戏圈')]),
    slotUi('4399Logo', [
      image('veil', [0, 12, 56, 32], { alpha: 0.6 }),
      captionOf('小游戏', { box: [0, 17, 56, 22] }),
    ]),
    slotUi('VideoRecorder', [
      badgeOf('cc_buttonStart', 'recordStart'),
      badgeOf('cc_buttonStop', 'recordStop'),
      badgeOf('cc_buttonShare', 'recordShare'),
      captionOf('录屏'),
    ]),
    slotUi('JumpGameSingle', [
      { name: 'cc_jumpGameIcon', src: 'ui://channel/CustomJumpGameIcon', box: [0, 0, 56, 56] },
      captionOf('好玩推荐'),
    ]),
    slotUi(
      'JumpGameList',
      [gameList('cc_listHorizontal', 'row'), gameList('cc_listVertical', 'column')],
      [96, 96],
    ),
  ],
};
export default channel;
