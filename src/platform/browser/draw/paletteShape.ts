import { Texture } from 'pixi.js';
import type { Material } from '../../engine/Material';
import type { Patch } from './Patch';

/** Red, green and blue, 0 to 1. */
type Rgb = readonly number[];

/** A grid whose corners have colours, which run into each other. */
export interface Palette {
  columns: number;
  rows: number;
  /** Rows count from the top. */
  colorAt(column: number, row: number): Rgb;
}

/** Triangles mix colours along straight lines only, so a square needs many to look smooth. */
const SQUARE_CELLS = 16;

/**
 * "colorStops" paints a strip through those colours from the top down. "mainColor" paints a square that has the colour
 * at its upper right, and turns white to the left and black downward.
 */
export function paletteOf(material: Material | null): Palette | undefined {
  const stops = material?.getProperty<readonly Rgb[]>('colorStops');
  if (stops) return { columns: 1, rows: stops.length - 1, colorAt: (_, row) => stops[row] };
  const hue = material?.getProperty<Rgb>('mainColor');
  if (!hue) return undefined;
  return {
    columns: SQUARE_CELLS,
    rows: SQUARE_CELLS,
    colorAt: (column, row) =>
      hue.map((share) => (1 + ((share - 1) * column) / SQUARE_CELLS) * (1 - row / SQUARE_CELLS)),
  };
}

export function paletteShape(
  patch: Patch,
  { columns, rows, colorAt }: Palette,
  box: { x: number; y: number; width: number; height: number },
): void {
  patch.texture = Texture.WHITE;
  patch.colors ??= new Uint32Array(0);
  patch.setQuads(columns * rows);
  for (let corner = 0; corner < columns * rows * 4; corner++) {
    const quad = corner >> 2;
    const column = (quad % columns) + [0, 1, 1, 0][corner % 4];
    const row = Math.floor(quad / columns) + [0, 0, 1, 1][corner % 4];
    const place = [box.x + (box.width * column) / columns, box.y + box.height * (1 - row / rows)];
    const [r, g, b] = colorAt(column, row).map((share) => Math.round(share * 255));
    patch.positions.set(place, corner * 2);
    patch.colors[corner] = (0xff000000 | (b << 16) | (g << 8) | r) >>> 0;
  }
}
