/*
 * Crosses the gem types with the qualities to make a row for each gem, and adds the merge odds,
 * the reshaping costs and the gems that bosses leave. `gemIdOf` names a gem in its row, its icon
 * and its drops alike, which is what ties them together.
 */
import { range } from '../../src/config/enumerations';
import type { TableRows } from '../../src/config/tableDocument';
import type { Row } from '../../src/config/tables';
import { BEST_GEM, GEM_TYPES, gemIdOf } from '../gems';
import { reachedLevel } from './conditions';
import { lootList, mergedOrDropped, mergeOdds, RESHAPE_COSTS } from './merging';

/** By quality, how many times the first quality's value a gem gives. */
const GROWTH = [1, 2, 3, 5, 7, 10, 14, 19, 25];

/**
 * The `!` relies on at least one type raising `ATTACK`; the first in key order is taken for the
 * early drop of three equal gems.
 */
const FIRST_TYPE = Object.keys(GEM_TYPES).find((type) => GEM_TYPES[type].attribute === 'ATTACK')!;

/**
 * Rounding to four decimals removes floating-point noise. A `unit` below 1 is shown as a
 * percentage: 0.01 at quality 5 gives 0.01 × 7 = 0.07, shown as +7.0%. `GROWTH` needs an entry for
 * each quality up to `BEST_GEM`, or the value becomes NaN.
 */
function gemOf(type: string, quality: number): Partial<Row<'gemstone_db'>> {
  const { name, attribute, attributeLabel, unit } = GEM_TYPES[type];
  const value = Math.round(unit * GROWTH[quality - 1] * 1e4) / 1e4;
  return {
    name: `${quality}阶${name}`,
    desc: `${attributeLabel}+${unit < 1 ? `${(100 * value).toFixed(1)}%` : value}`,
    icon: `2d/icon/gem/${gemIdOf(type, quality)}`,
    access: mergedOrDropped('GEMSTONEMERGE', quality),
    quality,
    type,
    attributeName: attribute,
    attributeValue: value,
  };
}

/**
 * Lists one gem of each type at this quality, in amounts from 1 to `most`, with the same last
 * figure for all.
 */
const gemsOf = (quality: number, most: number): Row<'drop_db'>['dropItems'] =>
  Object.keys(GEM_TYPES).map((type) => [gemIdOf(type, quality), 1, most, 1]);

export const gemTables: TableRows = {
  gemstone_db: Object.fromEntries(
    Object.keys(GEM_TYPES).flatMap((type) =>
      range(1, BEST_GEM).map((quality) => [gemIdOf(type, quality), gemOf(type, quality)]),
    ),
  ),
  gemstone_merge_db: mergeOdds(BEST_GEM),
  gemstone_base_config_db: { 1: { convertCostItems: RESHAPE_COSTS } },
  drop_db: {
    stage_loot_gems: lootList([
      // The boss before the forge opens leaves enough for the first merge, of a kind that a weapon takes.
      { condition: 'CUR_STAGE_ID==3', dropProbability: 1, dropItems: [[gemIdOf(FIRST_TYPE, 1), 3, 3, 1]] },
      { condition: 'B_MAIN_STAGE_PASS(3)', dropProbability: 1, dropItems: gemsOf(1, 3) },
      { condition: reachedLevel(20), dropProbability: 0.4, dropItems: gemsOf(2, 1) },
      { condition: 'ROLE_AWAKENING_LEVEL>=1', dropProbability: 0.3, dropItems: gemsOf(3, 1) },
    ]),
  },
};
