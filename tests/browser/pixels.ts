import { inflateSync } from 'node:zlib';
import type { Page } from 'playwright-core';

/** The colour of one point of the page, as "#rrggbb". */
export async function colorAt(page: Page, x: number, y: number): Promise<string> {
  const png = await page.screenshot({ clip: { x, y, width: 1, height: 1 } });
  const data: Buffer[] = [];
  for (let at = 8; at < png.length; ) {
    const length = png.readUInt32BE(at);
    if (png.toString('latin1', at + 4, at + 8) === 'IDAT') data.push(png.subarray(at + 8, at + 8 + length));
    at += length + 12;
  }
  // One row of one point: a filter byte, which means nothing here, and the colour.
  return `#${inflateSync(Buffer.concat(data)).toString('hex', 1, 4)}`;
}

/** How far apart two colours are, at most, in one of their parts. */
export function distance(one: string, other: string): number {
  const parts = (color: string): number[] =>
    [1, 3, 5].map((at) => Number.parseInt(color.slice(at, at + 2), 16));
  const b = parts(other);
  return Math.max(...parts(one).map((value, i) => Math.abs(value - b[i])));
}
