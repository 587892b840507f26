import { BANNER } from '../art/icons/activities';
import { heading, icon, LEFT, label } from './kit';
import { column, layers, type Piece, padded, row, sized, space } from './layout';
import { COLOR } from './skin';

export const ON_BANNER = { ...LEFT, outline: [COLOR.ink, 2] as [string, number] };

type Child = readonly [name: string, content: string];

/** An activity's picture with its name and its words; `beside` stands right of the name, `below` on the last line. */
export function activityBanner(
  { picture, name, desc }: Record<'picture' | 'name' | 'desc', Child>,
  beside: readonly Piece[],
  below: readonly Piece[],
): Piece {
  const [width, height] = BANNER;
  const words = column(
    [
      row([heading(...name, ON_BANNER), ...beside]),
      label(...desc, { ...ON_BANNER, fontSize: 24 }),
      row(below, { gap: 6 }),
    ],
    { gap: 2, justify: 'center' },
  );
  return layers([
    icon(picture[0], 0, { width, height, url: picture[1] }),
    padded(row([sized(space(), { width: 170 }), words], { height: 140 }), 20, 12),
  ]);
}
