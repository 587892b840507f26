/*
 * Holds the texts, icons, numbers and art to load ahead for the skills of pets. Debuffs and a buff
 * come first, since later entries name them in their params to quote their effect. Then follow
 * groups of five upgrades, each group changing one combat move with fixed numbers. The closing
 * group are general traits whose numbers grow with a level and which mostly trade one gain for one
 * loss. The texts read params by position, so text and list have to change together.
 */
import type { SampleEntries } from '../SampleEntry';

/**
 * Puts the shared folder and prefix before each name and keeps their order: 'wyz_lei' becomes
 * '2d/animNode/prefab/517_wyz_lei'. The names must be given without the 517_ part, or it would
 * appear twice.
 */
const timed = (...names: string[]): string[] => names.map((name) => `2d/animNode/prefab/517_${name}`);

/**
 * Several lists start with a 0 that the text does not show, as in [0, 0.3] with {p2}. Dropping
 * that 0 would move the real value to the first place and leave {p2} pointing past the end. A
 * string such as 'DebuffKongJu' is the key of an entry in this table, here without a level at its
 * end because those entries have fixed numbers; rename both together.
 */
export const entries: SampleEntries = {
  DebuffBaiGuiYeXingReduceAttDef: {
    name: '鬼气缠身',
    desc: '受到的伤害提高{p1}，造成的伤害降低{p2}，持续{m3}秒。',
    icon: ['ghost', 'blood'],
    params: [0.1, 0.1, 5],
  },
  DebuffCuiRuo: {
    name: '脆弱',
    desc: '受到的伤害提高{p1}，持续{m2}秒。',
    icon: ['mark', 'blood'],
    params: [0.15, 5],
  },
  DebuffShenTou: {
    name: '渗透',
    desc: '受到的伤害提高{p1}，持续{m2}秒。',
    icon: ['blood', 'dark'],
    params: [0.15, 5],
  },
  DebuffKongJu: {
    name: '恐惧',
    desc: '每层使受到的伤害提高{p1}，最多{m3}层，持续{m2}秒。',
    icon: ['demon', 'dark'],
    params: [0.05, 5, 5, 0.3],
  },
  BuffJianShi: {
    name: '坚实',
    desc: '受到的伤害降低{p1}且不会被击倒，持续{m2}秒。',
    icon: ['shield', 'earth'],
    params: [0.2, 5],
  },

  SkillPetShengLongJi1: {
    name: '升龙·爆',
    desc: '升龙击命中时引发爆炸，对大范围敌人造成该次伤害的{p1}。',
    icon: ['flame', 'gold'],
    params: [0.5],
    preload: timed('slj_jichu_02', 'slj_ice_02', 'slj_lei_02'),
  },
  SkillPetShengLongJi2: {
    name: '升龙·破',
    desc: '升龙击及其爆炸直接击破敌人的韧性。',
    icon: ['brokenShield', 'blood'],
  },
  SkillPetShengLongJi3: {
    name: '升龙·强',
    desc: '升龙击的伤害提高{p2}。',
    icon: ['sword', 'gold'],
    params: [0, 0.3],
  },
  SkillPetShengLongJi4: {
    name: '升龙·怒',
    desc: '升龙击结束后恢复{p2}怒气。',
    icon: ['flame', 'blood'],
    params: [0, 0.2],
  },
  SkillPetShengLongJi5: {
    name: '升龙·连爆',
    desc: '爆炸留下法阵，{m2}秒内每{m1}秒再爆炸一次。',
    icon: ['mark', 'gold'],
    params: [0.5, 2],
    preload: timed('slj_jichu_01', 'slj_ice_01', 'slj_lei_01'),
  },

  SkillPetWuLianZhan1: { name: '无影·七连', desc: '无影五连斩多出两斩。', icon: ['swords', 'gold'] },
  SkillPetWuLianZhan2: {
    name: '无影·慑',
    desc: '每一斩叠一层恐惧：{d1}',
    icon: ['demon', 'dark'],
    params: ['DebuffKongJu'],
  },
  SkillPetWuLianZhan3: {
    name: '无影·强',
    desc: '无影五连斩的伤害提高{p2}。',
    icon: ['swords', 'blood'],
    params: [0, 0.25],
  },
  SkillPetWuLianZhan4: {
    name: '无影·叠浪',
    desc: '每一斩比上一斩多{p2}伤害加成。',
    icon: ['swords', 'earth'],
    params: [0, 0.1],
  },
  SkillPetWuLianZhan5: {
    name: '无影·爆',
    desc: '每一斩在首个目标身边引发爆炸，造成该次伤害的{p2}。',
    icon: ['flame', 'gold'],
    params: [0, 0.5],
    preload: timed('wyz_jichu', 'wyz_fire', 'wyz_lei'),
  },

  SkillPetGuiYingShan1: {
    name: '鬼影·爆',
    desc: '鬼影闪在落点引发爆炸，造成{p1}伤害。',
    icon: ['flame', 'dark'],
    params: [1.2],
    preload: timed('gys_jichu', 'gys_du', 'gys_fire'),
  },
  SkillPetGuiYingShan2: {
    name: '鬼影·蚀',
    desc: '鬼影闪使敌人{d1}',
    icon: ['mark', 'blood'],
    params: ['DebuffCuiRuo'],
  },
  SkillPetGuiYingShan3: {
    name: '鬼影·强',
    desc: '鬼影闪及其爆炸的伤害提高{p1}。',
    icon: ['crescent', 'gold'],
    params: [0.25],
  },
  SkillPetGuiYingShan4: {
    name: '鬼影·入魔',
    desc: '魔化期间，鬼影闪及其爆炸的伤害提高{p1}。',
    icon: ['demon', 'blood'],
    params: [0.5],
  },
  SkillPetGuiYingShan5: {
    name: '鬼影·分身',
    desc: '一道分身反向斩来，造成{p1}的鬼影闪伤害；起点也会爆炸。',
    icon: ['crescent', 'blood'],
    params: [0.6],
  },

  SkillPetLieDiZhan1: { name: '裂地·回潮', desc: '裂地斩的刀气会从远处折返一次。', icon: ['spikes', 'base'] },
  SkillPetLieDiZhan2: {
    name: '裂地·磐石',
    desc: '施放裂地斩时，{d1}',
    icon: ['shield', 'earth'],
    params: ['BuffJianShi'],
  },
  SkillPetLieDiZhan3: {
    name: '裂地·追击',
    desc: '裂地斩对倒地敌人的伤害提高{p2}。',
    icon: ['spikes', 'blood'],
    params: [0, 0.5],
  },
  SkillPetLieDiZhan4: {
    name: '裂地·强',
    desc: '裂地斩的伤害提高{p1}。',
    icon: ['spikes', 'gold'],
    params: [0.25],
  },
  SkillPetLieDiZhan5: {
    name: '裂地·地刺',
    desc: '刀气化为地刺，在前方连续爆发{m1}次。',
    icon: ['spikes', 'dark'],
    params: [3],
  },

  SkillPetBaiGuiYeXing1: {
    name: '百鬼·爆',
    desc: '鬼魂命中时爆炸，追加该次伤害的{p1}。',
    icon: ['flame', 'dark'],
    params: [0.3],
    preload: timed('bgyx_hit_jichu', 'bgyx_hit_du', 'bgyx_hit_lei'),
  },
  SkillPetBaiGuiYeXing2: {
    name: '百鬼·缠身',
    desc: '鬼魂使敌人{d1}',
    icon: ['ghost', 'blood'],
    params: ['DebuffBaiGuiYeXingReduceAttDef'],
  },
  SkillPetBaiGuiYeXing3: {
    name: '百鬼·长夜',
    desc: '百鬼夜行的持续时间延长{p1}。',
    icon: ['crescent', 'base'],
    params: [0.3],
  },
  SkillPetBaiGuiYeXing4: {
    name: '百鬼·强',
    desc: '鬼魂的伤害提高{p1}。',
    icon: ['ghost', 'gold'],
    params: [0.25],
  },
  SkillPetBaiGuiYeXing5: {
    name: '百鬼·招魂伞',
    desc: '撑开招魂伞：鬼魂的数量增加{p1}，速度提高{p2}。',
    icon: ['skull', 'dark'],
    params: [0.5, 0.3],
    preload: timed('san_jichu', 'san_du', 'san_lei'),
  },

  SkillPetFuWenZhiLi1: {
    name: '符文·双刃',
    desc: '符文刃命中时追加一击，造成{p1}伤害。',
    icon: ['rune', 'base'],
    params: [0.2],
  },
  SkillPetFuWenZhiLi2: {
    name: '符文·渗透',
    desc: '符文刃使敌人{d1}',
    icon: ['blood', 'dark'],
    params: ['DebuffShenTou'],
  },
  SkillPetFuWenZhiLi3: {
    name: '符文·强',
    desc: '符文刃的伤害提高{p1}。',
    icon: ['rune', 'blood'],
    params: [0.3],
  },
  SkillPetFuWenZhiLi4: {
    name: '符文·激昂',
    desc: '施放符文之力后{m3}秒内，攻速提高{p1}，暴击伤害提高{p2}。',
    icon: ['bolt', 'gold'],
    params: [0.2, 0.3, 8],
  },
  SkillPetFuWenZhiLi5: {
    name: '符文·三刃',
    desc: '符文刃命中时再追加一击，造成{p1}伤害。',
    icon: ['rune', 'dark'],
    params: [0.35],
  },

  SkillPetChiHuan: {
    name: '迟缓',
    desc: '伤害提高{p1}，攻速降低{p2}。',
    icon: ['sword', 'earth'],
    // The gain is twice the price at any level: level 1 gives 10% damage for 5% attack speed,
    // level 3 gives 30% for 15%.
    params: (level) => [0.1 * level, 0.05 * level],
  },
  SkillPetCiKeBenNeng: {
    name: '刺客本能',
    desc: '闪避提高{p1}，攻速提高{p2}。',
    icon: ['eye', 'dark'],
    // Both values are gains, so unlike its neighbours this trait has no price to keep in balance.
    params: (level) => [0.02 * level, 0.05 * level],
  },
  SkillPetBaoJiZhuanHuan: {
    name: '暴击转换',
    desc: '暴击率超过一半后，每一点转为{p1}暴击伤害；超过满值后，每一点转为{p2}。',
    icon: ['mark', 'fire'],
    // The values count per point of critical chance, and points above full are worth twice those
    // between half and full. Read as two bands, a chance of 120% at level 1 gives 50 × 0.005 + 20
    // × 0.01 = 0.45 critical damage.
    params: (level) => [0.005 * level, 0.01 * level],
  },
  SkillPetJuRenShaShou: {
    name: '巨人杀手',
    desc: '对首领的伤害提高{p1}，对其他敌人的伤害降低{p2}。',
    icon: ['demon', 'gold'],
    // The loss against other enemies stays at 0.05 while the gain grows, so a higher level costs
    // nothing more.
    params: (level) => [0.1 * level, 0.05],
  },
  SkillPetXiaoGuiShaShou: {
    name: '小鬼杀手',
    desc: '对小怪和精英的伤害提高{p1}，对其他敌人的伤害降低{p2}。',
    icon: ['skull', 'gold'],
    // The counterpart of SkillPetJuRenShaShou with the same numbers: what one raises, the other
    // lowers, so at level 1 holding both sets a gain of 0.1 against a loss of 0.05 for bosses as
    // well as for lesser enemies.
    params: (level) => [0.1 * level, 0.05],
  },
  SkillPetYingHuaPiFu: {
    name: '硬化皮肤',
    desc: '受到的伤害降低{p1}，闪避降低{p2}。',
    icon: ['shield', 'base'],
    // The dodge lost is a fixed 0.02, and only the protection grows, by 0.05 a level.
    params: (level) => [0.05 * level, 0.02],
  },
  SkillPetYuanSuTiaoHe: {
    name: '元素调和',
    desc: '四种元素增伤都变为其中最高一种的{p1}。',
    icon: ['drop', 'gold'],
    // Level 2 is the break-even point for the highest element. With a highest bonus of 0.4, level
    // 1 sets all four to 0.36, which lowers the best one; level 2 sets them to 0.4 and level 3 to
    // 0.44.
    params: (level) => [0.8 + 0.1 * level],
  },
  SkillPetYuanSuZhuanJing: {
    name: '元素专精',
    desc: '最高的元素增伤再提高{p1}。',
    icon: ['flake', 'gold'],
    // This one favours a single element where SkillPetYuanSuTiaoHe evens out all four. The text
    // gives a plain rise of 0.05 a level, not a share of the bonus already there.
    params: (level) => [0.05 * level],
  },
};
