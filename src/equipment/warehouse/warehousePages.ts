import { db } from '../../config/db';

/** The pieces that one page of the equipment warehouse holds. */
export const PAGE_SIZE = 30;

export function isPageOpen(page: number, boughtPages: readonly number[]): boolean {
  const row = db.get_from_epuip_warehouse_page_db(page, true);
  return !!row && (row.bDefaultUnlock || boughtPages.includes(page));
}

/** In the pay currency. Tables write it with either sign. */
export function priceOfPage(page: number): number {
  return Math.abs(db.get_from_epuip_warehouse_page_db(page)?.unlockCost ?? 0);
}
