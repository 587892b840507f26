/*
 * Checks the helpers gathered in `CTools_server` against worked values, from geometry, sorting and
 * copying to text formats, number display and random draws. Tables of cases cover the helpers with
 * many edge cases, single tests the others. The math tables are handed to `QVMath` once at load,
 * before any test body runs.
 */
import { expect, test, vi } from 'vitest';
import { mathTables } from '../../../content/battle/mathTables';
import { CTools_server } from './CTools_server';
import { QVMath } from './QVMath';

QVMath.setServerMathData(mathTables());
const p = (x: number, y: number) => ({ x, y });

// Only a crossing inside both segments counts; touching ends and shared lines do not. In 'lines
// cross outside' the lines meet at (5, 5), which is on the second segment but beyond the end of
// the first.
test.each([
  { name: 'diagonals', segments: [p(0, 0), p(2, 2), p(0, 2), p(2, 0)], cross: true },
  { name: 'a shared end', segments: [p(0, 0), p(2, 2), p(2, 2), p(4, 0)], cross: false },
  { name: 'an end on the other', segments: [p(0, 0), p(4, 0), p(2, 0), p(2, 5)], cross: false },
  { name: 'parallel', segments: [p(0, 0), p(2, 2), p(0, 1), p(2, 3)], cross: false },
  { name: 'on one line', segments: [p(0, 0), p(2, 2), p(1, 1), p(3, 3)], cross: false },
  { name: 'lines cross outside', segments: [p(0, 0), p(1, 1), p(5, 0), p(5, 9)], cross: false },
  { name: 'upright across level', segments: [p(1, -1), p(1, 1), p(0, 0), p(3, 0)], cross: true },
])('segments, $name: $cross', ({ segments: [a, b, c, d], cross }) => {
  expect(CTools_server.isSegmentIntersect(a, b, c, d)).toBe(cross);
});

test('lines, curves and throws', () => {
  // The three numbers are a, b and c of ax + by = c: the upright line is x = 0, the level one y =
  // 2.
  expect(CTools_server.calcLineEquation(p(0, 0), p(0, 5))).toEqual([1, 0, 0]);
  expect(CTools_server.calcLineEquation(p(1, 2), p(3, 2))).toEqual([0, 1, 2]);
  expect(CTools_server.bezierTo(p(0, 0), p(1, 2), p(2, 0), 0.5)).toEqual(p(1, 1));
  // The throw is calculated and then simulated over the same 0.5 seconds and must land on its
  // target. The pull of 6000 is passed as positive to the first call and negative to the second.
  const speed = CTools_server.calcParabolaParam(p(0, 0), p(100, 20), 0.5, 6000);
  const landing = CTools_server.simulateParabola(p(0, 0), p(0, 0), speed, 0.5, -6000);
  expect([landing.x, landing.y]).toEqual([100, 20]);
  const angle = (to: { x: number; y: number }) =>
    Math.round(CTools_server.getAngleBetweenDirectionAndCompareDir(p(0, 0), to, p(1, 0)));
  // For (-3, 3) the cross product is 3 and the dot product -3, which gives 135 degrees. Equal
  // points have no direction and give 0.
  expect([p(0, 5), p(0, -5), p(-3, 3), p(0, 0)].map(angle)).toEqual([90, -90, 135, 0]);
});

test.each([
  [5, 1, 3, 3],
  [0, 1, 3, 1],
  [2, 1, 3, 2],
  [5, 3, 1, 3],
])('clamp(%d, %d, %d) is %d', (value, low, high, result) => {
  expect(CTools_server.clamp(value, low, high)).toBe(result);
});

test('sorting by several fields leaves the list, skips absent values and keeps equals in order', () => {
  const list = [
    { id: 3, level: 1 },
    { id: 2, level: 5 },
    { id: 1, level: 5 },
  ];
  // A leading minus sorts downwards, so level 5 comes first; ids 1 and 2 tie there and the second
  // field orders them. The bare '-' names no field and changes nothing.
  expect(CTools_server.sortArrayByField(list, ['-level', 'id', '-']).map(({ id }) => id)).toEqual([1, 2, 3]);
  expect(list[0].id).toBe(3);
  expect(CTools_server.sortArrayByField([{ a: 2 }, {}, { a: 1 }], 'a')).toHaveLength(3);
});

test('a deep copy shares nothing', () => {
  const list = [{ a: [1, { b: null }], f: CTools_server.format }];
  const copy = CTools_server.deepClone(list);
  expect(copy).toEqual(list);
  expect(copy[0].a).not.toBe(list[0].a);
});

// The sign counts towards the width, so -42 in `%06d` gets three zeros. Too few values give null,
// while surplus ones are ignored.
test.each([
  ['%05d', [42], '00042'],
  ['%-5d|', [7], '7    |'],
  ['%+d', [5], '+5'],
  ['%.2f', [-1.234], '-1.23'],
  ['%f', [0.5], '0.500000'],
  ['%6.1f', [-2.25], '  -2.3'],
  ['%06d', [-42], '-00042'],
  ['%x %X', [255, 255], 'ff FF'],
  ['%b %o %c', [5, 8, 65], '101 10 A'],
  ['%.3s, %5s', ['abcdef', 'x'], 'abc,     x'],
  ['100%%', [], '100%'],
  ['%d %d', [1], null],
  ['plain', [1, 2], 'plain'],
])('format %s', (text, values, result) => {
  expect(CTools_server.format(text, ...values)).toBe(result);
});

test('format needs a text', () => {
  expect([CTools_server.format(), CTools_server.format(5)]).toEqual([null, null]);
});

// Units grow by a factor of 10,000, and three digits are kept from there on. Below that the
// fraction is cut, not rounded: 9999.5 stays 9999.
test.each([
  [undefined, '0'],
  [9999, '9999'],
  [9999.5, '9999'],
  [12345, '1.23万'],
  [123456, '12.3万'],
  [1234567, '123万'],
  [123456789, '1.23亿'],
  [10 ** (4 * 28), '1.00数'],
])('%d is shown as %s', (value, text) => {
  expect(CTools_server.formatSigal2Chinese(value)).toBe(text);
});

test('template values, plain and in percent', () => {
  // Numbers in the braces count from 1, and one without a value stays as it is.
  expect(CTools_server.formatTemplateString('{m1} {p2} {m3}', ['a', 0.5])).toBe('a 50% {m3}');
});

test('a remembered draw holds for its second; curves stay in their bounds', () => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const first = CTools_server.grandom(100, 1, 1000000);
  // In so wide a range two fresh draws would hardly agree.
  expect(CTools_server.grandom(100, 1, 1000000)).toBe(first);
  for (let i = 0; i < 200; i++) {
    for (const value of [
      CTools_server.randomNormal(10, 20),
      CTools_server.getRandomNormal(10, 20, 0, 1, 0, 60, -20, 40),
    ]) {
      expect(value).toBeGreaterThanOrEqual(10);
      expect(value).toBeLessThanOrEqual(20);
    }
  }
  // The 0 lies outside the bounds 1 and 2, so NaN bypasses them.
  expect(CTools_server.randomNormal(1, 2, Number.NaN)).toBe(0);
});
