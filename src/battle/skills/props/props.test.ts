/*
 * Checks props that work on the hero himself or on those around him, by health, mana, shield and
 * the factors added to blows. heroWith builds the battle, writes the test's parameters into the
 * entry and returns use and pass. Many tests call the skill system's hooks with a record from the
 * battle's pool and read what the props put into it, so no real blow is needed. Expected values
 * follow from the parameter list, 1000 HP and 100 MP.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { foe, heroBattle, heroOf } from '../../../../tests/support/heroBattle';
import { run, STEP } from '../../../../tests/support/plainBattle';
import { fixDraws } from '../../../../tests/support/sampleFighter';
import { db } from '../../../config/db';
import type { FightParams } from '../../actors/fight/FightParams';
import { _ActorClassRegister } from '../../registry/_ActorClassRegister';
import type { PropLanPing } from './PropLanPing';
import type { SkillPropBase } from './SkillPropBase';

beforeEach(() => {
  // Restoring comes before the muting, which it would otherwise undo.
  vi.restoreAllMocks();
  for (const method of ['log', 'warn', 'error'] as const)
    vi.spyOn(console, method).mockImplementation(() => {});
  _ActorClassRegister.init();
});

/** A hero of 1000 HP and 100 MP far from his foes; `params` replace those of the first entry. */
function heroWith(entryIds: string[], params?: (string | number)[], foes = [foe(600)]) {
  const battle = heroBattle({ foes, foeAttributes: { HP: 1e6 } });
  // This 6 counts steps, not seconds; pass below converts seconds.
  run(battle, 6);
  // The entry must be changed before createEntries makes the skill from it. The numbers are stored
  // as strings, like the other parameters.
  if (params) db.get_from_entry(entryIds[0])!.params = params.map(String);
  const hero = heroOf(battle);
  hero.createEntries(entryIds);
  // A huge gap keeps the hero from attacking by himself, so just the test's own calls have an
  // effect.
  hero.attackGap = 1e9;
  const skill = hero.skillSystem.getSkillByEntryId<SkillPropBase>(entryIds[0])!;
  // The flags are set anew for each use, so a strengthened or copied use does not carry over to
  // the next.
  const use = (bStrengthen = false, bCopy = false) => {
    skill.setPropParams(bStrengthen, bCopy);
    skill.triggerSkill();
  };
  const pass = (seconds: number) => void run(battle, Math.round(seconds / STEP));
  return { battle, hero, skill, use, pass };
}

describe('a copy', () => {
  // The star of a copy is the lower of the two levels: 5 with page 3 gives 3, 2 with page 3 gives
  // 2.
  test.each([
    { name: 'of a better prop has the star of the blank page', own: 5, page: 3, star: 3 },
    { name: 'of a worse prop has its own star', own: 2, page: 3, star: 2 },
  ])('$name', ({ own, page, star }) => {
    const { skill } = heroWith([`PropXuePingLv${own}`, `PropKongBaiShuYeLv${page}`]);
    const ratios = () => [skill.params[0], skill.getCopyRecoverRatio(), skill.getCopyDamageRatio()];
    const ratioAt = (level: number) => db.get_from_entry(`PropXuePingLv${level}`)!.params[0];
    expect(ratios()).toEqual([ratioAt(own), 0, 0]);
    skill.setPropParams(false, true);
    // The extra ratios go by the level of the page even when the prop keeps its own star: 0.02 * 3
    // = 0.06 in both rows.
    expect(ratios()).toEqual([ratioAt(star), 0.02 * page, 0.02 * page]);
    skill.setPropParams(false, false);
    expect(ratios()).toEqual([ratioAt(own), 0, 0]);
  });

  test('without a blank page is an ordinary use', () => {
    const { skill } = heroWith(['PropXuePingLv5']);
    const { params } = skill;
    skill.setPropParams(false, true);
    expect([skill.params, skill.getCopyRecoverRatio()]).toEqual([params, 0]);
  });
});

describe('the blood vial', () => {
  // At once 0.2 of 1000 HP, then two ticks of 0.01: 100 + 200 + 20 = 320. Strengthening multiplies
  // just the first part by 1.5. A copy with a page of level 10 adds 0.2 to both: 240, then two
  // ticks of 12, which makes 364.
  test.each([
    { name: 'heals at once and then every second', flags: [], hp: 300, later: 320 },
    { name: 'strengthened heals more at once', flags: [true], hp: 400, later: 420 },
    { name: 'copied heals more each time', flags: [false, true], hp: 340, later: 364 },
  ])('$name', ({ flags, hp, later }) => {
    const params = [0.2, 0.01, 2, 0.5, 1.5];
    // The page is far above the vial's level 1, so the copy keeps star 1 and with it the
    // parameters set here.
    const { hero, use, pass } = heroWith(['PropXuePingLv1', 'PropKongBaiShuYeLv10'], params);
    hero.hp = 100;
    use(...flags);
    expect(hero.hp).toBeCloseTo(hp);
    pass(5);
    expect(hero.hp).toBeCloseTo(later);
  });

  test('turns healing beyond the hero’s health into a shield, used or not', () => {
    // The vial is never used. Of 300 healing 100 fill the health, and half of the remaining 200
    // becomes the shield.
    const { hero } = heroWith(['PropXuePingLv1'], [0, 0, 0, 0.5]);
    hero.hp = 900;
    hero.recoverHp(300);
    expect([hero.hp, hero.getShield()]).toEqual([1000, 100]);
  });
});

test('the emergency barrier shields and weakens blows while it lasts', () => {
  const { hero, battle, use, pass } = heroWith(['PropYingJiPingZhangLv1'], [0.2, 0.01, 2, 0.25, 1.5]);
  // Asks the hook with a fresh record each time, so factors of an earlier call cannot mix in.
  const factors = () => {
    const blow = battle.getFightParamsFromPool();
    hero.skillSystem.onHitBeforeEffect(hero, blow);
    return blow.hitFactors.map(({ v, bStright }) => [v, bStright]);
  };
  expect(factors()).toEqual([]);
  use(true);
  // The shield is 0.2 * 1000 * 1.5 = 300, and the blow is weakened to 1 - 0.25 = 0.75.
  expect([hero.getShield(), factors()]).toEqual([expect.closeTo(300), [[0.75, true]]]);
  pass(2.5);
  // Two ticks of 10 have joined the shield, which outlasts the weakening.
  expect([hero.getShield(), factors()]).toEqual([expect.closeTo(320), []]);
});

test('the blue vial’s discount waits for the next prop, however long', () => {
  const { hero, skill, use, pass } = heroWith(['PropLanPingLv1'], [0.2, 0, 1, 0.1, 1.5]);
  const vial = skill as unknown as PropLanPing;
  hero.mp = 10;
  use();
  expect(hero.mp).toBeCloseTo(30);
  pass(3);
  // Three seconds later the price is still 50 * (1 - 0.1) = 45. It is useReduceNextPropMpCost that
  // marks the discount as spent.
  expect(vial.getNextPropMpCost(50)).toBe(45);
  vial.useReduceNextPropMpCost();
  expect(vial.getNextPropMpCost(50)).toBe(50);
});

test('the guidance takes health for strength, and more strength for lost health', () => {
  const params = [0.2, 0.1, 2, 0.1, 0.5, 0.01, 0.2, 0.02, 2];
  const { battle, hero, use, pass } = heroWith(['PropGuiShenYinLv1'], params);
  // Lists both critical attributes and then one value for each factor, so a list of two means that
  // no factor was added.
  const strength = () => {
    const blow = battle.getFightParamsFromPool();
    hero.skillSystem.onAttackBeforeEffect(hero, blow);
    return [hero.CRITICAL_RATIO, hero.CRITICAL_DAMAGE, ...blow.factors.map(({ v }) => v)];
  };
  expect(strength()).toEqual([0, 0]);
  use();
  expect([hero.hp, hero.getShield()]).toEqual([800, 200]);
  // 0.2, 20 % paid and 20 % lost.
  expect(strength()).toEqual([0.1, 0.5, expect.closeTo(0.2 + 0.4 + 0.2)]);
  // One tick takes 0.1 of the health he has left: 800 - 80 = 720.
  pass(1.01);
  expect(hero.hp).toBeCloseTo(720);
  use(true);
  // The second use pays 0.2 of 720, which is 144 or 14 whole percent. That leaves 576, so 424 or
  // 42 whole percent are lost. Strengthening doubles the sum: 2 * 0.9 = 1.8.
  expect(strength()[2]).toBeCloseTo(2 * (0.2 + 0.02 * 14 + 0.01 * 42));
  pass(2.5);
  expect(strength()).toEqual([0, 0]);
});

describe('the frost whetstone', () => {
  test.each<{ name: string; blow: Partial<FightParams>; bSkills?: boolean; elements: string[] }>([
    { name: 'turns a basic blow to ice', blow: { hurtTypes: ['NORMAL'] }, elements: ['ICE'] },
    { name: 'leaves a skill alone', blow: { hurtTypes: [], skillType: 'BASE' }, elements: [] },
    { name: 'turns a skill when it may', blow: { skillType: 'BASE' }, bSkills: true, elements: ['ICE'] },
    {
      name: 'makes nothing twice as icy',
      blow: { hurtTypes: ['NORMAL'], attackAttributeTypes: ['ICE'] },
      elements: ['ICE'],
    },
  ])('$name', ({ blow, bSkills = false, elements }) => {
    const params = [3, 0.2, bSkills ? 1 : 0, 0.5, 1.5, 2];
    const { battle, hero, use, pass } = heroWith(['PropHanShuangDiShiLv1'], params);
    const target = battle.enemies.items[0];
    const draws = fixDraws(battle, {}, 0);
    const strike = () => {
      // The row is cloned because Object.assign would share its arrays with the record, and the
      // hook adds to them.
      const record = Object.assign(battle.getFightParamsFromPool(), structuredClone(blow));
      hero.skillSystem.onAttackBeforeEffect(target, record);
      return record;
    };
    use();
    const { attackAttributeTypes, factors } = strike();
    expect(attackAttributeTypes).toEqual(elements);
    expect(factors.map(({ v }) => v)).toEqual(elements.map(() => expect.closeTo(0.3)));
    // An untouched skill takes no draw, while a blow that was ice already takes one and gets its
    // factor without a second ICE.
    expect(draws.filter((name) => name === '寒霜砥石')).toHaveLength(elements.length);
    pass(6.1);
    expect(strike().factors).toEqual([]);
  });
});

test('the guardian’s horn shields and strikes all round, hardest with its last pulse', () => {
  const params = [0.1, 220, 1, 3, 5, 2, 0.3, 1, 1];
  // Seen from the hero's place at -600, the first three are all 100 away in x, but the one at y
  // 140 is out of reach and must never be struck.
  const near = [foe(-500, 0), foe(-500, 100), foe(-500, 140), foe(600)];
  const { battle, hero, use, pass } = heroWith(['PropBingShuangShouHuHaoJiaoLv1'], params, near);
  hero.setPosition(-600, 0);
  fixDraws(battle, { 冰霜守护号角: 0.5 });
  const hits = vi.spyOn(hero, 'elementalAttackProcess');
  const layers = vi.spyOn(hero, 'addAbnormalDebuffToEnemy');
  const factors: number[] = [];
  // The mock reads the factor before it gives the record back to the pool, where it may be reused.
  hits.mockImplementation((target, record) => {
    factors.push(record.factors[0].v);
    expect([target?.y === 140, record.attackAttributeTypes]).toEqual([false, ['ICE']]);
    battle.putFightParams(record);
  });
  use();
  pass(4);
  // Three pulses strike two foes each: factor 1 twice, then 5.
  expect(factors).toEqual([1, 1, 1, 1, 5, 5]);
  expect(hero.getShield()).toBeCloseTo(300);
  // Six blows bring just two calls for frostbite, with two layers each.
  expect(layers.mock.calls.map(([state, , count]) => [state, count])).toEqual([
    ['FROSTBITE', 2],
    ['FROSTBITE', 2],
  ]);
});
