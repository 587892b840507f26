/*
 * Holds the texts, icons, numbers and art to load ahead for a set of dragon skills, their talents
 * and one debuff. Each entry is looked up by its id, and its desc points into its own params by
 * position, counting from one. Params are either a fixed list or a function that works the list
 * out from a level. The talents build on the skills above them, so their numbers have to be read
 * together.
 */
import { TIMED } from '../art/EffectPlan';
import type { SampleEntries } from '../SampleEntry';

/**
 * The params string 'DebuffLongWei1' is the id DebuffLongWei with a level added, so renaming that
 * key means changing the string too.
 */
export const entries: SampleEntries = {
  DebuffLongWei: { name: '龙威', desc: '受到的伤害提高{p1}。', params: [0.15], icon: ['dragon', 'blood'] },
  skillWuHunLongXi: {
    name: '龙息',
    desc: '普通攻击积攒龙魂，满{m1}层可龙魂附身：{m3}秒内普通攻击附带火焰，火焰伤害提高{p2}。结束时施展神龙之罚，对一片敌人造成期间总伤害{p4}的伤害。',
    params: [25, 0.3, 8, 0.4],
    icon: ['dragon', 'fire'],
    preload: [
      'game/effWuHun/longHunIdle',
      'game/effWuHun/longHun',
      ...['05', '06', '07'].map((end) => `${TIMED}skill_sl_${end}`),
    ],
  },
  skillWuHunLongXiSuo1: {
    name: '逆鳞',
    desc: '龙魂附身时每损失1%生命，随后的神龙之罚伤害提高{p2}，最多{p3}；它每命中一次，回复{p4}生命。',
    params: [100, 0.02, 0.5, 0.01],
    icon: ['heart', 'fire'],
  },
  skillWuHunLongXiSuo2: {
    name: '龙吟',
    desc: '龙魂附身时施放武器技能，会使所有敌人陷入龙威：{d1}',
    params: ['DebuffLongWei1'],
    icon: ['dragon', 'gold'],
    CD: 8,
    preload: [`${TIMED}skill_lx_01`, `${TIMED}skill_lx_02`],
  },
  skillWuHunLongXiSuo3: {
    name: '双龙',
    desc: '龙魂附身后的神龙之罚有{p1}的几率再施展一次，造成{p2}的伤害。',
    params: [0.4, 0.6],
    icon: ['dragon', 'dark'],
  },
  skillWuHunLongXiSuo4: {
    name: '龙鳞',
    desc: '每层龙魂使造成的伤害提高{p1}，受到的伤害降低{p2}。',
    params: [0.01, 0.008],
    icon: ['shield', 'fire'],
  },
  skillWuHunLongXiSuo5: {
    name: '龙睛',
    desc: '神龙之罚必定暴击，暴击倍率为{p1}加上暴击伤害的{p2}。',
    params: [1.5, 0.5],
    icon: ['eye', 'fire'],
  },
  skillWuHunLongXiTalent1: {
    name: '龙魂不散',
    desc: '龙鳞始终按{m1}层龙魂生效。',
    // Level 1 gives 25, the same as the full count of skillWuHunLongXi. With the 0.01 and 0.008 of
    // skillWuHunLongXiSuo4 that is 25% more damage dealt and 20% less taken; level 2 counts 28
    // layers.
    params: (level) => [22 + 3 * level],
    icon: ['shield', 'gold'],
  },
  skillWuHunLongXiTalent2: {
    name: '威压',
    desc: '龙威使首领受到的伤害再提高{p1}。',
    params: (level) => [0.02 * level],
    icon: ['demon', 'fire'],
  },
  skillWuHunLongXiTalent3: {
    name: '烈焰',
    desc: '龙魂附身时，火焰伤害再提高{p1}。',
    params: (level) => [0.05 * level],
    icon: ['flame', 'fire'],
  },
  skillWuHunLongXiTalent4: {
    name: '毒息',
    desc: '龙魂附身时，毒素伤害提高{p1}。',
    params: (level) => [0.05 * level],
    icon: ['venom', 'poison'],
  },
  skillWuHunLongXiTalent5: {
    name: '龙技',
    desc: '龙魂附身后的神龙之罚同时视为技能伤害。',
    icon: ['sword', 'fire'],
  },
  skillWuHunLongXiTalent6: {
    name: '聚魂',
    desc: '普通攻击有{p1}的几率额外积攒1层龙魂。',
    params: (level) => [0.1 * level],
    icon: ['ghost', 'fire'],
  },
  skillWuHunLongXiTalent7: {
    name: '逆鳞·怒',
    desc: '逆鳞改为每损失1%生命提高{p1}伤害，最多{p2}，每次命中回复{p3}生命。',
    // These three replace the 0.02, 0.5 and 0.01 of skillWuHunLongXiSuo1 and do not add to them.
    // Level 1 gives 0.022, 0.75 and 0.012.
    params: (level) => [0.02 + 0.002 * level, 0.5 + 0.25 * level, 0.01 + 0.002 * level],
    icon: ['heart', 'gold'],
  },
  skillWuHunLongXiTalent8: {
    name: '焚野',
    desc: '神龙之罚使敌人叠加{m1}层灼烧。',
    params: (level) => [level],
    icon: ['flame', 'blood'],
  },
  skillWuHunLongXiTalent9: {
    name: '龙毒',
    desc: '陷入龙威的敌人受到的中毒伤害提高{p1}。',
    params: (level) => [0.1 * level],
    icon: ['skull', 'poison'],
  },
  skillWuHunLongXiTalent10: {
    name: '潜龙',
    desc: '龙魂攒满时施展一次神龙之罚，造成积攒期间总伤害{p1}的伤害。',
    params: (level) => [0.05 * level],
    icon: ['dragon', 'base'],
  },
  skillWuHunLongXiTalent11: {
    name: '屠王',
    desc: '首领登场后，每{m1}次神龙之罚追加一次，造成{p2}的伤害。',
    // The count of 3 stays fixed; only the share grows, from 0.5 at level 1.
    params: (level) => [3, 0.25 + 0.25 * level],
    icon: ['mark', 'fire'],
  },
  skillWuHunLongXiTalent12: {
    name: '毒龙',
    desc: '神龙之罚每次命中都追加一次等量的毒素伤害。',
    icon: ['dragon', 'poison'],
  },
};
