/*
 * Plays the dragon breath with its locks and talents in a simulated battle, and checks the gauge,
 * phase 1, the bursts, the roar and the layer bonus. The fight helper builds the battle, adds the
 * skills a case asks for and wraps each foe's getHit, so that the hits of bursts are written down
 * as text. Cases usually awaken the dragon, deal or take some damage and then run the battle long
 * enough for the bursts to land. The numbers build on a plain hit of 100.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { run, STEP } from '../../../../../tests/support/plainBattle';
import { fixDraws } from '../../../../../tests/support/sampleFighter';
import { type SkillFightOptions, skillFight } from '../../../../../tests/support/skillFight';
import { type HURT_TYPE, ROLE_STATE } from '../../../../config/Const';
import { fillBlow } from '../../../effects/blow';
import { findBuff } from '../../../effects/ensureBuff';
import type { skillWuHunLongXi } from './skillWuHunLongXi';

/**
 * Skill parameters by the end of the skill's name, in the order of the param indexes.
 */
type Params = Record<string, (string | number)[]>;

/** The rise of 1.5 s, the wait and the fall, with some steps to spare. */
const BURST_STEPS = 140;

beforeEach(() => {
  // The burst system logs each burst it queues; this keeps the test output quiet.
  vi.spyOn(console, 'log').mockImplementation(() => {});
});

/** Three hits fill the gauge, phase 1 lasts 1 s, half its damage comes down. `more` adds skills. */
function fight(more: Params = {}, options: SkillFightOptions = {}) {
  // Talent keys get a level suffix and lock keys do not: Talent3 becomes
  // skillWuHunLongXiTalent3_lv1, while Suo3 becomes skillWuHunLongXiSuo3.
  const ids = Object.entries(more).map(([end, values]) => [
    `skillWuHunLongXi${end.replace(/Talent\d+/, '$&_lv1')}`,
    values,
  ]);
  const field = skillFight({
    params: { skillWuHunLongXi: [3, 0.5, 1, 0.5], ...Object.fromEntries(ids) },
    ...options,
  });
  const { battle, hero, foes } = field;
  const dragon = field.skill<skillWuHunLongXi>('skillWuHunLongXi');
  fixDraws(battle);
  const bursts: string[] = [];
  for (const foe of foes) {
    // Bound to the foe, because the wrapper below calls it as a plain function.
    const getHit = foe.getHit.bind(foe);
    // Writes down one entry for each foe hit, not for each burst, as rounded damage, elements and
    // hurt types. Lists are joined by commas, as in '240 FIRE LONG_XI,CRITICAL'.
    foe.getHit = (attacker, params) => {
      const { hurtTypes, attackAttributeTypes, attackValue } = params;
      if (hurtTypes.includes('LONG_XI'))
        bursts.push(`${Math.round(attackValue!)} ${attackAttributeTypes} ${hurtTypes}`);
      getHit(attacker, params);
    };
  }
  /** Hits the first foe and answers the damage of the last hit. */
  const hit = (times = 1, type: HURT_TYPE = 'NORMAL') => {
    // Taken anew before each hit, so only the last one is measured. With times 0 nothing is hit
    // and the answer has no meaning.
    let before = 0;
    for (let i = 0; i < times; i++) {
      before = foes[0].hp;
      hero.attackProcess(foes[0], fillBlow(hero, { origin: type, hurtTypes: [type] }));
    }
    return before - foes[0].hp;
  };
  /** Answers the hp lost. */
  const suffer = (fixDamage: number) => {
    const before = hero.hp;
    foes[0].attackProcess(hero, fillBlow(foes[0], { fixDamage }));
    return before - hero.hp;
  };
  // Fills the gauge with three normal hits and starts phase 1 directly, without the player's
  // command.
  const awaken = () => {
    hit(3);
    dragon.usePhase1();
  };
  // The spread comes first, so the helpers made here win over fields of the same name.
  return { ...field, dragon, bursts, hit, suffer, awaken };
}

describe('the gauge', () => {
  // An entry with bOut expects phase 1 to have begun. Its layers are still 3, since the gauge is
  // emptied when phase 1 ends and not when it starts. With talent 6 the first hit gives two
  // layers; the second fills the gauge and its extra layer then starts phase 1.
  test.each<{
    name: string;
    more?: Params;
    bAuto?: boolean;
    type?: HURT_TYPE;
    hits: number;
    layers: number;
    bOut?: boolean;
  }>([
    { name: 'stops when full', hits: 5, layers: 3 },
    { name: 'takes nothing from skills', type: 'SKILL', hits: 2, layers: 0 },
    { name: 'on automatic waits at the filling hit', bAuto: true, hits: 3, layers: 3 },
    { name: 'on automatic is spent by the next hit', bAuto: true, hits: 4, layers: 3, bOut: true },
    {
      name: "takes talent 6's layer as a further hit",
      more: { Talent6: [1] },
      bAuto: true,
      hits: 2,
      layers: 3,
      bOut: true,
    },
  ])('$name', ({ more, bAuto = false, type, hits, layers, bOut = false }) => {
    const { dragon, hero, hit } = fight(more);
    // Set before the hits, because the skill reads it when a layer meets a full gauge.
    hero.propSystem.bAutoProp = bAuto;
    hit(hits, type);
    expect([dragon.curLongHunLayer, dragon.isInPhase1()]).toEqual([layers, bOut]);
  });

  test('buys one phase 1 by command, and only when full', () => {
    const { battle, hit } = fight();
    // The hits add up over the three rounds. Two layers are too few, the third fills the gauge and
    // buys phase 1, and the last command comes while phase 1 is running and is refused.
    const uses = [2, 1, 0].map((hits) => {
      hit(hits);
      battle.addPlayerUseLongHunCommand(1);
      run(battle, 2);
      return battle.wuHunUseCount;
    });
    expect(uses).toEqual([0, 1, 1]);
  });
});

test('normal attacks burn for as long as phase 1 lasts', () => {
  const { battle, hero, dragon, hit, awaken } = fight({ Talent3: [0.25], Talent4: [0.2] });
  // A skill hit, a normal hit and the poison bonus, in that order. Each call also adds a layer
  // while the dragon waits.
  const now = () => [hit(1, 'SKILL'), hit(), hero.POISON_DAMAGE_INCREASE];
  expect(now()).toEqual([100, 100, 0]);
  awaken();
  // The normal hit turns to fire: 100 * (1 + 0.5 + 0.25) = 175. The skill hit has no fire in it
  // and stays at 100.
  expect(now()).toEqual([100, 175, 0.2]);
  // The run stops as soon as phase 1 is over, so the steps taken measure how long it lasted.
  expect(run(battle, 100, () => dragon.isInWait()) * STEP).toBeCloseTo(1, 1);
  expect(dragon.curLongHunLayer).toBe(0);
  expect(now()).toEqual([100, 100, 0]);
});

describe('bursts', () => {
  // Two normal hits of 150 in phase 1 make 300, and half of that comes down.
  const PLAIN = '150 FIRE LONG_XI';
  // Lock 5 multiplies by 1 + 1.2 * 0.5 = 1.6, so 150 becomes 240. Talent 10 takes a tenth of the
  // two hits of 100 before the filling one, which is 20. Talent 11 with a count of 2 answers the
  // second burst with 60 * 0.5 = 30, and the third only begins a new count.
  test.each<{ name: string; more: Params; bBoss?: boolean; bursts: string[] }>([
    { name: 'a share of the damage of phase 1', more: {}, bursts: [PLAIN] },
    { name: 'lock 3 repeats it once', more: { Suo3: [1, 0.4] }, bursts: [PLAIN, '60 FIRE LONG_XI'] },
    { name: 'lock 5 makes it critical', more: { Suo5: [1, 0.5] }, bursts: ['240 FIRE LONG_XI,CRITICAL'] },
    {
      name: 'talent 10 sums the hits before the filling one, and talent 5 leaves that burst alone',
      more: { Talent10: [0.1], Talent5: [] },
      bursts: ['20 FIRE LONG_XI', '150 FIRE SKILL,LONG_XI'],
    },
    {
      name: 'talent 11 waits for a boss',
      more: { Suo3: [1, 0.4], Talent11: [2, 0.5] },
      bursts: [PLAIN, '60 FIRE LONG_XI'],
    },
    {
      name: 'talent 11 counts extra bursts too',
      more: { Suo3: [1, 0.4], Talent11: [2, 0.5] },
      bBoss: true,
      bursts: [PLAIN, '60 FIRE LONG_XI', '30 FIRE LONG_XI'],
    },
    { name: 'talent 11 without a count does nothing', more: { Talent11: [] }, bBoss: true, bursts: [PLAIN] },
    {
      name: 'talent 12 repeats the hit in poison',
      more: { Talent12: [0.1] },
      bursts: [PLAIN, '150 POISON LONG_XI'],
    },
  ])('$name', ({ more, bBoss, bursts: expected }) => {
    const { battle, foes, bursts, hit, awaken } = fight(more, { hero: { CRITICAL_DAMAGE: 1.2 } });
    // Talent 11 asks the battle for a boss and does not look at the foe's category.
    if (bBoss) battle.boss = foes[0];
    awaken();
    hit(2);
    // Time for five bursts, so an unwanted extra one would show up in the list.
    run(battle, 5 * BURST_STEPS);
    expect(bursts).toEqual(expected);
  });

  test('one waits for an enemy in view, falls on the highest in rank and sets those near him on fire', () => {
    const { battle, dragon, foes, bursts } = fight({ Talent8: [2] }, { at: [[180], [150], [-200]] });
    foes[2].category = 'ELITE';
    // Hides the foes from the camera, so the queued burst must not start during the first run.
    const inView = vi.spyOn(battle.cameraSystem, 'isActorInCamera').mockReturnValue(false);
    dragon.shengLongZhiFaSystem.addShengLongZhiFa(70);
    run(battle, BURST_STEPS);
    inView.mockRestore();
    // Measured from the moment the foes come back into view: 1.5 s of rise, 0.5 s of waiting and
    // 0.16 s of fall, with a few steps in between.
    expect(run(battle, 999, () => bursts.length > 0) * STEP).toBeCloseTo(2.2, 1);
    run(battle, 1);
    expect(foes.map((foe) => foe.getAbnormalDebuff('BURN')?.level)).toEqual([undefined, 2, 2]);
    // Two entries stand for two foes hit by the same burst.
    expect(bursts).toHaveLength(2);
  });

  // The hero has 1000 HP. A loss of 127 counts as 12 whole percents, so 150 * (1 + 12 * 0.02) =
  // 186; a loss of 400 would add 0.8 but is capped at 0.5, which gives 225. With talent 7 the cap
  // is 1, and two hits heal 30 each.
  test.each<{ name: string; lost: number; late?: number; more?: Params; value: number; healed: number }>([
    { name: 'whole percents of the hp lost', lost: 127, value: 186, healed: 10 },
    { name: 'no more than its cap', lost: 400, value: 225, healed: 10 },
    { name: 'nothing after a hit that follows phase 1', lost: 400, late: 1, value: 150, healed: 10 },
    {
      name: "talent 7's ratios, and a heal for each hit",
      lost: 400,
      more: { Talent7: [0.1, 1, 0.03], Talent12: [] },
      value: 300,
      healed: 60,
    },
  ])('lock 1 adds $name', ({ lost, late, more, value, healed }) => {
    const { battle, hero, dragon, bursts, hit, suffer, awaken } = fight({
      Suo1: [100, 0.02, 0.5, 0.01],
      ...more,
    });
    awaken();
    hit(2);
    suffer(lost);
    run(battle, 100, () => dragon.isInWait());
    // This hit falls between the end of phase 1 and the blow, and wipes the loss that lock 1 has
    // summed up. The heal does not depend on the loss and remains.
    if (late) suffer(late);
    // Read after the losses, so that the difference shows only the healing.
    const { hp } = hero;
    run(battle, BURST_STEPS);
    expect([bursts[0], hero.hp - hp]).toEqual([`${value} FIRE LONG_XI`, healed]);
  });
});

describe('the roar of lock 2', () => {
  test('follows a weapon skill in phase 1, and then cools down', () => {
    // The second foe stands far off, to show that the roar has no limit of distance.
    const { battle, hero, foes, skill, awaken } = fight({ Suo2: ['DebuffLongWei1'] }, { at: [[150], [900]] });
    const roar = () => {
      for (const state of [ROLE_STATE.weapon_skill, ROLE_STATE.wait]) {
        hero.setFSMState(state);
        run(battle, 1);
      }
      return [
        ...foes.map((foe) => findBuff(foe, 'DebuffLongWei1')?.attackSource === hero),
        skill('skillWuHunLongXiSuo2').isCanTrigger(),
      ];
    };
    // Outside phase 1 the weapon skill brings no roar and does not use up the cooldown either.
    expect(roar()).toEqual([false, false, true]);
    awaken();
    expect(roar()).toEqual([true, true, false]);
  });

  test('skips a debuff that has no row', () => {
    const { hero, hit, awaken } = fight({ Suo2: ['nothing'] });
    awaken();
    // Called directly, so no weapon skill is needed here.
    hero.skillSystem.getSkillByEntryLogicId('SKILL_WU_HUN_LONG_XI_SUO2')!.tryTriggerLongYin();
    expect(hit(1, 'SKILL')).toBe(100);
  });
});

// Two layers give 100 * (1 + 2 * 0.1) = 120 dealt and 100 * (1 - 2 * 0.05) = 90 taken. Ten layers
// from talent 1 give 200 and 50.
test.each<{ name: string; more: Params; dealt: number; taken: number }>([
  { name: 'the layers in the gauge', more: {}, dealt: 120, taken: 90 },
  { name: "talent 1's layers in their place", more: { Talent1: [10] }, dealt: 200, taken: 50 },
])('lock 4 counts $name', ({ more, dealt, taken }) => {
  const { hit, suffer } = fight({ Suo4: [0.1, 0.05], ...more });
  hit(2);
  // A skill hit is used for measuring because it adds no layer of its own.
  expect([hit(1, 'SKILL'), suffer(100)]).toEqual([expect.closeTo(dealt), expect.closeTo(taken)]);
});
