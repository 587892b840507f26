import type { TableRows } from '../../src/config/tableDocument';
import type { Row } from '../../src/config/tables';

const talent = (name: string, entryId: string): Partial<Row<'talent_db'>> => ({
  name,
  entryId,
  icon: `2d/icon/talent/${entryId}`,
  desc: `习得${name}。`,
});

export const talentTables: TableRows = {
  /** One trunk that parts after the second talent and joins again at the last. */
  talent_tree_db: {
    1: {
      talentLevel1: 'talent_1',
      talentLevels: [
        ['talent_1', 'talent_2'],
        ['talent_2', 'talent_3'],
        ['talent_3', 'talent_5'],
        ['talent_5', 'talent_7'],
      ],
    },
    2: {
      talentLevels: [[], ['talent_2', 'talent_4'], ['talent_4', 'talent_6'], ['talent_6', 'talent_7']],
    },
  },
  talent_db: {
    talent_1: talent('气刃', 'SkillTalentQiRen'),
    talent_2: talent('武器精通', 'SkillTalentWuQiJingTong'),
    talent_3: talent('居合斩', 'SkillTalentJuHeZhan'),
    talent_4: talent('双刀流', 'SkillTalentShuangDaoLiu'),
    talent_5: talent('识破', 'SkillTalentShiPo'),
    talent_6: talent('额外一击', 'SkillTalentEWaiYiJi'),
    talent_7: talent('魔化', 'SkillTalentMoHua'),
  },
};
