/*
 * Runs single actions against a sample fighter and checks how long they take and what they leave
 * behind. Most cases sit in one table: run puts the data on the blackboard, activates the action
 * and ticks it in fixed steps until it ends or the limit is reached. At a speed of 160 and 1/16 s
 * a tick, the fighter covers 10 units per tick, which explains most of the expected numbers.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import {
  fighterOf,
  fixDraws,
  type SampleFighter,
  sampleField,
} from '../../../../../tests/support/sampleFighter';
import type { GameController } from '../../../runtime/GameController';
import { ueasing } from '../../../runtime/ueasing';
import type { BTAction } from '../BTAction';
import { BTResult } from '../BTResult';
import { DelayAction } from './DelayAction';
import { DelayActionWithKey } from './DelayActionWithKey';
import { FadeInAction } from './FadeInAction';
import { FadeOutAction } from './FadeOutAction';
import { FlyToAction } from './FlyToAction';
import { JumpToAction } from './JumpToAction';
import { MoveToAction } from './MoveToAction';
import { MoveWithBezier } from './MoveWithBezier';
import { MoveWithDirection } from './MoveWithDirection';
import { MoveWithStraight, type Walker } from './MoveWithStraight';
import { PauseAction } from './PauseAction';
import { PlayAnimAction } from './PlayAnimAction';
import { RepelAction } from './RepelAction';
import { type Operator, TakeAction } from './TakeAction';

/**
 * A power of two, so sums of steps are exact and the seconds can be compared with toBe.
 */
const STEP = 1 / 16;
/**
 * 160 ticks are 10 s; an action still running then counts as one that does not end.
 */
const LONG = 160;

let field: GameController;
let actor: SampleFighter;

// Each test gets its own field and fighter, so no position or blackboard value carries over.
beforeEach(() => {
  for (const level of ['log', 'error'] as const) vi.spyOn(console, level).mockImplementation(() => {});
  field = sampleField();
  actor = fighterOf({ SPEED: 160 }, field);
});

/** Ticks until the action ends; answers the seconds, or nothing for one that does not. */
function run(action: BTAction, data: Record<string, unknown> = {}): number | undefined {
  // Must come before the first tick, since many actions read their data at entry.
  for (const [key, value] of Object.entries(data)) actor.database!.setData(key, value);
  action.activate(actor.database!);
  for (let i = 1; i <= LONG; i++) {
    // The field and the animation advance before the action, so a tween started in one tick gets
    // its first update in the next.
    field.gameContext.update(STEP);
    actor.updateAnimationState(STEP);
    // An action that ends in its first tick answers one STEP, not 0.
    if (action.tick(STEP) === BTResult.Ended) return i * STEP;
  }
  return undefined;
}

test.each([
  { name: 'between its limits by the draw', limits: [0.5, 1], seconds: 0.875 },
  { name: 'as long as the minimum, if the maximum is less', limits: [2, 1], seconds: 2 },
])('a delay lasts $name, and draws once', ({ limits, seconds }) => {
  // The draw weighs the minimum: 0.5 * 0.25 + 1 * 0.75 = 0.875. In the second case the maximum is
  // raised to 2, so any draw gives 2.
  const drawn = fixDraws(field, { DelayAction: 0.25 });
  expect(run(new DelayAction(limits[0], limits[1], field.gameContext))).toBe(seconds);
  expect(drawn).toEqual(['DelayAction']);
});

// A case without seconds expects an action that never ends within the limit.
test.each([
  {
    name: 'a wait from the blackboard',
    // Built inside a function because the fighter does not exist yet when the table is read.
    make: () => new DelayActionWithKey(actor, 'wait'),
    data: { wait: 0.5 },
    seconds: 0.5,
  },
  { name: 'a pause that is over', make: () => new PauseAction(actor, 'go'), data: { go: 1 }, seconds: STEP },
  { name: 'a pause without key', make: () => new PauseAction(actor), seconds: undefined },
  { name: 'fading out', make: () => new FadeOutAction(actor, 0.5), seconds: 0.5, after: { opacity: 0 } },
  {
    name: 'fading in',
    // From 51 there are 204 to go; at 31.875 a tick that takes 7 ticks.
    make: () => new FadeInAction(actor, 0.5),
    before: { opacity: 51 },
    seconds: 0.4375,
    after: { opacity: 255 },
  },
  {
    name: 'moving without direction',
    make: () => new MoveWithDirection(actor),
    seconds: STEP,
    after: { x: 0 },
  },
  {
    name: 'moving on',
    // All 160 ticks move by 10, hence -1600.
    make: () => new MoveWithDirection(actor),
    before: { dir: { x: 0, y: -1 } },
    seconds: undefined,
    after: { x: 0, y: -1600 },
  },
  {
    name: 'walking',
    // Five full steps reach -50; the sixth is longer than the 5 left and lands on the target.
    make: () => new MoveWithStraight(walker()),
    data: { target: { x: -55, y: 0 } },
    seconds: 0.375,
    after: { x: -55, forward: -1 },
  },
  {
    name: 'flying along a curve',
    // With midPos in the middle the curve is a straight line. Eight ticks cover the 80 units, and
    // the ninth finds no way left and ends.
    make: () => new MoveWithBezier(actor),
    data: { bezierTo: { startPos: { x: 0, y: 0 }, midPos: { x: 40, y: 0 }, endPos: { x: 80, y: 0 } } },
    seconds: 0.5625,
    after: { x: 80, dir: { x: 1, y: 0 } },
  },
  {
    name: 'a tween',
    // Ten ticks for a tween of eight: it starts during the first tick and the action learns of its
    // end by the flag.
    make: () => new MoveToAction(actor, ueasing.linear),
    data: { moveTo: { pos: { x: 8, y: 9 }, opacity: 0, duration: 0.5 } },
    seconds: 0.625,
    after: { x: 8, y: 9, opacity: 0 },
  },
  {
    name: 'a jump',
    make: () => new JumpToAction(actor, ueasing.linear, 0.5),
    data: { startX: 1, targetX: 20, targetY: 5, jumpHeight: 50, endAngle: 90 },
    seconds: 0.6875,
    after: { x: 20, y: 5, angle: 90 },
  },
  {
    name: 'a flight',
    // The 16th tick reaches the flight time and ends without a move, so only 15 steps of 10 are
    // made.
    make: () => new FlyToAction(actor),
    data: { flyTo: { target: { x: 160, y: 0 }, speed: 160 } },
    seconds: 1,
    after: { x: 150, scaleX: 1 },
  },
  {
    name: 'a flight to where it is',
    // A distance of 0 leaves the flight time at 0.
    make: () => new FlyToAction(actor),
    data: { flyTo: { target: { x: 0, y: 0 }, speed: 160 } },
    seconds: STEP,
    after: { x: 0 },
  },
  {
    name: 'a push',
    // The blackboard has no repelDur, so the push lasts 0.5 s and not the 1 s given here.
    make: () => new RepelAction(actor, 1, ueasing.quadOut),
    before: { dir: { x: 1, y: 0 } },
    data: { repelDistance: 40 },
    seconds: 0.5,
    after: { x: 40 },
  },
  {
    name: 'a clip',
    make: () => new PlayAnimAction(actor, 'atk', false, 1),
    before: { skeletonUUID: 's' },
    seconds: 1.0625,
  },
  {
    name: 'a looping clip',
    make: () => new PlayAnimAction(actor, 'idle', true),
    before: { skeletonUUID: 's' },
    seconds: undefined,
  },
] as {
  name: string;
  make: () => BTAction;
  before?: object;
  data?: Record<string, unknown>;
  seconds?: number;
  after?: object;
}[])('$name takes $seconds s', ({ make, before = {}, data, seconds, after = {} }) => {
  // Set before make and run, so the action meets the fighter in this state from the start.
  Object.assign(actor, before);
  expect(run(make(), data)).toBe(seconds);
  for (const [key, value] of Object.entries(after)) {
    const now = actor[key as keyof SampleFighter];
    // Positions are sums of many fractions and may differ from the exact value by rounding.
    if (typeof value === 'number') expect(now).toBeCloseTo(value, 6);
    else expect(now).toEqual(value);
  }
});

/**
 * Adds the walking properties to the shared fighter and returns that same object, so the checks on
 * the fighter see the walk.
 */
function walker(): Walker {
  return Object.defineProperties(actor, {
    moveAnim: { value: 'move' },
    baseMoveSpeed: { value: 160 },
    moveSpeed: { value: 160 },
  }) as never;
}

test('an interaction runs its bar down, calls the other and tidies up', () => {
  const bar: unknown[] = [];
  const eachOther = vi.fn();
  Object.assign(actor, {
    roleStateShowing: {
      // All three fakes write to one list, which records their order as well as their values.
      showOperationProgressBar: (tag: string) => bar.push(tag),
      updateOperationProgress: (progress: number) => bar.push(progress),
      hideOperationProgressBar: () => bar.push('hidden'),
    },
  });
  // Four ticks long, so each tick takes a quarter off the bar.
  const data = { EachOtherDuration: 4 * STEP, EachOtherActor: { eachOther }, EachOtherTag: 'dig' };
  expect(run(new TakeAction(actor as unknown as Operator), data)).toBe(4 * STEP);
  // The bar reaches 0 before it is hidden, and both happen in the tick that ends the action.
  expect(bar).toEqual(['dig', 0.75, 0.5, 0.25, 0, 'hidden']);
  expect(eachOther).toHaveBeenCalledWith(actor);
  expect(actor.database!.getData('EachOtherActor')).toBeUndefined();
});
