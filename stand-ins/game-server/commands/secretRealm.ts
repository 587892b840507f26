import { realmAfter } from '../../../content/modeStages';
import { GAME_MODE } from '../../../src/config/Const';
import { AD_EVENT_DB_ID } from '../../../src/config/ids/AD_EVENT_DB_ID';
import type { SecretRealm } from '../../../src/modes/secretRealm/mgrSecretRealm';
import type { ReplyOf } from '../../../src/net/Protocol';
import { SERVER_ERROR_CODE } from '../../../src/net/SERVER_ERROR_CODE';
import { isWon, verifiedBattle } from '../Battle';
import type { Call } from '../Call';
import type { Commands, Gates } from '../Commands';
import { lootOf, settleBattle } from '../modeRuns';
import { rowOf, whole } from '../params';
import { Refusal } from '../Refusal';
import { useEarnedAd } from './ads';

const OFFER_CHANCE = 0.25;
/** A player who has tapped in the offer's last second still gets into the battle. */
const GRACE_S = 60;

const realmsOf = (call: Call) => call.record('mgrSecretRealm', {});

/** The realm that is on offer, if one is. It stays so until it is settled, so a lost link does not cost it. */
export function offeredRealm(call: Call, graceS = 0): SecretRealm | null {
  const realm = realmsOf(call).curSecretRealmInfo;
  const { duration } = rowOf('secret_realm_base_config_db', 1);
  return realm && call.nowS - realm.startTime <= duration + graceS ? realm : null;
}

/** A win on the road may open a realm. */
export function rollRealm(call: Call, wonStageId: number): void {
  const stageId = realmAfter(wonStageId);
  if (stageId && !offeredRealm(call) && call.chance(OFFER_CHANCE))
    realmsOf(call).curSecretRealmInfo = { stageId, startTime: call.nowS };
}

export const secretRealmGates: Gates = {
  [GAME_MODE.ADVENTURE](call, { stageId, multiple }) {
    const realm = offeredRealm(call, GRACE_S);
    if (!realm || multiple !== 1 || rowOf('stage_db', realm.stageId).withStageId !== stageId)
      throw new Refusal(SERVER_ERROR_CODE.LOCK);
  },
};

export const secretRealmCommands: Commands = {
  secret_realm_start(call, param) {
    const realm = offeredRealm(call);
    if (realm?.stageId !== whole(param.stageId, 1)) throw new Refusal(SERVER_ERROR_CODE.LOCK);
    return realm;
  },

  secret_realm_end: (call) =>
    settleBattle(call, GAME_MODE.ADVENTURE, (battle) => {
      realmsOf(call).curSecretRealmInfo = null;
      return { curSecretRealmInfo: null, rewards: call.grant(lootOf(battle)), bWin: isWon(battle) };
    }),

  /** Once for each run, after an ad: its rewards again, but for the things with an identity of their own. */
  SECRET_REALM_DOUBLE_REWARD(call) {
    const { snap, settlement } = verifiedBattle(call);
    if (snap.mode !== GAME_MODE.ADVENTURE || !settlement) throw new Refusal();
    const again = (settlement.data as ReplyOf<'secret_realm_end'>).rewards.filter(({ param }) => !param);
    const rewards = call.claimOnce(settlement, 'bDoubled', again);
    useEarnedAd(call, AD_EVENT_DB_ID.reward_stage_double);
    return { rewards };
  },
};
