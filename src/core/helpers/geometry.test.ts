/*
 * Pins down the conventions of the geometry helpers with small figures that can be checked by
 * hand: the sign and direction of angles, what counts as meeting, and which point is returned when
 * several fit. It also covers the order of corners in a quad mesh.
 */
import { expect, test } from 'vitest';
import { Rect } from '../../platform/math/Rect';
import { Vec2 } from '../../platform/math/Vec2';
import { Vec3 } from '../../platform/math/Vec3';
import {
  angle,
  angleDelta,
  calcParabolaParam,
  degreesToVector,
  distance,
  getAngleBetweenDirectionAndCompareDir,
  getFootPoint,
  getIntersectPointLineWithLine,
  getIntersectPointLineWithRect,
  isIntersectLineWithLine,
  isLineSegmentIntersect,
  isSegmentIntersect,
  simulateParabola,
  soluteStraightLineEquation,
  vectorToDegress,
} from './geometry';
import { createQuadMesh } from './quadMesh';

const at = (x: number, y: number) => new Vec2(x, y);

test('distances and angles', () => {
  expect(distance(3, 4)).toBe(5);
  expect(angle(0, 0, 0, 1)).toBe(90);
  // The third pair is first raised to 350 and 370, and the direct difference of -20 is the shorter
  // way.
  expect([angleDelta(10, 350), angleDelta(350, 10), angleDelta(-10, 10)]).toEqual([20, 340, -20]);
  // Angles count clockwise here while y grows upward, so 90 degrees points down.
  expect(degreesToVector(90).equals(at(0, -1))).toBe(true);
  expect(vectorToDegress(at(0, -1))).toBe(90);
  const right = at(1, 0);
  expect(getAngleBetweenDirectionAndCompareDir(at(1, 1), at(1, 3), right)).toBeCloseTo(90);
  expect(getAngleBetweenDirectionAndCompareDir(at(1, 1), at(1, 0), right)).toBeCloseTo(-90);
  expect(getAngleBetweenDirectionAndCompareDir(at(1, 1), at(1, 1), right)).toBe(0);
});

// Each row holds two points and the expected A, B, C. The first four lines pass through the
// origin, so their C is 0.
test.each([
  [at(0, 1), at(0, 2), [1, 0, 0]],
  [at(1, 0), at(2, 0), [0, 1, 0]],
  [at(1, 1), at(2, 2), [1, -1, 0]],
  [at(0, 0), at(2, 4), [2, -1, 0]],
  [at(1, 0), at(0, 1), [1, 1, 1]],
])('the line through %s and %s', (p, q, [a, b, c]) => {
  expect(soluteStraightLineEquation(p, q, new Vec3()).equals(new Vec3(a, b, c))).toBe(true);
});

test('segments', () => {
  const cross = [at(0, 0), at(2, 2), at(0, 2), at(2, 0)] as const;
  const touching = [at(0, 0), at(2, 2), at(2, 2), at(4, 0)] as const;
  const overlapping = [at(0, 0), at(3, 0), at(1, 0), at(4, 0)] as const;
  // The strict check rejects a shared end as well as parallel lines; the next one accepts both.
  expect([cross, touching, overlapping].map((s) => isSegmentIntersect(...s))).toEqual([true, false, false]);
  expect([cross, touching, overlapping].map((s) => isIntersectLineWithLine(...s))).toEqual([
    true,
    true,
    true,
  ]);
  // Overlapping segments meet, but have no single crossing point to return.
  expect(getIntersectPointLineWithLine(...overlapping)).toBeNull();
  expect(getIntersectPointLineWithLine(...touching)!.equals(at(2, 2))).toBe(true);
  // The line through the first two points has no ends, so it reaches x = 5 although the second
  // point lies at 1.
  expect(isLineSegmentIntersect(at(0, 0), at(1, 0), at(5, -1), at(5, 1))!.equals(at(5, 0))).toBe(true);
  expect(isLineSegmentIntersect(at(0, 0), at(1, 0), at(5, 2), at(5, 1))).toBeNull();
  expect(getFootPoint(at(0, 0), at(10, 0), at(3, 7)).equals(at(3, 0))).toBe(true);
});

test('a segment and a rectangle', () => {
  const rect = new Rect(0, 0, 10, 10);
  const meet = (a: Vec2, b: Vec2) => getIntersectPointLineWithRect(a, b, rect)?.toString();
  expect(meet(at(1, 1), at(2, 2))).toBe(at(1, 1).toString());
  // The segment crosses the left side at (0, 5) and then the right side at (10, 5); the side
  // checked last wins.
  expect(meet(at(-5, 5), at(15, 5))).toBe(at(10, 5).toString());
  expect(meet(at(-5, 5), at(-1, 5))).toBeUndefined();
});

test('a throw ends where it was aimed', () => {
  // The fall is 0.5 * 10 * 4 = 20, so the velocity is (6 / 2, (-5 + 20) / 2) = (3, 7.5). Gravity
  // may have either sign, as both functions use its absolute value.
  const velocity = calcParabolaParam(at(1, 2), at(7, -3), 2, -10);
  expect(simulateParabola(at(0, 0), at(1, 2), velocity, 2, 10).equals(at(7, -3))).toBe(true);
});

test('a quad shows the top of its part of the picture at its upper corners', () => {
  const { positions, uvs } = createQuadMesh(4, 2, { x: 0.1, y: 0.2 }, { x: 0.5, y: 0.6 });
  // Three numbers per corner in the positions and two in the uvs, so both slices pick the second
  // corner, the upper left.
  expect([positions.slice(3, 6), uvs.slice(2, 4)]).toEqual([
    [-2, 1, 0],
    [0.1, 0.2],
  ]);
  expect([positions.slice(9), uvs.slice(6)]).toEqual([
    [2, -1, 0],
    [0.5, 0.6],
  ]);
});
