import type { PAY_CATEGORY, SHOP_CATEGORY } from '../Const';
import { of, one } from '../fields';

export const shopTables = {
  gad_card_base_config_db: one({ id: 'I', freeAdCount: 'I' }),
  god_card_db: one({ id: 'I', benefits: 'SIA', showBenefits: 'SIA', dailyRewards: 'SIA' }),
  /** Every product for real money. */
  pay_currency_db: one({
    id: 'S',
    amount: 'I',
    extraAmount: 'I',
    icon: 'S',
    bNotShow: 'B',
    /** Only the host's till reads this and the price; screens show what the host reports. */
    name: 'S',
    /** In hundredths of a yuan. */
    price: 'I',
  }),
  pay_db: one({
    id: 'S',
    category: of<PAY_CATEGORY>()('S'),
    price: 'I',
    name: 'S',
    rewards: 'SIA',
    extraRewards: 'SIA',
    continueRewards: 'SIA',
  }),
  phoenix_shop_revenue_level_db: one({
    id: 'I',
    canWatchAdCount: 'I',
    ratioShow: 'S',
    adReward: of<[itemId: string, amount: number]>()('A'),
    icon: 'S',
  }),
  shop_db: one({
    id: 'S',
    type: of<SHOP_CATEGORY>()('S'),
    order: 'I',
    name: 'S',
    desc: 'S',
    items: 'SIA',
    costType: 'S',
    /** The price of each further purchase; the last one holds from then on. */
    cost: 'SIA',
    costTip: 'S',
    discount: 'I',
    buyLimitCount: 'I',
    tapBuyLimitCount: 'I',
    buyGap: 'I',
    refreshType: 'S',
    showCondition: 'S',
    unlockCondition: 'S',
    unlockConditionDesc: 'S',
    mainCoinId: 'S',
  }),
  spend_db: one({
    id: 'S',
    target: 'I',
    rechargeTarget: 'I',
    rewards: 'SIA',
    desc1: 'S',
    desc2: 'S',
    bDaily: 'B',
    exeMsg: 'S?',
  }),
};
