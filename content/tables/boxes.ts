import { ITEM_ID } from '../../src/config/Const';
import { range } from '../../src/config/enumerations';
import type { TableRows } from '../../src/config/tableDocument';
import type { Row } from '../../src/config/tables';
import { CORES, PROFESSIONS, runeIdOf } from '../cores';
import { GEM_TYPES, gemIdOf } from '../gems';
import { item } from './itemRow';
import { lootList } from './merging';

type Entries = Row<'drop_db'>['dropItems'];

interface Kind {
  name: string;
  /** What one box costs: so many of an item, or else so many diamonds. */
  key: [itemId: string, amount: number];
  diamonds: number;
  adEventId: string;
  /** Its amount is the number of boxes that ads can still open today. */
  adCounter: string;
  contents(quality: number): Entries;
}

/** By level from 1 on: the boxes that fill it, its lowest quality, and the weights from that quality up. */
const LEVELS: readonly [needExp: number, lowest: number, weights: number[]][] = [
  [20, 1, [700, 230, 55, 12, 2, 1]],
  [60, 1, [520, 340, 110, 24, 5, 1]],
  [120, 2, [680, 240, 62, 14, 3, 1]],
  [240, 2, [500, 350, 116, 27, 6, 1]],
  [480, 3, [660, 250, 70, 16, 3, 1]],
];
const BEST_QUALITY = 8;
const ADS_A_DAY = 2;

const KINDS: Readonly<Record<string, Kind>> = {
  PROP: {
    name: '道具宝箱',
    key: [ITEM_ID.STAR, 25],
    diamonds: 15,
    adEventId: 'reward_prop_box',
    adCounter: '513',
    contents: (quality) => [[ITEM_ID.PROP_TICKET, quality, quality, 1]],
  },
  GEMSTONE: {
    name: '宝石宝箱',
    key: [ITEM_ID.GEM_BOX_KEY, 1],
    diamonds: 20,
    adEventId: 'reward_storeGemstone_box',
    adCounter: '514',
    contents: (quality) => Object.keys(GEM_TYPES).map((type) => [gemIdOf(type, quality), 1, 1, 1]),
  },
  RUNE: {
    name: '符文宝箱',
    key: [ITEM_ID.RUNE_BOX_KEY, 1],
    diamonds: 40,
    adEventId: 'reward_storeRune_box',
    adCounter: '515',
    // Any rune may come, but those of the hero's own cores come far more often.
    contents: (quality) =>
      PROFESSIONS.flatMap(({ id, coreId }) =>
        CORES[coreId].runes.flatMap((category): Entries => {
          const runeId = runeIdOf(category, quality);
          return [
            [runeId, 1, 1, 1],
            [runeId, 1, 1, 20, `PROFESSION_OVER(${id})`],
          ];
        }),
      ),
  },
};

const kinds = Object.entries(KINDS);
const byKind = <T>(entryOf: (kind: Kind, category: string) => [string, T]) =>
  Object.fromEntries(kinds.map(([category, kind]) => entryOf(kind, category)));

const levelDropId = (category: string, level: number): string => `box_${category}_level_${level}`;
/** The rate dialog reads the quality from its last character. */
const qualityDropId = (category: string, quality: number): string => `box_${category}_quality_${quality}`;

function levelOf(category: string, level: number): Partial<Row<'box_lottery_level_db'>> {
  const { key, diamonds, adEventId } = KINDS[category];
  return {
    needExp: LEVELS[level - 1][0],
    consumeOneTimes: key,
    consumeOneTimesSecondary: [ITEM_ID.DIAMOND, diamonds],
    consumeTenTimes: [key[0], 10 * key[1]],
    consumeTenTimesSecondary: [ITEM_ID.DIAMOND, 9 * diamonds],
    dailyAdEventId: adEventId,
    dropId: levelDropId(category, level),
  };
}

const drops = kinds.flatMap(([category, { contents }]) => [
  ...LEVELS.map(([, lowest, weights], i) => {
    const dropItems: Entries = weights.map((weight, j) => [
      qualityDropId(category, lowest + j),
      1,
      1,
      weight,
    ]);
    return [levelDropId(category, i + 1), lootList([{ dropProbability: 1, output_type: 'DROP', dropItems }])];
  }),
  ...range(1, BEST_QUALITY).map((quality) => [
    qualityDropId(category, quality),
    lootList([{ dropProbability: 1, dropItems: contents(quality) }]),
  ]),
]);

/** R, SR and SSR, as a prop box of the first level holds them: one ticket, two or three, or more. */
const PROP_DRAWS: readonly [dropProbability: number, least: number, most: number][] = [
  [0.7, 1, 1],
  [0.285, 2, 3],
  [0.015, 4, 6],
];
const propDraws = PROP_DRAWS.map(([dropProbability, least, most]) => ({
  type: 'RATIOTABLE' as const,
  dropProbability,
  dropItems: [[ITEM_ID.PROP_TICKET, least, most, 1]] satisfies Entries,
}));

export const boxTables: TableRows = {
  box_base_config_db: { 1: { smallMG: [10, 4], bigMG: [60, 3] } },
  box_lottery_level_db: byKind((_, category) => [
    category,
    Object.fromEntries(range(1, LEVELS.length).map((level) => [level, levelOf(category, level)])),
  ]),
  drop_db: { ...Object.fromEntries(drops), drop_propStore: lootList(propDraws) },
  ad_event_db: byKind(({ name, adEventId, adCounter }) => [
    adEventId,
    { name, advId: '1001', remainCountItemId: adCounter },
  ]),
  item_db: byKind(({ name, adCounter }) => [
    adCounter,
    { ...item(`${name}免费次数`, 'NONE', 2, 'gem_key', '每天恢复。'), defaultAmount: ADS_A_DAY },
  ]),
  item_recover_db: byKind(({ adCounter }) => [
    adCounter,
    { mode: 2, maxAmount: ADS_A_DAY, recoverAmount: ADS_A_DAY },
  ]),
};
