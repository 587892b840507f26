import { ITEM_ID } from '../../../src/config/Const';
import { db } from '../../../src/config/db';
import type { Start } from '../Commands';

const PLENTY: Readonly<Record<string, number>> = { COIN: 88_000, MATERIALS: 500 };
/** These are not held in the bag. */
const ELSEWHERE: readonly string[] = [ITEM_ID.EXP, ITEM_ID.PAY_CURRENCY];

/** Plenty of every currency and material. Of what recovers he lacks a quarter, so that its countdown runs. */
export const itemVeteran: Start = (call) => {
  db.foreach_from_item_db((itemId, { category }) => {
    const recovery = db.get_from_item_recover_db(itemId, true);
    const wanted = recovery ? Math.ceil(0.75 * recovery.maxAmount) : PLENTY[category];
    if (!wanted || ELSEWHERE.includes(itemId)) return;
    const amount = wanted - call.amountOf(itemId);
    if (amount > 0) call.grant([{ itemId, amount }]);
    else call.spend([[itemId, -amount]]);
  });
  call.accountRecord('mgrPayCurrency', {}).currencyCount = 6480;
};
