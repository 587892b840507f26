/*
 * The tests build a fighter whose skills come from small config tables written on the spot, then
 * drive the skill system through him: order of asking, parameters, cooldowns, attributes and the
 * damage hooks. Two sample classes stand behind the entries, one that records when it is asked and
 * one that overrides nothing. The record and the class registry are shared by all tests, so both
 * are set afresh before each one. Loading a new fighter also loads new tables, so a test makes its
 * fighter before it asks anything.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { fighterOf, pass, type SampleFighter } from '../../../tests/support/sampleFighter';
import { readTables } from '../../config/tableStore';
import { fillBlow } from '../effects/blow';
import type { FactorRule } from './FactorRule';
import { param } from './param';
import { SkillBase } from './SkillBase';
import { SkillSystem } from './SkillSystem';

/**
 * Ids in the order in which the hooks were called; the extra-attack test pushes the stance of each
 * blow here too.
 */
let asked: string[] = [];

/**
 * Both attribute answers read `factor` when they are asked, so new parameters change them without
 * a new skill. With 0.5 an ATTACK of 100 gains 50, while DEFENSE is multiplied by 1 + 0.5.
 */
class Probe extends SkillBase {
  @param(0) factor = 0;
  /**
   * A reader of its own, because "3s" has to give 3 and a plain number conversion would give NaN.
   */
  @param(1, Number.parseFloat) lead = 5;
  @param(2) word = 'none';
  @param(3) bOnce = false;
  override adds = { ATTACK: (base: number) => base * this.factor };
  override scales = { DEFENSE: () => this.factor };

  override onAttackBeforeEffect() {
    asked.push(this.UUID);
  }
  override onDeathBeforeEffect() {
    asked.push(this.UUID);
    // The hook returns nothing; the walk ends because the fighter is no longer dead once his hp is
    // back.
    if (this.word === 'save') this.actor.hp = 10;
  }
}
class Quiet extends SkillBase {}

/** Entry id → its row; all are probes but those whose id begins with "quiet" or "lost". */
function fighterWith(rows: Record<string, object>): SampleFighter {
  const fighter = fighterOf({ ATTACK: 100, DEFENSE: 10, HP: 100 });
  // The matched prefix becomes the logic id: "quiet" gives QUIET, "lost" gives LOST, and "x1"
  // matches nothing and gives PROBE.
  const logicOf = (id: string) => (/^(quiet|lost)/.exec(id)?.[0] ?? 'probe').toUpperCase();
  const table = (datas: object) => ({ rule: 'm' as const, name: 't', datas, fieldName_2_type: {} });
  // The test's own row is spread last, so it may replace any default, such as `params` or `CD`.
  const entries = Object.entries(rows).map(([id, row]) => [
    id,
    { id, uuid: id, logic: logicOf(id), params: [], CD: 0, firstCD: 0, ...row },
  ]);
  // LOST gets a logic row like the others but no registered class, which is the case that the
  // system has to report.
  const logic = (script: string) => ({ script, category: 'RUNTIME', runtimeCategory: 'SKILL' });
  readTables({
    entry: table(Object.fromEntries(entries)),
    entry_logic: table({ PROBE: logic('Probe'), QUIET: logic('Quiet'), LOST: logic('Lost') }),
  });
  // The tables must be read by now, since building a skill looks up its entry and its logic there.
  fighter.createEntries(Object.keys(rows));
  return fighter;
}

// The registry is static and outlives a test. Some tests put another class under one of these
// names, and the next test needs the usual one back.
beforeEach(() => {
  asked = [];
  SkillSystem.registerSkillClass('Probe', Probe);
  SkillSystem.registerSkillClass('Quiet', Quiet);
});

test('walks go through whole-number keys first, then through the others as they came', () => {
  const { skillSystem } = fighterWith({ 12: {}, abc: {}, 3: {}, quiet: {}, x1: {} });
  skillSystem.onAttackBeforeEffect(undefined as never, undefined as never);
  // "quiet" is missing because its class does not override the hook.
  expect(asked).toEqual(['3', '12', 'abc', 'x1']);
});

test('parameters are read as their first values say', () => {
  const { skillSystem } = fighterWith({
    a: { params: ['0.5', '3s', 'word', '1'] },
    b: { params: ['x', 'x'] },
  });
  const read = (id: string) => {
    const { factor, lead, word, bOnce } = skillSystem.getSkill<Probe>(id)!;
    return [factor, lead, word, bOnce];
  };
  // "1" becomes true for a flag. "x" is no number for either reader, so both fields of b keep
  // their first values, as do the two whose parameters are absent.
  expect([read('a'), read('b')]).toEqual([
    [0.5, 3, 'word', true],
    [0, 5, 'none', false],
  ]);
});

test('a skill under the same key takes the parameters again; one without a class is left out', () => {
  const errors = vi.spyOn(console, 'error').mockImplementation(() => {});
  const fighter = fighterWith({ a: { params: ['0.5'] }, lost: {} });
  // Only "lost" is reported, and its failure does not keep "a" from being built.
  expect(errors.mock.calls).toEqual([['entryId:lost  script:Lost not exist!']]);
  const skill = fighter.skillSystem.getSkill<Probe>('a')!;
  expect(fighter.ATTACK).toBe(150);
  // The key is taken, so the same object stays and `factor` goes from 0.5 to 1: ATTACK is now 100
  // + 100, not the 150 read before.
  fighter.skillSystem.createSkillWithUUID('a', 'a', { entryId: 'a', params: ['1'] });
  expect([fighter.skillSystem.getSkill('a'), fighter.ATTACK]).toEqual([skill, 200]);
});

test('the first skill of a logic id answers until it ends; then the next one does', () => {
  const { skillSystem } = fighterWith({ b: {}, a: {} });
  const [b, a] = ['b', 'a'].map((id) => skillSystem.getSkill(id));
  // Both skills share PROBE and b was created first. This lookup also caches b, so its removal
  // below must drop that answer or a would never be found.
  expect(skillSystem.getSkillByEntryLogicId('PROBE')).toBe(b);
  skillSystem.removeSkill('b');
  expect(skillSystem.getSkillByEntryId('a')).toBe(a);
  skillSystem.clearSkill();
  expect(skillSystem.getSkillByEntryLogicId('PROBE')).toBeUndefined();
});

test('additions sum up, multipliers multiply, and one of −1 leaves nothing', () => {
  const fighter = fighterWith({ a: { params: ['0.5'] }, b: { params: ['0.2'] } });
  const trace: [string, number][] = [];
  // 100 + 50 + 20 = 170, each addition taken from the base of 100; 10 × 1.5 × 1.2 = 18.
  expect([fighter.ATTACK, fighter.DEFENSE]).toEqual([170, 18]);
  fighter.skillSystem.getAttributeMultiply('DEFENSE', trace);
  expect(trace).toEqual([
    ['a', 1.5],
    ['b', 1.2],
  ]);
  // 1 + (−1) is 0, and a factor of 0 wipes out the 1.5 of the other skill.
  fighter.skillSystem.createSkillWithUUID('b', 'b', { entryId: 'b', params: ['-1'] });
  expect(fighter.DEFENSE).toBe(0);
});

test.each([
  { name: 'ready after its first cooldown', CD: 3, firstCD: 1, readyAfter: 1 },
  {
    name: 'a first cooldown beyond the whole one counts as the whole one',
    CD: 3,
    firstCD: 10,
    readyAfter: 3.1,
  },
  { name: 'ready at once', CD: 3, firstCD: 0, readyAfter: 0 },
])('$name', ({ readyAfter, ...row }) => {
  const fighter = fighterWith({ a: row });
  const skill = fighter.skillSystem.getSkill('a')!;
  let seconds = 0;
  // Time moves in steps of 0.1 seconds; a skill that is ready at once never enters the loop.
  while (!skill.bCanTrigger) {
    pass(0.1, [fighter]);
    seconds += 0.1;
  }
  // One digit allows a difference below 0.05, less than a step, so one step too many or too few
  // fails.
  expect(seconds).toBeCloseTo(readyAfter, 1);
});

test('the cooldown stands still during a timed active state', () => {
  const fighter = fighterWith({ a: { CD: 3 } });
  const skill = fighter.skillSystem.getSkill('a')!;
  // With a first cooldown of 0 the skill begins ready, so the cooldown is started anew to have one
  // that can stand still.
  skill.resetCd();
  skill.setActive(true, 2);
  pass(1.9, [fighter]);
  expect([skill.isActive(), skill.cdTimer]).toEqual([true, 0]);
  pass(1, [fighter]);
  // Of 2.9 seconds in all, about 2 were active, which leaves about 0.9 for the cooldown; 0.7 gives
  // some slack for the steps.
  expect([skill.isActive(), skill.cdTimer > 0.7]).toEqual([false, true]);
});

test('the first skill that saves a dying fighter is the last one asked, the weightiest first', () => {
  const fighter = fighterWith({ a: {}, b: { params: ['', '', 'save'] }, c: {} });
  fighter.skillSystem.getSkill('c')!.onDeathBeforeWeight = 2;
  fighter.skillSystem.getSkill('b')!.onDeathBeforeWeight = 1;
  // The walk stops as soon as the fighter is not dead, so he must be dead beforehand for more than
  // one skill to be asked.
  fighter.hp = 0;
  fighter.skillSystem.onDeathBeforeEffect(undefined as never, undefined as never);
  // c weighs most but saves nobody, b saves him, and a, without a weight, is never reached
  // although it was created first.
  expect(asked).toEqual(['c', 'b']);
});

test.each<{ name: string; rule: Partial<FactorRule>; pushed?: string }>([
  { name: 'of every attack', rule: {}, pushed: 'attack 0' },
  {
    name: 'of its kind of blow',
    rule: { hurtType: 'SKILL', element: 'ICE', skillType: 'BASE' },
    pushed: 'attack 0',
  },
  { name: 'of hits taken', rule: { hook: 'onHitBeforeEffect', value: () => 0.5 }, pushed: 'hit 0.5' },
  { name: 'of another hurt', rule: { hurtType: 'BURN' } },
  { name: 'of another element', rule: { element: 'FIRE' } },
  { name: 'of another kind of skill', rule: { skillType: 'MAIN_WEAPON' } },
  { name: 'of a state that the other is not in', rule: { state: 'BURN' } },
  { name: 'with a test of its own', rule: { when: () => false } },
  { name: 'without a value', rule: { value: () => undefined } },
])('a factor rule $name', ({ rule, pushed }) => {
  const after = vi.fn();
  class Ruled extends SkillBase {
    /**
     * The case is spread last and may replace the value. The default of 0 is still pushed; only
     * undefined means that there is no factor.
     */
    override factors = [{ value: () => 0, after, ...rule }];
  }
  SkillSystem.registerSkillClass('Quiet', Ruled);
  const fighter = fighterWith({ quiet: {} });
  // The blow that every case is measured against: a rule that names another hurt, element or kind
  // of skill must stay silent.
  const blow = fillBlow(fighter, { hurtTypes: ['SKILL'], element: 'ICE', skillType: 'BASE' });
  fighter.onAttackBeforeEffect(fighter, blow);
  // The fighter strikes himself, so the one skill sees both sides of the blow. A factor on hits
  // taken does not cancel the hit.
  expect(fighter.onHitBeforeEffect(fighter, blow)).toBe(false);
  const seen = [...blow.factors.map(({ v }) => `attack ${v}`), ...blow.hitFactors.map(({ v }) => `hit ${v}`)];
  expect(seen).toEqual(pushed ? [pushed] : []);
  // `after` runs once for a factor that was pushed and not at all for a rule that did not apply.
  expect(after).toHaveBeenCalledTimes(seen.length);
});

test('an extra attack is a blow of its own, as strong as the first', () => {
  const fighter = fighterWith({ a: {} });
  const target = fighterOf({ HP: 1000, DAMAGE_REDUCTION: 0.5 }, fighter.controller);
  const skill = fighter.skillSystem.getSkill('a')!;
  // Set before the first blow, because the system keeps its list of the skills that answer a hook
  // once it has been asked for.
  const answer = vi.spyOn(Probe.prototype, 'onAttackExtraAttacks').mockReturnValue([{}, { stance: 5 }]);
  const after = vi
    .spyOn(skill, 'onAttackAfterEffect')
    .mockImplementation((_, { stance }) => asked.push(`${stance}`));
  const fightParams = fighter.controller.getFightParamsFromPool();
  fightParams.attackSource = fighter;
  fighter.elementalAttackProcess(target, fightParams);
  // The prototype is shared with the other tests, so its own method has to come back.
  answer.mockRestore();
  // Each blow deals 100 × (1 − 0.5) = 50, and there are three: the first and one for each of the
  // two answers.
  expect([target.hp, after.mock.calls.length]).toEqual([1000 - 3 * 50, 3]);
  // The entry cut off is the id that the hook before the attack pushed, once for all three blows.
  // The empty answer keeps the first blow's missing stance; the other one replaces it with 5.
  expect(asked.slice(1)).toEqual(['undefined', 'undefined', '5']);
});

test.each([
  { name: 'removed', end: (fighter: SampleFighter) => fighter.removeEntry('a') },
  { name: 'cleared', end: (fighter: SampleFighter) => fighter.clearEntries() },
])('a skill that reads its own attribute as it begins and ends gives its bonus until $name', ({ end }) => {
  class Reader extends Probe {
    seen = 0;
    override onSetParam() {
      // This runs before the skill is stored, so the value computed here lacks its own bonus and
      // must not stay cached.
      this.seen = this.actor.ATTACK;
    }
    override onActiveChange() {
      this.seen = this.actor.ATTACK;
    }
  }
  SkillSystem.registerSkillClass('Probe', Reader);
  const fighter = fighterWith({ a: { params: ['0.5'] } });
  expect(fighter.ATTACK).toBe(150);
  end(fighter);
  expect(fighter.ATTACK).toBe(100);
});

test('a hero keeps where his attributes come from, anew at every computation', () => {
  const fighter = fighterWith({ a: { params: ['0.5'] }, b: { params: ['0.25'] } });
  // Set before the first reading, because the traces are kept for this category.
  fighter.category = 'ROLE';
  expect([fighter.damage, fighter.DEFENSE]).toEqual([175, 18.75]);
  fighter.removeEntry('a');
  expect([fighter.damage, fighter.DEFENSE]).toEqual([125, 12.5]);
  // Only b is left: the traces are replaced at each computation, not added to, so the readings
  // above have to come first.
  expect(fighter.attributeTraces.get('ATTACK')).toEqual({ adds: [['b', 25]], factors: [] });
  expect(fighter.attributeTraces.get('DEFENSE')).toEqual({ adds: [], factors: [['b', 1.25]] });
});
