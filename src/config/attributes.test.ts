/*
 * Checks how attribute values and description templates become text, and how the enumerations,
 * hurt tests and debug switches of Const behave. The first test fills the shared table store with
 * a small attribute table, one plain and one percentage row, and needs no asset load.
 */
import { expect, test, vi } from 'vitest';
import {
  calcAvoidance,
  convertDesc,
  game_getAttributeName,
  game_getAttributeValueDesc,
  game_getAttributeValueDescC,
} from './attributes';
import { ABNORMAL_STATE, Const, DETECTION_GROUP, HURT_TYPE, isAbnormalHurt, isNormalHurtType } from './Const';
import { _AutoExportDb_init } from './db';
import { readTables } from './tableStore';

test('how attributes are shown', () => {
  readTables({
    role_attribute_db: {
      rule: 'm',
      name: '属性',
      datas: { HP: { name: '生命', bPercent: false }, PARRY: { name: '格挡', bPercent: true } },
      fieldName_2_type: {},
    },
  });
  // Runs after readTables, the same order as in loadDb.
  _AutoExportDb_init();
  // Rounding goes down, not towards zero: -15.5 becomes -16, and -0.155 becomes -1.
  expect(['PARRY', 'HP'].map((id) => game_getAttributeValueDesc(id, -0.155))).toEqual(['-16%', '-1']);
  // 100 * 0.29 is slightly below 29 in floating point, so a plain floor would give 28.
  expect(game_getAttributeValueDesc('PARRY', 0.29)).toBe('29%');
  expect(game_getAttributeValueDescC('HP', 0)).toBe('生命+0');
  expect(game_getAttributeValueDescC('PARRY', -0.125, '#a63229')).toBe('格挡[color=#a63229]-12.5%[/color]');
  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  expect([game_getAttributeName('X'), game_getAttributeValueDesc('X', 1)]).toEqual([null, '']);
  // One report for each of the two lookups of the absent id.
  expect(error).toHaveBeenCalledTimes(2);
  // The base is raised to 1, giving 1 / (1 + 1).
  expect(calcAvoidance(1, -3)).toBe(0.5);
});

test('description templates', () => {
  // Places count from 1; without a decimals part, 25.5 is rounded to 26.
  expect(convertDesc('[1_p[1]] [2_f[2]] [2] [1_p]', [0.255, 3])).toBe('25.5% 3.00 3 26%');
  // The closing bracket is optional, so "[2" alone is replaced.
  expect(convertDesc('plain [2 text', [0, 3])).toBe('plain 3 text');
});

test('enumerations and switches', () => {
  expect([DETECTION_GROUP[1000], DETECTION_GROUP[5]]).toEqual(['ROLE', undefined]);
  expect(HURT_TYPE.ZONG_JI_LEI_BAO).toBe('ZHONG_JI_LEI_BAO');
  expect(Object.keys(ABNORMAL_STATE)[4]).toBe('DU_SU_BIAO_JI');
  expect([isAbnormalHurt(['EXPLOSIVE']), isAbnormalHurt(['NORMAL', 'BURN'])]).toEqual([false, true]);
  expect([isNormalHurtType('BAI_GUI'), isNormalHurtType('POISON')]).toEqual([true, false]);
  expect(Const.DETECTION_DEBUG).toBe(false);
  Const.DETECTION_DEBUG = true;
  expect([Const.DETECTION_DEBUG, Const.FIGHT_LOG_DEBUG]).toEqual([true, false]);
});
