import { db } from '../../config/db';
import type { RoleState } from '../../role/RoleState';

/** A floor that the player has helped another one with. */
export interface TeamHelpInfo {
  /** The owner's picture and name, both in upload form. */
  headIcon: string;
  nickName: string;
  headSprId: string;
  /** The owner's rank uid. */
  uid: string;
  level: number;
  /** The owner had never cleared the floor. */
  bFirst: boolean;
}

/** From the lowest up. */
export function unlockedFloorsOf(role: RoleState): number[] {
  return Object.values(db.get_team_stage_db()).flatMap(({ level, condition }) =>
    role.holds(condition) ? level : [],
  );
}

/** What so many help records add to a floor's rewards, as a fraction. */
export function rewardUpRatioOf(helpCount: number): number {
  return db.get_from_help_count_reward_up_db(helpCount, true)?.rewardUpRatio ?? 0;
}

export const floorText = (level: number): string => `第${level}层`;
