import { describe, expect, test } from 'vitest';
import { run } from '../../../../../tests/support/plainBattle';
import { fixDraws } from '../../../../../tests/support/sampleFighter';
import { type SkillFightOptions, skillFight } from '../../../../../tests/support/skillFight';
import { ROLE_STATE } from '../../../../config/Const';
import type { FightActor } from '../../../actors/fight/FightActor';
import { type Blow, fillBlow } from '../../../effects/blow';
import type { CoupledSkills } from '../../CoupledSkills';

type Talents = NonNullable<SkillFightOptions['params']>;

/** A hero of attack 100 and 1000 HP with the talents given by the end of their names. No chance comes true. */
function fight(talents: Talents, options: SkillFightOptions = {}) {
  const params = Object.fromEntries(
    Object.entries(talents).map(([name, values]) => [`SkillTalent${name}`, values]),
  );
  // The hero's own options come last, so a test can set another gauge limit.
  const field = skillFight({ ...options, params, hero: { MO_HUA_LIMIT: 100, ...options.hero } });
  const { battle, hero } = field;
  // `foe` is the one farthest to the right. The sorting is done in place, so the tests should not
  // count on the order given in `at`.
  const [foe] = field.foes.sort((a, b) => b.x - a.x);
  const draws: Record<string, number> = {};
  const deal = (source: FightActor, target: FightActor, blow: Blow) => {
    const before = target.hp;
    // The blow is spread last, so a test can replace the origin.
    source.elementalAttackProcess(target, fillBlow(source, { origin: 'SKILL', ...blow }));
    return Math.round(before - target.hp);
  };
  return {
    ...field,
    foe,
    draws,
    drawn: fixDraws(battle, draws),
    talent: <Id extends keyof CoupledSkills>(id: Id) => hero.skillSystem.getSkillByEntryLogicId(id)!,
    hit: (blow: Blow = {}) => deal(hero, foe, blow),
    suffer: (fixDamage: number, blow: Blow = {}) => deal(foe, hero, { fixDamage, ...blow }),
    /** Runs the cast that has been asked for to its end. */
    finish: () => {
      // One step goes first, so that the sheathing left over from an earlier cast is not taken for
      // the end of this one.
      run(battle, 1);
      run(battle, 300, () => hero.getFSMState() === ROLE_STATE.retract_knife_back);
      // The end of a cast sets the usual gap, so this comes after it; the huge value keeps the
      // hero from attacking by himself while the test goes on.
      hero.attackGap = 1e9;
    },
  };
}

describe('demonising', () => {
  const DEMON = { MoHua: [0.5, 1] };

  test('begins with a full gauge, which takes nothing until it is over', () => {
    const { battle, hero, talent, hit } = fight(DEMON);
    const demon = talent('SKILL_MO_HUA');
    // Pairs of an amount and the steps to run after it. The second amount fills the gauge; the
    // next two fall within the state and are dropped, and the last one counts again. One second is
    // still running after 56 steps and over after 66.
    const seen = [
      [90, 1],
      [30, 1],
      [30, 55],
      [30, 10],
      [30, 1],
    ].map(([amount, steps]) => {
      demon.addMoHuaValue(amount);
      run(battle, steps);
      return `${hero.moHuaValue} ${hit()}`;
    });
    expect(seen).toEqual(['90 100', '0 150', '0 150', '0 100', '30 100']);
  });

  test('holy brings anger and stronger skills while it lasts', () => {
    const { battle, hero, talent, hit } = fight({ MoHua: [0, 1], ShenSheng: [0.2, 0.3, 0.3, 0.4] });
    const state = () => [hero.ATTACK_GET_ANGER, hit(), hit({ skillType: 'BASE' })];
    expect(state()).toEqual([12, 100, 100]);
    talent('SKILL_MO_HUA').addMoHuaValue(100);
    run(battle, 1);
    // The anger of 30 is 0.3 of the limit of 100. A hit brings 10 × (1 + 0.2 + 0.3) = 15, and the
    // 0.4 reaches just the blow that has a `skillType`.
    expect([hero.anger, ...state()]).toEqual([30, 15, 100, 140]);
    // Losing the talent in the middle of the state must take the bonuses of the other one back as
    // well.
    hero.skillSystem.removeSkill(talent('SKILL_MO_HUA').UUID);
    expect(state()).toEqual([12, 100, 100]);
  });

  test('asura heals at the start, then grows with the lost HP; his speed follows by tenths', () => {
    const { battle, hero, talent, hit, suffer } = fight({
      MoHua: [0, 1],
      XiuLuo: [0, 0, 0.5, 0.01, 0.01, 0.01],
    });
    // The step comes before the reading, because the speed is brought up to date in the update.
    const speed = () => run(battle, 1) && Math.round(100 * hero.RAPID);
    hero.hp = 250;
    expect([speed(), hit()]).toEqual([100, 100]);
    talent('SKILL_MO_HUA').addMoHuaValue(100);
    // Half of the missing 750 is healed, which makes 625. The 37.5 percent still missing count as
    // 37, hence 137 for both speed and damage.
    expect([hero.hp, speed(), hit()]).toEqual([625, 137, 137]);
    // The 20 become 12.6. Now 38 percent are missing, but still three whole tenths, so the speed
    // stays at 137. The 100 become 62, the fourth tenth is passed, and the speed jumps to 144 for
    // 44 percent.
    expect([suffer(20), speed(), suffer(100), speed()]).toEqual([13, 137, 62, 144]);
  });

  test('asura draws for every normal hit and for no other', () => {
    const { hero, foe, draws, drawn, hit } = fight({ XiuLuo: [0.5, 0.1] });
    // A draw of 0 lets the chance come true. The first normal hit draws at full HP and heals
    // nothing; the plain `hit` does not draw; the last one heals 49.
    draws.修罗 = 0;
    hero.doNormalAtk(foe, 1);
    hero.hp = 505;
    hit();
    hero.doNormalAtk(foe, 1);
    expect([hero.hp, drawn.filter((name) => name === '修罗').length]).toEqual([554, 2]);
  });
});

describe('the dual-blade slash', () => {
  // The slash has a factor of 2, brings 0.1 speed a layer up to 3 layers, and adds 10 to the
  // gauge.
  const TALENTS = { ShuangDaoLiu: [0, 0, 0, 2, 0.1, 3, 10], MoHua: [0, 1] };

  test('cuts all in front, leaves two blades and speeds the hero up to its cap', () => {
    const { hero, foes, finish } = fight(TALENTS, { at: [[80], [110], [-400]] });
    // Four casts go one beyond the cap: damage and gauge count all four, at 200 and 10 apiece, but
    // the speed just three.
    for (let i = 0; i < 4; i++) {
      hero.triggerBaseSkill();
      finish();
    }
    expect(foes.map(({ HP, hp }) => HP - hp)).toEqual([800, 800, 0]);
    expect([hero.bDoubleKnife, hero.RAPID, hero.moHuaValue]).toEqual([true, 1.3, 40]);
  });

  test('a hero thrown down before the cut has paid, and gains only the gauge', () => {
    const { battle, hero, foe } = fight(TALENTS, { at: [[80]] });
    // With full anger the hero begins the slash by himself, and the ten steps stop before its cut
    // lands.
    hero.anger = 100;
    run(battle, 10);
    hero.setFSMState(ROLE_STATE.down);
    run(battle, 60);
    expect([hero.anger, hero.moHuaValue, hero.bDoubleKnife, foe.hpRatio]).toEqual([0, 10, false, 1]);
  });

  test.each([
    { x: 120, y: 0, ready: true },
    { x: 120, y: 44, ready: false },
    { x: 300, y: 0, ready: false },
  ])('is ready for a foe at $x, $y: $ready', ({ x, y, ready }) => {
    const { hero, talent } = fight(TALENTS, { at: [[x, y]] });
    // Anger is full in all three cases, so the place of the foe decides.
    hero.anger = 100;
    expect(talent('SKILL_SHUANG_DAO_LIU').isCanTrigger()).toBe(ready);
  });
});

describe('the counter', () => {
  const charged = (talents: Talents = {}, options: SkillFightOptions = {}) => {
    // A hit is heavy above 0.3 of the HP, the cut has a factor of 3, a charge takes 10 seconds and
    // the step back is 150 long.
    const field = fight({ ShiPo: [0, 0, 0, 0.3, 3, 10, 150], ...talents }, options);
    const counter = field.talent('SKILL_SHI_PO');
    // A single update of 10 seconds brings the charge, without running the battle that long.
    counter.onUpdate(10);
    return { ...field, counter };
  };

  // The cases sit on the borders: 300 is not above 0.3 of 1000, but 301 is; 200 kills at 200 HP,
  // yet falls short of 150 HP and a shield of 60.
  test.each<{ name: string; damage: number; blow?: Blow; hp?: number; shield?: number; countered: boolean }>([
    { name: 'a hit of just its share', damage: 300, countered: false },
    { name: 'a heavier one', damage: 301, countered: true },
    { name: 'one that throws down', damage: 1, blow: { repelDistance: -5 }, countered: true },
    { name: 'one that kills', damage: 200, hp: 200, countered: true },
    { name: 'one that the shield makes bearable', damage: 200, hp: 150, shield: 60, countered: false },
    { name: 'poison', damage: 900, blow: { hurtTypes: ['POISON'] }, countered: false },
  ])('$name: $countered', ({ damage, blow, hp = 1000, shield = 0, countered }) => {
    const { battle, hero, counter, suffer } = charged();
    hero.hp = hp;
    hero.addShild(shield, 0);
    const lost = suffer(damage, blow);
    run(battle, 1);
    expect([lost === 0, counter.isInSkill()]).toEqual([countered, countered]);
  });

  test('does not take a fallen hero out of his death', () => {
    const { battle, hero, counter, suffer } = charged();
    hero.hp = 0;
    // Gives the hero time to fall before the next blow comes.
    run(battle, 2);
    suffer(10);
    run(battle, 1);
    expect(counter.isInSkill()).toBe(false);
  });

  test('refuses a control, cuts its source unhurt and spends the charge at its end', () => {
    const { battle, hero, foes, counter, suffer, finish } = charged({}, { at: [[100], [-400]] });
    // The foe at −400 is the source, and `false` tells that his control was refused.
    expect(foes[1].addControlToEnemy('VERTIGO', hero, 5)).toBe(false);
    run(battle, 10);
    expect([suffer(10), counter.curSkillCount]).toEqual([0, 1]);
    finish();
    expect(foes.map(({ HP, hp }) => HP - hp)).toEqual([0, 300]);
    // The last blow is heavy too, but with the charge spent it lands in full.
    expect([hero.anger, counter.curSkillCount, suffer(500)]).toEqual([10, 0, 500]);
  });

  // The vault is twice 150 plus the hero's range of 100, so 400. A foe counts as far beyond 150 +
  // 100 = 250, which 300 exceeds.
  test.each([
    { name: 'steps back', x: 100, bWall: false, to: -150 },
    { name: 'vaults past a near foe from a wall', x: 100, bWall: true, to: 400 },
    { name: 'stays at a wall before a far one', x: 300, bWall: true, to: 0 },
  ])('$name', ({ x, bWall, to }) => {
    const { battle, hero, suffer } = charged({}, { at: [[x]] });
    battle.isPosInMapSafeRect = () => !bWall;
    suffer(999);
    // Long enough for the step back, but the dash has not begun, so `x` shows the step alone.
    run(battle, 20);
    expect(hero.x).toBeCloseTo(to, 1);
  });

  test('its talents shorten the wait, bring anger and lower its limit for a while', () => {
    const { battle, hero, counter, finish } = charged({
      LenJing: [2, 2],
      ChuBei: [0.25],
      HuiNu: [5],
      YiNu: [0.2, 1],
    });
    // Three counters for two layers show the cap: the wait falls by 2 × 2 seconds to 6. In the
    // last one the strike brings 10 × (1 + 2 × 0.25) = 15 anger, and the refill 5 more.
    for (let i = 0; i < 3; i++) {
      hero.anger = 0;
      hero.triggerShiPo();
      finish();
    }
    expect([counter.getSkillCd(), hero.anger, hero.ANGER_LIMIT]).toEqual([6, 20, 80]);
    run(battle, 62);
    expect(hero.ANGER_LIMIT).toBe(100);
  });
});

describe('undying rage', () => {
  test('saves the hero, heals for his kills, and cools down only afterwards', () => {
    const { battle, hero, foe, hit, suffer } = fight({ BuMieFenNu: [1, 0.5, 0.2, 0.3, 0.1, 1] });
    const state = () => [hero.hp, hit(), hero.CRITICAL_RATIO, hero.CRITICAL_DAMAGE];
    const kill = () => hero.onKillAfterEffect(foe, fillBlow(hero, {}));
    // A kill before the rage must not count: the HP later shows two kills, not three.
    kill();
    suffer(5000);
    // The first blow starts the rage and the second falls into it.
    suffer(5000);
    expect(state()).toEqual([1, 150, 0.2, 0.3]);
    kill();
    kill();
    // Long enough for the rage and for part of the cooldown. Had both run together, the cooldown
    // would be over and the next blow would start a second rage.
    run(battle, 100);
    expect(state()).toEqual([201, 100, 0, 0]);
    suffer(5000);
    expect(hero.bDead).toBe(true);
  });

  test('without a duration it makes nobody invincible for good', () => {
    // Without values the parameters keep their default of 0, so the rage is refused and the hero
    // dies.
    const { hero, suffer } = fight({ BuMieFenNu: [] });
    suffer(5000);
    expect(hero.bDead).toBe(true);
  });
});

test('every third normal hit falls twice', () => {
  const { hero, foe } = fight({ EWaiYiJi: [3] });
  const lost = [1, 2, 3, 4, 5, 6].map(() => {
    // Full HP before each hit lets its loss be read by itself.
    foe.hp = foe.HP;
    hero.doNormalAtk(foe, 1);
    return foe.HP - foe.hp;
  });
  // The count starts again after a doubled hit, so the third and the sixth take 200.
  expect(lost).toEqual([100, 100, 200, 100, 100, 200]);
});
