/*
 * Builds the rows for signing in, for time spent online, and for purchases that a mail shows as
 * items. Both sign-in rounds share the gifts of the same seven days and differ only in the
 * diamonds handed to round. Online rewards and sign-in days are keyed by their place in the list,
 * counted from 1.
 */
import { ITEM_ID } from '../../src/config/Const';
import type { TableRows } from '../../src/config/tableDocument';
import type { Row } from '../../src/config/tables';
import { item } from './itemRow';
import { PICK } from './treasureHunt';

type Pair = [itemId: string, amount: number];

const { DIAMOND, COIN, ENERGY, AD_FREE, PROP_TICKET, ENHANCEMENT_STONE, GEM_BOX_KEY, RUNE_BOX_KEY } = ITEM_ID;
const {
  SLOTSTONE_1,
  SLOTSTONE_2,
  SLOTSTONE_3,
  PET_UP_STONE_PIECES,
  PET_SKILL_STONE,

  EXP_POTION,
} = ITEM_ID;

/** Beside the diamonds of each day: its own gift, and the best of its extra reward. */
const DAYS: readonly (readonly [gift: Pair, extra: Pair])[] = [
  [
    [ENHANCEMENT_STONE, 10],
    [PROP_TICKET, 5],
  ],
  [
    [GEM_BOX_KEY, 3],
    [SLOTSTONE_1, 3],
  ],
  [
    [PET_UP_STONE_PIECES, 20],
    [EXP_POTION, 1],
  ],
  [
    [PROP_TICKET, 10],
    [PICK, 10],
  ],
  [
    [RUNE_BOX_KEY, 3],
    [SLOTSTONE_2, 1],
  ],
  [
    [PET_SKILL_STONE, 2],
    [GEM_BOX_KEY, 3],
  ],
  [
    [GEM_BOX_KEY, 10],
    [SLOTSTONE_3, 1],
  ],
];

/**
 * Diamonds and days are matched by position, so the list needs a number for each entry of DAYS; a
 * shorter one would leave an undefined amount. Day 3 of the first round gives 80 diamonds and 20
 * pet stone pieces, and as its extra 1 potion, 10 energy and 1500 coins.
 */
function round(diamonds: readonly number[]): Record<number, Partial<Row<'sign_db'>>> {
  // The remainder is 2 for the indexes 2 and 5, so days 3 and 6 ask for a share and the others for
  // an ad.
  return Object.fromEntries(
    DAYS.map(([gift, extra], i) => [
      i + 1,
      {
        signItems: [[DIAMOND, diamonds[i]], gift],
        extraItems: [extra, [ENERGY, 10], [COIN, 500 * (i + 1)]],
        extraType: i % 3 === 2 ? 'SHARE' : 'WATCH_AD',
        adEventId: 'reward_sign_extra',
      },
    ]),
  );
}

/** Players without ads pay with tickets where others watch one, and earn them here. */
const ONLINE: readonly (readonly [minutes: number, reward: Pair])[] = [
  [1, [AD_FREE, 1]],
  [5, [AD_FREE, 2]],
  [10, [DIAMOND, 30]],
  [20, [AD_FREE, 3]],
  [40, [ENERGY, 30]],
  [60, [AD_FREE, 5]],
];

/** Purchases that a mail can bring, as its cells show them. */
const MAILED: Readonly<Record<string, readonly [name: string, icon: string]>> = {
  pay_1: ['终身卡', 'pay/gift_purple'],
  pay_2: ['超值月卡', 'pay/month_card'],
  pay_3: ['至尊月卡', 'pay/month_card_plus'],
  pay_4: ['高级战令', 'playMethod/WAR_ORDER'],
  pay_9: ['首充礼包', 'pay/gift'],
};

/**
 * The purchase id doubles as the item id. Both icons must stay behind the spread of item, because
 * the later key wins and they are to replace whatever it sets.
 */
export const welfareTables: TableRows = {
  item_db: Object.fromEntries(
    Object.entries(MAILED).map(([payId, [name, icon]]) => [
      payId,
      {
        ...item(name, 'NONE', 5, '', '领取后自动生效。'),
        icon: `2d/icon/${icon}`,
        smallIcon: `2d/icon/${icon}`,
      },
    ]),
  ),
  sign_db: { FIRST: round([100, 60, 80, 100, 120, 150, 300]), CIRCLE: round([30, 30, 40, 40, 50, 50, 150]) },
  online_reward_db: Object.fromEntries(
    ONLINE.map(([needOnlineTime, reward], i) => [i + 1, { needOnlineTime, rewards: [reward] }]),
  ),
  ad_event_db: { reward_sign_extra: { name: '签到额外奖励', advId: '1001' } },
};
