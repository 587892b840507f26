import { E_BASE_TASK_STATE } from '../../../src/activities/tasks/baseTaskTypes';
import { ITEM_ID } from '../../../src/config/Const';
import { db } from '../../../src/config/db';
import { claimTask, taskStateOf } from '../baseTasks';
import type { Upkeep } from '../Commands';
import { sendMail } from '../mail';

/** No command claims an invitation goal, so its reward comes by mail. Only the veteran has these tasks running. */
export const inviteUpkeep: Upkeep = (call) => {
  for (const { baseTaskId, goldNum } of Object.values(db.get_invite_reward_db())) {
    if (taskStateOf(call, baseTaskId) !== E_BASE_TASK_STATE.Finished) continue;
    claimTask(call, baseTaskId);
    sendMail(call, {
      title: '邀请有礼',
      content: '感谢你把冒险分享给好友，请收下这份谢礼。',
      attachments: [{ itemId: ITEM_ID.COIN, amount: goldNum }],
    });
  }
};
