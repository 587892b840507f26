/*
 * Checks which quarter the sampler picks and how often it draws, with a generator that answers the
 * middle of each range, so the expected points are exact.
 */
import { expect, test } from 'vitest';
import type { QVMath } from '../runtime/QVMath';
import { QuadTreeUniformSampler } from './QuadTreeUniformSampler';

/** Draws the middle of every range and keeps the names. */
function generator() {
  const names: string[] = [];
  const random_a2b = (a: number, b: number, name: string) => {
    names.push(name);
    return (a + b) / 2;
  };
  return { names, random: { random_a2b } as unknown as QVMath };
}

test('each point falls into the emptiest quarter, with two draws', () => {
  const { names, random } = generator();
  const sampler = new QuadTreeUniformSampler(100);
  const points = Array.from({ length: 5 }, () => {
    const point = sampler.generatePoint(10, 0, random);
    sampler.addPoint(point);
    return [point.x, point.y];
  });
  // Offsets are 50 either way from the centre (10, 0). Equal counts go to the first quarter in
  // order, so the fifth point starts over.
  expect(points).toEqual([
    [60, 50],
    [-40, 50],
    [-40, -50],
    [60, -50],
    [60, 50],
  ]);
  expect(names.map((name) => name.slice(-1)).join('')).toBe('1122334411');
});

test('points left behind are forgotten for good, and lines belong to the quarters after them', () => {
  const { random } = generator();
  const sampler = new QuadTreeUniformSampler(100);
  sampler.addPoint({ x: 150, y: 0 });
  sampler.generatePoint(0, 0, random);
  expect(sampler.points).toEqual([]);
  for (const [x, y] of [
    [0, 0],
    [-1, 0],
    [0, -1],
  ])
    sampler.addPoint({ x, y });
  // The three points fill the first, second and fourth quarters, which leaves the third.
  expect(sampler.generatePoint(0, 0, random)).toEqual({ x: -50, y: -50 });
});
