/*
 * Composes the home screen: a camp scene behind purses, a player card, two columns of feature
 * buttons, the stage card and four large page buttons. Reusable buttons are registered as
 * components in `parts`, while the areas of the screen are constants that the panel joins from
 * back to front. Positions are absolute, and `follow` rules tie groups to the centre, the right or
 * the bottom so that they keep their place on other screen sizes. The side columns share a step
 * and a top, which also place the channel's slots between them. Child names are what the running
 * code looks up.
 */
import type { ChildForm, ComponentForm, PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { ENTRY, ENTRY_SCALE, slotOf } from '../channelEntries';
import { cluster, FEATURE_BUTTON, featureButton, featureIcon, holder, OUTLINED } from '../homeKit';
import { button, glyph, PURSE, purse } from '../kit';
import { at, type Box, type More, row } from '../layout';
import { fade, imagesOf, picture, rect, sheetFor } from '../pictures';
import { backdrop, centred, image, richText, SCREEN, text } from '../placed';
import { COLOR } from '../skin';

/**
 * Three rings: an ink disc reaching to one unit from the edge, then the gradient face with a gold
 * stroke. For radius 42 the ink has radius 41 and the face 38, and the stroke covers 36.5 to 39.5,
 * which leaves a dark rim of 1.5. The picture has to be twice the radius in size.
 */
const medal = (id: string, radius: number): string =>
  `${fade(id, '#5d4a74', '#2b2033')}<circle cx="${radius}" cy="${radius}" r="${radius - 1}" fill="${COLOR.ink}"/>
  <circle cx="${radius}" cy="${radius}" r="${radius - 4}" fill="url(#${id})" stroke="#e9b566" stroke-width="3"/>`;

/**
 * The two medals pass different ids, since each id names the gradient that its face refers to.
 */
export const sheet = sheetFor('main', {
  medal: [picture(84, 84, medal('medal', 42))],
  largeMedal: [picture(108, 108, medal('largeMedal', 54))],
  card: [
    picture(
      72,
      72,
      rect([2, 2, 68, 68, 24], COLOR.ink, 'fill-opacity="0.78" stroke="#c9975a" stroke-width="2.5"'),
    ),
    28,
  ],
});
const own = imagesOf('main');

/**
 * `more` is spread last, so it can override the box or the kind as well as add gears.
 */
const loader = (name: string, box: Box, more: More = {}): ChildForm => ({
  name,
  kind: 'loader',
  box,
  ...more,
});

const CARD: [number, number] = [252, 104];
const PAGE_BUTTON: [number, number] = [148, 136];
/**
 * For everything at the foot of the screen, namely the stage card, the band and the page buttons;
 * they move with the bottom edge as one block.
 */
const LOW = { center: 'center', bottom: 'bottom' };
/**
 * For what stands at the right side: that column's buttons and the right-hand slots.
 */
const RIGHT: More = { follow: 'right' };
/**
 * Distance from one feature button to the next. The 6 repeats the `gap` of both column groups, so
 * the positions written by hand agree with those that the groups work out.
 */
const STEP = FEATURE_BUTTON[1] + 6;

const parts: ComponentForm[] = [
  {
    name: 'FeatureButton',
    type: 'label',
    size: FEATURE_BUTTON,
    pivot: [0.5, 0.5],
    children: [
      own('medal', [4, 2, 84, 84]),
      loader('icon', [10, 4, 72, 72]),
      centred('title', '', [0, 68, 92, 32], { fontSize: 22, ...OUTLINED }),
    ],
  },
  {
    name: 'PageButton',
    type: 'label',
    size: PAGE_BUTTON,
    pivot: [0.5, 0.5],
    children: [
      own('largeMedal', [20, 2, 108, 108]),
      loader('icon', [30, 8, 88, 88]),
      cluster(
        'lock',
        [26, 8, 96, 96],
        [
          image('dot', [-4, -4, 104, 104], { color: COLOR.ink, alpha: 0.66 }),
          ...at([24, 20, 48, 48], glyph('lock')),
        ],
      ),
      centred('title', '', [0, 94, 148, 42], { fontSize: 28, color: COLOR.gold, ...OUTLINED }),
    ],
  },
  {
    name: 'CustomMainPlayerInfo',
    size: CARD,
    pivot: [0.5, 0.5],
    controllers: { CC_ctrlHaveHead: ['0', '1'] },
    children: [
      own('card', [40, 10, 226, 86]),
      image('well', [10, 10, 84, 84]),
      loader('', [14, 14, 76, 76], { url: featureIcon('role'), gears: { show: ['CC_ctrlHaveHead', '0'] } }),
      loader('CC_loaderHead', [8, 8, 88, 88]),
      loader('CC_loaderKuang', [0, 0, 104, 104]),
      holder('CC_nodeEff', 52, 52),
      text('CC_labelName', '', [114, 16, 142, 34], { fontSize: 24, bold: true }),
      loader('', [110, 53, 34, 34], { url: '2d/icon/attribute/attack' }),
      text('CC_labelPower', '', [148, 50, 110, 40], { fontSize: 30, bold: true, color: COLOR.gold }),
    ],
  },
  {
    name: 'CustomMainOnline',
    size: [232, 72],
    pivot: [0.5, 0.5],
    controllers: { CC_ctrlGet: ['0', '1'] },
    children: [
      own('card', [24, 6, 190, 60]),
      loader('', [4, 0, 72, 72], { url: featureIcon('online') }),
      centred('', '领取奖励', [76, 16, 128, 40], {
        fontSize: 24,
        bold: true,
        color: COLOR.green,
        gears: { show: ['CC_ctrlGet', '0'] },
      }),
      centred('', '在线奖励', [76, 16, 128, 40], {
        fontSize: 24,
        bold: true,
        gears: { show: ['CC_ctrlGet', '1'] },
      }),
    ],
  },
  {
    name: 'CustomMainEnegry',
    size: FEATURE_BUTTON,
    pivot: [0.5, 0.5],
    controllers: { CC_ctrlGet: ['0', '1'], CC_ctrlBNoAd: ['false', 'true'] },
    children: [
      image('glow', [-18, -20, 128, 128], { gears: { show: ['CC_ctrlGet', '0'] } }),
      featureButton('', ['energy', '领体力'], [0, 0], { gears: { show: ['CC_ctrlGet', '0'] } }),
      featureButton('', ['energy', ' '], [0, 0], { alpha: 0.6, gears: { show: ['CC_ctrlGet', '1'] } }),
      centred('CC_labelTime', '', [0, 68, 92, 32], { fontSize: 20, ...OUTLINED }),
    ],
  },
];

/** It keeps to the middle of the screen, like the picture behind it. */
const scene: ChildForm = {
  box: [0, 0, ...SCREEN],
  follow: 'center',
  opaque: false,
  children: [
    cluster(
      'CC_buttonFiring',
      [612, 740, 104, 190],
      [
        holder('CC_nodeFiringSpine', 54, 158),
        centred('', '靶场', [6, 154, 92, 32], { fontSize: 22, ...OUTLINED }),
      ],
    ),
    holder('CC_nodeFire', 520, 884),
    holder('CC_nodeKaoRou', 520, 742),
    holder('CC_nodeSpine', 262, 912, { scale: 2.5 }),
  ],
};

/**
 * The purses sit in a box of their own that follows the centre, and the row is laid out in that
 * box's coordinates, hence the second box at 0, 0. The children of `CC_buttonVip` are part of the
 * panel and not a separate component, so their gears read the panel's `CC_ctrlBVipLock`: page 0
 * shows the level and its effect, page 1 the lock.
 */
const head: ChildForm[] = [
  {
    box: [16, 12, 688, PURSE[1]],
    follow: { center: 'center' },
    opaque: false,
    children: at(
      [0, 0, 688, PURSE[1]],
      row(['CC_nodeDiamondBar', 'CC_nodeCoinBar', 'CC_nodeEnergyBar'].map(purse), { gap: 26 }),
    ),
  },
  { name: 'CC_buttonPlayerInfo', src: 'ui://main/CustomMainPlayerInfo', box: [12, 84] },
  cluster(
    'CC_buttonVip',
    [286, 88, ...FEATURE_BUTTON],
    [
      holder('CC_nodeVipEffect', 46, 44, { scale: 0.45, gears: { show: ['CC_ctrlBVipLock', '0'] } }),
      featureButton('', ['vip', 'VIP'], [0, 0]),
      loader('CC_loaderLevel', [52, 0, 40, 40], { gears: { show: ['CC_ctrlBVipLock', '0'] } }),
      ...at([58, 2, 32, 32], glyph('lock', 32, { gears: { show: ['CC_ctrlBVipLock', '1'] } })),
    ],
  ),
  { name: 'nodeChannel', src: 'ui://main/CustomMainChannel', box: [6, 192], scale: ENTRY_SCALE },
];

/**
 * Name of the button, picture and caption, from top to bottom. The index gives the height, so
 * moving an entry moves its button.
 */
const RIGHT_BUTTONS = [
  ['CC_buttonFirstPay', 'FIRST_CHARGE_GIFT', '首充'],
  ['CC_buttonPay', 'PRIVILEGE_SHOP', '特权'],
  ['CC_buttonActivity', 'activity', '活动'],
  ['CC_buttonLottery', 'WISH_LOTTERY', '祈愿'],
  ['CC_buttonSign', 'SIGN', '签到'],
  ['CC_buttonTask', 'WAR_ORDER', '战令'],
] as const;
/**
 * Puts a child in the left column's group; a button without it would keep its place when others
 * are hidden and leave the column uneven.
 */
const LEFT: More = { group: 'CC_layoutLeft' };
/**
 * The left column, both columns of slots and the secret realm start from this height, so a change
 * moves all of them. The right column starts at 100 and is independent of it.
 */
const LEFT_TOP = 302;

/** Two columns, which close up around hidden buttons. */
const sides: ChildForm[] = [
  { name: 'CC_layoutRightTop', kind: 'group', layout: 'column', gap: 6, box: [616, 100] },
  ...RIGHT_BUTTONS.map(([name, icon, words], i) =>
    featureButton(name, [icon, words], [616, 100 + i * STEP], { group: 'CC_layoutRightTop', ...RIGHT }),
  ),
  { name: 'CC_buttonOnline', src: 'ui://main/CustomMainOnline', box: [388, 100] },
  { name: 'CC_layoutLeft', kind: 'group', layout: 'column', gap: 6, box: [12, LEFT_TOP] },
  featureButton('CC_buttonEmail', ['mail', '邮件'], [12, LEFT_TOP], LEFT),
  featureButton('CC_buttonWarehouse', ['WAREHOUSE', '仓库'], [12, LEFT_TOP + STEP], LEFT),
  featureButton('CC_buttonTeam', ['GOD_DEMON_TOWER', '神魔塔'], [12, LEFT_TOP + 2 * STEP], LEFT),
  { name: 'CC_buttonEnergy', src: 'ui://main/CustomMainEnegry', box: [12, LEFT_TOP + 3 * STEP], ...LEFT },
  cluster(
    'CC_buttonBuff1CL',
    [12, LEFT_TOP + 4 * STEP, 92, 124],
    [
      featureButton('', ['buff', '增益'], [0, 0]),
      centred('CC_labelBuff1CL', '', [0, 96, 92, 28], { fontSize: 20, color: COLOR.green, ...OUTLINED }),
    ],
    LEFT,
  ),
];

/** What must not scroll with the channel's strip, mostly the host's own widgets, lies inside the two columns. */
const channelSlots: ChildForm[] = [
  ...slotColumn(116, ['game_club', 'grid_ad', 'style_ad']),
  ...slotColumn(526, ['channel_more_game_single', 'recommendation', '4399_logo'], RIGHT),
];

/**
 * A function declaration is hoisted, so `channelSlots` can call it from above. The constants that
 * it reads are not usable early in this way and must stay ahead of that call.
 */
function slotColumn(x: number, moduleIds: readonly string[], more: More = {}): ChildForm[] {
  // The first slot lies 8 below the top of the left column, at 310, and the rest follow at the
  // columns' step. `more` comes last, so the right-hand slots can add their `follow`.
  return moduleIds.map((id, i) =>
    slotOf(id, { box: [x, LEFT_TOP + 8 + i * STEP, ...ENTRY], scale: ENTRY_SCALE, ...more }),
  );
}

/**
 * The ribbon and the stage number have negative heights, so they stand out above the card's upper
 * edge; clipping this box would cut them off. The cost is written directly below the fight button,
 * across the same width.
 */
const stageCard: ChildForm = {
  box: [20, 948, 680, 164],
  follow: LOW,
  children: [
    own('card', [0, 0, 680, 164]),
    image('ribbon', [14, -22, 170, 48]),
    centred('CC_labelStageNumber', '', [44, -18, 110, 36], { fontSize: 24, bold: true, color: COLOR.gold }),
    text('CC_labelStageName', '', [30, 28, 330, 54], { fontSize: 42, bold: true }),
    richText('CC_labelStageDesc', '', [30, 86, 330, 60], { fontSize: 22, leading: 2, color: COLOR.soft }),
    ...at([378, 18, 282, 96], button('CC_buttonFighting', '开始冒险', { fontSize: 40 })),
    centred('CC_labelCost', '', [378, 116, 282, 30], { fontSize: 22, color: COLOR.soft }),
  ],
};

/**
 * Button name, picture and caption, from left to right.
 */
const PAGES = [
  ['CC_buttonShop', 'SHOP', '商店'],
  ['CC_buttonRole', 'role', '角色'],
  ['CC_buttonProp', 'PROP', '道具'],
  ['CC_buttonExplore', 'EXPLORE', '探索'],
] as const;

/**
 * The buttons start at 28, 200, 372 and 544, which leaves 24 between widths of 148; a fifth would
 * need a smaller step. The band comes first so that it lies behind them, and it reaches far past
 * both sides to cover wider screens.
 */
const foot: ChildForm[] = [
  image('band', [-240, 1170, 1200, 300], { follow: LOW }),
  ...PAGES.map(
    ([name, icon, words], i): ChildForm => ({
      name,
      src: 'ui://main/PageButton',
      icon: featureIcon(icon),
      text: words,
      box: [28 + 172 * i, 1124],
      follow: LOW,
    }),
  ),
];

/**
 * `CC_transNudge` shakes the fight button through -4, 4, -3, 2 and 0 degrees in steps of 0.1 s.
 * The closing 0 matters, since any other last value would leave the button tilted. The children
 * run from back to front: the backdrop must stay first, and the foot lies over whatever reaches
 * down to it.
 */
const main: PackageForm = {
  name: 'main',
  dependencies: ['base'],
  items: [
    ...sheet.images,
    { name: 'nightCamp', kind: 'image', file: 'ui/home/nightCamp', size: [960, 1680] },
    ...parts,
    {
      name: 'PanelMain',
      size: SCREEN,
      controllers: { CC_ctrlBVipLock: ['0', '1'] },
      transitions: {
        CC_transNudge: {
          tracks: [-4, 4, -3, 2, 0].map((to, i) => ({
            target: 'CC_buttonFighting',
            prop: 'rotation',
            to,
            at: i * 0.1,
            for: 0.1,
          })),
        },
      },
      children: [
        backdrop('ui://main/nightCamp'),
        scene,
        ...head,
        ...sides,
        ...channelSlots,
        stageCard,
        {
          src: 'ui://customSecretRealm/CustomSecretRealm',
          name: 'secretRealm',
          box: [220, LEFT_TOP + 8],
        },
        ...foot,
      ],
    },
  ],
};
export default main;
