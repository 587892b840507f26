/*
 * Teaches pets random skills and lets players lock the ones to keep. Learning picks a slot first
 * and then a skill for it, because the skill being replaced must not count as known. Locked skills
 * are passed over by drawSlot and affect the lock price row that is looked up.
 */
import { db } from '../../../../src/config/db';
import { ERROR_CODE } from '../../../../src/config/ERROR_CODE';
import { DropRoller } from '../../../../src/items/drops/DropRoller';
import { SERVER_ERROR_CODE } from '../../../../src/net/SERVER_ERROR_CODE';
import { LOWEST_PET_QUALITY, type PetData, type PetSkill } from '../../../../src/pets/PetData';
import { pricesOf } from '../../../../src/pets/petChecks';
import * as rules from '../../../../src/pets/skills/skillRules';
import type { Call } from '../../Call';
import type { Commands } from '../../Commands';
import { rowOf, whole } from '../../params';
import { Refusal } from '../../Refusal';
import { namedPet } from './owning';

/** A free slot first; then any whose skill is not locked. */
function drawSlot(call: Call, pet: PetData): number {
  const { skills } = pet.param;
  // This index is one past the last skill, so the splice in pet_random_skill removes nothing and
  // appends.
  if (rules.hasFreeSlot(pet)) return skills.length;
  const open = skills.flatMap(({ lock }, idx) => (lock ? [] : [idx]));
  // If only slot 0 of three is locked, open is [1, 2]; a random 0.6 gives position 1, hence slot
  // 2. The caller must have made sure that there is room, or open could be empty.
  return open[Math.floor(call.random() * open.length)];
}

/** The row of the drop is the grade. A pet never knows a skill twice. */
function drawSkill(call: Call, { param }: PetData, idx: number): PetSkill {
  const known = param.skills.filter((_, i) => i !== idx).map(({ id }) => id);
  // Known skills are filtered out of the rows before the roll, so the draw cannot land on one of
  // them.
  const { dropIndex, items } = new DropRoller(call.role, {}, () => call.random()).roll(
    rowOf('pet_quality_db', param.quality).skillQualityDropId,
    { rewrite: (row) => ({ ...row, dropItems: row.dropItems.filter(([id]) => !known.includes(id)) }) },
  );
  if (!items.length) throw new Refusal(SERVER_ERROR_CODE.NO_CONFIG);
  return { id: items[0].itemId, quality: LOWEST_PET_QUALITY + dropIndex, lock: false };
}

export const petSkillCommands: Commands = {
  pet_change_skill_lock_state(call, param) {
    const pet = namedPet(call, param);
    const { skills } = pet.param;
    // A pet without skills gives an upper bound of -1, which no index can meet.
    const idx = whole(param.skillIdx, 0, skills.length - 1);
    const lock = !skills[idx].lock;
    // With 2 skills locked, a price row for 3 must exist, so the table's length limits the locks.
    // Unlocking needs no row.
    if (lock && !db.get_from_pet_skill_lock_price_db(rules.lockedSkillCountOf(pet) + 1, true))
      throw new Refusal();
    call.changeParam(pet, { skills: skills.with(idx, { ...skills[idx], lock }) });
  },
  pet_random_skill(call, param) {
    const pet = namedPet(call, param);
    // A pet with no room is declined before anything is paid.
    if (!rules.hasRoomToLearn(pet)) return { ...call.decline(ERROR_CODE.NO_SLOT), idx: -1, itemId: '' };
    call.spend(pricesOf(rules.fullLearnCostOf(pet)));
    const idx = drawSlot(call, pet);
    call.changeParam(pet, { skills: pet.param.skills.toSpliced(idx, 1, drawSkill(call, pet, idx)) });
    return { code: ERROR_CODE.SUCCESS, idx, itemId: '' };
  },
};
