/*
 * Reads the worn pieces from a role's record and derives what they give: one set of attributes for
 * each piece, and the entries and element of the weapon's skill. The weapon readers take the worn
 * set itself, so they also work without a role.
 */
import { type ATTACK_ATTRIBUTE_TYPE, EQUIPMENT_PART } from '../config/Const';
import { db } from '../config/db';
import type { Attributes } from '../role/attributeSums';
import type { RoleState } from '../role/RoleState';
import type { WornEquipments } from './EquipmentData';
import { finalAttributes } from './equipmentAttributes';

export function wornBy(role: RoleState): WornEquipments {
  return role.record('mgrEquipment').wearedEquipments ?? {};
}

/** Piece by piece, in the order of the parts. */
export function wornAttributes(role: RoleState): Attributes[] {
  const worn = wornBy(role);
  // Empty parts are skipped, so two worn pieces give two sets and the index is not a slot number.
  return Object.values(EQUIPMENT_PART).flatMap((part) => (worn[part] ? [finalAttributes(worn[part])] : []));
}

export function weaponEntryIdsOf(worn: WornEquipments): string[] {
  return weaponSkillOf(worn)?.entryIds ?? [];
}

export function weaponElementOf(worn: WornEquipments): ATTACK_ATTRIBUTE_TYPE | null {
  return weaponSkillOf(worn)?.ATTACK_ATTRIBUTE_TYPE || null;
}

function weaponSkillOf({ WEAPON }: WornEquipments) {
  // No weapon and a weapon without a skill both end in null, which the callers above turn into an
  // empty list or null.
  return WEAPON?.param.skillId ? db.get_from_weapon_skill_db(WEAPON.param.skillId, true) : null;
}
