import { type MemberOf, names } from '../config/enumerations';

/** What the role holds of one item. After a deduction it may stand at 0 or below. */
export interface ItemStack<Param = any> {
  itemId: string;
  amount: number;
  /** Only on things of their own, like equipment and pets; it then holds a `uuid`. */
  param?: Param | null;
}

export type ItemUuid = string | number;

/** Which stacks lose units: the one whose param contains the given one, or any, the newest first. */
export const ITEM_DEDUCTION_TYPE = names('DIFINITE_PARMA', 'FUZZY_SEARCH');
export type ITEM_DEDUCTION_TYPE = MemberOf<typeof ITEM_DEDUCTION_TYPE>;

/** Gains and losses of these go to the statistics: diamonds and coins. */
export const NEED_STATISTIC_AMOUNT_ITEM_IDS: readonly string[] = ['1', '2'];

/** How an item of `item_recover_db` comes back: a step in each period, or at the start of each day. */
export const RECOVER_MODE = { timed: 1, daily: 2 } as const;
