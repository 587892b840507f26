import { db } from '../../config/db';
import type { RoleState } from '../../role/RoleState';
import { godCardBenefits, vipBenefits } from '../privilegeSums';

/** What the server keeps of one level's gift. */
export interface GiftState {
  adCount: number;
  bObtained: boolean;
}

export function hasNextVipLevel(level: number): boolean {
  return !!db.get_from_vip_db(level + 1, true);
}

/** The levels end at the first gap in the rows. */
export function maxVipLevel(): number {
  let level = 0;
  while (hasNextVipLevel(level)) level++;
  return level;
}

/** The highest multiple of its rewards for which a stage may be played. */
export function maxMultipleOf(role: RoleState): number {
  return Math.max(vipBenefits(role).MAX_MULTIPLE ?? 1, godCardBenefits(role).MAX_MULTIPLE ?? 1);
}
