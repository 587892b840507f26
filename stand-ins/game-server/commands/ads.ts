import { ITEM_ID } from '../../../src/config/Const';
import { SERVER_ERROR_CODE } from '../../../src/net/SERVER_ERROR_CODE';
import { isFreeOfAds } from '../../../src/shop/privilegeSums';
import { asStacks, type Call, type Pairs } from '../Call';
import type { Commands } from '../Commands';
import { allAdRewards } from '../features';
import { idIn, rowOf } from '../params';
import { Refusal } from '../Refusal';
import { countAdForCard } from './godCard';
import { countAd } from './vip';

declare module '../../../src/net/Protocol' {
  interface RoleRecords {
    /** By ad event, how many ads were seen to their end or spared, and no command has used them yet. */
    earnedAds: Record<string, number>;
  }
}

/** A player watches one ad at a time. */
export const adCommands: Commands = {
  ad_start({ player }, param) {
    player.adEventId = adOf(param.adEventId);
    return { adEventId: player.adEventId };
  },
  ad_end(call, param) {
    const { adEventId } = call.player;
    if (!adEventId) throw new Refusal(SERVER_ERROR_CODE.NO_ACTIVE_AD);
    if (adEventId !== param.adEventId) throw new Refusal(SERVER_ERROR_CODE.AD_NOT_MATCH);
    call.player.adEventId = null;
    countAdForCard(call);
    return earn(call, adEventId);
  },
  ad_skip(call, param) {
    const adEventId = adOf(param.adEventId);
    if (!isFreeOfAds(call.role)) throw new Refusal(SERVER_ERROR_CODE.CONDITION_NOT_MET);
    return earn(call, adEventId);
  },
  ad_use_ticket(call, param) {
    const adEventId = adOf(param.adEventId);
    call.spend([[ITEM_ID.AD_FREE, 1]]);
    return earn(call, adEventId);
  },
};

/** For a command that is the reward of an ad: each ad that was seen or spared is good for one. */
export function useEarnedAd(call: Call, adEventId: string): void {
  if (!hasEarnedAd(call, adEventId)) throw new Refusal(SERVER_ERROR_CODE.NO_ACTIVE_AD);
  call.record('earnedAds', {})[adEventId]!--;
}

export function hasEarnedAd(call: Call, adEventId: string): boolean {
  return !!call.record('earnedAds', {})[adEventId];
}

/** The server's side of an `AdGrantButton`: one of the day's views is used up for the items. */
export function grantForAd(call: Call, adEventId: string, items: Pairs): void {
  useEarnedAd(call, adEventId);
  const { remainCountItemId } = rowOf('ad_event_db', adEventId);
  if (remainCountItemId) call.spend([[remainCountItemId, 1]]);
  call.grant(asStacks(items));
}

function adOf(value: unknown): string {
  return idIn('ad_event_db', value, SERVER_ERROR_CODE.AD_NOT_FOUND);
}

function earn(call: Call, adEventId: string): { adEventId: string } {
  call.record('earnedAds', { [adEventId]: 0 })[adEventId]++;
  allAdRewards()[adEventId]?.(call);
  countAd(call, adEventId);
  return { adEventId };
}
