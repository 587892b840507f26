import { ITEM_ID } from '../../src/config/Const';
import type { TableRows } from '../../src/config/tableDocument';
import type { Row } from '../../src/config/tables';

type Good = Partial<Row<'shop_db'>>;

/** Each further purchase of a period costs the next of the prices. */
const forStardust = (name: string, item: [string, number], limit: number, prices: number[]): Good => ({
  type: 'STAR',
  name,
  items: [item],
  costType: 'ITEM',
  cost: prices.map((price) => [ITEM_ID.STAR, price]),
  costTip: '星尘不足',
  buyLimitCount: limit,
  tapBuyLimitCount: limit,
  refreshType: 'DAY',
  mainCoinId: ITEM_ID.STAR,
});

const STAR_GOODS: Good[] = [
  forStardust('道具券', [ITEM_ID.PROP_TICKET, 1], -1, [10, 15, 20, 25]),
  { ...forStardust('一叠道具券', [ITEM_ID.PROP_TICKET, 5], 3, [60, 80, 100]), discount: 0.8 },
  {
    ...forStardust('一箱道具券', [ITEM_ID.PROP_TICKET, 20], 2, [260, 360]),
    discount: 0.65,
    refreshType: 'WEEK',
    unlockCondition: 'B_MAIN_STAGE_PASS(2)',
    unlockConditionDesc: '通过雾隐渡口后解锁',
  },
  forStardust('一袋金币', [ITEM_ID.COIN, 1000], 5, [20, 30, 40]),
  forStardust('强化石', [ITEM_ID.ENHANCEMENT_STONE, 5], 5, [25, 35, 45]),
  forStardust('铁矿', ['22', 1], 3, [15, 25]),
];

export const shopTables: TableRows = {
  shop_db: {
    ...Object.fromEntries(
      STAR_GOODS.map((good, i) => [`goods_starShop_${i + 1}`, { ...good, order: i + 1 }]),
    ),
    goods_special_1: {
      type: 'DIAMOND',
      order: 1,
      name: '体力',
      items: [['3', 30]],
      costType: 'AD',
      cost: [['reward_daily_physical_strength', 1]],
      costTip: '观看任意广告即可领取',
      buyLimitCount: 3,
      tapBuyLimitCount: 3,
      refreshType: 'DAY',
      mainCoinId: '3',
    },
  },
};
