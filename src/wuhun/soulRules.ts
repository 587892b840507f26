import { db } from '../config/db';
import type { Row } from '../config/tables';
import { type Attributes, sumPairs } from '../role/attributeSums';
import type { RoleState } from '../role/RoleState';

/** Empty when no soul lists the lock. */
export function soulOfLock(lockId: string): string {
  return Object.values(db.get_wuhun_db()).find(({ suoIds }) => suoIds.includes(lockId))?.id ?? '';
}

export function lockIdsOf(soulId: string | null | undefined): readonly string[] {
  return (soulId && db.get_from_wuhun_db(soulId, true)?.suoIds) || [];
}

export function ownedLockCount(role: RoleState, soulId: string | null | undefined): number {
  return lockIdsOf(soulId).filter((lockId) => role.amountOf(lockId) > 0).length;
}

/** The price rises with each lock of the soul that was bought, whichever it was. */
export function lockPrice(role: RoleState, lockId: string): [itemId: string, amount: number][] {
  const soulId = soulOfLock(lockId);
  const owned = ownedLockCount(role, soulId);
  return owned < lockIdsOf(soulId).length ? (db.get_from_wuhun_db(soulId)?.suoCosts[owned] ?? []) : [];
}

/** The owned locks of every soul, active or not. */
export function ownedLocks(role: RoleState): Row<'wuhun_suo_db'>[] {
  return Object.values(db.get_wuhun_suo_db()).filter(({ id }) => role.amountOf(id) > 0);
}

export function soulAttributes(role: RoleState): Attributes {
  return sumPairs(ownedLocks(role).map(({ attributeId, addAttriValue }) => [attributeId, addAttriValue]));
}

export function soulEntryIds(role: RoleState): string[] {
  const { curWuhunItemId, wuHunLearnedTalentLevel } = role.record('mgrWuhun');
  const soul = curWuhunItemId ? db.get_from_wuhun_db(curWuhunItemId) : null;
  if (!soul) return [];
  const talents = Object.entries(wuHunLearnedTalentLevel?.[soul.id] ?? {}).flatMap(
    ([id, level]) => db.get_from_wuhun_talent_db(id, level, true)?.entryId ?? [],
  );
  return [soul.skillId, ...ownedLocks(role).map(({ skillId }) => skillId), ...talents];
}

/** None at the soul's highest level. Level 0 needs what level 1 does. */
export function neededProficiencyExp(soulId: string, level: number): number | undefined {
  const rowAt = (at: number) => db.get_from_wuhun_proficient_level_db(soulId, at, true);
  return rowAt(level + 1) ? rowAt(Math.max(level, 1))?.needExp : undefined;
}
