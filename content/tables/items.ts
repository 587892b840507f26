/*
 * Holds the rows of currencies, tickets, ore and other general items, together with the ore merge,
 * the recovery of energy and the look of each quality. The item rows start from `item` and add
 * where the thing can be had. The quality rows are generated from two lists that are read by the
 * same index.
 */
import { range } from '../../src/config/enumerations';
import type { TableRows } from '../../src/config/tableDocument';
import { item } from './itemRow';

/**
 * The index is the quality itself, so the first entry only fills place 0 and keeps the others
 * aligned. A further quality needs an entry here and in `NAMES`, or its colour and name come out
 * undefined.
 */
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
  '#9ffff0',
];
/**
 * Read by quality like `COLOURS`, so both lists must keep the same length and order.
 */
const NAMES = ['', '普通', '优秀', '精良', '史诗', '传说', '神话', '至尊', '永恒', '太初'];

/**
 * Other tables add rows to `item_db` too, so an id used here must not be taken there. Energy
 * starts at 120 while its recovery row has a `maxAmount` of 60, so a change to one calls for a
 * look at the other. The text of item 21 says that five pieces make one ore, which repeats its
 * `needAmount` of 5. In the quality rows the images and the name colour vary with the quality,
 * while `kuangEff` and the stroke colour are the same for all.
 */
export const itemTables: TableRows = {
  item_db: {
    1: {
      ...item('血晶', 'COIN', 5, 'diamond', '赤红的晶石，可以买到珍贵的东西。'),
      access: [['STAGE', '1']],
    },
    2: { ...item('金币', 'COIN', 2, 'coin', '到处都收的硬通货。'), access: [['STAGE', '']] },
    3: {
      ...item('体力', 'COIN', 2, 'energy', '冒险所需的体力。'),
      // Twice what recovers, so that nobody has to wait on his first evening.
      defaultAmount: 120,
      access: [
        ['DAILY_GIFT', ''],
        ['SHOP', 'DIAMOND'],
      ],
    },
    5: {
      ...item('免广告券', 'MATERIALS', 3, 'ad_free', '使用后可跳过一次广告。'),
      access: [
        ['SHOP', 'FIRE_PHOENIX'],
        ['PRIVILEGE_SHOP', ''],
      ],
    },
    6: { ...item('经验', 'COIN', 1, 'exp', '用来提升等级。'), access: [['STAGE', '1']] },
    7: {
      ...item('造物券', 'MATERIALS', 3, 'create', '使用后可直接领取一次奖励。'),
      access: [['SHOP', 'FIRE_PHOENIX']],
    },
    11: {
      ...item('星尘', 'COIN', 3, 'star', '首领倒下时散落的微光，可以在星尘商店换取道具券。'),
      access: [
        ['STAGE', '1'],
        ['PROP_MAX_CONVERT', ''],
      ],
    },
    13: {
      ...item('道具券', 'MATERIALS', 3, 'prop_ticket', '提升道具星级。'),
      access: [
        ['SHOP', 'STAR'],
        ['STAGE', '1'],
      ],
    },
    21: {
      ...item('铁矿碎片', 'MATERIALS', 1, 'ore_piece', '五片可以熔成一块铁矿。'),
      access: [['STAGE', '1']],
    },
    22: {
      ...item('铁矿', 'MATERIALS', 2, 'ore', '扩建仓库所需的材料。'),
      access: [
        ['MATERIAL_MERGE', ''],
        ['SHOP', 'STAR'],
      ],
    },
    122: {
      ...item('神赐供品', 'MATERIALS', 3, 'offering', '供奉之后，神明会眷顾你的战利品。'),
      access: [['SHOP', 'DIVINE_BLESSING']],
    },
    205: {
      ...item('经验药水', 'MATERIALS', 3, 'exp_potion', '在关卡界面打开开关，通关所得的经验翻倍。'),
      access: [['SHOP', 'DIAMOND']],
    },
    pay_currency_999: {
      ...item('火凤印章', 'COIN', 6, 'pay_currency', '商城通用，所有角色共用。'),
      access: [['PAY_SHOP', '']],
    },
    // Nothing opens an egg, so nothing may give one.
    egg_1: item('青羽之卵', 'EGG', 3, 'egg_1', '里面有什么在动。'),
  },
  item_merge_db: { 21: { needAmount: 5, mergedItemId: '22' } },
  item_recover_db: {
    3: { mode: 1, maxAmount: 60, recoverTime: 300, recoverAmount: 1 },
  },
  universal_quality_db: Object.fromEntries(
    range(1, 9).map((quality) => [
      quality,
      {
        name: NAMES[quality],
        qualityBgFromItem: `ui://base/quality_${quality}`,
        qualityBgFromItemGodBless: `ui://base/quality_${quality}_blessed`,
        qualityBgForEquip: `ui://base/quality_${quality}`,
        runeResonanceBg: `ui://base/quality_${quality}`,
        dropLvlBg: `ui://base/quality_${quality}`,
        kuangEff: 'ui://itemEff/FrameShine',
        equipGemstoneQualityCube: `ui://itemEff/gemstoneQualityCube_${quality}`,
        qualityEntryPre: `ui://equipment/entry_${quality}`,
        equipQualityTitle: `ui://equipment/title_${quality}`,
        nameColcor: COLOURS[quality],
        nameStrokeColor: '#202028',
      },
    ]),
  ),
};
