import { one } from '../fields';

export const shopTables = {
  gad_card_base_config_db: one(),
  god_card_db: one(),
  pay_currency_db: one(),
  pay_db: one(),
  phoenix_shop_revenue_level_db: one(),
  shop_db: one(),
  spend_db: one(),
};
