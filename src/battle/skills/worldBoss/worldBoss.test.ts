/*
 * Plays the boss's skills in simulated battles and compares blows, frost, rage phases and affixes
 * with fixed numbers. `caster` serves the tests of a single cast, while `bossWith` puts a whole
 * boss into the field and returns helpers that pass time, read the phase and strike. Chances are
 * pinned with `fixDraws`, so a run gives the same result each time. The last tests cover the
 * domains that weaken the hero and the split of the week's entries between him and the boss.
 */
import { afterEach, describe, expect, test, vi } from 'vitest';
import { monsterField, put } from '../../../../tests/support/monsterBattle';
import { caster } from '../../../../tests/support/monsterCaster';
import { run, STEP } from '../../../../tests/support/plainBattle';
import { loadSampleContent } from '../../../../tests/support/sampleContent';
import { fixDraws } from '../../../../tests/support/sampleFighter';
import { skillFight } from '../../../../tests/support/skillFight';
import { GAME_MODE, MONSTER_STATE } from '../../../config/Const';
import { db } from '../../../config/db';
import { links } from '../../../core/links';
import { mgrWorldBoss } from '../../../modes/worldBoss/mgrWorldBoss';
import { Role } from '../../actors/heroes/Role';
import { fillBlow } from '../../effects/blow';
import { ensureBuff, findBuff } from '../../effects/ensureBuff';
import { _ActorClassRegister } from '../../registry/_ActorClassRegister';
import { _GameContext } from '../../runtime/_GameContext';

const prefab = 'game/monster/w_boss_01_d';
/**
 * Rounding keeps the count whole where the division is not exact.
 */
const steps = (seconds: number) => Math.round(seconds / STEP);
/**
 * Frost draws are told by the skill's name at their start, which leaves out others such as 受击流程.
 */
const FROST_DRAW = /^(冰|三连击|寒冰炮)/;

afterEach(() => vi.restoreAllMocks());

describe('the ice skills', () => {
  // After the frost's three parameters: 2, 0.6 and 0.25, whatever they mean to the skill.
  const params = [1, 0.5, 2, 2, 0.6, 0.25];

  // `factors` come from the last three of `params`: BingBao uses 2 and 0.6 and SanLianJi uses all
  // three, while HanBingPao repeats the 2 for shots that lie 15 steps apart.
  test.each([
    { name: 'BingDao', factors: [2], after: [44], draws: ['冰刀'] },
    { name: 'BingTu', factors: [2], after: [46], draws: ['冰突'] },
    { name: 'BingBao', factors: [2, 0.6], after: [49, 123], draws: ['冰爆1', '冰爆2'] },
    {
      name: 'SanLianJi',
      factors: [2, 0.6, 0.25],
      after: [45, 97, 149],
      draws: ['三连击1', '三连击2', '三连击3'],
    },
    { name: 'HanBingPao', factors: [2, 2, 2], after: [61, 76, 91], draws: ['寒冰炮', '寒冰炮', '寒冰炮'] },
  ])('$name strikes after $after steps, each time with frost', ({ name, factors, after, draws }) => {
    const { battle, hero, blows, start, toEnd } = caster([`SkillWBoss${name}`], { prefab, params });
    const drawn = fixDraws(battle);
    start();
    toEnd();
    expect([blows.map(({ factor }) => factor), blows.map((blow) => blow.after)]).toEqual([factors, after]);
    expect(drawn.filter((draw) => FROST_DRAW.test(draw))).toEqual(draws);
    // The level equals the number of blows, one layer for each, and with the default draws the
    // hero is not frozen.
    expect([findBuff(hero, 'DebuffFrostbite')?.level, hero.freezeDuration]).toEqual([factors.length, 0]);
  });

  // 0.49 lies just below the 0.5 in `params`. In the second case the frost draw of 0 would be low
  // enough, but the parry comes first and the blow leaves nothing.
  test.each([
    { name: 'that lands freezes below the chance', draws: { 冰刀: 0.49 }, bFrost: true },
    { name: 'that is parried leaves no frost', draws: { 冰刀: 0, 受击流程: 0 }, bFrost: false },
  ])('a blow $name', ({ draws, bFrost }) => {
    const { battle, hero, start, toEnd } = caster(['SkillWBossBingDao'], { prefab, params });
    fixDraws(battle, draws);
    start();
    toEnd();
    expect([hero.isInAbnormal('FROSTBITE'), hero.freezeDuration > 0]).toEqual([bFrost, bFrost]);
  });

  test('the cannon wants its target ahead, and stops when its cast is broken off', () => {
    const { battle, hero, monster, cast, blows, start } = caster(['SkillWBossHanBingPao'], {
      prefab,
      params,
      x: 300,
    });
    // The first coordinate stays 0 in both positions, so the sideways distance of 100 alone makes
    // the cast refuse.
    hero.setPosition(0, 100);
    expect(cast.isCanTrigger()).toBe(false);
    hero.setPosition(0, 0);
    start();
    // The shots are due at steps 61, 76 and 91. 65 steps contain just the first, and the 60 after
    // the fall reach past both others.
    run(battle, 65);
    monster.setFSMState(MONSTER_STATE.down);
    run(battle, 60);
    expect(blows).toHaveLength(1);
  });
});

/** The boss with these entries of his own and of the week; he makes no basic attack until `attackGap` is set back. */
function bossWith(entryIds: string[], worldBossCurBossEntries: string[] = []) {
  const { battle, hero } = monsterField({ snap: { worldBossCurBossEntries } });
  _ActorClassRegister.init();
  Object.assign(db.get_from_monster_prefab_db(prefab)!, { entryIds, SPEED: 0 });
  // Phases 1 and 2 are due after 1 and 2 seconds. Phase 3 is removed, so that the search for a
  // next phase meets a missing row.
  db.get_from_kuang_bao_phase_db(1)!.kuangBaoTime = 1;
  db.get_from_kuang_bao_phase_db(2)!.kuangBaoTime = 2;
  delete (db.get_kuang_bao_phase_db() as Record<number, unknown>)[3];
  const boss = put(battle, prefab, { x: 500 });
  boss.attackGap = 1e9;
  fixDraws(battle, { '附魔-增加负面': 0 });
  const pass = (seconds: number) => void run(battle, steps(seconds));
  const phase = () => boss.skillSystem.getSkillByEntryLogicId('SKILL_WBOSS_KUANG_BAO')?.curPhase;
  /** Answers the damage of one plain blow. */
  const strike = (from: typeof hero | typeof boss, to: typeof hero | typeof boss) => {
    // The shield is counted with the hit points; otherwise a blow that the shield takes up would
    // seem to do no damage.
    const before = to.hp + to.getShield();
    from.elementalAttackProcess(to, fillBlow(from, { origin: 'SKILL' }));
    return before - to.hp - to.getShield();
  };
  // This short run lets phase 0 begin, so the tests start from 0 and not from the initial -1.
  pass(0.1);
  return { hero, boss, pass, phase, strike };
}

describe('the rage', () => {
  test('enters each phase by a roar of its own, and chaos comes before its roar', () => {
    const { boss, pass, phase } = bossWith(['skillWBossKuangBao']);
    const state = () => [phase(), boss.RAPID, boss.bImmuneControl, boss.bChaos];
    expect(state()).toEqual([0, 1, false, false]);
    // After 3 seconds the time of phase 2 has passed as well, yet the boss is still in phase 1,
    // because each phase waits for its own roar. Chaos is on already.
    pass(3);
    expect(state()).toEqual([1, 1.2, true, true]);
    pass(10);
    expect(state()).toEqual([2, 1.35, true, true]);
    pass(20);
    // Twenty more seconds bring one error in all: once the third row is found missing, it is not
    // looked up again.
    expect([phase(), vi.mocked(console.error).mock.calls.length]).toEqual([2, 1]);
  });

  test("never begins when it is only one of the week's entries", () => {
    const { pass, phase } = bossWith([], ['skillWBossKuangBao']);
    // 5 seconds are beyond the times of both phases. The answer 0, and not undefined, shows that
    // the skill is there and calm.
    pass(5);
    expect(phase()).toBe(0);
  });

  test('turns the basic attack into a fireball from afar', () => {
    const { hero, boss, pass, strike } = bossWith(['skillWBossKuangBao', 'SkillWBossAtk2']);
    boss.attackGap = 0;
    pass(2);
    expect([boss.RANGE, hero.hp]).toEqual([200, hero.HP]);
    pass(2.7);
    // The loss is taken before `strike` is called below, since that call hurts the hero again.
    // Equal numbers mean that one fireball has landed.
    const lost = hero.HP - hero.hp;
    expect([boss.RANGE, lost]).toEqual([700, strike(boss, hero)]);
  });
});

describe('the affixes', () => {
  test('the enchantment leaves the state of his element', () => {
    const { hero, boss, strike } = bossWith([], ['skillWBossFuMo']);
    strike(boss, hero);
    expect(findBuff(hero, 'DebuffFrostbite')?.level).toBe(1);
  });

  test('armour break needs a shield', () => {
    const { hero, boss, strike } = bossWith([], ['skillWBossPoJia']);
    // The plain blow is measured before the shield is given, so that it can serve as the base for
    // the factor 1.3.
    const plain = strike(boss, hero);
    hero.addShild(1000, 0);
    expect(strike(boss, hero)).toBeCloseTo(plain * 1.3);
  });

  test('the spirit shield is refilled, not added to', () => {
    const { hero, boss, pass, strike } = bossWith([], ['skillWBossLingDun']);
    hero.updateBaseAttribute('ATTACK', 100);
    // This blow uses up one of three charges. Three more blocks after the refill mean that the
    // count was set back to 3; adding would have given 2 + 3 = 5.
    expect(strike(hero, boss)).toBe(0);
    pass(12);
    expect([1, 2, 3, 4].map(() => strike(hero, boss) > 0)).toEqual([false, false, false, true]);
  });

  test('the holy body ends debuffs only, and they can come again at once', () => {
    const { hero, boss, pass } = bossWith([], ['skillWBossShengTi']);
    pass(14);
    hero.addAbnormalDebuffToEnemy('ELECTRIFY', boss, 3);
    // The name of this buff does not contain `Debuff`, which is what the holy body goes by, so it
    // has to survive.
    const rally = ensureBuff(boss, 'buffGuWuDamage', { source: boss })!;
    const debuff = findBuff(boss, 'DebuffElectrify')!;
    run(boss.controller, steps(2), () => debuff.bDestroyed);
    expect([boss.isInAbnormal('ELECTRIFY'), rally.bAlive]).toEqual([false, true]);
    hero.addAbnormalDebuffToEnemy('ELECTRIFY', boss, 2);
    // Level 2, and not 3 + 2 = 5, shows that nothing of the first three layers was left.
    expect(findBuff(boss, 'DebuffElectrify')?.level).toBe(2);
  });
});

// The parameters 0.5 and 0.25 are shares taken away: a PARRY of 0.8 falls to 0.4, and a
// CRITICAL_DAMAGE of 2 falls to 2 × 0.75 = 1.5.
test.each([
  { name: 'HuanShu', left: { SPEED: 150, RAPID: 0.75, PARRY: 0.4 } },
  { name: 'RuanGu', left: { CRITICAL_RATIO: 0.4, CRITICAL_DAMAGE: 1.5 } },
  { name: 'ShanShen', left: { ATTACK_GET_ANGER: 5 } },
  { name: 'ShiXin', left: { MP_RECOVER_SPEED: 2, mp: 10 } },
])('the domain $name leaves the hero $left', ({ name, left }) => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  // The fields above have put a bystander in the hero's place.
  links.Role = Role;
  const { hero } = skillFight({
    params: { [`skillWBoss${name}LingYu`]: [0.5, 0.25, 0.5] },
    hero: { PARRY: 0.8, CRITICAL_RATIO: 0.8, CRITICAL_DAMAGE: 2, MP_RECOVER_SPEED: 4 },
  });
  // Starting from 0, the recovery of 20 shows its halved gain of 10 directly.
  hero.mp = 0;
  hero.recoverMp(20);
  expect(Object.keys(left).map((key) => hero[key as 'mp'])).toEqual(Object.values(left));
});

test.each([
  { mode: GAME_MODE.WORLD_BOSS, ofHero: ['skillWBossShiXinLingYu'] },
  { mode: GAME_MODE.MAIN, ofHero: [] },
])("in mode $mode the hero's share of the week's entries is $ofHero", ({ mode, ofHero }) => {
  loadSampleContent();
  _GameContext.curStageData = { mode } as never;
  mgrWorldBoss.bossEntries = ['skillBaoLuHuo', 'skillWBossShiXinLingYu', 'unlisted'];
  // The domain is missing from the boss's share in both modes, even where the hero does not get it
  // either. An id like `unlisted` stays with the boss.
  expect([mgrWorldBoss.getRoleEntry(), mgrWorldBoss.getCurBossEntries()]).toEqual([
    ofHero,
    ['skillBaoLuHuo', 'unlisted'],
  ]);
});
