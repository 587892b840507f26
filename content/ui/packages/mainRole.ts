/*
 * Builds the role page: the character between two columns of equipment slots, a level strip and
 * feature buttons above, and a tabbed bag below. The upper block is placed by hand in fixed boxes,
 * while the bag is laid out by column and layers and then fitted to its box by filling. The foot
 * tabs turn CC_pageCtrl but the bag's pieces read CC_pageCtrl2, so both must stand on the same
 * page for tab and bag to agree. The last step takes the page frame apart and puts the hall
 * picture and the veil between its scenery and its bars.
 */
import type { ChildForm, PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { LIMIT_LIST } from '../equipmentSizes';
import { cluster, FEATURE_BUTTON, featureButton, holder, OUTLINED } from '../homeKit';
import { CELL } from '../itemCells';
import {
  type ButtonLook,
  button,
  grid,
  LEFT,
  label,
  note,
  nothing,
  PAGE_WIDTH,
  page,
  pageHolder,
  progress,
  tabs,
} from '../kit';
import { at, byPage, column, filling, group, layers, node, row, space, when } from '../layout';
import { centred, image, SCREEN, text } from '../placed';
import { COLOR } from '../skin';

/**
 * Applies to the picture of each slot and to the width of its column, which must shrink together.
 */
const SLOT_SCALE = 0.8;
/**
 * Distance from one slot's top to the next, not scaled by SLOT_SCALE. Four steps make 424, so a
 * column that starts at 126 ends at 550, just above the level strip at 558.
 */
const SLOT_STEP = 106;
/**
 * Where the upper block ends and the bag begins; the veil starts here too. The upper block's own
 * pieces have fixed places, so raising this line can make the bag cover the feature buttons.
 */
const BAG_TOP = 744;
/**
 * Comes to 408, which runs the bag down to 1152 before any stretching.
 */
const BAG_HEIGHT = 1152 - BAG_TOP;
const KEY: ButtonLook = { width: 148, height: 68, fontSize: 28 };
const LIMIT_KEY: ButtonLook = { key: 'Dark', width: 180, height: 68, fontSize: 24 };

const head: ChildForm[] = [
  image('well', [190, 24, 330, 64]),
  holder('CC_nodeEffect', 224, 78),
  text('', '战力', [254, 34, 64, 44], { fontSize: 26, color: COLOR.soft }),
  centred('CC_labelFightPower', '', [316, 28, 192, 56], { fontSize: 42, bold: true, color: COLOR.gold }),
  ...at([548, 22, 148, 68], button('CC_buttonDetail', '属性', { ...KEY, key: 'Dark' })),
];

/**
 * Slots stack downwards in the order of parts: the third sits at 2 * 106 = 212 in its column, or
 * 338 in the upper block. The number in each node's name is the part, not its place in the column.
 */
const slots = (name: string, x: number, parts: readonly number[]): ChildForm => ({
  name,
  box: [x, 126, CELL * SLOT_SCALE, 4 * SLOT_STEP],
  children: parts.map((part, i) => ({
    name: `CC_nodePart${part}`,
    src: 'ui://mainRole/CustomWearEquipment',
    box: [0, i * SLOT_STEP],
    scale: SLOT_SCALE,
  })),
});

/**
 * The right column's x leaves the same margin of 24 that the left one has. The names leftSlots and
 * rightSlots are the targets of the page's 'in' transition, so they must match there.
 */
const stage: ChildForm[] = [
  holder('CC_nodeSpine', 340, 500, { scale: 2 }),
  holder('CC_nodePet', 516, 530, { scale: 0.37 }),
  holder('CC_nodeRoleEffect', 340, 500, { scale: 2 }),
  holder('CC_nodeTitleEff', 360, 170),
  { name: 'CC_loderTitle', kind: 'loader', box: [260, 142, 200, 56] },
  centred('CC_labelTransferInfo', '', [240, 514, 240, 38], { fontSize: 26, ...OUTLINED }),
  slots('leftSlots', 24, [2, 3, 4, 5]),
  slots('rightSlots', SCREEN[0] - 24 - CELL * SLOT_SCALE, [6, 7, 8, 9]),
];

/**
 * The three keys share one box, and CC_ctrlLevelUp shows one of them at a time. The look is spread
 * last, so it can override the common size and add a colour.
 */
const levelKey = (page: string, name: string, words: string, look: ButtonLook): ChildForm[] =>
  at([556, 563, 132, 68], when('CC_ctrlLevelUp', page, button(name, words, { ...KEY, width: 132, ...look })));

/**
 * Boxes inside a cluster count from its own corner, so the growth words at [4, 4] land at [396,
 * 564]. On page '0' the level key is faded, takes no touch and has no name, unlike the live keys
 * of pages '1' and '2'.
 */
const level: ChildForm[] = [
  image('plate', [24, 558, PAGE_WIDTH, 78]),
  cluster(
    'CC_buttonAwakeningStage',
    [28, 560, 130, 74],
    [
      centred('CC_labelLevel', '', [2, 2, 126, 40], { fontSize: 30, bold: true, color: COLOR.gold }),
      centred('', '觉醒条件 >', [2, 40, 126, 30], { fontSize: 20, color: COLOR.soft }),
    ],
  ),
  text('', '经验', [164, 564, 60, 32], { fontSize: 22, color: COLOR.soft }),
  text('CC_labelExp', '', [216, 564, 160, 32], { fontSize: 22, bold: true, align: 'right' }),
  ...at([160, 598, 220, 28], progress('CC_progressBarExp', 'Blue', 'Plain')),
  cluster(
    'CC_buttonLevelValue',
    [392, 560, 156, 74],
    [
      text('', '成长', [4, 4, 52, 32], { fontSize: 22, color: COLOR.soft }),
      text('CC_labelLevelValue', '', [54, 4, 68, 32], { fontSize: 22, bold: true, align: 'right' }),
      image('up', [124, 5, 30, 30], { name: 'CC_imageLevelValueArrow' }),
      ...at([0, 38, 154, 28], progress('CC_progressLevelValue', 'Green', 'Plain')),
    ],
  ),
  ...levelKey('0', '', '升级', { key: 'Dark', alpha: 0.45, touchable: false }),
  ...levelKey('1', 'CC_buttonLevelUp', '升级', { key: 'Green' }),
  ...levelKey('2', 'CC_buttonAwakening', '觉醒', {}),
];

/**
 * Each row holds the node's name, the icon's key and the words. The const assertion keeps the rows
 * as fixed triples, so taking them apart below gives definite strings.
 */
const FUNCTIONS = [
  ['CC_buttonForge1', 'FORGE1', '锻造'],
  ['CC_buttonTalent', 'TALENT', '天赋'],
  ['CC_buttonPet', 'PET', '宠物'],
  ['CC_buttonProfession', 'TRANSFER', '转职'],
  ['CC_buttonWuhun', 'WUHUN', '武魂'],
  ['CC_buttonRoleSkin', 'skin', '皮肤'],
  ['CC_buttonEquipmentWarehouse', 'WAREHOUSE', '装备库'],
] as const;

/**
 * Starting places use the same gap of 6 as the row group, so they agree with its layout: the third
 * button begins at twice the button width plus 12.
 */
const functions: ChildForm = {
  name: 'CC_nodeFunctions',
  box: [0, 642, SCREEN[0], FEATURE_BUTTON[1]],
  children: [
    { name: 'CC_groupFunctions', kind: 'group', layout: 'row', gap: 6, box: [0, 0] },
    ...FUNCTIONS.map(([name, icon, words], i) =>
      featureButton(name, [icon, words], [i * (FEATURE_BUTTON[0] + 6), 0], { group: 'CC_groupFunctions' }),
    ),
  ],
};

const hint = (words: string) => row([note('', words, LEFT)]);

/**
 * Gemstones and runes share one pair of reshape and merge keys, laid over the page's own tools.
 * The space pushes that pair to the right, while the rune page's own key is followed by a space
 * and stays left, so the two layers do not meet.
 */
const tools = layers([
  byPage('CC_pageCtrl2', {
    equipment: row(
      [
        label('CC_labelLimit', '', { ...LEFT, fontSize: 26, color: COLOR.soft }),
        group(
          'CC_groupBreakNode',
          row(
            [
              button('CC_buttonLevelLimit', '', LIMIT_KEY),
              button('CC_buttonQualityLimit', '', LIMIT_KEY),
              button('CC_buttonBreakDown', '一键分解', { ...KEY, width: 164, key: 'Red' }),
            ],
            { gap: 6 },
          ),
        ),
      ],
      { gap: 6 },
    ),
    gemstone: hint('三颗相同的宝石可以合成'),
    rune: row([button('CC_buttonExtraction', '萃取共鸣', { ...KEY, width: 196, key: 'Dark' }), space()]),
    material: hint('点击材料，查看用途与来源'),
  }),
  when(
    'CC_pageCtrl2',
    ['gemstone', 'rune'],
    row(
      [
        space(),
        button('CC_buttonReshape', '重塑', { ...KEY, key: 'Dark' }),
        button('CC_buttonMerge', '合成', KEY),
      ],
      { gap: 8 },
    ),
  ),
]);

/**
 * The notice for an empty bag lies over the grid and shows when CC_controllerListEmpty is 'true',
 * with words chosen by the current page. It is untouchable, so it does not take touches meant for
 * the grid beneath.
 */
const bagContent = column(
  [
    space(4),
    tools,
    layers(
      [
        grid('CC_listItems', 'ui://itemEff/CustomItem', { columns: 5 }),
        node(
          '',
          byPage('CC_pageCtrl2', {
            equipment: nothing('', '击败首领，收获装备'),
            gemstone: nothing('', '击败首领，收获宝石'),
            rune: nothing('', '转职之后，击败首领收获符文'),
            material: nothing('', '击败首领，收获材料'),
          }),
          { gears: { show: ['CC_controllerListEmpty', 'true'] }, touchable: false },
        ),
      ],
      { width: undefined, height: undefined },
    ),
  ],
  { gap: 6 },
);

/**
 * Tied at both top and bottom, so the veil and the bag change height together with the page, and
 * centred across it.
 */
const STRETCHED = { center: 'center', top: 'top', bottom: 'bottom' };

/**
 * filling hands on only the bag's children, so the controllers gathered on bagContent are spread
 * in here for its gears to find. The other two are listed by hand, as their users are plain forms
 * or name them only in a gear.
 */
const frame = page(
  {
    name: 'CustomMainRolePage',
    title: '角色',
    back: 'CC_buttonBack',
    foot: tabs('CC_pageCtrl', [
      ['equipment', 'CC_buttonEquipment', '装备'],
      ['gemstone', 'CC_buttonGemstone', '宝石'],
      ['rune', 'CC_buttonRune', '符文'],
      ['material', 'CC_buttonMaterial', '材料'],
    ]),
    controllers: {
      ...bagContent.controllers,
      CC_ctrlLevelUp: ['0', '1', '2'],
      CC_controllerListEmpty: ['false', 'true'],
    },
    transitions: {
      in: {
        tracks: [
          { target: 'leftSlots', prop: 'x', from: -130, to: 0, for: 0.25, ease: 'backOut' },
          { target: 'rightSlots', prop: 'x', from: 130, to: 0, for: 0.25, ease: 'backOut' },
        ],
      },
    },
  },
  [space()],
);
/**
 * Relies on page putting the scenery first among the children; anything else in that place would
 * end up behind the hall.
 */
const [scenery, ...bars] = frame.children!;

/**
 * The order of children is the drawing order: scenery, hall, veil, bars, upper block, bag, and
 * last the break settings, which start hidden and open above everything else. The veil is 40
 * taller than the bag and so reaches below it.
 */
const mainRole: PackageForm = {
  name: 'mainRole',
  dependencies: ['base', 'main', 'itemEff'],
  items: [
    { name: 'hall', kind: 'image', file: 'ui/home/hall', size: [960, 760] },
    {
      ...frame,
      children: [
        scenery,
        {
          kind: 'image',
          src: 'ui://mainRole/hall',
          box: [-120, -200, 960, 760],
          follow: { center: 'center' },
        },
        image('veil', [-240, BAG_TOP, 1200, BAG_HEIGHT + 40], { follow: STRETCHED }),
        ...bars,
        {
          box: [0, 0, SCREEN[0], BAG_TOP],
          follow: { center: 'center' },
          opaque: false,
          children: [...head, ...stage, ...level, functions],
        },
        {
          box: [24, BAG_TOP, PAGE_WIDTH, BAG_HEIGHT],
          follow: STRETCHED,
          children: filling([PAGE_WIDTH, BAG_HEIGHT], bagContent),
        },
        {
          name: 'CC_nodeBreakSetting',
          src: 'ui://mainRole/CustomOneKeyBreakSetting',
          box: [0, 0, ...LIMIT_LIST],
          visible: false,
        },
      ],
    },
    pageHolder('PanelMainRole', 'CC_nodePage', 'ui://mainRole/CustomMainRolePage'),
  ],
};
export default mainRole;
