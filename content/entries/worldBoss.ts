/*
 * Describes the skills of the world boss, the fields that weaken the hero and the exposures to
 * each element. The table is first written without preloads; the exported one is then derived from
 * it, adding to each entry the threat resource and the effects listed for its id. Ids therefore
 * have to match the keys of `EFFECTS_OF_SKILLS` to the letter, including the case of the first
 * one.
 */
import { THREAT } from '../art/effects/monsters';
import { EFFECTS_OF_SKILLS } from '../art/effects/worldBoss';
import type { SampleEntries, SampleEntry, SkillIcon } from '../SampleEntry';

/** The first three parameters of every ice skill are its layers of frostbite, its chance to freeze, and the seconds. */
const FROST = '命中附加{m1}层冻伤，有{p2}几率冻结{m3}秒。';

/** How much more the boss takes of every element, and by how much an exposure raises that. */
export const WEAKNESS = 0.1;
/**
 * An addition in multiples of the base, not a new total: 0.1 grows by 3 times itself to 0.4.
 */
const EXPOSED = 3;

/**
 * Gives [3, 0.1, 0.4]. The text shows only the second and third, before and after; both follow
 * from the constants, so the sentence stays right when those change.
 */
const exposure = (element: string, icon: SkillIcon): SampleEntry => ({
  name: `${element}暴露`,
  desc: `首领额外受到的${element}伤害由{p2}增至{p3}。`,
  icon,
  params: [EXPOSED, WEAKNESS, WEAKNESS * (1 + EXPOSED)],
});

/**
 * Texts that end in `FROST` use up the first three numbers, so their damage starts at {p4}. In
 * SkillWBossBingDao, [1, 0.15, 1, 1.5, 60] reads as 1 layer, a 15% chance, 1 second and 1.5 times
 * damage.
 */
const ENTRIES: SampleEntries = {
  SkillWBossBingDao: {
    name: '冰刀',
    desc: `挥出冰刃，造成{p4}伤害。${FROST}`,
    icon: ['crescent', 'ice'],
    CD: 9,
    firstCD: 3,
    params: [1, 0.15, 1, 1.5, 60],
  },
  SkillWBossBingTu: {
    name: '冰突',
    desc: `唤出一排冰刺，造成{p4}伤害。${FROST}`,
    icon: ['spikes', 'ice'],
    CD: 15,
    firstCD: 11,
    params: [2, 0.2, 1, 1.8, 60],
  },
  SkillWBossBingBao: {
    name: '冰爆',
    desc: `两次震裂四周的冰面，造成{p4}与{p5}伤害。${FROST}`,
    icon: ['flake', 'ice'],
    CD: 22,
    firstCD: 20,
    params: [1, 0.2, 1.5, 1.2, 2, 80],
  },
  SkillWBossSanLianJi: {
    name: '三连击',
    desc: `连斩三次，造成{p4}、{p5}与{p6}伤害。${FROST}`,
    icon: ['swords', 'ice'],
    CD: 17,
    firstCD: 15,
    params: [1, 0.05, 1, 0.8, 0.8, 1.6],
  },
  SkillWBossHanBingPao: {
    name: '寒冰炮',
    desc: `蓄力后喷吐寒流{m5}秒，每{m6}秒造成{p4}伤害。${FROST}`,
    icon: ['waves', 'ice'],
    CD: 19,
    firstCD: 6,
    params: [1, 0.05, 1, 0.4, 2, 0.5, 60],
  },
  SkillWBossAtk2: { name: '狱火', desc: '狂暴后不再近身，从远处掷出寒焰火球。', icon: ['flame', 'ice'] },

  skillWBossKuangBao: {
    name: '狂暴',
    desc: '战斗越久，攻势越急；狂暴后免疫控制。',
    icon: ['demon', 'blood'],
    CD: 10,
  },
  skillWBossFuMo: {
    name: '附魔',
    desc: '首领的攻击有{p1}几率附加其属性的异常状态。',
    icon: ['rune', 'ice'],
    params: [0.3],
  },
  skillWBossLingDun: {
    name: '灵盾',
    desc: '首领每隔一段时间获得灵盾，抵挡{m1}次伤害。',
    icon: ['shield', 'base'],
    CD: 12,
    params: [3],
  },
  skillWBossPoJia: {
    name: '破甲',
    desc: '首领攻击持有护盾的目标时，伤害提高{p1}。',
    icon: ['brokenShield', 'blood'],
    params: [0.3],
  },
  skillWBossShengTi: {
    name: '圣体',
    desc: '首领每隔一段时间驱散身上的所有负面状态。',
    icon: ['wings', 'gold'],
    CD: 15,
    firstCD: 15,
  },

  skillWBossRuanGuLingYu: {
    name: '软骨领域',
    desc: '英雄的暴击率降低{p1}，暴击伤害降低{p2}。',
    icon: ['skull', 'dark'],
    params: [0.3, 0.3],
  },
  skillWBossShanShenLingYu: {
    name: '散神领域',
    desc: '英雄获得的怒气降低{p1}。',
    icon: ['ghost', 'dark'],
    params: [0.3],
  },
  skillWBossShiXinLingYu: {
    name: '蚀心领域',
    desc: '英雄的法力恢复降低{p1}，道具消耗提高{p2}。',
    icon: ['heart', 'dark'],
    params: [0.3, 0.2],
  },
  skillWBossHuanShuLingYu: {
    name: '缓速领域',
    desc: '英雄的移速降低{p1}，攻速降低{p2}，闪避降低{p3}。',
    icon: ['lock', 'dark'],
    params: [0.2, 0.1, 0.3],
  },

  skillBaoLuBing: exposure('冰霜', ['mark', 'ice']),
  skillBaoLuDu: exposure('毒素', ['mark', 'poison']),
  skillBaoLuHuo: exposure('火焰', ['mark', 'fire']),
  skillBaoLuLei: exposure('雷电', ['mark', 'thunder']),
};

/**
 * Builds new objects and leaves the table above as it was. As `preload` follows the spread, it
 * would replace one written in an entry. An id without effects falls back to an empty object and
 * gets the threat resource alone.
 */
export const entries: SampleEntries = Object.fromEntries(
  Object.entries(ENTRIES).map(([id, entry]) => [
    id,
    { ...entry, preload: [THREAT, ...Object.keys(EFFECTS_OF_SKILLS[id] ?? {})] },
  ]),
);
