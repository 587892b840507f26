/*
 * Defines two levels: 0 grants nothing, 1 carries one benefit.
 */
import type { TableRows } from '../../src/config/tableDocument';

export const privilegeTables: TableRows = {
  vip_db: { 0: {}, 1: { benefits: [['MAX_MULTIPLE', 2]] } },
};
