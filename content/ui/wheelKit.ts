import { range } from '../../src/config/enumerations';
import type { ChildForm, ComponentForm, TransitionForm } from '../../src/platform/toolkit/PackageForm';
import {
  article,
  button,
  DIALOG_WIDTH,
  dialog,
  glyph,
  heading,
  icon,
  LEFT,
  label,
  list,
  note,
  PAGE_WIDTH,
  picture,
  tabs,
  tappable,
  widget,
} from './kit';
import {
  at,
  type Box,
  byPage,
  column,
  layers,
  type More,
  OFF_ON,
  type Piece,
  padded,
  piece,
  row,
  when,
} from './layout';
import { imagesOf } from './pictures';
import { centred, image } from './placed';
import { COLOR } from './skin';

// What the pages and dialogs of the four wheels share. Their pictures lie in the package "lottery".

export const WHEEL_PACKAGES = ['lottery', 'itemEff'];
export const shared = imagesOf('lottery');
export const OUTLINED: More = { bold: true, outline: [COLOR.ink, 3] };

export const square = (x: number, y: number, side: number): Box => [x - side / 2, y - side / 2, side, side];

/** Children that are placed by hand, as one piece of a page's width. */
export const scene = (height: number, children: ChildForm[]): Piece =>
  piece({ width: PAGE_WIDTH, height, opaque: false, children });

/** The point at which a figure or an effect stands. */
export const spot = (name: string, x: number, y: number): ChildForm => ({
  name,
  box: [x, y, 0, 0],
  children: [],
});

export const endless = (...tracks: NonNullable<TransitionForm['tracks']>): TransitionForm => ({
  autoPlay: true,
  times: -1,
  tracks,
});

/** Light behind the page's prize. `TURNING_RAYS` keeps it moving. */
export const raysAt = (box: Box, color: string, alpha = 0.5): ChildForm =>
  shared('rays', box, { name: 'rays', pivot: [0.5, 0.5], color, alpha });
export const TURNING_RAYS = endless({
  target: 'rays',
  prop: 'rotation',
  from: 0,
  to: 360,
  for: 40,
  ease: 'linear',
});

// ---- buttons ----

export const CORNER: [number, number] = [88, 92];

/** A sign on a disc, with its name below. */
export const cornerButton = (name: string, sign: Piece, words: string): Piece =>
  tappable(
    name,
    column(
      [
        layers([picture('ui://base/disc', { width: 68, height: 68 }), sign]),
        label('', words, { ...OUTLINED, fontSize: 20, width: CORNER[0], height: 28 }),
      ],
      { gap: -4 },
    ),
  );

export const rateButton = (name: string): Piece => cornerButton(name, glyph('help', 38), '概率');

/** The button brings the controller along, and shows a tick on its page `on`. */
export function skipButton(name: string, controller: string, on: string): Piece {
  const box = picture('ui://base/well', { width: 38, height: 38 });
  const ticked = layers([box, picture('ui://base/tick', { width: 36, height: 36 })]);
  return cornerButton(
    name,
    byPage(controller, Object.fromEntries(OFF_ON.map((page) => [page, page === on ? ticked : box]))),
    '跳过动画',
  );
}

export const DRAW_HEIGHT = 116;
const GREEN_INK = '#143a1d';

/** A key with a caption above, and its price below. */
export function captioned(
  key: Piece,
  words: Piece,
  below: Piece = piece({ children: [], touchable: false }),
): Piece {
  return layers(
    [
      key,
      padded(column([words, { ...below, height: 44 }], { gap: 0, justify: 'start', height: 100 }), 12, 8),
    ],
    {
      width: key.width,
    },
  );
}

export const caption = (words: string, color: string = COLOR.dark): Piece =>
  label('', words, { fontSize: 32, bold: true, color, touchable: false });

export const drawButton = (name: string, words: string, key: 'Gold' | 'Blue', width = 226): Piece =>
  captioned(
    piece({ name, src: `ui://lottery/DrawButton${key}`, width, height: DRAW_HEIGHT }),
    caption(words, key === 'Gold' ? COLOR.dark : '#fff3e0'),
  );

/** For an account without ads it shows the ticket that takes their place. */
export const adSign = (side: number): Piece =>
  byPage('CC_ctrlChannel', {
    default: glyph('ad', side),
    taptap: icon('', side, { url: '2d/icon/item/ad_free' }),
  });

export function twinButtons([ad, once, ten]: readonly string[], verb: string): Piece {
  const count = { color: GREEN_INK, bold: true, touchable: false };
  return row([
    captioned(
      button(ad, '', { key: 'Green', width: 188, height: DRAW_HEIGHT }),
      caption('免费', GREEN_INK),
      row(
        [
          adSign(38),
          label('CC_labelRestAdCount', '', { ...count, width: 28, align: 'right' }),
          label('CC_labelMaxAdCount', '', { ...count, ...LEFT, width: 36 }),
        ],
        { gap: 0 },
      ),
    ),
    drawButton(once, `${verb}1次`, 'Blue'),
    drawButton(ten, `${verb}10次`, 'Gold'),
  ]);
}

// ---- a bar with rewards along it ----

export const TRACK = { height: 164, left: 132, length: 480, y: 130 };

/** The plate, a number at its left and the bar. */
export function track(words: string, counter: string): ChildForm[] {
  const { height, left, length, y } = TRACK;
  return [
    image('plate', [0, 0, PAGE_WIDTH, height]),
    ...at([12, 24, 112, 116], column([note('', words), heading(counter, '', { fontSize: 46 })], { gap: 0 })),
    image('barBack', [left - 4, y - 14, length + 8, 28]),
    shared('fill', [left, y - 10, length, 20], {
      name: 'CC_spriteProgress',
      fillMethod: 'horizontal',
      fillOrigin: 'left',
    }),
  ];
}

const MARK: [number, number] = [88, 140];
/** The box of a mark that stands at this share of the bar. */
export const markBox = (share: number): Box => [TRACK.left + share * TRACK.length - MARK[0] / 2, 10, ...MARK];
export const MARK_ICON: Box = [8, 12, 72, 72];

/** A frame, and below it the number that it stands for. */
export const markLook = (quality: number, need: string): ChildForm[] => [
  image(`quality_${quality}`, [0, 4, 88, 88]),
  image('tabOn', [14, 100, 60, 40]),
  centred(need, '', [16, 100, 56, 38], { color: COLOR.dark, bold: true, fontSize: 26 }),
];

/** Veils a prize that has been taken, on the controller's second page. */
export function takenMark(controller: string, box: Box): ChildForm[] {
  const gears = { show: [controller, '1'] } satisfies ChildForm['gears'];
  return [
    image('veil', box, { gears, alpha: 0.75 }),
    image('tick', square(box[0] + box[2] / 2, box[1] + box[3] / 2, 0.55 * box[2]), { gears }),
  ];
}

export function rewardCell(name: string, [loader, count, need, taken]: readonly string[]): ComponentForm {
  return {
    name,
    size: MARK,
    controllers: { [taken]: OFF_ON },
    children: [
      ...markLook(4, need),
      { name: loader, kind: 'loader', box: MARK_ICON },
      centred(count, '', [4, 62, 76, 28], { ...OUTLINED, fontSize: 22, align: 'right' }),
      ...takenMark(taken, [0, 4, 88, 88]),
    ],
  };
}

export const rewardTrack = (counter: string, cellUrl: string): Piece =>
  scene(TRACK.height, [
    ...track('累计次数', counter),
    ...range(1, 5).map((n) => ({ name: `CC_buttonReward${n}`, src: cellUrl, box: markBox(n / 5) })),
  ]);

export const TWIN_CONTROLLERS = { CC_ctrlBLastDay: OFF_ON };

// ---- rates ----

const RATES_HEIGHT = 676;

/** A wheel's dialog of rules and rates, and the dialog's row. */
export function rateDialog(
  packageName: string,
  [name, rowName]: readonly string[],
  title: string,
  rules = '',
) {
  const line = row([
    label('CC_labelName', '', { ...LEFT, outline: [COLOR.ink, 2] }),
    label('CC_labelRatio', '', { width: 140, align: 'right', bold: true }),
  ]);
  const rates = list('CC_list', `ui://${packageName}/${rowName}`, { gap: 0, height: RATES_HEIGHT });
  return [
    widget(
      { name: rowName, width: DIALOG_WIDTH, height: 52, controllers: { CC_ctrlBSingle: OFF_ON } },
      layers([when('CC_ctrlBSingle', '0', picture('ui://base/veil', { alpha: 0.7 })), padded(line, 24, 4)], {
        width: undefined,
        height: undefined,
      }),
    ),
    dialog({ name, title, hint: true }, [
      tabs('CC_ctrlPage', [
        ['0', 'CC_buttonRule', '规则'],
        ['1', 'CC_buttonRatio', '概率'],
      ]),
      byPage('CC_ctrlPage', { 0: article('CC_labelRuleDesc', rules, { height: RATES_HEIGHT }), 1: rates }),
    ]),
  ];
}
