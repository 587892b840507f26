/*
 * Raises a pet's ascension level and manages the elements on its ring. Each command finds the pet,
 * lets the shared rules object, pays where there is a price, and then writes the new param. Costs
 * and refunds are worked out from the pet as it was, so they come before the change.
 */
import { ITEM_ID } from '../../../../src/config/Const';
import { nextAscensionOf, objectionToAscending } from '../../../../src/pets/ascension/ascensionRules';
import * as ring from '../../../../src/pets/elements/ringRules';
import { pricesOf } from '../../../../src/pets/petChecks';
import type { Commands } from '../../Commands';
import { namedPet, refuseOn } from './owning';

/** Ascension, and the ring that opens at its end. */
export const petAscensionCommands: Commands = {
  pet_ge_add(call, param) {
    const pet = namedPet(call, param);
    refuseOn(objectionToAscending(call.role, pet));
    // The assertion holds because the objection above has to rule out a pet with no next level.
    const { costs, level } = nextAscensionOf(pet)!;
    call.spend(pricesOf(costs));
    call.changeParam(pet, { geLv: level });
  },
  pet_element_add(call, param) {
    const pet = namedPet(call, param);
    refuseOn(ring.objectionToLighting(call.role, pet));
    const costs = ring.lightingCostOf(pet);
    call.spend(costs);
    const { elements = [], elementCostNum = 0 } = pet.param;
    const kind = ring.ELEMENT_KINDS[Math.floor(call.random() * ring.ELEMENT_KINDS.length)];
    // The element bases paid are added up on the pet; a price without any counts as 0.
    const [, bases = 0] = costs.find(([itemId]) => itemId === ITEM_ID.PET_ELEMENT_BASE) ?? [];
    call.changeParam(pet, { elements: [...elements, kind], elementCostNum: elementCostNum + bases });
  },
  pet_element_lock(call, param) {
    const pet = namedPet(call, param);
    const { locked } = ring.slotsOf(pet);
    refuseOn(ring.objectionToLocking(pet, locked));
    call.changeParam(pet, { lockElementNum: locked + 1 });
  },
  pet_element_unlock(call, param) {
    const pet = namedPet(call, param);
    const slot = ring.slotsOf(pet).locked - 1;
    refuseOn(ring.objectionToUnlocking(pet, slot));
    // With 3 locked slots, slot is 2: the lock count drops to 2 and only elements 0 and 1 stay, so
    // the unlocked slot is emptied too.
    call.changeParam(pet, { lockElementNum: slot, elements: pet.param.elements?.slice(0, slot) });
  },
  pet_element_reset(call, param) {
    const pet = namedPet(call, param);
    refuseOn(ring.objectionToResetting(pet));
    call.spend([ring.resetCost()]);
    // The refund must be taken before elementCostNum is set to 0 below. Locked elements survive
    // the reset.
    const itemDatas = call.grant(ring.ringRefundOf(pet));
    call.changeParam(pet, {
      elements: pet.param.elements?.slice(0, ring.slotsOf(pet).locked),
      elementCostNum: 0,
    });
    return { itemDatas };
  },
};
