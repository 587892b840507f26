/*
 * Plays a monster's time as an animal in a running battle. Each test starts from the same helper,
 * which wounds the monster, transforms it and finds the animal among the enemies; the tests then
 * follow the hit points, the position and the way back.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { MELEE, monsterField, put } from '../../../../tests/support/monsterBattle';
import { run, STEP } from '../../../../tests/support/plainBattle';
import { blow } from '../../../../tests/support/sampleFighter';
import { MONSTER_STATE } from '../../../config/Const';
import { GameController } from '../../runtime/GameController';
import { Sheep } from './Sheep';

afterEach(() => vi.restoreAllMocks());

function transformed(seconds = 3) {
  const { battle, hero } = monsterField();
  GameController.registerLinkActorClass('Sheep', Sheep);
  const monster = put(battle, MELEE, { x: 200, drops: [{ itemId: '2', amount: 5 }] });
  run(battle, 2);
  // Set before the change, because the animal copies the hit points when it loads its base data.
  monster.hp = 200;
  monster.becomeSheep(seconds);
  run(battle, 1);
  const sheep = battle.enemies.items.find((enemy) => enemy instanceof Sheep) as Sheep;
  return { battle, hero, monster, sheep };
}

test('strays for its time, and the monster comes back where it has come', () => {
  const { battle, monster, sheep } = transformed(3);
  expect([sheep.hp, monster.isCanSearch(), sheep.isCanSearch()]).toEqual([200, false, true]);
  const start = sheep.x;
  // Stops just short of the 3 seconds of life; the next run crosses the limit.
  run(battle, 2.9 / STEP);
  expect([sheep.isValid, sheep.x === start]).toEqual([true, false]);
  run(battle, 0.3 / STEP, () => !sheep.isValid);
  expect([sheep.isValid, monster.x, monster.y]).toEqual([false, sheep.x, sheep.y]);
  run(battle, 1);
  expect([monster.opacityScale, monster.isCanSearch()]).toEqual([1, true]);
});

test('with no time left it ends on its first step', () => {
  // A life of 0 minus the first step is below 0, which counts as time up.
  const { battle, sheep } = transformed(0);
  run(battle, 2);
  expect(sheep.isValid).toBe(false);
});

test('its hits are the monster’s, to the death', () => {
  const { battle, hero, monster, sheep } = transformed();
  // Does nothing on an animal, so the blows below still meet the same one.
  sheep.becomeSheep();
  blow(sheep, hero, { attackValue: 150 });
  expect([sheep.hp, monster.hp]).toEqual([50, 50]);
  blow(sheep, hero, { attackValue: 300 });
  run(battle, 3);
  expect([sheep.isValid, monster.getFSMState(), battle.killedMonsterNum]).toEqual([
    false,
    MONSTER_STATE.dead,
    1,
  ]);
});
