/*
 * Gives the demon blade's skill, its unlocks, talents and debuffs their texts, figures and icons.
 * The number in a placeholder is a place in `params`, counted from 1, so text and array must
 * change together. In these texts `p` goes with shares, `m` with plain counts and seconds, and `d`
 * with the name of another entry. Where the figures grow, `params` is a function of the level.
 */
import { TIMED } from '../art/EffectPlan';
import type { SampleEntries } from '../SampleEntry';

/**
 * Not every parameter appears in its text. `skillWuHunYaoDao` starts with a 1 that its text leaves
 * out, and removing it would shift 0.6 away from {p2} and 12 away from {m3}.
 */
export const entries: SampleEntries = {
  DebuffZhan: { name: '斩', desc: '受到的雷电伤害提高{p1}。', params: [0.1], icon: ['mark', 'blood'] },
  DebuffMie: {
    name: '灭',
    desc: '受到的雷电伤害提高{p1}，雷击再提高一次。',
    params: [0.2],
    icon: ['mark', 'dark'],
  },
  DebuffYaoZhan: { name: '妖斩', desc: '受到的伤害提高{p1}。', params: [0.1], icon: ['demonBlade', 'blood'] },
  DebuffYaoZhanAdd: {
    name: '刀痕',
    desc: '每层使受到的妖狐绯斩伤害提高{p1}，最多{m2}层。',
    // The share grows with the level while the cap stays at 5 layers: level 3 gives 0.06 a layer,
    // at most 0.3 in all.
    params: (level) => [0.02 * level, 5],
    icon: ['swords', 'blood'],
  },
  skillWuHunYaoDao: {
    name: '妖刀',
    desc: '唤出自行作战的妖刀，每次斩击造成{p2}的雷电伤害并留下斩印。每{m3}次斩击后时间凝滞，施展妖狐绯斩，对画面内所有敌人造成{p4}的雷电伤害。',
    params: [1, 0.6, 12, 2.5],
    icon: ['demonBlade', 'dark'],
    preload: [
      'game/effRoleAtk/YaoDao',
      'game/SkillYaoDaoBreak',
      '2d/animNode/mesh/posui',
      ...['', '_01', '_ci', '_hit_01', '_hit_02'].map((end) => `${TIMED}zhan${end}`),
    ],
  },
  skillWuHunYaoDaoSuo1: {
    name: '追斩',
    desc: '妖狐绯斩之后再对画面内所有敌人追斩一次，并将其击退。',
    params: [60],
    icon: ['swords', 'dark'],
  },
  skillWuHunYaoDaoSuo2: {
    name: '斩杀',
    desc: '斩击生命不高于{p2}的普通或精英敌人时，有{p1}的几率将其斩杀。',
    params: [0.5, 0.2],
    icon: ['skull', 'blood'],
  },
  skillWuHunYaoDaoSuo3: {
    name: '二之刃',
    desc: '妖狐绯斩追加一刀，造成首刀{p1}的伤害。',
    params: [0.5],
    icon: ['demonBlade', 'blood'],
  },
  skillWuHunYaoDaoSuo4: {
    name: '破势',
    desc: '妖狐绯斩击破普通和精英敌人的韧性，并使所有命中的敌人{d1}',
    params: ['DebuffYaoZhan'],
    icon: ['brokenShield', 'dark'],
  },
  skillWuHunYaoDaoSuo5: {
    name: '灭印',
    desc: '妖刀斩击{m2}次后，斩印变为更强的灭印：{d1}',
    params: ['DebuffMie', 15],
    icon: ['mark', 'dark'],
    preload: [`${TIMED}mie`],
  },
  skillWuHunYaoDaoTalent1: {
    name: '斩将',
    desc: '妖狐绯斩对精英和首领（世界首领除外）的伤害提高{p1}。',
    params: (level) => [0.1 * level],
    icon: ['demon', 'dark'],
  },
  skillWuHunYaoDaoTalent2: {
    name: '灭之刃',
    desc: '画面内有带灭印的敌人时，妖狐绯斩追加一刀，造成首刀{p1}的伤害。',
    // At level 3 the extra cut deals 0.3 of the first one, where `skillWuHunYaoDaoSuo3` has a
    // fixed 0.5.
    params: (level) => [0.1 * level],
    icon: ['demonBlade', 'fire'],
  },
  skillWuHunYaoDaoTalent3: {
    name: '雷鸣',
    desc: '妖狐绯斩命中后{m2}秒内，雷电伤害提高{p1}。',
    // Only the bonus grows; the second figure is the duration and stays at 8 seconds.
    params: (level) => [0.05 * level, 8],
    icon: ['bolt', 'dark'],
  },
  skillWuHunYaoDaoTalent4: {
    name: '嗜战',
    desc: '妖狐绯斩命中后{m2}秒内，怒气获取提高{p1}。',
    params: (level) => [0.1 * level, 8],
    icon: ['flame', 'dark'],
  },
  skillWuHunYaoDaoTalent5: {
    name: '雷之刃',
    desc: '武器为雷电属性时，妖狐绯斩追加一刀，造成首刀{p1}的伤害。',
    params: (level) => [0.1 * level],
    icon: ['demonBlade', 'thunder'],
  },
  skillWuHunYaoDaoTalent6: {
    name: '饮雷',
    desc: '解锁追斩后，斩击有{p1}的几率追斩目标。施展妖狐绯斩时回复{p2}的狂雷能量。',
    params: [0.15, 0.3],
    icon: ['drop', 'thunder'],
  },
  skillWuHunYaoDaoTalent7: {
    name: '引雷',
    desc: '拥有雷击时，妖狐绯斩及其后的追斩必定引发雷击，伤害随该次斩击提高，倍率为{p3}；妖狐绯斩引发轰雷的几率变为{m1}倍，终极雷暴的几率变为{m2}倍。',
    // The text uses the third figure first, so the order here follows the numbers and not the
    // sentence. Level 1 gives 1.2, 1.2 and 0.5, level 2 gives 1.4, 1.4 and 0.75.
    params: (level) => [1 + 0.2 * level, 1 + 0.2 * level, 0.25 + 0.25 * level],
    icon: ['bolt', 'blood'],
  },
  skillWuHunYaoDaoTalent8: {
    name: '缠电',
    desc: '妖狐绯斩使敌人叠加{m1}层感电，感电层数上限提高{m2}层。',
    // The cap rises twice as fast as the layers added: level 2 adds 2 and raises the cap by 4.
    params: (level) => [level, 2 * level],
    icon: ['rune', 'thunder'],
  },
  skillWuHunYaoDaoTalent9: {
    name: '雷威',
    desc: '妖狐绯斩命中后{m3}秒内，雷击伤害提高{p1}，轰雷伤害提高{p2}。',
    // With two bonuses the duration moves to third place, hence {m3} here and {m2} in the talents
    // with one.
    params: (level) => [0.1 * level, 0.1 * level, 8],
    icon: ['eye', 'thunder'],
  },
  skillWuHunYaoDaoTalent10: {
    name: '刀痕',
    desc: '妖狐绯斩的每一刀都留下一层刀痕：{d1}',
    // The level becomes part of the name, so level 2 refers to `DebuffYaoZhanAdd2`. Renaming
    // `DebuffYaoZhanAdd` above means changing this string too, which the compiler won't point out.
    params: (level) => [`DebuffYaoZhanAdd${level}`],
    icon: ['swords', 'blood'],
  },
  skillWuHunYaoDaoTalent11: {
    name: '剑之刃',
    desc: '觉醒4阶以上的剑客，妖狐绯斩追加一刀，造成首刀{p1}的伤害。',
    params: (level) => [0.1 * level],
    icon: ['demonBlade', 'gold'],
  },
  skillWuHunYaoDaoTalent12: {
    name: '人刀合一',
    desc: '觉醒4阶以上的剑客，施展妖狐绯斩时立即施放武器技能。',
    icon: ['sword', 'dark'],
  },
};
