/*
 * Lays out the details of a player from the ranking: a tabbed dialog with pages for role, talents,
 * pet and runes, and two further dialogs for one piece of equipment and one rune. Each page is a
 * component of its own, and the dialog places it by address, as it does the smaller cells. One
 * table ties together a tab, its button, its words and its page. Sizes and names are read from the
 * finished forms while the module loads, so a form has to stand above the code that uses it. A
 * component that is addressed here must also be listed in the package's items.
 */
import type { ComponentForm, PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { light, socket, spot } from '../benchKit';
import { figureStand } from '../figureStand';
import { OUTLINED } from '../homeKit';
import { CELL, cellLoader, QUALITY_COLORS } from '../itemCells';
import {
  button,
  card,
  DIALOG_WIDTH,
  dialog,
  heading,
  icon,
  LEFT,
  label,
  list,
  note,
  paragraph,
  part,
  picture,
  roundButton,
  SMALL,
  section,
  strip,
  tabs,
  tappable,
  widget,
} from '../kit';
import { byPage, column, layers, middle, type Piece, pinned, row, scaled, table, when } from '../layout';
import { ascendedStamp, portrait, skillSlots, talentCard, withSkillTip } from '../petKit';
import { imagesOf } from '../pictures';
import { centred, image } from '../placed';
import { effectPoint } from '../playerKit';
import { COLOR } from '../skin';
import { treeGround } from '../treeKit';
import { cardNamed, cardPanel } from './equipmentCard';

/**
 * Hides the global URL class within this module.
 */
const URL = 'ui://rankDetail/';
/**
 * Used for the page components and for their places in the dialog alike, so that a page is shown
 * at the size it was laid out for.
 */
const PAGE: [number, number] = [DIALOG_WIDTH, 800];
/**
 * The trunk's position across the tree. The rail of levels stands well to the left of it, at 70.
 */
const TRUNK_X = 330;
/** The levels have a rail of their own, which is lit as far as the player has come. */
const LEVEL_X = 70;

/**
 * The name becomes part of the component's name: 'Role' gives CustomRankDetailRolePage. The dialog
 * reads it back from the form, so it is spelled out in this one place.
 */
const pageOf = (name: string, inner: Piece): ComponentForm =>
  widget({ name: `CustomRankDetail${name}Page`, width: PAGE[0], height: PAGE[1] }, inner);

/**
 * The number goes into the node's name, so 2 becomes CC_nodePart2. The role page uses 2 to 5 on
 * the left of the figure and 6 to 9 on the right.
 */
const slots = (parts: readonly number[]): Piece =>
  column(
    parts.map((n) => scaled(part(`CC_nodePart${n}`, 'ui://mainRole/CustomWearEquipment', [CELL, CELL]), 0.8)),
    { gap: 6 },
  );

/**
 * On page 0 just the plate remains, which makes an empty place of the same size. The lowest row
 * takes 52 + 48 + 40 and two gaps of 2, together 144, and so fits into the 176.
 */
const prop = widget(
  { name: 'CustomRankDetailPropItem', width: 176, height: 172, controllers: { CC_stateCtrl: ['0', '1'] } },
  layers(
    [
      picture('ui://base/plate'),
      when(
        'CC_stateCtrl',
        '1',
        column(
          [
            icon('CC_loaderProp', 84),
            label('CC_labelPropName', '', { fontSize: 24, bold: true, width: 160 }),
            row(
              [
                label('CC_labelLevel', '', { width: 52, fontSize: 22, color: COLOR.gold }),
                note('', '法力', { width: 48, fontSize: 20 }),
                label('CC_labelMpCost', '', { ...LEFT, width: 40, fontSize: 22, color: COLOR.blue }),
              ],
              { gap: 2 },
            ),
          ],
          { gap: 0 },
        ),
      ),
    ],
    { width: 176, height: 172 },
  ),
);

/**
 * The strip takes its height from the finished prop cell, 172, and follows when that cell is
 * changed. The size is optional in the form's type, hence the assertion. The note about carrying
 * nothing lies in the same place as the strip and no controller switches it, so whoever fills the
 * page has to show one and hide the other.
 */
const role = pageOf(
  'Role',
  column(
    [
      row(
        [
          icon('CC_loaderVip', 48),
          heading('CC_labelName', '', LEFT),
          label('CC_labelLevel', '', { width: 150, align: 'right', bold: true }),
        ],
        { gap: 8 },
      ),
      row(
        [
          slots([2, 3, 4, 5]),
          layers(
            [
              figureStand('CC_nodeSpine', 1.8),
              pinned(layers([effectPoint('CC_nodePet', 0.34)], { width: 112, height: 90 }), [1, 1]),
              pinned(label('CC_labelTransferInfo', '', { width: 240, fontSize: 26, ...OUTLINED }), [0.5, 1]),
            ],
            { width: 352, height: 426 },
          ),
          slots([6, 7, 8, 9]),
        ],
        { gap: 6 },
      ),
      layers([
        picture('ui://base/well', { width: 340, height: 64 }),
        row(
          [
            layers([pinned(spot('CC_nodeEffect'), [0.5, 1])], { width: 48, height: 40 }),
            note('', '战力', { width: 56 }),
            heading('CC_labelFightPower', '', { width: 180, fontSize: 40 }),
          ],
          { gap: 4 },
        ),
      ]),
      section('道具'),
      layers([
        strip('CC_listProp', `${URL}CustomRankDetailPropItem`, prop.size![1]),
        note('CC_listPropNone', '没有携带道具'),
      ]),
    ],
    { gap: 10 },
  ),
);

/**
 * The list's single row holds tiles of the tree, each bringing its own ground and piece of rail.
 * The two text nodes are spelled CC_laber, unlike the talent texts on the pet page, and lookups by
 * name need that exact spelling.
 */
const talent = pageOf(
  'Talent',
  column(
    [
      layers([
        picture('ui://base/well'),
        list('CC_listTalent', `${URL}CustomRankDetailTalentMain`, { rows: [{}] }),
      ]),
      card(
        column(
          [
            heading('CC_laberTalentName', '', { ...LEFT, fontSize: 30 }),
            paragraph('CC_laberTalentDes', '', 3, { fontSize: 24, leading: 6 }),
          ],
          { gap: 4 },
        ),
      ),
    ],
    { gap: 12 },
  ),
);

/**
 * The size comes after the spread, so it overrides whatever size treeGround sets. The lit rail is
 * 16 wide and starts at 70 - 8 = 62, which centres it on LEVEL_X. It begins at the lower edge, y
 * 360, with no height, so nothing is lit until it is given one. The anchor has no size either and
 * marks the line on which the levels stand.
 */
const tree: ComponentForm = {
  ...treeGround('CustomRankDetailTalentMain', TRUNK_X, 120, [
    imagesOf('panelTalent')('trunkLit', [LEVEL_X - 8, 360, 16, 0], { name: 'CC_imageLine' }),
    { name: 'CC_levelAnchor', box: [LEVEL_X, 0, 0, 0], children: [] },
  ]),
  size: [DIALOG_WIDTH, 360],
};

/**
 * The tip is wrapped round the whole column and not just round the slots, so it belongs to the
 * page as a whole.
 */
const pet = pageOf(
  'Pet',
  withSkillTip(
    column(
      [
        portrait(224, ascendedStamp),
        talentCard('CC_labelTalentName', 'CC_labelTalentDesc'),
        section('技能'),
        skillSlots(14),
      ],
      { gap: 24 },
    ),
  ),
);

/**
 * The loaders lie over each other in this order, with the frame at the bottom. The core icon gets
 * a box of its own, 36 wide in the upper left corner, in place of the full cell.
 */
const runeItem: ComponentForm = {
  name: 'CustomRankDetailRuneItem',
  size: [CELL, CELL],
  children: [
    cellLoader('CC_loaderKuang'),
    cellLoader('CC_loaderRuneIcon', 14),
    cellLoader('CC_loadEffLiZi'),
    cellLoader('CC_loaderCoreIcon', 0, { box: [6, 6, 36, 36] }),
  ],
};
/**
 * The node gets the caller's name, while address and size stay those of the rune cell.
 */
const rune = (name: string): Piece => part(name, URL + runeItem.name, [CELL, CELL]);

/**
 * Page 0 means that a rune is set and page 1 that the hole is empty, the reverse of what the
 * numbers suggest. The socket stays on both pages, and name and notice are both 180 wide, so the
 * hole keeps its width. The button encloses all of it, so an empty hole can be tapped as well.
 */
const hole = widget(
  { name: 'CustomRankDetailRunePro' },
  tappable(
    'CC_buttonChange',
    column(
      [
        layers([socket(144), when('CC_ctrlUse', '0', rune('CC_itemRune'))]),
        byPage('CC_ctrlUse', {
          0: label('CC_labelName', '', { fontSize: 24, width: 180 }),
          1: note('', '未装配', { width: 180 }),
        }),
      ],
      { gap: 0 },
    ),
  ),
);

/**
 * The six holes go into three columns and thus two rows, named CC_nodeRune1 to CC_nodeRune6. The
 * two spots lie behind and in front of the core's icon, so effects can surround it. The fixed
 * width of 360 keeps the arrows in place whatever is loaded between them.
 */
const runes = pageOf(
  'Rune',
  column([
    heading('CC_labelLevel', '', { fontSize: 30 }),
    middle(
      row([
        roundButton('CC_buttonLast', 'previous'),
        layers([spot('CC_nodeEffBg'), icon('CC_loaderCoreMain', 220), spot('CC_nodeEffFg')], { width: 360 }),
        roundButton('CC_buttonNext', 'next'),
      ]),
    ),
    table(
      3,
      [1, 2, 3, 4, 5, 6].map((n) => part(`CC_nodeRune${n}`, URL + hole.name, hole.size!)),
      { gap: 12 },
    ),
  ]),
);

/** A tab's button, which shows a lock when the player has nothing there. */
const lockTab: ComponentForm = {
  name: 'LockTab',
  type: 'button',
  size: [136, 76],
  controllers: { bLock: ['false', 'true'] },
  children: [
    centred('title', '', [8, 4, 120, 64], { bold: true, color: COLOR.soft }),
    image('lock', [102, 4, 30, 30], { gears: { show: ['bLock', 'true'] } }),
  ],
};

/**
 * Each row holds the page of CC_ctrlPage, the button's name, its words, the name of the page's
 * node and the form. The rune row, for example, places CustomRankDetailRunePage as CC_comRune on
 * page 'rune'. Without "as const" every entry would have the type string or form, and form.name
 * would not compile.
 */
const TABS = [
  ['role', 'CC_buttonBase', '角色', 'CC_comRole', role],
  ['talent', 'CC_buttonTalent', '天赋', 'CC_comTalent', talent],
  ['pet', 'CC_buttonPet', '宠物', 'CC_comPet', pet],
  ['rune', 'CC_buttonRune', '符文', 'CC_comRune', runes],
] as const;

/**
 * The light behind a single rune takes the first colour of each quality's pair, and its pages
 * count from 0, so the first quality is page 0. In CustomRankDetailRuneRes page 1 shows no rune
 * and leaves the bare socket, which can still be tapped. LockTab is handed to the tabs by address
 * in place of their usual button.
 */
const rankDetail: PackageForm = {
  name: 'rankDetail',
  items: [
    prop,
    role,
    talent,
    tree,
    pet,
    runeItem,
    hole,
    runes,
    lockTab,
    widget(
      { name: 'CustomRankDetailRuneRes' },
      tappable(
        'CC_buttonClick',
        layers([socket(), byPage('CC_ctrlType', { 0: rune('CC_runeItem'), 1: null })]),
      ),
    ),
    dialog({ name: 'PanelRankRoleDetail', title: '玩家详情', hint: true }, [
      byPage(
        'CC_ctrlPage',
        Object.fromEntries(TABS.map(([page, , , child, form]) => [page, part(child, URL + form.name, PAGE)])),
      ),
      tabs(
        'CC_ctrlPage',
        TABS.map(([page, name, words]) => [page, name, words]),
        URL + lockTab.name,
      ),
      row([
        note('CC_labelUid', '', LEFT),
        button('CC_buttonCopy', '复制', { ...SMALL, key: 'Dark', width: 120, height: 56, fontSize: 24 }),
      ]),
    ]),
    cardPanel('PanelRankRoleEquipmentDetail', cardNamed('CC_nodeCur')),
    dialog({ name: 'PanelRankRoleRuneDetail', title: '符文', hint: true }, [
      layers([
        byPage(
          'CC_ctrlQuality',
          Object.fromEntries(QUALITY_COLORS.map(([color], page) => [page, light(200, { color })])),
        ),
        rune('CC_itemRune'),
      ]),
      heading('CC_labelName', '', { outline: [COLOR.ink, 2] }),
      card(paragraph('CC_labelDesc', '', 4, { align: 'center' })),
    ]),
  ],
};
export default rankDetail;
