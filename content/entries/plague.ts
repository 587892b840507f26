/*
 * Holds the texts, icons, numbers and art to load ahead for a family of poison skills: a halo that
 * spreads poison, ways to strengthen the poison itself, and a fire blast that sets it off. Three
 * debuffs stand first, and skills further down refer to two of them by id with a level added. Most
 * numbers come from functions of the level and reach the text by position. The groups feed each
 * other, since the blast needs the poison layers that the others build up.
 */
import { ROLE, RUNE, TIMED } from '../art/EffectPlan';
import type { SampleEntries } from '../SampleEntry';

/**
 * Some skills share their displayed name with a debuff, so only the ids tell them apart. Lists may
 * hold values that no placeholder shows; they still take up a position, and removing one would
 * shift the text's numbers.
 */
export const entries: SampleEntries = {
  DebuffDuSuBiaoJi: {
    name: '毒素标记',
    desc: '每层使受到的中毒伤害提高{p1}、中毒层数上限提高{m2}，最多{m3}层。',
    icon: ['mark', 'poison'],
    params: [0.1, 1, 5],
  },
  DebuffPoisonResistanceAbnormal: {
    name: '毒抗击破',
    desc: '每层使受到的毒属性伤害提高{p1}，持续{m2}秒，最多{m3}层。',
    icon: ['brokenShield', 'poison'],
    params: (level) => [0.05 * level, 8, 5, 0.3],
  },
  DebuffDuLiangJiaJu: {
    name: '毒量加剧',
    desc: '每层使受到的中毒伤害提高{p1}，最多{m3}层。',
    icon: ['rise', 'poison'],
    params: (level) => [0.02 * level, 5, 5, 0.3],
  },

  // The plague halo.
  SkillBDWenYiZhiYuan: {
    name: '瘟疫之源',
    desc: '身周出现瘟疫光环，每{m2}秒使其中的敌人中毒{m3}至{m4}层；敌人每有1层中毒，受到的毒属性伤害提高{p5}至{p6}。离得越近，效果越强。',
    icon: ['skull', 'poison'],
    params: [260, 3, 1, 3, 0.02, 0.05],
    preload: [`${RUNE}juDuGuangHuan`],
  },
  SkillBDBoDongDieCeng: {
    name: '波动叠层',
    desc: '瘟疫光环的每次波动额外施加{m1}至{m2}层中毒。',
    icon: ['waves', 'poison'],
    // Odd levels raise the least and even levels the greatest: 1 to 2, 1 to 3, 2 to 3, 2 to 4. The
    // least therefore never passes the greatest.
    params: (level) => [Math.ceil(level / 2), 2 + Math.floor(level / 2)],
  },
  SkillBDWenYiXieDu: {
    name: '瘟疫亵渎',
    desc: '瘟疫光环的波动加快{p1}；溢出的中毒层数用来提高层数上限，累计提高{m2}层后停止。',
    icon: ['demon', 'poison'],
    params: (level) => [0.1 * level, 2 + level],
  },
  SkillBDXuRuoQinShi: {
    name: '虚弱侵蚀',
    desc: '瘟疫光环的波动对被控制（石化除外）或变形的敌人额外施加{m1}层中毒。',
    icon: ['lock', 'poison'],
    params: (level) => [level],
  },
  SkillBDSiWangTianZai: {
    name: '死亡天灾',
    desc: '瘟疫光环中的敌人毒发加快{p1}至{p2}，中毒伤害提高{p3}至{p4}。',
    icon: ['ghost', 'poison'],
    // Two pairs of weakest and strongest effect, first for the pace and then for the damage, with
    // the same numbers in both. Level 1 runs from 0.03 to 0.08.
    params: (level) => [0.03 * level, 0.08 * level, 0.03 * level, 0.08 * level],
  },
  SkillBDDuLiangJiaJu: {
    name: '毒量加剧',
    desc: '敌人在瘟疫光环中每停留1秒，获得1层毒量加剧：{d1}',
    icon: ['rise', 'poison'],
    // The list holds only an id, so the real numbers are in DebuffDuLiangJiaJu: level 3 here names
    // its level 3, worth 0.06 a layer.
    params: (level) => [`DebuffDuLiangJiaJu${level}`],
  },

  // Poison.
  SkillBDCuiDu: {
    name: '淬毒',
    desc: '直接伤害有{p1}的概率使敌人中毒1层。',
    icon: ['sword', 'poison'],
    params: [0.5],
  },
  SkillBDChuanRan: {
    name: '传染',
    desc: '击杀中毒的敌人时，有{p1}的概率把其{p5}的中毒层数传给附近{m3}至{m4}名敌人。',
    icon: ['contagion', 'poison'],
    // The chance and the share of layers passed on use the same formula but sit in places 1 and 5,
    // so either can be tuned alone. The greatest number of targets is 2 at level 1 and 3 from
    // level 3.
    params: (level) => [0.4 + 0.05 * level, 320, 1, 2 + Math.floor(level / 3), 0.4 + 0.05 * level],
  },
  SkillBDDuSheZhaoHuan: {
    name: '毒蛇召唤',
    desc: '每{m1}秒召唤一条存在{m3}秒的毒蛇，喷吐毒液造成{p2}攻击的毒属性伤害。',
    icon: ['snake', 'poison'],
    // The interval at level 1 is 6 seconds while a snake lasts 8, so two can be present at once,
    // and higher levels overlap more. The interval would reach zero at level 25.
    params: (level) => [6.25 - 0.25 * level, 0.4 + 0.1 * level, 8, 450, 0.8, 0.25],
    preload: [`${ROLE}DuShe`, `${ROLE}DuSheBullet`, `${TIMED}tffw_she_hit`],
  },
  SkillBDDuSuBiaoJi: {
    name: '毒素标记',
    desc: '每{m1}秒积攒1层标记，最多{m2}层。直接伤害消耗1层来标记敌人，提高其中毒层数上限和受到的中毒伤害。',
    icon: ['mark', 'poison'],
    // The second value limits the marks held in store, 3 at levels 1 and 2, and is separate from
    // the 5 layers that DebuffDuSuBiaoJi allows on an enemy.
    params: (level) => [4.25 - 0.25 * level, 2 + Math.ceil(level / 2)],
  },
  SkillBDDuNai: {
    name: '毒奶',
    desc: '每次造成中毒伤害时，恢复{p1}的已损失生命；中毒的敌人受到的治疗降低{p2}。',
    icon: ['heart', 'poison'],
    params: (level) => [0.002 * level, 0.2 + 0.05 * level],
  },
  SkillBDDuSuBaoHu: {
    name: '毒素保护',
    desc: '每有一名中毒的敌人，中毒伤害提高{p1}，自身受到的伤害降低{p2}。',
    icon: ['shield', 'poison'],
    params: (level) => [0.01 * level, 0.01 + 0.0025 * level],
  },
  SkillBDDuSuJiaShen: {
    name: '毒素加深',
    desc: '中毒伤害提高{p1}。',
    icon: ['venom', 'poison'],
    params: (level) => [0.1 * level],
  },
  SkillBDDuSuJiSu: {
    name: '毒素急速',
    desc: '毒发的频率提高{p1}。',
    icon: ['bolt', 'poison'],
    params: (level) => [0.08 * level],
  },
  SkillBDDuSuZhanSha: {
    name: '毒素斩杀',
    desc: '毒发时，直接斩杀生命不高于{p1}的敌人。',
    icon: ['swords', 'poison'],
    params: (level) => [0.04 + 0.01 * level],
  },
  SkillBDDuSuZiCan: {
    name: '毒素自残',
    desc: '每次造成中毒伤害时，失去{p1}的当前生命；每损失1%生命，中毒伤害提高{p2}。',
    icon: ['blood', 'poison'],
    // The price is a fixed share of current life, so it shrinks as life falls, while the gain
    // grows: at level 1, half of life lost gives 50 × 0.004, or 20%.
    params: (level) => [0.005, 0.004 * level],
  },
  SkillBDDuXingBaoFa: {
    name: '毒性爆发',
    desc: '对被控制（石化除外）或变形的敌人，造成的伤害提高{p1}。',
    icon: ['blast', 'poison'],
    params: (level) => [0.06 * level],
  },
  SkillBDShenJingMaBi: {
    name: '神经麻痹',
    desc: '每层中毒使敌人的移动速度降低{p1}，攻击速度降低{p2}。',
    icon: ['daze', 'poison'],
    params: (level) => [0.01 + 0.0025 * level, 0.005 + 0.0025 * level],
  },
  SkillBDZhiMingDuSu: {
    name: '致命毒素',
    desc: '敌人每损失1%生命，受到的中毒伤害提高{p1}。',
    icon: ['venom', 'blood'],
    params: (level) => [0.002 * level],
  },
  SkillBDJuDuZengFu: {
    name: '剧毒增幅',
    desc: '沉睡的符文，没有效果。',
    icon: ['rune', 'poison'],
    params: (level) => [0.005 * level, 0.01 * level],
  },

  // The ignition blast.
  SkillBDRanBao: {
    name: '燃爆',
    desc: '火属性技能命中至少有{m2}层中毒的敌人时引爆毒素，立即造成全部中毒伤害，并提高{p1}。',
    icon: ['blast', 'fire'],
    params: [0.5, 3],
    preload: [`${RUNE}ranBao`],
  },
  SkillBDCanDu: {
    name: '残毒',
    desc: '燃爆之后，敌人保留{p1}的中毒层数。',
    icon: ['venom', 'fire'],
    // At level 1 the share is 0.15, so 20 layers would leave 3.
    params: (level) => [0.1 + 0.05 * level],
  },
  SkillBDRanBaoZengFu: {
    name: '燃爆增幅',
    desc: '引发燃爆的技能越强，燃爆的伤害越高，提高{p3}至{p4}。',
    icon: ['rise', 'fire'],
    params: (level) => [1, 5, 0.05 * level, 0.15 * level],
  },
  SkillBDHuoXiZengFu: {
    name: '火系增幅',
    desc: '火属性伤害加成的{p1}也对燃爆生效。',
    icon: ['flame', 'fire'],
    params: (level) => [0.4 + 0.2 * level],
  },
  SkillBDWanERanBao: {
    name: '万恶燃爆',
    desc: '中毒超过{m1}层时引发万恶燃爆：每层灼烧、感电和冻伤都算作{m2}层中毒，伤害变为原来的{p3}。',
    icon: ['demon', 'fire'],
    // The bar is more than 6 layers, against at least 3 for SkillBDRanBao. The last value is a
    // multiplier and not an addition, 1.2 at level 1. Seven layers of poison with two of burning
    // count as nine.
    params: (level) => [6, 1, 1.1 + 0.1 * level],
    preload: [`${RUNE}ranBao2`],
  },
  SkillBDHuoDuYiChang: {
    name: '火毒异常',
    desc: '每次燃爆充能{m1}点，满100点叠加一层毒抗击破：{d2}',
    icon: ['brokenShield', 'fire'],
    // Level 1 charges 35, so the third blast fills the 100; from level 4, 50 points make it two.
    // The debuff takes this skill's level through its id.
    params: (level) => [30 + 5 * level, `DebuffPoisonResistanceAbnormal${level}`],
  },
  SkillBDRanBaoShiHua: {
    name: '燃爆石化',
    desc: '燃爆使敌人石化{m1}秒，在瘟疫光环中延长{p2}。同一敌人每次石化的时间会缩短。',
    icon: ['rock', 'fire'],
    // Level 1 petrifies for 1 second, or 1.25 inside the halo, as the second value is a relative
    // extension.
    params: (level) => [0.8 + 0.2 * level, 0.25, 0.5, 40],
  },
  SkillBDHuoKuLou: {
    name: '火骷髅',
    desc: '被燃爆击杀的敌人化为火骷髅，冲向敌人自爆，造成{p1}攻击的火属性伤害并施加{m3}层灼烧。',
    icon: ['skull', 'fire'],
    // The burning layers rise every third level, from 1 to 2 at level 3, while the damage rises at
    // each level from 1.25.
    params: (level) => [1 + 0.25 * level, 180, 1 + Math.floor(level / 3)],
    preload: [`${ROLE}HuoKuLou`, `${ROLE}HuoKuLouAtk`],
  },
  SkillBDShengMingYuJin: {
    name: '生命余烬',
    desc: '用燃爆击杀敌人时，恢复{p1}的法力。',
    icon: ['heart', 'fire'],
    params: (level) => [0.02 + 0.01 * level],
  },
  SkillBDZhiCanRanBao: {
    name: '致残燃爆',
    desc: '自身每损失{p1}生命，燃爆伤害提高{p2}。',
    icon: ['blood', 'fire'],
    // This counts the player's own lost life in steps of a tenth, whereas the next skill looks at
    // the enemy's life. Half of life lost gives 15% at level 1.
    params: (level) => [0.1, 0.03 * level],
  },
  SkillBDZhiMingDiaoLing: {
    name: '致命凋零',
    desc: '对生命不高于{p1}的敌人，燃爆伤害提高{p2}。',
    icon: ['ghost', 'fire'],
    params: (level) => [0.5, 0.12 * level],
  },
  SkillBDZhuoShangJiaShen: {
    name: '灼伤加深',
    desc: '敌人每有1层灼烧，受到的毒属性伤害提高{p1}。',
    icon: ['mark', 'fire'],
    params: (level) => [0.02 * level],
  },
  SkillBDDuHuoDengJia: {
    name: '毒火等价',
    desc: '技能施加中毒时有{p1}的概率附带1层灼烧，施加灼烧时有{p2}的概率附带1层中毒。',
    icon: ['flame', 'poison'],
    // Two equal formulas for the two directions, each 0.15 at level 1, kept apart because the text
    // reads them from separate places.
    params: (level) => [0.1 + 0.05 * level, 0.1 + 0.05 * level],
  },
};
