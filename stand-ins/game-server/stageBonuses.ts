/*
 * Raises the amounts of a battle's loot by item, leaving the given list as it is.
 */
import { CHILING_COIN } from '../../content/tables/shopItems';
import { ACTIVITY_ID, ACTIVITY_STAGE, GAME_MODE, ITEM_ID } from '../../src/config/Const';
import { floorExact } from '../../src/core/helpers/rounding';
import type { ItemStack } from '../../src/items/itemTypes';
import type { Battle } from './Battle';
import type { Call } from './Call';
import { stageFieldsOf } from './schedule';

/** A stage's loot with what VIP and cards add to experience, and the weekend's event to feathers. */
export function withBonuses(call: Call, { snap }: Battle, loot: readonly ItemStack[]): ItemStack[] {
  // The event counts only in the main mode, and by the time of this call.
  const bFeast =
    snap.mode === GAME_MODE.MAIN &&
    stageFieldsOf(call, ACTIVITY_ID.BUFF1_CL).activityStage === ACTIVITY_STAGE.IN_PROGRESS;
  // Shares on top of the whole: 1 doubles the amount, and 0.2 turns 7 into 8.4, cut to 8.
  const bonuses = new Map<string, number>([
    [ITEM_ID.EXP, snap.batchData.baseData.ROLE_EXP_BONUS ?? 0],
    [CHILING_COIN, bFeast ? 1 : 0],
  ]);
  return loot.map((item) => ({ ...item, amount: floorExact(item.amount * (1 + (bonuses.get(item.itemId) ?? 0))) }));
}
