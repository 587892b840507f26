import type { ChildForm, ComponentForm } from '../../src/platform/toolkit/PackageForm';

// Pieces know their own size, and rows and columns work out their boxes. A piece that names no width or no height
// takes what its neighbours leave; on a tall screen the last such piece of a column grows.

export type Box = [x: number, y: number, width: number, height: number];
export type More = Partial<ChildForm>;
type Controllers = NonNullable<ComponentForm['controllers']>;
type Edge = 'top' | 'middle' | 'bottom';

export interface Size {
  width?: number;
  height?: number;
}

export interface Place {
  readonly box: Box;
  /** The edges of the parent that the upper and the lower edge go with when the parent grows. */
  readonly holds: readonly [upper: Edge, lower: Edge];
}

export interface Piece extends Size {
  /** The controllers that the piece brings along, with their pages. */
  readonly controllers?: Controllers;
  place(place: Place): ChildForm[];
}

export interface Flow extends Size {
  gap?: number;
  /** Where pieces lie that leave room across the flow: at the left or top, in the middle, at the right or bottom. */
  align?: 'start' | 'center' | 'end';
  /** Where they lie when they leave room along the flow. */
  justify?: 'start' | 'center' | 'end';
}

/** The pages of a controller that a view turns by index. */
export const OFF_ON = ['0', '1'];

const GAP = 16;
const SHARE = { start: 0, center: 0.5, end: 1 } as const;

/** One child as a piece. What `more` says beside the size goes to the child. */
export function piece({ width, height, ...form }: More & Size): Piece {
  return {
    width,
    height,
    place: ({ box, holds: [top, bottom] }) => [
      { box, ...(bottom !== 'top' && { follow: { top, bottom } }), ...form },
    ],
  };
}

/** Empty room of this length; without one, all that is left. */
export const space = (length?: number): Piece => ({ width: length, height: length, place: () => [] });

export const sized = (inner: Piece, size: Size): Piece => ({ ...inner, ...size });

/** From top to bottom. */
export const column = (pieces: readonly Piece[], flow: Flow = {}): Piece => line(1, pieces, flow);
/** From left to right. */
export const row = (pieces: readonly Piece[], flow: Flow = {}): Piece => line(0, pieces, flow);

/** So many side by side, line under line. */
export function table(columns: number, pieces: readonly Piece[], flow: Flow = {}): Piece {
  const lines = Array.from({ length: Math.ceil(pieces.length / columns) }, (_, y) =>
    Array.from(
      { length: columns },
      (_, x) => pieces[y * columns + x] ?? sized(space(), { width: pieces[0].width }),
    ),
  );
  return column(
    lines.map((cells) => row(cells, { gap: flow.gap })),
    flow,
  );
}

/** Upon each other, the last on top, each in the middle. They are as large as the largest that names a size. */
export function layers(pieces: readonly Piece[], size: Size = {}): Piece {
  return {
    width: largest(pieces.map(({ width }) => width)),
    height: largest(pieces.map(({ height }) => height)),
    ...size,
    controllers: controllersOf(pieces),
    place: (place) => pieces.flatMap((one) => one.place(fitted(one, place))),
  };
}

/** Takes the room that is left and keeps the piece in its middle, also on a tall screen. */
export const middle = (inner: Piece): Piece => layers([inner], { width: undefined, height: undefined });

/** For `layers`: holds a piece at a share of the width and the height, [1, 0] being the upper right corner. */
export function pinned(inner: Piece, [x, y]: readonly [number, number]): Piece {
  return { controllers: inner.controllers, place: (place) => inner.place(fitted(inner, place, x, y)) };
}

export function padded(inner: Piece, x: number, y = x): Piece {
  return {
    width: inner.width && inner.width + 2 * x,
    height: inner.height && inner.height + 2 * y,
    controllers: inner.controllers,
    place({ box: [left, top, width, height], holds }) {
      const box: Box = [left + x, top + y, width - 2 * x, height - 2 * y];
      return inner.place(fitted(inner, { box, holds }));
    },
  };
}

/** A child that holds the piece, for the view to hide, move or take the clicks of as one. */
export function node(name: string, inner: Piece, more: More = {}): Piece {
  return {
    ...inner,
    place: (place) => {
      const children = inner.place({ box: [0, 0, place.box[2], place.box[3]], holds: stretchOf(place) });
      return piece({ name, pivot: [0.5, 0.5], children, ...more }).place(place);
    },
  };
}

/** A piece that has a size, drawn smaller or larger. */
export function scaled(inner: Piece, scale: number): Piece {
  const { width = 0, height = 0, controllers } = inner;
  return {
    width: Math.round(width * scale),
    height: Math.round(height * scale),
    controllers,
    place: ({ box: [x, y], holds }) =>
      node('', inner, { pivot: [0, 0], scale, opaque: false }).place({ box: [x, y, width, height], holds }),
  };
}

/** For views that bind a GGroup. */
export function group(name: string, inner: Piece, more: More = {}): Piece {
  return {
    ...inner,
    place: (place) => [
      { name, kind: 'group', ...more },
      ...inner.place(place).map((child) => ({ group: name, ...child })),
    ],
  };
}

/** Shown on these pages of a controller only. It keeps its room on the others. */
export function when(controller: string, pages: string | readonly string[], inner: Piece): Piece {
  const show: [string, ...string[]] = [controller, ...[pages].flat()];
  const onPages = (child: ChildForm): ChildForm => {
    const slot = child.gears?.show ? 'show2' : 'show';
    if (child.gears?.[slot])
      throw new Error(`"${child.name}" depends on three controllers: put it into a node`);
    return { ...child, gears: { ...child.gears, [slot]: show } };
  };
  return { ...inner, place: (place) => inner.place(place).map(onPages) };
}

/** Brings a controller along whose pages, in this order, each show their own piece in the same room. */
export function byPage(controller: string, pages: Readonly<Record<string, Piece | null>>): Piece {
  const shown = Object.entries(pages).flatMap(([page, inner]) =>
    inner ? when(controller, page, inner) : [],
  );
  const size = {
    width: common(shown.map(({ width }) => width)),
    height: common(shown.map(({ height }) => height)),
  };
  return withController(controller, Object.keys(pages), layers(shown, size));
}

export function withController(controller: string, pages: readonly string[], inner: Piece): Piece {
  return { ...inner, controllers: controllersOf([{ controllers: { [controller]: [...pages] } }, inner]) };
}

/** For a layout that is placed by hand: the piece takes this very box. */
export function at(box: Box, inner: Piece): ChildForm[] {
  return inner.place({ box, holds: ['top', 'top'] });
}

/** The children of a component of this size, which may grow in height. */
export function filling([width, height]: readonly [number, number], inner: Piece): ChildForm[] {
  return inner.place(fitted(inner, { box: [0, 0, width, height], holds: ['top', 'bottom'] }));
}

function line(axis: 0 | 1, pieces: readonly Piece[], flow: Flow): Piece {
  const { gap = GAP, align = 'center', justify = axis ? 'start' : 'center', ...size } = flow;
  const lengths = pieces.map((one) => (axis ? one.height : one.width));
  const flexible = lengths.filter((length) => length === undefined).length;
  const needed = lengths.reduce<number>((sum, length) => sum + (length ?? 0), gap * (pieces.length - 1));
  const length = flexible ? undefined : needed;
  return {
    width: axis ? common(pieces.map(({ width }) => width)) : justify === 'center' ? length : undefined,
    height: axis ? length : largest(pieces.map(({ height }) => height)),
    ...size,
    controllers: controllersOf(pieces),
    place({ box, holds }) {
      const spare = box[axis + 2] - needed;
      if (spare < 0)
        throw new Error(`A ${axis ? 'column' : 'row'} of ${needed} does not fit into ${box[axis + 2]}`);
      const growing = lengths.lastIndexOf(undefined);
      let from = box[axis] + (flexible ? 0 : spare * SHARE[justify]);
      return pieces.flatMap((one, i) => {
        const own: Box = [...box];
        own[axis] = Math.round(from);
        own[axis + 2] = lengths[i] ?? Math.floor(spare / flexible);
        from += own[axis + 2] + gap;
        if (!axis) return one.place(fitted(one, { box: own, holds }, 0, SHARE[align]));
        const edge = growing >= 0 && i > growing ? holds[1] : holds[0];
        return one.place(
          fitted(one, { box: own, holds: i === growing ? holds : [edge, edge] }, SHARE[align], 0),
        );
      });
    },
  };
}

/** The piece's own room within a place. */
function fitted(inner: Piece, { box, holds }: Place, shareX = 0.5, shareY = 0.5): Place {
  const { width = box[2], height = box[3] } = inner;
  if (width > box[2] || height > box[3]) {
    throw new Error(`A piece of ${width} × ${height} does not fit into ${box[2]} × ${box[3]}`);
  }
  const x = Math.round(box[0] + (box[2] - width) * shareX);
  const y = Math.round(box[1] + (box[3] - height) * shareY);
  const edge = holds[0] === holds[1] || shareY === 0 ? holds[0] : shareY === 1 ? holds[1] : 'middle';
  return { box: [x, y, width, height], holds: inner.height === undefined ? holds : [edge, edge] };
}

const stretchOf = ({ holds }: Place): Place['holds'] => ['top', holds[0] === holds[1] ? 'top' : 'bottom'];

function largest(lengths: readonly (number | undefined)[]): number | undefined {
  const given = lengths.filter((length) => length !== undefined);
  return given.length ? Math.max(...given) : undefined;
}

/** The largest length, or none as soon as one of the pieces takes what it gets. */
const common = (lengths: readonly (number | undefined)[]) =>
  lengths.includes(undefined) ? undefined : largest(lengths);

/** A controller that several pieces bring along has the pages of them all, in the order in which they first come. */
function controllersOf(pieces: readonly Pick<Piece, 'controllers'>[]): Controllers {
  const all: Record<string, string[]> = {};
  for (const [name, pages] of pieces.flatMap(({ controllers = {} }) => Object.entries(controllers)))
    all[name] = [...new Set([...(all[name] ?? []), ...pages])];
  return all;
}
