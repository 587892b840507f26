/*
 * Builds the rune screens: a main page for extraction and resonance, a popup of one or two info
 * cards, and dialogs for the result, for merging and for reshaping. Nearly all of them show runes
 * through the same cell, which other packages can place as well. Sizes flow downwards: the info
 * card is measured once built, and the popup's layout is worked out from its height. The main
 * page's animations rely on names and distances set in the extraction part, so the two have to be
 * changed together.
 */
import type { ComponentForm, PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { cells, light, mergePage, reshapeDialog, socket } from '../benchKit';
import { CELL, cellLoader, cellText, QUALITY_COLORS } from '../itemCells';
import {
  button,
  card,
  dialog,
  glyph,
  heading,
  hintSign,
  icon,
  LEFT,
  label,
  note,
  nothing,
  page,
  paragraph,
  part,
  picture,
  richLabel,
  SMALL,
  section,
  shelf,
  tabs,
  tappable,
  well,
  widget,
} from '../kit';
import {
  at,
  byPage,
  column,
  layers,
  node,
  type Piece,
  padded,
  row,
  space,
  when,
  withController,
} from '../layout';
import { image } from '../placed';
import { COLOR } from '../skin';

/**
 * Has to match the package name below, as the components here refer to each other through it.
 */
const URL = 'ui://panelRuneExtraction/';
const RUNE = `${URL}CustomRuneItem`;
/**
 * The cast keeps the four numbers a tuple, since a plain array literal would be typed number[].
 * Several children share this one array, so it must not be changed in place.
 */
const WHOLE = [0, 0, CELL, CELL] as [number, number, number, number];

/**
 * Exported for panelProfession, whose holes and choice rows thereby refer to a component of this
 * package.
 */
export const runeCell = (name: string): Piece => part(name, RUNE, [CELL, CELL]);

/**
 * The order of the children is the order of drawing. The veil comes after the icons and the number
 * and dims them, while the lock and the selection frame come later and stay clear. The clear
 * button covers the whole cell to catch taps, and the minus mark, hidden at first, lies above it.
 * Page 1 of CC_ctrlUnlock is the locked state.
 */
const runeItem: ComponentForm = {
  name: 'CustomRuneItem',
  size: [CELL, CELL],
  controllers: { CC_ctrlUnlock: ['0', '1'], CC_ctrlSelect: ['false', 'true'] },
  children: [
    cellLoader('CC_loaderKuang'),
    cellLoader('CC_loaderRuneIcon', 14),
    cellLoader('CC_loadEffLiZi'),
    { name: 'CC_loaderCoreIcon', kind: 'loader', box: [6, 6, 36, 36], touchable: false },
    cellText('CC_labelNum', [10, 88, 108, 34], { align: 'right', fontSize: 24 }),
    image('veil', WHOLE, { alpha: 0.7, gears: { show: ['CC_ctrlUnlock', '1'] } }),
    image('lock', [82, 82, 36, 36], { gears: { show: ['CC_ctrlUnlock', '1'] } }),
    image('selected', WHOLE, { gears: { show: ['CC_ctrlSelect', 'true'] } }),
    { name: 'CC_buttonClick', src: 'ui://base/ClearButton', box: WHOLE },
    image('minus', [88, 4, 36, 36], { name: 'CC_buttonSub', visible: false }),
  ],
};

/**
 * CC_ctrlType is read twice, once for the socket and once for the caption: 0 is a fitted rune with
 * its name, 1 an empty hole, 2 a locked one with its condition. CC_ctrlSelect is declared
 * explicitly because the condition inside mentions just its page true. At 212 wide, three holes
 * take up 636 before any gaps.
 */
const hole = widget(
  { name: 'CustomRuneUseItem' },
  tappable(
    'CC_buttonClick',
    layers(
      [
        picture('ui://base/plate'),
        withController(
          'CC_ctrlSelect',
          ['false', 'true'],
          when('CC_ctrlSelect', 'true', picture('ui://base/plateOn')),
        ),
        column(
          [
            layers([
              socket(),
              byPage('CC_ctrlType', {
                0: runeCell('CC_runeItem'),
                1: glyph('plus', 44, { alpha: 0.5 }),
                2: glyph('lock', 52),
              }),
            ]),
            byPage('CC_ctrlType', {
              0: label('CC_labelName', '', { fontSize: 26, width: 190 }),
              1: note('', '未激活', { width: 190 }),
              2: note('CC_labelUnlockDesc', '', { width: 190, fontSize: 26 }),
            }),
          ],
          { gap: 8 },
        ),
      ],
      { width: 212, height: 240 },
    ),
  ),
);

const CARD_WIDTH = 640;
/**
 * A page's number is the colour's place in QUALITY_COLORS, so the order of that list decides which
 * light a quality gets.
 */
const qualityLight = byPage(
  'CC_ctrlQuality',
  Object.fromEntries(QUALITY_COLORS.map(([color], i) => [i, light(150, { color })])),
);

/**
 * CC_ctrlType here tells a plain rune from a resonating one; the popup around the card has a
 * controller of the same name that means something else. Page 2 of CC_ctrlButton is listed with
 * null, for a card without a button.
 */
const info = widget(
  { name: 'CustomRuneInfo', width: CARD_WIDTH },
  layers(
    [
      picture('ui://base/frame'),
      padded(
        column([
          row([
            layers([qualityLight, runeCell('CC_itemRune')]),
            column(
              [
                heading('CC_labelName', '', { ...LEFT, fontSize: 32, outline: [COLOR.ink, 2] }),
                byPage('CC_ctrlType', {
                  0: note('', '符文', LEFT),
                  1: note('', '共鸣中', { ...LEFT, color: COLOR.green }),
                }),
              ],
              { gap: 4 },
            ),
            byPage('CC_ctrlButton', {
              0: button('CC_buttonUnequip', '卸下', { ...SMALL, key: 'Dark' }),
              1: button('CC_buttonEquip', '共鸣', SMALL),
              2: null,
              3: button('CC_buttonJumpTo', '去获取', SMALL),
            }),
          ]),
          well(paragraph('CC_labelDesc', '', 3)),
        ]),
        32,
        28,
      ),
    ],
    { width: undefined },
  ),
);

/**
 * Read from the finished card, so a taller description moves the popup's cards and hint without
 * further changes.
 */
const CARD_HEIGHT = info.size![1];
/**
 * The distance from the top of one card to the top of the next, with 16 between them. For a card
 * 300 high it is 316 and the popup is 616 high; a single card at 158 then ends at 458, with equal
 * room above and below.
 */
const STEP = CARD_HEIGHT + 16;

/**
 * Centres the hint, which is 300 wide, at x 170 and sets it 14 below the last card. For cards 300
 * high its y is 472 with one card and 630 with two.
 */
const hintPlace = (lastCard: number): [number, number] => [
  (CARD_WIDTH - 300) / 2,
  lastCard + CARD_HEIGHT + 14,
];

/** A single card lies in the middle; of two, the one in the hole lies above. */
const cards: ComponentForm = {
  name: 'PanelRuneResonance',
  size: [CARD_WIDTH, STEP + CARD_HEIGHT],
  opaque: false,
  controllers: { CC_ctrlType: ['0', '1'] },
  children: [
    {
      name: 'CC_itemResonance1',
      src: `${URL}CustomRuneInfo`,
      box: [0, 0],
      gears: { show: ['CC_ctrlType', '1'] },
    },
    {
      name: 'CC_itemResonance2',
      src: `${URL}CustomRuneInfo`,
      box: [0, STEP / 2],
      gears: { position: { by: 'CC_ctrlType', pages: { 0: [0, STEP / 2], 1: [0, STEP] } } },
    },
    {
      box: [(CARD_WIDTH - 300) / 2, 0, 300, 44],
      touchable: false,
      gears: {
        position: { by: 'CC_ctrlType', pages: { 0: hintPlace(STEP / 2), 1: hintPlace(STEP) } },
      },
      children: at([0, 0, 300, 44], hintSign()),
    },
  ],
};

/**
 * Pages count from 0 and button names from 1: page 0 of CC_ctrlUseCorePage belongs to
 * CC_buttonUseCore1.
 */
const coreTabs = (controller: string, name: string): Piece =>
  tabs(
    controller,
    [0, 1, 2].map((k) => [String(k), `${name}${k + 1}`, '']),
  );

/**
 * Both prices use the inner names 'icon' and 'amount', so these have to be looked up inside the
 * named node and not from the page.
 */
const price = (name: string): Piece =>
  node(
    name,
    row([icon('icon', 48), richLabel('amount', '', { ...LEFT, width: 220, fontSize: 26 })], { gap: 6 }),
  );

/** The way from the middle of the chosen rune to that of the next tier. */
const FLIGHT = 288;

/**
 * FLIGHT has to follow this row: the arrow's 56 and two gaps of 40 make 136, and the other 152 are
 * the halves of the two sockets. The two loaders over the cells exist for the animation alone, so
 * they start invisible and let touches through. The target's pivot is in the middle because it is
 * scaled up.
 */
const altar = column(
  [
    row(
      [
        layers([
          socket(),
          runeCell('CC_itemSelectRune'),
          icon('CC_loaderShowSelect', 100, { alpha: 0, touchable: false }),
        ]),
        glyph('arrow', 56, { name: 'arrow' }),
        layers([
          socket(),
          runeCell('CC_itemTargetRune'),
          icon('CC_loaderShowTarget', 100, { alpha: 0, pivot: [0.5, 0.5], touchable: false }),
        ]),
      ],
      { gap: 40 },
    ),
    heading('CC_labelSelectRuneName', '', { fontSize: 30 }),
    paragraph('CC_labelRuneDesc', '', 2.6, { fontSize: 24, align: 'center', leading: 6 }),
    row([
      column([price('CC_nodeConsume1'), price('CC_nodeConsume2')], { gap: 0 }),
      button('CC_buttonExtraction', '萃取'),
    ]),
  ],
  { gap: 8 },
);

/**
 * Until a rune is selected, the card shows a prompt in place of the altar. The negative padding
 * lets the cover for a role without runes reach past the edges of the tabs and cells that it has
 * to hide.
 */
const extraction = column(
  [
    card(
      byPage('CC_ctrlSelect', {
        0: column([
          layers([light(220), socket(), glyph('plus', 44, { alpha: 0.35 })]),
          label('', '选择下方的符文进行萃取', { bold: true }),
          note('', '萃取消耗一枚对应阶的符文，之后它无需装配也能共鸣'),
        ]),
        1: altar,
      }),
    ),
    layers([
      column(
        [
          coreTabs('CC_ctrlMainCorePage', 'CC_buttonExtractionCore'),
          shelf([cells('CC_listRuneExtraction', RUNE, 5)]),
        ],
        { height: undefined },
      ),
      // A role without a profession has no cores either, so this covers their tabs too.
      node(
        'CC_listRuneExtractionNone',
        layers([padded(picture('ui://base/well'), -10, -4), nothing('', '转职之后，才有符文可以萃取')], {
          width: undefined,
          height: undefined,
        }),
      ),
    ]),
  ],
  { height: undefined },
);

/**
 * The tabs here have a controller of their own, so choosing a core on this page leaves the
 * extraction page's choice as it was.
 */
const resonance = column(
  [
    space(8),
    section('共鸣孔位'),
    row([1, 2, 3].map((n) => part(`CC_runeItem${n}`, `${URL}CustomRuneUseItem`, hole.size!))),
    note('', '共鸣的符文在战斗中生效，不占用核心的孔位'),
    note('', '先选孔位，再点下方已萃取的符文'),
    space(2),
    coreTabs('CC_ctrlUseCorePage', 'CC_buttonUseCore'),
    shelf([cells('CC_listRuneUse', RUNE, 5)]),
  ],
  { height: undefined },
);

/**
 * The foot's tabs and the body read the same CC_ctrlPage, so their page numbers must agree. In
 * CC_transMove the selected rune flies for 0.4 and fades from 0.35, while the target's copy
 * appears between 0.38 and 0.42, so one takes over from the other without a gap. The copy then
 * grows to 2.4 and is gone at 0.85. The label moveOver falls at 0.8, shortly before that, and the
 * whole lasts 0.9. CC_transIdle dims the arrow and brings it back in a loop of 1.2.
 */
const main = page(
  {
    name: 'PanelRuneMain',
    title: '符文',
    back: 'CC_buttonClose',
    foot: tabs('CC_ctrlPage', [
      ['0', 'CC_buttonPageRuneExtraction', '萃取'],
      ['1', 'CC_buttonPageUseRune', '共鸣'],
    ]),
    transitions: {
      CC_transIdle: {
        times: -1,
        tracks: [
          { target: 'arrow', prop: 'alpha', from: 1, to: 0.35, for: 0.6 },
          { target: 'arrow', prop: 'alpha', to: 1, at: 0.6, for: 0.6 },
        ],
      },
      CC_transMove: {
        labels: { moveOver: 0.8 },
        length: 0.9,
        tracks: [
          { target: 'CC_loaderShowSelect', prop: 'alpha', from: 1, to: 0, at: 0.35, for: 0.1 },
          { target: 'CC_loaderShowSelect', prop: 'x', from: 0, to: FLIGHT, for: 0.4, ease: 'quadIn' },
          { target: 'CC_loaderShowTarget', prop: 'alpha', from: 0, to: 1, at: 0.38, for: 0.04 },
          { target: 'CC_loaderShowTarget', prop: 'scale', from: 1, to: 2.4, at: 0.4, for: 0.45 },
          { target: 'CC_loaderShowTarget', prop: 'alpha', to: 0, at: 0.5, for: 0.35 },
        ],
      },
    },
  },
  [byPage('CC_ctrlPage', { 0: node('', extraction), 1: node('', resonance) })],
);

/**
 * The merging and reshaping screens come from shared builders; this package supplies the noun, the
 * cell's URL and the pieces that are special to runes.
 */
const panelRuneExtraction: PackageForm = {
  name: 'panelRuneExtraction',
  items: [
    runeItem,
    hole,
    info,
    cards,
    main,
    dialog({ name: 'PanelExtractionSuc', title: '萃取成功', hint: true }, [
      layers([light(220), runeCell('CC_itemRune')]),
      heading('CC_labelName'),
      well(paragraph('CC_labelDesc', '', 3)),
    ]),
    mergePage({
      name: 'PanelRuneMerge',
      noun: '符文',
      cellUrl: RUNE,
      // The slot's number becomes part of the loader's name: 1 gives CC_loaderMaterial1.
      slot: (n) => icon(`CC_loaderMaterial${n}`, 116),
      empty: ['CC_ctrlHaveAny', 'true', 'false'],
    }),
    reshapeDialog({
      name: 'PanelRuneReshape',
      noun: '符文',
      list: 'CC_listItems',
      cellUrl: RUNE,
      chosen: icon('CC_loaderRuneIcon', 124),
      words: column(
        [
          heading('CC_labelRuneName', '', { fontSize: 32 }),
          paragraph('CC_labelRuneDesc', '', 2.6, { fontSize: 24, align: 'center', leading: 6 }),
        ],
        { gap: 6 },
      ),
      effects: [2, 3],
    }),
  ],
};
export default panelRuneExtraction;
