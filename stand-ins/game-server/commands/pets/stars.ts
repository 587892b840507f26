/*
 * Raises a pet's star by using up other pets, and releases pets for a return of items. Every pet
 * named by the client is first looked up among the role's own. All tests come before the first
 * spending, and the pet objects stay in hand after they leave the bag so that their returns can
 * still be worked out.
 */
import { ERROR_CODE } from '../../../../src/config/ERROR_CODE';
import type { PetData } from '../../../../src/pets/PetData';
import { pricesOf } from '../../../../src/pets/petChecks';
import * as rules from '../../../../src/pets/stars/starRules';
import type { Call } from '../../Call';
import type { Commands } from '../../Commands';
import { fieldsOf, listOf, rowOf } from '../../params';
import { Refusal } from '../../Refusal';
import { namedPet } from './owning';

function takeAll(call: Call, pets: readonly PetData[]): void {
  for (const { itemId, param } of pets) call.take(itemId, param.uuid);
}

export const petStarCommands: Commands = {
  /** The materials are used up also when the roll fails; what was put into them comes back either way. */
  pet_upgrade(call, param) {
    const pet = namedPet(call, param);
    const offered = listOf(param.materials, rules.MOST_RELEASED_AT_ONCE, (value) => {
      const material = fieldsOf<PetData>(value);
      return namedPet(call, {
        petId: material.itemId,
        uuid: fieldsOf<PetData['param']>(material.param).uuid,
      });
    });
    if (rules.isAtMaxStar(pet)) return call.decline(ERROR_CODE.STAR_MAX);
    const { star, starBless } = pet.param;
    const { petCost, cost, upSuccessRatio, blessMax } = rowOf('pet_up_star_db', star);
    // Pets offered beyond the number needed are ignored and stay with the role.
    const materials = offered.slice(0, petCost);
    if (materials.length < petCost) return call.decline(ERROR_CODE.MATERIAL_NOT_ENOUGH);
    // One unsuitable material declines the whole attempt.
    if (!materials.every((other) => rules.isMaterialFor(pet, other) && rules.isSpare(call.role, other)))
      return call.decline(ERROR_CODE.MATERIAL_UNUSUAL);

    call.spend(pricesOf(cost));
    takeAll(call, materials);
    // Each failure adds one blessing, and a full count makes success certain without a roll. With
    // blessMax 3, three failures bring starBless to 3 and the fourth attempt must succeed, which
    // sets it back to 0.
    const bRisen = starBless >= blessMax || call.chance(upSuccessRatio);
    call.changeParam(pet, bRisen ? { star: star + 1, starBless: 0 } : { starBless: starBless + 1 });
    const itemDatas = call.grant(rules.summed(materials.flatMap(rules.investedIn)));
    return { code: bRisen ? ERROR_CODE.SUCCESS : ERROR_CODE.FAILED, itemDatas };
  },
  pet_release(call, param) {
    const pets = listOf(param.petDatas, rules.MOST_RELEASED_AT_ONCE, (value) => {
      const { itemId, uuid } = fieldsOf<{ itemId: string; uuid: number }>(value);
      return namedPet(call, { petId: itemId, uuid });
    });
    // The length is tested on its own because every() is true for an empty list.
    if (!pets.length || !pets.every((pet) => rules.isSpare(call.role, pet))) throw new Refusal();
    takeAll(call, pets);
    const returns = rules.summed(pets.flatMap((pet) => rules.releaseReturnsOf(call.role, pet)));
    return { releaseCount: pets.length, itemDatas: call.grant(returns) };
  },
};
