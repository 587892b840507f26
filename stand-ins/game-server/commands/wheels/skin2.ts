/*
 * Runs a wheel whose prizes are each won once in an activity period. Both commands go through
 * skin2RecordOf, which brings the stored record up to the present period before it is used. A draw
 * then picks among the prizes still left, takes the price and notes the prize id in that same
 * record.
 */
import { ACTIVITY_ID, ACTIVITY_STAGE } from '../../../../src/config/Const';
import { SERVER_2_CLIENT_CMD } from '../../../../src/net/SERVER_CMDS';
import { SERVER_ERROR_CODE } from '../../../../src/net/SERVER_ERROR_CODE';
import type { Skin2Record } from '../../../../src/shop/lottery/skin2/mgrSkin2Wheel';
import { isGone, nextDrawOf, priceOf, weightsOf } from '../../../../src/shop/lottery/skin2/skin2Rules';
import type { Call } from '../../Call';
import type { Commands, Daily, Start } from '../../Commands';
import { rowOf } from '../../params';
import { Refusal } from '../../Refusal';
import { stageFieldsOf } from '../../schedule';
import { drawByWeight } from './drawing';

/** The record as it holds now: a new period brings all prizes back. */
export function skin2RecordOf(call: Call): Skin2Record {
  const stage = stageFieldsOf(call, ACTIVITY_ID.WHEEL_SKIN2);
  const fresh = { lotteryCount: 0, takedRewardIds: [] };
  const record = call.record('mgrSkin2Wheel', { ...stage, ...fresh });
  // In an unchanged period the middle argument is false, which Object.assign skips, so the count
  // and the prize ids stay while the stage fields are still refreshed.
  return Object.assign(record, record.activityPeriodNew !== stage.activityPeriodNew && fresh, stage);
}

export const skin2WheelStart: Start = skin2RecordOf;
export const skin2WheelDaily: Daily = (call) =>
  call.push(SERVER_2_CLIENT_CMD.SKIN2_WHEEL_INFO_SYNC, skin2RecordOf(call));

export const skin2WheelCommands: Commands = {
  skin2_wheel_info_sync_request: skin2RecordOf,

  skin2_wheel_lottery(call) {
    const record = skin2RecordOf(call);
    if (record.activityStageNew !== ACTIVITY_STAGE.IN_PROGRESS)
      throw new Refusal(SERVER_ERROR_CODE.ACTIVITY_NOT_OPEN);
    const draw = nextDrawOf(call.role);
    // The weight is written after the row's own fields, so the weight for this draw wins over one
    // in the table.
    const left = weightsOf(draw)
      .map(({ prizeId, weight }) => ({ ...rowOf('skin2_wheel_reward_db', prizeId), weight }))
      .filter((prize) => !isGone(call.role, prize));
    // Refused before the spend, so a role with nothing left to win pays nothing.
    if (!draw || !left.length) throw new Refusal(SERVER_ERROR_CODE.OBTAINED);
    call.spend([priceOf(draw)]);
    const { id, itemId, itemCount: amount } = drawByWeight(call, left);
    record.takedRewardIds.push(id);
    return {
      lotteryCount: ++record.lotteryCount,
      takedRewardIds: record.takedRewardIds,
      results: [{ rewards: call.grant([{ itemId, amount }]) }],
    };
  },
};
