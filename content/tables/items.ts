import { range } from '../../src/config/enumerations';
import type { TableRows } from '../../src/config/tableDocument';
import type { Row } from '../../src/config/tables';
import { PET_TALENTS } from './pets';

type Item = Partial<Row<'item_db'>>;

const item = (
  name: string,
  category: Item['category'],
  quality: number,
  icon: string,
  desc: string,
): Item => ({
  name,
  category,
  quality,
  desc,
  icon: `2d/icon/item/${icon}`,
  smallIcon: `2d/icon/item/${icon}`,
});

const COLOURS = [
  '#ffffff',
  '#c9d3da',
  '#8fe08a',
  '#7fc4ff',
  '#d59bff',
  '#ffc95c',
  '#ff8a5c',
  '#ff5c6e',
  '#ffe07a',
];
const NAMES = ['', '普通', '优秀', '精良', '史诗', '传说', '神话', '至尊', '永恒'];

export const itemTables: TableRows = {
  item_db: {
    1: item('钻石', 'COIN', 5, 'diamond', '闪耀的宝石，可以买到珍贵的东西。'),
    2: { ...item('金币', 'COIN', 2, 'coin', '到处都收的硬通货。'), access: [['STAGE', '']] },
    3: { ...item('体力', 'COIN', 2, 'energy', '冒险所需的体力。'), defaultAmount: 60 },
    5: item('免广告券', 'MATERIALS', 3, 'ad_free', '使用后可跳过一次广告。'),
    6: item('经验', 'COIN', 1, 'exp', '用来提升等级。'),
    7: item('造物券', 'MATERIALS', 3, 'create', '使用后可直接领取一次奖励。'),
    11: item('星尘', 'COIN', 3, 'star', '在星尘商店使用。'),
    12: item('矿镐', 'MATERIALS', 2, 'pick', '寻宝时挖开一格。'),
    13: { ...item('道具券', 'MATERIALS', 3, 'prop_ticket', '提升道具星级。'), access: [['SHOP', 'STAR']] },
    62: item('重置石', 'MATERIALS', 4, 'reset_stone', '重置一只宠物。'),
    91: item('元素秘境门票', 'MATERIALS', 3, 'element_ticket', '进入元素秘境。'),
    92: item('混沌秘境门票', 'MATERIALS', 3, 'chaos_ticket', '进入混沌秘境。'),
    101: item('强化石', 'MATERIALS', 2, 'enhance_stone', '强化装备。'),
    111: item('铁矿碎片', 'MATERIALS', 1, 'ore_piece', '五片可以熔成一块铁矿。'),
    112: item('铁矿', 'MATERIALS', 2, 'ore', '铁匠铺收购。'),
    122: item('神赐供品', 'MATERIALS', 3, 'offering', '供奉之后，神明会眷顾你的战利品。'),
    205: item('经验药水', 'MATERIALS', 3, 'exp_potion', '饮下后获得经验。'),
    pay_currency_999: item('玄晶', 'COIN', 6, 'pay_currency', '商城通用。'),
    egg_1: { ...item('青羽之卵', 'EGG', 3, 'egg_1', '里面有什么在动。'), access: [['STAGE', '']] },
  },
  item_merge_db: { 111: { needAmount: 5, mergedItemId: '112' } },
  item_recover_db: {
    3: { mode: 1, maxAmount: 60, recoverTime: 300, recoverAmount: 1 },
    12: { mode: 2, maxAmount: 10, recoverAmount: 10 },
  },
  universal_quality_db: Object.fromEntries(
    range(1, 8).map((quality) => [
      quality,
      {
        name: NAMES[quality],
        qualityBgFromItem: `ui://base/quality_${quality}`,
        qualityBgFromItemGodBless: `ui://base/quality_${quality}`,
        qualityBgForEquip: `ui://base/quality_${quality}`,
        runeResonanceBg: `ui://base/quality_${quality}`,
        dropLvlBg: `ui://base/quality_${quality}`,
        kuangEff: 'ui://itemEff/FrameShine',
        equipGemstoneQualityCube: `ui://itemEff/gemstoneQualityCube_${quality}`,
        nameColcor: COLOURS[quality],
        nameStrokeColor: '#202028',
      },
    ]),
  ),
  /** One list for each way of rolling. */
  drop_db: {
    drop_normal: [
      {
        dropIndex: 0,
        type: 'NORMAL',
        dropProbability: 0.5,
        dropAmount: 1,
        noneRepeatMode: 'N',
        dropItems: [['111', 1, 3, 1]],
      },
      {
        dropIndex: 1,
        type: 'NORMAL',
        condition: 'ROLE_LEVEL>=2',
        dropProbability: 0.2,
        dropAmount: 1,
        noneRepeatMode: 'N',
        dropItems: [['101', 1, 1, 1]],
      },
    ],
    drop_table: [
      {
        dropIndex: 0,
        type: 'TABLE',
        dropProbability: 3,
        dropAmount: 1,
        noneRepeatMode: 'N',
        dropItems: [['2', 50, 100, 1]],
      },
      {
        dropIndex: 1,
        type: 'TABLE',
        dropProbability: 1,
        dropAmount: 1,
        noneRepeatMode: 'N',
        dropItems: [['1', 5, 10, 1]],
      },
    ],
    drop_ratio: [
      {
        dropIndex: 0,
        type: 'RATIOTABLE',
        dropProbability: 0.1,
        dropAmount: 1,
        noneRepeatMode: 'G',
        dropItems: [
          ['skin_1', 1, 1, 3],
          ['skin_2', 1, 1, 1],
        ],
      },
    ],
    drop_limit: [
      {
        dropIndex: 0,
        type: 'LIMITTABLE',
        dropProbability: 1,
        dropAmount: 1,
        count: 1,
        noneRepeatMode: 'L',
        dropItems: [['egg_1', 1, 1, 1]],
      },
    ],
    /** What it picks are drops again. */
    drop_chest: [
      {
        dropIndex: 0,
        type: 'TABLE',
        output_type: 'DROP',
        dropProbability: 1,
        dropAmount: 2,
        noneRepeatMode: 'N',
        dropItems: [
          ['drop_normal', 1, 1, 2],
          ['drop_table', 1, 1, 1],
        ],
      },
    ],
    drop_pet_talent: [
      {
        dropIndex: 0,
        type: 'TABLE',
        dropProbability: 1,
        dropAmount: 1,
        noneRepeatMode: 'N',
        dropItems: PET_TALENTS.map((id) => [id, 1, 1, 1]),
      },
    ],
  },
  warehouse_level_db: {
    1: { gridAmount: 60, icon: '2d/icon/warehouse/warehouse_1' },
    2: { gridAmount: 90, unlockMaterial: [['112', 10]], icon: '2d/icon/warehouse/warehouse_2' },
  },
  shop_db: {
    goods_starShop_1: {
      type: 'STAR',
      order: 1,
      name: '道具券',
      desc: '提升道具星级。',
      items: [['13', 1]],
      costType: 'ITEM',
      cost: [
        ['11', 20],
        ['11', 30],
      ],
      costTip: '星尘不足',
      buyLimitCount: 5,
      tapBuyLimitCount: 5,
      refreshType: 'DAY',
      mainCoinId: '11',
    },
    goods_starShop_2: {
      type: 'STAR',
      order: 2,
      name: '青羽之卵',
      desc: '里面有什么在动。',
      items: [['egg_1', 1]],
      costType: 'ITEM',
      cost: [['11', 200]],
      costTip: '星尘不足',
      buyLimitCount: 1,
      tapBuyLimitCount: 1,
      refreshType: 'WEEK',
      unlockCondition: 'B_MAIN_STAGE_PASS(2)',
      unlockConditionDesc: '通过雾隐渡口后解锁',
      mainCoinId: '11',
    },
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
  pet_base_config_db: { 1: { bagLimit: 50, mergeNeedCount: 3 } },
  pet_quality_db: {
    3: { name: '精良', release: [['302', 1]], gameShowEff: 'game/effPet/show_3' },
    4: { name: '史诗', release: [['302', 3]], gameShowEff: 'game/effPet/show_4' },
    5: { name: '传说', release: [['302', 8]], gameShowEff: 'game/effPet/show_5' },
  },
  pet_up_star_db: Object.fromEntries(
    range(0, 5).map((star) => [
      star,
      {
        petCost: 1,
        cost: [['2', 500 * (star + 1)]],
        upSuccessRatio: 1 - 0.15 * star,
        blessMax: 5,
        skillSlotNum: 1 + star,
      },
    ]),
  ),
};
