/*
 * Checks the height, timing and landing of simulated throws. A fake item records its last position
 * and whether it was destroyed, and the system is driven by hand through `update`.
 */
import { expect, test } from 'vitest';
import type { Actor } from '../actors/Actor';
import type { GameController } from '../runtime/GameController';
import { LogicUUID } from '../runtime/LogicUUID';
import { SimulateParabolaSystem } from './SimulateParabolaSystem';

const STEP = 0.016667;

function thrown() {
  const item = { x: 0, y: 0, destroyed: false };
  const setPosition = (x: number, y: number) => Object.assign(item, { x, y });
  const destroy = () => Object.assign(item, { destroyed: true });
  return Object.assign(item, { setPosition, destroy }) as unknown as typeof item & Actor;
}

const systemOf = () =>
  new SimulateParabolaSystem({ gameContext: { UUID: new LogicUUID() } } as unknown as GameController);

test('a throw peaks half way and lands in the first step past its time', () => {
  const system = systemOf();
  const item = thrown();
  let landings = 0;
  const id = system.createThrowItem(item, null, () => landings++, 0, 0, { x: 300, y: 0 });
  system.update(0.25);
  // Half of the default 0.5 is over, so the height is 6000 × 0.5² / 8 = 187.5.
  expect([item.x, item.y]).toEqual([150, 187.5]);
  const ahead = system.getDirectionToNextFrame(id)!;
  expect(Math.atan2(ahead.y, ahead.x)).toBeCloseTo(Math.atan2(-187.5, 150));
  // Drops the first flight without its callback, so `landings` counts the second alone.
  system.reset();

  const second = thrown();
  const flight = system.createThrowItem(second, null, () => landings++, 0, 0, { x: 300, y: 0 });
  let steps = 0;
  while (!second.destroyed && steps < 99) {
    system.update(STEP);
    steps++;
  }
  // 29 steps make 0.483343 and 30 make 0.50001, the first sum above 0.5.
  expect([steps, landings, flight - id]).toEqual([30, 1, 1]);
  // A landed flight stays listed until the next update removes it.
  system.update(STEP);
  expect(system.getDirectionToNextFrame(flight)).toBeUndefined();
});

test('a flight without time lands on its first step', () => {
  const system = systemOf();
  const item = thrown();
  system.createThrowItem(item, null, null, 5, 5, { x: 7, y: 8 }, 0);
  system.update(0);
  expect(item).toMatchObject({ x: 7, y: 8, destroyed: true });
});
