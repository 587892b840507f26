import { db } from '../../config/db';
import type { Costs, PetData } from '../PetData';

export function hasFreeSlot({ param }: PetData): boolean {
  return (db.get_from_pet_up_star_db(param.star)?.skillSlotNum ?? 0) > param.skills.length;
}

/** A new skill takes a free slot, or that of a skill which is not locked. */
export function hasRoomToLearn(pet: PetData): boolean {
  return hasFreeSlot(pet) || pet.param.skills.some(({ lock }) => !lock);
}

export function lockedSkillCountOf({ param }: PetData): number {
  return param.skills.filter(({ lock }) => lock).length;
}

export function learnCostOf({ param }: PetData): Costs {
  return db.get_from_pet_quality_db(param.quality)?.learnCost ?? [];
}

/** The price of learning, and then that of the locks. */
export function fullLearnCostOf(pet: PetData): Costs {
  const lockCost = db.get_from_pet_skill_lock_price_db(lockedSkillCountOf(pet), true)?.lockCost ?? [];
  return [...learnCostOf(pet), ...lockCost];
}
