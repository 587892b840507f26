/*
 * Lists the pet tables, each declared through `one` or `two`, with no column types given for them.
 */
import { one, two } from '../fields';

export const petsTables = {
  pet_base_config_db: one(),
  pet_clothing_db: one(),
  pet_db: one(),
  pet_element_base_db: two(),
  pet_element_combo_db: one(),
  pet_ge_db: two(),
  pet_quality_db: one(),
  pet_skill_db: two(),
  pet_skill_lock_price_db: one(),
  pet_star_db: two(),
  pet_talent_skill_db: two(),
  pet_up_star_db: one(),
};
