import type { SampleEntries } from '../SampleEntry';

export const entries: SampleEntries = {
  DebuffDuSuBiaoJi: { name: '毒素标记', params: [0.1, 1, 5] },
  DebuffPoisonResistanceAbnormal: { name: '毒抗击破', params: (level) => [0.05 * level, 8, 5, 0.3] },
  DebuffDuLiangJiaJu: { name: '毒量加剧', params: (level) => [0.02 * level, 5, 5, 0.3] },
  SkillBDWenYiZhiYuan: { name: '瘟疫之源', params: [260, 3, 1, 3, 0.02, 0.05] },
  SkillBDBoDongDieCeng: { name: '波动叠层', params: (level) => [Math.ceil(level / 4), Math.ceil(level / 2)] },
  SkillBDXuRuoQinShi: { name: '虚弱侵蚀', params: (level) => [Math.ceil(level / 2)] },
  SkillBDRanBao: { name: '燃爆', params: [0.5, 3] },
  SkillBDCanDu: { name: '残毒', params: (level) => [0.1 + 0.05 * level] },
};
