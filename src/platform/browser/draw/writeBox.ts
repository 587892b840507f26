/** Writes the corners of a quad, from the upper left one clockwise; y points up. */
export function writeBox(
  out: Float32Array,
  quad: number,
  x: number,
  y: number,
  width: number,
  height: number,
): void {
  const at = quad * 8;
  out[at] = x;
  out[at + 1] = y + height;
  out[at + 2] = x + width;
  out[at + 3] = y + height;
  out[at + 4] = x + width;
  out[at + 5] = y;
  out[at + 6] = x;
  out[at + 7] = y;
}

/** Writes the places of a quad on its texture, in the same order; v points down. */
export function writeUvs(
  out: Float32Array,
  quad: number,
  left: number,
  top: number,
  right: number,
  bottom: number,
): void {
  const at = quad * 8;
  out[at] = left;
  out[at + 1] = top;
  out[at + 2] = right;
  out[at + 3] = top;
  out[at + 4] = right;
  out[at + 5] = bottom;
  out[at + 6] = left;
  out[at + 7] = bottom;
}
