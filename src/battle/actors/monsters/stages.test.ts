/*
 * Two whole stages are played here from sample snapshots, with the battle itself running the
 * fighters. The first test records which states the monsters pass through until their boss dies,
 * then checks kills, progress and drops. The second gives the hero a strong attack and lets him
 * work through the bars of a world boss. Both step the battle with a callback that ends the run
 * once its goal is reached, so the step counts are upper limits.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { prepareSample, snapshotOf } from '../../../../tests/replay/sampleStage';
import { enterStage } from '../../../../tests/support/enterStage';
import { run } from '../../../../tests/support/plainBattle';
import { GAME_MODE, MONSTER_STATE } from '../../../config/Const';
import type { PlayerSnapShot } from '../../runtime/PlayerSnapShot';
import type { WorldBoss } from './WorldBoss';

// The console is muted before the sample is prepared, so whatever is logged from then on stays out
// of the test output.
beforeEach(() => {
  for (const method of ['log', 'warn', 'error'] as const)
    vi.spyOn(console, method).mockImplementation(() => {});
  prepareSample();
});
afterEach(() => vi.restoreAllMocks());

const enter = (stageId: number, more: Partial<PlayerSnapShot>) => enterStage(snapshotOf(stageId, more));

test('a stage is fought from its first monster to the death of its boss', () => {
  // The hero's blows are weak, so that the monsters have time to fall and rise.
  const { baseData } = snapshotOf(2).roleBatchData;
  // The attack may be stored as something other than a number, hence the conversion before it is
  // cut to 40 percent.
  const weak = { ...baseData, ATTACK: 0.4 * Number(baseData.ATTACK) };
  const battle = enter(2, { roleBatchData: { baseData: weak, entryIds: [] } });
  const seen: Record<string, Set<number>> = {};
  // Notes the current state of each enemy under its category, and answers whether the boss is
  // dead. Before there is a boss the answer is false, so the run goes on.
  const look = () => {
    for (const enemy of battle.enemies.items) (seen[enemy.category] ??= new Set()).add(enemy.getFSMState());
    return !!battle.boss?.bDead;
  };
  run(battle, 20000, look);
  // The answer is forced to false so that all 200 further steps are played and recorded, which
  // leaves the boss time to pass through its last states.
  run(battle, 200, () => look() && false);

  const { hide, appear, wait, go_to_role, atk, down, down_idle, stand, repel, dead } = MONSTER_STATE;
  const common = [appear, wait, go_to_role, atk, down, down_idle, dead];
  // Only presence is checked: other states may turn up too, and the order does not matter.
  expect([...seen.MONSTER]).toEqual(expect.arrayContaining([hide, repel, ...common]));
  expect([...seen.BOSS]).toEqual(
    expect.arrayContaining([MONSTER_STATE.wait_show_boss_ui, hide, stand, ...common]),
  );
  expect([battle.killedMonsterNum, battle.getStageProgress()]).toEqual([8, 1]);
  // The 8 is the number of kills checked above, so the amount is 20 + 80 = 100.
  expect(battle.accumulateDropItems).toContainEqual({ itemId: '6', amount: 20 + 8 * 10 });
  expect(battle.role.hp).toBeLessThan(battle.role.HP);
});

test('a world boss is beaten through its bars until the time that was given', () => {
  const { roleBatchData } = snapshotOf(30001);
  const battle = enter(30001, {
    mode: GAME_MODE.WORLD_BOSS,
    worldBossCurPhase: 9,
    worldBossBaseConfig: { defensiveFactorRange: [500, 2000], maxDefensiveFactorNeedTime: 120 },
    roleBatchData: { ...roleBatchData, baseData: { ...roleBatchData.baseData, ATTACK: 9000 } },
  });
  // Stops on reaching bar 5. The fallback to 0 keeps the run going while there is no world boss
  // yet.
  run(battle, 5000, () => (battle.worldBoss?.curBloodIdx ?? 0) > 4);
  const boss = battle.worldBoss as WorldBoss;
  expect([boss.curBloodIdx, boss.bDead]).toEqual([5, false]);
  // Bars 1 to 4 hold 200000 together, and bar 5 adds 100000 less what is still left in it. The
  // comparison is approximate because damage need not be a whole number.
  expect(boss.getTotalDamage()).toBeCloseTo(20000 * (1 + 2 + 3 + 4 + 5) - boss.hp, 3);
});
