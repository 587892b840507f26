/*
 * Checks `Actor` in a battle without drawing, on a small prefab written out by hand. Each test
 * builds a `SampleActor`, loads its headless node where size, clips or callbacks matter, and moves
 * time by passing it to the actor or the game context. The expected numbers follow from the
 * prefab's size and anchor, the clip lengths in the battle data and the actor's time scale.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { registerPlainClasses, startBattle } from '../../../tests/support/plainBattle';
import { GAME_LAYER } from '../../config/Const';
import { battleData } from '../runtime/battleData';
import type { GameController } from '../runtime/GameController';
import { PREFAB_TYPE } from '../runtime/PREFAB_TYPE';
import { Actor } from './Actor';

/**
 * Parts of a prefab refer to each other by their place in the array, so the order of the entries
 * below matters.
 */
const at = (id: number) => ({ __id__: id });
const MONSTER_PREFAB = [
  { __type__: PREFAB_TYPE.NODE, _name: 'mon', _parent: null, _children: [at(1)], _components: [at(2)] },
  { __type__: PREFAB_TYPE.NODE, _name: 'body', _parent: at(0), _components: [at(3)] },
  { __type__: PREFAB_TYPE.TRANSFORM, width: 80, height: 120, anchorX: 0.5, anchorY: 0 },
  { __type__: PREFAB_TYPE.SKELETON, _skeletonData: { __uuid__: 's1' } },
];

/**
 * Records the time step of each update, so tests can see how often it ran and with how much time.
 */
class SampleActor extends Actor {
  readonly steps: number[] = [];
  override loadBaseData(): void {
    this.type = 'DYNAMIC';
  }
  override loadRes(): void {
    // Must be set before the node is made: only with a `prefabUrl` does the actor take its size
    // and anchor from the node.
    this.actorResData = { name: 'mon', prefabUrl: 'mon' };
    this.setLogicSkeletonUrl(this.createLogicNode(), 'body');
  }
  override update(dt: number): void {
    super.update(dt);
    this.steps.push(dt);
  }
}

let field: GameController;

beforeEach(() => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  registerPlainClasses();
  battleData.json = {
    prefab: { mon: MONSTER_PREFAB },
    uuid: {},
    spineTime: { s1: { _url_: 'mon', atk: 1.2, idle: 2 } },
  };
  field = startBattle();
});

/**
 * Controller, layer and position have to be there before `init`, which draws the id from the
 * controller's context, checks the layer and notes the birth point. A uuid of 0 asks for the next
 * id of the sequence.
 */
function actorOf(uuid = 0): SampleActor {
  const actor = new SampleActor('mon', 'MONSTER', 7, undefined, uuid);
  actor.controller = field;
  actor.layer = GAME_LAYER.MAIN_GAME;
  actor.setPosition(100, 100);
  actor.init();
  return actor;
}

test('actors and their prefab nodes number themselves from one sequence, in order of creation', () => {
  const { UUID } = field.gameContext;
  const before = UUID.getUUID('before');
  const actor = actorOf();
  actor.tryLoadRes();
  actor.tryLoadRes();
  // The actor takes one id and the two prefab nodes one each, which makes the next id `before +
  // 4`. The second `tryLoadRes` does nothing, or there would be more.
  expect([actor.uuid, UUID.getUUID('after')]).toEqual([before + 1, before + 4]);
  expect(actorOf(1000003).lazyIndex).toBe(1);
  // Each reading hands out a new id, so the right side is one above the left.
  expect(Actor.NEXT_EFFECT_ONLY_UUID + 1).toBe(Actor.NEXT_EFFECT_ONLY_UUID);
});

test('an actor runs once for each time, in its own measure', () => {
  // An id of 6 falls into lazy slot 0.
  const actor = actorOf(6);
  actor.timeScale = 0.5;
  expect([1, 1, 1.5].map((time) => actor.tryUpdate(time))).toEqual([true, false, true]);
  expect([actor.tryUpdateLazy(3, 1), actor.tryUpdateLazy(3, 0)]).toEqual([false, true]);
  // The first update only sets the starting time, so its step is 0. Then (1.5 - 1) * 0.5 = 0.25
  // and (3 - 1.5) * 0.5 = 0.75; the repeated time and the wrong slot add nothing.
  expect(actor.steps).toEqual([0, 0.25, 0.75]);
});

test('the headless node carries size, place and mirror of the actor', () => {
  const actor = actorOf();
  actor.tryLoadRes();
  expect([actor.width, actor.height, actor.anchorY]).toEqual([80, 120, 0]);
  // The anchor is at the middle of the lower edge: x = 100 - 0.5 * 80 = 60, and y stays 100.
  expect(actor.runTimeRect).toMatchObject({ x: 60, y: 100, width: 80, height: 120 });
  actor.actorScale = 2;
  // The setter reads `actorScale`, so the scale has to be set first. It changes the width only.
  actor.forward = -1;
  actor.forward = 0;
  actor.x += 10;
  // Asked before `runTimeRect`, whose reading computes the rectangle and clears the mark.
  expect(actor.isRectChanged()).toBe(true);
  // The mirror does not count, only its size: the width is 80 * 2 = 160 and x = 110 - 0.5 * 160 =
  // 30.
  expect(actor.runTimeRect).toMatchObject({ x: 30, y: 100, width: 160, height: 120 });
  expect([actor.logicNode!.position.x, actor.logicNode!.scale.x, actor.forward]).toEqual([110, -2, -1]);
  actor.logicNode!.setPosition(5, 6);
  expect([actor.x, actor.y]).toEqual([5, 6]);
});

test('a place that is no number is refused', () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const actor = actorOf();
  actor.x = Number.NaN;
  // One bad coordinate refuses the whole point, so the valid x of 1 is not taken either.
  actor.position = { x: 1, y: Number.POSITIVE_INFINITY };
  expect([actor.x, actor.y]).toEqual([100, 100]);
  expect(warn.mock.calls).toEqual([
    ['Actor x value is invalid: ', Number.NaN],
    ['Actor y value is invalid: ', Number.POSITIVE_INFINITY],
  ]);
});

test('who stands lower is drawn in front, and categories lift whole groups', () => {
  const actor = actorOf();
  actor.tryUpdateZIndex();
  // (0 - 100) * 2 = -200 for the monster; the lift of a bullet gives (2000 - 100) * 2 = 3800.
  expect(actor.zIndex).toBe(-200);
  actor.category = 'BULLET';
  actor.tryUpdateZIndex();
  expect(actor.zIndex).toBe(3800);
});

test('clips end by the battle data and the actor’s time', () => {
  const actor = actorOf();
  const log: string[] = [];
  const noting = (text: string) => () => void log.push(text);
  // The skeleton is not known yet, so the answer is 0 and the request waits for the first update
  // after loading.
  expect(actor.setAnimation('atk', false, 2, false, noting('atk'))).toBe(0);
  actor.tryLoadRes();
  actor.tryUpdate(0);
  expect(actor.curAnimName).toBe('atk');
  actor.tryUpdate(0.5);
  // At double speed the 1.2 seconds of the clip last 0.6, so nothing has ended at 0.5.
  expect([log, actor.getSpineCurrent()]).toEqual([[], { animationLast: 0.5, animationEnd: 1.2 }]);
  expect(actor.setAnimation('atk', false, 2, false, noting('again'))).toBe(0);
  actor.tryUpdate(0.7);
  expect(log).toEqual(['again', 'atk']);
  // Half speed stretches 2 seconds to 4; a clip missing from the battle data counts as 1 second.
  expect([actor.setAnimation('idle', false, 0.5), actor.setAnimation('unknown')]).toEqual([4, 1]);
});

test('install callbacks of the headless node come by logic time, once for two quick activations', () => {
  const actor = actorOf();
  actor.tryLoadRes();
  const log: string[] = [];
  const node = actor.logicNode!;
  node.registerInstallEndCallback(() => log.push('each'));
  // The 1 limits this callback to a single call, so it is missing from the second round below.
  node.registerInstallEndCallback(() => log.push('first'), 1);
  node.registerUninstallEndCallback(() => log.push('off'));
  actor.active = true;
  actor.protectedActive = false;
  actor.protectedActive = true;
  // Both activations fall before this update, so the install callbacks run once.
  field.gameContext.update(0.02);
  expect(log).toEqual(['off', 'each', 'first']);
  actor.active = false;
  actor.active = true;
  field.gameContext.update(0.02);
  expect(log.slice(3)).toEqual(['off', 'each']);
  actor.destroy();
  expect([actor.bCallerValid, node.isValid, log.at(-1)]).toEqual([false, false, 'off']);
});
