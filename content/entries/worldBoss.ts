import type { SampleEntries } from '../SampleEntry';

export const entries: SampleEntries = {
  SkillWBossBingDao: { name: '冰刀', CD: 8, firstCD: 3, params: [1, 0.2, 2, 1.5, 60] },
  SkillWBossHanBingPao: { name: '寒冰炮', CD: 14, firstCD: 5, params: [1, 0.1, 2, 0.4, 3, 0.5, 60] },
  SkillWBossAtk2: { name: '连斩', CD: 5 },
  skillWBossKuangBao: { name: '狂暴' },
  skillWBossFuMo: { name: '附魔', params: [0.3] },
  skillWBossLingDun: { name: '灵盾', CD: 12, params: [3] },
  skillWBossPoJia: { name: '破甲', params: [0.3] },
  skillWBossRuanGuLingYu: { name: '软骨领域', params: [0.1, 0.3] },
  skillWBossShanShenLingYu: { name: '山神领域', params: [0.3] },
  skillWBossShiXinLingYu: { name: '蚀心领域', params: [0.3, 0.2] },
  skillWBossHuanShuLingYu: { name: '缓速领域', params: [0.2, 0.1, 0.1] },
};
