import { button, SMALL } from './kit';
import { type Piece, piece } from './layout';

/** Unseen; taps on the two of a dialog spell the developers' code. */
export const tapArea = (name: string): Piece => piece({ name, kind: 'graph', shape: 'none' });

export const materialButton = button('CC_buttonMaterial', '素材', {
  ...SMALL,
  key: 'Dark',
  width: 110,
  height: 60,
});
