/*
 * Builds the rows for runes and for what surrounds them: their materials, extra costs, merging
 * odds, resonance holes and stage loot. Each core names its rune categories, and each category is
 * crossed with the rune qualities to give one row per pair. The rows and the loot both take their
 * ids from `runeIdOf`, so what falls in a stage always points at a rune by the same rule.
 */
import type { TableRows } from '../../src/config/tableDocument';
import type { Row } from '../../src/config/tables';
import { CORES, coreSkillId, PROFESSIONS, RUNE_QUALITIES, runeIdOf } from '../cores';
import { SAMPLE_ENTRIES } from '../SampleEntry';
import { HAS_CORE } from './conditions';
import { descOf } from './entries';
import { item } from './itemRow';
import { lootList, mergedOrDropped, mergeOdds, RESHAPE_COSTS } from './merging';

/**
 * The shop and sprint tables name this item by the same literal id, so a change here has to be
 * made there too.
 */
const ESSENCE = '401';

/**
 * The name comes from the sample entry of the skill id without a quality, while the description
 * and the skill come from the id with the quality joined on. A category without such a sample
 * entry throws here, as the module loads.
 */
const runeOf = (withCoreId: string, category: string, quality: number): Partial<Row<'rune_db'>> => ({
  name: `${quality}阶·${SAMPLE_ENTRIES[coreSkillId(category)].name}`,
  desc: descOf(coreSkillId(category) + quality),
  icon: `2d/icon/rune/${category}`,
  skillId: coreSkillId(category) + quality,
  access: mergedOrDropped('RUNE_MERGE', quality),
  quality,
  category,
  withCoreId,
});

/** A core's runes fall once the hero has it. The second and third quality are rare. */
const runeLoot = PROFESSIONS.map(({ id, coreId }) => ({
  condition: `PROFESSION_OVER(${id})`,
  dropProbability: 1,
  dropAmount: 2,
  dropItems: CORES[coreId].runes.flatMap((category) =>
    [16, 3, 1].map((weight, i): [string, number, number, number] => [
      runeIdOf(category, i + 1),
      1,
      i ? 1 : 2,
      weight,
    ]),
  ),
}));

/**
 * Rune rows are keyed by category and quality alone, so if two cores listed one category, the
 * later core's row would replace the earlier one. The extra costs grow with the square of the
 * quality: quality 3 takes 5 * 9 = 45 essence and 200 * 9 = 1800 of item '2'. `mergeOdds` gets
 * just the number of qualities, not the list.
 */
export const runeTables: TableRows = {
  item_db: {
    [ESSENCE]: {
      ...item('符文精华', 'MATERIALS', 3, 'rune_essence', '萃取符文时消耗。萃取过的符文可以引发共鸣。'),
      access: [
        ['STAGE', ''],
        ['ELEMENT', '10001'],
      ],
    },
    402: {
      ...item('重塑石', 'MATERIALS', 5, 'reshape_stone', '10块可把一枚8阶及以上的宝石或符文重塑成另一种。'),
      access: [
        ['STAGE', ''],
        ['ELEMENT', '10001'],
      ],
    },
  },
  rune_db: Object.fromEntries(
    Object.entries(CORES).flatMap(([coreId, { runes }]) =>
      runes.flatMap((category) =>
        RUNE_QUALITIES.map((quality) => [runeIdOf(category, quality), runeOf(coreId, category, quality)]),
      ),
    ),
  ),
  rune_quality_db: Object.fromEntries(
    RUNE_QUALITIES.map((quality) => [
      quality,
      {
        extratConsumes: [
          [ESSENCE, 5 * quality * quality],
          ['2', 200 * quality * quality],
        ],
      },
    ]),
  ),
  rune_merge_db: mergeOdds(RUNE_QUALITIES.length),
  rune_resonance_hole_unlock_db: {
    0: { needProfessionLvl: 1 },
    1: { needProfessionLvl: 2 },
    2: { needProfessionLvl: 3 },
  },
  rune_base_config_db: { 1: { convertCostItems: RESHAPE_COSTS } },
  drop_db: {
    stage_loot_runes: lootList([
      ...runeLoot,
      { condition: HAS_CORE, dropProbability: 0.8, dropItems: [[ESSENCE, 2, 5, 1]] },
      { condition: HAS_CORE, dropProbability: 0.02, dropItems: [['407', 1, 1, 1]] },
      { condition: 'ROLE_AWAKENING_LEVEL>=1', dropProbability: 0.2, dropItems: [['402', 1, 2, 1]] },
      // The element realm opens with the last stage, and only the sources of its loot lead there.
      {
        condition: `CUR_STAGE_ID>=12&&ITEM_AMOUNT(${ESSENCE})<1`,
        dropProbability: 1,
        dropItems: [[ESSENCE, 2, 5, 1]],
      },
    ]),
  },
};
