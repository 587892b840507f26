/*
 * Finds, creates and marks pets, and supplies the helpers that the other pet commands build on. A
 * command names a pet by id and uuid, and namedPet turns that into the role's own pet or refuses.
 * New pets come from rollPet, whether they are made through petMakers or by the debug commands.
 */
import { db } from '../../../../src/config/db';
import { SERVER_ERROR_CODE } from '../../../../src/net/SERVER_ERROR_CODE';
import { ELEMENT_KINDS } from '../../../../src/pets/elements/ringRules';
import {
  newPet,
  PET_ELEMENT_MAX,
  type PetData,
  type PetParam,
  type PetRef,
  refOf,
} from '../../../../src/pets/PetData';
import { type Objection, petBaseConfig } from '../../../../src/pets/petChecks';
import { findPet, followPetOf } from '../../../../src/pets/petSums';
import { maxStarOf } from '../../../../src/pets/stars/starRules';
import type { Call } from '../../Call';
import type { Commands, Makers, SnapshotShare } from '../../Commands';
import { rollDrop } from '../../drops';
import { fieldsOf, idIn, listOf, rowOf, type Unchecked, whole } from '../../params';
import { Refusal } from '../../Refusal';

const QUALITY_DROP = 'drop_pet_quality';

/** The pet that a command names. */
export function namedPet(call: Call, param: Unchecked<PetRef>): PetData {
  // Both parts are checked before the search, so a malformed reference is refused without looking
  // through the pets.
  const pet = findPet(call.role, { petId: idIn('pet_db', param.petId), uuid: whole(param.uuid, 0) });
  if (!pet) throw new Refusal(SERVER_ERROR_CODE.NO_PET);
  return pet;
}

/** The client has made the same check, and worded it. */
export function refuseOn(objection: Objection): void {
  if (objection) throw new Refusal();
}

/** Whatever `traits` leaves open is rolled. */
export function rollPet(call: Call, petId: string, traits: Partial<PetParam> = {}): PetData {
  // The traits are spread last and so win over the rolls. The rolls are still made: a given
  // quality replaces the rolled one but does not save the draw.
  return newPet(petId, {
    uuid: call.players.nextNumber(),
    quality: rollDrop(call, QUALITY_DROP).dropIndex,
    talentId: rollDrop(call, db.get_from_pet_db(petId)!.talentSkillDropId).items[0].itemId,
    ...traits,
  });
}

/** A new pet of the quality that a developer's client has chosen; the rest is rolled here. */
export function describedPet(call: Call, petId: string, described: unknown): PetData {
  // Only the quality is read from the description, and it must have a row in the quality table.
  const { quality } = rowOf('pet_quality_db', whole(fieldsOf<PetParam>(described).quality, 0));
  return rollPet(call, petId, { quality });
}

export const petMakers: Makers = { PET: rollPet };

export const petSnapshot: SnapshotShare = (call, snapshot) => {
  // The copy keeps later changes to the pet out of a snapshot already taken.
  snapshot.followPet = structuredClone(followPetOf(call.role));
};

export const petCommands: Commands = {
  pet_set_follow_pet(call, param) {
    const ref = refOf(namedPet(call, param));
    // Only the reference is stored, so the pet's data has one home and cannot go stale here.
    call.record('mgrPet', {}).followPetData = ref;
    return ref;
  },
  pet_change_lock_state(call, param) {
    const pet = namedPet(call, param);
    call.changeParam(pet, { lock: !pet.param.lock });
  },
  DEBUG_ADD_MAX_STRA_PET(call, param) {
    const petId = idIn('pet_db', param.petId);
    const { quality } = rowOf('pet_quality_db', whole(param.quality, 0));
    const length = whole(param.count, 1, petBaseConfig().bagLimit);
    // Every pet is rolled by itself, so each has its own uuid and talent while quality and star
    // are shared.
    call.grant(Array.from({ length }, () => rollPet(call, petId, { quality, star: maxStarOf(petId) })));
  },
  DEBUG_SET_PET_ELEMENT(call, param) {
    const pet = namedPet(call, param);
    // Kinds are numbered from 1, so 0 is refused.
    const elements = listOf(param.elements, PET_ELEMENT_MAX, (kind) => whole(kind, 1, ELEMENT_KINDS.length));
    call.changeParam(pet, { elements, lockElementNum: 0 });
  },
};
