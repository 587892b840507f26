import { type MemberOf, names } from '../../config/enumerations';

/** What is picked: items, or drop ids that are rolled in turn. */
export const DROP_OUTPUT_TYPE = names('ITEM', 'DROP');
export type DROP_OUTPUT_TYPE = MemberOf<typeof DROP_OUTPUT_TYPE>;

/**
 * What a row may give: only what the role holds none of, only what the row has not given before, or anything.
 */
export const DROP_NONE_REPEAT_MODE = names('G', 'L', 'N');
export type DROP_NONE_REPEAT_MODE = MemberOf<typeof DROP_NONE_REPEAT_MODE>;

export interface DropResult {
  /** The index of the last row that dropped; −1 when none did. */
  dropIndex: number;
  /** In the order of the picks, and never merged. */
  items: { itemId: string; amount: number }[];
}

export interface DropCellRecord {
  count: number;
  itemIds: string[];
}

export interface DropRecord {
  freeCount: number;
  lastFreeRefreshTime: number;
  /** By the rows' `dropIndex`. */
  record: Record<number, DropCellRecord | undefined>;
}

/** By drop id. */
export type DropInfo = Record<string, DropRecord | undefined>;
