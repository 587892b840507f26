/*
 * Checks the random helpers mostly with `Math.random` replaced by a constant, so that each result
 * can be worked out by hand. The helpers look up `Math.random` when they are called, which is why
 * the replacement reaches them. Where the real generator runs, the checks compare sorted lists,
 * sizes or a pattern and not the order drawn.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { getRandomNormal, randomNormal } from './normalSampler';
import {
  calcWheelTarget,
  generateUUID,
  grandom,
  RoundTableProbability,
  RoundTableProbabilityForNumberArray,
  random,
  randomArrPriorityNonrepetitive,
  randomGetListArr,
  randomGotArrayDatas,
  shuffle,
} from './random';

const draw = (value: number) => vi.spyOn(Math, 'random').mockReturnValue(value);
afterEach(() => vi.restoreAllMocks());

test('whole numbers include both ends', () => {
  draw(0);
  expect([random(3), random(5, 7), random()]).toEqual([1, 5, 0]);
  draw(0.9999999);
  expect([random(3), random(5, 7)]).toEqual([3, 7]);
});

test('weighted picks', () => {
  const entries = [{ weight: 1 }, { weight: 0 }, { weight: 3 }];
  const pickAt = (value: number) => {
    draw(value);
    return [
      entries.indexOf(calcWheelTarget(entries, 'weight')!),
      entries.indexOf(RoundTableProbability(entries, 'weight')!),
      RoundTableProbabilityForNumberArray([1, 0, 3]),
    ];
  };
  // The weights add up to 4. At 0.25 the wheel draws the whole number 2, past the first weight,
  // while the other two aim at 1.0, which still belongs to it. At 0 the wheel draws 1, but the
  // others aim at 0, which lies in no interval.
  expect(pickAt(0.2)).toEqual([0, 0, 0]);
  expect(pickAt(0.25)).toEqual([2, 0, 0]);
  expect(pickAt(0.26)).toEqual([2, 2, 2]);
  expect(pickAt(0)).toEqual([0, -1, -1]);
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  expect(calcWheelTarget([{ weight: 'x' }], 'weight')).toBeNull();
  expect(warn).toHaveBeenCalledWith('Tools.calcWheelTarget weight field not found! key=[weight]');
});

test('draws without repetition', () => {
  const list = ['a', 'b', 'c'];
  expect(randomGotArrayDatas(list, 5).sort()).toEqual(['a', 'b', 'c']);
  expect(randomGotArrayDatas(list, 0)).toEqual([]);
  expect(list).toHaveLength(3);
  expect(randomArrPriorityNonrepetitive(list, ['a', 'c'])).toBe('b');
  expect(randomArrPriorityNonrepetitive(list, { a: true, b: true })).toBe('c');
  const taken = randomGotArrayDatas(list, 2, true);
  expect([...taken, ...list].sort()).toEqual(['a', 'b', 'c']);
  expect([randomGetListArr(4, 4), randomGetListArr(5, 3)]).toEqual([[4], []]);
  expect(new Set(randomGetListArr(1, 10, 3)).size).toBe(3);
  // A count of 0 sets no size to stop at: 20 draws from three numbers are practically never all
  // equal.
  expect(randomGetListArr(1, 3, 0).length).toBeGreaterThan(1);
  const cards = [1, 2, 3, 4];
  shuffle(cards);
  expect(cards.sort()).toEqual([1, 2, 3, 4]);
  expect(generateUUID()).toMatch(/^[0-9a-f]{8}-[0-9a-f]{4}-4[0-9a-f]{3}-[89ab][0-9a-f]{3}-[0-9a-f]{12}$/);
});

test('a held draw lasts as long as its seed', () => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  draw(0.1);
  expect(grandom(7, 1, 10)).toBe(2);
  draw(0.9);
  // Seed 7 still holds floor(0.1 × 10 + 1) = 2; seed 8 replaces it and draws anew.
  expect([grandom(7, 1, 10), grandom(8, 1, 10)]).toEqual([2, 10]);
});

test('the normal curve, whole and cut', () => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  draw(0.5);
  expect(randomNormal(0, 120)).toBeCloseTo(60);
  expect(getRandomNormal(10, 30, 0, 1, 0, 60, -20, 20)).toBeCloseTo(20);
  // The target equals the total and lands on the last sample: x = 3 in the whole curve, x = 1 in
  // the cut one.
  draw(1);
  expect(randomNormal(0, 120)).toBeCloseTo(120);
  expect(getRandomNormal(10, 30, 0, 1, 0, 60, -20, 20)).toBeCloseTo(30);
});
