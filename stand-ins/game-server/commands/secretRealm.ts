import { GAME_MODE } from '../../../src/config/Const';
import { AD_EVENT_DB_ID } from '../../../src/config/ids/AD_EVENT_DB_ID';
import { SERVER_ERROR_CODE } from '../../../src/net/SERVER_ERROR_CODE';
import { type Commands, Refusal } from '../Call';

export const secretRealmCommands: Commands = {
  /** Once for each run, after an ad: its rewards again, but for the things with an identity of their own. */
  SECRET_REALM_DOUBLE_REWARD(call) {
    const { player } = call;
    const settlement = player.battle?.snap.mode === GAME_MODE.ADVENTURE && player.battle.settlement;
    if (!settlement) throw new Refusal();
    if (settlement.bDoubled) throw new Refusal(SERVER_ERROR_CODE.OBTAINED);
    if (player.earnedAdEventId !== AD_EVENT_DB_ID.reward_stage_double)
      throw new Refusal(SERVER_ERROR_CODE.NO_ACTIVE_AD);
    player.earnedAdEventId = null;
    settlement.bDoubled = true;
    const rewards = settlement.data.accumulateDropItems.filter(({ param }) => !param);
    call.grant(rewards);
    return { rewards };
  },
};
