/*
 * Describes each forging material once in `MATERIALS` and derives two things from that plan: its
 * `item_db` row and its row in the boss loot list. The merge, bore-hole and duling tables are
 * written out by hand and meet the plan through the same ids. A new material therefore gets its
 * item and its drop from one entry, but its use in a hand-written table has to be added there.
 */
import { ITEM_ID } from '../../src/config/Const';
import type { TableRows } from '../../src/config/tableDocument';
import type { Row } from '../../src/config/tables';
import { reachedLevel } from './conditions';
import { item, loot } from './itemRow';

/**
 * `as const` keeps each id a literal type for the modules that import it. The bore and blasphemy
 * stones are not in this map; their ids come straight from `ITEM_ID`.
 */
export const MATERIAL = {
  enhance: ITEM_ID.ENHANCEMENT_STONE,
  recast: '105',
  refine: '106',
  enchant: '107',
  seal: '108',
  corrupt: '109',
  repair: '204',
} as const;

const { SLOTSTONE_1, SLOTSTONE_2, SLOTSTONE_3, BLASPHEMY_STONE1, BLASPHEMY_STONE2, BLASPHEMY_STONE3 } =
  ITEM_ID;

/**
 * `most` counts as 1 when left out, and `also` adds a second source beside the stage that each
 * material names.
 */
interface MaterialPlan {
  /**
   * The text repeats figures from the tables below, and nothing links the two: 40% in the first
   * bore stone's text is its `successRate` of 0.4, and the 2 in the first blasphemy stone's text
   * is its `dulingChooseNum`. Change them together.
   */
  look: readonly [name: string, quality: number, icon: string, desc: string];
  /** A boss leaves it with this chance once the role has this level. */
  drop: readonly [chance: number, fromLevel: number, most?: number];
  /** Where else it comes from. */
  also?: Row<'item_db'>['access'][number][0];
}

/**
 * The ids have to differ, since a later entry would replace an earlier one of the same id.
 * `MATERIAL_MERGE` stands on just the four stones that are a `mergedItemId` below, so a new merge
 * needs both.
 */
const MATERIALS: Readonly<Record<string, MaterialPlan>> = {
  [MATERIAL.enhance]: {
    look: ['强化石', 2, 'enhance_stone', '强化装备，提升它的主属性。'],
    drop: [1, 0, 6],
    also: 'EQUIP_BREAK',
  },
  [SLOTSTONE_1]: { look: ['初级打孔石', 2, 'bore_1', '为装备开孔，成功率40%。'], drop: [0.6, 5, 2] },
  [SLOTSTONE_2]: {
    look: ['中级打孔石', 4, 'bore_2', '为装备开孔，成功率70%。'],
    drop: [0.2, 15],
    also: 'MATERIAL_MERGE',
  },
  [SLOTSTONE_3]: {
    look: ['高级打孔石', 6, 'bore_3', '为装备开孔，必定成功。'],
    drop: [0.05, 30],
    also: 'MATERIAL_MERGE',
  },
  [MATERIAL.recast]: {
    look: ['重铸石', 3, 'recast_stone', '重铸装备，重新随机它的词条。'],
    drop: [0.7, 17, 2],
    also: 'EQUIP_BREAK',
  },
  [MATERIAL.refine]: {
    look: ['洗练砂', 4, 'refine_sand', '洗练装备，在范围内重新随机它的主属性。'],
    drop: [0.6, 17, 2],
    also: 'EQUIP_BREAK',
  },
  [MATERIAL.enchant]: {
    look: ['附魔粉尘', 5, 'enchant_dust', '把另一件同部位装备的一条词条附到装备上。'],
    drop: [0.5, 19, 3],
    also: 'EQUIP_BREAK',
  },
  [MATERIAL.seal]: {
    look: ['封印符', 5, 'seal_charm', '封印一条词条。封印之后，才能将它渎灵。'],
    drop: [0.7, 20, 2],
  },
  [MATERIAL.corrupt]: {
    look: ['腐化之血', 6, 'corrupt_blood', '腐化装备，福祸难料。腐化之后不能再锻造。'],
    drop: [0.6, 22, 2],
    also: 'CHAOS',
  },
  [BLASPHEMY_STONE1]: {
    look: ['初级渎灵石', 4, 'blasphemy_1', '渎灵被封印的词条，从2条新词条中挑选。'],
    drop: [0.6, 22],
  },
  [BLASPHEMY_STONE2]: {
    look: ['中级渎灵石', 5, 'blasphemy_2', '渎灵被封印的词条，从3条新词条中挑选。'],
    drop: [0.15, 30],
    also: 'MATERIAL_MERGE',
  },
  [BLASPHEMY_STONE3]: {
    look: ['高级渎灵石', 6, 'blasphemy_3', '渎灵被封印的词条，从4条新词条中挑选。'],
    drop: [0.05, 35],
    also: 'MATERIAL_MERGE',
  },
  [MATERIAL.repair]: { look: ['补天石', 4, 'repair_stone', '修复损坏的宝石孔。'], drop: [0.15, 10] },
};

/**
 * Three of a stone make one of the next, so a third-grade stone costs nine of the first. The third
 * grades have no merge row because the chain ends with them.
 */
export const forgeMaterialTables: TableRows = {
  item_db: Object.fromEntries(
    Object.entries(MATERIALS).map(([id, { look, also }]) => {
      // `CHAOS` is the one source here that carries an argument; the others get an empty one.
      const [name, quality, icon, desc] = look;
      const access = [
        ['STAGE', '1'],
        ...(also ? [[also, also === 'CHAOS' ? '20001' : '']] : []),
      ] as Row<'item_db'>['access'];
      return [id, { ...item(name, 'MATERIALS', quality, icon, desc), access }];
    }),
  ),
  item_merge_db: {
    [SLOTSTONE_1]: { needAmount: 3, mergedItemId: SLOTSTONE_2 },
    [SLOTSTONE_2]: { needAmount: 3, mergedItemId: SLOTSTONE_3 },
    [BLASPHEMY_STONE1]: { needAmount: 3, mergedItemId: BLASPHEMY_STONE2 },
    [BLASPHEMY_STONE2]: { needAmount: 3, mergedItemId: BLASPHEMY_STONE3 },
  },
  equipment_bore_hole_stone_db: {
    [SLOTSTONE_1]: { successRate: 0.4 },
    [SLOTSTONE_2]: { successRate: 0.7 },
    [SLOTSTONE_3]: { successRate: 1 },
  },
  equipment_duling_material_db: {
    [BLASPHEMY_STONE1]: { dulingChooseNum: 2 },
    [BLASPHEMY_STONE2]: { dulingChooseNum: 3 },
    [BLASPHEMY_STONE3]: { dulingChooseNum: 4 },
  },
  drop_db: {
    stage_loot_equipment: Object.entries(MATERIALS).map(([id, { drop }], dropIndex) => {
      // The least amount is half of `most`, rounded up: 6 gives 3 to 6, 3 gives 2 to 3, and 1
      // gives exactly 1. `dropIndex` is the place in `Object.entries`, which puts whole-number ids
      // first in ascending order, whatever the order above, so a new material can shift the
      // indexes of those after it.
      const [chance, fromLevel, most = 1] = drop;
      const condition = reachedLevel(fromLevel);
      return loot(id, chance, { dropIndex, condition, amounts: [Math.ceil(most / 2), most] });
    }),
  },
};
