import { db } from '../../../config/db';
import type { Row } from '../../../config/tables';
import { DAY_S } from '../../../core/helpers/calendar';

export type PetPrize = Row<'pet_wheel_reward_db'>;

/** What begins anew each day. */
export interface PetTaskInfos {
  /** A moment of the day to which the other fields belong. */
  dailyStartTime: number;
  bTakedRewardIds: string[];
  adCount: number;
  buyCount: number;
}

export const freshTaskInfos = (dailyStartTime: number): PetTaskInfos => ({
  dailyStartTime,
  bTakedRewardIds: [],
  adCount: 0,
  buyCount: 0,
});

const DAY_MS = DAY_S * 1000;

export function petWheelConfig(): Row<'pet_wheel_base_config_db'> {
  return db.get_from_pet_wheel_base_config_db(1)!;
}

/** In milliseconds. `start` is `timeBegin` in the caller's zone; `end` is the same hour of the round's last day. */
export function petRoundAt(now: number, start: number): { round: number; begin: number; end: number } {
  const { turnTime, bigRewardItemIds } = petWheelConfig();
  const length = turnTime * DAY_MS;
  const passed = Math.floor((now - start) / length);
  const begin = start + passed * length;
  return { round: passed % bigRewardItemIds.length, begin, end: begin + length - DAY_MS };
}

/** The prizes with the weights that hold while this item is the big reward. */
export function petPrizesWith(bigItemId: string | undefined): PetPrize[] {
  const { baodiBWeight } = petWheelConfig();
  return Object.values(db.get_pet_wheel_reward_db()).map((prize) =>
    prize.itemId === bigItemId ? { ...prize, weight: baodiBWeight } : prize,
  );
}

/** The pets that ascend with this item. */
export function petIdsAscendingBy(itemId: string): string[] {
  return Object.entries(db.get_pet_db()).flatMap(([id, { geItemId }]) => (geItemId === itemId ? [id] : []));
}

/** How the screens introduce an up item: by the first ascension of its pet. */
export function ascensionBy(itemId: string): Row<'pet_ge_db'> | null {
  const [petId] = petIdsAscendingBy(itemId);
  return petId ? db.get_from_pet_ge_db(petId, 1) : null;
}

/** The `type` of the daily tasks that only a channel with sharing lists. */
export const SHARE_TASK = 'SHARE';
