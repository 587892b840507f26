import type { SampleEntries } from '../SampleEntry';

export const entries: SampleEntries = {
  SkillTalentQiRen: {
    name: '气刃',
    icon: ['sword', 'gold'],
    desc: '居合斩积攒气刃，最多{m1}层。',
    params: [4],
  },
  SkillTalentQiRenJingTong: { name: '气刃精通', params: [1, 2] },
  SkillTalentWuQiJingTong: { name: '武器精通', desc: '气刃足够时可施放武器技能。' },
  SkillTalentJuHeZhan: { name: '居合斩', params: [30, 30, 30, 3, 20, 400, 260] },
  SkillTalentShuangDaoLiu: { name: '双刀流', params: [30, 30, 30, 2.4, 0.05, 5, 20] },
  SkillTalentMoHua: { name: '魔化', desc: '魔化时伤害提高{p1}，持续{m2}秒。', params: [0.3, 10] },
  SkillTalentShiPo: { name: '识破', params: [40, 40, 60, 0.2, 3, 12, 120] },
  SkillTalentLenJing: { name: '冷静', params: [1, 5] },
  SkillTalentChuBei: { name: '储备', params: [0.05] },
  SkillTalentHuiNu: { name: '回怒', params: [20] },
  SkillTalentYiNu: { name: '抑怒', params: [0.2, 8] },
  SkillTalentBuMieFenNu: { name: '不灭的愤怒', params: [4, 0.3, 0.2, 0.3, 0.2, 60] },
  SkillTalentEWaiYiJi: { name: '额外一击', params: [5] },
  SkillTalentShenSheng: { name: '神圣', params: [0.2, 0.3, 0.2, 0.2] },
  SkillTalentXiuLuo: { name: '修罗', params: [0.1, 0.05, 0.2, 0.2, 0.1, 0.2] },
};
