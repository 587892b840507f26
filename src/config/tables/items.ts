import { list, one, two } from '../fields';

export const itemsTables = {
  box_base_config_db: one(),
  box_lottery_level_db: two(),
  drop_db: list(),
  item_db: one(),
  item_merge_db: one(),
  item_recover_db: one(),
  universal_quality_db: one(),
  warehouse_level_db: one(),
};
