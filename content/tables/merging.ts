import type { ACCESS } from '../../src/config/Const';
import { range } from '../../src/config/enumerations';
import type { Row } from '../../src/config/tables';

const RATIOS = [1, 0.9, 0.8, 0.7, 0.6, 0.5, 0.45, 0.4];

/** The odds by the materials' quality, up to the best. After `blessMax` failures the next merge is sure. */
export const mergeOdds = (best: number) =>
  Object.fromEntries(
    range(1, best - 1).map((quality) => [
      quality,
      { mergeSuccessRatio: RATIOS[quality - 1], blessMax: Math.ceil(quality / 2) + 1 },
    ]),
  );

/** What one reshape of a gem or a rune costs. The screens name the first item when anything lacks, so it is the only one. */
export const RESHAPE_COSTS: [string, number][] = [['402', 10]];

/** Rows that are each rolled by themselves. */
export const lootList = (rows: readonly Partial<Row<'drop_db'>>[]): Partial<Row<'drop_db'>>[] =>
  rows.map((row, dropIndex) => ({ dropIndex, type: 'NORMAL', dropAmount: 1, noneRepeatMode: 'N', ...row }));

/** Stages drop the first three qualities, boxes hold the first eight, and all but the first come from merging. */
export function mergedOrDropped(bench: ACCESS, quality: number): Row<'item_db'>['access'] {
  const sources: Row<'item_db'>['access'] = quality > 1 ? [[bench, '']] : [];
  if (quality <= 3) sources.push(['STAGE', '']);
  if (quality <= 8) sources.push(['SHOP', 'BOX']);
  return sources;
}
