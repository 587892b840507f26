/*
 * Rolls the equipment that a boss leaves against the sample game's tables and checks level,
 * quality, variety and the fixed first piece. Every test goes through `bossDrops`, which builds a
 * bare player and call and joins each piece's table row with its own parameters. The checks on
 * random results lean on large multiples, so that rare pieces turn up too.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import { ACTOR_CATEGORY, GAME_MODE } from '../../src/config/Const';
import { db } from '../../src/config/db';
import { Call } from './Call';
import { rollEquipmentDrops } from './equipmentDrops';
import { type Player, Players } from './Players';
import { Referee } from './Referee';
import { prepareSampleGame } from './sampleGame';

beforeAll(() => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  prepareSampleGame();
});

/**
 * A boss leaves 2 pieces per run, so the default multiple of 100 gives 200 of them.
 */
function bossDrops({ stageId = 7, level = 60, multiple = 100, haveHoleEquipments = 1 }) {
  const role = { mgrRole: { level }, mgrEquipment: { haveHoleEquipments } };
  const player = {
    accountStorage: { mgrAccount: { curRoleId: 1 } },
    roleStorages: { 1: role },
  } as unknown as Player;
  const call = new Call(player, new Players(undefined, 1), new Referee(() => {}), 0);
  const start = { stageId, mode: GAME_MODE.MAIN, multiple, screenWidth: 720, screenHeight: 1280 };
  return rollEquipmentDrops(call, start, ACTOR_CATEGORY.BOSS).map(({ itemId, param }) => ({
    ...db.get_from_equipment_db(itemId)!,
    ...param,
  }));
}

// A piece's level is capped by both the stage and the role. At stage 7 a role of level 25 wears up
// to level 3, and the occasional piece from one level ahead adds the 4.
test.each([
  { stageId: 1, level: 60, levels: [1] },
  { stageId: 3, level: 60, levels: [3] },
  { stageId: 7, level: 25, levels: [3, 4] },
  { stageId: 99991, level: 60, levels: [] },
])('stage $stageId drops the levels $levels for a role of level $level', ({ levels, ...run }) => {
  expect([...new Set(bossDrops(run).map(({ level }) => level))].sort()).toEqual(levels);
});

test('later stages drop better pieces, of every part and with every weapon skill', () => {
  const [early, late] = [1, 7].map((stageId) => bossDrops({ stageId, multiple: 500 }));
  const meanOf = (pieces: typeof late) =>
    pieces.reduce((sum, { quality }) => sum + quality, 0) / pieces.length;
  expect(meanOf(late) - meanOf(early)).toBeGreaterThan(2);
  expect(new Set(late.map(({ part }) => part)).size).toBe(8);
  expect(new Set(late.flatMap(({ skillId }) => skillId || []))).toEqual(
    new Set(Object.keys(db.get_weapon_skill_db())),
  );
  // 500 runs at 2 pieces each make 1000, and a repeated uuid would shrink the set.
  expect(new Set(late.map(({ uuid }) => uuid)).size).toBe(1000);
});

test('a role without a socketed piece gets a weapon with an open hole from his first boss', () => {
  // Only the first piece of a boss can come from the fixed recipes; the second is random, so it is
  // not checked.
  const [first] = bossDrops({ stageId: 1, level: 1, multiple: 1, haveHoleEquipments: 0 });
  expect(first).toMatchObject({ part: 'WEAPON', level: 1, gemstoneSlots: [{ state: 1 }] });
});
