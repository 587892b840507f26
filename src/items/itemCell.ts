import { db } from '../config/db';
import type { GObject } from '../platform/toolkit/GObject';
import { FguiTools } from '../ui/FguiTools';

/** What an item cell is filled with. The cell keeps the caller's record and completes it. */
export interface ItemCellData {
  itemId: string;
  /** An "item" without an amount shows none. */
  amount?: number;
  param?: any;
  /**
   * What the amount tells: how many these are, the chance of a drop, or how many of `needAmount` the player
   * holds. Only an "item" has details.
   */
  type?: 'item' | 'drop' | 'material';
  needAmount?: number;
  bSelected?: boolean;
  idx?: number;
  /** With these two, the cell soon turns into what the item was converted to on receipt. */
  convertItemId?: string;
  convertItemAmount?: number;
  fOnClick?: (() => void) | null;
  /** Seconds until the cell pops in. */
  showDelayTime?: number;

  // For equipment.
  bCompare?: boolean;
  bGrey?: boolean;
  bWeard?: boolean;
  bSimple?: boolean;
}

/** Higher qualities shine. */
const LAST_PLAIN_QUALITY = 4;

export function completeCellData(data: ItemCellData) {
  return Object.assign(data, { type: data.type ?? 'item', bSelected: data.bSelected ?? false });
}

export function frameEffectOf(quality = 0): string | undefined {
  return quality > LAST_PLAIN_QUALITY ? db.get_from_universal_quality_db(quality)?.kuangEff : undefined;
}

/** A touch that has scrolled the cell's list is no click. */
export function onCellClick(area: GObject, click: () => void): void {
  FguiTools.registerTouchHandler(area, ({ bClicked }) => {
    if (bClicked) click();
  });
}
