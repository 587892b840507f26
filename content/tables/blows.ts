/*
 * Supplies the table rows that concern blows and damage: when in an attack's clip it strikes, with
 * which shape and how hard, and beside that the names of damage kinds and the figures for elements
 * and a few effects. `byHero` and `byMonster` wrap a list of strikes into a row, and `once` writes
 * the common list of a single strike. `blowTables` hands out the very `BLOWS` object that
 * `blowTimes` reads, so the times given to other code agree with the table.
 */
import { ABNORMAL_STATE, type HURT_TYPE } from '../../src/config/Const';
import type { COLLISION_DETECTION_DB_ID } from '../../src/config/ids/COLLISION_DETECTION_DB_ID';
import type { TableRows } from '../../src/config/tableDocument';
import type { Row } from '../../src/config/tables';

/**
 * Each entry is a time, a shape and a factor. The time is a part of the clip, 0.5 being its
 * middle, and the lists below run from early to late.
 */
type Windows = Row<'collision_detection_db'>['detectionProgress'];
type Blow = Partial<Row<'collision_detection_db'>>;

/**
 * The hero's blows are marked as hitting a group of enemies, those of monsters as hitting a single
 * target, the hero's side.
 */
const byHero = (detectionProgress: Windows): Blow => ({
  attackType: 'GROUP',
  detectionGroup: 'ENEMY',
  detectionProgress,
});
const byMonster = (detectionProgress: Windows): Blow => ({
  attackType: 'SINGLE',
  detectionGroup: 'ROLE',
  detectionProgress,
});
/** What a blow that shows itself beforehand is worth, in blows that do not. It is the one to answer with a card. */
const HEAVY = 4;
/**
 * Rounds to one decimal, which also removes the tails of floating-point products: 0.7 gives 28 /
 * 10 = 2.8, and 0.33 gives 13 / 10 = 1.3.
 */
export const heavy = (factor: number): number => Math.round(10 * HEAVY * factor) / 10;
/**
 * Without further arguments the blow falls halfway through the clip at plain strength.
 * `once('BOSS_1', 0.55, 1.2)` gives [[0.55, 'BOSS_1', 1.2]].
 */
const once = (shape: string, at = 0.5, factor = 1): Windows => [[at, shape, factor]];

/**
 * The key type makes the compiler demand a row for every id, so a new id needs its blow here.
 * `Blow` leaves all fields optional, yet each row must have `detectionProgress`, because
 * `blowTimes` relies on it. Factors of several strikes add up if all of them land:
 * `lian_xu_zhua_ji` has 2 + 2 + 2.8 = 6.8, the same as the 2.8 + 4 of `zuo_you_lian_chui`.
 */
const BLOWS: Readonly<Record<COLLISION_DETECTION_DB_ID, Blow>> = {
  normal_atk_1: byHero(once('ROLE_NORAML_1', 0.4)),
  normal_atk_2: byHero(once('ROLE_NORMAL_2', 0.4, 1.1)),
  normal_atk_3: byHero([
    [0.3, 'ROLE_NORMAL_3', 0.6],
    [0.6, 'ROLE_NORMAL_3', 0.7],
  ]),
  normal_atk_4: byHero(once('ROLE_NORMAL_4', 0.5, 1.8)),
  normal_atk_1_s: byHero(once('ROLE_NORAML_1', 0.35, 1.1)),
  normal_atk_2_s: byHero(once('ROLE_NORMAL_2', 0.35, 1.2)),
  normal_atk_3_s: byHero([
    [0.3, 'ROLE_NORMAL_3', 0.9],
    [0.6, 'ROLE_NORMAL_4', 1.2],
  ]),
  gui_ying_shan: byHero([
    [0.3, 'GUI_YING_SHAN', 1],
    [0.5, 'GUI_YING_SHAN', 1],
    [0.7, 'GUI_YING_SHAN', 1],
  ]),
  lie_di_zhan: byHero([
    [0.2, 'LIE_DI_ZHAN_1', 1],
    [0.5, 'LIE_DI_ZHAN_2', 1],
    [0.8, 'LIE_DI_ZHAN_3', 1],
  ]),
  lie_di_zhan_2: byHero(once('LIE_DI_ZHAN_DI_CI', 0.2)),
  sheng_long_ji: byHero(once('SHENG_LONG_JI')),

  monster2_atk: byMonster(once('MON_1')),
  monster3_atk: byMonster(once('MON_1')),
  monster4_atk: byMonster(once('MON_1')),
  monster5_atk: byMonster(once('MON_2')),
  monster6_atk: byMonster(once('MON_2')),
  monster8_atk: byMonster(once('MON_2')),
  monster9_atk: byMonster(once('MON_2')),
  monster10_atk: byMonster(once('MON_1')),
  monster11_atk: byMonster(once('MON_1')),
  monster12_atk: byMonster(once('MON_14')),
  monster13_atk: byMonster(once('MON_14')),
  monster14_atk: byMonster(once('MON_14')),
  monster15_atk: byMonster(once('MON_14')),
  monster16_atk: byMonster(once('MON_14')),
  s_monster1_atk: byMonster(once('ELITE_1', 0.58)),
  s_monster3_atk: byMonster(once('ELITE_1', 0.58)),
  s_monster4_atk: byMonster(once('ELITE_1', 0.58)),
  s_monster5_atk: byMonster(once('ELITE_1', 0.58)),
  s_monster6_atk: byMonster(once('ELITE_1', 0.58)),
  boss1_atk: byMonster(once('BOSS_1', 0.55, 1.2)),
  boss2_atk: byMonster(once('BOSS_2', 0.55, 1.2)),
  boss3_atk: byMonster(once('BOSS_1', 0.55, 1.2)),
  boss4_atk: byMonster(once('BOSS_1', 0.55, 1.2)),
  boss5_atk: byMonster(once('BOSS_1', 0.55, 1.2)),
  boss6_atk: byMonster(once('BOSS_1', 0.55, 1.2)),
  w_boss1_atk: byMonster(once('W_BOSS_1', 0.5, 1.2)),
  lian_xu_zhua_ji: byMonster([
    [0.42, 'S_MON_4_SKILL_2', heavy(0.5)],
    [0.61, 'S_MON_4_SKILL_2', heavy(0.5)],
    [0.8, 'S_MON_4_SKILL_2', heavy(0.7)],
  ]),
  zuo_you_lian_chui: byMonster([
    [0.54, 'S_MON_4_SKILL_2', heavy(0.7)],
    [0.84, 'S_MON_4_SKILL_2', heavy(1)],
  ]),
};

/** The parts of the attack's clip at which its blows fall. */
export const blowTimes = (id: string): number[] =>
  BLOWS[id as COLLISION_DETECTION_DB_ID].detectionProgress!.map(([time]) => time);

/** As the statistics of the damage test call them. */
const HURT_NAMES: Readonly<Record<HURT_TYPE, string>> = {
  HP_RESUME: '生命恢复',
  MP_RESUME: '法力恢复',
  NORMAL: '普攻',
  SKILL: '技能',
  DIRECT_DAMAGE: '直接伤害',
  CRITICAL: '暴击',
  POISON: '中毒',
  BURN: '灼烧',
  EXPLOSIVE: '燃爆',
  WAN_EXPLOSIVE: '万恶燃爆',
  ELECTRIC_SPARK: '电火花',
  LIGHTNING_HIT: '雷击',
  HONG_LEI: '轰雷',
  ZHONG_JI_LEI_BAO: '终极雷暴',
  BREAK_ICE: '碎冰',
  BAI_GUI: '百鬼夜行',
  BAI_GUI_EXPLOSION: '百鬼·爆',
  PET_WU_LIAN_ZHAN_EXPLOSION: '无影·爆',
  SHENG_LONG_JI: '升龙击',
  FU_WEN_ZHI_LI: '符文之力',
  LONG_XI: '龙息',
  YAO_ZHAN: '妖斩',
  YAO_ZHAN_MIE: '妖狐绯斩',
  SNAKE: '毒蛇召唤',
  FIRE_SKELETON: '火骷髅',
  GONG_MING_ICE: '冰之共鸣',
  GONG_MING_POISON: '毒之共鸣',
  GONG_MING_HUO: '火之共鸣',
  GONG_MING_LEI: '雷之共鸣',
  MOLY_BALL: '熔岩魔瓶',
  POISON_FRUIT: '毒爆果实',
  LIGHTNING_SPELL: '雷咒符',
  FREEZE_BALL: '极冻爆弹',
  PULSE: '冰霜守护号角',
  DOLL: '诅咒娃娃',
  HUAIBIAO: '回溯怀表',
  BACK: '反弹',
  THRON: '反伤',
  NORMAL_EFFECT: '普攻特效',
  PET_WU_LIAN_ZHAN5: '无影五连斩',
  LIGHTNING_ROD: '引雷针',
  SHIELD: '护盾',
  HP_STEAL: '吸血',
  PARRY: '闪避',
  MISS: '未命中',
  INVINCIBLE: '无敌',
};

/**
 * The outer keys are table names, the inner ones row ids. Names of damage kinds are wrapped as `{
 * name }` because a row has to be an object. Ids written as numbers become strings, and JavaScript
 * lists them in ascending order however they are written here.
 */
export const blowTables: TableRows = {
  collision_detection_db: BLOWS,
  hurt_type_db: Object.fromEntries(Object.entries(HURT_NAMES).map(([id, name]) => [id, { name }])),
  attack_attribute_db: {
    FIRE: { ratio: 0.2, abnormalState: ABNORMAL_STATE.BURN },
    POISON: { ratio: 0.2, abnormalState: ABNORMAL_STATE.POISONING },
    ICE: { ratio: 0.2, abnormalState: ABNORMAL_STATE.FROSTBITE },
    ELECTRIC: { ratio: 0.2, abnormalState: ABNORMAL_STATE.ELECTRIFY },
  },
  standard_abnormal_debuff_db: {
    BURN: { entryId: 'DebuffBurn' },
    POISONING: { entryId: 'DebuffPoisoning' },
    FROSTBITE: { entryId: 'DebuffFrostbite' },
    ELECTRIFY: { entryId: 'DebuffElectrify' },
    DU_SU_BIAO_JI: { entryId: 'DebuffDuSuBiaoJi' },
  },
  zu_zhou_wa_wa_hurt_count_db: {
    MONSTER: { count: 1 },
    ELITE: { count: 2 },
    BOSS: { count: 4 },
    WORLD_BOSS: { count: 5 },
  },
  huan_xing_recover_mp_db: {
    1: { recoverMpRatio: 0.05 },
    3: { recoverMpRatio: 0.15 },
    5: { recoverMpRatio: 0.3 },
  },
  /** Up to so many enemies share the storm: the fewer, the more each suffers. */
  feng_bao_qi_zhi_hurt_increase_db: {
    1: { hurtIncreaseRatio: 0.3 },
    3: { hurtIncreaseRatio: 0.2 },
    5: { hurtIncreaseRatio: 0.15 },
  },
};
