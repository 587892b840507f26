/*
 * Builds a frozen map of shop ids from prefixes and number ranges, with their union as a type. Ids
 * sort as texts, so `goods_starShop_10` comes before `goods_starShop_2`.
 */
import { cross, type MemberOf, range, sortedNames } from '../enumerations';

/** The ids of `shop_db` that are fixed; its table may hold more. */
export const SHOP_DB_ID = sortedNames(
  ['goods_diamondShop_15', 'goods_diamondShop_16', 'goods_special_1'],
  cross('goods_chilingShop_', [''], range(1, 10)),
  cross('goods_diamondShop_', [''], range(1, 13)),
  cross('goods_divinebBelssing_', [''], range(1, 6)),
  cross('goods_godDemonShop_', [''], range(1, 8)),
  cross('goods_paidTokenShop_', [''], range(1, 21)),
  cross('goods_starShop_', [''], range(1, 19)),
  cross('goods_worldBossShop_', [''], range(1, 8)),
);
export type SHOP_DB_ID = MemberOf<typeof SHOP_DB_ID>;
