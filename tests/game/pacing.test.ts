import { afterEach, beforeAll, beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { GAME_MODE } from '../../src/config/Const';
import { db } from '../../src/config/db';
import { WEAPON_SKILL_TALENT } from '../../src/talents/RoleTalents';
import { prepareSampleGame } from '../../stand-ins/game-server/sampleGame';
import { type Fight, nameOf, ScriptedPlayer } from '../support/ScriptedPlayer';

const LAST_STAGE = 12;
const MOST_FIGHTS = 24;
/** What a player takes to read, choose and grow between two fights, at a fair guess. */
const MINUTES_BETWEEN = 2.5;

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

/** The features and props whose opening has a notice of its own. */
function announcedTo({ role }: ScriptedPlayer): string[] {
  const features = Object.values(db.get_play_method_db()).filter((row) => !row.bNotShowUnlockAction);
  const props = Object.values(db.get_prop_db()).filter((row) => row.bShowUnlockAnim);
  return [...features, ...props].flatMap((row) =>
    role.holds(row.unlockCondition) ? ('propId' in row ? row.propId : row.id) : [],
  );
}

/** What he does with a feature as soon as it opens. */
const FIRST_USES: Readonly<Record<string, (player: ScriptedPlayer) => boolean>> = {
  TALENT: ({ role }) => !!role.record('mgrTalent').learnedTalentIds?.length,
  FORGE1: (player) => player.worn.some((piece) => player.tries('equipment_enhance', nameOf(piece))),
  PET: ({ role }) => !!role.record('mgrPet').followPetData,
  SHOP: (player) => player.tries('box_lottery_once', { category: 'GEMSTONE' }),
  TRANSFER: (player) => player.transfer().bWon,
  WUHUN: ({ role }) => !!role.record('mgrWuhun').curWuhunItemId,
  GOD_DEMON_TOWER: (player) => player.fight(db.get_from_team_stage_db(1)!.stageId, GAME_MODE.TEAM_STAGE).bWon,
  REFORGE: (player) => player.worn.some((piece) => player.tries('equipment_recast', nameOf(piece))),
  WORLD_BOSS: (player) => {
    const [{ stageId }] = Object.values(db.get_world_boss_db());
    return player.fight(stageId, GAME_MODE.WORLD_BOSS, { worldBossCurPhase: 1 }).bWon;
  },
  CHAOS_DUNGEONS: (player) =>
    player.fight(db.get_from_chaos_dungeons_db(1)!.stageId, GAME_MODE.CHAOS_DUNGEONS).bWon,
  FORGE2: (player) =>
    player.worn.some((piece) => player.tries('equipment_seal', { ...nameOf(piece), sealIndex: 0 })),
  EXTRACT: (player) =>
    Object.keys(db.get_rune_db()).some((runeId) => player.tries('extract_rune', { runeId })),
  CORRUPTION: (player) => player.worn.some((piece) => player.tries('equipment_corrupt', nameOf(piece))),
  ELEMENT_DUNGEONS: (player) =>
    player.fight(db.get_from_element_dungeons_db(1)!.stageId, GAME_MODE.ELEMENT_DUNGEONS).bWon,
};

// Each fight is reported as a client does it, and a refused report throws.
test.each([2, 4])(
  'who uses what he earns walks the whole road in an evening, without paying or waiting (%d)',
  (seed) => {
    const player = newPlayer(seed);
    const fights: Fight[] = [];
    const useless: string[] = [];
    while (player.nextStageId <= LAST_STAGE) {
      expect(fights.length, `stage ${player.nextStageId}`).toBeLessThan(MOST_FIGHTS);
      const before = announcedTo(player);
      // Beaten, he repeats the stage before.
      const bBeaten = fights.at(-1)?.bWon === false;
      fights.push(player.fight(player.nextStageId - Number(bBeaten)));
      player.grow();
      const opened = announcedTo(player).filter((id) => !before.includes(id));
      expect(opened.length, `${opened}`).toBeLessThanOrEqual(2);
      useless.push(...opened.filter((id) => FIRST_USES[id]?.(player) === false));
      if (player.isOpen('FORGE1')) player.enhance();
    }
    expect(useless).toEqual([]);
    expect(fights[0]).toMatchObject({ bWon: true });
    expect(fights[0].health).toBeGreaterThan(0.4);
    const minutes = player.fights.reduce((sum, { seconds }) => sum + seconds / 60 + MINUTES_BETWEEN, 0);
    expect([minutes > 50, minutes < 120], `${minutes} minutes`).toEqual([true, true]);

    expect(Object.keys(db.get_play_method_db()).filter((id) => !player.isOpen(id))).toEqual([]);
    expect(player.role.record('mgrTalent').learnedTalentIds).toContain(WEAPON_SKILL_TALENT);
  },
);

test('from the second stage on, the same hero does far worse without his props', () => {
  const player = newPlayer(3);
  const wins: { stageId: number; health: number; bare: number }[] = [];
  for (let fights = 0; player.nextStageId <= LAST_STAGE && fights < MOST_FIGHTS; fights++) {
    const stageId = player.nextStageId;
    const bare = player.fightBare(stageId).health;
    const { bWon, health } = player.fight(stageId);
    if (bWon && stageId > 1) wins.push({ stageId, health, bare });
    player.grow();
    if (player.isOpen('FORGE1')) player.enhance();
  }
  expect(wins).toHaveLength(LAST_STAGE - 1);
  // Of so few fights one may go by luck.
  expect(wins.filter(({ health, bare }) => bare > health / 2).length, JSON.stringify(wins)).toBeLessThan(2);
});

test('who only does what the first guides ask wins the second stage, and is stopped by the fifth', () => {
  const player = newPlayer(1);
  player.fight(1);
  player.followFirstGuides();
  expect(player.fight(2).bWon).toBe(true);
  for (let tries = 0; tries < 6; tries++) player.fight(player.nextStageId);
  expect(player.nextStageId).toBeLessThanOrEqual(5);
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
