import { db } from '../../../src/config/db';
import { SERVER_ERROR_CODE } from '../../../src/net/SERVER_ERROR_CODE';
import { coolDownOf, type Good, priceOf, SHOP_COST_TYPE, UNLIMITED } from '../../../src/shop/store/shopRules';
import type { Call } from '../Call';
import type { Commands, Daily, Start } from '../Commands';
import { dayOf } from '../days';
import { makeItems } from '../drops';
import { rowOf, text, whole } from '../params';
import { Refusal } from '../Refusal';
import { useEarnedAd } from './ads';

const MOST_COUNT = 999;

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

  shop_buy(call, param) {
    const good = rowOf('shop_db', text(param.shopId));
    const bForAds = good.costType === SHOP_COST_TYPE.AD;
    const count = whole(param.count, 1, bForAds ? 1 : MOST_COUNT);
    const shopData = refreshed(call)[good.id]!;
    if (!call.role.holds(good.showCondition) || !call.role.holds(good.unlockCondition))
      throw new Refusal(SERVER_ERROR_CODE.LOCK);
    if (good.buyLimitCount !== UNLIMITED && shopData.buyCount + count > good.buyLimitCount)
      throw new Refusal(SERVER_ERROR_CODE.COUNT_NOT_ENOUGH);
    if (coolDownOf(good, shopData, call.now / 1000) > 0) throw new Refusal(SERVER_ERROR_CODE.CDING);

    if (bForAds) {
      const [adEventId, needed] = priceOf(call.role, good, shopData.buyCount);
      useEarnedAd(call, adEventId);
      if (++shopData.adWatchCount < needed) return { shopData, itemDatas: [] };
    } else pay(call, good, shopData.buyCount, count);
    Object.assign(shopData, { buyCount: shopData.buyCount + count, adWatchCount: 0, lastBuyTime: call.nowS });
    const bought = good.items.map(([itemId, amount]) => ({ itemId, amount: amount * count }));
    return { shopData, itemDatas: call.grant(makeItems(call, bought)) };
  },
};

/** Each piece at the price of its own turn. */
function pay(call: Call, good: Good, bought: number, count: number): void {
  const costs = new Map<string, number>();
  for (let turn = bought; turn < bought + count; turn++) {
    const [itemId, amount] = priceOf(call.role, good, turn);
    costs.set(itemId, (costs.get(itemId) ?? 0) + amount);
  }
  call.spend([...costs]);
}
