/*
 * Runs all sprint activities with the same code: commandsOf builds a sync, a task and a gift
 * command for each key, under the names that SPRINTS gives. Whatever needs a record gets it from
 * recordOf, which first applies a change of stage, round or day, so that claims are judged by
 * current lists. Free gifts are claimed by command, while sprintGoods checks and delivers the paid
 * ones. Both ways share demandGift and countGift, and so the same limits.
 */
import {
  giftOf,
  giftRefusalOf,
  isOpen,
  rewardsOfGift,
  type SprintGift,
  type SprintRecord,
  taskOf,
  tasksOf,
} from '../../../src/activities/sprint/sprintRules';
import { SPRINT_KEYS, SPRINTS, type SprintKey } from '../../../src/activities/sprint/sprints';
import { ACTIVITY_STAGE, E_GIFT_TYPE } from '../../../src/config/Const';
import { SERVER_ERROR_CODE } from '../../../src/net/SERVER_ERROR_CODE';
import { claimTask, lockTasks, restartTasks } from '../baseTasks';
import { asStacks, type Call } from '../Call';
import type { Commands, Daily, Goods, Start } from '../Commands';
import { dayOf } from '../days';
import { text } from '../params';
import { grantPairs } from '../products';
import { Refusal } from '../Refusal';
import { stageFieldsOf } from '../schedule';

const baseTaskIdsOf = (key: SprintKey) => tasksOf(SPRINTS[key]).map(({ baseTaskId }) => baseTaskId);

/** The record as it holds now: a new stage or round begins everything anew, a new day the daily gifts. */
function recordOf(call: Call, key: SprintKey): SprintRecord {
  const record = call.record(key, {
    activityStage: ACTIVITY_STAGE.INIT,
    activityPeriod: 0,
    activityStageNew: ACTIVITY_STAGE.INIT,
    activityPeriodNew: 0,
    bTaskTakedIds: [],
    giftTakedInRoundObj: {},
    giftTakedInDayObj: {},
    dailyResetTime: 0,
  });
  const stage = stageFieldsOf(call, SPRINTS[key].activityId);
  // These two fields in the record remember the stage and round it was last made for, so the reset
  // happens once for each change.
  if (
    stage.activityStageNew !== record.activityStageNew ||
    stage.activityPeriodNew !== record.activityPeriodNew
  ) {
    Object.assign(record, stage, { bTaskTakedIds: [], giftTakedInRoundObj: {}, giftTakedInDayObj: {} });
    // Must follow the assignment above, because isOpen has to judge the new stage.
    (isOpen(record) ? restartTasks : lockTasks)(call, baseTaskIdsOf(key));
  }
  // A record that has just been made has a reset time of 0, so its first use sets the time to now.
  if (dayOf(record.dailyResetTime) !== dayOf(call.nowS))
    Object.assign(record, { giftTakedInDayObj: {}, dailyResetTime: call.nowS });
  return record;
}

export const sprintStart: Start = (call) => {
  for (const key of SPRINT_KEYS) recordOf(call, key);
};

/** The first command of a day brings all records, which spares the client seven requests. */
export const sprintDaily: Daily = (call) => {
  for (const key of SPRINT_KEYS) call.push(SPRINTS[key].push, recordOf(call, key));
};

/**
 * All sprints share one object, so their command names must differ: a later sprint would replace
 * an earlier one's command.
 */
export const sprintCommands: Commands = Object.assign({}, ...SPRINT_KEYS.map(commandsOf));

/** The gifts that cost pay currency or real money. */
export const sprintGoods: Goods = {
  sells: (payId) => !!sellerKeyOf(payId),
  check(call, payId) {
    // Relies on sells having accepted this payId; without a seller the key would be undefined.
    const key = sellerKeyOf(payId)!;
    demandGift(recordOf(call, key), giftOf(SPRINTS[key], payId));
  },
  deliver(call, payId) {
    const key = sellerKeyOf(payId)!;
    const gift = giftOf(SPRINTS[key], payId)!;
    const record = recordOf(call, key);
    // Counted before the push, so that the client gets the new count.
    countGift(record, gift);
    call.push(SPRINTS[key].push, record);
    return { itemDatas: grantPairs(call, rewardsOfGift(gift)) };
  },
};

function sellerKeyOf(payId: string): SprintKey | undefined {
  return SPRINT_KEYS.find((key) => giftOf(SPRINTS[key], payId));
}

function commandsOf(key: SprintKey): Commands {
  const sprint = SPRINTS[key];
  return {
    [sprint.syncCmd]: (call: Call) => recordOf(call, key),

    [sprint.taskCmd](call: Call, param: { taskId?: unknown }) {
      const task = taskOf(sprint, text(param.taskId));
      if (!task) throw new Refusal(SERVER_ERROR_CODE.NO_CONFIG);
      // Read before claimTask, since a change of stage found here restarts or locks the base
      // tasks.
      const record = recordOf(call, key);
      if (!isOpen(record)) throw new Refusal(SERVER_ERROR_CODE.ACTIVITY_NOT_OPEN);
      claimTask(call, task.baseTaskId);
      const rewards = call.claimOnce(record.bTaskTakedIds, task.id, asStacks(task.rewardItems));
      return { bTaskTakedIds: record.bTaskTakedIds, rewards };
    },

    [sprint.giftCmd](call: Call, param: { giftId?: unknown }) {
      const gift = giftOf(sprint, text(param.giftId));
      // An unknown id gives undefined and is refused here too, as is a gift that has to be paid
      // for.
      if (gift?.type !== E_GIFT_TYPE.free) throw new Refusal(SERVER_ERROR_CODE.ILLEGAL_PARAM);
      const record = recordOf(call, key);
      demandGift(record, gift);
      countGift(record, gift);
      const { giftTakedInRoundObj, giftTakedInDayObj } = record;
      return { giftTakedInRoundObj, giftTakedInDayObj, rewards: call.grant(asStacks(gift.rewards)) };
    },
  };
}

function demandGift(record: SprintRecord, gift: SprintGift | null): void {
  const refusal = giftRefusalOf(record, gift);
  if (refusal) throw new Refusal(refusal.code);
}

/**
 * Raises both counts, starting from 0 for a gift not yet taken: 2 in the round and none today
 * become 3 and 1.
 */
function countGift(record: SprintRecord, { id }: SprintGift): void {
  for (const counts of [record.giftTakedInRoundObj, record.giftTakedInDayObj])
    counts[id] = (counts[id] ?? 0) + 1;
}
