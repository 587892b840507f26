/*
 * Builds the tables of two prize wheels of the same shape: prices, weighted slots, and rewards for
 * a number of draws. The plans are plain lists, which slots and addRewards turn into rows and
 * inRound numbers and files under the one round that both wheels use. The rule texts take some
 * numbers from constants but name the prizes in plain words, so a changed prize must be carried
 * into the text by hand.
 */
import { ITEM_ID } from '../../src/config/Const';
import type { TableRows } from '../../src/config/tableDocument';
import { MIRACLE_WHEEL, SLOT_COUNT, SOUL_WHEEL, TWIN_ROUND } from '../../src/shop/lottery/twins/twinWheels';
import { MATERIAL } from './forgeMaterials';
import { drawPrices, FREE_DRAWS, filled, ruleText, WHEEL_TICKET } from './wheelItems';
import { SOUL_KEY } from './wuhun';

const { COIN, DIAMOND, ENERGY, EXP_POTION, PROP_TICKET, STAR, WU_HUN_2 } = ITEM_ID;
const { WU_HUN_TALENT_UP_COIN: ESSENCE, WU_HUN_TALENT_RESET_COIN: RESET } = ITEM_ID;

type Pair = [itemId: string, amount: number];
type SlotPlan = readonly [...Pair, weight: number];

/** So many draws are sure to bring the grand prize. */
export const PITY = { miracle: 60, soul: 80 };
export const MIRACLE_SKIN = 'skin_5';
/** One of them is sure for who has that skin. The rule text names them. */
const NEXT_SKINS = ['skin_2', 'skin_4'];
const DRAWS_A_REWARD = 10;

const coins = (amount: number): Pair => [WHEEL_TICKET.miracle, amount];

/** Clockwise from the top. A spin that skips the grand prize ends smoothly only while that is the first slot. */
const MIRACLE_SLOTS: readonly SlotPlan[] = [
  [MIRACLE_SKIN, 1, 60],
  [COIN, 2000, 2400],
  [MATERIAL.enhance, 10, 1500],
  ['skin_2', 1, 60],
  [STAR, 30, 1300],
  ['skin_1', 1, 420],
  [PROP_TICKET, 2, 1100],
  ['skin_3', 1, 200],
  [ENERGY, 10, 1100],
  ['skin_4', 1, 60],
  [MATERIAL.recast, 3, 900],
  [EXP_POTION, 1, 900],
];

/**
 * The weights of this plan and of the one above each add up to 10,000, so a weight counts
 * hundredths of a percent: 50 is a chance of 0.5%. Raise one and lower another to keep that
 * reading.
 */
const SOUL_SLOTS: readonly SlotPlan[] = [
  [WU_HUN_2, 1, 50],
  [SOUL_KEY, 3, 250],
  [SOUL_KEY, 1, 1200],
  [ESSENCE, 150, 150],
  [ESSENCE, 50, 900],
  [ESSENCE, 20, 2400],
  [RESET, 1, 200],
  [WHEEL_TICKET.soul, 2, 150],
  [DIAMOND, 30, 800],
  [STAR, 30, 900],
  [MATERIAL.enhance, 10, 1200],
  [COIN, 2000, 1800],
];

/**
 * Ids start at 1 and follow the order of the plan, so moving a line also changes the id of its
 * slot or reward.
 */
const inRound = <Plan, Row>(plans: readonly Plan[], rowOf: (plan: Plan, id: number) => Row) => ({
  [TWIN_ROUND]: Object.fromEntries(plans.map((plan, i) => [i + 1, rowOf(plan, i + 1)])),
});
/**
 * The two marks depend on the item alone. On the miracle wheel slot 1 leaves, and slots 4 and 10
 * are the ones guaranteed next; the soul plan holds none of these skins, so both marks are false
 * throughout.
 */
const slots = (plans: readonly SlotPlan[]) =>
  inRound(plans, ([itemId, itemCount, weight]) => ({
    itemId,
    itemCount,
    weight,
    bLeaves: itemId === MIRACLE_SKIN,
    bGuaranteedNext: NEXT_SKINS.includes(itemId),
  }));
/**
 * The place sets the threshold: the five rewards come at 10, 20, 30, 40 and 50 draws. The common
 * rules speak of five, so another reward needs a new text too.
 */
const addRewards = (...rewards: Pair[]) =>
  inRound(rewards, ([itemId, itemCount], id) => ({ itemId, itemCount, needCount: DRAWS_A_REWARD * id }));

/**
 * These close both rule texts and are numbered on from the rules before them: 5 and 6 on the
 * miracle wheel, 4 and 5 on the soul wheel.
 */
const COMMON_RULES = [
  `每累计抽取${DRAWS_A_REWARD}次可领取一份奖励，五份领完后重新开始。`,
  '每天5点恢复免费次数，免费抽取同样累计次数和幸运值。',
];

export const twinWheelTables: TableRows = {
  wheel_base_config_db: {
    [TWIN_ROUND]: {
      ...drawPrices(WHEEL_TICKET.miracle),
      bigRewardItemId: MIRACLE_SKIN,
      baodiCount: PITY.miracle,
      ruleDesc: ruleText(
        '每次消耗1枚许愿币，不足时消耗火凤印章。',
        `每抽一次幸运值+1，达到${PITY.miracle}时必得「紫电灵狐」，抽中后清零。`,
        '拥有「紫电灵狐」后不再抽中它，其概率按比例分给其余各格，保底改为「赤霄战甲」或「霜月寒衣」。',
        '重复的皮肤会转化为许愿币。',
        ...COMMON_RULES,
      ),
    },
  },
  wheel_turn_db: slots(filled(SLOT_COUNT, MIRACLE_SLOTS)),
  wheel_add_db: addRewards(
    [DIAMOND, 50],
    [PROP_TICKET, 10],
    coins(3),
    [DIAMOND, 150],
    [WHEEL_TICKET.skin2, 5],
  ),
  wuhun_wheel_base_config_db: {
    [TWIN_ROUND]: {
      ...drawPrices(WHEEL_TICKET.soul),
      bigRewardItemId: WU_HUN_2,
      baodiCount: PITY.soul,
      ruleDesc: ruleText(
        '每次消耗1张唤魂符，不足时消耗火凤印章。',
        `每抽一次幸运值+1，达到${PITY.soul}时必得武魂「妖刀」，抽中后清零。`,
        '已拥有「妖刀」时，再次抽中会转化为10把魂钥。',
        ...COMMON_RULES,
      ),
    },
  },
  wuhun_wheel_turn_db: slots(SOUL_SLOTS),
  wuhun_wheel_add_db: addRewards(
    [ESSENCE, 60],
    [SOUL_KEY, 2],
    [WHEEL_TICKET.soul, 3],
    [RESET, 1],
    [SOUL_KEY, 5],
  ),
  ad_event_db: {
    [MIRACLE_WHEEL.adEventId]: {
      name: '幸运转盘免费抽',
      advId: '1001',
      remainCountItemId: FREE_DRAWS.miracle,
    },
    [SOUL_WHEEL.adEventId]: { name: '神武现世免费抽', advId: '1001', remainCountItemId: FREE_DRAWS.soul },
  },
};
