import { afterEach, beforeAll, expect, test, vi } from 'vitest';
import type { NormalMonster } from '../../src/battle/actors/monsters/NormalMonster';
import { monstersOf } from '../../src/battle/runtime/stageRooms';
import { GAME_MODE } from '../../src/config/Const';
import { db } from '../../src/config/db';
import { Call } from '../../stand-ins/game-server/Call';
import { newRole } from '../../stand-ins/game-server/newThings';
import { type Player, Players } from '../../stand-ins/game-server/Players';
import { prepareSampleGame } from '../../stand-ins/game-server/sampleGame';
import { snapshotFor } from '../../stand-ins/game-server/snapshot';
import { enterStage } from '../../tests/support/enterStage';
import { run } from '../../tests/support/plainBattle';
import { MONSTER_MOVES } from '../art/monsterMoves';
import { ROOMS } from '../battle/rooms';
import { MONSTERS, monsterPrefab } from './allMonsters';

const ROAD = [1, 2, 3, 4, 5, 6, 7];

beforeAll(prepareSampleGame);
afterEach(() => vi.restoreAllMocks());

const skillIds = () => Object.keys(db.get_entry()).filter((id) => id.startsWith('SkillMonster'));

test('every monster skill is on someone, and every kind but the dummy is on the road', () => {
  const met = new Set(
    ROAD.flatMap((id) => db.get_from_stage_db(id)!.roomModules)
      .flatMap((id) => monstersOf(ROOMS[db.get_from_room_module_db(id)!.readPath]))
      .map(({ actorResData }) => actorResData.prefabUrl!),
  );
  expect(Object.keys(MONSTERS).filter((id) => !met.has(monsterPrefab(id)))).toEqual(['mon_muzhuang']);
  const carried = [...met].flatMap((prefab) => db.get_from_monster_prefab_db(prefab)!.entryIds);
  expect(skillIds().filter((id) => !carried.includes(id))).toEqual([]);
});

// A clip that is asked for while it plays has no length, and a figure has one look for each clip.
test('no monster has two skills that share a clip', () => {
  for (const { name, skills = [] } of Object.values(MONSTERS)) {
    const clips = skills.flatMap((skill) => Object.keys(MONSTER_MOVES[skill]));
    expect(clips, name).toEqual([...new Set(clips)]);
  }
});

/** The hero that a new account gets fights a stage without touching a prop. */
function fightAsNewcomer(stageId: number, randomSeed: number, casts: Set<string>) {
  const players = new Players();
  const account = { accountStorage: { mgrAccount: { curRoleId: 1 } }, roleStorages: { 1: newRole(players) } };
  const call = new Call(account as unknown as Player, players, undefined as never, 0);
  const snapshot = snapshotFor(call, { stageId, mode: GAME_MODE.MAIN, screenWidth: 720, screenHeight: 1280 });
  const battle = enterStage({ ...snapshot, randomSeed, bAutoProp: !!process.env.AUTO });
  const steps = run(battle, 300 * 60, () => {
    for (const enemy of battle.enemies.items) casts.add((enemy as NormalMonster).curSkillId);
    return !!battle.boss?.bDead || !!battle.role?.bDead;
  });
  process.stdout.write(
    `${stageId}: ${(steps / 60).toFixed(0)}s hp ${battle.role.hpRatio.toFixed(2)} of ${battle.role.HP} boss ${battle.boss?.hpRatio.toFixed(2)}\n`,
  );
  return !!battle.boss?.bDead;
}

test('a new hero can win every stage of the road, and sees every skill cast on his way', () => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  const errors = vi.spyOn(console, 'error');
  const casts = new Set<string>();
  const lost = ROAD.filter((id) => ![1, 2, 3].map((seed) => fightAsNewcomer(id, seed, casts)).includes(true));
  expect({ lost, unseen: skillIds().filter((id) => !casts.has(id)) }).toEqual({ lost: [], unseen: [] });
  expect(errors).not.toHaveBeenCalled();
}, 60_000);
