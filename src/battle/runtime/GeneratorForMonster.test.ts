/*
 * Steps a spawner by hand beside a plain battle to check when and where its monsters appear, then
 * borrows the same class to check how an actor's frame and depth follow from its record. Both
 * tests rely on the class registrations renewed before each one.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import {
  monster,
  registerPlainClasses,
  room,
  run,
  STEP,
  startBattle,
} from '../../../tests/support/plainBattle';
import { ACTOR_CATEGORY } from '../../config/Const';
import { GeneratorForMonster } from './GeneratorForMonster';
import { MapActorFactory } from './MapActorFactory';

beforeEach(() => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  vi.spyOn(console, 'error').mockImplementation(() => {});
  registerPlainClasses();
  MapActorFactory.registerActorClass('GENERATOR', GeneratorForMonster);
});

test('a spawner waits for the hero and puts out its monsters one by one', () => {
  const record = {
    ...monster('', { category: ACTOR_CATEGORY.GENERATOR, x: 100 }),
    _g_monsterPrefabPath: 'mon',
    _g_monsterAmount: 3,
    _g_monsterFirstGap: 1,
    _g_monsterTimeGap: 2,
    _g_monsterX: 50,
  };
  const battle = startBattle({ rooms: [{ ...room(), actors: [record] }] });
  run(battle, 3);
  battle.bGamePause = true;
  const spawner = MapActorFactory.createActor<GeneratorForMonster>(record, undefined, battle)!;
  const spawnTimes: number[] = [];
  // Steps this one spawner and notes the time whenever the enemy list grows. `t` starts from 0 in
  // each call, so the times of the second call count from the hero's arrival.
  const advance = (seconds: number) => {
    for (let t = 0; t < seconds; t += STEP) {
      const before = battle.enemies.items.length;
      spawner.update(STEP);
      if (battle.enemies.items.length > before) spawnTimes.push(t);
    }
  };
  advance(5);
  expect(spawnTimes).toEqual([]);
  battle.role.setPosition(100, 0);
  advance(10);
  // A first gap of 1 and two gaps of 2 give 1, 3 and 5; rounding absorbs the fraction of a step.
  expect(spawnTimes.map(Math.round)).toEqual([1, 3, 5]);
  expect([spawner.isGenerateEnd(), battle.enemies.items[0].x]).toEqual([true, 150]);
});

test('a picture takes its frame from the record, and its category its place in depth', () => {
  const made: any[] = [];
  for (const category of ['BACKGROUND', 'FOREGROUND'] as const) {
    MapActorFactory.registerActorClass(category, GeneratorForMonster);
    const record = monster('', { category, zIndex: 3, scaleX: 2, scaleY: 3, width: 640, anchorX: 0 });
    const actor = MapActorFactory.createActor(record, undefined, startBattle())!;
    made.push([actor.zIndex, actor.scaleX, actor.scaleY, actor.width, actor.anchorX]);
  }
  // The same zIndex of 3 ends at -19994 or 2006 by category alone, while an anchorX of 0 is kept.
  expect(made).toEqual([
    [-19994, 2, 3, 640, 0],
    [2006, 2, 3, 640, 0],
  ]);
});
