/*
 * Builds the petWheel package: a lottery page with an egg in a nest, the daily tasks, the dialog
 * of rates and the choice of the boosted pet. The nest is drawn in a back and a front half, and
 * the egg's node lies between them. A luck bar carries two guarantee marks, each with a touch area
 * and an explaining bubble. The banner and the larger mark follow the same controller, so both
 * change when a pet has been chosen. Frames, marks and draw buttons come from the shared wheel
 * kit, and the form at the end puts them in place.
 */
import { range } from '../../../src/config/enumerations';
import type { ChildForm, PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { part as drawing, line, oval, path } from '../../art/drawing';
import { placed, turned } from '../../art/iconKit';
import { petArtOf } from '../../art/petArt';
import { PET_SOULS } from '../../tables/pets';
import { PET_PITY } from '../../tables/petWheel';
import {
  button,
  card,
  cellWidth,
  DIALOG_WIDTH,
  dialog,
  framedIcon,
  glyph,
  grid,
  heading,
  icon,
  item,
  LEFT,
  label,
  list,
  note,
  PAGE_WIDTH,
  picture,
  SMALL,
  signed,
  stamp,
  subPage,
  tappable,
  well,
  widget,
} from '../kit';
import {
  at,
  byPage,
  column,
  layers,
  middle,
  node,
  OFF_ON,
  type Piece,
  pinned,
  row,
  space,
  when,
  withController,
} from '../layout';
import { imagesOf, sheetFor } from '../pictures';
import { centred, image } from '../placed';
import { COLOR } from '../skin';
import {
  adSign,
  CORNER,
  cornerButton,
  drawButton,
  MARK_ICON,
  markBox,
  markLook,
  OUTLINED,
  rateButton,
  rateDialog,
  raysAt,
  scene,
  skipButton,
  spot,
  square,
  TRACK,
  TURNING_RAYS,
  track,
  WHEEL_PACKAGES,
} from '../wheelKit';

/**
 * Serves as package name, sheet name and the first part of each local address, so the three change
 * together.
 */
const NAME = 'petWheel';
const own = imagesOf(NAME);
const url = (name: string) => `ui://${NAME}/${name}`;

// ---- the egg in its nest ----

const LEAF =
  path('M0,0 C-26,-26 -18,-74 0,-96 C18,-74 26,-26 0,0Z', '#6fc455') + line('M0,-8 V-70', '#3f9440', 3);
/**
 * Each petal is drawn above the origin and turned by a further 72 degrees, a fifth of a circle.
 * The yellow middle comes last to cover their inner ends.
 */
const BLOSSOM =
  range(0, 4)
    .map((i) => turned(72 * i, oval(0, -11, 8, 10, '#ffc4dc')))
    .join('') + oval(0, 0, 6, 6, '#ffd75a');
/**
 * The start height drops with the square of i, which bends the straws along the rim: 34 for i = 0,
 * but 34 - 27 = 7 for i = -3 and i = 3. Odd straws are light and curve down, even ones are dark
 * and curve up. For negative odd numbers i % 2 is -1, which still counts as true.
 */
const straws = [-3, -2, -1, 0, 1, 2, 3].map((i) =>
  line(`M${44 * i - 26},${34 - 3 * i * i} q26,${i % 2 ? 20 : -6} 52,10`, i % 2 ? '#f0c878' : '#8a5a2c', 4),
);

/**
 * Both halves are drawn about one origin, so they fit only when placed with it at the same point.
 * The leaves are mirrored: each turn is used once with side 1 and once with side -1.
 */
export const sheet = sheetFor(NAME, {
  nestBack: [
    drawing(
      [-240, -120, 480, 170],
      [-78, -52, -26]
        .flatMap((turn) => [1, -1].map((side) => placed(side * 132, 6, 1.05, turned(-side * turn, LEAF))))
        .join('') +
        oval(0, 0, 168, 44, '#b9823f') +
        oval(0, 0, 140, 30, '#5e3a1c'),
      4,
    ),
  ],
  nestFront: [
    drawing(
      [-240, -30, 480, 130],
      path('M-170,-2 Q-120,26 0,28 Q120,26 170,-2 C176,56 100,88 0,88 C-100,88 -176,56 -170,-2Z', '#c9944a') +
        placed(0, 14, 1, straws.join('')) +
        placed(-146, 22, 1.1, BLOSSOM) +
        placed(138, 34, 0.85, BLOSSOM),
      4,
    ),
  ],
});

const X = PAGE_WIDTH / 2;
/**
 * The height in the scene where the origin of both nest drawings falls. Their boxes start 120 and
 * 30 above it, matching the tops of the drawing boxes, -120 and -30.
 */
const NEST_Y = 420;
/**
 * The parameter hides the imported path function here; it is the rest of an icon's address.
 */
const sign = (path: string) => icon('', 52, { url: `2d/icon/${path}` });
/**
 * Kept as a constant because it is used twice: the nest places the button, and the page takes over
 * its controllers. Placing it without them would leave its gears with no controller to follow.
 */
const skip = skipButton('CC_buttonSkip', 'CC_ctrlSkip', '0');
const RIGHT = PAGE_WIDTH - CORNER[0];

/**
 * The order of the children is the drawing order. CC_nodeEgg comes after the back and before the
 * front, so the front rim hides the egg's foot, while CC_nodeEggEff comes later and plays over the
 * nest. Both spots are centred on X.
 */
const nest = scene(548, [
  raysAt(square(X, 280, 640), '#c8ffd8', 0.55),
  own('nestBack', [X - 240, NEST_Y - 120, 480, 170]),
  spot('CC_nodeEgg', X, NEST_Y + 40),
  own('nestFront', [X - 240, NEST_Y - 30, 480, 130]),
  image('ribbon', [X - 160, 484, 320, 64]),
  centred('CC_labelEggName', '', [X - 110, 488, 220, 50], { bold: true, fontSize: 30, color: COLOR.gold }),
  spot('CC_nodeEggEff', X, 290),
  ...at([0, 0, ...CORNER], rateButton('CC_buttonRatio')),
  ...at([RIGHT, 0, ...CORNER], skip),
  ...at([0, 112, ...CORNER], cornerButton('CC_buttonTask', sign('item/pet_bell'), '每日任务')),
  ...at([RIGHT, 112, ...CORNER], cornerButton('CC_buttonRelease', sign('playMethod/PET'), '放生')),
]);

/**
 * Apart from the empty page with its plus sign, the pages of CC_ctrlUp are named by itemId, so the
 * chosen soul's id selects its icon. The art is found by position, i + 1, which means PET_SOULS
 * must stay in the order of the pet art numbers. CC_ctrlBaoDiBEmpty on page 1 asks the player to
 * choose; page 0 tells of the raised chance.
 */
const upBanner = tappable(
  'CC_buttonUp',
  card(
    row([
      layers([
        picture('ui://base/quality_5', { width: 100, height: 100 }),
        byPage('CC_ctrlUp', {
          空: glyph('plus', 56),
          ...Object.fromEntries(
            PET_SOULS.map(({ itemId }, i) => [
              itemId,
              icon('', 92, { url: petArtOf(i + 1, 'ascended').icon2 }),
            ]),
          ),
        }),
      ]),
      column(
        [
          heading('CC_labelBigName', '', LEFT),
          byPage('CC_ctrlBaoDiBEmpty', {
            0: note('', '升格之魂概率提升，点击查看', LEFT),
            1: note('', '点击选定本期UP', { ...LEFT, color: COLOR.green }),
          }),
        ],
        { gap: 0 },
      ),
      column(
        [
          note('', '本期时间', { width: 150 }),
          label('CC_labelTime', '', { width: 150, fontSize: 24, bold: true }),
        ],
        { gap: 0 },
      ),
    ]),
  ),
);

/** A guarantee on the bar, and the bubble that explains it. */
function guarantee(size: 'S' | 'B', share: number, face: ChildForm[]): ChildForm[] {
  // The share is the mark's position as a part of the bar, with 1 for its end.
  const box = markBox(share);
  // Starts the bubble 120 left of the mark, but never so far right that its 520 units pass the
  // page's edge. A mark at 500 would put it at 380, ending at 900, so a narrower page pulls it
  // back.
  const bubbleX = Math.min(box[0] - 120, PAGE_WIDTH - 520);
  // The clear button has the mark's own box and lies over it to take the touches. The bubble
  // follows on top and refuses touches; its box starts at -68, so it rises above the bar.
  return [
    { name: `CC_comBaoDi${size}`, box, children: [...markLook(size === 'B' ? 6 : 4, 'text'), ...face] },
    { name: `CC_buttonBaoDi${size}`, box, src: 'ui://base/ClearButton' },
    {
      name: `CC_nodeBaoDi${size}`,
      box: [bubbleX, -68, 520, 72],
      touchable: false,
      children: [image('plateOn', [0, 0, 520, 72]), centred('text', '', [16, 8, 488, 56], { fontSize: 24 })],
    },
  ];
}

/**
 * The small mark stands at the quotient of the two pity counts, so with 20 and 80, say, it would
 * be a quarter along. The big one ends the bar. Its help sign lies over the icon loader and shows
 * while nothing is chosen.
 */
const luck = scene(TRACK.height, [
  ...track('幸运值', 'CC_labelProgress'),
  centred('', '幸运值越高，灵蛋越华丽', [272, 40, 280, 40], { fontSize: 22, color: COLOR.soft }),
  ...guarantee('S', PET_PITY.small / PET_PITY.big, [
    { kind: 'loader', url: petArtOf(3, 'young').icon2, box: MARK_ICON },
  ]),
  ...guarantee('B', 1, [
    { name: 'CC_loaderBaoDiB', kind: 'loader', box: MARK_ICON },
    image('help', square(44, 48, 48), { gears: { show: ['CC_ctrlBaoDiBEmpty', '1'] } }),
  ]),
]);

// ---- daily tasks ----

const KEY = { width: SMALL.width, height: SMALL.height };

/**
 * The states run in another order than in petSprint: here 0 is claimed, 1 leads to the task and 2
 * can be claimed. The share link shows only on page 1 of CC_ctrlBShare.
 */
const taskRow = card(
  row([
    item('CC_nodeItem'),
    column(
      [
        label('CC_labelDesc1', '', { ...LEFT, bold: true }),
        row(
          [
            label('CC_labelCur', '', { width: 36, align: 'right', bold: true, color: COLOR.gold }),
            note('CC_labelDesc2', '', { ...LEFT, width: 84 }),
            withController(
              'CC_ctrlBShare',
              OFF_ON,
              when(
                'CC_ctrlBShare',
                '1',
                tappable('CC_buttonShare', note('', '分享', { width: 56, color: COLOR.blue })),
              ),
            ),
          ],
          { gap: 2, justify: 'start' },
        ),
      ],
      { gap: 4 },
    ),
    byPage('CC_ctrlState', {
      0: node('CC_buttonTaked', stamp('已领取')),
      1: node(
        'CC_buttonGoTo',
        layers([picture('ui://base/keyDark', KEY), label('text', '', { bold: true, width: 136 })]),
      ),
      2: button('CC_buttonTake', '领取', { ...SMALL, key: 'Green' }),
    }),
  ]),
);

/**
 * Takes the names of the reward and count nodes and a finished key, so the advert offer and the
 * paid offer differ only in those.
 */
function offer(reward: string, count: string, key: Piece): Piece {
  return card(
    column(
      [row([item(reward), column([note('', '今日剩余'), heading(count)], { gap: 0 })], { gap: 4 }), key],
      { gap: 10 },
    ),
  );
}

/**
 * Lays words over a key without taking touches, so that a tap reaches the button beneath.
 */
const onKey = (words: Piece) => node('', words, { touchable: false });
const WIDE = { ...SMALL, width: 220 };

/**
 * The buttons have empty captions because each needs a picture beside its words, which onKey draws
 * over them.
 */
const offers = row([
  offer(
    'CC_nodeItemAd',
    'CC_labelAdCount',
    layers([
      button('CC_buttonAd', '', { ...WIDE, key: 'Green' }),
      onKey(row([adSign(38), label('', '领取', { width: 64, bold: true, color: '#143a1d' })], { gap: 6 })),
    ]),
  ),
  offer(
    'CC_nodeItemCost',
    'CC_labelCostCount',
    layers([
      button('CC_buttonCost', '', WIDE),
      onKey(signed(icon('CC_loaderCost', 40), 'CC_labelCostNeed', 2, { bold: true, color: COLOR.dark })),
    ]),
  ),
]);

// ---- the up item ----

const CHOICE = cellWidth(3, DIALOG_WIDTH);

/**
 * The page declares the skip button's controllers and the turning rays, since the nest inside it
 * is a piece without a component of its own. In the choice cell, the space on page 0 has the 160
 * units of the frame on page 1, so selecting does not change its extent. The rate dialog is spread
 * because it brings several items.
 */
const petWheel: PackageForm = {
  name: NAME,
  dependencies: WHEEL_PACKAGES,
  items: [
    ...sheet.images,
    subPage(
      {
        name: 'CustomLotteryPagePet',
        purses: ['CC_nodeCoinBar'],
        controllers: skip.controllers,
        transitions: { rays: TURNING_RAYS },
      },
      [
        upBanner,
        middle(nest),
        luck,
        row(
          [
            drawButton('CC_buttonLotteryOnce', '孵化1次', 'Blue', 280),
            drawButton('CC_buttonLotteryFive', '孵化10次', 'Gold', 280),
          ],
          { gap: 32 },
        ),
      ],
    ),
    ...rateDialog(NAME, ['PanelPetWheelDetail', 'CustomPetWheelDetail'], '灵宠契约'),
    widget({ name: 'CustomPetWheelTask', width: DIALOG_WIDTH }, taskRow),
    dialog({ name: 'PanelPetWheelTask', title: '每日任务', hint: true }, [
      offers,
      list('CC_list', url('CustomPetWheelTask'), { height: 610 }),
    ]),
    widget(
      { name: 'CustomPetWheelUpChoose', width: CHOICE, height: 164 },
      layers([
        framedIcon('CC_loaderBg', 'CC_loaderIcon', 148),
        byPage('CC_ctrlBSelect', {
          0: space(160),
          1: layers([
            picture('ui://base/selected', { width: 160, height: 160 }),
            pinned(
              layers([
                picture('ui://base/disc', { width: 56, height: 56 }),
                picture('ui://base/tick', { width: 36, height: 36 }),
              ]),
              [1, 1],
            ),
          ]),
        }),
      ]),
    ),
    dialog({ name: 'PanelPetWheelUpChoose', title: '选择本期UP', hint: true }, [
      grid('CC_list', url('CustomPetWheelUpChoose'), { height: 336 }),
      well(
        byPage('CC_ctrlBItemEmpty', {
          0: column([heading('CC_labelName'), label('CC_labelDesc')], { gap: 4 }),
          1: note('', '点选一只宠物，提升它的升格之魂的概率'),
        }),
      ),
      note('', '选定后本期不可更改', OUTLINED),
      button('CC_buttonSure', '确定'),
    ]),
  ],
};
export default petWheel;
