/*
 * Hands the base task of every invite reward row to restartTasks in one call.
 */
import { db } from '../../../src/config/db';
import { restartTasks } from '../baseTasks';
import type { Start } from '../Commands';

export const invitesVeteran: Start = (call) =>
  restartTasks(
    call,
    Object.values(db.get_invite_reward_db()).map(({ baseTaskId }) => baseTaskId),
  );
