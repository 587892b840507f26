/*
 * Gives the shared rules a view of the role that a call is playing, and judges conditions on it.
 * Its methods read from the call whenever they are asked, so the view follows later changes. For a
 * condition, holds supplies the variables of variablesOf, which read the same view; an unlock
 * variable may lead back into holds.
 */
import { Condition } from '../../src/config/Condition';
import { db } from '../../src/config/db';
import { EXPRESSION, type Variables } from '../../src/config/EXPRESSION';
import { petsOf } from '../../src/pets/petSums';
import { professionPath } from '../../src/role/professions/tree';
import type { RoleState } from '../../src/role/RoleState';
import type { Call } from './Call';

/** The call's current role. */
export function storedRole(call: Call): RoleState {
  const role: RoleState = {
    // A record that does not exist yet reads as an empty object that is not stored, so this view
    // is no place to create records.
    record: (manager) => call.roleStorage[manager] ?? {},
    accountRecord: (manager) => call.player.accountStorage[manager] ?? {},
    itemsOf: (itemId) => call.itemsOf(itemId),
    amountOf: (itemId) => call.amountOf(itemId),
    nowS: () => call.nowS,
    holds(condition) {
      if (!condition) return true;
      // Built anew for each condition, because variablesOf copies level, stage and profession when
      // it is called.
      const variables = variablesOf(role);
      return Condition.tryAnalysisCondition(condition, (text) =>
        EXPRESSION.getAttriValueById(text, variables),
      );
    },
  };
  return role;
}

/** What the conditions that the server judges may ask. Any other variable throws: add it here. */
function variablesOf(role: RoleState): Variables {
  const { level = 0, awakeningLevel = 0, profession = null } = role.record('mgrRole');
  const { curStageId = 1, stageRevengeCount = 0 } = role.record('mgrGameStage');
  const isUnlocked = (id: string): boolean => {
    const method = db.get_from_play_method_db(id, true);
    const bSeen = role.record('mgrPlayMethod').playedUnlockPlayMethodIds?.includes(id);
    // A method without a row is locked. One that was announced stays unlocked even if its
    // condition no longer holds; an unannounced one counts only if it needs no announcement and
    // its condition holds now.
    return !!method && (bSeen || (method.bNotShowUnlockAction && role.holds(method.unlockCondition)));
  };
  return {
    ITEM_AMOUNT: (id) => role.amountOf(id),
    // The current stage is not yet passed: at curStageId 5, stage 4 gives true and 5 gives false.
    B_MAIN_STAGE_PASS: (id) => Number(id) < curStageId,
    CUR_STAGE_ID: () => curStageId,
    REVENGE_COUNT: () => stageRevengeCount,
    ROLE_LEVEL: () => level,
    ROLE_AWAKENING_LEVEL: () => awakeningLevel,
    PROFESSION: () => profession ?? false,
    PROFESSION_OVER: (id) => professionPath(profession).includes(id),
    IS_TALENT_LEARN: (id) => !!role.record('mgrTalent').learnedTalentIds?.includes(id),
    PET_NUMBER: () => petsOf(role).length,
    HAVE_HOLE_EQUIP_AMOUNT: () => role.record('mgrEquipment').haveHoleEquipments ?? 0,
    IS_PROP_UNLOCK: (id) => role.amountOf(id) > 0,
    IS_CELL_DROPED: (id, index, itemId) =>
      !!role.record('mgrDrop').dropInfo?.[id]?.record[Number(index)]?.itemIds.includes(itemId),
    // Counts the kinds owned, not the copies.
    GET_WUUN_NUM: () => Object.keys(db.get_wuhun_db()).filter((id) => role.amountOf(id) > 0).length,
    IS_METHOD_UNLOCK: isUnlocked,
    IS_METHORD_UNLOCK: isUnlocked,
  };
}
