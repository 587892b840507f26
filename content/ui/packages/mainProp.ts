/*
 * Builds the prop screens: the page with battle slots and owned props, the upgrade page, and the
 * dialogs for details, replacing, the shop, the draw box and its rates. The main panel holds
 * CustomMainPropPage, whose pane holds PropPageBody, where CC_ctrlPropPage picks the slots and
 * grid or the lottery notice. One prop cell serves the slots, the grid and the replace dialog, and
 * its CC_stateCtrl decides which pieces show. Components reach one another by name through url, so
 * a renamed item must be renamed at its uses too.
 */
import type { ComponentForm, PackageForm } from '../../../src/platform/toolkit/PackageForm';
import {
  AD,
  button,
  card,
  cellWidth,
  cost,
  costs,
  DIALOG_WIDTH,
  dialog,
  glyph,
  grid,
  heading,
  icon,
  item,
  itemRoom,
  LEFT,
  label,
  list,
  note,
  nothing,
  PAGE_WIDTH,
  page,
  pageHolder,
  pane,
  paragraph,
  part,
  picture,
  progress,
  purse,
  SMALL,
  section,
  stat,
  subPage,
  well,
  widget,
} from '../kit';
import { at, byPage, column, layers, middle, type Piece, piece, row, sized, space, when } from '../layout';
import { image, richText } from '../placed';
import { onSale } from '../shopKit';
import { COLOR } from '../skin';

/**
 * The first part is this package's own name, so it has to change along with the name in mainProp
 * below.
 */
const url = (name: string): string => `ui://mainProp/${name}`;
/**
 * Shared by the cell itself, the slots and the grid's width, so they stay in step. The pieces
 * inside propCell are placed by hand for 152 by 204 and would not follow a new size.
 */
const CELL: [number, number] = [152, 204];
/**
 * States in which the prop is drawn dimmed on the plain 'tab' backing instead of the plate and
 * glow of 'owned'.
 */
const LACKING = ['next', 'locked'];
/**
 * States that have a prop to draw, with its picture and name. In 'empty' and 'closed' only the
 * backing and a glyph show, and in 'unused' none of the state pieces do.
 */
const FILLED = ['owned', ...LACKING];

/**
 * Shows inner only on the given pages of CC_stateCtrl, at a box measured inside the cell. The
 * result is a list, so callers spread it into children.
 */
const state = (pages: string | string[], box: Parameters<typeof at>[0], inner: Parameters<typeof at>[1]) =>
  at(box, when('CC_stateCtrl', pages, inner));
const DIMMED = { greyed: true, alpha: 0.45 };

/**
 * Children are drawn in order: backings first, then the prop and its texts, then the selection
 * frame and the hold bar. CC_nodeClick comes last and covers the whole cell, so it lies above
 * every other piece. The controllers are listed by hand because the children are already plain
 * forms here. CC_transSelect fades the frame named 'target' from 1 to 0.3 in 0.35, then back to 1
 * by 0.7; it ends where it began, so it repeats without a jump.
 */
const propCell: ComponentForm = {
  name: 'CustomPropItem',
  size: CELL,
  controllers: {
    CC_stateCtrl: ['empty', 'owned', 'next', 'closed', 'unused', 'locked'],
    CC_ctrlChange: ['rest', 'target'],
    CC_ctrlProgress: ['rest', 'held'],
  },
  transitions: {
    CC_transSelect: {
      times: -1,
      tracks: [
        { target: 'target', prop: 'alpha', from: 1, to: 0.3, for: 0.35 },
        { target: 'target', prop: 'alpha', from: 0.3, to: 1, at: 0.35, for: 0.35 },
      ],
    },
  },
  children: [
    ...state(['empty', 'closed', ...LACKING], [0, 0, ...CELL], picture('ui://base/tab')),
    ...state('owned', [0, 0, ...CELL], picture('ui://base/plate')),
    ...state('owned', [6, 0, 140, 140], picture('ui://base/glow')),
    ...state('empty', [52, 78, 48, 48], glyph('plus', 48, { alpha: 0.35 })),
    ...state(
      FILLED,
      [26, 14, 100, 100],
      icon('CC_loaderProp', 100, {
        gears: { look: { by: 'CC_stateCtrl', pages: { next: DIMMED, locked: DIMMED } } },
      }),
    ),
    ...state(FILLED, [8, 116, 136, 36], label('CC_labelPropName', '', { fontSize: 24, bold: true })),
    ...state(
      'owned',
      [14, 156, 60, 34],
      label('CC_labelLevel', '', { ...LEFT, fontSize: 24, color: COLOR.gold, height: 34 }),
    ),
    ...state('owned', [78, 163, 20, 20], picture('ui://base/dot', { color: COLOR.blue })),
    ...state(
      'owned',
      [102, 156, 40, 34],
      label('CC_labelMpCost', '', { ...LEFT, fontSize: 24, color: COLOR.blue, height: 34 }),
    ),
    ...state('next', [6, 156, 140, 34], label('CC_labelUnlcokTip', '', { fontSize: 22, color: COLOR.green })),
    ...state(['closed', 'locked'], [60, 156, 32, 32], glyph('lock', 32)),
    ...at(
      [0, 0, ...CELL],
      when('CC_ctrlChange', 'target', picture('ui://base/selected', { name: 'target' })),
    ),
    ...at([12, 6, 128, 28], when('CC_ctrlProgress', 'held', progress('CC_progressClick', 'Green', 'Plain'))),
    { name: 'CC_nodeClick', box: [0, 0, ...CELL], children: [] },
  ],
};

/**
 * The number goes into the node's name and counts from 1. The page body and PanelReplace use the
 * same names, each within its own component.
 */
const slotCell = (n: number) => part(`CC_nodePropItem${n}`, url('CustomPropItem'), CELL);

/**
 * The grid is 4 * 152 + 24 = 632 wide: four cells and three gaps of 8. CC_nodeBlack comes after it
 * in the layers, so it darkens the grid when made visible, and being untouchable it does not take
 * the taps itself.
 */
const slotsAndGrid = column([
  card(
    column(
      [
        section('出战道具'),
        row([1, 2, 3, 4].map(slotCell), { gap: 8 }),
        row([
          note('', '道具总加成', { ...LEFT, fontSize: 26 }),
          label('CC_labelSpeName', '', { align: 'right', width: 260 }),
          label('CC_labelSpeValue', '', { ...LEFT, width: 130, bold: true, color: COLOR.green }),
        ]),
      ],
      { gap: 10 },
    ),
  ),
  note('', '长按道具，拖到上方栏位出战；点击道具可以升级'),
  layers([
    well(grid('CC_listProp', url('CustomPropItem'), { width: 4 * CELL[0] + 24 })),
    piece({
      name: 'CC_nodeBlack',
      kind: 'graph',
      fill: '#000000a0',
      radius: 16,
      visible: false,
      touchable: false,
    }),
  ]),
]);

/**
 * Takes the place of slotsAndGrid on the 'lottery' page of CC_ctrlPropPage, with a button for
 * going to the props.
 */
const lottery = middle(
  column([nothing('', '道具抽奖暂未开放'), button('CC_buttonPropPage', '查看道具')], { gap: 32 }),
);

/**
 * Only the plate and the description grow with the width. The text starts at 100 and leaves 16
 * free at the right, the same margin as before the star: a row 600 wide gives it 484, ending at
 * 584. The 'ahead' page fades the plate, swaps the star and softens the text, while the level
 * keeps its gold.
 */
const starRow = (name: string, width: number): ComponentForm => ({
  name,
  size: [width, 70],
  controllers: { CC_ctrlUnlcok: ['reached', 'ahead'] },
  children: [
    image('plate', [0, 0, width, 70], {
      name: 'CC_nodeBg',
      gears: { look: { by: 'CC_ctrlUnlcok', pages: { ahead: { alpha: 0.45 } } } },
    }),
    ...at(
      [16, 15, 40, 40],
      byPage('CC_ctrlUnlcok', { reached: glyph('star', 40), ahead: glyph('starOff', 40) }),
    ),
    ...at([60, 14, 40, 42], label('CC_labelLevel', '', { ...LEFT, bold: true, color: COLOR.gold })),
    richText('CC_labelDesc', '', [100, 18, width - 116, 34], {
      fontSize: 24,
      gears: { color: { by: 'CC_ctrlUnlcok', pages: { ahead: COLOR.soft } } },
    }),
  ],
});

/**
 * Shown on the 'shown' page of CC_ctrlShowSpeAtt; on 'hidden' the notice of the highest level
 * stands here instead.
 */
const nextStar = card(
  column(
    [
      row([
        icon('CC_loaderPropIcon2', 52),
        note('', '升级可得', { ...LEFT, fontSize: 26 }),
        label('CC_labelAttName', '', { align: 'right', width: 260 }),
        label('CC_labelAttValue', '', { ...LEFT, width: 120, bold: true, color: COLOR.green }),
      ]),
      costs('CC_nodeMaterialList'),
    ],
    { gap: 10 },
  ),
);

/**
 * A third of the dialog's room wide, as cellWidth works it out, so three fit side by side. At 320
 * high, two rows and a gap of 8 make the 648 given to CC_listShopItem.
 */
const good = widget(
  { name: 'CustomPropShopItem' },
  layers(
    [
      picture('ui://base/plate'),
      column(
        [
          label('CC_labelName', '', { fontSize: 26, bold: true, width: 164 }),
          onSale(item('CC_nodeItem'), 164),
          note('CC_labelBuyCount', '', { fontSize: 22, width: 164 }),
          button('CC_buttonBuy', '', { icon: '', width: 164, height: 72, fontSize: 28 }),
        ],
        { gap: 6 },
      ),
    ],
    { width: cellWidth(3, DIALOG_WIDTH), height: 320 },
  ),
);

/**
 * The caption is fixed, while the button's own words start empty. The width is passed as
 * undefined, so no fixed number is set here for the two buttons that share a row.
 */
const paidDraw = (name: string, caption: string, key: 'Blue' | 'Gold'): Piece =>
  column([note('', caption), button(name, '', { key, icon: '', width: undefined })], { gap: 2 });

/**
 * AD is spread after SMALL, so its values win wherever both set the same property.
 */
const opened = dialog({ name: 'PanelOpenPropBox', title: '道具宝箱', hint: true }, [
  row([space(), purse('CC_nodeStarBar'), purse('CC_nodeDiamondBar')], { gap: 8 }),
  well(itemRoom('CC_listItem', 3)),
  row([
    label('CC_labelGuarantee', '', { ...LEFT, fontSize: 24, color: COLOR.green }),
    note('', '每日限次：', { align: 'right', width: 120 }),
    button('CC_buttonAd', '', { ...SMALL, ...AD }),
  ]),
  row([paidDraw('CC_buttonOne', '开启一次', 'Blue'), paidDraw('CC_buttonTen', '开启十次', 'Gold')]),
]);

/**
 * Holds no figures itself: each stat pairs a rarity with the name of the label that takes its
 * rate.
 */
const rates = dialog({ name: 'PanelPropRate', title: '抽奖概率', hint: true }, [
  card(column([stat('R', 'CC_labelR'), stat('SR', 'CC_labelSR'), stat('SSR', 'CC_labelSSR')], { gap: 12 })),
]);

/**
 * The two star rows differ only in name and width: CustomPropLevelInfo fits the list on the
 * upgrade page, CustomPropEntryItem the one in the detail dialog.
 */
const mainProp: PackageForm = {
  name: 'mainProp',
  items: [
    pageHolder('PanelMainProp', 'CC_nodePage', url('CustomMainPropPage')),
    page(
      {
        name: 'CustomMainPropPage',
        title: '道具',
        back: 'CC_buttonClose',
        foot: row([space(), button('CC_buttonStarShop', '星尘商店', { icon: '2d/icon/item/star' })]),
      },
      [pane('CC_nodePropPage', url('PropPageBody'))],
    ),
    subPage(
      {
        name: 'PropPageBody',
        transitions: { in: { tracks: [{ prop: 'alpha', from: 0, to: 1, for: 0.25 }] } },
      },
      [byPage('CC_ctrlPropPage', { props: slotsAndGrid, lottery })],
    ),
    propCell,

    page(
      {
        name: 'PanelPropUpLevel',
        title: '道具升级',
        back: 'CC_buttonClose',
        foot: row([
          space(),
          button('CC_buttonDown', '卸下', { key: 'Dark', width: 200 }),
          button('CC_buttonLevelUp', '升级'),
        ]),
      },
      [
        card(
          row(
            [
              layers([
                picture('ui://base/glow', { width: 170, height: 170 }),
                icon('CC_loaderPropIcon', 140),
              ]),
              column(
                [heading('CC_labelPropName', '', LEFT), sized(paragraph('CC_labelPropDesc'), { height: 90 })],
                { gap: 8 },
              ),
            ],
            { gap: 20 },
          ),
        ),
        well(list('CC_listLevel', url('CustomPropLevelInfo'), { gap: 8 })),
        byPage('CC_ctrlShowSpeAtt', { shown: nextStar, hidden: heading('CC_labelMaxTip', '已达最高等级') }),
      ],
    ),
    starRow('CustomPropLevelInfo', PAGE_WIDTH - 32),

    dialog({ name: 'PanelPropDetail', title: '道具详情', hint: true }, [
      row([
        layers([picture('ui://base/glow', { width: 150, height: 150 }), icon('CC_loaderPropIcon', 120)]),
        column(
          [
            heading('CC_labelPropName', '', LEFT),
            row([
              note('', '法力消耗', { ...LEFT, width: 110 }),
              label('CC_labelMpCost', '', { ...LEFT, bold: true, color: COLOR.blue }),
            ]),
          ],
          { gap: 8 },
        ),
      ]),
      list('CC_listEntry', url('CustomPropEntryItem'), { gap: 8, height: 532 }),
      section('6星效果'),
      paragraph('CC_labelStarDesc'),
      row([note('', '升级材料', LEFT), cost('CC_nodeMaterial')]),
      button('CC_buttonEquip', '装备'),
    ]),
    starRow('CustomPropEntryItem', DIALOG_WIDTH),

    // The prop lies above the slots that it is dragged to, so it comes after them.
    dialog({ name: 'PanelReplace', title: '替换道具', hint: true }, [
      row([1, 2, 3].map(slotCell), { gap: 8 }),
      row([4, 5].map(slotCell), { gap: 8 }),
      note('', '拖动道具到栏位，或点击栏位'),
      heading('CC_labelPropName'),
      layers([picture('ui://base/glow', { width: 170, height: 170 }), icon('CC_loaderProp', 140)]),
    ]),

    dialog({ name: 'PanelPropShop', title: '星尘商店', hint: true }, [
      row([note('', '击败首领可获得星尘', LEFT), purse('CC_nodeCoinBar')]),
      grid('CC_listShopItem', url('CustomPropShopItem'), { height: 648 }),
    ]),
    good,
    opened,
    rates,
  ],
};
export default mainProp;
