import { afterAll, afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { GAME_MODE, ITEM_ID } from '../../src/config/Const';
import { db } from '../../src/config/db';
import { PLAY_METHOD } from '../../src/config/PLAY_METHOD';
import { WEAPON_SKILL_TALENT } from '../../src/talents/RoleTalents';
import { prepareSampleGame } from '../../stand-ins/game-server/sampleGame';
import { type Fight, ScriptedPlayer } from '../support/ScriptedPlayer';

const LAST_STAGE = 12;
/** Three losses on the way are no shame. */
const MOST_FIGHTS = LAST_STAGE + 3;
/** What a player does between two fights of the road, at a fair guess. */
const MINUTES_BETWEEN = 3;

const { MAIN, TEAM_STAGE, WORLD_BOSS, CHAOS_DUNGEONS, ELEMENT_DUNGEONS } = GAME_MODE;

const players: ScriptedPlayer[] = [];

vi.setConfig({ testTimeout: 120_000 });
beforeAll(prepareSampleGame);
beforeEach(() => {
  for (const level of ['log', 'info', 'warn'] as const) vi.spyOn(console, level).mockImplementation(() => {});
});
afterEach(() => vi.restoreAllMocks());
afterAll(() => {
  for (const player of players) player.leave();
});

function newPlayer(seed: number): ScriptedPlayer {
  const player = new ScriptedPlayer(seed);
  players.push(player);
  return player;
}

/** The features and the props whose opening is announced. */
const announced = (player: ScriptedPlayer): string[] => [
  ...Object.values(db.get_play_method_db()).flatMap(({ id, bNotShowUnlockAction, unlockCondition }) =>
    !bNotShowUnlockAction && player.role.holds(unlockCondition) ? id : [],
  ),
  ...Object.values(db.get_prop_db()).flatMap(({ propId, bShowUnlockAnim, unlockCondition }) =>
    bShowUnlockAnim && player.role.holds(unlockCondition) ? propId : [],
  ),
];

const firstLevels = (): Readonly<Record<string, Parameters<ScriptedPlayer['fight']>>> => ({
  TRANSFER: [db.get_from_role_profession_db('profession_1_1')!.stageId!, MAIN],
  GOD_DEMON_TOWER: [db.get_from_team_stage_db(1)!.stageId, TEAM_STAGE],
  WORLD_BOSS: [Object.values(db.get_world_boss_db())[0].stageId, WORLD_BOSS, { worldBossCurPhase: 1 }],
  CHAOS_DUNGEONS: [db.get_from_chaos_dungeons_db(1)!.stageId, CHAOS_DUNGEONS],
  ELEMENT_DUNGEONS: [db.get_from_element_dungeons_db(1)!.stageId, ELEMENT_DUNGEONS],
});
