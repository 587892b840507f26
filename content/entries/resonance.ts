import type { SampleEntries } from '../SampleEntry';

export const entries: SampleEntries = {
  SkillGongMingBase: { name: '共鸣', params: [0.05] },
  SkillGongMingBaseBing: { name: '冰之共鸣', params: (level) => [0.04 * level] },
  SkillGongMingBaseDu: { name: '毒之共鸣', params: (level) => [0.04 * level, 1] },
  SkillGongMingBaseHuo: { name: '火之共鸣', params: (level) => [0.04 * level, 1] },
  SkillGongMingBaseLei: { name: '雷之共鸣', params: (level) => [0.04 * level, 1] },
  SkillGongMingBaseWu: { name: '物之共鸣', params: (level) => [0.04 * level] },
};
