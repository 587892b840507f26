import { ITEM_ID } from '../../../src/config/Const';
import type { Start } from '../Commands';

/** Enough for a few levels. */
export const levelVeteran: Start = (call) => {
  call.grant([{ itemId: ITEM_ID.EXP, amount: 15_000 }]);
};
