/*
 * Gives two warehouse levels their grid sizes and icons, and the second its unlock material.
 */
import type { TableRows } from '../../src/config/tableDocument';

export const warehouseTables: TableRows = {
  warehouse_level_db: {
    1: { gridAmount: 60, icon: '2d/icon/warehouse/warehouse_1' },
    2: { gridAmount: 90, unlockMaterial: [['22', 10]], icon: '2d/icon/warehouse/warehouse_2' },
  },
};
