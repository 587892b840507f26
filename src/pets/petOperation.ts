import { ownRole } from '../role/ownRole';
import { mgrTip } from '../ui/feedback/mgrTip';
import type { PetData, PetRef } from './PetData';
import { NO_SUCH_PET, type Objection } from './petChecks';
import { findPet } from './petSums';

/** Whether the role has the pet and the rule has nothing against it. */
export function allows(ref: PetRef, bShowTips: boolean, rule: (pet: PetData) => Objection): boolean {
  const pet = findPet(ownRole, ref);
  const objection = pet ? rule(pet) : NO_SUCH_PET;
  if (objection && bShowTips) mgrTip.showMsgTip(objection);
  return !objection;
}
