/*
 * Pins down how condition texts are parsed and evaluated, odd spellings included. A fixed player
 * state is put into links before each test, so the default resolver has something to read; one
 * test passes its own resolver instead to watch the order of evaluation.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { links } from '../core/links';
import { Condition } from './Condition';
import { _AutoExportDb_init } from './db';
import { EXPRESSION } from './EXPRESSION';
import { readTables } from './tableStore';

const holds = (text?: string | null) => Condition.tryAnalysisCondition(text);

beforeEach(() => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  vi.spyOn(console, 'log').mockImplementation(() => {});
  // isPlayMethodUnlocked evaluates a condition itself, so a condition also runs inside another one
  // here.
  Object.assign(links, {
    mgrRole: {
      getLevel: () => 16,
      isOverProfession: () => undefined,
      getProfessionCategory: () => undefined,
    },
    mgrVip: { getVipLevel: () => 3 },
    mgrProp: { isUnlock: (id: string) => id === 'prop_4' },
    mgrItems: { getItemAmount: (id?: string) => (id === '1001' ? 5 : 0) },
    mgrGameStage: { getKillMonsterType: () => 'BOSS', isStagePassed: (id: number) => id < 3 },
    mgrElementDungeons: { getCurLevel: () => 0 },
    mgrPlayMethod: { isPlayMethodUnlocked: () => holds('VIP_LEVEL>=3') },
  });
});
afterEach(() => vi.restoreAllMocks());

// Each row gives the expected answer, then the texts. '10-3-2==7' holds because the third piece is
// dropped, and '8/2+2==10' because the plus cuts first and '8/2' is then read as 8.
test.each<[boolean, ...(string | null)[]]>([
  [true, null, ''],
  [false, 'NO_SUCH_NAME', 'constructor', 'toString', '0', '""', 'True', '||', 'ROLE_LEVEL>=&&', '0||&&'],
  [true, '1', 'TRUE', '"a"', '.5', '-5<0', '12abc==12', ' 7==7'],
  [true, '1||0&&0', '0&&0||1', '[1||0]&&1', '[ROLE_LEVEL>=16]', '0||0||1', '[1]&&[0||1]'],
  [true, '["🔥"]=="🔥"'],
  [false, '[1||1]&&0', '0||1&&0', '[1||0&&0]&&0'],
  [true, '10-3-2==7', '8/2+2==10', '8/2*2==4', '7%4==3', '2*3==6', '"a"+1=="a1"', '1/0>9999'],
  [true, 'ROLE_LEVEL+5>20', 'ROLE_LEVEL>= 16', 'ROLE_LEVEL!=3', '"b">"a"', '"x"!=1', 'ROLE_LEVEL>='],
  [false, 'ROLE_LEVEL=16', '!0', '!IS_PROP_UNLOCK(prop_4)', 'ROLE_LEVEL >=16', '"x"==1', '0/0==0/0'],
  [
    true,
    '[ROLE_LEVEL>=30||VIP_LEVEL>=3]&&IS_PROP_UNLOCK(prop_4)',
    'ITEM_AMOUNT(1001)',
    'B_MAIN_STAGE_PASS(2)',
  ],
  [true, 'CUR_KILL_MONSTER_TYPE=="BOSS"', 'IS_METHORD_UNLOCK(PET)', 'IS_METHOD_UNLOCK(PET)&&VIP_LEVEL==3'],
  [false, 'ITEM_AMOUNT()', 'ITEM_AMOUNT', 'ITEM_AMOUNT(1, 2)', 'IS_METHORD_UNLOCK(constructor)'],
  [false, 'ELEMENT_STAGE_ID>0', 'PROFESSION_OVER(x)', 'PROFESSION_CATEGORY', 'RANDOM(a,1)<1'],
])('%s', (expected, ...conditions) => {
  readTables({ element_dungeons_db: { rule: 'm', name: '元素', datas: {}, fieldName_2_type: {} } });
  _AutoExportDb_init();
  // Gathers the texts that answer otherwise, so a failure names them instead of only saying false.
  const wrong = conditions.filter((text) => holds(text) !== expected);
  expect(wrong).toEqual([]);
});

test('both sides are always evaluated, by the resolver that was given', () => {
  const asked: string[] = [];
  const resolver = (operand: string) => {
    asked.push(operand);
    return 1;
  };
  // A is already true, yet B to E are still asked, from left to right.
  expect(Condition.tryAnalysisCondition('A||[B>C-D]&&E', resolver)).toBe(true);
  expect(asked).toEqual(['A', 'B', 'C', 'D', 'E']);
});

test('random operands', () => {
  vi.spyOn(Math, 'random').mockReturnValue(0.99);
  // With the draw fixed at 0.99 the result is 1 + 0.99 * 100 = 100; the next line expects a whole
  // number with the upper end included.
  expect(EXPRESSION.getAttriValueById('RANDOM(1,101)')).toBeCloseTo(100);
  expect(EXPRESSION.getAttriValueById('GRANDOM(1,3)')).toBe(3);
  expect([EXPRESSION.isAttributeLegal('X(1'), EXPRESSION.isAttributeLegal('X(1,,2)')]).toEqual([false, true]);
  // The empty middle parameter keeps its place instead of being dropped.
  expect(EXPRESSION._analysicKey('X(1,,2)').params).toEqual(['1', '', '2']);
});
