import { beforeEach, expect, test, vi } from 'vitest';
import { CLOTHING_TYPE } from '../../config/Const';
import { _AutoExportDb_init } from '../../config/db';
import { readTables } from '../../config/tableStore';
import { _GameContext } from './_GameContext';
import { _GameContextDebuger } from './_GameContextDebuger';
import type { PlayerSnapShot } from './PlayerSnapShot';

const contextOf = (snapshot: Partial<PlayerSnapShot> = {}, id?: string) =>
  new _GameContext({ randomSeed: 7, ...snapshot } as PlayerSnapShot, id);

const table = (datas: any, rule: 'm' | 'mm' = 'm') => ({ rule, name: 't', datas, fieldName_2_type: {} });

beforeEach(() => {
  readTables({
    stage_db: table({ 1: { roomModules: [4, 5] } }),
    role_skin_db: table({ 3: { clothingIds: ['s'], bigClothingIds: ['S'] } }),
    wuhun_level_db: table({ soul: { 2: { clothingIds: ['w'], bigClothingIds: ['W'] } } }, 'mm'),
    equipment_db: table({ boots: { clothingId: 'e', bigClothingId: 'E' }, ring: {} }),
    weapon_skill_db: table({ 9: { clothingId: 'k', bigClothingId: 'K' } }),
    world_boss_db: table({ b: { PREFAB: 'mon', attack: 50 } }),
    monster_prefab_db: table({ mon: { RANGE: 100, SPEED: 3 } }),
    world_boss_phase_db: table({
      1: { bHaveHp: false, attributes: [['HP', 5]] },
      2: {
        bHaveHp: true,
        attributes: [
          ['HP', 9],
          ['SPEED', 4],
        ],
      },
    }),
  });
  _AutoExportDb_init();
});

test('absent fields of the snapshot have their defaults', () => {
  const context = contextOf();
  expect([context.mgrRole_getLevel(), context.mgrRole_getAwakeningLevel()]).toEqual([0, 0]);
  expect([context.mgrProp_getUsingPropIds(), context.mgrProp_getStar('prop_1')]).toEqual([[], 0]);
  expect(context.mgrWorldBoss_curChallengingPhase()).toBe(1);
  expect(context.mgrGameStage_isHaveNextRoom()).toBe(false);
  expect([context.qvMath.getSeed(), context.UUID.getUUID()]).toEqual([7, 1]);
});

test('a logic-only run reaches nothing outside', () => {
  const play = (_GameContext.mgrSound_play = vi.fn());
  _GameContext.attackHpScale = 10;
  const context = contextOf();
  context.mgrSound_play('hit');
  expect([play.mock.calls.length, context.mgrDebug_attackHpScale()]).toEqual([1, 10]);
  context.bOnlyLogic = true;
  context.mgrSound_play('hit');
  expect([play.mock.calls.length, context.mgrDebug_attackHpScale()]).toEqual([1, 1]);
  expect(context.mgrFiringRange_bRoleInvincible()).toBe(false);
  context.mgrFiringRange_setDebugRoleUp(true);
  _GameContext.attackHpScale = 1;
});

test.each([
  { name: 'skin and equipment', wuhunlevel: 1, type: CLOTHING_TYPE.NORMAL, ids: ['s', 'k', 'e'] },
  { name: 'the soul replaces equipment', wuhunlevel: 2, type: CLOTHING_TYPE.NORMAL, ids: ['s', 'w'] },
  { name: 'the big forms', wuhunlevel: 1, type: CLOTHING_TYPE.BIG, ids: ['S', 'K', 'E'] },
])('looks: $name', ({ wuhunlevel, type, ids }) => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const wearedEquipments = {
    WEAPON: { itemId: 'boots', param: { skillId: 9 } },
    RING: { itemId: 'ring' },
    BOOTS: { itemId: 'boots' },
    TOP: null,
  } as never;
  const own = contextOf({ wearedEquipments, wuhunItemId: 'soul', wuhunlevel, roleSkinId: '3' });
  expect(own.mgrClothing_getClothingIds({ type, bSelf: true })).toEqual(ids);
  const other = { type, wearedEquipments, wuhunItemId: 'soul', wuhunlevel, skinId: 3 };
  expect(contextOf().mgrClothing_getClothingIds(other)).toEqual(ids);
});

test('a world boss takes a phase’s attributes only when that phase has hit points', () => {
  const attributes = (worldBossCurPhase: number) =>
    contextOf({ worldBossCurPhase }).mgrWorldBoss_getBossAttibutes('b');
  expect(attributes(1)).toMatchObject({ PREFAB_URL: 'mon', ATTACK: 50, RANGE: 100, SPEED: 3 });
  expect(attributes(1).HP).toBeUndefined();
  expect(attributes(2)).toMatchObject({ HP: 9, SPEED: 4 });
});

test('the next room counts at once and is told half a second later, in its followers’ order', () => {
  const curStageData: any = { stageId: 1, roomIdx: 0 };
  const context = contextOf({ curStageData });
  context.bOnlyLogic = true;
  const calls: string[] = [];
  expect(context.mgrGameStage_isHaveNextRoom()).toBe(true);
  context.mgrGameStage_enterNextRoom(
    () => calls.push('entered'),
    () => calls.push('after'),
  );
  expect([curStageData.roomIdx, context.mgrGameStage_isHaveNextRoom()]).toEqual([1, false]);
  context.update(0.49);
  expect(calls).toEqual([]);
  context.update(0.02);
  expect(calls).toEqual(['entered']);
  context.update(0.02);
  expect(calls).toEqual(['entered', 'after']);
});

test('the recorder files header, events and frames of a battle under its id', () => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  _GameContextDebuger.enable = true;
  const context = contextOf({ curStageData: { stageId: 1 } as any, battleId: 'b1' });
  const controller: any = {
    totalFrame: 12,
    role: { x: 1, y: 2, hp: 30 },
    enemiesMap: { 5: { x: 3, y: 4, hp: 6, FSM: { getCurState: () => 4 } } },
    commandMap: new Map([[13, [{ command: 'UseProp', param: 1 }]]]),
    getFSMState: () => 4,
    getResultCompareInfo: () => ({ remainHp: 30 }),
  };
  context.enter(controller);
  context.qvMath.random('掉落');
  context.UUID.getUUID('box');
  context.debuger.recordFrame();
  context.leave();
  _GameContextDebuger.enable = false;
  const lines = _GameContextDebuger.getFrameInfo('b1')!;
  expect(lines[0]).toBe('正常跑, uuid:b1, stageId:1');
  expect(lines[1]).toBe('随机种子:7, 状态:7');
  expect(Object.keys(JSON.parse(lines[2]))).toEqual(['battleId', 'curStageData', 'randomSeed']);
  expect(lines.slice(3)).toEqual([
    'frame】12|rnd:1|掉落',
    'frame】12|UUID:1|box',
    'frame:12|状态:fighting|seed:1|pos:(1,2)|hp:30|eid:5|Object|epos:3,4|ehp:6|estate:4|13:UseProp,1,',
  ]);
  expect(_GameContextDebuger.getBattleInfo('b1')).toEqual({ remainHp: 30 });
});

test('only hit points and kills decide between two results', () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const { compareDebugerInfo } = _GameContextDebuger;
  const figures = { remainHp: 5, killCount: 2, totalFrame: 9 };
  expect(compareDebugerInfo(figures, { ...figures, totalFrame: 1 })).toBe(true);
  expect(compareDebugerInfo(figures, { ...figures, killCount: 1 })).toBe(false);
  expect(compareDebugerInfo(figures, null)).toBe(false);
  expect(console.error).toHaveBeenCalledWith('比较信息缺失！');
});
