import { picture, stat } from './kit';
import { column, layers, node, type Piece, padded } from './layout';

/** The figures of a damage meter, under one of the mode's own. Taps go through it to the field. */
export const meterCard = (first: Piece): Piece =>
  node(
    '',
    layers(
      [
        picture('ui://base/plate', { alpha: 0.88 }),
        padded(
          column([first, stat('每秒伤害', 'CC_labelDamageSecond'), stat('总伤害', 'CC_labelDamageTotal')], {
            gap: 0,
          }),
          20,
          12,
        ),
      ],
      { width: undefined },
    ),
    { touchable: false },
  );
