import { SHOP_CATEGORY } from '../../config/Const';
import { db } from '../../config/db';
import { type MemberOf, names } from '../../config/enumerations';
import type { Row } from '../../config/tables';
import { exact, floorExact } from '../../core/helpers/rounding';
import { clamp } from '../../core/helpers/values';
import type { RoleState } from '../../role/RoleState';
import { isCardValid } from '../pay/payRules';
import { vipBenefits } from '../privilegeSums';

export const SHOP_REFRESH_TYPE = names('DAY', 'WEEK', 'MONTH', 'SEASON');
export type SHOP_REFRESH_TYPE = MemberOf<typeof SHOP_REFRESH_TYPE>;

export const SHOP_COST_TYPE = names('ITEM', 'AD');
export type SHOP_COST_TYPE = MemberOf<typeof SHOP_COST_TYPE>;

/** A good's limit of purchases when it has none. */
export const UNLIMITED = -1;

const PLUS_CARD_DISCOUNT = 0.1;

export type Good = Row<'shop_db'>;

/** What the server keeps of one good. Times are seconds of its clock. */
export interface ShopData {
  /** In the running period. */
  buyCount: number;
  lastBuyTime: number;
  lastRefreshTime: number;
  /** Ads seen towards the next purchase. */
  adWatchCount: number;
}

/** What a shop shows, in its order. */
export function listedGoods(role: RoleState, category: SHOP_CATEGORY): Good[] {
  return Object.values(db.get_shop_db())
    .filter(({ type, showCondition }) => type === category && role.holds(showCondition))
    .sort((a, b) => a.order - b.order);
}

/** What is left of a price, from 0 to 1. */
export function priceFactorOf(role: RoleState, category: SHOP_CATEGORY): number {
  const ofLevel = vipBenefits(role)[`SHOP_GOODS_DISCOUNT_${category}`] ?? 0;
  const ofCard =
    category === SHOP_CATEGORY.FIRE_PHOENIX && isCardValid(role, 'monthCardPlus') ? PLUS_CARD_DISCOUNT : 0;
  return clamp(exact(1 - ofLevel - ofCard), 0, 1);
}

/** The price after so many purchases: an item and its amount, or an ad event and the number of ads. */
export function priceOf(role: RoleState, good: Good, bought: number): [id: string, amount: number] {
  const [id = '', amount = 0] = good.cost[Math.min(good.cost.length - 1, bought)] ?? [];
  if (good.costType === SHOP_COST_TYPE.AD) return [id, amount];
  return [id, floorExact(amount * priceFactorOf(role, good.type))];
}

export function coolDownOf({ buyGap }: Good, { lastBuyTime }: ShopData, nowS: number): number {
  return buyGap > 0 ? clamp(buyGap - (nowS - lastBuyTime), 0, buyGap) : 0;
}
