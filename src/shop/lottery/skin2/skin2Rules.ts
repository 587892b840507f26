import { db } from '../../../config/db';
import type { Row } from '../../../config/tables';
import type { RoleState } from '../../../role/RoleState';

export type Skin2Prize = Row<'skin2_wheel_reward_db'>;
export type Skin2Draw = Row<'skin2_wheel_weight_db'>;

/** The places for prizes on its page. */
export const PRIZE_COUNT = 10;

export function skin2Prizes(): Skin2Prize[] {
  return Object.values(db.get_skin2_wheel_reward_db());
}

export function wasWon(role: RoleState, { id }: Skin2Prize): boolean {
  return (role.record('mgrSkin2Wheel').takedRewardIds ?? []).map(String).includes(String(id));
}

/** The grand prize is also gone for a player who has it from elsewhere. */
export function isGone(role: RoleState, prize: Skin2Prize): boolean {
  return wasWon(role, prize) || (prize.bBigReward && role.amountOf(prize.itemId) > 0);
}

export function mostDrawsOf(role: RoleState): number {
  return skin2Prizes().filter((prize) => wasWon(role, prize) || !isGone(role, prize)).length;
}

export function nextDrawOf(role: RoleState): Skin2Draw | null {
  return db.get_from_skin2_wheel_weight_db(drawsOf(role) + 1, true);
}

/** The screens stay with the last draw once all are made. */
export function shownDrawOf(role: RoleState): Skin2Draw | null {
  return nextDrawOf(role) ?? db.get_from_skin2_wheel_weight_db(drawsOf(role), true);
}

export function weightsOf(draw: Skin2Draw | null): { prizeId: number; weight: number }[] {
  return (draw?.weights ?? []).map((weight, i) => ({ prizeId: i + 1, weight }));
}

/** An amount of 0 or less makes the draw free. */
export function priceOf({ cost: [itemId, amount] }: Skin2Draw): [itemId: string, amount: number] {
  return [itemId, Math.max(0, amount)];
}

function drawsOf(role: RoleState): number {
  return role.record('mgrSkin2Wheel').lotteryCount ?? 0;
}
