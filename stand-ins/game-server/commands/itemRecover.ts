import { db } from '../../../src/config/db';
import type { Commands } from '../Commands';

declare module '../../../src/net/Protocol' {
  interface Protocol {
    item_recover_confirm(param: Empty): { recoverCostTimes: Record<string, number> };
  }
  interface RoleRecords {
    mgrItemRecover: { recoverCostTimes: Record<string, number> };
  }
}

export const itemRecoverCommands: Commands = {
  /** Fills up what is due and starts the next span. */
  item_recover_confirm(call) {
    const { recoverCostTimes } = call.record('mgrItemRecover', {
      recoverCostTimes: {},
    });
    db.foreach_from_item_recover_db((itemId, { mode, maxAmount, recoverTime, recoverAmount }) => {
      const missing = maxAmount - call.amountOf(itemId);
      if (missing <= 0) {
        recoverCostTimes[itemId] = 0;
        return;
      }
      const start = recoverCostTimes[itemId] || call.nowS;
      const steps =
        mode === 1 ? Math.floor((call.nowS - start) / recoverTime) : Number(isNextDay(start, call.nowS));
      const amount = Math.min(missing, mode === 1 ? steps * recoverAmount : steps * maxAmount);
      if (amount > 0) call.grant([{ itemId, amount }]);
      recoverCostTimes[itemId] = mode === 1 ? start + steps * recoverTime : call.nowS;
    });
    return { recoverCostTimes };
  },
};

/** Days begin at 05:00 in China. */
function isNextDay(startS: number, nowS: number): boolean {
  const dayOf = (timeS: number): number => Math.floor((timeS + 3 * 3600) / 86400);
  return dayOf(nowS) > dayOf(startS);
}
