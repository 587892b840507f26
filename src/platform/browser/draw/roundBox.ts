/** Adds a box with round corners to the path. Safari 15 has no `roundRect`. */
export function roundBox(
  surface: CanvasRenderingContext2D,
  [x, y, width, height]: readonly [number, number, number, number],
  radius: number,
): void {
  const right = x + width;
  const bottom = y + height;
  surface.moveTo(x + radius, y);
  surface.arcTo(right, y, right, bottom, radius);
  surface.arcTo(right, bottom, x, bottom, radius);
  surface.arcTo(x, bottom, x, y, radius);
  surface.arcTo(x, y, right, y, radius);
  surface.closePath();
}
