import { GOD_CARD_LEVEL, ITEM_ID } from '../../../src/config/Const';
import { db } from '../../../src/config/db';
import type { Attributes } from '../../../src/role/attributeSums';
import type { Call } from '../Call';

/** Those of the best privilege card that the role holds. */
export function cardBenefitsOf(call: Call): Attributes {
  const level =
    (call.amountOf(ITEM_ID.GOD_CARD_2) > 0 && GOD_CARD_LEVEL.level2) ||
    (call.amountOf(ITEM_ID.GOD_CARD_1) > 0 && GOD_CARD_LEVEL.level1);
  return level ? Object.fromEntries(db.get_from_god_card_db(level)?.benefits ?? []) : {};
}
