/*
 * Holds the texts, icons, numbers and art to load ahead for usable props, with the debuffs of
 * standing clouds and storms listed first. A prop's numbers are worked out from its star, and
 * usually just one or two of them grow while durations and side effects stay fixed. The texts read
 * them by position, so sizes and multipliers that players never see still hold their places in the
 * list. Some fixed values repeat those of the debuffs and should be changed together with them.
 */
import { MONSTER, PROP, TIMED } from '../art/EffectPlan';
import type { SampleEntries } from '../SampleEntry';

/**
 * Builds four paths for a prop drawn in parts. The empty first part yields the plain name, so
 * 'prop14' gives prop14, prop14_front, prop14_back and prop14_bottom, each behind PROP.
 */
const planted = (name: string): string[] =>
  ['', '_front', '_back', '_bottom'].map((part) => PROP + name + part);

/** A prop's level is its star. The last parameters of most are what strengthening multiplies by. */
export const entries: SampleEntries = {
  DebuffAcidSlow: {
    name: '酸液减速',
    desc: '身处酸液之中，移动速度降低{p1}。',
    icon: ['venom', 'poison'],
    params: [0.3, -1],
  },
  DebuffSmokeInjuredIncrease: {
    name: '烟雾易伤',
    desc: '身处烟雾之中，受到的伤害提高{p1}。',
    icon: ['eye', 'dark'],
    params: [0.1, -1],
  },
  DebuffFengBaoInjuredIncrease: {
    name: '风暴易伤',
    desc: '身处风暴之中，受到的伤害提高{p1}。',
    icon: ['mark', 'base'],
    params: [0.1, -1],
  },
  DebuffFengBaoReduceSpeed: {
    name: '风暴减速',
    desc: '身处风暴之中，移动速度降低{p1}。',
    icon: ['lock', 'base'],
    params: [0.3, -1],
  },
  DebuffFengBaoReduceRapid: {
    name: '风暴迟缓',
    desc: '身处风暴之中，攻击速度降低{p1}。',
    icon: ['swords', 'base'],
    params: [0.2, -1],
  },

  PropXuePing: {
    name: '血瓶',
    desc: '立即恢复{p1}生命，之后{m3}秒内每秒恢复{p2}。溢出治疗的{p4}转为护盾。',
    icon: ['heart', 'blood'],
    preload: [`${PROP}prop1`],
    // One star restores 0.36 at once and 5 × 0.01 over time, about 0.41 of life in all.
    params: (star) => [0.35 + 0.01 * star, 0.01, 5, 0.25, 1.5],
  },
  PropYingJiPingZhang: {
    name: '应急屏障',
    desc: '获得相当于{p1}生命的护盾，{m3}秒内受到的伤害降低{p4}。',
    icon: ['shield', 'gold'],
    preload: [`${PROP}prop2`],
    // Only the shield grows, from 0.105 at one star; the 0 holds the second place so that {m3} and
    // {p4} keep their meaning.
    params: (star) => [0.1 + 0.005 * star, 0, 2.5, 0.8, 1.5],
  },
  PropLanPing: {
    name: '蓝瓶',
    desc: '立即恢复{p1}法力，之后{m3}秒内每秒恢复{p2}。下一个道具的消耗降低{p4}。',
    icon: ['drop', 'base'],
    preload: [`${PROP}prop3`],
    params: (star) => [0.2 + 0.01 * star, 0.01, 5, 0.1, 1.5],
  },
  PropRongYanMoPing: {
    name: '熔岩魔瓶',
    desc: '炸开造成{p3}火焰伤害并附加{m6}层灼烧，留下燃烧{m5}秒的地面，每次造成{p4}伤害。',
    icon: ['flame', 'fire'],
    preload: [`${PROP}prop4`, `${TIMED}daoju_huo`],
    params: (star) => [140, 120, 5 + 0.2 * star, 0.6, 5, 2, 0.3, 1.5, 1.2, 1.2],
  },
  PropDuBaoGuoShi: {
    name: '毒爆果实',
    desc: '炸开造成{p3}毒素伤害并附加{m7}层中毒，留下持续{m5}秒的酸液，使敌人减速{p6}，每次造成{p4}伤害。',
    icon: ['skull', 'poison'],
    preload: [`${PROP}prop6`, `${TIMED}daoju_du`],
    // The slow of 0.3 takes the sixth place, so the poison layers are read from {m7}, while the
    // otherwise similar PropRongYanMoPing has its layers at {m6}. The same 0.3 stands in
    // DebuffAcidSlow.
    params: (star) => [140, 120, 1.8 + 0.1 * star, 0.25, 5, 0.3, 2, 0.3, 1.5, 1.2, 1.2],
  },
  PropLeiZhouFu: {
    name: '雷咒符',
    desc: '造成{p2}雷电伤害，有{p3}几率眩晕{m4}秒；每层感电使眩晕延长{m5}秒。',
    icon: ['bolt', 'thunder'],
    preload: [`${TIMED}daoju_lei`],
    // With five layers of shock the stun lasts 1 + 5 × 0.1 = 1.5 seconds.
    params: (star) => [160, 2 + 0.1 * star, 0.5, 1, 0.1, 1.5, 1.2],
  },
  PropYanWuDan: {
    name: '烟雾弹',
    desc: '放出持续{m2}秒的烟雾，每秒恢复已损生命的{p4}。烟雾中的敌人受到的伤害提高{p3}，自己则有{p6}几率闪避。',
    icon: ['eye', 'dark'],
    preload: [`${MONSTER}517_daoju_yanwudan`],
    params: (star) => [160, 5, 0.1 + 0.005 * star, 0.03, 0, 0.3, 1.2, 1.5],
  },
  PropGuiShenYin: {
    name: '鬼神引',
    desc: '将{p7}当前生命化为护盾，{m3}秒内伤害提高{p1}、暴击率提高{p4}、暴击伤害提高{p5}，但每秒失去{p2}当前生命。生命越少，伤害越高。',
    icon: ['demon', 'dark'],
    preload: [`${PROP}prop9`],
    // Both the price and the drain are shares of current life, so each loss is smaller than the
    // one before.
    params: (star) => [0.2 + 0.01 * star, 0.02, 6, 0.1, 0.2, 0.002, 0.1, 0.01, 1.5],
  },
  PropBingShuangShouHuHaoJiao: {
    name: '冰霜守护号角',
    desc: '{m4}秒内每秒获得{p1}生命的护盾，并对四周造成{p3}冰霜伤害；最后一次造成{p5}伤害并附加{m6}层冻伤。',
    icon: ['shield', 'ice'],
    preload: [`${TIMED}dj_11`],
    // At one star the shields add up to 5 × 0.052, or 26% of life, if none is used up. The last
    // blow has its own factor, 2.1 against 0.85.
    params: (star) => [0.05 + 0.002 * star, 220, 0.8 + 0.05 * star, 5, 2 + 0.1 * star, 2, 0.2, 1.5, 1.5],
  },
  PropZuZhouWaWa: {
    name: '诅咒娃娃',
    desc: '娃娃吸引附近的敌人，{m2}秒后或承受{m3}次攻击（强敌一次抵数次）后爆炸，造成{p4}伤害。每场战斗替你抵挡一次死亡，并恢复{p6}生命。',
    icon: ['ghost', 'dark'],
    preload: [`${PROP}prop10`, `${PROP}propGanTanHao`],
    params: (star) => [300, 6, 8, 2 + 0.1 * star, 160, 0.2, 1.2, 1.5, 1.5],
  },
  PropHuiSuHuaiBiao: {
    name: '回溯怀表',
    desc: '恢复{p1}生命（刚受的伤越重，恢复越多），回到片刻之前的位置，并在原地造成{p3}伤害；随后{m7}秒内闪避提高{p5}、攻速提高{p6}。每场战斗抵挡一次死亡，并恢复{p8}生命。',
    icon: ['rune', 'ice'],
    preload: [`${PROP}prop12`],
    params: (star) => [0.1 + 0.005 * star, 220, 2 + 0.1 * star, 0.005, 0.15, 0.25, 4, 0.25, 1.5, 1.5],
  },
  PropHanShuangDiShi: {
    name: '寒霜砥石',
    desc: '{m1}秒内普攻与技能附带冰霜，冰霜伤害提高{p2}，并有{p4}几率附加冻伤。强化对它无效。',
    icon: ['sword', 'ice'],
    preload: [`${PROP}prop16`],
    // The closing values of 1 fit the text, which says strengthening has no effect: multiplying by
    // 1 changes nothing.
    params: (star) => [6, 0.2 + 0.01 * star, 1, 0.3, 1, 1],
  },
  PropHuanXingYaoShui: {
    name: '幻形药水',
    desc: '把敌人变成小动物{m2}秒，变得越多，恢复的法力越多。每击败一只恢复{p3}生命。',
    icon: ['sparks', 'dark'],
    preload: [`${PROP}prop13`, `${PROP}prop13_pig`, `${PROP}prop13_sheep`],
    params: (star) => [180, 3 + 0.1 * star, 0.05, 1, 1.3],
  },
  PropZhiYuTuTeng: {
    name: '治愈图腾',
    desc: '图腾持续{m4}秒。身在其中时每秒恢复已损生命的{p2}与已损法力的{p3}，怒气上限降低{p5}，技能伤害提高{p6}，恢复效果提高{p7}。',
    icon: ['heart', 'poison'],
    preload: planted('prop14'),
    params: (star) => [200, 0.05, 0.05, 6, 0.1, 0.1 + 0.01 * star, 0.1, 1.2, 1.5],
  },
  PropFengBaoQiZhi: {
    name: '风暴旗帜',
    desc: '旗帜持续{m3}秒。其中的敌人受到的伤害至少提高{p2}，移速降低{p4}，攻速降低{p5}；自己在其中受到的伤害降低{p6}。',
    icon: ['storm', 'base'],
    preload: planted('prop15'),
    // The values 0.1, 0.3 and 0.2 match the three storm debuffs at the top. Only the user's own
    // protection grows with the star, from 0.16.
    params: (star) => [260, 0.1, 8, 0.3, 0.2, 0.15 + 0.01 * star, 0, 1.2, 1.5],
  },
  PropKongBaiShuYe: {
    name: '空白书页',
    desc: '再次使用上一个道具（星级不高于书页），其伤害提高{p1}，恢复提高{p2}。',
    icon: ['rune', 'gold'],
    // Both bonuses come from the page's own star, not that of the repeated prop: five stars add
    // 10% to damage and to healing.
    params: (star) => [0.02 * star, 0.02 * star],
  },
};
