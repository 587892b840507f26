import { db } from '../../../src/config/db';
import type { ItemStack } from '../../../src/items/itemTypes';
import { SERVER_ERROR_CODE } from '../../../src/net/SERVER_ERROR_CODE';
import {
  coolDownOf,
  type Good,
  priceOf,
  SHOP_COST_TYPE,
  type ShopData,
  UNLIMITED,
} from '../../../src/shop/store/shopRules';
import type { Call } from '../Call';
import type { Commands, Daily, Start } from '../Commands';
import { dayOf } from '../days';
import { makeItems } from '../drops';
import { rowOf, text, whole } from '../params';
import { Refusal } from '../Refusal';
import { useEarnedAd } from './ads';

/** The buy dialog offers as many as the player can pay for. */
const MOST_COUNT = 1e9;

/** The number of the period that a game day lies in. Day 0 was a Thursday; a season never ends here. */
const PERIODS: Readonly<Record<string, ((day: number) => number | string) | undefined>> = {
  DAY: (day) => day,
  WEEK: (day) => Math.floor((day + 3) / 7),
  MONTH: (day) => new Date(day * 86_400_000).toISOString().slice(0, 7),
};

/** Every good has an entry, and its count is that of the running period. */
function refreshed(call: Call) {
  const { shopDatas } = call.record('mgrShop', { shopDatas: {} });
  for (const { id, refreshType } of Object.values(db.get_shop_db())) {
    const data = shopDatas[id];
    const periodOf = PERIODS[refreshType];
    if (data && periodOf?.(dayOf(data.lastRefreshTime)) === periodOf?.(dayOf(call.nowS))) continue;
    const lastBuyTime = data?.lastBuyTime ?? 0;
    shopDatas[id] = { buyCount: 0, adWatchCount: 0, lastBuyTime, lastRefreshTime: call.nowS };
  }
  return shopDatas;
}

export const shopStart: Start = refreshed;
export const shopDaily: Daily = refreshed;

export const shopCommands: Commands = {
  shop_sync: refreshed,

  /** A refusal carries the good's entry too, since the client takes that over from every answer. */
  shop_buy(call, param) {
    const good = rowOf('shop_db', text(param.shopId));
    const count = whole(param.count, 1, good.costType === SHOP_COST_TYPE.AD ? 1 : MOST_COUNT);
    const shopData = refreshed(call)[good.id]!;
    const before = { ...shopData };
    try {
      return { shopData, itemDatas: sell(call, good, shopData, count) };
    } catch (error) {
      throw error instanceof Refusal ? new Refusal(error.code, { shopData: before }) : error;
    }
  },
};

function sell(call: Call, good: Good, shopData: ShopData, count: number): ItemStack[] {
  if (!call.role.holds(good.showCondition) || !call.role.holds(good.unlockCondition))
    throw new Refusal(SERVER_ERROR_CODE.LOCK);
  if (good.buyLimitCount !== UNLIMITED && shopData.buyCount + count > good.buyLimitCount)
    throw new Refusal(SERVER_ERROR_CODE.COUNT_NOT_ENOUGH);
  if (coolDownOf(good, shopData, call.now / 1000) > 0) throw new Refusal(SERVER_ERROR_CODE.CDING);

  if (good.costType === SHOP_COST_TYPE.AD) {
    const [adEventId, needed] = priceOf(call.role, good, shopData.buyCount);
    useEarnedAd(call, adEventId);
    if (++shopData.adWatchCount < needed) return [];
  } else pay(call, good, shopData.buyCount, count);
  Object.assign(shopData, { buyCount: shopData.buyCount + count, adWatchCount: 0, lastBuyTime: call.nowS });
  const bought = good.items.map(([itemId, amount]) => ({ itemId, amount: amount * count }));
  return call.grant(makeItems(call, bought));
}

/** Each piece at the price of its own turn; the last price holds for all that are left. */
function pay(call: Call, good: Good, bought: number, count: number): void {
  const costs = new Map<string, number>();
  for (let turn = bought, left = count; left > 0; turn++) {
    const [itemId, amount] = priceOf(call.role, good, turn);
    const pieces = turn < good.cost.length - 1 ? 1 : left;
    costs.set(itemId, (costs.get(itemId) ?? 0) + amount * pieces);
    left -= pieces;
  }
  call.spend([...costs]);
}
