/*
 * Checks how single talent entries convert a hero's summed attributes. Each case writes its
 * parameters into a loaded entry, runs the whole pass through mgrEntry, and compares every
 * attribute, changed or not.
 */
import { expect, test, vi } from 'vitest';
import { loadSampleContent } from '../../tests/support/sampleContent';
import { db } from '../config/db';
import { mgrEntry } from './mgrEntry';

const elements = (fire: number, ice: number, electric: number, poison: number) => ({
  FIRE_DAMAGE_INCREASE: fire,
  ICE_DAMAGE_INCREASE: ice,
  ELECTRIC_DAMAGE_INCREASE: electric,
  POISON_DAMAGE_INCREASE: poison,
});

// In the first talent's cases, critical ratio above 0.5 adds to critical damage, and counts double
// above 1: a ratio of 1.2 adds 0.5 + 2 × 0.2 = 0.9. Empty last columns stand for no change, as
// with a parameter that is no number or with negative elements only.
test.each<[string, (number | string)[], Record<string, number>, Record<string, number>]>([
  ['BaoJiZhuanHuan', [0.01, 0.02], { CRITICAL_RATIO: 0.5, CRITICAL_DAMAGE: 1 }, {}],
  ['BaoJiZhuanHuan', [0.01, 0.02], { CRITICAL_RATIO: 0.8, CRITICAL_DAMAGE: 1 }, { CRITICAL_DAMAGE: 1.3 }],
  ['BaoJiZhuanHuan', [0.01, 0.02], { CRITICAL_RATIO: 1.2, CRITICAL_DAMAGE: 1 }, { CRITICAL_DAMAGE: 1.9 }],
  ['ChiHuan', [0.5, 0.2], { RAPID: 1 }, { RAPID: 0.8 }],
  ['CiKeBenNeng', [0.1, 0.2], { RAPID: 1 }, { PARRY: 0.1, RAPID: 1.2 }],
  ['CiKeBenNeng', ['x'], { PARRY: 0.1, RAPID: 1 }, {}],
  ['YingHuaPiFu', [0.5, 0.2], { PARRY: 0.3 }, { PARRY: 0.1 }],
  ['YuanSuTiaoHe', [0.5], elements(0.4, 0.1, 0, -1), elements(0.2, 0.2, 0.2, 0.2)],
  ['YuanSuTiaoHe', [0.5], elements(-1, -2, -3, -4), {}],
  ['YuanSuZhuanJing', [0.1], elements(0.3, 0.3, 0.1, 0.1), elements(0.4, 0.4, 0.1, 0.1)],
  ['YuanSuZhuanJing', [0.1], elements(-1, -1, -1, -1), {}],
])('%s with %j converts %j', (talent, params, before, changed) => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  loadSampleContent();
  const entryId = `SkillPet${talent}1`;
  db.get_from_entry(entryId)!.params = params.map(String);
  const baseData = { ...before };
  // The pass changes baseData in place, hence the copy. The two other entries must neither fail
  // nor alter a value.
  mgrEntry.calcFinalAttributes({ baseData, entryIds: ['unknown', 'SkillTalentQiRen', entryId] });
  // Sums of decimals are compared approximately, but the set of names must match exactly, so a
  // stray attribute fails the case.
  const expected = Object.entries({ ...before, ...changed }).map(([name, v]) => [name, expect.closeTo(v)]);
  expect(baseData).toEqual(Object.fromEntries(expected));
});
