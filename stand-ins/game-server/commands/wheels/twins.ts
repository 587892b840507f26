/*
 * Runs two wheels with one set of code: commandsOf builds the commands for a wheel from its stem,
 * and each wheel keeps its own record under its own key. Paid, ad and debug draws all end in draw,
 * which raises the lottery count and the pity count as it goes. The lottery count is never lowered
 * here; claims of the added rewards measure it by turns, and the last claim of a turn raises the
 * turn count.
 */
import { SERVER_ERROR_CODE } from '../../../../src/net/SERVER_ERROR_CODE';
import {
  addRewardOf,
  addRewardsOf,
  baseConfigOf,
  drawsInTurn,
  MIRACLE_WHEEL,
  type Slot,
  SOUL_WHEEL,
  slotsOf,
  TWIN_ROUND,
  type TwinDraws,
  type TwinRecord,
  type TwinResult,
  type TwinWheel,
} from '../../../../src/shop/lottery/twins/twinWheels';
import { asStacks, type Call } from '../../Call';
import type { AdRewards, Commands, Start } from '../../Commands';
import { flag, whole } from '../../params';
import { Refusal } from '../../Refusal';
import { grantForAd } from '../ads';
import { drawByWeight, payForDraws } from './drawing';

const MOST_DEBUG_DRAWS = 1000;

type Param = Readonly<Record<string, unknown>>;

export function twinRecordOf(call: Call, { recordKey }: TwinWheel): TwinRecord {
  const record = call.record(recordKey, {
    round: TWIN_ROUND,
    lotteryCount: 0,
    baodiCount: 0,
    takedAddRewardIds: [],
    takedTurnCount: 0,
  });
  // The round is written again on each read, so a record stored with another round is brought to
  // the present one.
  return Object.assign(record, { round: TWIN_ROUND });
}

export const twinWheelStart: Start = (call) => {
  twinRecordOf(call, MIRACLE_WHEEL);
  twinRecordOf(call, SOUL_WHEEL);
};

export const twinWheelCommands: Commands = { ...commandsOf(MIRACLE_WHEEL), ...commandsOf(SOUL_WHEEL) };

export const twinWheelAdRewards: AdRewards = {
  [MIRACLE_WHEEL.adEventId]: (call) => drawForAd(call, MIRACLE_WHEEL),
  [SOUL_WHEEL.adEventId]: (call) => drawForAd(call, SOUL_WHEEL),
};

function commandsOf(wheel: TwinWheel): Commands {
  const { stem } = wheel;
  return {
    [`${stem}_info_sync_request`]: (call: Call) => twinRecordOf(call, wheel),

    [`${stem}_lottery`](call: Call, param: Param) {
      const config = namedRound(wheel, param.round);
      // The payment is an argument of draw and so runs first: when it throws, nothing is drawn and
      // no count moves.
      return draw(call, wheel, payForDraws(call, config, flag(param.bMultiple)));
    },

    /** The last claim of a turn begins the next. */
    [`${stem}_take_add_reward`](call: Call, param: Param) {
      const { round } = namedRound(wheel, param.round);
      const reward = addRewardOf(wheel, round, whole(param.addId, 1));
      if (!reward) throw new Refusal(SERVER_ERROR_CODE.NO_CONFIG);
      const record = twinRecordOf(call, wheel);
      if (drawsInTurn(wheel, record) < reward.needCount)
        throw new Refusal(SERVER_ERROR_CODE.PROGRESS_NOT_REACHED);
      const rewards = call.claimOnce(
        record.takedAddRewardIds,
        reward.id,
        asStacks([[reward.itemId, reward.itemCount]]),
      );
      // The list is emptied as the turn count goes up. With five rewards, the fifth claim returns
      // an empty list and a turn count one higher, and the same ids can then be claimed again.
      if (record.takedAddRewardIds.length >= addRewardsOf(wheel, round).length)
        Object.assign(record, { takedAddRewardIds: [], takedTurnCount: record.takedTurnCount + 1 });
      return { takedAddRewardIds: record.takedAddRewardIds, takedTurnCount: record.takedTurnCount, rewards };
    },

    [`debug_${stem}_lottery`](call: Call, param: Param) {
      const { bigRewardItemId } = namedRound(wheel, param.round);
      const draws = draw(call, wheel, whole(param.count, 1, MOST_DEBUG_DRAWS));
      const big = draws.results.filter(({ rewards }) => rewards[0].itemId === bigRewardItemId);
      return { ...draws, bigRewardCountInfos: { [bigRewardItemId]: big.length } };
    },
  };
}

function namedRound(wheel: TwinWheel, round: unknown) {
  // Another round gives false and a missing config gives undefined; both end in the same refusal.
  const config = whole(round, 0) === TWIN_ROUND && baseConfigOf(wheel, TWIN_ROUND);
  if (!config) throw new Refusal(SERVER_ERROR_CODE.ACTIVITY_NOT_OPEN);
  return config;
}

function drawForAd(call: Call, wheel: TwinWheel): void {
  grantForAd(call, wheel.adEventId, []);
  call.push(`${wheel.stem}_free`, draw(call, wheel, 1));
}

function draw(call: Call, wheel: TwinWheel, times: number): TwinDraws {
  const record = twinRecordOf(call, wheel);
  const { bigRewardItemId, baodiCount: pity } = baseConfigOf(wheel, record.round)!;
  const results = Array.from({ length: times }, (): TwinResult => {
    // The slots are gathered anew for each draw, because a prize granted earlier in the same batch
    // may be one that leaves the wheel once it is owned.
    const slots = slotsOf(wheel, record.round).filter(
      ({ itemId, bLeaves }) => !bLeaves || !call.amountOf(itemId),
    );
    const sure = guaranteedAmong(slots, bigRewardItemId);
    record.lotteryCount++;
    // The count goes up before it is compared. With a limit of 60, a count of 59 becomes 60 and
    // this draw is made among the sure slots.
    const slot = drawByWeight(call, ++record.baodiCount >= pity ? sure : slots);
    // A sure slot that comes by plain chance also sets the count back to zero.
    if (sure.includes(slot)) record.baodiCount = 0;
    return { turnId: slot.id, rewards: call.grant([{ itemId: slot.itemId, amount: slot.itemCount }]) };
  });
  return { lotteryCount: record.lotteryCount, baodiCount: record.baodiCount, results };
}

/**
 * The big item is the sure prize while its slot is still on the wheel. Once it has left, the slots
 * marked bGuaranteedNext take its place, both for the forced draw and for resetting the count.
 */
function guaranteedAmong(slots: readonly Slot[], bigItemId: string): Slot[] {
  const grand = slots.filter(({ itemId }) => itemId === bigItemId);
  return grand.length ? grand : slots.filter(({ bGuaranteedNext }) => bGuaranteedNext);
}
