import type { SampleEntries } from '../SampleEntry';

export const entries: SampleEntries = {
  DebuffBaiGuiYeXingReduceAttDef: { name: '鬼气缠身', params: [0.1, 0.1, 5] },
  DebuffCuiRuo: { name: '脆弱', params: [0.15, 5] },
  DebuffShenTou: { name: '渗透', params: [0.15, 5] },
  DebuffKongJu: { name: '恐惧', params: [0.05, 5, 5, 0.3] },
  BuffJianShi: { name: '坚实', params: [0.2, 5] },
  SkillPetShengLongJi1: { name: '升龙·爆', params: [0.5] },
  SkillPetShengLongJi2: { name: '升龙·破' },
  SkillPetShengLongJi3: { name: '升龙·强', params: [0, 0.3] },
  SkillPetShengLongJi4: { name: '升龙·怒', params: [0, 0.2] },
  SkillPetShengLongJi5: { name: '升龙·连爆', params: [0.5, 2] },
  SkillPetChiHuan: { name: '迟缓', params: (level) => [0.1 * level, 0.05 * level] },
  SkillPetCiKeBenNeng: { name: '刺客本能', params: (level) => [0.02 * level, 0.05 * level] },
  SkillPetBaoJiZhuanHuan: { name: '暴击转换', params: (level) => [0.5 * level, 1 * level] },
  SkillPetJuRenShaShou: { name: '巨人杀手', params: (level) => [0.1 * level, 0.05] },
  SkillPetXiaoGuiShaShou: { name: '小鬼杀手', params: (level) => [0.1 * level, 0.05] },
  SkillPetYingHuaPiFu: { name: '硬化皮肤', params: (level) => [0.05 * level, 0.02] },
  SkillPetYuanSuTiaoHe: { name: '元素调和', params: (level) => [0.3 + 0.1 * level] },
  SkillPetYuanSuZhuanJing: { name: '元素专精', params: (level) => [0.05 * level] },
};
