/*
 * Builds the reward rows of the growth fund and of the war order pass from a few lists and
 * formulas, and adds the purchases that belong to them. Fund rows are numbered by their place
 * among the milestones, while pass rows go by level and take their rewards in turn from a short
 * round.
 */
import { ITEM_ID } from '../../src/config/Const';
import { range } from '../../src/config/enumerations';
import type { TableRows } from '../../src/config/tableDocument';

type Pair = [itemId: string, amount: number];

const {
  DIAMOND,
  COIN,
  ENERGY,
  PROP_TICKET,
  ENHANCEMENT_STONE,
  GEM_BOX_KEY,
  RUNE_BOX_KEY,
  PET_UP_STONE_PIECES,
} = ITEM_ID;

/** Awakening and level; level 0 asks for the awakening alone. */
const MILESTONES = [
  ...[5, 10, 15, 20, 25, 30].map((level) => [0, level]),
  ...range(1, 5).flatMap((awakening) => [0, 20].map((level) => [awakening, level])),
];

/** The pass goes round these, and every fifth level is a great one. */
const PASS_ROUND: readonly (readonly [normal: Pair, extra: Pair[]])[] = [
  [[COIN, 1000], [[DIAMOND, 80]]],
  [[ENHANCEMENT_STONE, 5], [[GEM_BOX_KEY, 2]]],
  [[ENERGY, 20], [[PET_UP_STONE_PIECES, 20]]],
  [[PROP_TICKET, 3], [[RUNE_BOX_KEY, 2]]],
  [
    [DIAMOND, 50],
    [
      [DIAMOND, 200],
      [GEM_BOX_KEY, 5],
    ],
  ],
];

/**
 * The place of a milestone sets both its key and its diamonds. Level 5 is row 1 with 30 and 300
 * extra; awakening 1 at level 0 is row 7 with 90 and 600, and the first to give rune box keys. A
 * milestone put in between renumbers and reprices those behind it.
 */
export const trackTables: TableRows = {
  growth_fund_level_db: Object.fromEntries(
    MILESTONES.map(([awakeningLevel, roleLevel], i) => [
      i + 1,
      {
        awakeningLevel,
        roleLevel,
        rewardItems: [[DIAMOND, 30 + 10 * i]],
        extraItems: [
          [DIAMOND, 300 + 50 * i],
          [awakeningLevel ? RUNE_BOX_KEY : GEM_BOX_KEY, 5],
        ],
      },
    ]),
  ),
  // Fifteen days of full play fill a turn of twenty-eight.
  war_order_base_config_db: { 1: { oneTurnTime: 28, maxDayExp: 200 } },
  war_order_level_db: Object.fromEntries(
    range(1, 30).map((level) => {
      // Levels count from 1 but the round from 0, hence the minus one: level 5 takes the great
      // reward at index 4, and level 6 starts over at index 0.
      const [normal, extraItems] = PASS_ROUND[(level - 1) % PASS_ROUND.length];
      return [level, { needExp: 100, rewardItems: [normal], extraItems }];
    }),
  ),
  pay_currency_db: { [ITEM_ID.GROWTH_FUND]: { name: '成长基金高级版', price: 6800, bNotShow: true } },
  pay_db: {
    pay_4: { category: 'WAR_ORDER', name: '高级战令', price: 300 },
    pay_5: {
      category: 'WAR_ORDER',
      name: '豪华战令',
      price: 680,
      extraRewards: [
        [DIAMOND, 680],
        [GEM_BOX_KEY, 10],
        [RUNE_BOX_KEY, 10],
      ],
    },
  },
  war_order_pay_extra_db: { pay_5: { extraLv: 10 } },
};
