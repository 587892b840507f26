/*
 * Checks and sends the operations on a pet's element ring: light, lock, unlock and reset. The
 * rules come from `ringRules`; the `isCan` functions look up the pet through `allows` and can tip
 * the reason for a refusal. Each `do` function runs its check with tips on and hands the outcome
 * to `changeRing`, which sends the request or reports the refusal.
 */
import type { ItemStack, ItemUuid } from '../../items/itemTypes';
import { mgrItems } from '../../items/mgrItems';
import { request } from '../../net/request';
import { CLIENT_2_SERVER_CMD } from '../../net/SERVER_CMDS';
import { ownRole } from '../../role/ownRole';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { mgrPet } from '../mgrPet';
import type { PetDone, PetRef } from '../PetData';
import { allows } from '../petOperation';
import * as ring from './ringRules';

/**
 * Doubles as the list of commands `changeRing` accepts, since its `cmd` must be a key of this
 * interface.
 */
interface RingProtocol {
  pet_element_add(param: PetRef): void;
  /** The slot is not sent: only one can be meant. */
  pet_element_lock(param: PetRef): void;
  pet_element_unlock(param: PetRef): void;
  pet_element_reset(param: PetRef): { itemDatas: ItemStack[] };
}

declare module '../../net/Protocol' {
  interface Protocol extends RingProtocol {}
}

export function isCanPetElementShow(
  petId: string,
  uuid: ItemUuid,
  bShowTips = false,
  tip?: string | null,
): boolean {
  // An open ring raises no objection. Otherwise the caller's `tip` is used, and an empty or null
  // one falls back to the standard text.
  return allows({ petId, uuid }, bShowTips, (pet) =>
    ring.isRingOpen(pet) ? undefined : tip || ring.RING_CLOSED,
  );
}

export function getElementCostScale(petId: string, uuid: ItemUuid): number {
  const pet = mgrPet.getPetData(petId, uuid);
  // An unknown pet counts as scale 1, so the cost is neither raised nor dropped to zero.
  return pet ? ring.lightingScaleOf(pet) : 1;
}

export function getElementResetResults(petId: string, uuid: ItemUuid): ItemStack[] {
  const pet = mgrPet.getPetData(petId, uuid);
  // The stacks a reset would return now; an unknown pet gives an empty list.
  return pet ? ring.ringRefundOf(pet) : [];
}

/** The id of the combo, or 0. */
export function getPetElementComboSkill(petId: string, uuid: ItemUuid): number {
  return ring.comboOf(mgrPet.getPetData(petId, uuid)?.param.elements ?? [])?.id ?? 0;
}

export function isCanPetElementAdd(petId: string, uuid: ItemUuid, bShowTips = false): boolean {
  return allows({ petId, uuid }, bShowTips, (pet) => ring.objectionToLighting(ownRole, pet));
}

/**
 * `slot` is counted from 0, as in the ring page.
 */
export function isCanPetElementLock(petId: string, uuid: ItemUuid, slot: number, bShowTips = false): boolean {
  return allows({ petId, uuid }, bShowTips, (pet) => ring.objectionToLocking(pet, slot));
}

export function isCanPetElementUnlock(
  petId: string,
  uuid: ItemUuid,
  slot: number,
  bShowTips = false,
): boolean {
  return allows({ petId, uuid }, bShowTips, (pet) => ring.objectionToUnlocking(pet, slot));
}

/**
 * Tests the ring first and the reset item second, so a ring that cannot be reset does not complain
 * of a missing item.
 */
export function isCanPetElementReset(petId: string, uuid: ItemUuid, bShowTips = false): boolean {
  if (!allows({ petId, uuid }, bShowTips, ring.objectionToResetting)) return false;
  const lacking = mgrItems.findLacking([ring.resetCost()]);
  // A lacking item gets the item tip instead of a text, which is why it is not handled as an
  // objection in `allows`.
  if (lacking && bShowTips) mgrTip.showItemNotEnought(lacking);
  return !lacking;
}

export function doPetElementAdd(petId: string, uuid: ItemUuid, callback?: PetDone): void {
  const bAllowed = isCanPetElementAdd(petId, uuid, true);
  changeRing(CLIENT_2_SERVER_CMD.PET_ELEMENT_ADD, { petId, uuid }, { bAllowed, callback });
}

export function doPetElementLock(petId: string, uuid: ItemUuid, slot: number, callback?: PetDone): void {
  // The slot is used for this check alone and does not travel with the request.
  const bAllowed = isCanPetElementLock(petId, uuid, slot, true);
  changeRing(
    CLIENT_2_SERVER_CMD.PET_ELEMENT_LOCK,
    { petId, uuid },
    { bAllowed, callback, tip: '锁定成功！' },
  );
}

export function doPetElementUnlock(petId: string, uuid: ItemUuid, slot: number, callback?: PetDone): void {
  const bAllowed = isCanPetElementUnlock(petId, uuid, slot, true);
  changeRing(
    CLIENT_2_SERVER_CMD.PET_ELEMENT_UNLOCK,
    { petId, uuid },
    { bAllowed, callback, tip: '解锁成功！' },
  );
}

export function doPetElementReset(petId: string, uuid: ItemUuid, callback?: PetDone): void {
  const bAllowed = isCanPetElementReset(petId, uuid, true);
  changeRing(CLIENT_2_SERVER_CMD.PET_ELEMENT_RESET, { petId, uuid }, { bAllowed, callback });
}

/**
 * The shared path of the four operations. The callback gets false at once on a refusal, and
 * otherwise the result of the request. `tip` is shown after a success only, so lighting and
 * resetting, which pass none, stay quiet.
 */
function changeRing(
  cmd: keyof RingProtocol,
  ref: PetRef,
  { bAllowed, callback, tip }: { bAllowed: boolean; callback?: PetDone; tip?: string },
): void {
  if (!bAllowed) {
    callback?.(false);
    return;
  }
  request(cmd, ref, {
    exclusive: true,
    failTip: '操作失败！',
    onOk: (_, { data }) => {
      // A reset answers with the items it returns; the other commands declare no answer, so there
      // is nothing to announce for them.
      if (data?.itemDatas?.length) mgrTip.addGotItemTips(data.itemDatas);
      // Sends no refresh message itself, so a page that shows the ring redraws through its
      // callback.
      mgrPet.setPetDataDirty(true);
    },
    done: (ok) => {
      // The callback runs before the tip, so the page is already redrawn when the message appears.
      callback?.(ok);
      if (ok && tip) mgrTip.showMsgTip(tip);
    },
  });
}
