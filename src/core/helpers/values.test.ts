/*
 * Pins down the edge behaviour of the record, sorting, number and date helpers with small literal
 * inputs and exact answers. The fast tile sort has no literal answer: it is measured against the
 * slow one on the same tiles. Tests share no data; the one thing they replace globally is
 * `console.warn`, and the hook after each test puts it back.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { SceneNode } from '../../platform/engine/SceneNode';
import { calcTimeInWeek, isOneDay, isOneWeek } from './calendar';
import { deepClone } from './deepClone';
import { _origin_sortTiles, sortArrayByField, sortTiles } from './sorting';
import {
  calcProgress,
  clamp,
  contain,
  equal,
  forEachMap,
  getObjSize,
  getTableCount,
  parseLogicExpressionArray,
  scaleInRange,
} from './values';

afterEach(() => vi.restoreAllMocks());

test('walks skip what holds nothing and stop on request', () => {
  const map = { b: 1, a: null, 2: 5, 1: 4, 10: 6 };
  const seen: unknown[] = [];
  forEachMap(map, (key, value) => {
    seen.push([key, value]);
  });
  // JavaScript lists integer-like keys first, in ascending order, so "b" comes last although it
  // was written first.
  expect(seen).toEqual([
    ['1', 4],
    ['2', 5],
    ['10', 6],
    ['b', 1],
  ]);
  const sorted: string[] = [];
  // `push` returns the new length, so the second visit answers true and ends the walk. Keys sort
  // as text, which puts "10" before "2".
  forEachMap(map, (key) => sorted.push(key) === 2, true);
  expect(sorted).toEqual(['1', '10']);
  expect([getObjSize(map), getTableCount(map)]).toEqual([4, 5]);
});

test.each([
  [{ a: 1, b: 2 }, { b: 2, a: 1 }, false, true],
  [[1, [2]], [1, [2]], true, true],
  [{ a: 1, b: { c: 2, d: 3 } }, { b: { c: 2 } }, false, true],
  [[1, 2], [1], false, false],
  [{}, null, false, false],
  [Number.NaN, Number.NaN, false, false],
])('%j and %j', (a, b, same, holds) => {
  expect([equal(a, b), contain(a, b)]).toEqual([same, holds]);
});

test('copies share scene nodes only', () => {
  const node = new SceneNode('hero');
  const source = { node, list: [{ a: 1 }], when: new Date(5), nothing: null };
  const copy = deepClone(source);
  expect(copy).toEqual(source);
  expect(copy.node).toBe(node);
  expect(copy.list[0]).not.toBe(source.list[0]);
});

test('sorting', () => {
  const [x, y, z] = [
    { a: 2, b: 1 },
    { a: 1, b: 5 },
    { a: 2, b: 0 },
  ];
  expect(sortArrayByField([x, y, z], ['a', '-b'])).toEqual([y, x, z]);
  expect(sortArrayByField([x, y, z], '-')).toEqual([x, y, z]);
  const tile = (x: number, y: number) => ({ x, y, right: x + 2, top: y + 2 });
  // 11 and 13 share no factor, so the 30 positions are all different and a swapped pair cannot
  // pass as equal.
  const tiles = Array.from({ length: 30 }, (_, i) => tile((i * 7) % 11, (i * 5) % 13));
  const slow = _origin_sortTiles(tiles);
  expect(sortTiles(tiles)).toEqual(slow);
  expect(new Set(slow).size).toBe(30);
});

test('small evaluators', () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  expect([clamp(5, 10, 3), clamp(2, 1, 3), clamp(9, 1, 3)]).toEqual([10, 2, 3]);
  expect(scaleInRange(15, 10, 20, 0, 1)).toBe(0.5);
  // From 0 there are three stretches of 1/3 each: 15 fills the first and half of the second, 1/3 +
  // 1/6. In the next case the start is already at the first stop, so two stretches of 1/2 remain.
  expect(calcProgress(15, 0, [10, 20, 30])).toBeCloseTo(0.5);
  expect(calcProgress(25, 10, [10, 20, 30])).toBeCloseTo(0.75);
  expect(parseLogicExpressionArray([true, 'and', ['not', false]])).toBe(true);
  expect(parseLogicExpressionArray([])).toBe(true);
  // Has to stand before the mixed expression below, whose "or" at index 3 replaces "and" and
  // warns.
  expect(warn).not.toHaveBeenCalled();
  expect(parseLogicExpressionArray([true, 'and', false, 'or', true])).toBe(true);
  expect(warn.mock.calls[0][0]).toContain('symbol overload index=[3], origin_symbol=[and], new_symbol=[or]');
});

test('days and weeks of the device', () => {
  const at = (day: number, hour = 0) => new Date(2024, 2, day, hour).getTime() / 1000;
  // 3 March 2024 is a Sunday.
  expect(calcTimeInWeek(at(3, 1))).toBe(6 * 86400 + 3600);
  // Day -4 is Sunday 25 February and day -3 is Monday the 26th, so the week starts on Monday.
  expect([-4, -3].map((day) => isOneWeek(at(3, 23), at(day)))).toEqual([false, true]);
  // Midnight on Monday still counts with the week before, whereas `isOneDay` gives midnight to the
  // new day.
  expect(isOneWeek(at(3, 23), at(4))).toBe(true);
  expect(isOneWeek(at(3, 23), at(4, 1))).toBe(false);
  expect([isOneDay(at(3), at(3, 23)), isOneDay(at(3, 23), at(4))]).toEqual([true, false]);
});
