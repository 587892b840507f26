import type { TableRows } from '../../src/config/tableDocument';
import type { Row } from '../../src/config/tables';

const HERO = '2d/spine/role_d/role';

const core = (name: string, icon: number): Partial<Row<'role_core_db'>> => ({
  name: `${name}核心`,
  name2: name,
  desc: `${name}之力在核心中流转，可镶嵌同源符文。`,
  icon: `2d/icon/core/core_${icon}`,
  iconSmall: `2d/icon/core/core_small_${icon}`,
  runeHoleUnlock: [
    [0, 1],
    [0, 10],
    [0, 20],
    [1, 1],
    [1, 20],
    [2, 1],
  ],
});

const profession = (
  name: string,
  category: string,
  needAwakeningLevel: number,
  more: Partial<Row<'role_profession_db'>> = {},
): Partial<Row<'role_profession_db'>> => ({
  name,
  nameColor: '#ffe2a8',
  category,
  needAwakeningLevel,
  stageId: 10001,
  skin: HERO,
  skinBig: HERO,
  skinMain: '2d/spine/role_main_d/role_main',
  ...more,
});

export const professionTables: TableRows = {
  role_profession_category_db: {
    default: { name: '旅人' },
    profession_1: { name: '剑客' },
    profession_2: { name: '猎魔人' },
  },
  role_profession_db: {
    profession: profession('旅人', 'default', 0, { stageId: undefined }),
    profession_1_1: profession('剑士', 'profession_1', 0, { unlockCoreId: 'core_1' }),
    profession_1_2: profession('剑豪', 'profession_1', 1, { unlockCoreId: 'core_2' }),
    profession_2_1: profession('猎手', 'profession_2', 0, { unlockCoreId: 'core_3' }),
    profession_2_2: profession('猎魔人', 'profession_2', 1, { unlockCoreId: 'core_4' }),
  },
  role_profession_tree_db: {
    1: {
      professionId1: 'profession',
      professionIds: [
        ['profession', 'profession_1_1'],
        ['profession_1_1', 'profession_1_2'],
      ],
    },
    2: {
      professionIds: [
        ['profession', 'profession_2_1'],
        ['profession_2_1', 'profession_2_2'],
      ],
    },
  },
  role_core_db: {
    core_1: core('惊雷', 1),
    core_2: core('星火', 2),
    core_3: core('瘟毒', 3),
    core_4: core('烈焰', 4),
  },
};
