import { expect, test, vi } from 'vitest';
import { mathTables } from '../../../content/battle/mathTables';
import { QVMath } from './QVMath';
import type { UTween } from './UTween';
import { UTweenSystem } from './UTweenSystem';
import { ueasing } from './ueasing';

QVMath.setServerMathData(mathTables());

const STEP = 0.016667;

/** Updates until the tween has left its system. */
function updatesOf(system: UTweenSystem, tween: UTween): number {
  let updates = 0;
  while (tween.isRunning && updates < 1000) {
    system.update(STEP);
    updates++;
  }
  return updates;
}

test('a move starts from the values at building, ends exactly and is noticed one update later', () => {
  const system = new UTweenSystem();
  const target = { x: 0 };
  const tween = system.create(target).to(0.1, { x: 10 });
  target.x = 99;
  tween.start();
  const seen: number[] = [];
  for (let i = 0; i < 6; i++) {
    system.update(STEP);
    seen.push(target.x);
  }
  expect(seen[0]).toBeCloseTo(1.6667, 4);
  expect(seen[4]).toBeLessThan(10);
  expect(seen[5]).toBe(10);
  expect(tween.isRunning).toBe(true);
  system.update(STEP);
  expect(tween.isRunning).toBe(false);
});

test.each([
  { name: 'one move', build: (t: UTween) => t.to(0.1, { x: 1 }), updates: 7 },
  { name: 'no time at all', build: (t: UTween) => t.to(0, { x: 1 }), updates: 2 },
  { name: 'three passes', build: (t: UTween) => t.call(() => {}).repeat(3), updates: 6 },
  { name: 'repeat 0 is one pass', build: (t: UTween) => t.call(() => {}).repeat(0), updates: 2 },
])('$name: $updates updates', ({ build, updates }) => {
  const system = new UTweenSystem();
  expect(updatesOf(system, build(system.create({ x: 0 })).start())).toBe(updates);
});

test('groups cost one more update for the notice of each end', () => {
  const system = new UTweenSystem();
  const target = { x: 0, y: 0 };
  const part = (seconds: number) => system.create().to(seconds, { x: 1 });
  const inSequence = system.create(target).sequence(part(0.1), part(0.1)).start();
  expect(updatesOf(system, inSequence)).toBe(6 + 1 + 6 + 1 + 1);
  const besides = system.create(target).parallel(part(0.05), part(0.1)).start();
  expect(updatesOf(system, besides)).toBe(6 + 1 + 1);
  expect(target.x).toBe(1);
});

test('a tween started by a callback moves in the same update, a stopped one no more', () => {
  const system = new UTweenSystem();
  const late = vi.fn();
  const stopped = vi.fn();
  const victim = system.create();
  system
    .create()
    .call(() => {
      victim.stop();
      system.create().call(late).start();
    })
    .start();
  victim.call(stopped).start();
  system.update(STEP);
  expect([late.mock.calls.length, stopped.mock.calls.length]).toEqual([1, 0]);
});

test('a flight bends through its middle and lands with end scale and alpha', () => {
  const system = new UTweenSystem();
  const target = { x: 0, y: 0, scaleX: 1, scaleY: 1, alpha: 1 };
  const tween = system.create(target).bezierTo(0.5, {
    startPos: { x: 0, y: 0 },
    midPos: { x: 50, y: 100 },
    endPos: { x: 100, y: 0 },
    startScale: 1,
    endScale: 3,
    endAlpha: 0.5,
  });
  tween.start();
  system.update(0.25);
  expect(target).toEqual({ x: 50, y: 50, scaleX: 2, scaleY: 2, alpha: 1 });
  system.update(0.25);
  expect(target).toEqual({ x: 100, y: 0, scaleX: 3, scaleY: 3, alpha: 0.5 });
});

test('hops touch the ground between them and at the end', () => {
  const system = new UTweenSystem();
  const target = { x: 0, y: 0, z: 4 };
  system.create(target).jumpPosition({ x: 40, y: 0 }, 10, 2, 1).start();
  const heights = Array.from({ length: 4 }, () => {
    system.update(0.25);
    return target.y;
  });
  expect(heights).toEqual([10, 0, 10, 0]);
  expect(target).toEqual({ x: 40, y: 0, z: 4 });
});

test.each(Object.entries(ueasing))('%s leads from 0 to 1', (_, ease) => {
  expect(ease(0)).toBeCloseTo(0, 4);
  expect(ease(1)).toBeCloseTo(1, 4);
  expect(ease(0.499999)).toBeCloseTo(ease(0.500001), 2);
});
