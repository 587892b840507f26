/*
 * Turns short lists of offers into the full rows of the shop table. Each shop holds what its goods
 * have in common, such as the coin and the refresh period, and each offer holds the item, the
 * limit, the prices and any number of patches. `goodOf` joins the two and lays the patches over
 * the result from left to right, so an offer can depart from its shop in any field. The ids and
 * the display order both come from an offer's place in its shop.
 */
import { ITEM_ID, type SHOP_CATEGORY } from '../../src/config/Const';
import type { PLAY_METHOD } from '../../src/config/PLAY_METHOD';
import type { TableRows } from '../../src/config/tableDocument';
import type { Row } from '../../src/config/tables';
import { HAS_CORE, reachedLevel } from './conditions';
import { lockOf } from './playMethods';
import { CHILING_COIN, DREAM_COIN } from './shopItems';
import { PICK } from './treasureHunt';

/**
 * All fields are optional, because the same type serves for a whole good and for a patch that sets
 * only one or two fields.
 */
type Good = Partial<Row<'shop_db'>>;

/** Each further purchase of a period costs the next of the prices. */
type Offer = [name: string, item: [id: string, amount: number], limit: number, prices: number[], ...Good[]];

interface Shop {
  type: SHOP_CATEGORY;
  /**
   * Each price in `offers` is an amount of this item. It also becomes the good's `mainCoinId`,
   * which stays the same even for a good that is paid for with ads.
   */
  coin: string;
  /**
   * What a good says about its cost unless a patch such as `forAds` brings its own text.
   */
  costTip: string;
  /**
   * The default period of the shop's goods; WEEKLY and MONTHLY replace it for a single offer.
   */
  refreshType: 'DAY' | 'WEEK';
  /** A good's id is made of its place here, so a new one goes to the end. */
  offers: Offer[];
}

/**
 * Goes into both limit fields of a good. No real count is negative, so it can't be mistaken for a
 * limit.
 */
const UNLIMITED = -1;
/**
 * One price of zero, not an empty list: the good keeps a cost entry of 0 coins. The empty lists
 * stand with `forAds`, which brings a cost of its own.
 */
const FREE = [0];
/**
 * The limit of an offer is not scaled along with the period: 2 boxes of tickets a week are written
 * as 2, though the shop itself refreshes daily.
 */
const WEEKLY: Good = { refreshType: 'WEEK' };
const MONTHLY: Good = { refreshType: 'MONTH' };

const says = (desc: string): Good => ({ desc });
/**
 * Only records the discount; `goodOf` doesn't lower the prices by it. The prices in an offer
 * already include it: five tickets at 15 would be 75, and at 0.8 the offer says 60. Whoever
 * changes one has to change the other.
 */
const sale = (discount: number): Good => ({ discount });
/**
 * Replaces the whole payment of a good. The first part of the cost is then an ad event's id
 * instead of an item's, and the second the number of ads: the chest of coins costs
 * `reward_shop_goldCoin` twice. An offer that uses it leaves its price list empty, since prices
 * would be overwritten.
 */
const forAds = (adEventId: string, ads: number, buyGap = 0): Good => ({
  costType: 'AD',
  cost: [[adEventId, ads]],
  costTip: '观看任意广告即可领取',
  buyGap,
});
/**
 * Sets the condition and its text from one number, so that they can't disagree. A caller may still
 * put a stage's name in place of the number, as the box of tickets does.
 */
const afterStage = (stage: number): Good => ({
  unlockCondition: `B_MAIN_STAGE_PASS(${stage})`,
  unlockConditionDesc: `通过第${stage}关后解锁`,
});
/**
 * A good has a single unlock condition, so this doesn't add to an earlier lock in the same offer
 * but replaces it.
 */
const fromLevel = (level: number): Good => ({
  unlockCondition: reachedLevel(level),
  unlockConditionDesc: `${level}级解锁`,
});
/**
 * Takes the lock from the feature itself, so the good opens on the same condition as the feature
 * it is for, and shows the same text. `lockOf` has to give the condition first and the text
 * second.
 */
const usedIn = (feature: PLAY_METHOD): Good => {
  const [unlockCondition, unlockConditionDesc] = lockOf(feature);
  return { unlockCondition, unlockConditionDesc };
};

const GEM_KEY = says('开启宝石宝箱，宝箱等级越高，宝石越好。');
/**
 * Carries a lock as well as a description. It stands last in its offers, so another lock put
 * before it would be lost.
 */
const RUNE_KEY: Good = {
  ...says('开启符文宝箱，多是你的核心用得上的符文。'),
  unlockCondition: HAS_CORE,
  unlockConditionDesc: '转职后解锁',
};

/** By the stem of their goods' ids. */
const SHOPS: Readonly<Record<string, Shop>> = {
  starShop: {
    type: 'STAR',
    coin: ITEM_ID.STAR,
    costTip: '星尘不足',
    refreshType: 'DAY',
    offers: [
      ['道具券', [ITEM_ID.PROP_TICKET, 1], UNLIMITED, [15, 20, 25]],
      ['一叠道具券', [ITEM_ID.PROP_TICKET, 5], 3, [60, 80, 100], sale(0.8)],
      [
        '一箱道具券',
        [ITEM_ID.PROP_TICKET, 20],
        2,
        [195, 270],
        sale(0.65),
        WEEKLY,
        { ...afterStage(2), unlockConditionDesc: '通过雾隐渡口后解锁' },
      ],
      ['一袋金币', [ITEM_ID.COIN, 1000], 5, [20, 30, 40]],
      ['强化石', [ITEM_ID.ENHANCEMENT_STONE, 5], 5, [25, 35, 45]],
      ['铁矿', ['22', 1], 3, [15, 25]],
    ],
  },
  diamondShop: {
    type: 'DIAMOND',
    coin: ITEM_ID.DIAMOND,
    costTip: '血晶不足',
    refreshType: 'DAY',
    offers: [
      ['每日好礼', [ITEM_ID.DIAMOND, 20], 1, FREE],
      ['一把血晶', [ITEM_ID.DIAMOND, 30], 3, [], forAds('reward_shop_diamond', 1, 300)],
      ['一箱金币', [ITEM_ID.COIN, 3000], 2, [], forAds('reward_shop_goldCoin', 2)],
      ['体力补给', [ITEM_ID.ENERGY, 30], 4, [80, 100, 120]],
      ['一袋金币', [ITEM_ID.COIN, 1000], UNLIMITED, [25], says('到处都收的硬通货，多少都不嫌多。')],
      ['宝石钥匙', [ITEM_ID.GEM_BOX_KEY, 1], 5, [16], sale(0.8), GEM_KEY],
      ['经验药水', [ITEM_ID.EXP_POTION, 1], 5, [20], says('闯关前饮下，获得更多经验。')],
      ['强化石', [ITEM_ID.ENHANCEMENT_STONE, 10], 10, [20], says('强化装备的主属性。')],
      ['初级打孔石', [ITEM_ID.SLOTSTONE_1, 2], 5, [25], says('为装备开孔，成功率40%。')],
      ['矿镐', [PICK, 5], 4, [30], usedIn('EXPLORE'), says('寻宝时，一把敲击一次。')],
      ['重铸石', ['105', 2], 5, [40], usedIn('REFORGE'), says('重铸装备，换一身新词条。')],
    ],
  },
  paidTokenShop: {
    type: 'FIRE_PHOENIX',
    coin: ITEM_ID.PAY_CURRENCY,
    costTip: '火凤印章不足，观看任意广告即可获得',
    refreshType: 'DAY',
    offers: [
      ['火凤的馈赠', [ITEM_ID.GEM_BOX_KEY, 1], 1, FREE],
      ['一把印章', [ITEM_ID.PAY_CURRENCY, 10], 2, [], forAds('reward_shop_paidToken', 1, 600)],
      ['一袋血晶', [ITEM_ID.DIAMOND, 100], UNLIMITED, [50], says('在血晶商店和宝箱商店都用得上。')],
      ['宝石钥匙串', [ITEM_ID.GEM_BOX_KEY, 10], 2, [80], sale(0.8), GEM_KEY],
      ['符文钥匙', [ITEM_ID.RUNE_BOX_KEY, 1], 10, [18], sale(0.9), RUNE_KEY],
      ['快捷领取券', [ITEM_ID.AD_FREE, 1], 20, [15], says('不必等待，直接领取一次奖励。')],
      ['混沌门票', [ITEM_ID.STAGE_CHAO_TICKET, 1], 3, [20, 30, 40], usedIn('CHAOS_DUNGEONS')],
      ['元素门票', [ITEM_ID.STAGE_ELEMENT_TICKET, 1], 3, [20, 30, 40], usedIn('ELEMENT_DUNGEONS')],
      ['中级打孔石', [ITEM_ID.SLOTSTONE_2, 1], 3, [30], fromLevel(15), says('为装备开孔，成功率70%。')],
      ['洗髓丹', [ITEM_ID.RESETTALENT, 1], 2, [40], WEEKLY, says('改学另一条天赋分支。')],
      ['觉醒石', ['206', 1], 5, [60], WEEKLY, fromLevel(30), says('等级圆满之后，用它觉醒。')],
      ['转职书', [ITEM_ID.TRANSFER_BOOK, 1], 1, [300], MONTHLY, usedIn('TRANSFER'), says('改走另一条道路。')],
    ],
  },
  chilingShop: {
    type: 'CHILING',
    coin: CHILING_COIN,
    costTip: '赤翎不足，第5关起的首领会掉落',
    refreshType: 'WEEK',
    offers: [
      ['每周好礼', [ITEM_ID.COIN, 2000], 1, FREE],
      ['宠物技能石', [ITEM_ID.PET_SKILL_STONE, 2], 10, [15], says('让宠物随机学会技能。')],
      ['升星石碎片', [ITEM_ID.PET_UP_STONE_PIECES, 10], 10, [15], says('为宠物升星。')],
      ['重置石', [ITEM_ID.RESETSTONE, 1], 5, [25], says('重学宠物技能时，护住锁定的技能。')],
      ['魂晶', [ITEM_ID.WU_HUN_TALENT_UP_COIN, 50], 10, [15], usedIn('WUHUN'), says('点亮武魂的魂路。')],
      ['魂钥', ['118', 3], 5, [20], usedIn('WUHUN'), says('解开武魂的封印。')],
      ['符文钥匙', [ITEM_ID.RUNE_BOX_KEY, 2], 5, [30], sale(0.75), RUNE_KEY],
      ['元素基石', [ITEM_ID.PET_ELEMENT_BASE, 1], 2, [60, 90], fromLevel(30)],
    ],
  },
  divinebBelssing: {
    type: 'DIVINE_BLESSING',
    coin: ITEM_ID.DIAMOND,
    costTip: '血晶不足',
    refreshType: 'DAY',
    offers: [
      ['每日供奉', [ITEM_ID.DIVINE_BLESSING_COIN, 2], 1, FREE],
      ['诚心祈求', [ITEM_ID.DIVINE_BLESSING_COIN, 3], 3, [], forAds('reward_shop_blessing', 1)],
      [
        '一份供品',
        [ITEM_ID.DIVINE_BLESSING_COIN, 1],
        UNLIMITED,
        [10],
        says('供奉之后，神明会眷顾你的战利品。'),
      ],
      ['一篮供品', [ITEM_ID.DIVINE_BLESSING_COIN, 10], 3, [80, 90, 100], sale(0.8)],
      [
        '一车供品',
        [ITEM_ID.DIVINE_BLESSING_COIN, 50],
        1,
        [300],
        sale(0.6),
        WEEKLY,
        says('够供奉好一阵子了。'),
      ],
    ],
  },
  godDemonShop: {
    type: 'GOD_DEMON',
    coin: ITEM_ID.GOD_DEMON,
    costTip: '神魔令不足',
    refreshType: 'WEEK',
    offers: [
      ['宝石钥匙', [ITEM_ID.GEM_BOX_KEY, 3], 5, [30], sale(0.7)],
      ['洗练砂', ['106', 3], 10, [30]],
      ['附魔粉尘', ['107', 5], 5, [50]],
      ['封印符', ['108', 2], 5, [50]],
      ['中级渎灵石', [ITEM_ID.BLASPHEMY_STONE2, 1], 3, [60, 80, 100]],
      ['高级打孔石', [ITEM_ID.SLOTSTONE_3, 1], 2, [150], sale(0.8)],
      ['腐化之血', ['109', 1], 3, [80]],
      ['一袋金币', [ITEM_ID.COIN, 1000], UNLIMITED, [20]],
    ],
  },
  worldBossShop: {
    type: 'WORLD_BOSS',
    coin: DREAM_COIN,
    costTip: '梦境币不足',
    refreshType: 'WEEK',
    offers: [
      ['梦的余温', [ITEM_ID.ENERGY, 20], 1, FREE],
      ['符文钥匙', [ITEM_ID.RUNE_BOX_KEY, 1], 10, [30], RUNE_KEY],
      ['符文精华', ['401', 20], 10, [30], says('萃取符文所需。')],
      ['重塑石', ['402', 5], 4, [60], says('10块重塑一枚8阶及以上的宝石或符文。')],
      ['觉醒石', ['206', 1], 3, [80, 100, 120]],
      [
        '高级渎灵石',
        [ITEM_ID.BLASPHEMY_STONE3, 1],
        1,
        [200],
        sale(0.8),
        says('从4条新词条中挑选，换掉被封印的那条。'),
      ],
      ['魂路重置券', [ITEM_ID.WU_HUN_TALENT_RESET_COIN, 1], 1, [120], says('重走武魂的魂路。')],
      ['一袋金币', [ITEM_ID.COIN, 1000], UNLIMITED, [20], says('到处都收的硬通货，多少都不嫌多。')],
    ],
  },
};

/**
 * Works out one row. The first offer of the star shop, with prices 15, 20 and 25, gets a cost of
 * three pairs, each with the star's id, and `order` 1. The caller counts `order` from 1, in step
 * with the number in the good's id.
 */
function goodOf({ type, coin, costTip, refreshType }: Shop, offer: Offer, order: number): Good {
  const [name, item, limit, prices, ...more] = offer;
  // A new object for each good, since the patches are written into it. Shared patches such as
  // WEEKLY or GEM_KEY are only read and stay as they are.
  const good: Good = {
    type,
    order,
    name,
    items: [item],
    costType: 'ITEM',
    cost: prices.map((price) => [coin, price]),
    costTip,
    buyLimitCount: limit,
    tapBuyLimitCount: limit,
    refreshType,
    mainCoinId: coin,
  };
  // Later patches win over earlier ones and over the shop's defaults. Without patches the good is
  // returned as it was built.
  return Object.assign(good, ...more);
}

/**
 * Kept out of the shop's offers, as its id follows another pattern. It is paid for with one ad,
 * hence the empty price list.
 */
const ENERGY: Offer = ['体力', [ITEM_ID.ENERGY, 30], 3, [], forAds('reward_daily_physical_strength', 1)];

/**
 * The stem is part of the id, as in `goods_starShop_1`, so renaming a key of SHOPS or moving an
 * offer changes the ids of goods. The special good has `order` 3, the same as
 * `goods_diamondShop_3`.
 */
export const shopTables: TableRows = {
  shop_db: {
    ...Object.fromEntries(
      Object.entries(SHOPS).flatMap(([stem, shop]) =>
        shop.offers.map((offer, i) => [`goods_${stem}_${i + 1}`, goodOf(shop, offer, i + 1)]),
      ),
    ),
    // This good stands with the diamond shop's other goods for ads.
    goods_special_1: goodOf(SHOPS.diamondShop, ENERGY, 3),
  },
  ad_event_db: {
    reward_shop_diamond: { name: '商店血晶', advId: '1001' },
    reward_shop_goldCoin: { name: '商店金币', advId: '1001' },
    reward_shop_paidToken: { name: '商店火凤印章', advId: '1001' },
    reward_shop_blessing: { name: '商店供品', advId: '1001' },
  },
};
