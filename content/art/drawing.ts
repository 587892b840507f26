/** A piece of a picture in SVG, drawn around the joint it hangs on: (0, 0); y points down. */
export interface Part {
  /** Left, top, width and height of what it covers. */
  readonly box: readonly [x: number, y: number, width: number, height: number];
  readonly svg: string;
}

export const INK = '#2c1b2b';

/** Everything in `svg` gets the dark line around it that all figures have. */
export const part = (box: Part['box'], svg: string, line = 3): Part => ({
  box,
  svg: `<g stroke="${INK}" stroke-width="${line}" stroke-linejoin="round" stroke-linecap="round">${svg}</g>`,
});

/** The same drawing with more points, for what is shown larger than its own size. */
export const finer = ({ box: [x, y, width, height], svg }: Part, factor: number): Part => ({
  box: [x * factor, y * factor, width * factor, height * factor],
  svg: `<g transform="scale(${factor})">${svg}</g>`,
});

/** Shapes without a line: shades, lights, small marks. */
export const soft = (svg: string): string => `<g stroke="none">${svg}</g>`;
export const path = (d: string, fill: string, more = ''): string => `<path d="${d}" fill="${fill}" ${more}/>`;
export const line = (d: string, color: string, width = 3): string =>
  `<path d="${d}" fill="none" stroke="${color}" stroke-width="${width}"/>`;
export const oval = (x: number, y: number, rx: number, ry: number, fill: string, more = ''): string =>
  `<ellipse cx="${x}" cy="${y}" rx="${rx}" ry="${ry}" fill="${fill}" ${more}/>`;
export const box = (x: number, y: number, w: number, h: number, r: number, fill: string): string =>
  `<rect x="${x}" y="${y}" width="${w}" height="${h}" rx="${r}" fill="${fill}"/>`;

const SHADE = '#3a1040';
/** Darker along an edge, for roundness. */
export const shade = (d: string, strength = 0.18): string =>
  soft(path(d, SHADE, `fill-opacity="${strength}"`));
export const shine = (d: string, strength = 0.35): string =>
  soft(path(d, '#fff', `fill-opacity="${strength}"`));

const GAP = 2;

/** Lays parts side by side on one drawing, in rows. */
export function sheetOf(parts: Readonly<Record<string, Part>>): {
  svg: string;
  size: [number, number];
  rects: Record<string, [number, number, number, number]>;
} {
  const names = Object.keys(parts).sort((a, b) => parts[b].box[3] - parts[a].box[3]);
  const area = names.reduce((sum, name) => sum + parts[name].box[2] * parts[name].box[3], 0);
  const widest = Math.max(...names.map((name) => parts[name].box[2]));
  const width = Math.ceil(Math.max(widest, Math.sqrt(area) * 1.15)) + 2 * GAP;
  const rects: Record<string, [number, number, number, number]> = {};
  let [x, y, row] = [GAP, GAP, 0];
  let svg = '';
  for (const name of names) {
    const { box: own, svg: content } = parts[name];
    const [left, top, w, h] = own;
    if (x + w + GAP > width) {
      x = GAP;
      y += row + GAP;
      row = 0;
    }
    // Nothing runs over into its neighbour.
    svg += `<svg x="${x}" y="${y}" width="${w}" height="${h}" viewBox="${left} ${top} ${w} ${h}">${content}</svg>`;
    rects[name] = [x, y, w, h];
    x += w + GAP;
    row = Math.max(row, h);
  }
  const height = Math.ceil(y + row + GAP);
  return {
    svg: `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${svg}</svg>`,
    size: [width, height],
    rects,
  };
}
