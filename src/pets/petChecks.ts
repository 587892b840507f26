import { db } from '../config/db';
import type { Row } from '../config/tables';
import type { RoleState } from '../role/RoleState';
import type { Costs } from './PetData';

/** The rules of ascension, ring and station answer the tip that says why not, or nothing. */
export type Objection = string | undefined;

export const NO_SUCH_PET = '宠物不存在！';
export const TOO_FEW_MATERIALS = '材料不足！';

export function petBaseConfig(): Row<'pet_base_config_db'> {
  return db.get_from_pet_base_config_db(1)!;
}

/** Some tables write costs as negative amounts. */
export function pricesOf(costs: Readonly<Costs>, scale = 1): Costs {
  return costs.map(([itemId, amount]) => [itemId, Math.abs(amount) * scale]);
}

export function objectionToPaying(role: RoleState, prices: Costs): Objection {
  return prices.some(([itemId, amount]) => role.amountOf(itemId) < amount) ? TOO_FEW_MATERIALS : undefined;
}
