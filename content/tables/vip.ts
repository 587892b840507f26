/*
 * Builds the rows of a level system that is climbed by watching ads, and those of a daily ad
 * income that shrinks in steps. levelOf works out a whole level from its number, so balance is
 * changed in the lists and formulas and not in single rows. Benefits name attributes by key, and
 * four of those attributes get their name and text here.
 */
import { ITEM_ID } from '../../src/config/Const';
import { range } from '../../src/config/enumerations';
import type { TableRows } from '../../src/config/tableDocument';
import type { Row } from '../../src/config/tables';

/** By level from 1 on, the ads to the next one. */
const LEVEL_UP_ADS = [10, 20, 40, 60, 100, 150, 200, 300, 400];

/** A level lists its benefits in this order, so that a new one always comes last. */
const BENEFITS: readonly [key: string, fromLevel: number, valueAt: (level: number) => number][] = [
  ['ROLE_EXP_BONUS', 1, (level) => (5 * level) / 100],
  ['MAX_MULTIPLE', 1, (level) => 2 + Math.floor(level / 4)],
  ['SHOP_GOODS_DISCOUNT_DIAMOND', 2, (level) => (2 * level) / 100],
  ['FINAL_DAMAGE_INCREASE', 4, (level) => (level - 2) / 100],
  ['PET_BREAK_DOWN_RATIO', 5, (level) => (5 * (level - 3)) / 100],
  ['SHOP_GOODS_DISCOUNT_FIRE_PHOENIX', 6, (level) => level / 100],
  ['FINAL_DAMAGE_REDUCTION', 8, (level) => (level - 5) / 100],
];

/**
 * Level 4 needs 60 ads to the next one and has four benefits: 0.2, a multiple of 3, 0.08 and 0.02.
 * Its gift holds 200 diamonds, 8 gem box keys, 4 rune box keys and 20 prop tickets for 2 ads.
 * Level 10 reads past the end of LEVEL_UP_ADS, so its levelUpExp is undefined.
 */
const levelOf = (level: number): Partial<Row<'vip_db'>> => ({
  icon: `2d/icon/vip/badge_${level}`,
  iconSmall: `2d/icon/vip/badge_${level}`,
  levelUpExp: LEVEL_UP_ADS[level - 1],
  benefits: BENEFITS.filter(([, from]) => level >= from).map(([key, , valueAt]) => [key, valueAt(level)]),
  giftRewards: [
    [ITEM_ID.DIAMOND, 50 * level],
    [ITEM_ID.GEM_BOX_KEY, 2 * level],
    level < 4 ? [ITEM_ID.ENHANCEMENT_STONE, 20 * level] : [ITEM_ID.RUNE_BOX_KEY, level],
    [ITEM_ID.PROP_TICKET, 5 * level],
  ],
  giftAdCount: Math.ceil(level / 2),
  giftAdEventId: 'reward_vip_gift',
});

/** By the day's level from 1 on: so many ads each pay so much. */
const REVENUES = [
  [5, 10],
  [5, 6],
  [10, 3],
  [10, 1],
];

/**
 * `%value` is no template expression; it reaches the row as it stands, as the mark for the number.
 */
const VALUE = '[color=#8fe388]%value[/color]';
export const bonusDesc = (name: string): string => `${name} ${VALUE}`;

/**
 * Only for attributes shown in percent. MAX_MULTIPLE is written out below because its value is a
 * plain factor, such as 3, and stands in the middle of its sentence.
 */
const bonus = (uuid: number, name: string) => ({
  uuid: String(uuid),
  name,
  desc: bonusDesc(name),
  bPercent: true,
});

/**
 * Level 0 gets an empty row of its own, since the formulas count from 1. The income ratio is
 * measured against the first step: amounts of 10, 6, 3 and 1 show as 100%, 60%, 30% and 10%.
 */
export const vipTables: TableRows = {
  vip_db: {
    0: {},
    ...Object.fromEntries(range(1, LEVEL_UP_ADS.length + 1).map((level) => [level, levelOf(level)])),
  },
  vip_base_config_db: {
    1: {
      unlockVipNeedAdCount: 3,
      unlockRewards: [
        [ITEM_ID.DIAMOND, 100],
        [ITEM_ID.GEM_BOX_KEY, 3],
        [ITEM_ID.ENERGY, 30],
      ],
    },
  },
  phoenix_shop_revenue_level_db: Object.fromEntries(
    REVENUES.map(([canWatchAdCount, amount], i) => [
      i + 1,
      {
        canWatchAdCount,
        ratioShow: `${(100 * amount) / REVENUES[0][1]}%`,
        adReward: [ITEM_ID.PAY_CURRENCY, amount] as [string, number],
        icon: `2d/icon/vip/fire_${i + 1}`,
      },
    ]),
  ),
  role_attribute_db: {
    SHOP_GOODS_DISCOUNT_DIAMOND: bonus(511, '血晶商店价格降低'),
    SHOP_GOODS_DISCOUNT_FIRE_PHOENIX: bonus(512, '火凤商店价格降低'),
    PET_BREAK_DOWN_RATIO: bonus(513, '宠物放生返还增加'),
    MAX_MULTIPLE: { uuid: '514', name: '多倍挑战', desc: `关卡最高可 ${VALUE} 倍挑战` },
  },
  ad_event_db: {
    reward_vip_unlock: { name: '解锁VIP', advId: '1001' },
    reward_vip_gift: { name: 'VIP等级礼包', advId: '1001' },
  },
};
