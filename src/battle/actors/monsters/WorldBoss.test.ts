/*
 * These tests put a world boss and a hero into a small battle, strike the boss with blows of known
 * size, and read back its bar, hit points, damage total and state. The phase handed to bossOf
 * decides whether the boss has one pool or a row of bars, so each test picks POOL or BARS first.
 * The expected numbers follow from the table's bars and from how costHp carries a blow over from
 * one bar to the next. The later tests cover toughness, the defence factor that grows with time,
 * and the mode in which the boss is spared.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { monsterField, put } from '../../../../tests/support/monsterBattle';
import { run, STEP } from '../../../../tests/support/plainBattle';
import { blow } from '../../../../tests/support/sampleFighter';
import { GAME_MODE, MONSTER_STATE } from '../../../config/Const';
import { db } from '../../../config/db';
import type { WorldBoss } from './WorldBoss';

const PREFAB = 'game/monster/w_boss_01_d';
/** The phases in which the boss has one pool, and bars of 20000, 40000, 60000 and so on. */
const POOL = 1;
const BARS = 9;

function bossOf(worldBossCurPhase: number) {
  // The factor climbs from 500 to 2000 within 2 seconds, short enough for a test to run past the
  // limit.
  const worldBossBaseConfig = { defensiveFactorRange: [500, 2000], maxDefensiveFactorNeedTime: 2 };
  const { battle, hero } = monsterField({ snap: { worldBossCurPhase, worldBossBaseConfig } });
  const boss = put(battle, PREFAB, { id: 'boss' }) as WorldBoss;
  run(battle, 2);
  return { battle, hero, boss };
}

// Spies such as the one on showHurtValue must not carry over into the next test.
afterEach(() => vi.restoreAllMocks());

test('its tables say who it is', () => {
  const { boss } = bossOf(BARS);
  expect([boss.id, boss.ATTACK, boss.HP, boss.attackAttributeType]).toEqual(['w_boss_1', 80, 20000, 'ICE']);
});

// In the third case 100 leaves 19900 in bar 1. The blow of 60900 takes those, then the 40000 of
// bar 2, and its last 1000 leave 59000 of the 60000 in bar 3. A blow equal to the bar also moves
// on, because costHp compares with >=.
test.each([
  { name: 'a hit within the bar', hits: [19999], bar: 1, left: 1 },
  { name: 'a hit as big as the bar', hits: [20000], bar: 2, left: 40000 },
  { name: 'a hit through three bars', hits: [100, 20000 + 40000 + 900], bar: 3, left: 59000 },
  { name: 'no hit at all', hits: [0], bar: 1, left: 20000 },
])('$name', ({ hits, bar, left }) => {
  const { boss, hero } = bossOf(BARS);
  for (const attackValue of hits) blow(boss, hero, { attackValue });
  expect([boss.curBloodIdx, boss.hp]).toEqual([bar, left]);
  // The total is the plain sum of the blows, however many bars they crossed.
  expect(boss.getTotalDamage()).toBe(hits.reduce((sum, hit) => sum + hit));
});

test('a new bar is full, whatever cuts healing', () => {
  const { boss, hero } = bossOf(BARS);
  // Halved healing would show as less than 40000 if the new bar were filled by healing;
  // refreshBloodAttributes writes the hit points directly.
  boss.updateBaseAttribute('RECOVER_HP_INCREASE_RATIO', -0.5);
  blow(boss, hero, { attackValue: 20000 });
  expect(boss.hp).toBe(40000);
});

test('a bar without hit points ends the row of bars, and not the battle', () => {
  const { boss, hero } = bossOf(BARS);
  // With 0 HP in its second row the boss is dead as soon as it enters bar 2. Without the bDead
  // check in costHp, the loop would go on through later bars with what is left of the huge blow.
  db.get_from_world_boss_blood_db(2)!.attributes = [['HP', 0]];
  blow(boss, hero, { attackValue: 1e9 });
  // Only the 20000 of bar 1 count, although the blow was 1e9.
  expect([boss.curBloodIdx, boss.bDead, boss.getTotalDamage()]).toEqual([2, true, 20000]);
  expect(console.error).toHaveBeenCalledWith('world_boss_blood_db: no HP for bar', 2);
});

test('one pool can be emptied: all of it counts, and the boss dies', () => {
  const { battle, boss, hero } = bossOf(POOL);
  const { HP } = boss;
  // This loss bypasses costHp and so is not added to totalDamage. The blow then adds only HP -
  // 500, yet a dead boss with one pool reports its full HP.
  boss.hp -= 500;
  blow(boss, hero, { attackValue: 2 * HP });
  run(battle, 3);
  expect([boss.getFSMState(), boss.getTotalDamage(), battle.killedMonsterNum]).toEqual([
    MONSTER_STATE.dead,
    HP,
    1,
  ]);
});

test('the hit’s own toughness counts after stance and balance', () => {
  const { battle, boss, hero } = bossOf(BARS);
  boss.startStance();
  // Neither cost is enough alone: 60 would leave 10, and 10 would leave 60. Only both together
  // bring the boss down.
  boss.toughness = 70;
  // The broken stance costs 60 of the 70, the hit the rest.
  blow(boss, hero, { stance: 60, toughness: 10 });
  run(battle, 1);
  expect(boss.getFSMState()).toBe(MONSTER_STATE.down);
});

test('defence helps less and less against it, up to a limit', () => {
  const { battle, boss } = bossOf(BARS);
  const half = 1 / STEP;
  // 1 / STEP is the number of steps in a second. Those already lived are taken off, so the boss
  // stands at about one second, half of the 2 it needs: 500 + 1500 * 0.5 = 1250.
  run(battle, Math.round(half - boss.allLiveTime / STEP));
  // A precision of -2 allows a difference of up to 50, since whole steps need not land exactly on
  // the second.
  expect(boss.defensiveFactor).toBeCloseTo(1250, -2);
  run(battle, 2 * half);
  // Two more seconds go past the limit, where progress is held at exactly 1, so the value can be
  // compared without tolerance.
  expect(boss.defensiveFactor).toBe(2000);
});

test('a spared boss reports what it would have lost', () => {
  const { battle, boss, hero } = bossOf(BARS);
  battle.MODE = GAME_MODE.PLAYER_FIRING_RANGE;
  const shown = vi.spyOn(battle, 'showHurtValue');
  blow(boss, hero, { attackValue: 700 });
  // The second argument of the first showHurtValue call is the damage shown: 700, though neither
  // the hit points nor the total moved.
  expect([boss.hp, boss.getTotalDamage(), shown.mock.calls[0][1]]).toEqual([20000, 0, 700]);
});
