/*
 * Keeps the account's VIP level, its rewards, and the pay for watching ads. `countAd` is the way
 * in for an ad: it adds experience once VIP is unlocked or else brings the unlock nearer, then
 * pays revenue and pushes the new state. The commands hand out the daily reward and the gifts of
 * levels already reached. Everything rests on one account record, so the account's roles share it.
 */
import { ITEM_ID } from '../../../src/config/Const';
import { db } from '../../../src/config/db';
import { AD_EVENT_DB_ID } from '../../../src/config/ids/AD_EVENT_DB_ID';
import { SERVER_2_CLIENT_CMD } from '../../../src/net/SERVER_CMDS';
import { SERVER_ERROR_CODE } from '../../../src/net/SERVER_ERROR_CODE';
import { hasNextVipLevel } from '../../../src/shop/vip/vipRules';
import { asStacks, type Call, type Pairs } from '../Call';
import type { Commands } from '../Commands';
import { dayOf } from '../days';
import { rowOf, whole } from '../params';
import { Refusal } from '../Refusal';
import { useEarnedAd } from './ads';

/**
 * Serves both as the start and as the debug reset, which therefore leaves gifts, claim times and
 * ad revenue untouched.
 */
const NO_LEVEL = { vipLevel: 0, bUnlocked: false, adCount: 0, unlockAdCount: 0 };

/**
 * Level 3 pays 25 diamonds and 900 coins.
 */
const dailyRewardOf = (level: number): Pairs => [
  [ITEM_ID.DIAMOND, 10 + 5 * level],
  [ITEM_ID.COIN, 300 * level],
];

function vipOf(call: Call) {
  return call.accountRecord('mgrVip', {
    ...NO_LEVEL,
    lastObtainRewardTime: 0,
    giftStates: {},
    adRevenueLevel: 0,
    adRevenueCounter: 0,
    lastAdRevenueTime: 0,
  });
}

export const vipCommands: Commands = {
  vip_obtain_reward(call) {
    const vip = vipOf(call);
    if (!vip.bUnlocked) throw new Refusal(SERVER_ERROR_CODE.LOCK);
    // Compares days, not spans of 24 hours, so a claim late one day allows another early the next.
    if (dayOf(vip.lastObtainRewardTime) >= dayOf(call.nowS)) throw new Refusal(SERVER_ERROR_CODE.OBTAINED);
    vip.lastObtainRewardTime = call.nowS;
    return { lastObtainRewardTime: call.nowS, itemDatas: call.grant(asStacks(dailyRewardOf(vip.vipLevel))) };
  },

  vip_gift_ad_count(call, param) {
    const vipLevel = whole(param.vipLevel, 1);
    const { giftAdEventId, giftAdCount, giftRewards } = rowOf('vip_db', vipLevel);
    const vip = vipOf(call);
    if (vipLevel > vip.vipLevel) throw new Refusal(SERVER_ERROR_CODE.LOCK);
    const state = (vip.giftStates[vipLevel] ??= { adCount: 0, bObtained: false });
    useEarnedAd(call, giftAdEventId);
    // The ad just used is counted first: with 3 needed, the first two answer no items and the
    // third claims the gift.
    const bEarned = ++state.adCount >= giftAdCount;
    return {
      vipLevel,
      state,
      itemDatas: bEarned ? call.claimOnce(state, 'bObtained', asStacks(giftRewards)) : [],
    };
  },

  debug_vip_add_level(call) {
    const vip = vipOf(call);
    if (!hasNextVipLevel(vip.vipLevel)) throw new Refusal();
    Object.assign(vip, { bUnlocked: true, vipLevel: vip.vipLevel + 1, adCount: 0 });
    announce(call);
  },

  debug_vip_reset_level(call) {
    Object.assign(vipOf(call), NO_LEVEL);
    announce(call);
  },
};

/** Every ad counts, also one that a ticket or a privilege has spared. */
export function countAd(call: Call, adEventId: string): void {
  // The choice is made before either branch runs, so the ad that unlocks VIP does not also count
  // as experience.
  if (vipOf(call).bUnlocked) addExperience(call);
  else if (adEventId === AD_EVENT_DB_ID.reward_vip_unlock) approachUnlock(call);
  payRevenue(call);
  announce(call);
}

function addExperience(call: Call): void {
  const vip = vipOf(call);
  const { levelUpExp = 0 } = rowOf('vip_db', vip.vipLevel);
  // With 5 needed, the fifth ad raises the level and sets the count back to 0. On the last level
  // the count just goes on rising.
  if (++vip.adCount < levelUpExp || !hasNextVipLevel(vip.vipLevel)) return;
  vip.vipLevel++;
  vip.adCount = 0;
}

function approachUnlock(call: Call): void {
  const vip = vipOf(call);
  const { unlockVipNeedAdCount, unlockRewards } = rowOf('vip_base_config_db', 1);
  if (++vip.unlockAdCount < unlockVipNeedAdCount) return;
  // Sets `bUnlocked` along with the rewards, and from then on `countAd` takes the other branch.
  call.claimOnce(vip, 'bUnlocked', asStacks(unlockRewards));
  vip.vipLevel = 1;
}

/** Once the day's last level is full, ads pay nothing more. */
function payRevenue(call: Call): void {
  const vip = vipOf(call);
  // The time is written on the day's first ad only, which is enough to tell the days apart. A new
  // day starts again at level 1.
  if (dayOf(vip.lastAdRevenueTime) < dayOf(call.nowS))
    Object.assign(vip, { adRevenueLevel: 1, adRevenueCounter: 0, lastAdRevenueTime: call.nowS });
  const { canWatchAdCount, adReward } = rowOf('phoenix_shop_revenue_level_db', vip.adRevenueLevel);
  // True on the last level alone, because a full level with a successor has already given way to
  // it.
  if (vip.adRevenueCounter >= canWatchAdCount) return;
  call.grant(asStacks([adReward]));
  const bHasNext = db.get_from_phoenix_shop_revenue_level_db(vip.adRevenueLevel + 1, true);
  // The ad that fills a level is still paid at that level's rate; the next ad gets the new one.
  if (++vip.adRevenueCounter < canWatchAdCount || !bHasNext) return;
  vip.adRevenueLevel++;
  vip.adRevenueCounter = 0;
}

function announce(call: Call): void {
  // The gift states are left out of the push; `vip_gift_ad_count` answers the one it changes.
  const { giftStates: _, ...update } = vipOf(call);
  call.push(SERVER_2_CLIENT_CMD.VIP_UPDATE, update);
}
