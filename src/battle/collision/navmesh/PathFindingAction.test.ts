/*
 * Runs the walking action against a bare actor and a real blackboard. The helper sets the goal,
 * activates the action and returns a function that ticks one second, so at normal pace a step is
 * as long as the speed.
 */
import { expect, test, vi } from 'vitest';
import type { Actor } from '../../actors/Actor';
import { BTResult } from '../../actors/tree/BTResult';
import { Database } from '../../actors/tree/Database';
import { PathFindingAction } from './PathFindingAction';

/** A walker at the origin with its goal; `walk` answers where a second of walking takes it. */
function walkerTo(goal: { x: number; y: number }, { moveSpeed = 100, fast = false } = {}) {
  const actor = {
    x: 0,
    y: 0,
    forward: 0,
    moveSpeed,
    gameContext: {},
    playMovAnim: vi.fn(),
    setPosition: (x: number, y: number) => Object.assign(actor, { x, y }),
  };
  const action = new PathFindingAction(actor as unknown as Actor, fast);
  const database = new Database();
  database.setData('target', goal);
  action.activate(database);
  const walk = () => {
    const result = action.tick(1);
    return [actor.x, actor.y, result];
  };
  return { actor, database, walk };
}

test('walks straight to its goal, tells so and forgets it', () => {
  const { actor, database, walk } = walkerTo({ x: -120, y: 160 });
  const arrived = vi.fn();
  database.setData('pathFindCallback', arrived);
  // The goal is 200 away, so a step of 100 covers half of both coordinates.
  expect([walk(), actor.forward]).toEqual([[-60, 80, BTResult.Running], -60]);
  // A step that lands exactly on the goal still counts as running; the next tick finds the path
  // used up and ends.
  expect(walk()).toEqual([-120, 160, BTResult.Running]);
  expect([walk()[2], arrived.mock.calls.length, database.getData('target')]).toEqual([
    BTResult.Ended,
    1,
    undefined,
  ]);
  expect(walk()[2]).toBe(BTResult.Ended);
});

test('a goal that creeps is followed, one that jumps as well', () => {
  const goal = { x: 1000, y: 0 };
  const { walk } = walkerTo(goal);
  walk();
  // A shift of 0.5 is within the tolerance of 1, so the path is kept.
  Object.assign(goal, { x: 999.5 });
  expect(walk()).toEqual([200, 0, BTResult.Running]);
  Object.assign(goal, { x: 200, y: -500 });
  expect(walk()).toEqual([200, -100, BTResult.Running]);
});

test.each([
  { name: 'hurries when far', goal: 1500, x: 600 },
  { name: 'keeps its pace when near', goal: 400, x: 100 },
])('a fast walker $name', ({ goal, x }) => {
  // At 1500 the factor is 1500 / 500 * 2 = 6, which makes 600 of 100; at 400 it is 1.
  expect(walkerTo({ x: goal, y: 0 }, { fast: true }).walk()[0]).toBe(x);
});

test('without speed it stands, unless it is there already', () => {
  expect(walkerTo({ x: 5, y: 0 }, { moveSpeed: 0 }).walk()).toEqual([0, 0, BTResult.Running]);
  // At distance 0 the point is passed without using time, so the same tick reaches the path's end.
  expect(walkerTo({ x: 0, y: 0 }).walk()).toEqual([0, 0, BTResult.Ended]);
});
