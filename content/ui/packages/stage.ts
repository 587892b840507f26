/*
 * Describes the three stage pickers, the main line, the chaos realm and the element realm, as
 * data. They share one stage cell, one list, one card for the selected stage and one pair of price
 * and enter button, so most control names are the same in all three. The main page adds the
 * blessing, the potion, the reward multiple and the ranking, and the chaos page adds the ticket
 * card. State lives in controllers that code turns by name; the pieces only say what each page
 * looks like.
 */
import type { PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { portal } from '../../art/portals';
import { featureIcon } from '../homeKit';
import {
  AD,
  button,
  card,
  DIALOG_WIDTH,
  dialog,
  glyph,
  heading,
  icon,
  LEFT,
  label,
  list,
  note,
  page,
  paragraph,
  picture,
  purse,
  roundButton,
  SMALL,
  tappable,
  toggle,
  widget,
} from '../kit';
import {
  byPage,
  column,
  group,
  layers,
  node,
  type Piece,
  padded,
  pinned,
  row,
  space,
  when,
  withController,
} from '../layout';
import { sheetFor } from '../pictures';
import { effectPoint } from '../playerKit';
import { COLOR } from '../skin';

/**
 * Each picker shows a gate of its own: red for the main line, purple for chaos, blue for the
 * elements. Green is used by the secret realm dialog, which depends on this package for it, so it
 * must stay although no panel here shows it.
 */
export const sheet = sheetFor('stage', {
  red: [portal('red', '#ff7a4a', '#7a1c24')],
  purple: [portal('purple', '#d08aff', '#3c1870')],
  blue: [portal('blue', '#8fe0ff', '#1c4a8a')],
  green: [portal('green', '#c8f59b', '#1c6a48')],
});

const CELL = 'ui://stage/CustomStageItem';
/**
 * Pages are the words false and true, not 0 and 1, so conditions and gears on these controllers
 * must compare with the words.
 */
const FLAG = ['false', 'true'];
/**
 * Its pages are canObtain, obtained, cursor and lock. Only canObtain, which lights the glow behind
 * the chest, and lock, which lays a veil over the row, change the look here. The veil is not
 * touchable, so a tap on a locked row still reaches the row beneath.
 */
const STATE = 'CC_stateCtrl';
/**
 * Shortens the address of a picture in the base package, which is why base is a dependency of the
 * form.
 */
const skin = (name: string, more: Parameters<typeof picture>[1] = {}) => picture(`ui://base/${name}`, more);

/**
 * The mask and the tick have names but no condition, so the state controller does not switch them;
 * they lie over the chest until code hides them. In the cell the chest is pinned beside
 * CC_nodeClick, not inside it, so opening the chest and selecting the stage are separate taps. The
 * row keeps a space of 88, the chest's width, free for it.
 */
const chest = node(
  'CC_nodeBox',
  tappable(
    'CC_buttonBox',
    layers(
      [
        when(STATE, 'canObtain', skin('glow')),
        icon('', 72, { url: '2d/icon/warehouse/warehouse_2' }),
        skin('veil', { name: 'CC_boxMask', width: 80, height: 80, alpha: 0.7 }),
        skin('tick', { name: 'CC_boxGou', width: 52, height: 52 }),
      ],
      { width: 88, height: 88 },
    ),
  ),
);

/** The cell fits into a dialog, and so also on a page, whose list stands in the middle. */
const cell = widget(
  {
    name: 'CustomStageItem',
    width: DIALOG_WIDTH,
    height: 108,
    controllers: {
      [STATE]: ['canObtain', 'obtained', 'cursor', 'lock'],
      CC_bHaveFuncCtrl: FLAG,
      CC_bSelectCtrl: FLAG,
      CC_ctrlShowUnlockLevel: FLAG,
    },
  },
  layers([
    skin('plate', { name: 'CC_imageKuang' }),
    when('CC_bSelectCtrl', 'true', skin('plateOn')),
    node(
      'CC_nodeClick',
      padded(
        row(
          [
            layers([
              skin('disc', { width: 68, height: 68 }),
              heading('CC_labelNumber', '', { width: 52, fontSize: 32 }),
            ]),
            label('CC_labelName', '', { ...LEFT, fontSize: 34, bold: true, outline: [COLOR.ink, 3] }),
            when(
              'CC_bHaveFuncCtrl',
              'true',
              column([icon('CC_loaderFuncIcon', 56), note('', '通关解锁', { fontSize: 20, width: 88 })], {
                gap: 0,
              }),
            ),
            space(88),
          ],
          { gap: 14 },
        ),
        16,
        4,
      ),
      { opaque: true },
    ),
    pinned(padded(chest, 14, 0), [1, 0.5]),
    when(
      STATE,
      'lock',
      node(
        '',
        layers(
          [
            skin('veil', { alpha: 0.75 }),
            pinned(
              padded(layers([skin('disc', { width: 68, height: 68 }), glyph('lock', 40)]), 16, 0),
              [0, 0.5],
            ),
            pinned(
              when(
                'CC_ctrlShowUnlockLevel',
                'true',
                label('CC_labelUnlockNeedLevel', '', { width: 150, color: COLOR.red }),
              ),
              [0.62, 0.5],
            ),
          ],
          { width: undefined, height: undefined },
        ),
        { touchable: false },
      ),
    ),
  ]),
);

/** The gap is such that no sliver of a further row shows on the usual screen. */
const stages = (gap = 13): Piece => list('CC_listStages', CELL, { width: DIALOG_WIDTH, gap });

/** The selected stage beside its gate. */
const described = (gate: string, side: number, ...upon: Piece[]): Piece =>
  card(
    row([
      layers([picture(`ui://stage/${gate}`, { width: side, height: side }), ...upon]),
      column(
        [
          heading('CC_labelStageName', '', LEFT),
          paragraph('CC_labelStageDesc', '', 2, { fontSize: 24, color: COLOR.soft }),
        ],
        { gap: 6 },
      ),
    ]),
  );

/** The price is green while nothing of it would recover. */
const price = (iconName: string): Piece =>
  withController(
    'CC_bEnergyMaxCtrl',
    FLAG,
    row(
      [
        icon(iconName, 56),
        label('CC_labelEnergyConsume', '', {
          ...LEFT,
          width: 64,
          fontSize: 32,
          bold: true,
          gears: { color: { by: 'CC_bEnergyMaxCtrl', pages: { true: COLOR.green } } },
        }),
      ],
      { gap: 4 },
    ),
  );

/**
 * Returns a list, not a row, so that each caller can spread it among its own pieces. The icon's
 * name is a parameter because it differs: CC_loaderEnergyIcon on the main page, CC_labelEnergyIcon
 * on the other two.
 */
const enter = (iconName: string): Piece[] => [
  price(iconName),
  button('CC_buttonEnter', '出发', { fontSize: 36 }),
];

/**
 * The toggle and the effect hang on the same CC_ctrlBUse, so switching the potion on also lights
 * it. The effect comes first in the layers and therefore lies behind the icon.
 */
const potion = row(
  [
    layers([
      when('CC_ctrlBUse', '1', effectPoint('CC_nodeExpPotionEffect', 0.4)),
      icon('', 64, { url: '2d/icon/item/exp_potion' }),
    ]),
    column(
      [
        label('', '双倍经验', { ...LEFT, fontSize: 26, bold: true }),
        note('CC_labelExpPotionCount', '', { ...LEFT, fontSize: 22 }),
      ],
      { gap: 0, width: 112 },
    ),
    toggle('CC_buttonUseExp', 'CC_ctrlBUse', { pages: ['0', '1'], on: '1' }),
  ],
  { gap: 6 },
);

/**
 * On the page false only the label remains, so the multiple can be read but not changed. With both
 * round buttons the row is 68 + 4 + 132 + 4 + 68 = 276 wide, which must fit beside the potion.
 */
const multiple = withController(
  'CC_ctrlMultiple',
  FLAG,
  row(
    [
      when('CC_ctrlMultiple', 'true', roundButton('CC_buttonReduceReward', 'minus', 68)),
      label('CC_labelRewardMultiple', '', { bold: true, width: 132, color: COLOR.gold }),
      when('CC_ctrlMultiple', 'true', roundButton('CC_buttonAddReward', 'plus', 68)),
    ],
    { gap: 4 },
  ),
);

/**
 * The whole card carries the button's name, so a tap anywhere on it counts. The cost is grouped
 * under CC_compDivineCost, so its caption and number can be hidden or shown as one.
 */
const divine = node(
  'CC_buttonDivine',
  card(
    row([
      icon('CC_loaderDivine', 52),
      label('', '神之赐福', { ...LEFT, bold: true, width: 124 }),
      label('CC_textDivine', '', { ...LEFT, color: COLOR.green }),
      group(
        'CC_compDivineCost',
        row(
          [
            note('', '每次消耗', { width: 100 }),
            label('CC_labelDivineConsume', '', { width: 72, bold: true }),
          ],
          { gap: 4 },
        ),
      ),
      glyph('next', 36),
    ]),
  ),
);

/**
 * Icon and caption form one node, so both belong to the same tap target.
 */
const rank = node(
  'CC_buttonRank',
  column([icon('', 64, { url: featureIcon('rank') }), note('', '排行榜', { width: 96, fontSize: 22 })], {
    gap: 0,
  }),
);

/**
 * The outer node lets code show or hide the whole card at once. CC_ctrlChannel only changes the
 * wording, from watching an advert to crafting. In the button's options the order matters: SMALL
 * overrides what AD sets, and the width of 190 overrides both.
 */
const adTicket = node(
  'CC_nodeAdTicket',
  card(
    row([
      icon('', 64, { url: '2d/icon/item/chaos_ticket' }),
      label('CC_labelAdTicketNum', '', { ...LEFT, width: 56, bold: true, color: COLOR.green }),
      byPage('CC_ctrlChannel', {
        default: label('', '看广告领门票', LEFT),
        taptap: label('', '造物领门票', LEFT),
      }),
      button('CC_buttonAdTicket', '', { ...AD, ...SMALL, width: 190 }),
    ]),
  ),
);

/**
 * The two backgrounds are listed as images under the names that the scenery addresses use. The
 * main page takes the default list gap of 13, so with cells 108 high a row comes every 121; the
 * chaos page, which has the ticket card below its list, passes 8 for a step of 116. Changing the
 * cell height or the cards around the list calls for new gaps.
 */
const stage: PackageForm = {
  name: 'stage',
  dependencies: ['base'],
  items: [
    ...sheet.images,
    ...['road', 'chaos'].map((name) => ({
      name,
      kind: 'image' as const,
      file: `ui/modes/${name}`,
      size: [960, 1680] as [number, number],
    })),
    cell,
    page(
      {
        name: 'PanelStage',
        title: '主线探索',
        back: 'CC_buttonClose',
        purses: ['CC_nodeDivineBar', 'CC_nodeEnergyBar'],
        scenery: 'ui://stage/road',
        foot: row([rank, space(), ...enter('CC_loaderEnergyIcon')], { gap: 8 }),
      },
      [
        divine,
        stages(),
        described('red', 140, effectPoint('CC_nodeEffectMen', 0.5)),
        card(row([potion, space(), multiple], { gap: 0 })),
      ],
    ),
    page(
      {
        name: 'PanelStageChaos',
        title: '混沌秘境',
        back: 'CC_buttonClose',
        purses: ['CC_nodeEnergyBar'],
        scenery: 'ui://stage/chaos',
        foot: row([space(), ...enter('CC_labelEnergyIcon')], { gap: 8 }),
      },
      [described('purple', 160, effectPoint('CC_nodeEffectMen', 0.5)), stages(8), adTicket],
    ),
    dialog({ name: 'PanelStageElement', title: '元素秘境', close: 'CC_buttonClose', height: 1120 }, [
      row([space(), purse('CC_nodeEnergyBar')]),
      described('blue', 132),
      stages(),
      row(enter('CC_labelEnergyIcon')),
    ]),
  ],
};
export default stage;
