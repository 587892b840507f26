/*
 * Plays casts in sample battles and checks the blows, attributes and hp that come out of the pet
 * skills. The fight helpers return the hero, the foes, the recorded blows and a cast function;
 * params gives a skill its parameters by class name, and entryIds adds skills without numbers. A
 * call of run then moves the battle on by a number of steps.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { run } from '../../../../tests/support/plainBattle';
import { fixDraws } from '../../../../tests/support/sampleFighter';
import { skillFight } from '../../../../tests/support/skillFight';
import { weaponFight } from '../../../../tests/support/weaponFight';
import { fillBlow } from '../../effects/blow';
import type { SkillTalentMoHua } from '../hero/talent/SkillTalentMoHua';
import type { SkillPetShengLongJi5 } from './SkillPetShengLongJi5';

beforeEach(() => {
  for (const method of ['log', 'warn', 'error'] as const)
    vi.spyOn(console, method).mockImplementation(() => {});
});

describe('with the rising dragon', () => {
  // Explosions take half of the hit, and the field repeats them every 0.5 seconds for 1.2 seconds.
  const field = { SkillPetShengLongJi1: [0.5], SkillPetShengLongJi5: [0.5, 1.2] };

  test('the first hit explodes on all near it, and the field repeats that', () => {
    const { battle, foes, blows, cast } = weaponFight('ShengLongJi', {
      at: [[150], [200], [520], [800]],
      entryIds: ['SkillPetShengLongJi2'],
      params: field,
    });
    // Taken before the cast, because blows may wear it down.
    const { toughness } = foes[2];
    cast();
    run(battle, 200);
    const blasts = blows.filter(({ fixDamage }) => fixDamage);
    // One explosion comes from the hit and two from the field, at 0.5 and 1.0 of its 1.2 seconds.
    // The third foe is 370 from the first, inside half the box width of 400; the fourth is 650
    // away.
    expect(foes.map((foe) => blasts.filter(({ target }) => target === foe).length)).toEqual([3, 3, 3, 0]);
    expect([...new Set(blasts.map(({ fixDamage }) => fixDamage))]).toEqual([blows[0].damage / 2]);
    expect(blasts[2].toughness).toBe(toughness);
  });

  test('a new field keeps the running clock, and a new room ends it', () => {
    const { battle, hero, blows, skill } = weaponFight('ShengLongJi', { params: field });
    const start = (damage: number) =>
      skill<SkillPetShengLongJi5>('SkillPetShengLongJi5').tryAddEff({ x: 150, y: 0 }, damage);
    start(100);
    run(battle, 20);
    // 20 steps and 12 more reach the interval of 0.5 seconds together; 12 alone would not. The
    // blast is 100, half of the newer 200.
    start(200);
    run(battle, 12);
    hero.skillSystem.clearAllSkillEff();
    run(battle, 100);
    expect(blows.map(({ fixDamage }) => fixDamage)).toEqual([100]);
  });

  test('anger comes back after the cast has emptied it', () => {
    const { hero, cast } = weaponFight('ShengLongJi', { params: { SkillPetShengLongJi4: [9, 0.3] } });
    hero.anger = 100;
    cast();
    // 0.3 of a limit of 100; the 9 stands where immediatelyRecover does not look.
    expect(hero.anger).toBe(30);
  });
});

test('only the first foe of a dash strike explodes, with the element twice', () => {
  const { battle, blows, cast } = weaponFight('WuYingWuLianZhan', {
    at: [[150], [160]],
    entryIds: ['SkillWeaponWuYingWuLianZhanHuo'],
    params: { SkillPetWuLianZhan5: [9, 0.5] },
  });
  const drawn = fixDraws(battle, { SkillPetWuLianZhan5: 0.5 });
  cast();
  const blasts = blows.filter(({ origin }) => origin === 'PET_WU_LIAN_ZHAN_EXPLOSION');
  // Five explosions with three draws each make 15, and both foes stand in each, which makes 10
  // blasts.
  expect([drawn.filter((name) => name === 'SkillPetWuLianZhan5').length, blasts.length]).toEqual([15, 10]);
  expect(blasts[0]).toMatchObject({ elements: ['FIRE', 'FIRE'], fixDamage: blows[0].damage / 2 });
});

test.each([
  { name: 'at the end of the flash', params: {}, hit: [0] },
  { name: 'and with a mirror image at its start', params: { SkillPetGuiYingShan5: [1] }, hit: [0, 1, 0] },
  { name: 'harder in the demon state', params: {}, hit: [0], demonic: 0.4 },
])('a blast falls $name', ({ params, hit, demonic }) => {
  const { foes, blows, skill, cast } = weaponFight('GuiYingShan', {
    at: [[290], [-295]],
    entryIds: ['SkillTalentMoHua'],
    params: {
      SkillPetGuiYingShan1: [2],
      SkillPetGuiYingShan3: [0.3],
      SkillPetGuiYingShan4: [0.4],
      ...params,
    },
  });
  foes[1].setPosition(-280, 200);
  skill<SkillTalentMoHua>('SkillTalentMoHua').isMoHuaActive = () => !!demonic;
  cast();
  const blasts = blows.filter(({ factors }) => factors.SkillPetGuiYingShan1 === 2);
  expect(blasts.map(({ target }) => foes.indexOf(target as never))).toEqual(hit);
  // The other blows of the flash carry these factors too; outside the demon state the second is
  // absent.
  for (const { factors } of blows)
    expect([factors.SkillPetGuiYingShan3, factors.SkillPetGuiYingShan4]).toEqual([0.3, demonic]);
});

test("a ghost's strike is harder, leaves a debuff and explodes once", () => {
  const { battle, foes, blows, cast } = weaponFight('BaiGuiYeXing', {
    own: [1, 1, 1, 0.4],
    entryIds: ['SkillWeaponBaiGuiYeXingDu', 'SkillPetBaiGuiYeXing2'],
    params: { SkillPetBaiGuiYeXing1: [0.5], SkillPetBaiGuiYeXing4: [0.2] },
  });
  fixDraws(battle);
  cast();
  run(battle, 200);
  // The target is left out of the comparison. Two entries also mean a single explosion, since
  // toMatchObject is strict about array length.
  expect(blows.map(({ target: _, ...blow }) => blow)).toMatchObject([
    { origin: 'BAI_GUI', elements: ['POISON'], factors: { BaiGui: 1, SkillPetBaiGuiYeXing4: 0.2 } },
    { origin: 'BAI_GUI_EXPLOSION', elements: ['POISON'], hurtTypes: [], fixDamage: blows[0].damage / 2 },
  ]);
  expect(foes[0].buffSystem.getBuffByEntryId('DebuffBaiGuiYeXingReduceAttDef')).toBeDefined();
});

test('a second cast of rune power starts the haste anew, and does not double it', () => {
  const { battle, hero, cast } = weaponFight('FuWenZhiLi', {
    params: { SkillPetFuWenZhiLi4: [0.5, 0.25, 2] },
  });
  // 130 steps outlast the 2 seconds, as the last row shows, so the second row, at step 180, holds
  // only because the second cast began them anew.
  const rapids = [90, 90, 40].map((steps, i) => {
    if (i < 2) cast();
    run(battle, steps);
    return [hero.RAPID, hero.CRITICAL_DAMAGE];
  });
  expect(rapids).toEqual([
    [1.5, 0.25],
    [1.5, 0.25],
    [1, 0],
  ]);
});

test.each([
  { talent: 'ChiHuan', category: 'MONSTER', dealt: 150 },
  { talent: 'JuRenShaShou', category: 'WORLD_BOSS', dealt: 150 },
  { talent: 'JuRenShaShou', category: 'ELITE', dealt: 80 },
  { talent: 'XiaoGuiShaShou', category: 'ELITE', dealt: 150 },
  { talent: 'XiaoGuiShaShou', category: 'BOSS', dealt: 80 },
  { talent: 'YingHuaPiFu', category: 'MONSTER', taken: 50 },
  { talent: 'CiKeBenNeng', category: 'MONSTER' },
] as const)('the talent $talent against $category', ({ talent, category, ...row }) => {
  // One list serves every talent: 0.5 more gives 150, a cut of 0.2 gives 80, and YingHuaPiFu reads
  // its 0.5 as a cut and takes 50.
  const { battle, hero, foes } = skillFight({
    params: { [`SkillPet${talent}2_3`]: [0.5, 0.2] },
    foes: { ATTACK: 100 },
  });
  const [foe] = foes;
  foe.category = category;
  fixDraws(battle);
  hero.attackProcess(foe, fillBlow(hero, { origin: 'NORMAL' }));
  foe.attackProcess(hero, fillBlow(foe, {}));
  // A side that the row leaves out must stay at 100, so the talent may not touch it.
  expect({ dealt: foe.HP - foe.hp, taken: hero.HP - hero.hp }).toEqual({ dealt: 100, taken: 100, ...row });
});
