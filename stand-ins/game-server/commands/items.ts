import { db } from '../../../src/config/db';
import { SERVER_ERROR_CODE } from '../../../src/net/SERVER_ERROR_CODE';
import { type Call, type Commands, type ItemStack, Refusal } from '../Call';
import { newEquipment, newProp } from '../newThings';

const PROP_SLOTS = 4;

function handOf(call: Call): { usingPropIds: (string | null)[]; showedUnlockPropIds: string[] } {
  return call.record('mgrProp', { usingPropIds: [], showedUnlockPropIds: [] });
}

export const itemCommands: Commands = {
  item_add_for_client(call, { itemDatas }: { itemDatas: ItemStack[] }) {
    const known = itemDatas.filter(({ itemId, amount }) => isItem(itemId) && amount > 0);
    call.grant(known.flatMap((item) => makeItems(call, item)));
    return { sucCount: known.length, sucNum: known.reduce((sum, { amount }) => sum + amount, 0) };
  },
  item_get_for_client: (call, { itemId }) => call.itemsOf(itemId),

  /** Fills up what is due and starts the next span. */
  item_recover_confirm(call) {
    const { recoverCostTimes } = call.record('mgrItemRecover', {
      recoverCostTimes: {} as Record<string, number>,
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

  // ---- props ----

  prop_unlock(call, { propId }) {
    if (!db.get_from_prop_db(propId, true)) throw new Refusal(SERVER_ERROR_CODE.NO_CONFIG);
    if (call.amountOf(propId) > 0) throw new Refusal(SERVER_ERROR_CODE.UNLOCKED);
    call.grant([newProp(call.players, propId)]);
    return { code: 0 };
  },
  prop_replace(call, { propId, idx }) {
    if (call.amountOf(propId) <= 0) throw new Refusal(SERVER_ERROR_CODE.PROP_NOT_UNLOCK);
    if (!(idx >= 0 && idx < PROP_SLOTS)) throw new Refusal(SERVER_ERROR_CODE.INVALID_IDX);
    const hand = handOf(call);
    hand.usingPropIds = Array.from({ length: PROP_SLOTS }, (_, i) =>
      i === idx ? propId : (hand.usingPropIds[i] ?? null),
    );
    return { code: 0, usingPropIds: hand.usingPropIds };
  },
  prop_unequip(call, { propId }) {
    const hand = handOf(call);
    hand.usingPropIds = hand.usingPropIds.map((id) => (id === propId ? null : id));
    return { code: 0, usingPropIds: hand.usingPropIds };
  },
  prop_set_showed(call, { propId }) {
    const hand = handOf(call);
    hand.showedUnlockPropIds = [...new Set([...hand.showedUnlockPropIds, propId])];
    return { code: 0, showedUnlockPropIds: hand.showedUnlockPropIds };
  },
};

function isItem(itemId: string): boolean {
  return [db.get_from_item_db, db.get_from_equipment_db, db.get_from_prop_db].some((find) =>
    find(itemId, true),
  );
}

/** Things with an identity of their own come one by one. */
function makeItems({ players }: Call, { itemId, amount }: ItemStack): ItemStack[] {
  const make = db.get_from_equipment_db(itemId, true)
    ? newEquipment
    : db.get_from_prop_db(itemId, true)
      ? newProp
      : null;
  return make ? Array.from({ length: amount }, () => make(players, itemId)) : [{ itemId, amount }];
}

/** Days begin at 05:00 in China. */
function isNextDay(startS: number, nowS: number): boolean {
  const dayOf = (timeS: number): number => Math.floor((timeS + 3 * 3600) / 86400);
  return dayOf(nowS) > dayOf(startS);
}
