/*
 * Traces a list of points as one path on a `Graphics`, then fills it if the pen has a fill colour
 * and strokes it. An empty list draws nothing.
 */
import type { Graphics } from '../platform/engine/Graphics';
import type { Color } from '../platform/math/Color';
import type { XY } from '../platform/math/points';

const LINE_WIDTH = 10;

interface Pen {
  color: Color;
  width?: number;
  bClosed?: boolean;
  fill?: Color;
}

export function drawLine(graphics: Graphics, points: readonly XY[], pen: Pen): void {
  const [first, ...rest] = points;
  if (!first) return;
  graphics.moveTo(first.x, first.y);
  for (const { x, y } of rest) graphics.lineTo(x, y);
  if (pen.bClosed) graphics.close();
  paint(graphics, pen);
}

export function paint(graphics: Graphics, { color, width = LINE_WIDTH, fill }: Pen): void {
  // The fill goes first, so that it cannot cover the inner half of the outline.
  if (fill) {
    graphics.fillColor = fill;
    graphics.fill();
  }
  graphics.strokeColor = color;
  graphics.lineWidth = width;
  graphics.stroke();
}
