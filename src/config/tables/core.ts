/*
 * Registers tables by their kind of key alone; none describes its fields, so their rows have no
 * typed fields.
 */
import { list, one, two } from '../fields';

export const coreTables = {
  announcement_db: list(),
  entry_desc_db: one(),
  game_base_config_db: one(),
  key_binding_db: one(),
  normal_distrabution_param_db: one(),
  panel_button_click_statistic_db: two(),
  panel_db: one(),
  play_method_db: one(),
  sound_db: one(),
  spine_db: one(),
  statistical_item_change_reason_config: one(),
  statistical_sid_config: one(),
};
