import { db } from '../config/db';
import { range } from '../config/enumerations';
import { type Attributes, sumPairs } from '../role/attributeSums';
import type { RoleState } from '../role/RoleState';
import { comboOf, countElements } from './elements/ringRules';
import type { PetData, PetRef } from './PetData';

/** In the order of the pets' table. */
export function petsOf(role: RoleState): PetData[] {
  return Object.keys(db.get_pet_db()).flatMap((petId) => role.itemsOf(petId) as PetData[]);
}

export function findPet(role: RoleState, { petId, uuid }: PetRef): PetData | null {
  return (role.itemsOf(petId) as PetData[]).find(({ param }) => param?.uuid === uuid) ?? null;
}

/** Null also when the pet that followed is no longer owned. */
export function followPetOf(role: RoleState): PetData | null {
  const { followPetData } = role.record('mgrPet');
  return followPetData ? findPet(role, followPetData) : null;
}

/** A star that has no entry of its own has the first. */
export function talentEntryIdOf({ param: { talentId, quality, star } }: PetData): string | undefined {
  const entryIds = db.get_from_pet_talent_skill_db(talentId, quality, true)?.entryIds;
  return entryIds?.[star] || entryIds?.[0];
}

export function petEntryIdsOf(pet: PetData | null | undefined): string[] {
  if (!pet) return [];
  const { geLv = 0, elements = [] } = pet.param;
  return [
    talentEntryIdOf(pet),
    ...range(1, geLv).map((level) => db.get_from_pet_ge_db(pet.itemId, level)?.skillId),
    comboOf(elements)?.skillId,
    ...countElements(elements).map(([kind, count]) => db.get_from_pet_element_base_db(kind, count)?.skillId),
  ].filter((id): id is string => !!id);
}

/** The skills of the pet that follows, and the highest ascension of every kind that the role owns. */
export function petAttributes(role: RoleState): Attributes {
  const ofSkills = (followPetOf(role)?.param.skills ?? []).flatMap(
    ({ id, quality }) => db.get_from_pet_skill_db(id, quality)?.attribute ?? [],
  );
  const ofAscensions = Object.keys(db.get_pet_db()).flatMap((petId) => {
    const level = Math.max(0, ...role.itemsOf(petId).map(({ param }) => param?.geLv ?? 0));
    return (level > 0 && db.get_from_pet_ge_db(petId, level)?.attributeAdds) || [];
  });
  return sumPairs([...ofSkills, ...ofAscensions]);
}
