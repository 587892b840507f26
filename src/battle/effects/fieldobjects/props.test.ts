/*
 * Tries the battle props on a small sample field with a hero and monsters placed by hand. Setup
 * registers the classes and supplies just the table rows these props need; `place` then puts a
 * prop down with chosen parameters, and the tests step the field and look at hits, debuffs and
 * lifetimes. Positions are picked near the edges of the ranges, so a changed size or scale tends
 * to show up here.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { type SampleField, sampleField } from '../../../../tests/support/sampleField';
import { GameController } from '../../runtime/GameController';
import { BuffBase } from '../BuffBase';
import { BuffSystem } from '../BuffSystem';
import { DebuffFrostbite } from '../buffs/DebuffFrostbite';
import { DebuffSlow } from '../buffs/DebuffSlow';
import { DuBaoGuoShi } from './DuBaoGuoShi';
import { FengBaoQiZhi } from './FengBaoQiZhi';
import { JiDongBaoDan } from './JiDongBaoDan';
import { LeiZhouFu } from './LeiZhouFu';
import type { PropObject, PropSkill } from './PropObject';
import { RongYanMoPing } from './RongYanMoPing';
import { YanWuDan } from './YanWuDan';
import { ZhiYuTuTeng } from './ZhiYuTuTeng';
import { ZU_ZHOU_WA_WA_STATE, ZuZhouWaWa } from './ZuZhouWaWa';

/**
 * The keys are the names under which the classes are registered, and `place` passes the same names
 * to the battle.
 */
const CLASSES = {
  prop_4: RongYanMoPing,
  prop_5: JiDongBaoDan,
  prop_6: DuBaoGuoShi,
  prop_7: LeiZhouFu,
  prop_8: YanWuDan,
  prop_10: ZuZhouWaWa,
  prop_14: ZhiYuTuTeng,
  prop_15: FengBaoQiZhi,
};

/**
 * The uuid differs from the id on purpose of lookup: `holds` asks the buff system by uuid.
 */
const buff = (id: string, logic = 'PLAIN', params: string[] = []) => ({
  id,
  uuid: `${id}.uuid`,
  logic,
  params,
});

let field: SampleField;
beforeEach(() => {
  // Keeps the output quiet; the curse doll, for one, logs each blow it takes.
  for (const kind of ['log', 'error'] as const) vi.spyOn(console, kind).mockImplementation(() => {});
  for (const [key, type] of Object.entries(CLASSES)) GameController.registerLinkActorClass(key, type);
  for (const type of [BuffBase, DebuffFrostbite, DebuffSlow]) BuffSystem.registerBuffClass(type.name, type);
  const buffs = [
    buff('DebuffAcidSlow', 'SLOW'),
    buff('DebuffSmokeInjuredIncrease'),
    buff('DebuffEndFreezeHurtIncrease'),
    buff('DebuffFrostbite', 'FROST', ['0', '0', '0', '5', '5', '0.3', '2']),
  ];
  // Built anew for each test, after the classes are registered, so no monster or buff is carried
  // over.
  field = sampleField({
    prefabs: ['prop4', 'prop6', 'prop10', 'prop14', 'prop15'].map((name) => `game/effProp/${name}`),
    tables: {
      entry: Object.fromEntries(buffs.map((row) => [row.id, row])),
      entry_logic: {
        SLOW: { id: 'SLOW', script: 'DebuffSlow' },
        FROST: { id: 'FROST', script: 'DebuffFrostbite' },
        PLAIN: { id: 'PLAIN', script: 'BuffBase' },
      },
      standard_abnormal_debuff_db: { FROSTBITE: { id: 'FROSTBITE', entryId: 'DebuffFrostbite' } },
      zu_zhou_wa_wa_hurt_count_db: { BOSS: { count: 3 }, PET: { count: 0 } },
      role_attribute_db: { 1: { attributeId: 'HP', defaultValue: 1 }, 2: { attributeId: 'PARRY' } },
    },
  });
});

/** The object of a prop whose skill has these parameters, at (x, 0). */
function place<T>(prop: keyof typeof CLASSES, params: number[], x = 0, skill: Partial<PropSkill> = {}): T {
  const propSkill: PropSkill = {
    entryId: 'prop entry',
    params: params.map(String),
    bStrengthen: false,
    bCopy: false,
    // A copied prop therefore deals 1 + 0.5 = 1.5 times the damage.
    getCopyDamageRatio: () => 0.5,
    getCopyRecoverRatio: () => 0.5,
    ...skill,
  };
  return field.battle.addProp(field.hero, { x, y: 0 }, prop, propSkill) as T;
}

/**
 * A fighter who never had the buff counts as not holding it, the same as one whose buff has ended.
 */
const holds = (entry: string, ...fighters: { buffSystem: BuffSystem }[]) =>
  fighters.map(({ buffSystem }) => buffSystem.getBuff(`${entry}.uuid`)?.bAlive ?? false);

/**
 * Places 0 to 6 hold the plain values; 7, 8 and 9 multiply the blast's ratio, the blast's size and
 * the ground's size when the bottle is strengthened.
 */
const LAVA = [100, 50, 2, 0.5, 2.5, 4, 0.5, 3, 2, 2];

// Strengthened, the blast is 2 * 3 = 6 and its size 100 * 2 = 200, which takes in the monster at
// 150, while the ground's ratio stays 0.5. Copied, all blows grow by half: 3, then 0.75 twice.
test.each([
  { name: 'plain', skill: {}, factors: [2, 0.5, 0.5], far: 0 },
  { name: 'strengthened', skill: { bStrengthen: true }, factors: [6, 0.5, 0.5], far: 1 },
  { name: 'copied', skill: { bCopy: true }, factors: [3, 0.75, 0.75], far: 0 },
])('a $name lava bottle blasts, then burns for its time', ({ skill, factors, far }) => {
  // Replaced so that no real burn adds hits of its own to the list checked below.
  const burn = vi.spyOn(field.hero, 'addAbnormalDebuffToEnemy').mockImplementation(() => {});
  const [inside, outside] = [field.addMonster(30, 0), field.addMonster(150, 0)];
  const lava = place<PropObject>('prop_4', LAVA, 0, skill);
  field.step(2);
  expect(field.hitsOf(inside, outside)).toEqual([1, far]);
  // The 4 layers come from parameter 5 of the bottle.
  expect(burn.mock.calls[0]).toEqual(['BURN', inside, 4]);
  field.step(160);
  expect(inside.hits.map(({ factor }) => factor)).toEqual(factors);
  expect(inside.hits[0]).toMatchObject({
    by: 'role',
    key: 'prop entry',
    origin: 'MOLY_BALL',
    element: 'FIRE',
  });
  expect(lava._bDestoryed).toBe(true);
});

test('acid slows who stands in it, and no longer', () => {
  const [stays, leaves] = [field.addMonster(0, 0), field.addMonster(40, 0)];
  place('prop_6', [60, 60, 1, 0.1, 3, 0.4, 0, 0]);
  field.step(10);
  // Slowed monsters go at 60 instead of 100; full speed must return both on leaving the acid and
  // when the acid is over.
  expect([stays.SPEED, leaves.SPEED]).toEqual([60, 60]);
  leaves.setPosition(500, 0);
  field.step(2);
  expect([stays.SPEED, leaves.SPEED]).toEqual([60, 100]);
  field.step(200);
  expect(stays.SPEED).toBe(100);
});

test('two clouds of smoke share one debuff; leaving one of them loses it for a moment only', () => {
  const monster = field.addMonster(0, 0);
  field.hero.hp = 1000;
  const heal = vi.spyOn(field.hero, 'recoverHp');
  place('prop_8', [100, 3, 0.2, 0.1, 1], -60);
  place('prop_8', [200, 3, 0.2, 0, 0], 60);
  field.step(10);
  // Now 210 from the first cloud, whose size is 100, but 90 from the second, whose size is 200.
  // The first ends the shared debuff and the second gives it back, which is why a few steps pass
  // before the check.
  monster.setPosition(150, 0);
  field.step(3);
  expect(holds('DebuffSmokeInjuredIncrease', monster)).toEqual([true]);
  field.step(120);
  // Both healings come from the first cloud; the second has a recover ratio of 0 and never heals.
  expect(heal.mock.calls).toEqual([[9900], [9900]]);
  field.step(60);
  expect(holds('DebuffSmokeInjuredIncrease', monster)).toEqual([false]);
});

test('a freeze bomb makes the end of the freeze worse for whom it froze', () => {
  const [fresh, frozen] = [field.addMonster(0, 0), field.addMonster(20, 0)];
  frozen.setFreezeDuration(5);
  const bomb = place<JiDongBaoDan>('prop_5', [100, 1, 0, 5, 0.3]);
  field.step(3);
  expect([fresh.freezeDuration, frozen.freezeDuration]).toEqual([2, 5]);
  // The monster that was already frozen keeps its 5 seconds and gets no debuff, as the bomb did
  // not freeze it.
  expect(holds('DebuffEndFreezeHurtIncrease', fresh, frozen)).toEqual([true, false]);
  field.step(32);
  expect(bomb._bDestoryed).toBe(true);
});

test.each([
  { name: 'stuns', freeze: 0, calls: 1 },
  { name: 'leaves a longer freeze alone', freeze: 5, calls: 0 },
])('a thunder charm $name', ({ freeze, calls }) => {
  const monster = field.addMonster(0, 0);
  monster.freezeDuration = freeze;
  const stun = vi.spyOn(field.hero, 'addControlToEnemy').mockReturnValue(true);
  // A chance of 1, a base time of 2 and an extra 1 per layer. The monster has no electrify layers,
  // so the stun is 2 seconds, shorter than the freeze of 5 in the second case.
  place('prop_7', [100, 1, 1, 2, 1]);
  field.step(2);
  expect(stun.mock.calls).toEqual(Array(calls).fill(['VERTIGO', monster, 2]));
});

test('a flag knows who stands in it, up to its edge', () => {
  const flag = place<FengBaoQiZhi>('prop_15', [150, 0, 2]);
  // The first monster stands past 150 and still counts as inside; vertically the edge lies between
  // 49 and 51.
  const [inside, outside] = [field.addMonster(170, 49), field.addMonster(0, 51)];
  expect(flag.getEnemiesInRange()).toEqual([inside]);
  expect([flag.isActorInRange(inside), flag.isActorInRange(outside)]).toEqual([true, false]);
  field.step(125);
  expect(flag._bDestoryed).toBe(true);
});

test('the curse doll draws monsters, counts their blows and explodes', () => {
  const { battle, hero } = field;
  // The doll reaches about 167 to either side, so 130 is drawn and 250 is not.
  const [near, far] = [field.addMonster(130, 0), field.addMonster(250, 0)];
  const doll = place<ZuZhouWaWa>('prop_10', [100, 9, 5, 2, 120, 0, 1, 1, 1.5], 0, { bStrengthen: true });
  field.step(30);
  // 5 blows times 1.5 are 7.5, cut to 7.
  expect([doll.hp, doll.getFSMState()]).toEqual([7, ZU_ZHOU_WA_WA_STATE.wait]);
  expect([near, far].map((monster) => battle.findRole(monster as never))).toEqual([doll, hero]);

  const blow = (category: 'BOSS' | 'MONSTER' | 'PET') => {
    near.category = category;
    const params = battle.getFightParamsFromPool();
    params.attackSource = near;
    // A huge attack value shows that damage plays no part in what the doll loses.
    params.attackValue = 1e6;
    doll.getHit(near, params);
    return doll.hp;
  };
  // From 7: a boss costs 3, a monster has no row and costs 1, a pet costs 0, and the second boss
  // blow takes the last 3.
  expect([blow('BOSS'), blow('MONSTER'), blow('PET'), blow('BOSS')]).toEqual([4, 3, 3, 0]);
  field.step(3);
  // The blows ended the wait long before its 9 seconds; the explosion reaches the near monster
  // alone.
  expect(field.hitsOf(near, far)).toEqual([1, 0]);
  expect(near.hits[0]).toMatchObject({ by: 'role', factor: 2, origin: 'DOLL', element: undefined });
  // Leaves time for the closing clip, after which the doll destroys itself.
  field.step(60);
  expect(doll._bDestoryed).toBe(true);
});
