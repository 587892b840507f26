import { afterEach, beforeAll, beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { GAME_MODE } from '../../src/config/Const';
import { db } from '../../src/config/db';
import { WEAPON_SKILL_TALENT } from '../../src/talents/RoleTalents';
import { prepareSampleGame } from '../../stand-ins/game-server/sampleGame';
import { ScriptedPlayer } from '../support/ScriptedPlayer';

const LAST_STAGE = 7;
const MOST_FIGHTS = 10;

vi.setConfig({ testTimeout: 120_000 });
beforeAll(prepareSampleGame);
beforeEach(() => {
  for (const level of ['log', 'info', 'warn'] as const) vi.spyOn(console, level).mockImplementation(() => {});
});
afterEach(() => vi.restoreAllMocks());

function newPlayer(seed: number): ScriptedPlayer {
  const player = new ScriptedPlayer(seed);
  onTestFinished(() => player.leave());
  return player;
}

const announced = (): string[] =>
  Object.values(db.get_play_method_db()).flatMap(({ id, bNotShowUnlockAction }) =>
    bNotShowUnlockAction ? [] : id,
  );

test.each([1, 7717, 424_242])(
  'who grows walks the road without a grind, and finds each feature of use (%d)',
  (seed) => {
    const player = newPlayer(seed);
    const { role } = player;
    const open = () => announced().filter((id) => player.isOpen(id)).length;
    for (let fights = 0; player.nextStageId <= LAST_STAGE; fights++) {
      expect(fights).toBeLessThan(MOST_FIGHTS);
      const before = open();
      const { bWon, health } = player.fight(player.nextStageId);
      if (!fights) expect([bWon, health > 0.4]).toEqual([true, true]);
      player.grow();
      expect(open() - before, `notices after fight ${fights + 1}`).toBeLessThanOrEqual(2);
      if (player.isOpen('PET')) expect(role.record('mgrPet').followPetData).toBeTruthy();
      if (player.isOpen('WUHUN')) expect(role.record('mgrWuhun').curWuhunItemId).toBeTruthy();
      if (player.isOpen('TRANSFER') && !role.holds('PROFESSION_OVER(profession_1_1)'))
        expect(player.transfer().bWon).toBe(true);
    }
    expect(role.record('mgrTalent').learnedTalentIds).toContain(WEAPON_SKILL_TALENT);
    expect(role.holds('PROFESSION_OVER(profession_1_1)')).toBe(true);
  },
);

test('beyond the road something new keeps coming, and he wins the first level of each mode as it opens', {
  timeout: 400_000,
}, () => {
  const FIRST_LEVELS: Readonly<Record<string, Parameters<ScriptedPlayer['fight']>>> = {
    GOD_DEMON_TOWER: [db.get_from_team_stage_db(1)!.stageId, GAME_MODE.TEAM_STAGE],
    WORLD_BOSS: [
      Object.values(db.get_world_boss_db())[0].stageId,
      GAME_MODE.WORLD_BOSS,
      { worldBossCurPhase: 1 },
    ],
    CHAOS_DUNGEONS: [db.get_from_chaos_dungeons_db(1)!.stageId, GAME_MODE.CHAOS_DUNGEONS],
    ELEMENT_DUNGEONS: [db.get_from_element_dungeons_db(1)!.stageId, GAME_MODE.ELEMENT_DUNGEONS],
  };
  const player = newPlayer(7717);
  let closed = announced();
  for (let wait = 1; closed.length; wait++) {
    // He only repeats the last stage; the modes would bring him on faster.
    expect(wait, `fights before ${closed[0]}`).toBeLessThanOrEqual(player.level < 30 ? 5 : 20);
    player.rest();
    player.fight(Math.min(player.nextStageId, LAST_STAGE));
    player.grow();
    if (player.isOpen('TRANSFER') && !player.role.holds('PROFESSION_OVER(profession_1_1)')) player.transfer();
    const opened = closed.filter((id) => player.isOpen(id));
    closed = closed.filter((id) => !opened.includes(id));
    expect(opened.length, `${opened}`).toBeLessThanOrEqual(2);
    if (opened.length) wait = 0;
    for (const id of opened)
      if (FIRST_LEVELS[id]) expect(player.fight(...FIRST_LEVELS[id]).bWon, id).toBe(true);
  }
});

test('who only does what the first guides ask wins the second stage, and is stopped before the fifth', () => {
  const player = newPlayer(1);
  player.fight(1);
  player.followFirstGuides();
  expect(player.fight(2).bWon).toBe(true);
  for (let fights = 0; fights < 4; fights++) player.fight(player.nextStageId);
  expect(player.nextStageId).toBeLessThan(5);
});

test('an item names the stages as its source exactly when they give it', () => {
  const given = new Set([
    ...Object.entries(db.get_drop_db())
      .filter(([id]) => id.startsWith('stage_loot_'))
      .flatMap(([, rows]) => Object.values(rows).flatMap(({ dropItems }) => dropItems.map(([id]) => id))),
    ...db.get_from_stage_db(1)!.baseRewards.map(([id]) => id),
  ]);
  // Pets and equipment have cards of their own, which show no sources.
  const items = Object.values(db.get_item_db()).filter(({ category }) => !/^(PET|EQUIPMENT)$/.test(category));
  const untrue = items.filter(
    ({ id, access }) => given.has(id) !== !!access?.some(([kind]) => kind === 'STAGE'),
  );
  expect(untrue.map(({ id }) => id)).toEqual([]);
});
