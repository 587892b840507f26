/*
 * Holds the rules of the merge station, read from the role's mgrPet record and the materials the
 * role holds. stationOf brings the stored slots to a fixed length with null for empty, and the
 * other rules build on that form. Each objection answers the tip to show, or undefined if the
 * action may go ahead.
 */
import type { RoleState } from '../../role/RoleState';
import { type Objection, petBaseConfig, TOO_FEW_MATERIALS } from '../petChecks';

/** By slot, the item that lies in it; an empty one holds nothing. */
export type StationSlots = (string | null | undefined)[];

const NO_SUCH_SLOT = '索引无效！';

/** With a place for every slot, whatever the record holds. */
export function stationOf(role: RoleState): (string | null)[] {
  const { eleMergeData = [] } = role.record('mgrPet');
  // Entries beyond mergeNeedCount are dropped and missing ones become null, so undefined at an
  // index can only mean that there is no such slot.
  return Array.from({ length: petBaseConfig().mergeNeedCount }, (_, idx) => eleMergeData[idx] || null);
}

/** What lies in the station counts as well. */
export function mergeCountOf(role: RoleState): number {
  const slots = stationOf(role);
  // With two slots, one of them filled, and one material held, this is (1 + 1) / 2 = 1 merge.
  return Math.floor((slots.filter(Boolean).length + materialsHeldBy(role)) / slots.length);
}

export function objectionToPutting(role: RoleState, itemId: string, idx: number): Objection {
  const held = stationOf(role)[idx];
  if (held === undefined) return NO_SUCH_SLOT;
  if (held) return '该位置已放入材料！';
  if (!petBaseConfig().mergeCostItems.includes(itemId)) return '不是所需要的材料！';
  return role.amountOf(itemId) > 0 ? undefined : TOO_FEW_MATERIALS;
}

export function objectionToTaking(role: RoleState, idx: number): Objection {
  const held = stationOf(role)[idx];
  if (held === undefined) return NO_SUCH_SLOT;
  return held ? undefined : '该位置没有材料！';
}

export function objectionToFilling(role: RoleState): Objection {
  const empty = stationOf(role).filter((itemId) => !itemId).length;
  if (!empty) return '已满！';
  // Filling is all or nothing: the materials held, of whatever accepted kinds, must cover every
  // empty slot.
  return materialsHeldBy(role) < empty ? TOO_FEW_MATERIALS : undefined;
}

export function objectionToMerging(role: RoleState): Objection {
  // Only the slots count here, not the materials still held, unlike in objectionToMergingAll.
  return stationOf(role).includes(null) ? '缺少材料！' : undefined;
}

export function objectionToMergingAll(role: RoleState): Objection {
  return mergeCountOf(role) > 0 ? undefined : TOO_FEW_MATERIALS;
}

function materialsHeldBy(role: RoleState): number {
  return petBaseConfig().mergeCostItems.reduce((sum, itemId) => sum + role.amountOf(itemId), 0);
}
