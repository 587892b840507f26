/*
 * Builds the payCurrency package: a shop dialog whose grid repeats one cell, along with the
 * currency signs drawn for it. The cell switches between a priced offer and a free gift, and one
 * helper lays out both so that they share an arrangement. Signs, cell and dialog go into a single
 * item list, and the grid finds its cell by the address formed from the package name and the
 * cell's own name.
 */
import type { PackageForm } from '../../../src/platform/toolkit/PackageForm';
import {
  button,
  cellWidth,
  DIALOG_WIDTH,
  dialog,
  grid,
  icon,
  picture as image,
  label,
  purse,
  widget,
} from '../kit';
import { byPage, column, layers, node, type Piece, padded, pinned } from '../layout';
import { picture, sheetFor } from '../pictures';
import { COLOR } from '../skin';

const NAME = 'payCurrency';
const HEIGHT = 252;
const KEY = { width: 164, height: 68, fontSize: 28 };

/** The signs of the currencies that a host may name its prices in. */
export const sheet = sheetFor(NAME, {
  CNY: [
    picture(
      48,
      48,
      `<path d="M13 9l11 15L35 9M24 24v16M14 25h20M14 32h20" fill="none" stroke="${COLOR.dark}" stroke-width="4.5" stroke-linecap="round" stroke-linejoin="round"/>`,
    ),
  ],
  DY_DIAMOND: [
    picture(
      48,
      48,
      `<path d="M13 9h22l9 11-20 22L4 20z" fill="#ff7aa8" stroke="${COLOR.dark}" stroke-width="3" stroke-linejoin="round"/><path d="M6 20h36M17 20l7 20 7-20" fill="none" stroke="#ffe3ee" stroke-width="2"/>`,
    ),
  ],
});

/**
 * Lays the emblem over a glow and stacks the words and the key below it, 2 units apart, for both
 * pages of the cell.
 */
const offer = (emblem: Piece, words: Piece, key: Piece): Piece =>
  node(
    '',
    column([layers([image('ui://base/glow', { width: 128, height: 124 }), emblem]), words, key], { gap: 2 }),
  );

const bonus = layers([
  image('ui://base/barRed', { width: 84, height: 32 }),
  label('CC_labelRewardExtra', '', { width: 76, fontSize: 22, bold: true, outline: [COLOR.ink, 2] }),
]);

/**
 * The page keys false and true become the strings "false" and "true". CC_ctrlBExtra shows nothing
 * on 0 and pins the bonus tag on 1.
 */
const pack = widget(
  { name: 'CustomPayCurrency', width: cellWidth(3, DIALOG_WIDTH), height: HEIGHT },
  layers(
    [
      image('ui://base/plate'),
      padded(
        byPage('CC_ctrlBFreeEnter', {
          false: offer(
            icon('CC_loaderIcon', 120),
            label('CC_labelReward', '', { fontSize: 24, bold: true }),
            button('CC_buttonBuy', '购买', { ...KEY, icon: '' }),
          ),
          true: offer(
            icon('', 104, { url: '2d/icon/pay/gift' }),
            label('', '免费获取', { fontSize: 24, bold: true }),
            button('CC_buttonFreeEnter', '前往', { ...KEY, key: 'Green' }),
          ),
        }),
        8,
      ),
      pinned(byPage('CC_ctrlBExtra', { 0: null, 1: bonus }), [0.94, 0.03]),
    ],
    { width: undefined, height: undefined },
  ),
);

/**
 * The grid is 3 * 252 + 16 = 772 high: three cells, with 16 units over.
 */
const payCurrency: PackageForm = {
  name: NAME,
  items: [
    ...sheet.images,
    pack,
    dialog({ name: 'PanelPayCurrency', title: '充值商城', hint: true }, [
      purse('CC_nodeCurrency'),
      grid('CC_list', `ui://${NAME}/${pack.name}`, { height: 3 * HEIGHT + 16 }),
    ]),
  ],
};
export default payCurrency;
