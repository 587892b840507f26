/*
 * Supplies the hero's animation names, the strikes of the normal combo, the bonus for each qi ren
 * layer, the pet effects by element and the labels of the buffs. The combo is put together from
 * one set of defaults, and the result serves twice: as the attack table and as the source of
 * `HERO_BLOWS`, so the timing of blows follows the same animations and detection ids.
 */
import type { TableRows } from '../../src/config/tableDocument';
import type { Row } from '../../src/config/tables';
import type { Motions } from '../art/fighterClips';
import { blowTimes } from './blows';

type Step = Partial<Row<'role_normal_atk_db'>>;

/**
 * Defaults for all strikes. A change here reaches each strike that doesn't override the field:
 * `moveDis` is 60 for all but the fourth, which sets 100.
 */
const STEP: Step = {
  atkEff: 'game/effRoleAtk/role_atk_d',
  atkSound: 'atk_1',
  moveTimePeriod: [0, 4],
  moveDis: 60,
  stance: 10,
  balance: 8,
  toughness: 8,
  fuWenZhiLiScale1: [1, 1],
  fuWenZhiLiScale2: [1, -1],
};

/**
 * Spread order matters: the defaults come first, then the names made from `n`, then `step`, which
 * wins. So the fourth strike plays `atk4` but keeps the sound `atk_3` that it passes in.
 */
const one = (n: number, step: Step = {}): Step => ({
  ...STEP,
  anim: `atk${n}`,
  atkEffAnim: `atk${n}`,
  detectionId: `normal_atk_${n}`,
  atkCount: n,
  ...step,
});
/**
 * Starts from the one-blade strike and replaces what differs. `atkEffAnim` and `atkCount` carry
 * over, so `two(2)` plays `double_atk2` with the effect animation `atk2` and detects hits by
 * `normal_atk_2_s`.
 */
const two = (n: number, step: Step = {}): Step => ({
  ...one(n),
  anim: `double_atk${n}`,
  atkEff: 'game/effRoleAtk/role_atk_s_d',
  detectionId: `normal_atk_${n}_s`,
  ...step,
});

/** Longer than a step of the battle, it would start the combo anew after every strike. */
const ATK_CD = 0.01;

/** By step, then 1 for one blade and 2 for two. */
const COMBO: Readonly<Record<string, Readonly<Record<string, Step>>>> = {
  1: { 1: one(1), 2: two(1) },
  2: { 1: one(2, { atkSound: 'atk_2' }), 2: two(2, { atkSound: 'atk_2' }) },
  3: { 1: one(3, { atkSound: 'atk_3' }), 2: two(3, { atkSound: 'atk_3', toughness: 14 }) },
  4: { 1: one(4, { atkSound: 'atk_3', moveDis: 100, stance: 20, balance: 16, toughness: 20 }) },
};
/**
 * Flattens the combo into one map from animation name to blow times: `atk1` to `atk4` and
 * `double_atk1` to `double_atk3`, as the fourth step has no two-blade form. Two strikes sharing an
 * animation would leave only the later one's times. The `!`s hold because `one` and `two` set both
 * fields.
 */
export const HERO_BLOWS: Motions['blows'] = Object.fromEntries(
  Object.values(COMBO).flatMap((steps) =>
    Object.values(steps).map(({ anim, detectionId }) => [anim!, blowTimes(detectionId!)]),
  ),
);

/**
 * Each key is also the file name of the buff's icon, so renaming one moves its icon path as well.
 * The marks in braces, such as `{m1}`, go into the table unfilled and must survive any rewording.
 */
const BUFFS = {
  bai_gui_ye_xing: { name: '百鬼夜行', desc: '百鬼正在收割敌人。' },
  bu_mie_de_fen_nu: { name: '不灭的愤怒', desc: '{m1}秒内生命不会耗尽，伤害提高{p2}。' },
  dong_jie: { name: '冻结', desc: '无法行动。' },
  dong_shang: { name: '冻伤', desc: '移动与攻击变慢。' },
  du_su_biao_ji: {
    name: '毒素标记',
    desc: '每{m1}秒积攒1层，最多{m2}层；直接伤害消耗1层来标记敌人，使其中毒更深。',
  },
  fu_wen_zhi_li: { name: '符文之力', desc: '普攻会射出符文飞弹。' },
  gan_dian: { name: '感电', desc: '受到的雷电伤害提高。' },
  han_shuang_di_shi: { name: '寒霜砥石', desc: '普攻附带冰霜。' },
  jian_zhao_chai_zhao: { name: '见招拆招', desc: '每层冷静使怒气获取提高。' },
  lei_dian_guo_zai: { name: '雷电过载', desc: '每层使雷击概率相对提高{p1}，持续{m2}秒。' },
  lei_dian_hu_dun: { name: '雷盾', desc: '每层使一次受到的伤害降低{p3}。' },
  len_jing: { name: '冷静', desc: '每层使识破冷却缩短{m1}秒。' },
  mo_hua: { name: '魔化', desc: '{m2}秒内伤害提高{p1}。' },
  shi_po_yi_ji: { name: '识破', desc: '识破敌人的重击并反击。' },
  shuang_chong_da_ji: { name: '额外一击', desc: '普攻每命中{m1}次，追加一次攻击。' },
  shuang_dao_liu: { name: '双刀流', desc: '每层使攻速提高{p5}，最多{m6}层。' },
  yi_nu: { name: '抑怒', desc: '识破后{m2}秒内怒气上限降低{p1}。' },
  zhong_du: { name: '中毒', desc: '每秒受到毒素伤害。' },
  zhuo_shao: { name: '灼烧', desc: '每秒受到火焰伤害。' },
};

/**
 * The two animation sets differ only in idle, run and the two retract motions; the rest is shared,
 * so a change to a shared motion has to be made in both. Each qi ren layer adds 0.05, from 0 at
 * layer 0 to 0.3 at layer 6.
 */
export const heroTables: TableRows = {
  role_anim_db: {
    DEFAULT: {
      idle: 'idle',
      run: 'run',
      dizzy: 'dizzy',
      dead: 'dead',
      down1: 'down1',
      down2: 'down2',
      downIdle: 'downidle',
      stand: 'stand',
      retractKnifeFront: 'retract_front',
      retractKnifeBack: 'retract_back',
      shiPo1: 'shipo1',
      shiPo2: 'shipo2',
      atkCd: ATK_CD,
      repelDistance: 40,
    },
    DOUBLE_KNIFE: {
      idle: 'double_idle',
      run: 'double_run',
      dizzy: 'dizzy',
      dead: 'dead',
      down1: 'down1',
      down2: 'down2',
      downIdle: 'downidle',
      stand: 'stand',
      retractKnifeFront: 'double_retract_front',
      retractKnifeBack: 'double_retract_back',
      shiPo1: 'shipo1',
      shiPo2: 'shipo2',
      atkCd: ATK_CD,
      repelDistance: 40,
    },
  },
  role_move_anim_db: { run: { playRatioEverHundred: 0.5 }, double_run: { playRatioEverHundred: 0.5 } },
  role_normal_atk_db: COMBO,
  qi_ren_layer_db: {
    0: { increaseRatio: 0 },
    1: { increaseRatio: 0.05 },
    2: { increaseRatio: 0.1 },
    3: { increaseRatio: 0.15 },
    4: { increaseRatio: 0.2 },
    5: { increaseRatio: 0.25 },
    6: { increaseRatio: 0.3 },
  },
  weapon_attack_attibute_type_db: {
    FIRE: { petNormalEff: 'game/effPet/fire', petSkillEff: 'game/effPet/fire_skill' },
    POISON: { petNormalEff: 'game/effPet/poison', petSkillEff: 'game/effPet/poison_skill' },
    ICE: { petNormalEff: 'game/effPet/ice', petSkillEff: 'game/effPet/ice_skill' },
    ELECTRIC: { petNormalEff: 'game/effPet/electric', petSkillEff: 'game/effPet/electric_skill' },
  },
  role_buff_db: Object.fromEntries(
    Object.entries(BUFFS).map(([id, buff]) => [id, { ...buff, icon: `2d/icon/buff/${id}` }]),
  ),
};
