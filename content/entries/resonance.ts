/*
 * Describes the elemental resonance skills as plain data, keyed by skill id: a name, a text with
 * gaps for numbers, a pair of words for the icon, the numbers themselves and, where a skill has
 * visuals of its own, the resource paths to load ahead. A gap such as {p4} or {m6} takes its
 * number by one-based position in `params`, so text and list must be edited together. The p gaps
 * stand at ratios, the m gaps at plain amounts like layers and seconds. Where a skill grows,
 * `params` is a function of its level; otherwise it is a fixed list.
 */
import { ROLE, RUNE, TIMED } from '../art/EffectPlan';
import type { SampleEntries } from '../SampleEntry';

/**
 * Positions count, not the order of reading. SkillGongMingBingDu mentions {p5} before {p3}: from
 * [3, 2, 0.05, 2, 0.4] the sentence takes 0.4 first, then 0.05, then the cap of 2 times the
 * attack. Inserting a number in the middle of a list shifts every later gap, so a new one belongs
 * at the end.
 */
export const entries: SampleEntries = {
  SkillGongMingBase: {
    name: '共鸣',
    desc: '属性攻击引发异常状态的概率提高{p1}。',
    icon: ['rune', 'gold'],
    params: [0.05],
  },
  SkillGongMingBaseBing: {
    name: '冰之共鸣',
    desc: '冰属性伤害提高{p1}。',
    icon: ['flake', 'ice'],
    // Linear with no base amount: level 1 gives 0.04, level 3 gives 0.12, level 5 gives 0.2.
    params: (level) => [0.04 * level],
  },
  SkillGongMingBaseDu: {
    name: '毒之共鸣',
    desc: '毒属性伤害提高{p1}，中毒层数上限提高{m2}。',
    icon: ['venom', 'poison'],
    // Rounding up keeps the extra layers whole and grants the first at level 1. Levels 1 to 5 give
    // 1, 1, 2, 2, 3, so the cap moves on odd levels only, while the damage ratio moves on each
    // level.
    params: (level) => [0.04 * level, Math.ceil(level / 2)],
  },
  SkillGongMingBaseHuo: {
    name: '火之共鸣',
    desc: '火属性伤害提高{p1}，灼烧层数上限提高{m2}。',
    icon: ['flame', 'fire'],
    // DebuffBurn states a cap of 5 layers, so by the texts level 3 raises it by 2 to 7, along with
    // 0.12 more fire damage.
    params: (level) => [0.04 * level, Math.ceil(level / 2)],
  },
  SkillGongMingBaseLei: {
    name: '雷之共鸣',
    desc: '雷属性伤害提高{p1}，感电层数上限提高{m2}。',
    icon: ['bolt', 'thunder'],
    // At level 5 the cap of DebuffElectrify goes from 5 to 8 layers. As each layer there adds 0.1
    // to the thunder damage taken, the two numbers of this skill strengthen each other.
    params: (level) => [0.04 * level, Math.ceil(level / 2)],
  },
  SkillGongMingBaseWu: {
    name: '物之共鸣',
    desc: '无属性伤害提高{p1}。',
    icon: ['sword', 'earth'],
    // A single number, as for ice: the text names no status whose cap could rise.
    params: (level) => [0.04 * level],
  },

  // The second tier.
  SkillGongMingBing2: {
    name: '寒意',
    desc: '冰属性攻击造成冻伤的概率提高{p1}。',
    icon: ['mark', 'ice'],
    params: [0.2],
  },
  SkillGongMingDu2: {
    name: '毒息',
    desc: '毒属性攻击造成中毒的概率提高{p1}。',
    icon: ['mark', 'poison'],
    params: [0.2],
  },
  SkillGongMingHuo2: {
    name: '火种',
    desc: '火属性攻击造成灼烧的概率提高{p1}。',
    icon: ['mark', 'fire'],
    params: [0.2],
  },
  SkillGongMingLei2: {
    name: '静电',
    desc: '雷属性攻击造成感电的概率提高{p1}。',
    icon: ['mark', 'thunder'],
    params: [0.2],
  },
  SkillGongMingWu2: {
    name: '破势',
    desc: '攻击削减的韧性提高{p1}。',
    icon: ['mark', 'earth'],
    params: [0.3],
  },

  // Tiers 3 to 5, the tier being the level.
  SkillGongMingBing: {
    name: '霜华',
    desc: '敌人解冻时，受到其最大生命{p1}的冰属性伤害（不超过攻击的{p2}）；之后的下一次普攻掀起冰霜波，造成{p3}攻击的伤害。',
    icon: ['rune', 'ice'],
    // Tier 3 gives [0.06, 3, 1.5]: 6% of the enemy's maximum life, held to 3 times the attack,
    // then a wave of 1.5 times the attack. The cap matters against enemies with very much life,
    // and it grows with the tier too.
    params: (level) => [0.02 * level, level, 0.5 * level],
    preload: [`${ROLE}skillGongMingBing3`],
  },
  SkillGongMingDu: {
    name: '腐化',
    desc: '中毒超过{m1}层的敌人每{m2}秒失去{m3}层，并受到其当前生命{p4}的伤害（不超过攻击的{p5}）。释放武器技能后的{m6}秒内，附近敌人的中毒不低于{m7}层。',
    icon: ['rune', 'poison'],
    // Only the fourth to sixth numbers grow. Tier 3 gives [4, 1.5, 1, 0.03, 1.5, 4, 5]: 3% of
    // current life, at most 1.5 times the attack, and 4 seconds of effect after a weapon skill.
    // The closing 5 is one above the threshold of 4, so the layers granted to nearby enemies are
    // just enough to set off the loss of life; raise one and the other must follow.
    params: (level) => [4, 1.5, 1, 0.01 * level, 0.5 * level, level + 1, 5],
    preload: [`${TIMED}fbgh`],
  },
  SkillGongMingHuo: {
    name: '陨火',
    desc: '灼烧超过{m1}层的敌人每秒失去{m2}层，并受到{p3}攻击的火属性伤害。释放武器技能时召来陨石，造成{p4}攻击的伤害。',
    icon: ['rune', 'fire'],
    // Threshold and layers lost stay at 2 and 1. At tier 3 the burn deals 0.9 times the attack
    // each second and the meteor 3 times; at tier 5 they deal 1.5 and 5 times.
    params: (level) => [2, 1, 0.3 * level, level],
    preload: [`${ROLE}skillGongMingHuo3`, `${TIMED}yunshi_hit`],
  },
  SkillGongMingLei: {
    name: '天雷',
    desc: '感电超过{m1}层的敌人每秒失去{m2}层，并遭到{p3}攻击的雷击。释放武器技能时向身周放电，造成{p4}攻击的伤害。',
    icon: ['rune', 'thunder'],
    // Built like the fire skill, with the same threshold, loss and factor per second, but the
    // burst has half the meteor's factor: 1.5 times the attack at tier 3, 2.5 at tier 5.
    params: (level) => [2, 1, 0.3 * level, 0.5 * level],
    preload: [`${RUNE}leiJi`, `${TIMED}dzjd`],
  },
  SkillGongMingWu: {
    name: '锋芒',
    desc: '无属性攻击的暴击伤害提高{p1}；武器技能在收招之后每命中一次，恢复{p2}的怒气。',
    icon: ['rune', 'earth'],
    // Tier 5 gives 0.5 more critical damage and 0.05 of the rage for each hit. Products like 0.1 *
    // 3 are not exact in floating point (0.30000000000000004), so don't compare these values for
    // equality.
    params: (level) => [0.1 * level, 0.01 * level],
  },

  // The pairs: the sign is of the first element, the ground of the second.
  SkillGongMingBingDu: {
    name: '寒毒',
    desc: '敌人中毒超过{m1}层时，冻伤层数上限提高{m2}；冰属性武器技能对其伤害提高{p5}，并追加其当前生命{p3}的毒属性伤害（不超过攻击的{p4}）。',
    icon: ['flake', 'poison'],
    params: [3, 2, 0.05, 2, 0.4],
  },
  SkillGongMingBingHuo: {
    name: '霜焰',
    desc: '敌人灼烧超过{m1}层时，冻伤层数上限提高{m2}，冰属性武器技能对其伤害提高{p3}。',
    icon: ['flake', 'fire'],
    params: [2, 2, 0.6],
  },
  SkillGongMingBingLei: {
    name: '极光',
    desc: '敌人感电超过{m1}层时，冻伤层数上限提高{m2}，冰属性武器技能对其伤害提高{p3}。',
    icon: ['flake', 'thunder'],
    params: [2, 2, 0.6],
  },
  SkillGongMingBingWu: {
    name: '坚冰',
    desc: '技能施加冻伤时有{p1}的概率再加1层；冰属性武器技能的伤害提高{p2}。',
    icon: ['flake', 'earth'],
    params: [0.5, 0.35],
  },
  SkillGongMingDuBing: {
    name: '蚀骨',
    desc: '敌人中毒超过{m1}层时，毒发有{p2}的概率附带1层冻伤；毒属性武器技能对其伤害提高{p4}，并施加{m3}层冻伤。',
    icon: ['venom', 'ice'],
    params: [3, 0.4, 2, 0.4],
  },
  SkillGongMingDuHuo: {
    name: '毒焰',
    desc: '敌人中毒超过{m1}层时，中毒伤害有{p2}的概率翻倍，燃爆伤害提高{p4}；毒属性武器技能对其施加{m3}层灼烧。',
    icon: ['venom', 'fire'],
    params: [3, 0.3, 2, 0.5],
  },
  SkillGongMingDuLei: {
    name: '瘴雷',
    desc: '敌人中毒超过{m1}层时，毒发有{p2}的概率引来{p3}攻击的雷击；毒属性武器技能对其伤害提高{p6}，首次命中时迸出{m4}枚电火花。',
    icon: ['venom', 'thunder'],
    params: [3, 0.3, 1, 4, 0.6, 0.4],
    preload: [`${RUNE}leiJi`, `${RUNE}dianHuoHuaGenerate`, `${RUNE}dianHuoHuaFly`],
  },
  SkillGongMingDuWu: {
    name: '毒刃',
    desc: '敌人中毒超过{m1}层时，中毒伤害提高{p2}，毒属性武器技能对其伤害提高{p3}。',
    icon: ['venom', 'earth'],
    params: [3, 0.4, 0.4],
  },
  SkillGongMingHuoBing: {
    name: '冷火',
    desc: '灼烧超过{m1}层的敌人每{m2}秒受到{p3}攻击的冰属性伤害；火属性武器技能对其伤害提高{p6}，并有{p4}的概率将其冻结{m5}秒。',
    icon: ['flame', 'ice'],
    params: [2, 1.5, 0.8, 0.3, 1.5, 0.4],
  },
  SkillGongMingHuoDu: {
    name: '焦毒',
    desc: '灼烧超过{m1}层的敌人每{m2}秒受到其当前生命{p3}的毒属性伤害（不超过攻击的{p4}），受到的燃爆伤害提高{p5}。',
    icon: ['flame', 'poison'],
    params: [2, 1.5, 0.04, 1.5, 0.5],
  },
  SkillGongMingHuoLei: {
    name: '雷火',
    desc: '灼烧超过{m1}层的敌人每{m2}秒遭到{p3}攻击的雷击，受到的火属性伤害提高{p4}。',
    icon: ['flame', 'thunder'],
    params: [2, 2, 1.2, 0.25],
    preload: [`${RUNE}leiJi`],
  },
  SkillGongMingHuoWu: {
    name: '熔岩',
    desc: '灼烧层数上限提高{m2}。火属性武器技能首次命中灼烧超过{m1}层的敌人时掀起火焰地波，造成{p3}攻击的伤害。',
    icon: ['flame', 'earth'],
    params: [1, 3, 2],
    preload: [`${ROLE}lieDiZhan_fire`],
  },
  SkillGongMingLeiBing: {
    name: '雷霜',
    desc: '敌人感电超过{m1}层时，雷击有{p2}的概率附带1层冻伤；雷属性武器技能对其伤害提高{p5}，并有{p3}的概率将其冻结{m4}秒。',
    icon: ['bolt', 'ice'],
    params: [2, 0.5, 0.3, 1.5, 0.4],
  },
  SkillGongMingLeiDu: {
    name: '电蚀',
    desc: '敌人感电超过{m1}层时，雷击附带{m5}层中毒；雷属性武器技能对其伤害提高{p4}，并追加其当前生命{p2}的毒属性伤害（不超过攻击的{p3}）。',
    icon: ['bolt', 'poison'],
    params: [2, 0.05, 2, 0.4, 2],
  },
  SkillGongMingLeiHuo: {
    name: '爆雷',
    desc: '敌人感电超过{m1}层时，雷击附带{m2}层灼烧；雷属性武器技能对其伤害提高{p4}，并施加{m3}层灼烧。',
    icon: ['bolt', 'fire'],
    params: [2, 1, 2, 0.4],
  },
  SkillGongMingLeiWu: {
    name: '震雷',
    desc: '感电的敌人受到的雷击伤害提高{p2}；感电超过{m1}层时，雷属性武器技能清空其韧性。',
    icon: ['bolt', 'earth'],
    params: [2, 0.4],
  },
  SkillGongMingWuBing: {
    name: '附霜',
    desc: '普攻带有冰属性；冰属性武器技能的伤害提高{p1}。',
    icon: ['sword', 'ice'],
    params: [0.3],
  },
  SkillGongMingWuDu: {
    name: '附毒',
    desc: '普攻带有毒属性；毒属性武器技能的伤害提高{p1}。',
    icon: ['sword', 'poison'],
    params: [0.3],
  },
  SkillGongMingWuHuo: {
    name: '附炎',
    desc: '普攻带有火属性；火属性武器技能的伤害提高{p1}。',
    icon: ['sword', 'fire'],
    params: [0.3],
  },
  SkillGongMingWuLei: {
    name: '附雷',
    desc: '普攻带有雷属性；雷属性武器技能的伤害提高{p1}。',
    icon: ['sword', 'thunder'],
    params: [0.3],
  },
};
