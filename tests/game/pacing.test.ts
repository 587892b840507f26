import { afterEach, beforeAll, beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { GAME_MODE } from '../../src/config/Const';
import { db } from '../../src/config/db';
import { WEAPON_SKILL_TALENT } from '../../src/talents/RoleTalents';
import { prepareSampleGame } from '../../stand-ins/game-server/sampleGame';
import { type Fight, nameOf, ScriptedPlayer } from '../support/ScriptedPlayer';

const LAST_STAGE = 12;
const MOST_FIGHTS = 24;
const RUNE_ESSENCE = '401';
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

/** What the player does with a feature as soon as it opens. */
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
  // The way to the dungeons begins at the essence in the player's bag.
  ELEMENT_DUNGEONS: (player) =>
    player.role.amountOf(RUNE_ESSENCE) > 0 &&
    player.fight(db.get_from_element_dungeons_db(1)!.stageId, GAME_MODE.ELEMENT_DUNGEONS).bWon,
};

interface Step extends Fight {
  stageId: number;
  /** The health that the player would have had left without his props. */
  bareHealth: number;
  opened: string[];
  /** The opened features that were of no use yet. */
  useless: string[];
}

/** Plays the whole road. After a lost fight the player repeats the stage before. A refused report throws. */
function walk(player: ScriptedPlayer): Step[] {
  const steps: Step[] = [];
  while (player.nextStageId <= LAST_STAGE && steps.length < MOST_FIGHTS) {
    const before = announcedTo(player);
    const bBeaten = steps.at(-1)?.bWon === false;
    const stageId = player.nextStageId - Number(bBeaten);
    const bareHealth = player.fightBare(stageId).health;
    const fight = player.fight(stageId);
    player.grow();
    const opened = announcedTo(player).filter((id) => !before.includes(id));
    const useless = opened.filter((id) => FIRST_USES[id]?.(player) === false);
    if (player.isOpen('FORGE1')) player.enhance();
    steps.push({ ...fight, stageId, bareHealth, opened, useless });
  }
  return steps;
}

test.each([2, 5])(
  'who uses what he earns walks the road in an evening, without paying or waiting, and needs his props (%d)',
  (seed) => {
    const player = newPlayer(seed);
    const steps = walk(player);
    expect(player.nextStageId).toBe(LAST_STAGE + 1);
    expect(steps[0].bWon && steps[0].health > 0.4).toBe(true);
    const minutes = player.fights.reduce((sum, { seconds }) => sum + seconds / 60 + MINUTES_BETWEEN, 0);
    expect([minutes > 50, minutes < 120], `${minutes} minutes`).toEqual([true, true]);

    expect(steps.filter(({ opened }) => opened.length > 2)).toEqual([]);
    expect(steps.flatMap(({ useless }) => useless)).toEqual([]);
    expect(Object.keys(db.get_play_method_db()).filter((id) => !player.isOpen(id))).toEqual([]);
    expect(player.role.record('mgrTalent').learnedTalentIds).toContain(WEAPON_SKILL_TALENT);

    // The first stage is fought before the player has any props.
    const won = steps.filter(({ stageId, bWon }) => stageId > 1 && bWon);
    const sum = (field: 'health' | 'bareHealth') => won.reduce((all, step) => all + step[field], 0);
    expect(sum('bareHealth') / sum('health')).toBeLessThan(0.5);
    expect(won.filter(({ bareHealth }) => !bareHealth)).not.toEqual([]);
  },
);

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
