import type { SampleEntries } from '../SampleEntry';

export const entries: SampleEntries = {
  buffGuWuSpeed: { name: '鼓舞·疾行', params: ['SPEED', 0.3, 6, 1] },
  buffGuWuDamage: { name: '鼓舞·强攻', params: ['ATTACK', 0.3, 6, 1] },
  buffGuWuRecover: { name: '鼓舞·复苏', params: [0.05, 6] },
  SkillMonsterTiaoChui: { name: '跳锤', CD: 8, firstCD: 3, params: [1.5, 120, 420] },
  SkillMonsterChongFengShaChe: { name: '冲锋', CD: 10, firstCD: 4, params: [600, 30, 1.3, 80, 700, 1, 120] },
  SkillMonsterXuLiZhongJi: { name: '蓄力重击', CD: 9, firstCD: 3, params: [1.8, 40] },
  SkillMonsterZaDi: { name: '砸地', CD: 7, firstCD: 2, params: [1.6, 0, 320] },
  SkillMonsterYinShenZhiCi: { name: '隐身直刺', CD: 7, firstCD: 2, params: [1.3] },
  SkillMonsterZhaoHuanHuoBan: { name: '召唤伙伴', CD: 20, firstCD: 8, params: [60, 1, 2] },
  SkillMonsterGuWu: {
    name: '鼓舞',
    CD: 15,
    firstCD: 5,
    params: [400, 'buffGuWuSpeed', 'buffGuWuDamage', 'buffGuWuRecover'],
  },
  SkillMonsterZuoYouLianChui: { name: '左右连锤', CD: 9, firstCD: 4 },
};
