/*
 * Shows the first reward of a channel module in a cell, or hides the cell when the row or its
 * rewards are missing.
 */
import { db } from '../../config/db';
import type { CHANNEL_MODULE_DB_ID } from '../../config/ids/CHANNEL_MODULE_DB_ID';
import type { CustomItem } from '../../items/CustomItem';

export function showFirstReward(cell: CustomItem, moduleId: CHANNEL_MODULE_DB_ID): void {
  const reward = db.get_from_channel_module_db(moduleId, true)?.rewards?.[0];
  cell.visible = !!reward;
  if (reward) cell.fillData({ itemId: reward[0], type: 'item', amount: reward[1] });
}
