import type { TableRows } from '../../src/config/tableDocument';

/** By page; one without a price is open from the start. */
const PRICES = [0, 60, 120, 300, 680, 980];

export const equipmentWarehouseTables: TableRows = {
  epuip_warehouse_page_db: Object.fromEntries(
    PRICES.map((unlockCost, page) => [page, { unlockCost, bDefaultUnlock: unlockCost === 0 }]),
  ),
};
