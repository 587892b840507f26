import { db } from '../../../src/config/db';
import type { Start } from '../Commands';
import { newProp } from '../newThings';

export const propVeteran: Start = (call) => {
  const propIds = Object.keys(db.get_prop_db());
  call.grant(propIds.filter((id) => !call.amountOf(id)).map((id) => newProp(call.players, id)));
  call.record('mgrProp', {}).showedUnlockPropIds = propIds;
};
