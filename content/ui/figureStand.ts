import { picture } from './kit';
import { layers, node, type Piece, piece, pinned } from './layout';

/** How high the hero is drawn, with his hat. */
const HERO_HEIGHT = 170;

/** A lit ground with a holder for the hero, who is shown so many times as large as in battle. */
export function figureStand(name: string, scale: number): Piece {
  const height = Math.round((HERO_HEIGHT + 22) * scale);
  const holder = node('', piece({ name, width: 0, height: 0, children: [] }), { scale, touchable: false });
  return layers([
    picture('ui://base/glow', { width: height, height }),
    pinned(
      layers([
        picture('ui://base/ground', { width: Math.round(160 * scale), height: Math.round(40 * scale) }),
        holder,
      ]),
      [0.5, 1],
    ),
  ]);
}
