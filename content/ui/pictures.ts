import type { AssetForm, ChildForm } from '../../src/platform/toolkit/PackageForm';
import { type Part, sheetOf } from '../art/drawing';
import type { PackedResource } from '../PackedResource';

export type Slice = number | readonly [left: number, top: number, right: number, bottom: number];
/** Name → drawing, and the edges that keep their size when it is stretched. */
export type Pictures = Readonly<Record<string, readonly [part: Part, slice?: Slice]>>;

export interface Sheet {
  resource: PackedResource;
  /** For the `items` of the package. */
  images: AssetForm[];
}

export const picture = (width: number, height: number, svg: string): Part => ({
  box: [0, 0, width, height],
  svg,
});

/** A gradient from top to bottom. Ids count for the whole sheet. */
export const fade = (id: string, ...stops: string[]): string =>
  `<linearGradient id="${id}" x1="0" y1="0" x2="0" y2="1">${stops
    .map((color, i) => `<stop offset="${i / (stops.length - 1)}" stop-color="${color}"/>`)
    .join('')}</linearGradient>`;

type Box = readonly [x: number, y: number, width: number, height: number, radius: number];
export const rect = ([x, y, w, h, r]: Box, fill: string, more = ''): string =>
  `<rect x="${x}" y="${y}" width="${w}" height="${h}" rx="${r}" fill="${fill}" ${more}/>`;

const edges = (slice: Slice): [number, number, number, number] =>
  typeof slice === 'number' ? [slice, slice, slice, slice] : [...slice];

/** The pictures of a package on one drawing. A package file exports it as `sheet`. */
export function sheetFor(name: string, pictures: Pictures): Sheet {
  const path = `ui/${name}`;
  const entries = Object.entries(pictures);
  const { svg, size, rects } = sheetOf(Object.fromEntries(entries.map(([key, [part]]) => [key, part])));
  const parts = Object.fromEntries(Object.entries(rects).map(([key, rect]) => [`${path}/${key}`, { rect }]));
  return {
    resource: { path, kind: 'drawing', data: svg, size, parts },
    images: entries.map(([key, [{ box }, slice]]) => ({
      name: key,
      kind: 'image',
      file: `${path}/${key}`,
      size: [box[2], box[3]],
      ...(slice && { slice: edges(slice) }),
    })),
  };
}

/** A font that draws words in place of some signs, for texts whose letters stand for pictures. */
export function fontFor(name: string, signs: Readonly<Record<string, string>>): Sheet {
  const path = `font/${name}`;
  return { resource: { path, kind: 'json', data: { signs } }, images: [{ name, kind: 'font', file: path }] };
}

/** Makes the children that show one package's pictures. */
export const imagesOf =
  (packageName: string) =>
  (name: string, box: NonNullable<ChildForm['box']>, more: Partial<ChildForm> = {}): ChildForm => ({
    kind: 'image',
    src: `ui://${packageName}/${name}`,
    box,
    ...more,
  });
