/*
 * Shapes a patch into a fan of triangles around the fill centre, cut off at the sides of the area.
 * Directions are measured in the area's real proportions, while points are kept as fractions of
 * it, so that one point yields both position and texture place.
 */
import type { Sprite } from '../../engine/Sprite';
import type { Patch } from './Patch';
import type { Area } from './SpritePainter';

const TURN = Math.PI * 2;
/** The middle, both ends of the arc, and the corners between them. */
const CORNERS = 7;
const FAN = new Uint16Array([0, 1, 2, 0, 2, 3, 0, 3, 4, 0, 4, 5, 0, 5, 6]);

/** A part of a picture like a piece of cake, from its start on: 0 lies right of the middle, a quarter above it. */
export function writeRadial(patch: Patch, area: Area, sprite: Sprite): void {
  const { fillCenter, fillStart, fillRange } = sprite;
  patch.setShape(CORNERS, FAN);
  const cx = fillCenter.x;
  const cy = fillCenter.y;
  const span = Math.min(1, Math.abs(fillRange)) * TURN;
  const sign = fillRange < 0 ? -1 : 1;
  const from = fillStart * TURN;
  const corners = [
    [0, 0],
    [1, 0],
    [1, 1],
    [0, 1],
  ].map(([x, y]) => {
    const angle = Math.atan2((y! - cy) * area.height, (x! - cx) * area.width);
    // The way from the start in the direction of filling, from 0 up to a full turn; the second `%`
    // is needed because the first keeps a minus sign.
    const way = ((((angle - from) * sign) % TURN) + TURN) % TURN;
    return { x: x!, y: y!, way };
  });
  const rim = corners.filter(({ way }) => way > 0 && way < span).sort((a, b) => a.way - b.way);
  const ends = [from, from + sign * span].map((angle) => {
    const dx = Math.cos(angle) / (area.width || 1);
    const dy = Math.sin(angle) / (area.height || 1);
    const toX = dx > 0 ? (1 - cx) / dx : dx < 0 ? -cx / dx : Number.POSITIVE_INFINITY;
    const toY = dy > 0 ? (1 - cy) / dy : dy < 0 ? -cy / dy : Number.POSITIVE_INFINITY;
    // The nearer side stops the ray.
    const reach = Math.min(toX, toY);
    return { x: cx + dx * reach, y: cy + dy * reach };
  });
  const points = [{ x: cx, y: cy }, ends[0], ...rim, ends[1]];
  for (let i = 0; i < CORNERS; i++) {
    // Spare corners repeat the last point and make empty triangles: a quarter from 0 in a centred
    // square has 4 points, so three repeats.
    const { x, y } = points[Math.min(i, points.length - 1)];
    patch.positions[i * 2] = area.x + x * area.width;
    patch.positions[i * 2 + 1] = area.y + y * area.height;
    patch.uvs[i * 2] = area.left + (area.right - area.left) * x;
    patch.uvs[i * 2 + 1] = area.bottom + (area.top - area.bottom) * y;
  }
}
