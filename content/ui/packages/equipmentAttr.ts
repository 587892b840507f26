/*
 * Describes the corruption workshop, a tabbed panel for sealing an entry, replacing a sealed entry
 * and corrupting a piece of equipment, plus the dialog that picks the replacement. Each of the
 * three benches is built first as a piece and then handed to the workshop as a page. Within a
 * bench a controller switches between an empty stage with an invitation and the chosen piece with
 * its details. The four corruption outcomes come from one table that is typed by the game's own
 * outcome keys, so layout and game data share their names.
 */
import { CORRUPTION_OUTCOME } from '../../../src/equipment/EquipmentData';
import type { PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { CHAOS_PICTURES } from '../../art/workshops';
import { CELL } from '../itemCells';
import {
  button,
  choice,
  costs,
  DIALOG_WIDTH,
  dialog,
  heading,
  icon,
  LEFT,
  label,
  list,
  note,
  picture,
  richLabel,
  strip,
  widget,
} from '../kit';
import { byPage, column, layers, node, type Piece, row, table, when, withController } from '../layout';
import { imagesOf, sheetFor } from '../pictures';
import { COLOR } from '../skin';
import {
  actionButton,
  bench,
  emptyCell,
  field,
  invitation,
  lowestQuality,
  onStage,
  onStageWith,
  pieceCell,
  STAGE,
  tabWidget,
  workshop,
} from '../workshopKit';

/**
 * The sheet name, the addresses from own and the package name below must agree, because pictures
 * such as room and glow are looked up by package and name.
 */
export const sheet = sheetFor('equipmentAttr', CHAOS_PICTURES);
const own = (name: string): string => `ui://equipmentAttr/${name}`;
const image = imagesOf('equipmentAttr');
/**
 * The rows belong to the equipment package, which is why that package stands among the
 * dependencies. Their height and controllers are set there, not here.
 */
const entries = (name: string): Piece =>
  field(list(name, 'ui://equipment/CustomEquipmentAttribute', { width: 536, gap: 0 }));

/**
 * Page 'shown' holds the piece, its entries and the costs; page 'none' holds the empty cell and
 * the invitation. The action button stands outside the switch and so remains in both states. This
 * bench lists 'shown' first, while corrupt lists 'none' first, so address the pages by name.
 */
const seal = bench([
  byPage('CC_ctrlSealSelect', {
    shown: node(
      '',
      column(
        [
          onStageWith(
            pieceCell('CC_nodeSealEquipment', 'CC_buttonSealSub'),
            note('', '每件只能封印一次\n词条在渎灵前失效', { width: 208, height: 72 }),
            [232, 84],
          ),
          entries('CC_listSealAttr'),
          costs('CC_nodeSealCostList'),
        ],
        { gap: 8 },
      ),
    ),
    none: node(
      '',
      column(
        [
          onStage(emptyCell()),
          invitation('封印一条词条，之后可对它渎灵', lowestQuality('CC_labelSealEquipTip', '封印')),
        ],
        { gap: 8 },
      ),
    ),
  }),
  actionButton('CC_buttonSeal', '封印'),
]);

/**
 * Works like seal, but its cost row lies outside the switch and shows on both pages. The strip is
 * 3 * CELL + 16 wide: three cells with two gaps of 8 between them.
 */
const blasphemy = bench([
  byPage('CC_ctrlBlasphemySelect', {
    shown: node(
      '',
      column(
        [
          onStage(pieceCell('CC_nodeBlasphemyEquipment', 'CC_buttonBlasphemySub')),
          entries('CC_listBlasphemyAttr'),
        ],
        { gap: 8 },
      ),
    ),
    none: node(
      '',
      column(
        [
          onStage(emptyCell()),
          invitation('把封印的词条换成强力的渎灵词条', note('', '只有带封印词条的装备可以渎灵')),
        ],
        { gap: 8 },
      ),
    ),
  }),
  row([
    strip('CC_listBlasphemyCost', 'ui://base/CustomCostItem', CELL, { width: 3 * CELL + 16, gap: 8 }),
    column(
      [
        label('CC_labelBlasphemyCostName', '', { fontSize: 24, bold: true, markup: false }),
        label('CC_labelBlasphemyCostDesc', '', { fontSize: 22 }),
        button('CC_buttonBlasphemy', '渎灵', { height: 84 }),
      ],
      { gap: 0 },
    ),
  ]),
]);

/**
 * The Record type makes a new key in CORRUPTION_OUTCOME a type error until it has a title, an
 * effect and a colour here. The two gains are green and the two losses red.
 */
const OUTCOMES: Readonly<
  Record<keyof typeof CORRUPTION_OUTCOME, readonly [title: string, effect: string, color: string]>
> = {
  newHole: ['混沌之眼', '额外开启一个宝石孔', COLOR.green],
  sealedEntry: ['混沌封印', '封印一条词条，可渎灵', COLOR.green],
  lostHole: ['孔位崩坏', '一个宝石孔永久损毁', COLOR.red],
  lostEntry: ['词条湮灭', '一条词条永久失效', COLOR.red],
};
/**
 * Entries keep the order of the table, so first to fourth are newHole, sealedEntry, lostHole and
 * lostEntry. The grid below swaps the last two: newHole and sealedEntry on top, lostEntry and
 * lostHole beneath, which makes the table's order clockwise. The lit plate needs both conditions,
 * 'on' and its own outcome page. A fifth outcome would also need a name here and a place in the
 * grid.
 */
const [first, second, third, fourth] = Object.entries(OUTCOMES).map(([outcome, [title, effect, color]]) =>
  layers(
    [
      picture('ui://base/plate'),
      when('CC_ctrlShowCorrupt', 'on', when('CC_ctrlShowCorruptNum', outcome, picture('ui://base/plateOn'))),
      column([label('', title, { bold: true, color }), note('', effect, { fontSize: 22 })], { gap: 0 }),
    ],
    { width: 332, height: 108 },
  ),
);
/** The light runs round clockwise. */
const roulette = withController(
  'CC_ctrlShowCorrupt',
  ['off', 'on'],
  withController(
    'CC_ctrlShowCorruptNum',
    Object.keys(CORRUPTION_OUTCOME),
    table(2, [first, second, fourth, third], { gap: 8 }),
  ),
);

/**
 * CC_ctrlCorruptType is read twice, for the stage and for the line above the button, so one change
 * of page swaps the cell and replaces the quality hint with the costs. Both uses list the same
 * pages in the same order; keep them alike.
 */
const corrupt = bench([
  onStage(
    byPage('CC_ctrlCorruptType', {
      none: emptyCell(),
      shown: pieceCell('CC_nodeCorruptEquipment', 'CC_buttonCorruptSub'),
    }),
  ),
  roulette,
  note('', '结果随机，腐化后不能再强化、打孔、重铸、洗练、附魔和封印', { fontSize: 22, height: undefined }),
  byPage('CC_ctrlCorruptType', {
    none: layers([lowestQuality('CC_labelCorruptEquipTip', '腐化')], { height: 56 }),
    shown: costs('CC_nodeCorruptCost'),
  }),
  actionButton('CC_buttonCorrupt', '腐化', 'Red'),
]);

/**
 * The choice list is 4 * 88 + 3 * 12 = 388 high, room for four rows of 88 and their three gaps.
 * The enchant tab has null in place of a page. The shine starts at alpha 0 and ignores touches, so
 * it doesn't block the pages beneath it; its transition grows it from 0.4 to 1.6 in 0.6 and fades
 * it out by 0.8, leaving it invisible again.
 */
const equipmentAttr: PackageForm = {
  name: 'equipmentAttr',
  dependencies: ['itemEff', 'equipment', 'blacksmith'],
  items: [
    ...sheet.images,
    tabWidget('CustomEntryPage'),
    widget(
      { name: 'CustomBlasphemyAttr', width: DIALOG_WIDTH },
      withController(
        'CC_ctrlSelect',
        ['other', 'chosen'],
        choice(
          'CC_ctrlSelect',
          'chosen',
          row([
            icon('CC_loaderQuality', 56),
            label('CC_labelBaseAttriName', '', { ...LEFT, fontSize: 30 }),
            heading('CC_labelBaseAttriValue', '', { align: 'right', fontSize: 32, width: 140 }),
            when('CC_ctrlSelect', 'chosen', picture('ui://base/tick', { width: 40, height: 40 })),
          ]),
        ),
      ),
    ),
    dialog({ name: 'PanelBlasphemy', title: '选择渎灵词缀', close: 'CC_buttonClose' }, [
      note('', '点选一条词缀，替换被封印的词条', { fontSize: 26 }),
      list('CC_listAttr', own('CustomBlasphemyAttr'), { height: 4 * 88 + 3 * 12 }),
      row(
        [
          column(
            [
              row(
                [icon('CC_loaderReDoCost', 48), richLabel('CC_labelReDoCost', '', { ...LEFT, width: 110 })],
                { gap: 6 },
              ),
              button('CC_buttonReDo', '重新渎灵', { key: 'Dark' }),
            ],
            { gap: 6 },
          ),
          button('CC_buttonSelect', '确认选择'),
        ],
        { align: 'end' },
      ),
      row(
        [
          note('', '剩余重新渎灵次数：', { width: 220 }),
          label('CC_labelRestReDoCount', '', { ...LEFT, bold: true, width: 40 }),
        ],
        { gap: 0 },
      ),
    ]),
    workshop({
      name: 'PanelEquipEntrysMain',
      title: '混沌之主',
      scenery: own('room'),
      tabWidget: own('CustomEntryPage'),
      stage: [image('stage', [0, 0, ...STAGE]), image('glow', [176, 4, 320, 196], { name: 'glow' })],
      pages: [
        ['CC_buttonSealPage', '封印', seal],
        ['CC_buttonBlasphemyPage', '渎灵', blasphemy],
        ['CC_buttonCorruptPage', '腐化', corrupt],
        ['CC_buttonEnchantPage', '附魔', null],
      ],
      overPages: picture(own('glow'), { name: 'shine', alpha: 0, pivot: [0.5, 0.5], touchable: false }),
      transitions: {
        CC_transCorruptShine: {
          tracks: [
            { target: 'shine', prop: 'scale', from: 0.4, to: 1.6, for: 0.6 },
            { target: 'shine', prop: 'alpha', from: 1, to: 0, for: 0.8 },
          ],
        },
      },
    }),
  ],
};
export default equipmentAttr;
