/*
 * Gathers entry ids from the talent, equipment, pet, soul and world boss tables into one set,
 * whatever any particular hero owns.
 */
import { db } from '../config/db';
import { isForRole } from '../modes/worldBoss/worldBossRules';

/**
 * Flattens a table keyed by two ids into a plain list of its rows.
 */
const rowsIn = <R>(byTwoKeys: Record<string, Record<string, R>>): R[] =>
  Object.values(byTwoKeys).flatMap((rows) => Object.values(rows));

/** The entries that some hero can have: those of all rows from which the sources in `batch.ts` take them. */
export function heroEntryIds(): ReadonlySet<unknown> {
  // Tables name their entries differently: one `entryId`, one `skillId`, or a list of `entryIds`;
  // the boss table uses its keys. The set drops entries named twice.
  return new Set([
    ...[
      ...Object.values(db.get_talent_db()),
      ...rowsIn(db.get_prop_star_db()),
      ...rowsIn(db.get_wuhun_talent_db()),
    ].map(({ entryId }) => entryId),
    ...[
      ...Object.values(db.get_role_core_db()),
      ...Object.values(db.get_rune_db()),
      ...Object.values(db.get_pet_element_combo_db()),
      ...rowsIn(db.get_pet_element_base_db()),
      ...rowsIn(db.get_pet_ge_db()),
      ...Object.values(db.get_wuhun_db()),
      ...Object.values(db.get_wuhun_suo_db()),
    ].map(({ skillId }) => skillId),
    ...[...Object.values(db.get_weapon_skill_db()), ...rowsIn(db.get_pet_talent_skill_db())].flatMap(
      ({ entryIds }) => entryIds,
    ),
    ...Object.keys(db.get_world_boss_entry_db()).filter(isForRole),
  ]);
}
