/*
 * Builds the forge: one workshop panel with five pages (enhance, inlay, recast, refine, enchant),
 * the small widgets that its lists repeat, and a repair dialog. Each page has a look for an empty
 * stage, which invites the player to choose a piece, and another for a chosen one; a controller
 * per page picks between them. The pages are pieces made first and handed to workshop at the end,
 * together with the stage, the hammer and its strike. The forms only arrange things: costs, rates
 * and results arrive from outside.
 */
import { range } from '../../../src/config/enumerations';
import type { ChildForm, PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { FORGE_PICTURES } from '../../art/workshops';
import { CELL } from '../itemCells';
import {
  button,
  card,
  costs,
  dialog,
  glyph,
  heading,
  icon,
  LEFT,
  label,
  list,
  note,
  nothing,
  picture,
  progress,
  richLabel,
  strip,
  tappable,
  well,
  widget,
} from '../kit';
import {
  byPage,
  column,
  layers,
  node,
  type Piece,
  piece,
  pinned,
  row,
  sized,
  space,
  when,
  withController,
} from '../layout';
import { partPictures } from '../partPictures';
import { imagesOf, sheetFor } from '../pictures';
import { COLOR } from '../skin';
import {
  action,
  actionButton,
  bench,
  emptyCell,
  FILTER,
  field,
  invitation,
  lowestQuality,
  onStage,
  onStageWith,
  PIECE_CELL_WIDTH,
  pieceCell,
  STAGE,
  stoneCell,
  tabWidget,
  workshop,
} from '../workshopKit';

export const sheet = sheetFor('blacksmith', FORGE_PICTURES);
/**
 * Gives an address for lists and pictures, whereas image below makes a placed child from the same
 * package.
 */
const own = (name: string): string => `ui://blacksmith/${name}`;
const image = imagesOf('blacksmith');
/**
 * The slot widget and the strip that shows it both use HOLE + 20 = 132, so change them together.
 */
const HOLE = 112;
/**
 * The const assertion keeps 'right' a literal type instead of a plain string when it is spread
 * into label options.
 */
const RIGHT = { align: 'right', bold: true } as const;
/**
 * Fixed captions pass words; those filled at run time pass an empty text and a name.
 */
const caption = (words: string, name = ''): Piece => label(name, words, { ...LEFT, color: COLOR.soft });
const lines = (pieces: readonly Piece[]): Piece => field(column(pieces, { gap: 12, width: 520 }));
/**
 * The look of a page with nothing on the stage. The button is added only when a name is given;
 * recast and enchant give none, so the player finds no button there until a piece is chosen.
 */
const waiting = (purpose: string, hint: Piece, name?: string, words = ''): Piece =>
  bench([onStage(emptyCell()), invitation(purpose, hint), ...(name ? [actionButton(name, words)] : [])]);

/** A page that has one look without a piece and another with one. */
const twoLooks = (controller: string, none: Piece, shown: Piece): Piece =>
  byPage(controller, { none: node('', none), shown: node('', shown) });

/**
 * The button lies outside twoLooks, so a single one serves both looks and stays in place when they
 * switch. Both benches end with space(84) to keep their content clear of it; drop one and the
 * button covers the last row of that look. At the highest level CC_ctrlEnhanceMax trades the costs
 * for a message, but nothing in this form hides the button then.
 */
const enhance = layers([
  twoLooks(
    'CC_ctrlEnhanceType',
    bench([
      onStage(emptyCell()),
      invitation('强化提升装备的主属性', note('', '强化到指定等级可解锁附魔槽位')),
      space(84),
    ]),
    bench([
      onStage(pieceCell('CC_nodeEnhanceEquipment', 'CC_buttonEnhanceSub')),
      lines([
        row([caption('强化等级'), richLabel('CC_labelLevelInfo', '', { ...RIGHT, fontSize: 36 })]),
        row(
          [
            caption('', 'CC_labelAttName'),
            label('CC_labelCurAttValue', '', { ...RIGHT, fontSize: 36, width: 160 }),
            label('CC_labelNextAddAttValue', '', { ...RIGHT, color: COLOR.green, width: 140 }),
          ],
          { gap: 0 },
        ),
        picture('ui://base/rule', { height: 12 }),
        heading('CC_labelEnhanceRate', '', { fontSize: 30 }),
      ]),
      byPage('CC_ctrlEnhanceMax', {
        below: costs('CC_nodeEnhanceConsumeList'),
        top: label('', '已强化至最高等级', { color: COLOR.green, height: 56 }),
      }),
      space(84),
    ]),
  ),
  pinned(actionButton('CC_buttonEnhance', '强化'), [0.5, 1]),
]);

/**
 * Two controllers work together. CC_ctrlInlayType says whether a piece is chosen, but it changes
 * only the stage and the foot, so holes and stones stay in view either way. CC_ctrlOpenHole shows
 * the rate and the button for opening a hole. The foot stacks three things in one place: the hint
 * about tapping a hole needs both 'none' for the hole and 'shown' for the piece. Without a piece
 * the hole should be 'none' too, or button and quality line overlap. The stone strip is three
 * cells plus two gaps of 8.
 */
const inlay = bench([
  onStage(
    twoLooks('CC_ctrlInlayType', emptyCell(), pieceCell('CC_nodeCurInlayEquipment', 'CC_buttonInlaySub')),
  ),
  field(strip('CC_listInlaySlot', own('CustomInlaySlot'), HOLE + 20, { gap: 8, virtual: true })),
  well(
    row([
      strip('CC_listInlayStone', own('CustomInlayStone'), CELL, {
        width: 3 * CELL + 16,
        gap: 8,
        virtual: true,
      }),
      column(
        [
          heading('CC_labelStoneName', '', { fontSize: 26, markup: false }),
          byPage('CC_ctrlOpenHole', {
            some: column(
              [
                row([
                  note('', '成功率', { width: 84 }),
                  label('CC_labelInlayRate', '', { width: 84, bold: true, color: COLOR.green }),
                ]),
                richLabel('CC_labelBreakTip', '', { fontSize: 22 }),
              ],
              { gap: 2 },
            ),
            none: note('', '用于开启宝石孔'),
          }),
        ],
        { gap: 4 },
      ),
    ]),
  ),
  layers(
    [
      when('CC_ctrlOpenHole', 'some', actionButton('CC_buttonInlay', '打孔')),
      when('CC_ctrlInlayType', 'none', lowestQuality('CC_labelInlayEquipTip', '镶嵌')),
      when(
        'CC_ctrlOpenHole',
        'none',
        when('CC_ctrlInlayType', 'shown', note('', '点击宝石孔，镶嵌或更换宝石', { fontSize: 26 })),
      ),
    ],
    { width: undefined },
  ),
]);

/** The group grows with its rows, so it lies in a holder that scrolls. */
const recastEntries = piece({
  scroll: { type: 'vertical', bars: 'hidden' },
  children: [
    { name: 'CC_nodeRecastEntry', src: 'ui://equipment/CustomEquipmentInfoGroup1', box: [40, -10, 560] },
  ],
});

/**
 * Here costs and button belong to the chosen look alone, unlike enhance and refine, so no space is
 * kept at the foot. The entries sit in their own scrolling holder, because their number decides
 * their height and the button must not be pushed away.
 */
const recast = twoLooks(
  'CC_ctrlRecastType',
  waiting('重铸会重新随机装备的全部词条', lowestQuality('CC_labelRecastquipTip', '重铸')),
  bench([
    onStageWith(
      pieceCell('CC_nodeRecastEquipment', 'CC_buttonRecastSub'),
      row(
        [note('', '最高可出', { width: 104 }), label('CC_labelRecastDescT', '', { width: 48, bold: true })],
        { gap: 0 },
      ),
      [184, 48],
    ),
    field(recastEntries),
    ...action('CC_nodeRecastConsumeList', 'CC_buttonRecast', '重铸'),
  ]),
);

/**
 * Built like enhance: one button pinned over both looks, with space(84) kept under each. Five
 * progress bars share a row with one label for the figure. The pages of CC_ctrlBMax are the words
 * 'false' and 'true', not numbers, and they change only the note, not the costs or the button.
 */
const refine = layers([
  twoLooks(
    'CC_ctrlRenfineType',
    bench([
      onStage(emptyCell()),
      invitation('洗练会在范围内重新随机主属性', lowestQuality('CC_labelIRefineEquipTip', '洗练')),
      space(84),
    ]),
    bench([
      onStage(pieceCell('CC_nodeRefineEquipment', 'CC_buttonRenfineSub')),
      lines([
        row([
          caption('', 'CC_labelRefineAttrName'),
          label('CC_labelRefineAttrValue', '', { ...RIGHT, fontSize: 36 }),
        ]),
        row([caption('洗练范围'), label('CC_labelRefineAttrScope', '', RIGHT)]),
        row(
          [
            ...range(1, 5).map((n) => progress(`CC_Progress${n}`, 'Gold', 'Plain')),
            label('CC_labelProgress', '', { ...RIGHT, color: COLOR.gold, width: 84 }),
          ],
          { gap: 4 },
        ),
        byPage('CC_ctrlBMax', {
          false: note('', '洗练结果可能高于或低于当前数值'),
          true: note('', '已达最高属性', { color: COLOR.green }),
        }),
      ]),
      costs('CC_nodeRefineConsumeList'),
      space(84),
    ]),
  ),
  pinned(actionButton('CC_buttonRefine', '洗练'), [0.5, 1]),
]);

/** A piece beside its rows, on a plate that covers the stage. */
const band = (cell: Piece, title: string, rows: Piece): Piece =>
  layers(
    [
      picture('ui://base/plate'),
      row([column([cell, note('', title, { width: 128 })], { gap: 0 }), rows, space(8)], {
        gap: 4,
        height: 216,
      }),
    ],
    { width: undefined, height: 238 },
  );

/**
 * The choice goes in two steps. On 'base' the upper band holds the piece to enchant and the lower
 * one asks for a material; on 'both' the lower band shows that material with its attributes, and
 * only then do the cost and button appear. The page list is written out because the inner byPage
 * names just two of the three pages.
 */
const enchant = withController(
  'CC_ctrlEnchantType',
  ['none', 'base', 'both'],
  layers([
    when(
      'CC_ctrlEnchantType',
      'none',
      node(
        '',
        waiting('消耗一件同部位装备，随机获得它的一条词条', lowestQuality('CC_labelEnchantEquipTip', '附魔')),
      ),
    ),
    when(
      'CC_ctrlEnchantType',
      ['base', 'both'],
      node(
        '',
        bench([
          band(
            pieceCell('CC_nodeEnchantBaseEquipment', 'CC_buttonCancel'),
            '附魔装备',
            list('CC_listEnchantBaseAttr', 'ui://equipment/CustomEquipmentEnchantAttr', {
              gap: 20,
              height: 180,
            }),
          ),
          byPage('CC_ctrlEnchantType', {
            base: band(
              sized(emptyCell(), { width: PIECE_CELL_WIDTH }),
              '消耗材料',
              row(
                [
                  note('', '请在下方选择一件', { width: 200 }),
                  heading('CC_labelEnchantPartTip', '', { fontSize: 26, width: 110 }),
                ],
                { gap: 0, width: undefined },
              ),
            ),
            both: band(
              pieceCell('CC_nodeEnchantCostEquipment', 'CC_buttonEnchantSub'),
              '消耗材料',
              list('CC_listEnchantCostAttr', 'ui://equipment/CustomEquipmentAttribute', { gap: 0 }),
            ),
          }),
          when(
            'CC_ctrlEnchantType',
            'both',
            column(action('CC_nodeEnchantCost', 'CC_buttonEnchant', '附魔'), { gap: 8 }),
          ),
        ]),
      ),
    ),
  ]),
);

/**
 * The centre pivot makes the sparks grow evenly when the strike scales them from 0.5 to 1.3.
 */
const MOVES: Partial<ChildForm> = { pivot: [0.5, 0.5], touchable: false };
/**
 * Lies over the pages but takes no touches, so the buttons on the piece cell below still work
 * although the hammer is drawn above them.
 */
const overStage = (children: ChildForm[]): Piece =>
  pinned(piece({ width: STAGE[0], height: STAGE[1], touchable: false, children }), [0.5, 0]);
const hole = (name: string): Piece => picture(own(name), { width: HOLE, height: HOLE });

/**
 * In the strike, the hammer swings from 40 to -50 within 0.08 seconds, and the sparks light up at
 * 0.06, just before it lands. It ends at 12, the rotation it has at rest, so change both together.
 * The targets are the names of children in overPages. That overlay lists four page buttons and
 * leaves out enchant, whose bands cover the stage; a new page must be added there to get the
 * hammer. In a slot, repair is a button of its own beside the tap area and shows only for a broken
 * hole, which the dialog pictures turning into a closed one.
 */
const blacksmith: PackageForm = {
  name: 'blacksmith',
  dependencies: ['itemEff', 'equipment'],
  items: [
    ...sheet.images,
    tabWidget('CustomBlacksmithPageBtn'),
    widget(
      { name: 'CustomEquipType', width: FILTER[0], height: FILTER[1] },
      tappable(
        'CC_buttonClick',
        layers(
          [
            byPage('CC_ctrlSelect', {
              chosen: picture('ui://base/plateOn'),
              other: picture('ui://base/plate'),
            }),
            byPage('CC_ctrlType', {
              ALL: label('', '全部', { fontSize: 24, bold: true }),
              ...partPictures(54),
            }),
          ],
          { width: FILTER[0], height: FILTER[1] },
        ),
      ),
    ),
    stoneCell('CustomInlayStone', 'CC_loaderBg', 'CC_labelAumont'),
    widget(
      { name: 'CustomInlaySlot' },
      layers(
        [
          byPage('CC_ctrlSelect', { other: null, next: picture('ui://base/selected') }),
          tappable(
            'CC_buttonClick',
            byPage('CC_ctrlState', {
              gem: layers([hole('holeOpen'), icon('CC_loaderGemStone', 80)]),
              empty: layers([hole('holeOpen'), glyph('plus', 40, { color: COLOR.green })]),
              closed: layers([hole('holeClosed'), glyph('lock', 40)]),
              broken: hole('holeBroken'),
              corrupted: hole('holeCorrupted'),
            }),
          ),
          piece({ name: 'CC_nodeHoleEffect', width: 0, height: 0, children: [] }),
          when(
            'CC_ctrlState',
            'broken',
            pinned(
              button('CC_buttonRepair', '修复', { key: 'Green', width: 108, height: 68, fontSize: 26 }),
              [0.5, 1],
            ),
          ),
        ],
        { width: HOLE + 20, height: HOLE + 20 },
      ),
    ),
    dialog({ name: 'PanelInlayRepair', title: '修复', hint: true }, [
      label('CC_labelDesc', '', { fontSize: 30 }),
      row([hole('holeBroken'), glyph('arrow'), hole('holeClosed')], { gap: 28 }),
      card(
        row([
          icon('CC_loaderItem', 88),
          label('CC_labelUseNum', '', { ...LEFT, bold: true, fontSize: 32 }),
          note('CC_labelHaveNum', '', { align: 'right', fontSize: 26 }),
        ]),
      ),
      button('CC_buttonRepair', '修复'),
    ]),
    workshop({
      name: 'PanelBlacksmith',
      title: '锻造',
      scenery: own('room'),
      tabWidget: own('CustomBlacksmithPageBtn'),
      stage: [image('stage', [0, 0, ...STAGE]), image('glow', [176, 4, 320, 196], { name: 'glow' })],
      pages: [
        ['CC_buttonEnhancePage', '强化', enhance],
        ['CC_buttonInlayPage', '镶嵌', inlay],
        ['CC_buttonRecastPage', '重铸', recast],
        ['CC_buttonRefinePage', '洗练', refine],
        ['CC_buttonEnchantPage', '附魔', enchant],
      ],
      overList: nothing('CC_nodeEnchantMaterialTip', '没有可作为材料的同部位装备'),
      overPages: when(
        'CC_ctrlPage',
        ['CC_buttonEnhancePage', 'CC_buttonInlayPage', 'CC_buttonRecastPage', 'CC_buttonRefinePage'],
        overStage([
          { name: 'CC_buttonNodeGuide', box: [0, 0, ...STAGE], children: [] },
          image('hammer', [440, 58, 72, 132], { name: 'hammer', pivot: [0.5, 0.95], rotation: 12 }),
          image('sparks', [186, -70, 300, 300], { ...MOVES, name: 'sparks', alpha: 0 }),
        ]),
      ),
      transitions: {
        CC_transStrike: {
          tracks: [
            { target: 'hammer', prop: 'rotation', from: 40, to: -50, for: 0.08, ease: 'quadIn' },
            { target: 'hammer', prop: 'rotation', to: 12, at: 0.14, for: 0.3 },
            { target: 'sparks', prop: 'alpha', from: 0, to: 1, at: 0.06, for: 0.03 },
            { target: 'sparks', prop: 'scale', from: 0.5, to: 1.3, at: 0.06, for: 0.4 },
            { target: 'sparks', prop: 'alpha', to: 0, at: 0.25, for: 0.25 },
          ],
        },
      },
    }),
  ],
};
export default blacksmith;
