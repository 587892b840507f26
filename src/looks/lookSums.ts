import { db } from '../config/db';
import { type Attributes, sumPairs } from '../role/attributeSums';
import type { RoleState } from '../role/RoleState';

/** Every owned title counts, borne or not. */
export function titleAttributes(role: RoleState): Attributes {
  const owned = Object.values(db.get_title_db()).filter(({ id }) => role.amountOf(id) > 0);
  return sumPairs(owned.flatMap(({ attributes }) => attributes));
}

/** Every owned skin counts, worn or not. */
export function skinAttributes(role: RoleState): Attributes {
  const owned = Object.values(db.get_role_skin_db()).filter(({ id }) => role.amountOf(id) > 0);
  return sumPairs(owned.flatMap(({ attributeArr }) => attributeArr));
}
