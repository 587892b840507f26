import { EQUIPMENT_PART } from '../../src/config/Const';
import { icon } from './kit';
import type { Piece } from './layout';

/** A picture for each part of the equipment, by the part's name: the pages of a `byPage`. */
export const partPictures = (side: number): Record<string, Piece> =>
  Object.fromEntries(
    Object.values(EQUIPMENT_PART).map((part) => [
      part,
      icon('', side, { url: `2d/icon/equip/${part.toLowerCase()}_2`, touchable: false }),
    ]),
  );
