/*
 * Holds the rules of ascension: which levels a kind of pet has, which comes next, and what stands
 * in the way. The functions read the config tables and their arguments and change nothing.
 */
import { db } from '../../config/db';
import type { Row } from '../../config/tables';
import type { RoleState } from '../../role/RoleState';
import type { PetData } from '../PetData';
import { type Objection, objectionToPaying, pricesOf } from '../petChecks';

/**
 * Taken over the whole table, not per kind of pet. An empty table would give -Infinity, which no
 * star falls below.
 */
export function highestPetStar(): number {
  return Math.max(...Object.values(db.get_pet_up_star_db()).map(({ star }) => star));
}

export function highestPetQuality(): number {
  return Math.max(...Object.values(db.get_pet_quality_db()).map(({ quality }) => quality));
}

/** In the order of the table. */
export function ascensionsOf(petId: string): Row<'pet_ge_db'>[] {
  const rows: Row<'pet_ge_db'>[] = [];
  db.foreach_from_pet_ge_db((_petId, _level, row) => {
    // Matches the id in the row itself. A kind without ascensions gets an empty list.
    if (row.id === petId) rows.push(row);
  });
  return rows;
}

export function nextAscensionOf({ itemId, param }: PetData): Row<'pet_ge_db'> | null {
  // A missing level counts as 0, so the search starts at 1; a pet at level 2 looks for level 3.
  // Null means the top is reached.
  return db.get_from_pet_ge_db(itemId, (param.geLv ?? 0) + 1, true);
}

/**
 * Reports the first obstacle only, in the order quality, star, top level, price. Undefined or
 * empty means the pet may ascend.
 */
export function objectionToAscending(role: RoleState, pet: PetData): Objection {
  if (pet.param.quality < highestPetQuality()) return '宠物品质不足！';
  if (pet.param.star < highestPetStar()) return '宠物等级不足！';
  const next = nextAscensionOf(pet);
  return next ? objectionToPaying(role, pricesOf(next.costs)) : '宠物升格等级已达上限！';
}
