import type { SampleEntries } from '../SampleEntry';

export const entries: SampleEntries = {
  DebuffElectricalResistanceAbnormal: { name: '雷抗击破', params: (level) => [0.05 * level, 8, 5, 0.3] },
  SkillBDLeiJi: { name: '雷击', params: [0.2, 0.8] },
  SkillBDHongLei: { name: '轰雷', params: (level) => [0.05 + 0.02 * level, 2] },
  SkillBDMaBi: { name: '麻痹', params: (level) => [0.05 + 0.02 * level, 1, 20] },
  SkillBDLeiDianLaoYin: { name: '雷电烙印', params: (level) => [0.01 * level, 10] },
  SkillBDLeiDianZhiHuan: { name: '雷电之环', params: (level) => [4 - 0.25 * level, 300] },
  SkillBDLeiBao: { name: '雷暴', params: (level) => [0.7 - 0.05 * level] },
  SkillBDDianHuoHua: { name: '电火花', params: [0.3, 0.5] },
  SkillBDHuoHuaJianShe: { name: '火花溅射', params: (level) => [0, 10, 4 + level, level, 0, 0, 0] },
  SkillBDHuoHuaLaoYin: { name: '火花烙印', params: (level) => [0.01 * level, 10] },
  SkillBDHuoHuaShouWei: { name: '火花守卫', params: (level) => [0.005 * level] },
  SkillBDLeiDianZhiQu: { name: '雷电之躯', params: [2, 1, 100, 0.002] },
};
