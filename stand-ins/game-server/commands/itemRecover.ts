/*
 * Refills items that recover with time, either by the day or by a period in seconds. The upkeep
 * keeps a start time for each item that is below its maximum, and 0 for a full one; the confirm
 * command turns the time since then into whole steps and grants them.
 */
import { ITEM_ID } from '../../../src/config/Const';
import { db } from '../../../src/config/db';
import { RECOVER_MODE } from '../../../src/items/itemTypes';
import { godCardBenefits } from '../../../src/shop/privilegeSums';
import type { Call } from '../Call';
import type { Commands, Upkeep } from '../Commands';
import { dayOf } from '../days';

function startsOf(call: Call): Record<string, number> {
  return call.record('mgrItemRecover', { recoverCostTimes: {} }).recoverCostTimes;
}

/** The table's rows as they hold for this role. */
function recoveriesOf(call: Call) {
  return Object.values(db.get_item_recover_db()).map(
    ({ id, mode, maxAmount, recoverTime, recoverAmount }) => {
      const card = id === ITEM_ID.ENERGY ? godCardBenefits(call.role) : {};
      const missing = maxAmount + (card.ENERGY_UP_LIMIT_ADD_VALUE ?? 0) - call.amountOf(id);
      // A ratio of 0.5 shortens a period of 600 seconds to 400.
      const periodS = recoverTime / (1 + (card.ENERGY_RECOVER_SPEED_ADD_RATIO ?? 0));
      return { itemId: id, mode, missing, periodS, recoverAmount };
    },
  );
}

/** A period begins when an item falls below its maximum, by whatever command, and so runs while the player is away. */
export const itemRecoverUpkeep: Upkeep = (call) => {
  const starts = startsOf(call);
  for (const { itemId, missing } of recoveriesOf(call))
    starts[itemId] = missing > 0 ? starts[itemId] || call.nowS : 0;
};

export const itemRecoverCommands: Commands = {
  item_recover_confirm(call) {
    const starts = startsOf(call);
    for (const { itemId, mode, missing, periodS, recoverAmount } of recoveriesOf(call)) {
      const start = starts[itemId];
      if (!start || missing <= 0) continue;
      const bDaily = mode === RECOVER_MODE.daily;
      const steps = bDaily
        ? dayOf(call.nowS) - dayOf(start)
        : Math.floor((call.now / 1000 - start) / periodS);
      if (steps <= 0) continue;
      // Never more than is missing: 3 steps of 5 with 8 missing grant 8.
      call.grant([{ itemId, amount: Math.min(missing, steps * recoverAmount) }]);
      // The unfinished part of a period is kept: after 1000 seconds at 400 each, 2 steps are paid
      // and the start moves by 800, leaving 200 towards the next.
      starts[itemId] = bDaily ? call.nowS : start + steps * periodS;
    }
    // Run again so that the reply already shows 0 for items that have just become full.
    itemRecoverUpkeep(call);
    return { recoverCostTimes: starts };
  },
};
