import { ENTRY_ID } from '../../src/config/ids/ENTRY_ID';
import { ENTRY_LOGIC_ID } from '../../src/config/ids/ENTRY_LOGIC_ID';
import type { TableRows } from '../../src/config/tableDocument';
import type { Row } from '../../src/config/tables';

type Entry = Partial<Omit<Row<'entry'>, 'params'>> & {
  /** As they are, or growing with the entry's level. */
  params?: readonly (string | number)[] | ((level: number) => readonly (string | number)[]);
};

/**
 * What the entries do, by id without its level. An entry that is not here has no parameters:
 * its skill or buff then changes nothing.
 */
const ENTRIES: Readonly<Record<string, Entry>> = {
  DebuffBurn: { name: '灼烧', params: [0.2, 5, 5, 0.3, 1] },
  DebuffPoisoning: { name: '中毒', params: [0.1, 5, 10, 0.3, 1] },
  DebuffFrostbite: { name: '冻伤', params: [0.05, 10, 0.05, 5, 5, 0.3, 2] },
  DebuffElectrify: { name: '感电', params: [0.1, 5, 5, 0.3] },
  DebuffDuSuBiaoJi: { name: '毒素标记', params: [0.1, 1, 5] },
  DebuffElectricalResistanceAbnormal: { name: '雷抗击破', params: (level) => [0.05 * level, 8, 5, 0.3] },
  DebuffPoisonResistanceAbnormal: { name: '毒抗击破', params: (level) => [0.05 * level, 8, 5, 0.3] },
  DebuffAcidSlow: { name: '酸液减速', params: [0.3, -1] },
  DebuffSmokeInjuredIncrease: { name: '烟雾易伤', params: [0.1, -1] },
  DebuffEndFreezeHurtIncrease: { name: '碎冰易伤', params: [0.2] },
  DebuffFengBaoInjuredIncrease: { name: '风暴易伤', params: [0.1, -1] },
  DebuffFengBaoReduceSpeed: { name: '风暴减速', params: [0.3, -1] },
  DebuffFengBaoReduceRapid: { name: '风暴迟缓', params: [0.2, -1] },
  DebuffBaiGuiYeXingReduceAttDef: { name: '鬼气缠身', params: [0.1, 0.1, 5] },
  DebuffCuiRuo: { name: '脆弱', params: [0.15, 5] },
  DebuffShenTou: { name: '渗透', params: [0.15, 5] },
  DebuffKongJu: { name: '恐惧', params: [0.05, 5, 5, 0.3] },
  DebuffDuLiangJiaJu: { name: '毒量加剧', params: (level) => [0.02 * level, 5, 5, 0.3] },
  DebuffLongWei: { name: '龙威', params: [0.1] },
  DebuffZhan: { name: '斩', params: [0.05] },
  DebuffMie: { name: '灭', params: [0.1] },
  DebuffYaoZhan: { name: '妖斩', params: [0.1] },
  DebuffYaoZhanAdd: { name: '妖斩·叠', params: (level) => [0.02 * level, 5] },
  BuffJianShi: { name: '坚实', params: [0.2, 5] },
  buffGuWuSpeed: { name: '鼓舞·疾行', params: ['SPEED', 0.3, 6, 1] },
  buffGuWuDamage: { name: '鼓舞·强攻', params: ['ATTACK', 0.3, 6, 1] },
  buffGuWuRecover: { name: '鼓舞·复苏', params: [0.05, 6] },

  SkillTalentQiRen: { name: '气刃', desc: '居合斩积攒气刃，最多{m1}层。', params: [4] },
  SkillTalentQiRenJingTong: { name: '气刃精通', params: [1, 2] },
  SkillTalentWuQiJingTong: { name: '武器精通', desc: '气刃足够时可施放武器技能。' },
  SkillTalentJuHeZhan: { name: '居合斩', params: [30, 30, 30, 3, 20, 400, 260] },
  SkillTalentShuangDaoLiu: { name: '双刀流', params: [30, 30, 30, 2.4, 0.05, 5, 20] },
  SkillTalentMoHua: { name: '魔化', desc: '魔化时伤害提高{p1}，持续{m2}秒。', params: [0.3, 10] },
  SkillTalentShiPo: { name: '识破', params: [40, 40, 60, 0.2, 3, 12, 120] },
  SkillTalentLenJing: { name: '冷静', params: [1, 5] },
  SkillTalentChuBei: { name: '储备', params: [0.05] },
  SkillTalentHuiNu: { name: '回怒', params: [20] },
  SkillTalentYiNu: { name: '抑怒', params: [0.2, 8] },
  SkillTalentBuMieFenNu: { name: '不灭的愤怒', params: [4, 0.3, 0.2, 0.3, 0.2, 60] },
  SkillTalentEWaiYiJi: { name: '额外一击', params: [5] },
  SkillTalentShenSheng: { name: '神圣', params: [0.2, 0.3, 0.2, 0.2] },
  SkillTalentXiuLuo: { name: '修罗', params: [0.1, 0.05, 0.2, 0.2, 0.1, 0.2] },

  SkillWeaponShengLongJi: { name: '升龙击', params: (level) => [40, 40, 40, 3 + 0.2 * level, 420] },
  SkillWeaponShengLongJiBing: { name: '升龙击·冰', params: [0.3, 2] },
  SkillWeaponShengLongJiLei: { name: '升龙击·雷', params: [3, 300] },
  SkillWeaponWuYingWuLianZhan: { name: '无影五连斩', params: (level) => [15, 15, 15, 0.8 + 0.05 * level] },
  SkillWeaponWuYingWuLianZhanHuo: { name: '无影五连斩·火', params: [1] },
  SkillWeaponWuYingWuLianZhanLei: { name: '无影五连斩·雷', params: [0.5] },
  SkillWeaponGuiYingShan: { name: '鬼影闪', params: (level) => [20, 20, 20, 1.2 + 0.08 * level] },
  SkillWeaponGuiYingShanDu: { name: '鬼影闪·毒', params: [1, 3] },
  SkillWeaponGuiYingShanHuo: { name: '鬼影闪·火', params: [1, 3] },
  SkillWeaponLieDiZhan: { name: '裂地斩', params: (level) => [20, 20, 25, 1.2 + 0.08 * level] },
  SkillWeaponLieDiZhanBing: { name: '裂地斩·冰', params: [0.3, 2] },
  SkillWeaponLieDiZhanHuo: { name: '裂地斩·火', params: [2] },
  SkillWeaponBaiGuiYeXing: { name: '百鬼夜行', params: (level) => [0.5 + 0.03 * level, 4, 3, 8] },
  SkillWeaponBaiGuiYeXingDu: { name: '百鬼夜行·毒', params: [0.3] },
  SkillWeaponBaiGuiYeXingLei: { name: '百鬼夜行·雷', params: [0.2, 0.8] },
  SkillWeaponFuWenZhiLi: { name: '符文之力', params: (level) => [8, 0.5 + 0.03 * level] },
  SkillWeaponFuWenZhiLiBing: { name: '符文之力·冰', params: [0.3] },
  SkillWeaponFuWenZhiLiDu: { name: '符文之力·毒', params: [0.3] },

  SkillBDLeiJi: { name: '雷击', params: [0.2, 0.8] },
  SkillBDHongLei: { name: '轰雷', params: (level) => [0.05 + 0.02 * level, 2] },
  SkillBDMaBi: { name: '麻痹', params: (level) => [0.05 + 0.02 * level, 1, 20] },
  SkillBDLeiDianLaoYin: { name: '雷电烙印', params: (level) => [0.01 * level, 10] },
  SkillBDLeiDianZhiHuan: { name: '雷电之环', params: (level) => [4 - 0.25 * level, 300] },
  SkillBDLeiBao: { name: '雷暴', params: (level) => [0.7 - 0.05 * level] },
  SkillBDDianHuoHua: { name: '电火花', params: [0.3, 0.5] },
  SkillBDHuoHuaJianShe: { name: '火花溅射', params: (level) => [0, 10, 4 + level, level, 0, 0, 0] },
  SkillBDHuoHuaLaoYin: { name: '火花烙印', params: (level) => [0.01 * level, 10] },
  SkillBDHuoHuaShouWei: { name: '火花守卫', params: (level) => [0.005 * level] },
  SkillBDLeiDianZhiQu: { name: '雷电之躯', params: [2, 1, 100, 0.002] },
  SkillBDWenYiZhiYuan: { name: '瘟疫之源', params: [260, 3, 1, 3, 0.02, 0.05] },
  SkillBDBoDongDieCeng: { name: '波动叠层', params: (level) => [Math.ceil(level / 4), Math.ceil(level / 2)] },
  SkillBDXuRuoQinShi: { name: '虚弱侵蚀', params: (level) => [Math.ceil(level / 2)] },
  SkillBDRanBao: { name: '燃爆', params: [0.5, 3] },
  SkillBDCanDu: { name: '残毒', params: (level) => [0.1 + 0.05 * level] },

  SkillGongMingBase: { name: '共鸣', params: [0.05] },
  SkillGongMingBaseBing: { name: '冰之共鸣', params: (level) => [0.04 * level] },
  SkillGongMingBaseDu: { name: '毒之共鸣', params: (level) => [0.04 * level, 1] },
  SkillGongMingBaseHuo: { name: '火之共鸣', params: (level) => [0.04 * level, 1] },
  SkillGongMingBaseLei: { name: '雷之共鸣', params: (level) => [0.04 * level, 1] },
  SkillGongMingBaseWu: { name: '物之共鸣', params: (level) => [0.04 * level] },

  skillWuHunLongXi: { name: '龙息', params: [10, 0.3, 10, 0.2] },
  skillWuHunYaoDao: { name: '妖刀', params: [1, 1.5, 5, 2] },
  skillWuHunYaoDaoSuo2: { name: '妖刀锁·贰', params: [0.1, 0.1] },
  skillWuHunYaoDaoSuo3: { name: '妖刀锁·叁', params: [0.5] },

  SkillPetShengLongJi1: { name: '升龙·爆', params: [0.5] },
  SkillPetShengLongJi2: { name: '升龙·破' },
  SkillPetShengLongJi3: { name: '升龙·强', params: [0, 0.3] },
  SkillPetShengLongJi4: { name: '升龙·怒', params: [0, 0.2] },
  SkillPetShengLongJi5: { name: '升龙·连爆', params: [0.5, 2] },
  SkillPetChiHuan: { name: '迟缓', params: (level) => [0.1 * level, 0.05 * level] },
  SkillPetCiKeBenNeng: { name: '刺客本能', params: (level) => [0.02 * level, 0.05 * level] },
  SkillPetBaoJiZhuanHuan: { name: '暴击转换', params: (level) => [0.5 * level, 1 * level] },
  SkillPetJuRenShaShou: { name: '巨人杀手', params: (level) => [0.1 * level, 0.05] },
  SkillPetXiaoGuiShaShou: { name: '小鬼杀手', params: (level) => [0.1 * level, 0.05] },
  SkillPetYingHuaPiFu: { name: '硬化皮肤', params: (level) => [0.05 * level, 0.02] },
  SkillPetYuanSuTiaoHe: { name: '元素调和', params: (level) => [0.3 + 0.1 * level] },
  SkillPetYuanSuZhuanJing: { name: '元素专精', params: (level) => [0.05 * level] },

  SkillMonsterTiaoChui: { name: '跳锤', CD: 8, firstCD: 3, params: [1.5, 120, 420] },
  SkillMonsterChongFengShaChe: { name: '冲锋', CD: 10, firstCD: 4, params: [600, 30, 1.3, 80, 700, 1, 120] },
  SkillMonsterXuLiZhongJi: { name: '蓄力重击', CD: 9, firstCD: 3, params: [1.8, 40] },
  SkillMonsterZaDi: { name: '砸地', CD: 7, firstCD: 2, params: [1.6, 0, 320] },
  SkillMonsterYinShenZhiCi: { name: '隐身直刺', CD: 7, firstCD: 2, params: [1.3] },
  SkillMonsterZhaoHuanHuoBan: { name: '召唤伙伴', CD: 20, firstCD: 8, params: [60, 1, 2] },
  SkillMonsterGuWu: {
    name: '鼓舞',
    CD: 15,
    firstCD: 5,
    params: [400, 'buffGuWuSpeed', 'buffGuWuDamage', 'buffGuWuRecover'],
  },
  SkillMonsterZuoYouLianChui: { name: '左右连锤', CD: 9, firstCD: 4 },

  SkillWBossBingDao: { name: '冰刀', CD: 8, firstCD: 3, params: [1, 0.2, 2, 1.5, 60] },
  SkillWBossHanBingPao: { name: '寒冰炮', CD: 14, firstCD: 5, params: [1, 0.1, 2, 0.4, 3, 0.5, 60] },
  SkillWBossAtk2: { name: '连斩', CD: 5 },
  skillWBossKuangBao: { name: '狂暴' },
  skillWBossFuMo: { name: '附魔', params: [0.3] },
  skillWBossLingDun: { name: '灵盾', CD: 12, params: [3] },
  skillWBossPoJia: { name: '破甲', params: [0.3] },
  skillWBossRuanGuLingYu: { name: '软骨领域', params: [0.1, 0.3] },
  skillWBossShanShenLingYu: { name: '山神领域', params: [0.3] },
  skillWBossShiXinLingYu: { name: '蚀心领域', params: [0.3, 0.2] },
  skillWBossHuanShuLingYu: { name: '缓速领域', params: [0.2, 0.1, 0.1] },

  PropXuePing: { name: '血瓶', params: (star) => [0.2 + 0.01 * star, 0.01, 5, 0.5, 1.5] },
  PropYingJiPingZhang: { name: '应急屏障', params: (star) => [0.2 + 0.01 * star, 0, 5, 0.1, 1.5] },
  PropLanPing: { name: '蓝瓶', params: (star) => [0.2 + 0.01 * star, 0.01, 5, 0.1, 1.5] },
  PropRongYanMoPing: {
    name: '熔岩魔瓶',
    params: (star) => [140, 120, 2 + 0.1 * star, 0.3, 5, 2, 0.3, 1.5, 1.2, 1.2],
  },
  PropDuBaoGuoShi: {
    name: '毒爆果实',
    params: (star) => [140, 120, 1.8 + 0.1 * star, 0.25, 5, 0.3, 2, 0.3, 1.5, 1.2, 1.2],
  },
  PropLeiZhouFu: { name: '雷咒符', params: (star) => [160, 2 + 0.1 * star, 0.5, 1, 0.1, 1.5, 1.2] },
  PropYanWuDan: { name: '烟雾弹', params: (star) => [160, 5, 0.1 + 0.005 * star, 0.03, 0, 0.2, 1.2, 1.5] },
  PropGuiShenYin: {
    name: '鬼神引',
    params: (star) => [0.2 + 0.01 * star, 0.02, 6, 0.1, 0.2, 0.002, 0.1, 0.01, 1.5],
  },
  PropBingShuangShouHuHaoJiao: {
    name: '冰霜守护号角',
    params: (star) => [0.04 + 0.002 * star, 220, 0.8 + 0.05 * star, 5, 2 + 0.1 * star, 2, 0.2, 1.5, 1.5],
  },
  PropZuZhouWaWa: {
    name: '诅咒娃娃',
    params: (star) => [300, 6, 8, 2 + 0.1 * star, 160, 0.2, 1.2, 1.5, 1.5],
  },
  PropHanShuangDiShi: { name: '寒霜砥石', params: (star) => [6, 0.2 + 0.01 * star, 1, 0.3, 1, 1] },
  PropHuanXingYaoShui: { name: '幻形药水', params: (star) => [180, 3 + 0.1 * star, 0.05, 1, 1.3] },
  PropZhiYuTuTeng: {
    name: '治愈图腾',
    params: (star) => [200, 0.05, 0.05, 6, 0.1, 0.1 + 0.01 * star, 0.1, 1.2, 1.5],
  },
  PropKongBaiShuYe: { name: '空白书页', params: (star) => [0.02 * star, 0.02 * star] },
};

/** Entries whose logic has another name than they have. */
const LOGICS: Readonly<Record<string, string>> = {
  DebuffAcidSlow: 'DEBUFF_SLOW',
  DebuffFengBaoReduceSpeed: 'DEBUFF_SLOW',
  DebuffFengBaoReduceRapid: 'DEBUFF_REDUCE_RAPID',
  DebuffElectricalResistanceAbnormal: 'DEBUFF_ELECTRIC_RESISTANCE_ABNORMAL',
  DebuffBaiGuiYeXingReduceAttDef: 'DEBUFF_MI_MANG',
  DebuffEndFreezeHurtIncrease: 'DEBUFF_END_FREEZE_HURT_INCREASE',
  buffGuWuSpeed: 'BUFF_NORMAL_ATTRIBUTE',
  buffGuWuDamage: 'BUFF_NORMAL_ATTRIBUTE',
  buffGuWuRecover: 'BUFF_RECOVER_HP',
  SkillMonsterPenSheZiBaoMoGu: 'SKILL_MONSTER_PEN_SHE_ZI_BAO',
  SkillMonsterPenSheZiBaoZhiZhu: 'SKILL_MONSTER_PEN_SHE_ZI_BAO',
  SkillMonsterXuLiXiaZhan: 'SKILL_MONSTER_XU_XIA_ZHAN',
  SkillMonsterZaDi: 'SKILL_MONSTER_ZHA_DI',
  // The highest resonances do what the third does, with figures of their own.
  ...Object.fromEntries(
    ['Bing', 'Du', 'Huo', 'Lei', 'Wu'].flatMap((element) =>
      [4, 5].map((tier) => [`SkillGongMing${element}${tier}`, `SKILL_GONG_MING_${element.toUpperCase()}3`]),
    ),
  ),
};

/** Classes whose name does not follow from their logic's. */
const SCRIPTS: Readonly<Record<string, string>> = {
  DEBUFF_ELECTRIC_RESISTANCE_ABNORMAL: 'DebuffElectricalResistanceAbnormal',
  DEBUFF_MI_MANG: 'DebuffBaiGuiYeXingReduceAttDef',
  SKILL_MONSTER_XU_XIA_ZHAN: 'SkillMonsterXuLiXiaZhan',
  SKILL_MONSTER_ZHA_DI: 'SkillMonsterZaDi',
};

/** "SkillBDCanDu8" is the eighth level of "SkillBDCanDu", "SkillPetChiHuan2_4" the second of "SkillPetChiHuan". */
function levelOf(id: string): { stem: string; level: number } {
  const found = /^(.*?)(?:_?lv)?(\d+)(?:_\d+)?$/i.exec(id);
  return found ? { stem: found[1], level: Number(found[2]) } : { stem: id, level: 1 };
}

function upperSnake(id: string): string {
  const words = id.replace('BD', 'Bd').replace('WBoss', 'Wboss').replace('SkillTalent', 'Skill');
  return words.replace(/(?<=.)(?=[A-Z])/g, '_').toUpperCase();
}

function logicOf(id: string): { logic: string; script: string } {
  const { stem } = levelOf(id);
  const known = LOGICS[id] ?? LOGICS[stem];
  if (known) return { logic: known, script: SCRIPTS[known] ?? camel(known) };
  // Some logics are numbered themselves: "SKILL_PET_SHENG_LONG_JI3", "SKILL_WU_HUN_LONG_XI_TALENT1".
  const numbered = id.replace(/_lv\d+$/, '');
  const script = Object.hasOwn(ENTRY_LOGIC_ID, upperSnake(numbered)) ? numbered : stem;
  return { logic: upperSnake(script), script };
}

function camel(logic: string): string {
  return logic.toLowerCase().replace(/(?:^|_)(.)/g, (_, letter: string) => letter.toUpperCase());
}

const ids = [...Object.keys(ENTRY_ID), 'DebuffEndFreezeHurtIncrease'];
const scripts = new Map(Object.keys(ENTRY_LOGIC_ID).map((logic) => [logic, SCRIPTS[logic] ?? camel(logic)]));
for (const id of ids) {
  const { logic, script } = logicOf(id);
  scripts.set(logic, script);
}

export const entryTables: TableRows = {
  entry: Object.fromEntries(
    ids.map((id, i) => {
      const { stem, level } = levelOf(id);
      const { params = [], ...entry } = ENTRIES[id] ?? ENTRIES[stem] ?? {};
      const values = typeof params === 'function' ? params(level) : params;
      const { logic } = logicOf(id);
      // Numbers and words both occur as fixed keys; fighters hold their objects in that order.
      const uuid = i % 4 === 0 ? String(900000 + i) : id;
      return [id, { uuid, logic, ...entry, params: values.map((value) => text(value)) }];
    }),
  ),
  entry_logic: Object.fromEntries(
    [...scripts].map(([logic, script]) => [
      logic,
      { category: 'RUNTIME' as const, runtimeCategory: /^(DE)?BUFF_/.test(logic) ? 'BUFF' : 'SKILL', script },
    ]),
  ),
};

/** Without the tail that sums of fractions leave. */
function text(value: string | number): string {
  return typeof value === 'number' ? String(Math.round(value * 1e4) / 1e4) : value;
}
