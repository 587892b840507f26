/*
 * Pays out the milestones of a player's spending and remembers which were claimed. Start, sync and
 * claim all read the record through milestonesOf, so the daily reset comes before any claim.
 */
import { db } from '../../../src/config/db';
import { SERVER_ERROR_CODE } from '../../../src/net/SERVER_ERROR_CODE';
import { isMilestoneReached, isToday } from '../../../src/shop/pay/payRules';
import { asStacks, type Call } from '../Call';
import type { Commands, Start } from '../Commands';
import { makeItems } from '../drops';
import { rowOf, text } from '../params';
import { Refusal } from '../Refusal';

/** A daily milestone can be claimed again each day. */
function milestonesOf(call: Call) {
  const record = call.record('mgrSpend', { bTaskTakedIds: [], dailyResetTime: 0 });
  if (!isToday(call.role, record.dailyResetTime)) {
    // An id whose row is gone from the config counts as not daily and stays claimed.
    record.bTaskTakedIds = record.bTaskTakedIds.filter((id) => !db.get_from_spend_db(id, true)?.bDaily);
    record.dailyResetTime = call.nowS;
  }
  return record;
}

export const spendStart: Start = milestonesOf;

export const spendCommands: Commands = {
  spend_info_sync_request: milestonesOf,

  spend_obtain_task_reward(call, param) {
    const row = rowOf('spend_db', text(param.taskId));
    if (!isMilestoneReached(call.role, row)) throw new Refusal(SERVER_ERROR_CODE.TASK_NOT_FINISHED);
    // Taken after the reset, which puts a new array into the record; an array read earlier would
    // be the old one.
    const { bTaskTakedIds } = milestonesOf(call);
    return {
      bTaskTakedIds,
      rewards: call.claimOnce(bTaskTakedIds, row.id, makeItems(call, asStacks(row.rewards))),
    };
  },
};
