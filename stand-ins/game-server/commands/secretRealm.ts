import { GAME_MODE } from '../../../src/config/Const';
import { AD_EVENT_DB_ID } from '../../../src/config/ids/AD_EVENT_DB_ID';
import type { ReplyOf } from '../../../src/net/Protocol';
import { verifiedBattle } from '../Battle';
import type { Commands } from '../Commands';
import { Refusal } from '../Refusal';
import { useEarnedAd } from './ads';

export const secretRealmCommands: Commands = {
  /** Once for each run, after an ad: its rewards again, but for the things with an identity of their own. */
  SECRET_REALM_DOUBLE_REWARD(call) {
    const { snap, settlement } = verifiedBattle(call);
    if (snap.mode !== GAME_MODE.ADVENTURE || !settlement) throw new Refusal();
    const again = (settlement.data as ReplyOf<'game_stage_end'>).accumulateDropItems.filter(
      ({ param }) => !param,
    );
    const rewards = call.claimOnce(settlement, 'bDoubled', again);
    useEarnedAd(call, AD_EVENT_DB_ID.reward_stage_double);
    return { rewards };
  },
};
