/*
 * Describes the tables of the game modes, such as dungeons, exploring and the world boss, for the
 * catalogue in `TABLES`. Each has a single key, which is its first field where fields are given: a
 * floor, a level or an id. Tables with a bare `one()` can be looked up as well, but their rows
 * show no fields to the type checker.
 */
import type { ATTACK_ATTRIBUTE_TYPE, WORLD_BOSS_ENTRY_TYPE } from '../Const';
import { of, one } from '../fields';

/**
 * Keys are not always called `id`: `explore_floor_db` is read by `floor` and `chaos_dungeons_db`
 * by `level`, so another field must not be put before them.
 */
export const modesTables = {
  chaos_dungeons_base_config_db: one({ id: 'I', ticketId: 'S', ticketAdEventId: 'S', adTicketAmount: 'I' }),
  chaos_dungeons_db: one({ level: 'I', stageId: 'I' }),
  element_dungeons_base_config_db: one({ id: 'I', ticketId: 'S' }),
  element_dungeons_db: one({ level: 'I', stageId: 'I' }),
  explore_base_config_db: one({
    id: 'I',
    energyItemId: 'S',
    consumeEnergy: 'I',
    energyAdEventId: 'S',
    adEnergyAmount: 'I',
  }),
  explore_floor_db: one({
    floor: 'I',
    /** That a block takes two knocks. */
    hardChance: 'I',
    findDropId: 'S',
    figureDropId: 'S',
    chestDropId: 'S',
    doorRewards: 'SIA',
  }),
  power_rank_base_config_db: one(),
  power_rank_reward_db: one(),
  secret_realm_base_config_db: one(),
  stage_rank_base_config_db: one(),
  stage_rank_reward_db: one(),
  team_base_config: one(),
  team_stage_db: one(),
  world_boss_base_config_db: one({ id: 'I', defensiveFactorRange: 'IA', maxDefensiveFactorNeedTime: 'I' }),
  world_boss_blood_db: one({ id: 'I', attributes: 'SIA' }),
  world_boss_db: one({
    id: 'S',
    name: 'S',
    stageId: 'I',
    spineUrl: 'S',
    nameIcon: 'S',
    PREFAB: 'S',
    attack: 'I',
    elemental: of<ATTACK_ATTRIBUTE_TYPE>()('S'),
  }),
  world_boss_entry_db: one({
    id: 'S',
    name: 'S',
    desc: 'S',
    icon: 'S',
    type: of<WORLD_BOSS_ENTRY_TYPE>()('I'),
    bForRole: 'B',
  }),
  world_boss_phase_db: one({ id: 'I', bHaveHp: 'B', awakeLevel: 'I', attributes: 'SIA' }),
  world_boss_rank_reward_db: one(),
};
