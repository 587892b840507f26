/*
 * Lays out the soul panel, the dialog for one of its locks and the talent tree. On the panel a
 * soul stands amid a ring of five locks, with chains and a glow that follow controllers set by the
 * view. The talent screen is a list holding the tree, and each talent carries its own bubble of
 * text, which controllers shift to the tree's middle. Pictures are drawn first into `sheet`, and
 * the ids in `SOULS` tie pictures, controller pages and captions together.
 */
import { range } from '../../../src/config/enumerations';
import type { ChildForm, PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { part as drawing } from '../../art/drawing';
import { DEMON_BLADE, DRAGON_HEAD, placed } from '../../art/hud/shapes';
import { CELL } from '../itemCells';
import {
  button,
  card,
  costs,
  dialog,
  glyph,
  picture as ground,
  heading,
  icon,
  LEFT,
  label,
  list,
  note,
  PAGE_WIDTH,
  page,
  paragraph,
  progress,
  SMALL,
  stamp,
  strip,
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
  piece,
  pinned,
  row,
  space,
  when,
  withController,
} from '../layout';
import { imagesOf, picture, sheetFor } from '../pictures';
import { centred, image, richText } from '../placed';
import { COLOR } from '../skin';
import { CENTRED, nightSky, talentSocket, treeGround, treeLine, treePictures } from '../treeKit';

const NAME = 'wuhun';
const VIOLET = '#d59bff';
const own = imagesOf(NAME);
const url = (item: string): string => `ui://${NAME}/${item}`;
/**
 * Page names from 0 up to and including `last`, as strings: `numbered(3)` gives four pages.
 */
const numbered = (last: number): string[] => range(0, last).map(String);

/**
 * The colour fades to nothing exactly at the circle's edge, so the picture shows no rim when
 * enlarged. The id joins gradient and fill, and each aura has its own so that one cannot pick up
 * the other's colour.
 */
const aura = (id: string, color: string) =>
  picture(
    200,
    200,
    `<radialGradient id="${id}"><stop offset="0" stop-color="${color}"/><stop offset="1" stop-color="${color}" stop-opacity="0"/></radialGradient><circle cx="100" cy="100" r="100" fill="url(#${id})"/>`,
  );
const emblem = (svg: string) => drawing([-190, -190, 380, 380], svg, 2);
/**
 * Links follow at steps of 30 but are longer than that, so they overlap: the first ring ends near
 * 39 and the bar after it starts at 34. Rings and bars alternate, like links seen from the front
 * and from the side.
 */
const links = range(0, 3).map((i) =>
  i % 2
    ? `<path d="M16 ${i * 30 + 4}v32" stroke="#b9b2c8" stroke-width="7" stroke-linecap="round"/>`
    : `<rect x="5" y="${i * 30 + 3}" width="22" height="36" rx="11" fill="none" stroke="#8d86a0" stroke-width="6"/>`,
);

export const sheet = sheetFor(NAME, {
  ...treePictures(VIOLET, '#7a3fd0'),
  ...nightSky('soulSky', ['#3a1a4a', '#261636', COLOR.ink]),
  wuhun_1: [emblem(placed(DRAGON_HEAD, -54, 22, 1.8))],
  wuhun_2: [emblem(placed(DEMON_BLADE, 0, 0, 2.05, 35))],
  aura_wuhun_1: [aura('dragonAura', '#ff8a3c')],
  aura_wuhun_2: [aura('bladeAura', '#b06bff')],
  chain: [picture(32, 132, links.join(''))],
});

// ---- the soul amid its locks ----

const ALTAR: [number, number] = [PAGE_WIDTH, 660];
const HEART = { x: 336, y: 348, reach: 280 };
/**
 * The keys serve as the pages of `CC_ctrlItemId` and as picture names, with `aura_` before them
 * for the glow. A new soul therefore needs both pictures in `sheet`.
 */
const SOULS = { wuhun_1: '炎龙', wuhun_2: '妖刀' };
const around = (side: number): [number, number, number, number] => [
  HEART.x - side / 2,
  HEART.y - side / 2,
  side,
  side,
];

/** The first stands at the top. A chain runs from each closed lock to the soul. */
function lock(slot: number): ChildForm[] {
  // Five locks share the circle at 72 degrees each. Slot 1 comes out at 336, 68, and slot 2 at
  // about 602, 261.
  const degrees = 72 * (slot - 1);
  const towards = (reach: number) => [
    HEART.x + reach * Math.sin((degrees * Math.PI) / 180),
    HEART.y - reach * Math.cos((degrees * Math.PI) / 180),
  ];
  // The chain's middle lies 168 from the heart, and with a length of 132 it reaches from 102 to
  // 234. The button's inner edge at the top is at 280 - 64 = 216, so the chain's end is tucked
  // under it.
  const [chainX, chainY] = towards(HEART.reach - 112);
  const [x, y] = towards(HEART.reach);
  // The chain is returned before the button so that the button covers its end. Page 1 of
  // `CC_ctrlLock` means closed, whereas page 1 of the button's own `unlock` means open; the two
  // run in opposite senses.
  return [
    own('chain', [chainX, chainY, 32, 132], {
      ...CENTRED,
      rotation: degrees,
      gears: { show: [`CC_ctrlLock${slot}`, '1'] },
    }),
    { name: `CC_button${slot}`, src: url('LockButton'), box: [x - 64, y - 64, 128, 128] },
  ];
}

/**
 * The aura's strength by page of `CC_ctrlEff1`: 0.3 on page 0, 0.72 on page 3 and full on page 5.
 * The keys must match the six pages the panel declares.
 */
const GLOW = Object.fromEntries(range(0, 5).map((locks) => [locks, { alpha: 0.3 + 0.14 * locks }]));
/**
 * Both souls are laid out on the same spot and shown by page. The empty `CC_nodeSuoLianRoot` sits
 * at the heart, over the soul and beneath the locks, so whatever the view adds there is drawn
 * between them.
 */
const altar = withController(
  'CC_ctrlItemId',
  Object.keys(SOULS),
  piece({
    width: ALTAR[0],
    height: ALTAR[1],
    opaque: false,
    children: [
      ...Object.entries(SOULS).flatMap(([id, name]): ChildForm[] => {
        // The annotation keeps this a pair; left to inference it would widen to an array of
        // strings.
        const show: ['CC_ctrlItemId', string] = ['CC_ctrlItemId', id];
        return [
          own(`aura_${id}`, around(640), { gears: { show, look: { by: 'CC_ctrlEff1', pages: GLOW } } }),
          own(id, around(380), { gears: { show } }),
          centred('', name, [236, 590, 200, 64], {
            fontSize: 44,
            bold: true,
            color: COLOR.gold,
            outline: [COLOR.ink, 4],
            gears: { show },
          }),
        ];
      }),
      { name: 'CC_nodeSuoLianRoot', box: [HEART.x, HEART.y, 0, 0], children: [] },
      ...range(1, 5).flatMap(lock),
    ],
  }),
);

const skillButton = (n: number, words: string, x: number): ChildForm[] =>
  at([x, 0, 168, 72], button(`CC_buttonSkill${n}`, words, { ...SMALL, key: 'Dark' }));
const skills = piece({
  height: 72,
  opaque: false,
  children: [
    ...skillButton(1, '武魂技', 0),
    ...skillButton(2, '奥义', 180),
    ...at([PAGE_WIDTH - 168, 0, 168, 72], button('CC_buttonAdd', '属性加成', { ...SMALL, key: 'Dark' })),
    {
      name: 'CC_buffDesc',
      box: [0, 0, 0, 0],
      // The view puts it half a button above the button.
      children: at([0, -148, 490, 176], card(paragraph('CC_labelCurDesc', '', 3.6))),
    },
  ],
});

/**
 * The lock controllers are declared on the page because the chains' gears look them up there, one
 * for each of the five slots. The strip is given `CELL + 16`, the same size as its item widget, so
 * the two must change together.
 */
const soulScreen = page(
  {
    name: 'PanelWuhun',
    title: '武魂',
    back: 'CC_buttonClose',
    scenery: url('sky'),
    controllers: {
      CC_ctrlEff1: numbered(5),
      CC_ctrlTipType: numbered(3),
      ...Object.fromEntries(range(1, 5).map((slot) => [`CC_ctrlLock${slot}`, numbered(1)])),
    },
    foot: row([
      space(),
      button('CC_buttonTalent', '淬炼', { key: 'Dark', width: 220 }),
      byPage('CC_ctrlBtn', {
        putDown: button('CC_buttonPutDown', '卸下', { key: 'Red' }),
        use: button('CC_buttonUse', '激活'),
        noOwn: button('CC_buttonNoOwn', '未拥有', { greyed: true }),
      }),
    ]),
  },
  [strip('CC_list', url('CustomWuhunItem'), CELL + 16, { gap: 20 }), middle(altar), skills],
);

/**
 * The page index counts from 0 while the locks count from 1, so page 0 is headed as the first
 * lock.
 */
const LOCK_NAMES = ['一', '二', '三', '四', '五'];
/**
 * Page 0 of `CC_ctrlUnlock` offers the cost and the unlock button; page 1 puts a stamp in their
 * place.
 */
const lockDialog = dialog({ name: 'PanelWuhunSuo', title: '武魂锁', hint: true }, [
  row([
    layers([ground(url('socketOn'), { width: 128, height: 128 }), icon('CC_loaderIcon', 96)]),
    column(
      [
        byPage(
          'CC_ctrlLockName',
          Object.fromEntries(LOCK_NAMES.map((n, i) => [i, heading('', `第${n}道锁`, LEFT)])),
        ),
        label('CC_label3', '', { ...LEFT, color: COLOR.green, bold: true }),
      ],
      { gap: 4 },
    ),
  ]),
  well(paragraph('CC_label2', '', 4)),
  byPage('CC_ctrlUnlock', {
    0: column([costs('CC_nodeConsumeList'), button('CC_buttonSure', '解锁')]),
    1: stamp('已解锁'),
  }),
]);

// ---- its talents ----

const SPREAD = 170;
const BUBBLE = 600;

/** Below the talent, and in the middle of the tree whichever column that stands in. */
function bubble(): ChildForm {
  // The top stays and the bottom follows the text, so the plate grows with it. The starting
  // heights leave 18 below the labels as drawn: 18 + 34 + 18 = 70 for the current effect and 96 +
  // 34 + 18 = 148 for the next. Changing a label's box means changing these too.
  const plate = (follows: string, height: number, ...pages: string[]): ChildForm =>
    image('plateOn', [0, 0, BUBBLE, height], {
      follow: { top: 'stay', bottom: `${follows}.bottom` },
      gears: { show: ['CC_ctrlTipType', ...pages] },
    });
  // What belongs to the next level shows on page 0 alone and hangs from the current text's lower
  // edge. If that text grows by 30, the divider and the next effect move down by 30, and the
  // larger plate's bottom goes with them.
  const raising = {
    follow: { top: 'CC_labelCurDesc.bottom' },
    gears: { show: ['CC_ctrlTipType', '0'] },
  } satisfies Partial<ChildForm>;
  const words = { fontSize: 24, leading: 4 };
  // A box without size whose children move with it. Nesting two of them adds the shifts of two
  // controllers.
  const shifted = (
    by: string,
    pages: Record<string, [number, number]>,
    children: ChildForm[],
    name?: string,
  ): ChildForm => ({
    name,
    box: [0, 0, 0, 0],
    gears: { position: { by, pages } },
    children,
  });
  // The plates come first so that the texts are drawn over them.
  const texts = [
    plate('CC_labelCurDesc', 70, '1', '2'),
    plate('CC_labelNextDesc', 148, '0'),
    richText('CC_labelCurDesc', '效果', [24, 18, BUBBLE - 48, 34], words),
    centred('', '— 下一级 —', [24, 58, BUBBLE - 48, 34], { fontSize: 22, color: COLOR.green, ...raising }),
    richText('CC_labelNextDesc', '效果', [24, 96, BUBBLE - 48, 34], { ...words, ...raising }),
  ];
  // Centres the bubble under a talent 128 wide: 64 - 300 = -236. A talent in the left column adds
  // 170 and gets -66, one in the right column takes 170 away and gets -406, and for the middle
  // column the outer shift turns -406 back into -236.
  const left = 64 - BUBBLE / 2;
  // A talent of the middle column counts as one of the right, so its frame's page shifts the bubble back.
  const side = shifted('CC_ctrlTipFront', { 0: [left + SPREAD, 156], 1: [left - SPREAD, 156] }, texts);
  return shifted('CC_ctrlKuang', { 0: [SPREAD, 0], 1: [0, 0] }, [side], 'CC_talentDesc');
}

/**
 * The list's second row is the empty `BubbleRoom`, which gives the lowest bubble space to open.
 * Costs are left out on page 2 of `CC_ctrlBtn`, where the talent is at its highest level and the
 * foot shows a stamp.
 */
const talentScreen = page(
  {
    name: 'PanelWuhunTalent',
    title: '武魂淬炼',
    back: 'CC_buttonClose',
    help: 'CC_buttonTip',
    scenery: url('sky'),
    foot: row([
      space(),
      byPage('CC_ctrlBtn', {
        0: button('CC_buttonOpen', '领悟'),
        1: button('CC_buttonUp', '升级'),
        2: stamp('已满级'),
        3: note('', '先将前置天赋升满', { width: 256 }),
        4: button('CC_buttonReset', '改走此路', { key: 'Red' }),
      }),
    ]),
  },
  [
    card(
      column(
        [
          row(
            [
              label('CC_labelLevel', '', { ...LEFT, bold: true }),
              note('', '天赋点', { width: 84 }),
              heading('CC_labelNum', '', { width: 64, fontSize: 32 }),
            ],
            { gap: 4 },
          ),
          progress('CC_progressLevel', 'Blue'),
        ],
        { gap: 6 },
      ),
    ),
    list('CC_listTalent', url('CustomWuhunTalentMain'), { rows: [{}, { src: url('BubbleRoom') }] }),
    note('', '点击天赋查看效果；每个岔路只能走一边'),
    when('CC_ctrlBtn', ['0', '1', '3', '4'], node('', costs('CC_nodeConsumeList'))),
  ],
);

/**
 * A talent item declares the controllers that its bubble's gears read, and adds the bubble last so
 * that it lies over the socket and the number. `SPREAD` goes to both the tree's ground and the
 * bubble, which keeps the shift equal to the distance between columns. In the soul's list item the
 * inner cell is not touchable, leaving taps to the item itself.
 */
const wuhun: PackageForm = {
  name: NAME,
  items: [
    ...sheet.images,
    soulScreen,
    lockDialog,
    talentScreen,
    {
      name: 'LockButton',
      type: 'button',
      size: [128, 128],
      controllers: { unlock: numbered(1) },
      children: [
        own('socketOff', [0, 0, 128, 128], { gears: { show: ['unlock', '0'] } }),
        own('socketOn', [0, 0, 128, 128], { gears: { show: ['unlock', '1'] } }),
        {
          name: 'tex',
          kind: 'loader',
          box: [16, 16, 96, 96],
          gears: { look: { by: 'unlock', pages: { 0: { alpha: 0.55, greyed: true } } } },
        },
        image('lock', [76, 74, 52, 52], { gears: { show: ['unlock', '0'] } }),
      ],
    },
    widget(
      { name: 'CustomWuhunItem', width: CELL + 16, height: CELL + 16 },
      layers([
        piece({
          name: 'CC_comItem',
          src: 'ui://itemEff/CustomItem',
          width: CELL,
          height: CELL,
          touchable: false,
        }),
        byPage('CC_ctrlBOwn', {
          0: layers([ground('ui://base/veil', { width: CELL, height: CELL }), glyph('lock')]),
          1: null,
        }),
        byPage('CC_ctrlBSelect', { 0: null, 1: ground('ui://base/selected') }),
        pinned(
          byPage('CC_ctrlBUse', {
            0: null,
            1: label('', '出战', { width: 72, bold: true, color: COLOR.green, outline: [COLOR.ink, 4] }),
          }),
          [0.2, 0.1],
        ),
      ]),
    ),
    treeGround('CustomWuhunTalentMain', PAGE_WIDTH / 2, SPREAD),
    /** Below the root, for its bubble. */
    { name: 'BubbleRoom', size: [PAGE_WIDTH, 200] },
    treeLine(NAME, 'CustomWuhunTalentLine'),
    {
      name: 'CustomWuhunTalentItem',
      size: [128, 128],
      ...CENTRED,
      controllers: {
        CC_stateCtrl: ['unlock', 'cursor', 'disable'],
        CC_ctrlKuang: numbered(1),
        CC_ctrlTipFront: numbered(1),
        CC_ctrlTipType: numbered(2),
      },
      children: [
        ...talentSocket(NAME, ['disable']),
        centred('CC_labelNum', '', [14, 106, 100, 38], { fontSize: 26, bold: true, outline: [COLOR.ink, 4] }),
        bubble(),
      ],
    },
  ],
};
export default wuhun;
