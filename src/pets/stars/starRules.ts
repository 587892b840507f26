import { db } from '../../config/db';
import type { ItemStack } from '../../items/itemTypes';
import type { RoleState } from '../../role/RoleState';
import { vipBenefits } from '../../shop/privilegeSums';
import { ringRefundOf } from '../elements/ringRules';
import type { PetData } from '../PetData';
import { followPetOf } from '../petSums';

export const MOST_RELEASED_AT_ONCE = 100;

export function maxStarOf(petId: string): number {
  return db.get_from_pet_db(petId)?.maxStar ?? 0;
}

export function isAtMaxStar({ itemId, param }: PetData): boolean {
  return param.star >= maxStarOf(itemId);
}

/** How many other pets its next star takes. */
export function petCostOf({ param }: PetData): number {
  return db.get_from_pet_up_star_db(param.star)?.petCost ?? 0;
}

/** The pet may be released or used up. */
export function isSpare(role: RoleState, pet: PetData): boolean {
  return !pet.param.lock && pet !== followPetOf(role);
}

export function isMaterialFor(pet: PetData, other: PetData): boolean {
  return other.param.uuid !== pet.param.uuid && other.param.quality === pet.param.quality;
}

/** What comes back of its ascension and its ring when a pet is given up. */
export function investedIn(pet: PetData): ItemStack[] {
  const { geLv = 0 } = pet.param;
  const itemId = db.get_from_pet_db(pet.itemId)?.geItemId;
  return [...(geLv > 0 && itemId ? [{ itemId, amount: geLv }] : []), ...ringRefundOf(pet)];
}

/** An item may come twice. */
export function releaseReturnsOf(role: RoleState, pet: PetData): ItemStack[] {
  const { star, quality } = pet.param;
  const bonus = vipBenefits(role).PET_BREAK_DOWN_RATIO ?? 0;
  const scale = (db.get_from_pet_up_star_db(star)?.releaseScale ?? 0) * (1 + bonus);
  const release = db.get_from_pet_quality_db(quality)?.release ?? [];
  return [
    ...release.map(([itemId, amount]) => ({ itemId, amount: Math.ceil(amount * scale) })),
    ...investedIn(pet),
  ];
}

/** Ids that are numbers come first, the lowest in front; the others follow as they came. */
export function summed(items: readonly ItemStack[]): ItemStack[] {
  const amounts: Record<string, number> = Object.create(null);
  for (const { itemId, amount } of items) amounts[itemId] = (amounts[itemId] ?? 0) + amount;
  return Object.entries(amounts).map(([itemId, amount]) => ({ itemId, amount }));
}
