/*
 * Sets the counters of three lottery wheels to chosen values, so that a role starts in the middle
 * of each. The records are changed in place, and fields not named keep what they had.
 */
import { E_BASE_TASK_STATE } from '../../../src/activities/tasks/baseTaskTypes';
import { db } from '../../../src/config/db';
import { petWheelConfig } from '../../../src/shop/lottery/pet/petWheelRules';
import { MIRACLE_WHEEL, SOUL_WHEEL } from '../../../src/shop/lottery/twins/twinWheels';
import { putTasks } from '../baseTasks';
import type { Start } from '../Commands';
import { petWheelRecordOf, setLuck } from '../commands/wheels/pet';
import { twinRecordOf } from '../commands/wheels/twins';

/** He is within reach of each guarantee, and has a reward to claim on each wheel that gives some. */
export const wheelVeteran: Start = (call) => {
  Object.assign(twinRecordOf(call, MIRACLE_WHEEL), {
    lotteryCount: 93,
    baodiCount: 52,
    takedTurnCount: 1,
    takedAddRewardIds: [1, 2],
  });
  Object.assign(twinRecordOf(call, SOUL_WHEEL), {
    lotteryCount: 73,
    baodiCount: 73,
    takedTurnCount: 1,
    takedAddRewardIds: [1],
  });
  const pet = petWheelRecordOf(call);
  // Takes the first of the configured big rewards as the current one.
  [pet.curUpItemId] = petWheelConfig().bigRewardItemIds;
  setLuck(pet, 43);
  // Only the first task in the table is finished; the others are left as they are. The table must
  // have at least one row, or this destructuring throws.
  const [{ baseTaskId }] = Object.values(db.get_pet_wheel_task_db());
  putTasks(call, [{ taskId: baseTaskId, state: E_BASE_TASK_STATE.Finished, curProgress: 3 }]);
};
