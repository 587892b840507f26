import type { TableRows } from '../../src/config/tableDocument';
import type { Row } from '../../src/config/tables';

const rune = (
  name: string,
  quality: number,
  withCoreId: string,
  skillId: string,
): Partial<Row<'rune_db'>> => ({
  name,
  quality,
  withCoreId,
  skillId,
  category: skillId.replace(/\d+$/, ''),
  icon: `2d/icon/rune/${withCoreId}_${quality}`,
  desc: `镶嵌后习得${name}。`,
  access: [['RUNE_MERGE', '']],
});

export const runeTables: TableRows = {
  rune_db: {
    rune_lei_ji: rune('雷击符文', 1, 'core_1', 'SkillBDLeiJi'),
    rune_hong_lei: rune('轰雷符文', 2, 'core_1', 'SkillBDHongLei1'),
    rune_dian_huo_hua: rune('电火花符文', 1, 'core_2', 'SkillBDDianHuoHua'),
    rune_wen_yi: rune('瘟疫符文', 1, 'core_3', 'SkillBDWenYiZhiYuan'),
    rune_ran_bao: rune('燃爆符文', 1, 'core_4', 'SkillBDRanBao'),
  },
  rune_quality_db: { 1: { extratConsumes: [['2', 100]] }, 2: { extratConsumes: [['2', 300]] } },
  rune_merge_db: { 1: { mergeSuccessRatio: 0.6, blessMax: 5 } },
  rune_resonance_hole_unlock_db: {
    0: { needProfessionLvl: 1 },
    1: { needProfessionLvl: 2 },
    2: { needProfessionLvl: 3 },
  },
  rune_base_config_db: { 1: { convertCostItems: [['2', 500]] } },
};
