import type { TableRows } from '../../src/config/tableDocument';
import type { Row } from '../../src/config/tables';

type Drop = Partial<Row<'drop_db'>>;

/** A row of a `NORMAL` list: with this chance, one of the entries. */
export const loot = (
  dropIndex: number,
  dropProbability: number,
  ...dropItems: Row<'drop_db'>['dropItems']
): Drop => ({
  dropIndex,
  type: 'NORMAL',
  dropProbability,
  dropAmount: 1,
  noneRepeatMode: 'N',
  dropItems,
});

export const dropTables: TableRows = {
  drop_db: {
    stage_loot_ore: [loot(0, 0.5, ['21', 2, 4, 1])],
  },
};
