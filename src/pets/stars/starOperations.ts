/*
 * Carries out star-ups and releases of pets, and answers what can be chosen for them. Both
 * operations check what they can locally, send an exclusive request, mark the pet data dirty once
 * the server has answered, and report through a callback. The rules about cost, fitting materials
 * and spare pets come from `starRules`, so that the automatic choice and the checks before sending
 * agree on the cost.
 */
import { db } from '../../config/db';
import { ERROR_CODE } from '../../config/ERROR_CODE';
import { randomGotArrayDatas } from '../../core/helpers/random';
import type { ItemStack, ItemUuid } from '../../items/itemTypes';
import { mgrItems } from '../../items/mgrItems';
import { request, unlessReasonGiven } from '../../net/request';
import { CLIENT_2_SERVER_CMD } from '../../net/SERVER_CMDS';
import { ownRole } from '../../role/ownRole';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { mgrPet } from '../mgrPet';
import type { PetData, PetRef } from '../PetData';
import { isAtMaxStar, isMaterialFor, isSpare, petCostOf, releaseReturnsOf } from './starRules';

declare module '../../net/Protocol' {
  interface Protocol {
    /** The code is `FAILED` when the roll has failed. */
    pet_upgrade(param: PetRef & { materials: readonly PetData[] }): {
      code: ERROR_CODE;
      itemDatas?: ItemStack[];
    };
    pet_release(param: { petDatas: { itemId: string; uuid: ItemUuid }[] }): {
      releaseCount: number;
      itemDatas: ItemStack[];
    };
  }
}

/** A roll that fails is an answer too: (true, `FAILED`). */
export function upgradePetStar(
  petId: string,
  uuid: ItemUuid,
  materials: readonly PetData[],
  callback?: (ok: boolean, code?: ERROR_CODE) => void,
): void {
  const refusal = refusalToUpgrade(mgrPet.getPetData(petId, uuid), materials);
  if (refusal) {
    // A refusal is reported before this function returns, and nothing is sent.
    callback?.(false, refusal);
    return;
  }
  // Kept out here because `done` is told only whether the request went through, while the code
  // comes with the reply or the failure.
  let code: ERROR_CODE | undefined;
  request(
    CLIENT_2_SERVER_CMD.PET_UPGRADE,
    { petId, uuid, materials: [...materials] },
    {
      exclusive: true,
      failTip: unlessReasonGiven('升星失败！'),
      onOk: (reply) => {
        code = reply.code;
        // A failed roll has used the materials up too, and one of them may have been ascended.
        mgrPet.setPetDataDirty(true);
        // Items are announced for a risen star only, though the pet data is marked dirty for
        // either result.
        if (code === ERROR_CODE.SUCCESS && reply.itemDatas?.length) mgrTip.addGotItemTips(reply.itemDatas);
      },
      onFail: (_, { data }) => {
        code = data?.code;
      },
      done: (ok) => callback?.(ok, code),
    },
  );
}

/**
 * Gives the first reason against the star-up, or undefined when there is none. The pet is checked
 * first, since its star sets the costs that the later checks use.
 */
function refusalToUpgrade(pet: PetData | null, materials: readonly PetData[]): ERROR_CODE | undefined {
  if (!pet) return ERROR_CODE.NOT_FOUND;
  if (isAtMaxStar(pet)) return ERROR_CODE.STAR_MAX;
  if (materials.length < petCostOf(pet)) return ERROR_CODE.MATERIAL_NOT_ENOUGH;
  // A set drops repeated ids: 7, 7 and 9 leave two for three materials, so one pet was given
  // twice.
  const bTwice = new Set(materials.map(({ param }) => param.uuid)).size < materials.length;
  // Each material must still be found among the pets, as the list may have been chosen before one
  // of them went.
  if (bTwice || materials.some(({ itemId, param }) => !mgrPet.getPetData(itemId, param.uuid)))
    return ERROR_CODE.MATERIAL_UNUSUAL;
  // Comes last because a shortage also shows a tip, which should appear only when the pets
  // themselves are in order.
  const lacking = mgrItems.findLacking(db.get_from_pet_up_star_db(pet.param.star)?.cost ?? []);
  if (!lacking) return undefined;
  mgrTip.showItemNotEnought(lacking);
  return ERROR_CODE.MATERIAL_NOT_ENOUGH;
}

export function tryAutoSelectMaterialPet(pet: PetData): { errCode: ERROR_CODE; materials: PetData[] } {
  const candidates = mgrPet
    .getAllPets()
    .filter((other) => isMaterialFor(pet, other) && isSpare(ownRole, other));
  // With a cost of 2, one candidate gives an error and an empty list, while five lead to a random
  // choice of 2.
  return candidates.length < petCostOf(pet)
    ? { errCode: ERROR_CODE.MATERIAL_NOT_ENOUGH, materials: [] }
    : { errCode: ERROR_CODE.SUCCESS, materials: randomGotArrayDatas(candidates, petCostOf(pet)) };
}

export function getReleasablePets(): PetData[] {
  return mgrPet.getAllPets().filter((pet) => isSpare(ownRole, pet));
}

/**
 * Works the returns out from the tables without asking the server; a pet that is not found returns
 * nothing.
 */
export function getReleasePetResults(petId: string, uuid: ItemUuid): ItemStack[] {
  const pet = mgrPet.getPetData(petId, uuid);
  return pet ? releaseReturnsOf(ownRole, pet) : [];
}

export function releasePet(
  pets: readonly PetData[],
  callback?: (ok: boolean, items: ItemStack[]) => void,
): void {
  // An empty choice counts as a failure and costs no request.
  if (!pets.length) {
    callback?.(false, []);
    return;
  }
  // Stays empty when the request fails, so the callback gets a list in either case.
  let items: ItemStack[] = [];
  request(
    CLIENT_2_SERVER_CMD.PET_RELEASE,
    { petDatas: pets.map(({ itemId, param }) => ({ itemId, uuid: param.uuid })) },
    {
      exclusive: true,
      onOk: ({ itemDatas }) => {
        items = itemDatas ?? [];
        mgrPet.setPetDataDirty(true);
      },
      done: (ok) => callback?.(ok, items),
    },
  );
}
