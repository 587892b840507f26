/*
 * Checks the math classes mostly by round trips: angles to a rotation and back, a transform times
 * its inverse, an edge moved and read again. Results are compared by their effect where several
 * sets of numbers mean the same thing.
 */
import { expect, test } from 'vitest';
import { Color } from './Color';
import { easing } from './easing';
import { Mat4 } from './Mat4';
import { Quat } from './Quat';
import { Rect } from './Rect';
import { Vec3 } from './Vec3';

// The first two rows turn in the plane beyond 90, which `asin` alone could not return; the last
// takes the general way through `toEuler`.
test.each([
  [0, 0, 135],
  [0, 0, -170],
  [0, 180, 0],
  [20, -40, 60],
])('angles %d, %d, %d come back from their rotation', (x, y, z) => {
  const q = Quat.fromEuler(new Quat(), x, y, z);
  const again = Quat.toEuler(new Vec3(), q);
  const p = Quat.fromEuler(new Quat(), again.x, again.y, again.z);
  // The absolute value accepts a rotation and its negative, which turn alike. Other angles for the
  // same rotation pass too, so plane turns also have their z compared.
  expect(Math.abs(p.x * q.x + p.y * q.y + p.z * q.z + p.w * q.w)).toBeCloseTo(1);
  if (!x && !y) expect(again.z).toBeCloseTo(z);
});

test('a view direction becomes the z axis', () => {
  const view = new Vec3(1, 2, 3).normalize();
  const turn = Quat.fromViewUp(new Quat(), view);
  const matrix = new Mat4().compose(Vec3.ZERO, turn, Vec3.ONE);
  expect(matrix.transformPoint(new Vec3(), { x: 0, y: 0, z: 1 }).equals(view)).toBe(true);
});

test('an inverted transform undoes it, skewed ones too', () => {
  const turned = new Mat4().compose(
    new Vec3(1, 2, 3),
    Quat.fromEuler(new Quat(), 10, 20, 30),
    new Vec3(2, -3, 4),
  );
  // Uneven scale combined with a turn, applied twice, brings in skew. It also has `multiply` write
  // over both of its operands.
  Mat4.multiply(turned, turned, turned);
  const back = Mat4.multiply(new Mat4(), Mat4.invert(new Mat4(), turned), turned);
  expect(back.transformPoint(new Vec3(), { x: 5, y: 6, z: 7 }).equals(new Vec3(5, 6, 7))).toBe(true);
});

test('a rectangle owns its edges, and each edge moves alone', () => {
  const rect = new Rect(0, 0, 10, 10);
  expect([rect.contains({ x: 10, y: 10 }), rect.intersects(new Rect(10, 0, 5, 5))]).toEqual([true, true]);
  // Moving the left edge from 0 to 4 must take 4 off the width, while `yMax` must change the
  // height and leave y at 0.
  rect.xMin = 4;
  rect.yMax = 20;
  expect(rect).toMatchObject({ x: 4, y: 0, width: 6, height: 20 });
});

test('colours read their texts, and easings keep their ends', () => {
  expect([Color.fromHex('#0a0B0c').toHex(), Color.fromHex('#01020380').a]).toEqual(['#0a0b0c', 128]);
  for (const ease of Object.values(easing)) {
    expect(ease(0)).toBeCloseTo(0, 12);
    // Exact on purpose, while the start may be off by rounding.
    expect(ease(1)).toBe(1);
  }
});
