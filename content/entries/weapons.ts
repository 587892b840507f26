/*
 * Describes the weapon skills as data: a base form of each, followed by its elemental variants.
 * Base forms carry the numbers that grow with level, while variants have fixed lists for what
 * their element adds. Small helpers above the table turn the name of a look into the resource
 * paths to load ahead, so one argument switches a skill's whole set of pictures.
 */
import { range } from '../../src/config/enumerations';
import { ROLE } from '../art/EffectPlan';
import type { SampleEntries } from '../SampleEntry';

/**
 * Adds the underscore itself, so a stem comes without one: the stem `shengLongJi_ice` leads to
 * `shengLongJi_ice_1` and its successors behind the ROLE prefix.
 */
const numbered = (stem: string, count: number): string[] => range(1, count).map((n) => `${ROLE}${stem}_${n}`);
/**
 * Shared by the base forms of two skills whose texts both begin with a charge; their variants
 * don't list it.
 */
const CHARGE = `${ROLE}wuLianZhan_xuli`;
/**
 * The look stands before the number: `ice` gives `lieDiZhan_ice` and `lieDiZhan_ice_2`.
 */
const waves = (look: string): string[] => [`${ROLE}lieDiZhan_${look}`, `${ROLE}lieDiZhan_${look}_2`];
/**
 * The two stems differ in their first letter's case as well as in length. Keep both spellings,
 * since the paths are used as written.
 */
const ghosts = (look: string): string[] => [`${ROLE}baiGuiYeXing_${look}`, `${ROLE}BaiGui_${look}`];
/**
 * Three grades of one look, the grade coming last, as in `fuWenZhiLiBullet_ice_2` and
 * `fuWenZhiLiBullet_ice_3`.
 */
const bullets = (look: string): string[] =>
  ['', '_2', '_3'].map((grade) => `${ROLE}fuWenZhiLiBullet_${look}${grade}`);

/**
 * Every look passed to a helper has to exist as a resource under exactly that name; the lightning
 * look is `lei` for one skill and `thunder` for others.
 */
export const entries: SampleEntries = {
  SkillWeaponShengLongJi: {
    name: '升龙击',
    desc: '突进到敌人身前挥刀上挑，造成{p4}伤害。',
    icon: ['sword', 'base'],
    // Only the fourth number grows: 3.2 times the attack at level 1, 4 at level 5. The text shows
    // no other.
    params: (level) => [40, 40, 40, 3 + 0.2 * level, 420],
    preload: numbered('shengLongJi_base', 3),
  },
  SkillWeaponShengLongJiBing: {
    name: '升龙击·冰',
    desc: '升龙击造成冰霜伤害，并有{p1}概率冻结敌人{m2}秒。',
    icon: ['sword', 'ice'],
    params: [0.3, 2],
    preload: numbered('shengLongJi_ice', 3),
  },
  SkillWeaponShengLongJiLei: {
    name: '升龙击·雷',
    desc: '升龙击造成雷电伤害；若已习得雷击，收招后向附近敌人降下{m1}道雷击。',
    icon: ['sword', 'thunder'],
    params: [3, 300],
    preload: numbered('shengLongJi_lei', 3),
  },

  SkillWeaponWuYingWuLianZhan: {
    name: '无影五连斩',
    desc: '蓄力后在敌人间穿梭五次，每次造成{p4}伤害，期间不会受到伤害。',
    icon: ['swords', 'base'],
    // This factor is for one slash. Level 4 gives 1, so all five slashes come to 5.
    params: (level) => [15, 15, 15, 0.8 + 0.05 * level],
    preload: [CHARGE, ...numbered('wuLianZhan_base', 5)],
  },
  SkillWeaponWuYingWuLianZhanHuo: {
    name: '无影五连斩·火',
    desc: '每一斩造成火焰伤害，并附加{m1}层灼烧。',
    icon: ['swords', 'fire'],
    params: [1],
    preload: numbered('wuLianZhan_fire', 5),
  },
  SkillWeaponWuYingWuLianZhanLei: {
    name: '无影五连斩·雷',
    desc: '每一斩造成雷电伤害，并有{p1}概率附加一层感电。',
    icon: ['swords', 'thunder'],
    params: [0.5],
    preload: numbered('wuLianZhan_thunder', 5),
  },

  SkillWeaponGuiYingShan: {
    name: '鬼影闪',
    desc: '蓄力后闪身穿过敌人，对周围连斩三次，每次造成{p4}伤害。',
    icon: ['crescent', 'dark'],
    // Again for one hit: level 5 gives 1.6, or 4.8 over the three slashes.
    params: (level) => [20, 20, 20, 1.2 + 0.08 * level],
    preload: [CHARGE, `${ROLE}guiYingShan_base`],
  },
  SkillWeaponGuiYingShanDu: {
    name: '鬼影闪·毒',
    desc: '鬼影闪造成毒素伤害，并附加{m1}至{m2}层中毒。',
    icon: ['crescent', 'poison'],
    params: [1, 3],
    preload: [`${ROLE}guiYingShan_poison`],
  },
  SkillWeaponGuiYingShanHuo: {
    name: '鬼影闪·火',
    desc: '鬼影闪造成火焰伤害，并附加{m1}至{m2}层灼烧。',
    icon: ['crescent', 'fire'],
    params: [1, 3],
    preload: [`${ROLE}guiYingShan_fire`],
  },

  SkillWeaponLieDiZhan: {
    name: '裂地斩',
    desc: '劈开大地，刀气贴地远行，对沿途敌人造成{p4}伤害。',
    icon: ['spikes', 'earth'],
    // Level 5 gives 2.4 + 0.8 = 3.2.
    params: (level) => [30, 30, 40, 2.4 + 0.16 * level],
    preload: waves('base'),
  },
  SkillWeaponLieDiZhanBing: {
    name: '裂地斩·冰',
    desc: '裂地斩造成冰霜伤害，并有{p1}概率冻结敌人{m2}秒。',
    icon: ['spikes', 'ice'],
    params: [0.3, 2],
    preload: waves('ice'),
  },
  SkillWeaponLieDiZhanHuo: {
    name: '裂地斩·火',
    desc: '裂地斩造成火焰伤害，并附加{m1}层灼烧。',
    icon: ['spikes', 'fire'],
    params: [2],
    preload: waves('fire'),
  },

  SkillWeaponBaiGuiYeXing: {
    name: '百鬼夜行',
    desc: '{m4}秒内不断唤出鬼魂，最多同时{m2}只；每只追击敌人{m3}次，每次造成{p1}伤害。',
    icon: ['ghost', 'dark'],
    // Here the growing factor comes first, unlike the skills above. Level 5 gives 0.35 a strike,
    // so a ghost that lands its 3 strikes deals 1.05. The rest are 4 ghosts at once, 3 strikes and
    // 6 seconds.
    params: (level) => [0.25 + 0.02 * level, 4, 3, 6],
    preload: ghosts('base'),
  },
  SkillWeaponBaiGuiYeXingDu: {
    name: '百鬼夜行·毒',
    desc: '鬼魂造成毒素伤害，并有{p1}概率附加一层中毒。',
    icon: ['ghost', 'poison'],
    params: [0.3],
    preload: ghosts('poison'),
  },
  SkillWeaponBaiGuiYeXingLei: {
    name: '百鬼夜行·雷',
    desc: '鬼魂造成雷电伤害，并有{p1}概率生成一枚造成{p2}伤害的电火花。',
    icon: ['ghost', 'thunder'],
    params: [0.2, 0.8],
    preload: ghosts('thunder'),
  },

  SkillWeaponFuWenZhiLi: {
    name: '符文之力',
    desc: '{m1}秒内，普攻会射出穿透敌人的符文刃，造成{p2}伤害。',
    icon: ['rune', 'gold'],
    // The 8 seconds are fixed; level 10 gives 0.5 + 0.3 = 0.8 for a blade.
    params: (level) => [8, 0.5 + 0.03 * level],
    preload: [`${ROLE}fuWenZhiLiBuff`, ...bullets('base')],
  },
  SkillWeaponFuWenZhiLiBing: {
    name: '符文之力·冰',
    desc: '符文刃造成冰霜伤害，并有{p1}概率附加一层冻伤。',
    icon: ['rune', 'ice'],
    params: [0.3],
    preload: bullets('ice'),
  },
  SkillWeaponFuWenZhiLiDu: {
    name: '符文之力·毒',
    desc: '符文刃造成毒素伤害，并有{p1}概率附加一层中毒。',
    icon: ['rune', 'poison'],
    params: [0.3],
    preload: bullets('poison'),
  },
};
