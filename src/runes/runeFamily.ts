/*
 * Describes the rune table to the shared merge code: the runes of one category form a line, told
 * apart by quality.
 */
import { db } from '../config/db';
import type { Row } from '../config/tables';
import { placedIn } from '../merging/benchRecord';
import { MergeFamily } from '../merging/MergeFamily';

export type Rune = Row<'rune_db'>;

export const RUNES = new MergeFamily<Rune>({
  // Passed as functions, so the tables are read on demand and not at import.
  table: () => db.get_rune_db(),
  kindOf: ({ category }) => category,
  oddsOf: (quality) => db.get_from_rune_merge_db(quality),
  reshapeCosts: () => db.get_from_rune_base_config_db(1)?.convertCostItems ?? [],
  continuedOf: (slots) => placedIn(slots)[0],
});
