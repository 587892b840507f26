import { Texture } from 'pixi.js';
import type { Patch } from './Patch';

/** The distance from one diamond to the next. */
const CELL = 107;
/** How much later the last diamond begins to grow than the first, as a share of the whole time. */
const DELAY = 0.55;
const BLACK = 0xff000000;

/**
 * A curtain of diamonds that grow from the bottom up until they cover everything, at 1, and then shrink away the same
 * way, until 2.
 */
export function coverShape(
  patch: Patch,
  progress: number,
  x: number,
  y: number,
  width: number,
  height: number,
): void {
  const columns = Math.ceil(width / CELL);
  const rows = Math.ceil(height / CELL) + 1;
  const count = (columns + 1) * rows * 2;
  patch.texture = Texture.WHITE;
  patch.colors ??= new Uint32Array(0);
  patch.setQuads(count);
  patch.colors.fill(BLACK);
  const leaving = progress > 1;
  const time = leaving ? progress - 1 : progress;
  let quad = 0;
  for (let row = 0; row < rows * 2; row++) {
    const late = (row / (rows * 2)) * DELAY;
    const grown = Math.max(0, Math.min(1, (time - late) / (1 - DELAY)));
    // Diamonds that reach their neighbours' middles leave no gap.
    const half = CELL * (leaving ? 1 - grown : grown) * 1.02;
    for (let column = 0; column <= columns; column++) {
      const cx = x + (column + (row % 2 ? 0.5 : 0)) * CELL;
      const cy = y + (row / 2) * CELL;
      patch.positions.set([cx, cy + half, cx + half, cy, cx, cy - half, cx - half, cy], quad * 8);
      quad++;
    }
  }
}
