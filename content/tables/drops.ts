/*
 * Defines two loot lists whose `stage_loot_` prefix lets the economy test find them.
 */
import type { TableRows } from '../../src/config/tableDocument';
import { loot } from './itemRow';

export const dropTables: TableRows = {
  drop_db: {
    stage_loot_diamonds: [loot('1', 0.5, { amounts: [5, 15] })],
    stage_loot_ore: [loot('21', 0.5, { amounts: [2, 4] })],
  },
};
