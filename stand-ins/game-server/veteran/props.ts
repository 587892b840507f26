/*
 * Gives a role each prop it lacks, raises a few in stars and marks all as shown.
 */
import { db } from '../../../src/config/db';
import type { Start } from '../Commands';
import { newProp } from '../newThings';

const STARS: Readonly<Record<string, number>> = { prop_1: 3, prop_2: 2, prop_4: 5, prop_7: 1, prop_11: 2 };

export const propVeteran: Start = (call) => {
  const propIds = Object.keys(db.get_prop_db());
  call.grant(propIds.filter((id) => !call.amountOf(id)).map((id) => newProp(call.players, id)));
  // Must follow the grant, which ensures that there is a first item to change.
  for (const [propId, star] of Object.entries(STARS)) call.changeParam(call.itemsOf(propId)[0], { star });
  call.record('mgrProp', {}).showedUnlockPropIds = propIds;
};
