/*
 * Checks the monsters against the road on which the player meets them. The first tests read only
 * tables and rooms: what is new on each stage, whether each skill is carried by someone, and
 * whether skills clash over clips. The last one plays each stage in a simulated battle with a
 * grown hero and gathers the skills that were really cast. A new monster or skill therefore has to
 * be placed on the road, or a test here fails.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import type { NormalMonster } from '../../src/battle/actors/monsters/NormalMonster';
import type { PlayerSnapShot } from '../../src/battle/runtime/PlayerSnapShot';
import { monstersOf } from '../../src/battle/runtime/stageRooms';
import { GAME_MODE } from '../../src/config/Const';
import { db } from '../../src/config/db';
import { range } from '../../src/config/enumerations';
import { ROLE_TYPE } from '../../src/login/ROLE_TYPE';
import { Call } from '../../stand-ins/game-server/Call';
import { growHero } from '../../stand-ins/game-server/growHero';
import { addRole, newPlayer } from '../../stand-ins/game-server/newRole';
import { Players } from '../../stand-ins/game-server/Players';
import { prepareSampleGame } from '../../stand-ins/game-server/sampleGame';
import { snapshotFor } from '../../stand-ins/game-server/snapshot';
import { enterStage } from '../../tests/support/enterStage';
import { run } from '../../tests/support/plainBattle';
import { MONSTER_MOVES } from '../art/monsterMoves';
import { ROOMS } from '../battle/rooms';
import { ROAD } from '../road';
import { MONSTERS, monsterPrefab } from './allMonsters';

const STAGE_IDS = range(1, ROAD.length);

// The helpers below read `db` only when a test calls them, which is after this has run.
beforeAll(prepareSampleGame);
beforeEach(() => void vi.spyOn(console, 'log').mockImplementation(() => {}));
afterEach(() => vi.restoreAllMocks());

/**
 * The prefix leaves out the world boss's skills, whose ids begin with `SkillWBoss` or
 * `skillWBoss`.
 */
const skillIds = () => Object.keys(db.get_entry()).filter((id) => id.startsWith('SkillMonster'));

/** The prefabs of all that waits on a stage of the road. */
const monstersAt = (stageId: number): string[] =>
  db
    .get_from_stage_db(stageId)!
    .roomModules.flatMap((id) => monstersOf(ROOMS[db.get_from_room_module_db(id)!.readPath]))
    .map(({ actorResData }) => actorResData.prefabUrl!);

test('each stage has a monster and a boss that no earlier one has', () => {
  const met = new Set<string>();
  for (const stageId of STAGE_IDS) {
    const fresh = monstersAt(stageId).filter((prefab) => !met.has(prefab));
    const ranks = fresh.map((prefab) => db.get_from_monster_prefab_db(prefab)!.category);
    // Elites count as monsters here. Both answers are compared at once, so a failure shows which
    // of the two the stage lacks.
    expect([ranks.includes('BOSS'), ranks.some((rank) => rank !== 'BOSS')], `${stageId}`).toEqual([
      true,
      true,
    ]);
    // Added only after the check, or the stage's own monsters would count as already met.
    for (const prefab of fresh) met.add(prefab);
  }
});

test('every monster skill is on someone, and every kind but the dummies and the world boss is on the road', () => {
  const met = new Set(STAGE_IDS.flatMap(monstersAt));
  // The order matters to `toEqual`: it is that of the keys in MONSTERS.
  expect(Object.keys(MONSTERS).filter((id) => !met.has(monsterPrefab(id)))).toEqual([
    'mon_muren',
    'mon_muzhuang',
    'w_boss_01',
  ]);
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

/** What the server sends a grown hero for a stage. */
function grownHeroAt(stageId: number): PlayerSnapShot {
  const call = new Call(newPlayer('newcomer'), new Players(undefined, 1), undefined as never, 0);
  addRole(call, ROLE_TYPE.NORMAL);
  growHero(call);
  return snapshotFor(call, { stageId, mode: GAME_MODE.MAIN, screenWidth: 720, screenHeight: 1280 });
}

/** Answers whether the boss fell; `casts` gathers the skills that monsters began. */
function wins(snapshot: PlayerSnapShot, casts: Set<string>): boolean {
  const battle = enterStage(snapshot);
  // Stops after 36,000 steps at the latest. A battle that reaches this limit with the boss alive
  // counts as not won, just like one in which the hero falls.
  run(battle, 600 * 60, () => {
    for (const enemy of battle.enemies.items) casts.add((enemy as NormalMonster).curSkillId);
    return !!battle.boss?.bDead || !!battle.role?.bDead;
  });
  return !!battle.boss?.bDead;
}

test('a hero who takes his time sees every skill cast on the road, and comes to its end', () => {
  const errors = vi.spyOn(console, 'error');
  const casts = new Set<string>();
  const unfinished = STAGE_IDS.filter((stageId) => {
    const snapshot = grownHeroAt(stageId);
    // The huge HP keeps the hero standing, and the modest ATTACK leaves monsters time to cast. It
    // is 40 up to stage 5, then grows with the stage: 120 on stage 6 and 240 on stage 12.
    Object.assign(snapshot.roleBatchData.baseData, { HP: 1e7, ATTACK: stageId < 6 ? 40 : 20 * stageId });
    return !wins(snapshot, casts);
  });
  // `casts` is gathered over all stages, so a skill need only be seen once on the whole road.
  expect([unfinished, skillIds().filter((id) => !casts.has(id))]).toEqual([[], []]);
  expect(errors).not.toHaveBeenCalled();
}, 60_000);
