import { one } from '../fields';

export const modesTables = {
  chaos_dungeons_base_config_db: one(),
  chaos_dungeons_db: one(),
  element_dungeons_base_config_db: one(),
  element_dungeons_db: one(),
  explore_base_config_db: one(),
  explore_floor_db: one(),
  power_rank_base_config_db: one(),
  power_rank_reward_db: one(),
  secret_realm_base_config_db: one(),
  stage_rank_base_config_db: one(),
  stage_rank_reward_db: one(),
  team_base_config: one(),
  team_stage_db: one(),
  world_boss_base_config_db: one(),
  world_boss_blood_db: one(),
  world_boss_db: one(),
  world_boss_entry_db: one(),
  world_boss_phase_db: one(),
  world_boss_rank_reward_db: one(),
};
