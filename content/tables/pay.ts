/*
 * Builds the rows for what is sold and for what paying earns: currency packs, goods, first-charge
 * gifts and spending milestones. Rewards end up as lists of item id and amount; `pairs` makes them
 * from small objects, and the row helpers wrap it for gifts and milestones. Yuan amounts are the
 * starting point for packs and milestones, from which prices, currency amounts and texts are
 * derived.
 */
import { ITEM_ID, type PAY_CATEGORY } from '../../src/config/Const';
import type { TableRows } from '../../src/config/tableDocument';
import type { Row } from '../../src/config/tables';

/**
 * Callers pass one object for each item, which keeps the rewards in the order written. A bare
 * number as key, as in `{ 105: 3 }`, becomes the string '105'.
 */
type Amounts = Readonly<Record<string, number>>;

const { PAY_CURRENCY, DIAMOND, COIN, ENERGY, AD_FREE, ENHANCEMENT_STONE, PROP_TICKET, EXP_POTION } = ITEM_ID;
const SOUL_KEY = '118';
const AWAKENING_STONE = '206';

/** Takes lists, since an object would put ids that look like numbers into their own order. */
const pairs = (...amounts: Amounts[]): [string, number][] => amounts.flatMap((one) => Object.entries(one));

/**
 * Fields in `more` come last and would replace the first three. A good without it, such as pay_9
 * or pay_13, has no rewards in its own row.
 */
const good = (category: PAY_CATEGORY, name: string, price: number, more: Partial<Row<'pay_db'>> = {}) => ({
  category,
  name,
  price,
  ...more,
});

/** A ticket never costs less than the 5 that a privilege card turns it into. */
const tickets = (price: number, amount: number, extra: number) =>
  good('BUY', `${amount}张券包`, price, {
    rewards: [[AD_FREE, amount]],
    extraRewards: extra ? [[AD_FREE, extra]] : [],
  });

/**
 * The extra is paid in `AD_FREE` and is added without a check for zero, unlike in `tickets`, so it
 * should be positive. For pay_10 the rewards become 20 diamonds, 20 energy and 800 coins, in that
 * order, with one ticket extra.
 */
const gift = (name: string, price: number, extra: number, ...rewards: Amounts[]) =>
  good('GIFT_CHILD', name, price, { rewards: pairs(...rewards), extraRewards: [[AD_FREE, extra]] });

/** A yuan buys ten of the pay currency. */
const PACKS: readonly [yuan: number, extraAmount: number][] = [
  [6, 0],
  [30, 15],
  [68, 50],
  [98, 80],
  [128, 120],
  [198, 220],
  [328, 420],
  [648, 1000],
];

/**
 * Both targets and both texts come from the one figure, at the same ten per yuan as `PACKS`: 30
 * gives a `target` of 300 and a `rechargeTarget` of 30. `spend_daily` puts its own texts over
 * these, so their 60 and 6 have to be changed by hand with its amount.
 */
const milestone = (yuan: number, ...rewards: Amounts[]) => ({
  target: 10 * yuan,
  rechargeTarget: yuan,
  rewards: pairs(...rewards),
  desc1: `累计消费${10 * yuan}火凤印章`,
  desc2: `累计充值${yuan}元`,
});

/**
 * Pack ids and icons follow the position in `PACKS`, so a pack put in the middle renumbers those
 * after it; the third is pay_currency_3, with price 6800, amount 680 and 50 extra. For the ticket
 * packs the extra counts towards the floor of 5: pay_8 comes to 680 / 135, about 5.04, and two
 * more tickets would take it below. `equipmentRewardIds` have to match the keys of
 * `first_charge_gift_equipment_db` by spelling.
 */
export const payTables: TableRows = {
  pay_currency_db: {
    ...Object.fromEntries(
      PACKS.map(([yuan, extraAmount], i) => [
        `pay_currency_${i + 1}`,
        {
          name: `${10 * yuan}火凤印章`,
          price: 100 * yuan,
          amount: 10 * yuan,
          extraAmount,
          icon: `2d/icon/pay/pack_${i + 1}`,
        },
      ]),
    ),
    [ITEM_ID.GOD_CARD_2]: { name: '曜日神王特权', price: 12800, bNotShow: true },
  },
  pay_db: {
    pay_1: good('LIFE_TIME_CARD', '终身卡', 1980, { continueRewards: [[DIAMOND, 50]] }),
    pay_2: good('MONTH_CARD', '超值月卡', 300, {
      continueRewards: pairs({ [DIAMOND]: 60 }, { [ENERGY]: 30 }, { [COIN]: 1000 }),
    }),
    pay_3: good('MONTH_CARD_PLUS', '至尊月卡', 680, {
      continueRewards: pairs({ [DIAMOND]: 150 }, { [ENERGY]: 60 }, { [AD_FREE]: 3 }),
    }),
    pay_6: tickets(60, 10, 0),
    pay_7: tickets(300, 50, 5),
    pay_8: tickets(680, 115, 20),
    pay_9: good('FIRST_CHARGE_GIFT', '首充礼包', 60),
    pay_10: gift('行路礼包', 10, 1, { [DIAMOND]: 20 }, { [ENERGY]: 20 }, { [COIN]: 800 }),
    pay_11: gift('锻造礼包', 30, 2, { [DIAMOND]: 60 }, { [ENHANCEMENT_STONE]: 10 }, { 105: 3 }),
    pay_12: gift('修行礼包', 60, 3, { [DIAMOND]: 120 }, { [EXP_POTION]: 3 }, { [PROP_TICKET]: 8 }),
    pay_13: good('GIFT_MOTHOR', '每日礼包三合一', 80),
    [ITEM_ID.GOD_CARD_1]: good('GOD_CARD_LEVEL1', '皓月神王', 680),
  },
  first_charge_gift_db: {
    1: {
      rewards: pairs({ [ITEM_ID.WU_HUN_1]: 1 }, { [DIAMOND]: 120 }, { [COIN]: 3000 }),
      equipmentRewardIds: ['weapon'],
    },
    2: {
      rewards: pairs({ [SOUL_KEY]: 4 }, { [DIAMOND]: 120 }, { [ENHANCEMENT_STONE]: 20 }),
      equipmentRewardIds: ['top'],
    },
    3: {
      rewards: pairs({ [SOUL_KEY]: 5 }, { [DIAMOND]: 200 }, { [PROP_TICKET]: 15 }),
      equipmentRewardIds: ['ring'],
    },
  },
  first_charge_gift_equipment_db: {
    weapon: {
      equipmentId: 'equip_weapon_2',
      quality: 5,
      mainAttributeValue: 60,
      entryIds: ['entry_attack_4', 'entry_critical_4', 'entry_fire_4'],
    },
    top: {
      equipmentId: 'equip_top_2',
      quality: 5,
      mainAttributeValue: 360,
      entryIds: ['entry_hp_4', 'entry_defense_4', 'entry_reduction_4'],
    },
    ring: {
      equipmentId: 'equip_ring_2',
      quality: 5,
      mainAttributeValue: 60,
      entryIds: ['entry_attack_4', 'entry_critical_damage_4', 'entry_damage_4'],
    },
  },
  spend_db: {
    spend_daily: {
      ...milestone(6, { [PAY_CURRENCY]: 5 }, { [ENERGY]: 20 }),
      bDaily: true,
      desc1: '消费满60后每日可领',
      desc2: '充值满6元后每日可领',
    },
    spend_1: milestone(6, { [DIAMOND]: 60 }, { [COIN]: 2000 }),
    spend_2: milestone(30, { [DIAMOND]: 150 }, { [ENHANCEMENT_STONE]: 20 }, { gem_1_3: 1 }),
    spend_3: milestone(100, { [DIAMOND]: 400 }, { [SOUL_KEY]: 5 }, { [PROP_TICKET]: 30 }),
    spend_4: milestone(300, { [DIAMOND]: 1000 }, { [AWAKENING_STONE]: 5 }, { gem_1_5: 1 }),
    spend_5: milestone(600, { [DIAMOND]: 2000 }, { [SOUL_KEY]: 15 }, { 104: 3 }),
    spend_6: milestone(1000, { skin_5: 1 }, { [DIAMOND]: 3000 }, { gem_1_6: 1 }),
  },
};
