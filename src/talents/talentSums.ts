/*
 * Collects the entry ids of a list of talents, in the order of the talents; a talent without a row
 * or entry adds nothing.
 */
import { db } from '../config/db';

export function talentEntryIds(talentIds: readonly string[]): string[] {
  return talentIds.flatMap((id) => db.get_from_talent_db(id)?.entryId || []);
}
