import { beforeEach, describe, expect, test, vi } from 'vitest';
import { _GameContext } from '../../src/battle/runtime/_GameContext';
import { _GameContextDebuger } from '../../src/battle/runtime/_GameContextDebuger';
import type { PlayerSnapShot } from '../../src/battle/runtime/PlayerSnapShot';
import {
  fightPos,
  monster,
  PlainHero,
  registerPlainClasses,
  room,
} from '../../src/battle/runtime/plainBattle';
import { readTables } from '../../src/config/tableStore';
import { fightLive, fightLogicOnly, fightVerified } from './fightForms';
import { firstDifference } from './firstDifference';

const rooms: Record<string, any> = {
  one: room(fightPos([monster()], [monster('slow', { state: 0, delayTime: 1 })])),
  two: room(fightPos([monster('boss', { x: 100, state: 0 })])),
};
const snapshot = {
  battleId: 'b',
  stageId: 1,
  mode: 0,
  randomSeed: 11,
  roleBatchData: { baseData: { HP: 1000 }, entryIds: [] },
  gameSpeedType: 1,
  screenWidth: 720,
  screenHeight: 1280,
  allRoomMonsterInfos: [
    [
      { idx: 0, dropItems: [] },
      { idx: 1, dropItems: [] },
    ],
    [{ idx: 0, dropItems: [] }],
  ],
} as unknown as PlayerSnapShot;

beforeEach(() => {
  for (const method of ['log', 'warn', 'error'] as const)
    vi.spyOn(console, method).mockImplementation(() => {});
  registerPlainClasses();
  const table = (datas: object) => ({ rule: 'm' as const, name: 't', datas, fieldName_2_type: {} });
  readTables({ room_module_db: table({ 1: { readPath: 'one' }, 2: { readPath: 'two' } }) });
  _GameContext.loadJsonFun = (path, answer) => answer(rooms[path]);
  _GameContextDebuger.enable = true;
});

const live = () =>
  fightLive(snapshot, (battle) => {
    if (battle.totalFrame % 200 === 50) battle.addPlayerUserPropCommand(battle.totalFrame % 3);
    if (battle.totalFrame === 120) battle.addPlayerChangeTimeScaleCommand(2);
  });

test('a battle comes out the same live, logic-only and through the verifier in slices', () => {
  const fight = live();
  expect(fight.result.killCount).toBe(3);
  expect(Object.keys(fight.commands).length).toBeGreaterThan(2);
  const again = fightLogicOnly(snapshot, fight.commands);
  expect(firstDifference(fight.lines, again.lines)).toBeNull();
  expect(again.result).toEqual(fight.result);
  const verified = fightVerified(snapshot, fight);
  expect(verified.refused).toBeNull();
  expect(firstDifference(fight.lines, verified.lines)).toBeNull();
});

describe('a difference is named by its frame and value', () => {
  test('a screen that changes what it reads', () => {
    const fight = live();
    vi.spyOn(PlainHero.prototype, 'hpRatio', 'get').mockImplementation(function (this: PlainHero) {
      if (this.controller.totalFrame === 77) this.hp -= 1;
      return 1;
    });
    const changed = live();
    expect(firstDifference(fight.lines, changed.lines)).toMatch(/^frame 77: hp:1000 against hp:999\n/);
    vi.restoreAllMocks();
  });

  test('a forgotten command', () => {
    const fight = live();
    const { 121: _faster, ...others } = fight.commands;
    const again = fightLogicOnly(snapshot, others);
    expect(firstDifference(fight.lines, again.lines)).toMatch(/^frame 1[2-9]\d: /);
  });
});
