/*
 * Holds the texts, icons, numbers and art to load ahead for a family of lightning skills, grouped
 * into strikes, sparks and the energy that both feed. Most params are functions of the level that
 * return a list, and the desc picks from that list by position. A small helper builds the weighted
 * lists for skills that scatter a random number of sparks. Several skills refer to numbers of
 * others, such as the energy cap, so a change to one can shift the worth of another.
 */
import type { SampleEntries } from '../SampleEntry';

const EFFECT = 'game/effRune/';

/** The weights of making 0 to 6 sparks, and for the text the chance of making any. */
function sparks(none: number, ...more: number[]): number[] {
  // The first argument is the weight of making none, so it stays out of this sum.
  const some = more.reduce((sum, weight) => sum + weight, 0);
  // Padding with zeros to seven weights keeps the chance at index 7, where the texts read it as
  // {p8}, however few weights are given. Weights beyond six sparks would be cut here yet still
  // count in the sum above.
  const weights = Array.from({ length: 7 }, (_, count) => [none, ...more][count] ?? 0);
  // Rounding to whole percents touches only the chance for the text; the weights stay exact. The
  // total must be above zero, since 0 / 0 would make the chance NaN.
  return [...weights, Math.round((100 * some) / (none + some)) / 100];
}

export const entries: SampleEntries = {
  // Strikes.
  SkillBDLeiJi: {
    name: '雷击',
    desc: '普攻命中时有{p1}的概率召来雷击，造成{p2}的雷电伤害。',
    icon: ['bolt', 'thunder'],
    params: [0.3, 0.8],
    preload: [`${EFFECT}leiJi`],
  },
  SkillBDHongLei: {
    name: '轰雷',
    desc: '雷击有{p1}的概率化为轰雷，造成雷击的{p2}伤害。',
    icon: ['storm', 'thunder'],
    // Level 1 gives a chance of 0.14 and twice the damage of the strike.
    params: (level) => [0.12 + 0.02 * level, 1.9 + 0.1 * level],
    preload: [`${EFFECT}hongLei`],
  },
  SkillBDLeiTingWanJun: {
    name: '雷霆万钧',
    desc: '轰雷的概率相对降低{p1}，伤害提高{p2}。',
    icon: ['storm', 'blood'],
    // The 0.25 is relative by the text: a chance of 0.14 falls to 0.105, not below zero. Only the
    // damage grows with level.
    params: (level) => [0.25, 0.6 + 0.1 * level],
  },
  SkillBDZhongJiLeiBao: {
    name: '终极雷暴',
    desc: '狂雷达到{m5}点时，轰雷有{p1}的概率化为雷暴：消耗{p2}狂雷，造成轰雷的{p4}伤害，每消耗1点再提高{p3}。',
    icon: ['storm', 'gold'],
    // The threshold comes last although the text names it first. Spending 0.3 of 30 points uses 9,
    // which at 0.02 a point adds 18%.
    params: (level) => [0.3 + 0.03 * level, 0.3, 0.02, 1.4 + 0.1 * level, 30],
    preload: [`${EFFECT}leiBao`],
  },
  SkillBDLeiDianLaoYin: {
    name: '雷电烙印',
    desc: '雷击为敌人留下烙印，每层使其受到的雷击伤害提高{p1}，最多{m2}层。',
    icon: ['mark', 'thunder'],
    params: (level) => [0.02 + 0.005 * level, 10],
  },
  SkillBDLeiBao: {
    name: '雷爆',
    desc: '雷击可以暴击，暴击的额外伤害降低{p1}。',
    icon: ['bolt', 'blood'],
    params: (level) => [0.55 - 0.05 * level],
  },
  SkillBDMaBi: {
    name: '麻痹',
    desc: '雷击有{p1}的概率使敌人麻痹{m2}秒，同一敌人再次麻痹的时间逐次缩短。',
    icon: ['daze', 'thunder'],
    params: (level) => [0.1 + 0.02 * level, 1 + 0.1 * level, 20],
    preload: ['2d/animNode/prefab/517_lightning_mb'],
  },
  SkillBDLeiDianZhiHuan: {
    name: '雷电之环',
    desc: '每{m1}秒对{m2}范围内的一名敌人降下雷击。',
    icon: ['waves', 'thunder'],
    // The interval is 3.75 seconds at level 1 and would reach zero at level 16, so levels must
    // stay below that.
    params: (level) => [4 - 0.25 * level, 400],
  },
  SkillBDLeiDianChuanYue: {
    name: '雷电穿越',
    desc: '长距离突进结束时，对穿过的每名敌人降下雷击，伤害随突进技能提高，倍率为{p1}。',
    icon: ['sword', 'thunder'],
    params: (level) => [0.4 + 0.05 * level],
  },
  SkillBDLeiDianGuoZai: {
    name: '雷电过载',
    desc: '每次雷击充能{m3}点，超过100点时获得一层过载，持续{m2}秒。每层使雷击概率相对提高{p1}，最多{m4}层。',
    icon: ['bolts', 'thunder'],
    // With 35 points a strike, the third strike passes 100 (105). The order of the list differs
    // from the order in the text.
    params: (level) => [0.08 + 0.02 * level, 10, 35, 3],
  },
  SkillBDGuoZaiChaoZai: {
    name: '过载超载',
    desc: '过载的层数上限提高{m1}，每层过载使受到的伤害提高{p2}。',
    icon: ['bolts', 'blood'],
    params: (level) => [Math.ceil(level / 2), 0.03 - 0.002 * level],
  },
  SkillBDLeiDianFangHu: {
    name: '雷电防护',
    desc: '每次雷击充能{m1}点，满100点获得一层雷盾，最多{m2}层。每层使一次受到的伤害降低{p3}。',
    icon: ['shield', 'thunder'],
    // Level 1 charges 32 points, so three strikes give 96 and a fourth is needed; from level 2, 34
    // points make three strikes enough.
    params: (level) => [30 + 2 * level, 3, 0.3 + 0.04 * level],
    preload: [`${EFFECT}leiDianHuDun`],
  },
  SkillBDCanLeiBuQu: {
    name: '残雷不屈',
    desc: '每损失1%生命，雷击伤害提高{p1}。',
    icon: ['skull', 'thunder'],
    params: (level) => [0.004 + 0.001 * level],
  },
  SkillBDLeiQuDiKang: {
    name: '雷躯抵抗',
    desc: '每损失{p1}生命，受到的伤害降低{p2}，最多降低{p3}。',
    icon: ['shield', 'dark'],
    // At level 1 seven steps of lost life give 0.175, and an eighth would give 0.2, so the cap of
    // 0.19 cuts it.
    params: (level) => [0.1, 0.02 + 0.005 * level, 0.16 + 0.03 * level],
  },
  SkillBDLeiXiYuHen: {
    name: '雷息愈痕',
    desc: '每次雷击恢复{p1}的已损失生命。',
    icon: ['heart', 'thunder'],
    params: (level) => [0.01 + 0.0025 * level],
  },
  SkillBDLeiXueFenXin: {
    name: '雷血焚心',
    desc: '雷击伤害提高{p2}，但每次雷击消耗{p1}的当前生命。',
    icon: ['blood', 'thunder'],
    params: (level) => [0.01, 0.3 + 0.05 * level],
  },

  // Sparks.
  SkillBDDianHuoHua: {
    name: '电火花',
    desc: '雷击有{p1}的概率留下电火花。踩中的电火花飞向敌人，造成{p2}的雷电伤害。',
    icon: ['spark', 'thunder'],
    params: [0.5, 0.7],
    preload: ['Generate', 'Eff', 'Fly'].map((part) => `${EFFECT}dianHuoHua${part}`),
  },
  SkillBDHuoHuaJianShe: {
    name: '火花溅射',
    desc: '每次雷击有{p8}的概率在敌人周围溅出1至3个电火花。',
    icon: ['sparks', 'thunder'],
    // Level 1 weighs 8, 10, 4 and 1 for zero to three sparks: 15 of 23, shown as 0.65.
    params: (level) => sparks(9 - level, 10, 3 + level, level),
  },
  SkillBDZiCanHuoHua: {
    name: '自残火花',
    desc: '每次受到伤害有{p8}的概率在身边溅出1至2个电火花。',
    icon: ['sparks', 'blood'],
    // The total stays 22, as each level moves one unit of weight from no spark to two sparks.
    // Level 1 shows 9 of 22, or 0.41.
    params: (level) => sparks(14 - level, 8, level),
  },
  SkillBDZiMuHuoHua: {
    name: '子母火花',
    desc: '电火花飞出时在身边生成一个新的电火花，每{m1}秒最多一次。',
    icon: ['sparks', 'base'],
    params: (level) => [3 - 0.25 * level],
  },
  SkillBDXingXingZhiHuo: {
    name: '星星之火',
    desc: '每生成{m1}个电火花，接下来{m2}次电火花命中都会召来雷击。',
    icon: ['spark', 'fire'],
    // Every fourth level the rounding adds a hit and holds the needed count still: levels 4 and 5
    // both need 11 sparks, but the hits go from 2 to 3.
    params: (level) => [14 - level + Math.ceil(level / 4), 1 + Math.ceil(level / 4)],
  },
  SkillBDHuoHuaJiPo: {
    name: '火花击破',
    desc: '电火花命中时充能{m1}点，满100点叠加一层雷抗击破：{d2}',
    icon: ['brokenShield', 'thunder'],
    // The level becomes part of the debuff's id, so the debuff follows the level of this skill. At
    // level 1 a hit charges 50, and two fill the 100.
    params: (level) => [45 + 5 * level, `DebuffElectricalResistanceAbnormal${level}`],
  },
  DebuffElectricalResistanceAbnormal: {
    name: '雷抗击破',
    desc: '叠满{m3}层后，受到的雷电伤害提高{p1}，持续{m2}秒。',
    icon: ['brokenShield', 'thunder'],
    params: (level) => [0.15 + 0.05 * level, 8, 3, 0.3],
  },
  SkillBDHuoHuaLaoYin: {
    name: '火花烙印',
    desc: '电火花为敌人留下烙印，每层使其受到的电火花伤害提高{p1}，最多{m2}层。',
    icon: ['mark', 'base'],
    params: (level) => [0.02 + 0.01 * level, 10],
  },
  SkillBDHuoHuaShouWei: {
    name: '火花守卫',
    desc: '场上每个电火花使受到的伤害降低{p1}。',
    icon: ['shield', 'base'],
    params: (level) => [0.008 + 0.0015 * level],
  },
  SkillBDWeiXianHuoHua: {
    name: '危险火花',
    desc: '场上每个电火花使造成的伤害提高{p1}，受到的伤害提高{p2}。',
    icon: ['spark', 'blood'],
    params: (level) => [0.01 + 0.0025 * level, 0.01],
  },
  SkillBDHuoHuaTanShe: {
    name: '火花弹射',
    desc: '电火花命中后最多弹射{m1}次，每次保留{p2}的伤害。',
    icon: ['sparks', 'dark'],
    // Bounces rise by one every three levels: one for levels 1 to 3, two from level 4. The kept
    // share is 0.54 at level 1 and would pass 1 at level 13.
    params: (level) => [Math.ceil(level / 3), 0.5 + 0.04 * level],
  },
  SkillBDHuoHuaBaoJi: {
    name: '火花暴击',
    desc: '电火花可以暴击，首次命中时暴击的额外伤害降低{p1}。',
    icon: ['spark', 'dark'],
    params: (level) => [0.55 - 0.05 * level],
  },
  SkillBDZiDongHuoHua: {
    name: '自动火花',
    desc: '场上的电火花多于{m1}个时，新的电火花自动飞向敌人。',
    icon: ['spark', 'base'],
    params: (level) => [10 - level],
  },

  // Thunder energy.
  SkillBDLeiDianZhiQu: {
    name: '雷电之躯',
    desc: '雷击获得{m1}点狂雷，电火花命中获得{m2}点，最多{m3}点。每点狂雷使雷电伤害提高{p4}。',
    icon: ['rune', 'thunder'],
    params: [6, 3, 100, 0.004],
  },
  SkillBDLeiNengKuoRong: {
    name: '雷能扩容',
    desc: '每1%暴击率使狂雷上限提高{m1}点，每1%暴击伤害使其提高{m2}点。',
    icon: ['rise', 'thunder'],
    // These are points, not shares. At level 1, 50% critical chance adds 25 points and 100%
    // critical damage adds 10, taking a cap of 100 to 135.
    params: (level) => [0.4 + 0.1 * level, 0.08 + 0.02 * level],
  },
  SkillBDLeiNengShunYong: {
    name: '雷能瞬涌',
    desc: '获得的狂雷提高{p1}。',
    icon: ['bolts', 'base'],
    params: (level) => [0.2 + 0.1 * level],
  },
  SkillBDKuangLeiZhiChao: {
    name: '狂雷之潮',
    desc: '狂雷不少于{m3}点时，武器技能每次命中消耗{p1}的狂雷，每消耗1点使伤害提高{p2}。',
    icon: ['swords', 'thunder'],
    // At the threshold of 20 points a hit spends 4, which at level 1 adds 4 × 0.025, or 10%.
    params: (level) => [0.2, 0.02 + 0.005 * level, 20],
  },
  SkillBDXingYunDianHu: {
    name: '幸运电弧',
    desc: '雷击有{p1}的概率恢复狂雷上限的{p2}。',
    icon: ['bolt', 'base'],
    // The second share is of the cap and not of what is held, so raising the cap raises the
    // refund: 13 points of 100 at level 1.
    params: (level) => [0.1 + 0.02 * level, 0.12 + 0.01 * level],
  },
};
