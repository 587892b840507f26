import type { SampleEntries } from '../SampleEntry';

export const entries: SampleEntries = {
  SkillWeaponShengLongJi: { name: '升龙击', params: (level) => [40, 40, 40, 3 + 0.2 * level, 420] },
  SkillWeaponShengLongJiBing: { name: '升龙击·冰', params: [0.3, 2] },
  SkillWeaponShengLongJiLei: { name: '升龙击·雷', params: [3, 300] },
  SkillWeaponWuYingWuLianZhan: { name: '无影五连斩', params: (level) => [15, 15, 15, 0.8 + 0.05 * level] },
  SkillWeaponWuYingWuLianZhanHuo: { name: '无影五连斩·火', params: [1] },
  SkillWeaponWuYingWuLianZhanLei: { name: '无影五连斩·雷', params: [0.5] },
  SkillWeaponGuiYingShan: { name: '鬼影闪', params: (level) => [20, 20, 20, 1.2 + 0.08 * level] },
  SkillWeaponGuiYingShanDu: { name: '鬼影闪·毒', params: [1, 3] },
  SkillWeaponGuiYingShanHuo: { name: '鬼影闪·火', params: [1, 3] },
  SkillWeaponLieDiZhan: { name: '裂地斩', params: (level) => [20, 20, 25, 1.2 + 0.08 * level] },
  SkillWeaponLieDiZhanBing: { name: '裂地斩·冰', params: [0.3, 2] },
  SkillWeaponLieDiZhanHuo: { name: '裂地斩·火', params: [2] },
  SkillWeaponBaiGuiYeXing: { name: '百鬼夜行', params: (level) => [0.5 + 0.03 * level, 4, 3, 8] },
  SkillWeaponBaiGuiYeXingDu: { name: '百鬼夜行·毒', params: [0.3] },
  SkillWeaponBaiGuiYeXingLei: { name: '百鬼夜行·雷', params: [0.2, 0.8] },
  SkillWeaponFuWenZhiLi: { name: '符文之力', params: (level) => [8, 0.5 + 0.03 * level] },
  SkillWeaponFuWenZhiLiBing: { name: '符文之力·冰', params: [0.3] },
  SkillWeaponFuWenZhiLiDu: { name: '符文之力·毒', params: [0.3] },
};
