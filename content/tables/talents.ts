/*
 * Lays out the talent tree layer by layer and derives from it the two rows of the tree and one row
 * for each talent. treeOf runs once, when the module loads: its rows go into the table as they
 * are, while its pairs of id and name are looked up among the entries.
 */
import { ITEM_ID } from '../../src/config/Const';
import type { TableRows } from '../../src/config/tableDocument';
import { WEAPON_SKILL_TALENT } from '../../src/talents/RoleTalents';
import { reachedLevel } from './conditions';
import { descOf } from './entries';
import { item, loot } from './itemRow';
import { lookOf, treeOf } from './talentTrees';

/** From the root upward, a layer every five levels. */
const { rows, talents } = treeOf(
  'talent_',
  [
    'EWaiYiJi',
    ['JuHeZhan', 'ShuangDaoLiu'],
    'QiRen',
    'WuQiJingTong',
    'ShiPo',
    ['LenJing', 'HuiNu'],
    ['ChuBei', 'YiNu'],
    'QiRenJingTong',
    'MoHua',
    ['ShenSheng', 'XiuLuo'],
    'BuMieFenNu',
  ],
  { WuQiJingTong: WEAPON_SKILL_TALENT },
);

export const talentTables: TableRows = {
  talent_tree_db: rows,
  talent_db: Object.fromEntries(
    talents.map(([id, name]) => {
      // The layout holds only the endings of the entry names: 'QiRen' is looked up as
      // SkillTalentQiRen, while its row gets the key talent_3.
      const entryId = `SkillTalent${name}`;
      return [id, { entryId, ...lookOf(entryId), desc: descOf(entryId) }];
    }),
  ),
  item_db: {
    [ITEM_ID.RESETTALENT]: {
      ...item('洗髓丹', 'MATERIALS', 4, 'talent_reset', '忘却一条天赋分支，改学另一条。'),
      access: [['STAGE', '']],
    },
  },
  drop_db: { stage_loot_talents: [loot(ITEM_ID.RESETTALENT, 0.2, { condition: reachedLevel(5) })] },
};
