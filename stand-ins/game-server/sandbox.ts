/*
 * Serves the developer's sandbox in two ways: it leads a player from the firing range back to his
 * own role, and it turns a client's description of a piece into equipment. Described values pass
 * through the checks of `params` before they reach the piece, and gaps keep what `equipmentFrom`
 * rolled.
 */
import { EQUIPMENT_GEMSTONE_SLOT_STATE } from '../../src/config/Const';
import type { EquipmentData, EquipmentEntry, GemstoneSlot } from '../../src/equipment/EquipmentData';
import type { Roles } from '../../src/login/mgrAccount';
import { ROLE_TYPE } from '../../src/login/ROLE_TYPE';
import type { Call } from './Call';
import { equipmentFrom } from './newThings';
import type { Player } from './Players';
import { between, fieldsOf, flag, idIn, listOf, memberOf, whole } from './params';

/**
 * Limits the entries and, separately, the gemstone slots.
 */
const MOST_PER_PIECE = 10;

/** A player who has closed the game in the sandbox comes back as his own role. */
export function leaveSandboxRole({ accountStorage }: Player): void {
  const account: Roles = accountStorage.mgrAccount;
  // The role changes only if the current one is of the firing range and a normal one exists.
  const current = account.roleList.find(({ id }) => id === account.curRoleId);
  const own = account.roleList.find(({ type }) => type === ROLE_TYPE.NORMAL);
  if (own && current?.type === ROLE_TYPE.FIRING_RANGE) account.curRoleId = own.id;
}

/** A new piece with the rolls that a developer's client has made; what it leaves out is rolled here. */
export function describedPiece(call: Call, itemId: string, described: unknown): EquipmentData {
  const given = fieldsOf<EquipmentData['param']>(described);
  const entryIds = listOf(given.entrys ?? [], MOST_PER_PIECE, (entry) =>
    idIn('equipment_entry_db', fieldsOf<EquipmentEntry>(entry).id),
  );
  // A missing quality counts as 1, not as a roll.
  const piece = equipmentFrom(call.players, { itemId, quality: whole(given.quality ?? 1, 0), entryIds });
  const { param } = piece;
  param.mainAttributeValue = between(given.mainAttributeValue ?? param.mainAttributeValue, 0, 1e9);
  param.bGodBless = flag(given.bGodBless ?? param.bGodBless);
  if (given.skillId) param.skillId = idIn('weapon_skill_db', given.skillId);
  // Only the state of a slot is taken over; gems and opened holes start from nothing.
  param.gemstoneSlots = listOf(given.gemstoneSlots ?? param.gemstoneSlots, MOST_PER_PIECE, (slot) => ({
    gemstoneId: null,
    openHoleCount: 0,
    state: memberOf(fieldsOf<GemstoneSlot>(slot).state, EQUIPMENT_GEMSTONE_SLOT_STATE),
  }));
  return piece;
}
