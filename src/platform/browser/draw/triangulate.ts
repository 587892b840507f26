/*
 * Turns a list of drawing calls into one triangle mesh. Shape calls gather contours as flat lists
 * of x and y; a fill or stroke call then adds vertices, colours and indices to the shared `out`,
 * in the order of the calls. Both drop doubled points first, since a side without length has no
 * direction, and both place their vertices along the corner normals. Edges look soft because the
 * colour runs out between neighbouring vertices.
 */
import type { GraphicsCall } from '../../engine/Graphics';
import { packColor } from './look';

interface Contour {
  /** x and y in turn. */
  points: number[];
  closed: boolean;
}

/** Corners with their colours, and triangles. */
export interface Drawn {
  positions: number[];
  colors: number[];
  indices: number[];
}

const TURN = Math.PI * 2;
/** Sharper corners are cut off. */
const MITER_LIMIT = 3;

/** Turns the calls of a drawing into triangles whose edges fade over `soft` units. */
export function triangulate(calls: readonly GraphicsCall[], soft: number): Drawn {
  const out: Drawn = { positions: [], colors: [], indices: [] };
  let path: Contour[] = [];
  let painted = false;
  const start = (points: number[], closed: boolean): void => {
    // A painted path is kept until the next contour begins, so a stroke right after a fill covers
    // the same shape.
    if (painted) path = [];
    painted = false;
    path.push({ points, closed });
  };
  for (const call of calls) {
    switch (call[0]) {
      case 'move':
        start([call[1], call[2]], false);
        break;
      case 'line':
        // With no contour to go on from, the end of the line becomes the first point of a new one.
        if (!path.length || painted) start([call[1], call[2]], false);
        else path[path.length - 1].points.push(call[1], call[2]);
        break;
      case 'close':
        if (path.length) path[path.length - 1].closed = true;
        break;
      case 'rect': {
        const [, x, y, width, height] = call;
        start([x, y, x + width, y, x + width, y + height, x, y + height], true);
        break;
      }
      case 'roundRect':
        start(roundRect(call[1], call[2], call[3], call[4], call[5]), true);
        break;
      case 'circle':
        start(ellipse(call[1], call[2], call[3], call[3]), true);
        break;
      case 'ellipse':
        start(ellipse(call[1], call[2], call[3], call[4]), true);
        break;
      case 'fill':
        // Each contour is filled by itself and as if closed; one that lies inside another cuts no
        // hole.
        for (const contour of path) fill(out, contour.points, packColor(call[1]), soft);
        painted = true;
        break;
      case 'stroke':
        for (const contour of path) stroke(out, contour, call[2], packColor(call[1]), soft);
        painted = true;
        break;
    }
  }
  return out;
}

function ellipse(x: number, y: number, radiusX: number, radiusY: number): number[] {
  // The larger radius sets the count: 100 gives 12 steps a quarter, so 48 points. The first point
  // isn't repeated at the end, since the contour is closed.
  const count = stepsFor(Math.max(Math.abs(radiusX), Math.abs(radiusY))) * 4;
  const points: number[] = [];
  for (let i = 0; i < count; i++) {
    const angle = (i / count) * TURN;
    points.push(x + Math.cos(angle) * radiusX, y + Math.sin(angle) * radiusY);
  }
  return points;
}

function roundRect(x: number, y: number, width: number, height: number, radius: number): number[] {
  // Arcs may take up at most half of the shorter side: a box of 40 by 20 with radius 15 gets 10.
  const r = Math.max(0, Math.min(radius, Math.abs(width) / 2, Math.abs(height) / 2));
  if (!r) return [x, y, x + width, y, x + width, y + height, x, y + height];
  const steps = stepsFor(r);
  const points: number[] = [];
  const corners = [
    [x + width - r, y + height - r],
    [x + r, y + height - r],
    [x + r, y + r],
    [x + width - r, y + r],
  ] as const;
  for (const [quarter, [cx, cy]] of corners.entries()) {
    for (let i = 0; i <= steps; i++) {
      const angle = ((quarter + i / steps) * TURN) / 4;
      points.push(cx + Math.cos(angle) * r, cy + Math.sin(angle) * r);
    }
  }
  return points;
}

/** Pieces of a quarter of a circle. */
function stepsFor(radius: number): number {
  // The root keeps the gap between arc and chord near 0.2 units between the limits: radius 25
  // gives 6 pieces, 100 gives 12. Above about 156 it stays at 16.
  return Math.max(2, Math.min(16, Math.ceil(Math.sqrt(radius) * 1.2)));
}

const transparent = (color: number): number => color & 0xffffff;

function fill(out: Drawn, given: readonly number[], color: number, soft: number): void {
  const points = withoutDoubles(given, true);
  const count = points.length / 2;
  if (count < 3) return;
  // The normals point to the right of the way, which is outside only when the outline runs
  // counter-clockwise; the sign corrects the other case.
  const outward = areaOf(points) > 0 ? 1 : -1;
  const normals = normalsOf(points, true);
  const first = out.positions.length / 2;
  for (let i = 0; i < count; i++) {
    const nx = (normals[i * 2] * outward * soft) / 2;
    const ny = (normals[i * 2 + 1] * outward * soft) / 2;
    const x = points[i * 2];
    const y = points[i * 2 + 1];
    // Two vertices a corner: first the inner one in full colour, then the outer, transparent one.
    // The given outline runs midway between them, and the ears below use the inner ones alone,
    // hence their factor 2.
    out.positions.push(x - nx, y - ny, x + nx, y + ny);
    out.colors.push(color, transparent(color));
    const inner = first + i * 2;
    const next = first + ((i + 1) % count) * 2;
    out.indices.push(inner, inner + 1, next + 1, inner, next + 1, next);
  }
  for (const corner of ears(points, outward)) out.indices.push(first + corner * 2);
}

function stroke(
  out: Drawn,
  { points: given, closed }: Contour,
  width: number,
  color: number,
  soft: number,
): void {
  const points = withoutDoubles(given, closed);
  const count = points.length / 2;
  if (count < 2 || width <= 0) return;
  const normals = normalsOf(points, closed);
  const first = out.positions.length / 2;
  // Width 4 with `soft` 1 gives 1.5 and 2.5: full colour 3 units wide, and a fade of 1 on each
  // side centred on the true edge. A line thinner than `soft` has full colour only along its
  // middle.
  const inner = Math.max(0, (width - soft) / 2);
  const outer = (width + soft) / 2;
  for (let i = 0; i < count; i++) {
    const x = points[i * 2];
    const y = points[i * 2 + 1];
    const nx = normals[i * 2];
    const ny = normals[i * 2 + 1];
    for (const offset of [outer, inner, -inner, -outer]) {
      out.positions.push(x + nx * offset, y + ny * offset);
      out.colors.push(Math.abs(offset) === outer ? transparent(color) : color);
    }
    // The last corner of an open line has its vertices by now, but no piece leads on from it.
    if (!closed && i === count - 1) break;
    const from = first + i * 4;
    const to = first + ((i + 1) % count) * 4;
    for (let band = 0; band < 3; band++) {
      out.indices.push(from + band, from + band + 1, to + band + 1, from + band, to + band + 1, to + band);
    }
  }
}

function withoutDoubles(points: readonly number[], closed: boolean): number[] {
  const kept: number[] = [];
  for (let i = 0; i < points.length; i += 2) {
    const same = points[i] === kept[kept.length - 2] && points[i + 1] === kept[kept.length - 1];
    if (!same) kept.push(points[i], points[i + 1]);
  }
  // One check is enough: the point before the dropped one differs from it, and so from the first
  // point too.
  const ends = kept.length > 2 && kept[0] === kept[kept.length - 2] && kept[1] === kept[kept.length - 1];
  if (closed && ends) kept.length -= 2;
  return kept;
}

/** Twice the area; above 0 when the points run counter-clockwise. */
function areaOf(points: readonly number[]): number {
  let area = 0;
  for (let i = 0, j = points.length - 2; i < points.length; j = i, i += 2) {
    area += points[j] * points[i + 1] - points[i] * points[j + 1];
  }
  return area;
}

/** At each corner, where its two sides meet when both move out by one unit: to the right of the way. */
function normalsOf(points: readonly number[], closed: boolean): number[] {
  const count = points.length / 2;
  const normals: number[] = [];
  const side = (from: number): [number, number] => {
    const to = (from + 1) % count;
    const dx = points[to * 2] - points[from * 2];
    const dy = points[to * 2 + 1] - points[from * 2 + 1];
    const length = Math.hypot(dx, dy) || 1;
    return [dy / length, -dx / length];
  };
  for (let i = 0; i < count; i++) {
    const after = closed || i < count - 1 ? side(i) : side(i - 1);
    const before = closed || i > 0 ? side((i - 1 + count) % count) : after;
    const x = before[0] + after[0];
    const y = before[1] + after[1];
    // On a straight way the sum has length 2 and the scale is 0.5, giving length 1; a right angle
    // gives scale 1 and length 1.41. The limit caps the scale, not the length. When the way turns
    // straight back the sum is 0, and so is the normal.
    const scale = Math.min(MITER_LIMIT, 2 / (x * x + y * y || 1));
    normals.push(x * scale, y * scale);
  }
  return normals;
}

/** Cuts a polygon into triangles, given as numbers of its corners. */
function ears(points: readonly number[], turn: number): number[] {
  const left = Array.from({ length: points.length / 2 }, (_, i) => i);
  const found: number[] = [];
  const cross = (a: number, b: number, c: number): number =>
    turn *
    ((points[b * 2] - points[a * 2]) * (points[c * 2 + 1] - points[a * 2 + 1]) -
      (points[b * 2 + 1] - points[a * 2 + 1]) * (points[c * 2] - points[a * 2]));
  let misses = 0;
  // A cut resets `misses`, because it can turn other corners into ears. After a full round without
  // one the loop gives up, which ends it for outlines that cross themselves.
  for (let i = 0; left.length > 3 && misses <= left.length; ) {
    const a = left[(i + left.length - 1) % left.length];
    const b = left[i % left.length];
    const c = left[(i + 1) % left.length];
    // An ear doesn't bend inward and holds no other corner strictly inside. Corners on a straight
    // side pass as well and leave an empty triangle.
    const isEar =
      cross(a, b, c) >= 0 &&
      !left.some(
        (p) =>
          p !== a && p !== b && p !== c && cross(a, b, p) > 0 && cross(b, c, p) > 0 && cross(c, a, p) > 0,
      );
    if (isEar) {
      found.push(a, b, c);
      left.splice(i % left.length, 1);
      misses = 0;
    } else {
      i++;
      misses++;
    }
  }
  found.push(left[0], left[1], left[2]);
  return found;
}
