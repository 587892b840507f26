import { beforeEach, expect, test } from 'vitest';
import { loadSampleContent } from '../../tests/support/sampleContent';
import { db } from '../config/db';
import type { RoleState } from '../role/RoleState';
import { objectionToAscending } from './ascension/ascensionRules';
import * as ring from './elements/ringRules';
import * as station from './elements/stationRules';
import { newPet, type PetData, type PetParam, refOf } from './PetData';
import { petAttributes, petEntryIdsOf } from './petSums';
import { fullLearnCostOf, hasRoomToLearn } from './skills/skillRules';
import { releaseReturnsOf, summed } from './stars/starRules';

/**
 * Gives each pet made here its own uuid, so that two pets of the same kind stay apart.
 */
let uuids = 0;
const pet = (traits: Partial<PetParam> = {}, petId = 'pet_1') =>
  newPet(petId, { uuid: ++uuids, quality: 5, talentId: 'SkillPetChiHuan', ...traits });
const skill = (name: string, lock = false) => ({ id: `pet_skill_${name}`, quality: 3, lock });

interface Holdings {
  pets?: PetData[];
  follower?: PetData;
  items?: Record<string, number>;
  station?: station.StationSlots;
}

/**
 * Only what a test names is there; an item that isn't listed has the amount 0. record answers the
 * same data whatever name it is asked for, and holds always says yes, so no test here can show a
 * refusal that rests on holds.
 */
function roleWith({ pets = [], follower, items = {}, station: eleMergeData }: Holdings): RoleState {
  return {
    record: () => ({ followPetData: follower && refOf(follower), eleMergeData }) as never,
    accountRecord: () => ({ vipLevel: 1 }) as never,
    itemsOf: (itemId) => pets.filter((one) => one.itemId === itemId),
    amountOf: (itemId) => items[itemId] ?? 0,
    holds: () => true,
    nowS: () => 0,
  };
}

// The release test writes into table rows, so the others rely on this load to start from the
// sample values.
beforeEach(loadSampleContent);

test('a pet gives its talent, its ascensions, the combo of a full ring, and each element by its count', () => {
  // The ring holds three of kind 2 and two of kind 4. The single elements are expected by kind, 2
  // before 4, although a 4 comes first in the ring.
  expect(petEntryIdsOf(pet({ star: 2, geLv: 2, elements: [4, 2, 2, 4, 2] }))).toEqual([
    'SkillPetChiHuan3_2',
    'SkillPetShengLongJi1',
    'SkillPetShengLongJi2',
    'SkillGongMingDuLei',
    'SkillGongMingBaseDu3',
    'SkillGongMingBaseLei2',
  ]);
  // A star without an entry has the first, and four slots make no combo.
  expect(petEntryIdsOf(pet({ star: 9, elements: [1, 1, 1, 1] }))).toEqual([
    'SkillPetChiHuan3',
    'SkillGongMingBaseBing4',
  ]);
});

test.each([
  [[1, 2, 3, 4, 5], 'SkillGongMingBase1'],
  [[4, 4, 2, 2, 1], 'SkillGongMingDu2'],
  [[3, 3, 3, 1, 5], 'SkillGongMingHuo3'],
  [[5, 5, 5, 5, 1], 'SkillGongMingWu4'],
  [[1, 1, 1, 1, 1], 'SkillGongMingBing5'],
])('the ring %j has the combo %s', (elements, skillId) => {
  // A ring may meet the minimums of several rows; the id expected is that of the fitting row with
  // the highest priority.
  expect(ring.comboOf(elements)?.skillId).toBe(skillId);
});

test('skills count for the pet that follows, and the best ascension of each kind counts once', () => {
  const follower = pet({ skills: [skill('attack', true), skill('critical')] }, 'pet_2');
  // Three pets of one kind, ascended to 2, 4 and 4: only the adds of level 4 may appear, and once.
  // The rapid skill must add nothing, as its pet doesn't follow.
  const others = [pet({ geLv: 2, skills: [skill('rapid')] }), pet({ geLv: 4 }), pet({ geLv: 4 })];
  const ascension = Object.fromEntries(db.get_from_pet_ge_db('pet_1', 4)!.attributeAdds);
  expect(petAttributes(roleWith({ pets: [follower, ...others], follower }))).toEqual({
    ...ascension,
    ATTACK: ascension.ATTACK + 12,
    CRITICAL_RATIO: 0.02,
  });
  // The record still names the follower, but the role no longer owns it, so its skills fall away
  // and the ascension alone is left.
  expect(petAttributes(roleWith({ pets: others, follower }))).toEqual(ascension);
});

test('a release is scaled by star and VIP and rounded up, and gives back souls and a share of the ring', () => {
  // With star scale 1.5 and a VIP bonus of 0.1, the 10 become 10 × 1.5 × 1.1 = 16.5, rounded up to
  // 17.
  db.get_from_pet_quality_db(5)!.release = [['311', 10]];
  db.get_from_pet_up_star_db(1)!.releaseScale = 1.5;
  db.get_from_vip_db(1)!.benefits = [['PET_BREAK_DOWN_RATIO', 0.1]];
  const returns = releaseReturnsOf(roleWith({}), pet({ star: 1, geLv: 2, elementCostNum: 5 }));
  // The last stack is the ring's share, 0.6 × 5 = 3. It stays apart from the 17 of the same item
  // until summed joins them.
  expect(returns.map(Object.values)).toEqual([
    ['311', 17],
    ['321', 2],
    ['311', 3],
  ]);
  // The two stacks of 311 make 17 + 3 = 20. The egg goes in first and is expected last, so the
  // order is tested too.
  expect(summed([{ itemId: 'egg', amount: 1 }, ...returns]).map(Object.values)).toEqual([
    ['311', 20],
    ['321', 2],
    ['egg', 1],
  ]);
});

test('a skill needs a free slot or an unlocked one, and locks add to its price', () => {
  const locked = [skill('attack', true), skill('hp', true)];
  // Both skills are locked, so only a free slot helps: two stars leave none, three stars do.
  expect([2, 3].map((star) => hasRoomToLearn(pet({ star, skills: locked })))).toEqual([false, true]);
  const plain = fullLearnCostOf(pet({ skills: [skill('hp')] }));
  // The price for locks is added behind the plain price, here 2 for two locked skills.
  expect(fullLearnCostOf(pet({ skills: locked }))).toEqual([...plain, ['62', 2]]);
});

test.each([
  [{ quality: 4, star: 4 }, '宠物品质不足！'],
  [{ star: 4 }, '宠物等级不足！'],
  [{ star: 5, geLv: 5 }, '宠物升格等级已达上限！'],
  [{ star: 5, geLv: 1 }, '材料不足！'],
  [{ star: 5 }, undefined],
])('the ascension of %j: %s', (traits, objection) => {
  // The holdings pay for the first ascension, as the last case shows, but not for the one that
  // follows level 1.
  expect(objectionToAscending(roleWith({ items: { 321: 1, 72: 20, 2: 9000 } }), pet(traits))).toBe(objection);
});

/**
 * Level 5 opens the ring of the sample pet, so these cases get past the first check; the case with
 * level 4 doesn't.
 */
const ringOf = (lit: number, lockElementNum: number) =>
  pet({ geLv: 5, elements: Array(lit).fill(1), lockElementNum });
/**
 * Enough for lighting with two locks, at four times the base price, but not with three, at eight
 * times.
 */
const rich = roleWith({ items: { 311: 15 } });

// The checks are functions because this list is built before beforeEach has run; called inside the
// test, they find the tables loaded.
test.each<[() => string | undefined, string | undefined]>([
  [() => ring.objectionToLighting(rich, pet({ geLv: 4 })), '宠物升格等级不足！'],
  [() => ring.objectionToLighting(rich, ringOf(5, 0)), '宠物元素共鸣已达上限！'],
  [() => ring.objectionToLighting(rich, ringOf(3, 3)), '材料不足！'],
  [() => ring.objectionToLighting(rich, ringOf(3, 2)), undefined],
  [() => ring.objectionToLocking(ringOf(5, 3), 3), '最多只能锁定3个格子！'],
  [() => ring.objectionToLocking(ringOf(2, 2), 2), '不能锁定空格子！'],
  [() => ring.objectionToLocking(ringOf(3, 0), 1), '请先锁定第1个格子！'],
  [() => ring.objectionToUnlocking(ringOf(2, 0), 0), '未锁定格子！'],
  [() => ring.objectionToUnlocking(ringOf(4, 2), 1), '请先重置元素环后再解锁！'],
  [() => ring.objectionToUnlocking(ringOf(2, 2), 0), '请先解锁第2个格子！'],
  [() => ring.objectionToResetting(ringOf(0, 0)), '宠物没有元素共鸣！'],
  [() => ring.objectionToResetting(ringOf(2, 2)), '当前无可重置点位！'],
  [() => station.objectionToPutting(rich, '321', 2), '索引无效！'],
  [() => station.objectionToPutting(roleWith({ station: ['322'] }), '321', 0), '该位置已放入材料！'],
  [() => station.objectionToPutting(rich, '311', 0), '不是所需要的材料！'],
  [() => station.objectionToTaking(rich, 1), '该位置没有材料！'],
  [() => station.objectionToFilling(roleWith({ station: ['321'] })), '材料不足！'],
  [() => station.objectionToFilling(roleWith({ station: ['321', '321'] })), '已满！'],
  [() => station.objectionToMerging(roleWith({ station: [null, '321'] })), '缺少材料！'],
  [() => station.objectionToMergingAll(roleWith({ station: ['321'], items: { 326: 1 } })), undefined],
])('ring and station, case %#', (check, objection) => {
  expect(check()).toBe(objection);
});
