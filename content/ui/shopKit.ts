import { type ButtonLook, button, cellWidth, DIALOG_WIDTH, label, note, picture } from './kit';
import { byPage, layers, node, type Piece, pinned } from './layout';
import { COLOR } from './skin';

/** The picture of the ticket with which the edition without ads pays. */
export const NO_AD_TICKET = '2d/icon/item/create';

export const GOOD_HEIGHT = 320;
export const SMALL_GOOD_WIDTH = cellWidth(3, DIALOG_WIDTH);

/** A few letters on red. */
export const tag = (name: string, words = '', nodeName = ''): Piece =>
  node(
    nodeName,
    layers([
      picture('ui://base/keyRed'),
      label(name, words, { bold: true, outline: [COLOR.ink, 3], fontSize: 22, width: 88, height: 38 }),
    ]),
    { touchable: false },
  );

/** A good's picture, with the tag of a sale at its corner. */
export const onSale = (goodPicture: Piece, width: number): Piece =>
  layers([goodPicture, pinned(byPage('CC_ctrlSale', { sale: tag('CC_labelSale'), none: null }), [0, 0])], {
    width,
  });

/** Brings the controller along, and shows the sign of an ad or the ticket that takes its place. */
export function adButton(name: string, words: string, controller: string, look: ButtonLook = {}): Piece {
  const gears = { icon: { by: controller, pages: { taptap: NO_AD_TICKET } } };
  return {
    ...button(name, words, { key: 'Green', icon: 'ui://base/ad', gears, ...look }),
    controllers: { [controller]: ['default', 'taptap'] },
  };
}

/** A note that speaks of ads, in both editions. */
export const adNote = (withAds: string, without: string, look: ButtonLook = {}): Piece =>
  byPage('CC_ctrlChannel', { default: note('', withAds, look), taptap: note('', without, look) });

/** Something precious in its own light. */
export const glowing = (inner: Piece, side: number, glowName = ''): Piece =>
  layers([
    picture('ui://base/glow', { name: glowName, width: side, height: side, pivot: [0.5, 0.5] }),
    inner,
  ]);
