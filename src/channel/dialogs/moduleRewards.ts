/*
 * Turns the rewards in a channel module's row into something a panel can show: a text of all of
 * them, or one cell with the first.
 */
import { db } from '../../config/db';
import type { CHANNEL_MODULE_DB_ID } from '../../config/ids/CHANNEL_MODULE_DB_ID';
import type { CustomItem } from '../../items/CustomItem';

/**
 * A missing row and a row without rewards both give an empty list, so the callers need no null
 * checks.
 */
const rewardsOf = (moduleId: CHANNEL_MODULE_DB_ID) =>
  db.get_from_channel_module_db(moduleId, true)?.rewards ?? [];

/** The heading, and under it "[血晶]*50、[金币]*2000"; nothing when the module promises no reward. */
export function rewardText(heading: string, moduleId: CHANNEL_MODULE_DB_ID): string | undefined {
  const pieces = rewardsOf(moduleId).map(([itemId, amount]) => {
    const item = db.get_from_item_db(itemId);
    return item ? `[${item.name}]*${Math.trunc(amount)}` : '';
  });
  return pieces.length ? `${heading}\n${pieces.join('、')}` : undefined;
}

export function showFirstReward(cell: CustomItem, moduleId: CHANNEL_MODULE_DB_ID): void {
  const [reward] = rewardsOf(moduleId);
  // The cell is hidden when there is no reward, and shown again when a reused cell gets one.
  cell.visible = !!reward;
  if (reward) cell.fillData({ itemId: reward[0], type: 'item', amount: reward[1] });
}
