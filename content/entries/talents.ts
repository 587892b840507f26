/*
 * Holds the texts, icons, numbers and preloaded resources of the talents, keyed by skill id. The
 * numbers are fixed lists, as nothing here depends on a level. Several talents build on another
 * one, so their numbers must be read together.
 */
import type { SampleEntries } from '../SampleEntry';

/**
 * A folder, closed by its slash: with `juHe` it makes `game/effRoleAtk/juHe`.
 */
const EFFECT = 'game/effRoleAtk/';
/**
 * Ends inside a file name, not at a folder, so the rest is joined without a slash: `buff_kb_top`
 * becomes `2d/animNode/prefab/517_buff_kb_top`.
 */
const TIMED = '2d/animNode/prefab/517_';

/**
 * Going by the texts, SkillTalentQiRenJingTong lifts the 4 layers of SkillTalentQiRen to 6.
 * SkillTalentLenJing takes 1 second for each of up to 5 layers off the 12 seconds of
 * SkillTalentShiPo, leaving 7, and with SkillTalentChuBei those 5 layers add 0.25 to rage gained.
 * A change to one number thus shifts its partners. Numbers without a gap, like the leading three
 * of SkillTalentJuHeZhan, still hold the place of {p4}.
 */
export const entries: SampleEntries = {
  SkillTalentQiRen: {
    name: '气刃',
    desc: '居合斩与双刀流积攒气刃，最多{m1}层。气刃越多，造成的伤害越高。',
    icon: ['sword', 'gold'],
    params: [4],
  },
  SkillTalentQiRenJingTong: {
    name: '气刃精通',
    desc: '每次多获得{m1}层气刃，上限提高{m2}层。',
    icon: ['rise', 'gold'],
    params: [1, 2],
  },
  SkillTalentWuQiJingTong: {
    name: '武魂解放',
    desc: '怒气已满且气刃足够时，自动施放武器技能。',
    icon: ['sword', 'earth'],
  },
  SkillTalentJuHeZhan: {
    name: '居合斩',
    desc: '怒气满时蓄力突进，对沿途的敌人造成{p4}伤害，突进时无敌。',
    icon: ['sword', 'base'],
    params: [30, 30, 30, 3, 20, 400, 300],
    preload: [`${EFFECT}juHe`],
  },
  SkillTalentShuangDaoLiu: {
    name: '双刀流',
    desc: '怒气满时双刀横斩，造成{p4}伤害，此后改用双刀。每次施放使攻速提高{p5}，最多{m6}层。',
    icon: ['swords', 'blood'],
    params: [30, 30, 30, 2.4, 0.05, 5, 20],
    preload: [`${EFFECT}shuangDao`, `${EFFECT}role_atk_s_d`],
  },
  SkillTalentMoHua: {
    name: '魔化',
    desc: '斩击与武器技能积攒魔化值，攒满后魔化{m2}秒，伤害提高{p1}。',
    icon: ['demon', 'dark'],
    params: [0.3, 10],
    preload: [`${TIMED}moyan_red`],
  },
  SkillTalentShenSheng: {
    name: '神圣',
    desc: '怒气获取提高{p1}。魔化时立即恢复{p2}怒气，期间怒气获取再提高{p3}，斩击与武器技能的伤害提高{p4}。',
    icon: ['wings', 'base'],
    params: [0.2, 0.3, 0.2, 0.2],
    preload: [`${TIMED}moyan_blue`],
  },
  SkillTalentXiuLuo: {
    name: '修罗',
    desc: '普攻有{p1}的概率恢复{p2}的已损失生命。魔化时立即恢复{p3}的已损失生命，期间每损失1%生命，伤害提高{p4}，受到的伤害降低{p5}，攻速提高{p6}。',
    icon: ['demon', 'blood'],
    params: [0.1, 0.05, 0.2, 0.008, 0.005, 0.005],
    preload: [`${TIMED}moyan_purple`],
  },
  SkillTalentShiPo: {
    name: '识破',
    desc: '化解一次控制、击倒、致命一击或超过{p4}生命上限的伤害，并反击造成{p5}伤害。冷却{m6}秒。',
    icon: ['eye', 'gold'],
    params: [40, 40, 60, 0.2, 3, 12, 120],
    preload: [`${EFFECT}shiPo`, `${EFFECT}shiPo_s`],
  },
  SkillTalentLenJing: {
    name: '冷静',
    desc: '每次识破获得一层冷静，每层使识破的冷却缩短{m1}秒，最多{m2}层。',
    icon: ['drop', 'base'],
    params: [1, 5],
  },
  SkillTalentChuBei: {
    name: '储备',
    desc: '每层冷静使怒气获取提高{p1}。',
    icon: ['shield', 'gold'],
    params: [0.05],
  },
  SkillTalentHuiNu: {
    name: '回怒',
    desc: '识破后恢复{m1}点怒气。',
    icon: ['flame', 'gold'],
    params: [20],
  },
  SkillTalentYiNu: {
    name: '抑怒',
    desc: '识破后{m2}秒内怒气上限降低{p1}，斩击来得更快。',
    icon: ['flame', 'earth'],
    params: [0.2, 8],
  },
  SkillTalentBuMieFenNu: {
    name: '不灭的愤怒',
    desc: '受到致命伤害时无敌{m1}秒，伤害提高{p2}，暴击率提高{p3}，暴击伤害提高{p4}。期间每击杀一名敌人，结束时恢复{p5}生命。冷却{m6}秒。',
    icon: ['heart', 'blood'],
    params: [4, 0.3, 0.2, 0.3, 0.2, 60],
    preload: [`${TIMED}buff_kb_bottom`, `${TIMED}buff_kb_top`],
  },
  SkillTalentEWaiYiJi: {
    name: '额外一击',
    desc: '普攻每命中{m1}次，追加一次攻击。',
    icon: ['swords', 'gold'],
    params: [5],
  },
};
