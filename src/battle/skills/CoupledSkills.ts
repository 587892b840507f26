/*
 * Ties a skill's logic id to the operations that other skills may call on it, for the compiler
 * alone: nothing of it exists at run time, and as the imports are type-only, skills can refer to
 * each other through it without an import cycle. A caller passes a literal id to `skillOf`, the id
 * picks the row, and the answer is typed as `Coupled`, which joins the row to all of `SkillBase`.
 * The answer can be undefined, so callers need `?.` or a test. An id without a row is refused by
 * the compiler.
 */
import type { FightActor } from '../actors/fight/FightActor';
import type { SkillBDCanDu } from './hero/fire/SkillBDCanDu';
import type { SkillBDHuoDuYiChang } from './hero/fire/SkillBDHuoDuYiChang';
import type { SkillBDHuoXiZengFu } from './hero/fire/SkillBDHuoXiZengFu';
import type { SkillBDRanBaoZengFu } from './hero/fire/SkillBDRanBaoZengFu';
import type { SkillBDWanERanBao } from './hero/fire/SkillBDWanERanBao';
import type { SkillBDDianHuoHua } from './hero/lightning/SkillBDDianHuoHua';
import type { SkillBDGuoZaiChaoZai } from './hero/lightning/SkillBDGuoZaiChaoZai';
import type { SkillBDHongLei } from './hero/lightning/SkillBDHongLei';
import type { SkillBDHuoHuaBaoJi } from './hero/lightning/SkillBDHuoHuaBaoJi';
import type { SkillBDHuoHuaJianShe } from './hero/lightning/SkillBDHuoHuaJianShe';
import type { SkillBDHuoHuaLaoYin } from './hero/lightning/SkillBDHuoHuaLaoYin';
import type { SkillBDHuoHuaTanShe } from './hero/lightning/SkillBDHuoHuaTanShe';
import type { SkillBDLeiBao } from './hero/lightning/SkillBDLeiBao';
import type { SkillBDLeiDianGuoZai } from './hero/lightning/SkillBDLeiDianGuoZai';
import type { SkillBDLeiDianLaoYin } from './hero/lightning/SkillBDLeiDianLaoYin';
import type { SkillBDLeiDianZhiQu } from './hero/lightning/SkillBDLeiDianZhiQu';
import type { SkillBDLeiJi } from './hero/lightning/SkillBDLeiJi';
import type { SkillBDLeiNengKuoRong } from './hero/lightning/SkillBDLeiNengKuoRong';
import type { SkillBDLeiNengShunYong } from './hero/lightning/SkillBDLeiNengShunYong';
import type { SkillBDLeiTingWanJun } from './hero/lightning/SkillBDLeiTingWanJun';
import type { SkillBDMaBi } from './hero/lightning/SkillBDMaBi';
import type { SkillBDXingXingZhiHuo } from './hero/lightning/SkillBDXingXingZhiHuo';
import type { SkillBDZhongJiLeiBao } from './hero/lightning/SkillBDZhongJiLeiBao';
import type { SkillBDZiDongHuoHua } from './hero/lightning/SkillBDZiDongHuoHua';
import type { SkillBDZiMuHuoHua } from './hero/lightning/SkillBDZiMuHuoHua';
import type { SkillBDBoDongDieCeng } from './hero/poison/SkillBDBoDongDieCeng';
import type { SkillBDDuNai } from './hero/poison/SkillBDDuNai';
import type { SkillBDDuSuBaoHu } from './hero/poison/SkillBDDuSuBaoHu';
import type { SkillBDDuSuJiaShen } from './hero/poison/SkillBDDuSuJiaShen';
import type { SkillBDDuSuJiSu } from './hero/poison/SkillBDDuSuJiSu';
import type { SkillBDDuSuZhanSha } from './hero/poison/SkillBDDuSuZhanSha';
import type { SkillBDDuSuZiCan } from './hero/poison/SkillBDDuSuZiCan';
import type { SkillBDShenJingMaBi } from './hero/poison/SkillBDShenJingMaBi';
import type { SkillBDSiWangTianZai } from './hero/poison/SkillBDSiWangTianZai';
import type { SkillBDWenYiXieDu } from './hero/poison/SkillBDWenYiXieDu';
import type { SkillBDWenYiZhiYuan } from './hero/poison/SkillBDWenYiZhiYuan';
import type { SkillBDXuRuoQinShi } from './hero/poison/SkillBDXuRuoQinShi';
import type { SkillBDZhiMingDuSu } from './hero/poison/SkillBDZhiMingDuSu';
import type { SkillGongMingBaseDu } from './hero/resonance/SkillGongMingBaseDu';
import type { SkillGongMingBaseHuo } from './hero/resonance/SkillGongMingBaseHuo';
import type { SkillGongMingBaseLei } from './hero/resonance/SkillGongMingBaseLei';
import type { SkillGongMingBing3 } from './hero/resonance/SkillGongMingBing3';
import type { SkillGongMingBingDu } from './hero/resonance/SkillGongMingBingDu';
import type { SkillGongMingBingHuo } from './hero/resonance/SkillGongMingBingHuo';
import type { SkillGongMingBingLei } from './hero/resonance/SkillGongMingBingLei';
import type { SkillGongMingDu3 } from './hero/resonance/SkillGongMingDu3';
import type { SkillGongMingDuBing } from './hero/resonance/SkillGongMingDuBing';
import type { SkillGongMingDuHuo } from './hero/resonance/SkillGongMingDuHuo';
import type { SkillGongMingDuLei } from './hero/resonance/SkillGongMingDuLei';
import type { SkillGongMingDuWu } from './hero/resonance/SkillGongMingDuWu';
import type { SkillGongMingHuo3 } from './hero/resonance/SkillGongMingHuo3';
import type { SkillGongMingHuoBing } from './hero/resonance/SkillGongMingHuoBing';
import type { SkillGongMingHuoDu } from './hero/resonance/SkillGongMingHuoDu';
import type { SkillGongMingHuoLei } from './hero/resonance/SkillGongMingHuoLei';
import type { SkillGongMingHuoWu } from './hero/resonance/SkillGongMingHuoWu';
import type { SkillGongMingLei3 } from './hero/resonance/SkillGongMingLei3';
import type { SkillGongMingLeiBing } from './hero/resonance/SkillGongMingLeiBing';
import type { SkillGongMingLeiDu } from './hero/resonance/SkillGongMingLeiDu';
import type { SkillGongMingLeiHuo } from './hero/resonance/SkillGongMingLeiHuo';
import type { SkillGongMingLeiWu } from './hero/resonance/SkillGongMingLeiWu';
import type { SkillTalentChuBei } from './hero/talent/SkillTalentChuBei';
import type { SkillTalentEWaiYiJi } from './hero/talent/SkillTalentEWaiYiJi';
import type { SkillTalentHuiNu } from './hero/talent/SkillTalentHuiNu';
import type { SkillTalentJuHeZhan } from './hero/talent/SkillTalentJuHeZhan';
import type { SkillTalentLenJing } from './hero/talent/SkillTalentLenJing';
import type { SkillTalentMoHua } from './hero/talent/SkillTalentMoHua';
import type { SkillTalentQiRen } from './hero/talent/SkillTalentQiRen';
import type { SkillTalentQiRenJingTong } from './hero/talent/SkillTalentQiRenJingTong';
import type { SkillTalentShenSheng } from './hero/talent/SkillTalentShenSheng';
import type { SkillTalentShiPo } from './hero/talent/SkillTalentShiPo';
import type { SkillTalentShuangDaoLiu } from './hero/talent/SkillTalentShuangDaoLiu';
import type { SkillTalentWuQiJingTong } from './hero/talent/SkillTalentWuQiJingTong';
import type { SkillTalentXiuLuo } from './hero/talent/SkillTalentXiuLuo';
import type { SkillTalentYiNu } from './hero/talent/SkillTalentYiNu';
import type { SkillWeaponShengLongJiBing } from './hero/weapon/SkillWeaponShengLongJiBing';
import type { SkillWeaponShengLongJiLei } from './hero/weapon/SkillWeaponShengLongJiLei';
import type { SkillMonsterGaoKongShiZiZhan } from './monsters/SkillMonsterGaoKongShiZiZhan';
import type { SkillMonsterJueDuiFangYu } from './monsters/SkillMonsterJueDuiFangYu';
import type { PropKongBaiShuYe } from './props/PropKongBaiShuYe';
import type { PropLanPing } from './props/PropLanPing';
import type { PropXuePing } from './props/PropXuePing';
import type { SkillBase } from './SkillBase';

/** The skill that `getSkillByEntryLogicId` answers for a logic id. */
export type Coupled<Id extends keyof CoupledSkills> = SkillBase & CoupledSkills[Id];

/**
 * The skills that others call by their logic id. A row is the skill's class or, for one that has no class
 * yet, what its callers need of it: put the class in its place, and the compiler checks every caller.
 */
export interface CoupledSkills {
  // Talents.
  SKILL_CHU_BEI: SkillTalentChuBei;
  /**
   * The compiler does not compare a key with the name of its class. If the classes of two rows are
   * swapped, errors appear only at callers that use a member which the wrong class lacks, so check
   * the id itself when a row is added.
   */
  SKILL_E_WAI_YI_JI: SkillTalentEWaiYiJi;
  SKILL_HUI_NU: SkillTalentHuiNu;
  SKILL_JU_HE_ZHAN: SkillTalentJuHeZhan;
  SKILL_LEN_JING: SkillTalentLenJing;
  SKILL_MO_HUA: SkillTalentMoHua;
  SKILL_QI_REN: SkillTalentQiRen;
  SKILL_QI_REN_JING_TONG: SkillTalentQiRenJingTong;
  SKILL_SHEN_SHENG: SkillTalentShenSheng;
  /**
   * A skill that is kept in a field outlives its use: `destroy` sets `isValid` to false and takes
   * the skill out of the system's cache, but the reference still type-checks. Ask for the skill
   * again at each use, or test `isValid` first.
   */
  SKILL_SHI_PO: SkillTalentShiPo;
  SKILL_SHUANG_DAO_LIU: SkillTalentShuangDaoLiu;
  SKILL_WU_QI_JING_TONG: SkillTalentWuQiJingTong;
  SKILL_XIU_LUO: SkillTalentXiuLuo;
  SKILL_YI_NU: SkillTalentYiNu;

  // Weapon skills, and what pets lend them.
  SKILL_WEAPON_FU_WEN_ZHI_LI: { tryTriggerFuWen(...scale: number[]): void; isInRestTime(): boolean };
  SKILL_WEAPON_SHENG_LONG_JI_BING: SkillWeaponShengLongJiBing;
  SKILL_WEAPON_SHENG_LONG_JI_LEI: SkillWeaponShengLongJiLei;
  /**
   * A shape like this is joined to `SkillBase`, so callers also have `isActive`, `getCDProgress`
   * and the rest. It must not reuse a name of the base with another type, since the two would then
   * be intersected.
   */
  SKILL_WEAPON_WU_YING_WU_LIAN_ZHAN: { isCanSearched(): boolean };
  /**
   * For a fighter without the skill, `?.` gives undefined here and not a number. The caller has to
   * choose the factor that applies then, or the arithmetic ends in NaN.
   */
  SKILL_PET_BAI_GUI_YE_XING5: { getGapTimeFactor(): number };
  SKILL_PET_SHENG_LONG_JI1: { setCanTriggerExplosion(bCan: boolean): void };
  /**
   * Callers get no more than the base offers: they can tell that the fighter has the skill and
   * read its common state. An operation of its own needs a shape or a class here first.
   */
  SKILL_PET_SHENG_LONG_JI2: SkillBase;
  /**
   * The type does not tell how the ratio is meant to be applied. Pushed as a lone factor, 0.2
   * makes 1.2 times the damage, but 0.2 times with `bStright`, so look at the callers before
   * changing what it returns.
   */
  SKILL_PET_SHENG_LONG_JI3: { getDamageRatio(): number };
  SKILL_PET_SHENG_LONG_JI4: { immediatelyRecover(): number };

  // Lightning runes.
  SKILL_BD_DIAN_HUO_HUA: SkillBDDianHuoHua;
  SKILL_BD_GUO_ZAI_CHAO_ZAI: SkillBDGuoZaiChaoZai;
  SKILL_BD_HONG_LEI: SkillBDHongLei;
  SKILL_BD_HUO_HUA_BAO_JI: SkillBDHuoHuaBaoJi;
  SKILL_BD_HUO_HUA_JIAN_SHE: SkillBDHuoHuaJianShe;
  SKILL_BD_HUO_HUA_LAO_YIN: SkillBDHuoHuaLaoYin;
  SKILL_BD_HUO_HUA_TAN_SHE: SkillBDHuoHuaTanShe;
  SKILL_BD_LEI_BAO: SkillBDLeiBao;
  SKILL_BD_LEI_DIAN_GUO_ZAI: SkillBDLeiDianGuoZai;
  SKILL_BD_LEI_DIAN_LAO_YIN: SkillBDLeiDianLaoYin;
  SKILL_BD_LEI_DIAN_ZHI_QU: SkillBDLeiDianZhiQu;
  SKILL_BD_LEI_JI: SkillBDLeiJi;
  SKILL_BD_LEI_NENG_KUO_RONG: SkillBDLeiNengKuoRong;
  SKILL_BD_LEI_NENG_SHUN_YONG: SkillBDLeiNengShunYong;
  SKILL_BD_LEI_TING_WAN_JUN: SkillBDLeiTingWanJun;
  /**
   * Not to be confused with `SKILL_BD_SHEN_JING_MA_BI` further down: that one is a separate skill
   * with a class from the poison folder, and neither id answers for the other.
   */
  SKILL_BD_MA_BI: SkillBDMaBi;
  SKILL_BD_XING_XING_ZHI_HUO: SkillBDXingXingZhiHuo;
  SKILL_BD_ZHONG_JI_LEI_BAO: SkillBDZhongJiLeiBao;
  SKILL_BD_ZI_DONG_HUO_HUA: SkillBDZiDongHuoHua;
  SKILL_BD_ZI_MU_HUO_HUA: SkillBDZiMuHuoHua;
  // No class stands behind these three: the electric chain asks for them and goes on without.
  SKILL_BD_BI_LEI_ZHEN: { triggerLeiJi(enemy: FightActor): void };
  /**
   * With `?.` the absent skill yields undefined, which a condition treats like a refusal, so the
   * caller needs no branch of its own for it.
   */
  SKILL_BD_DIAN_LIAN_CHUAN_DI: { isCanPass(passCount: number, bElectrified: boolean): boolean };
  /**
   * Arguments after `?.` are not evaluated when there is no skill. A random draw written inside
   * the call would therefore be skipped, and the battle's sequence of draws would differ between
   * fighters with and without it.
   */
  SKILL_BD_HUO_HUA_SAI: { triggerElectricSpark(enemy: FightActor): void };

  // Poison and fire runes.
  SKILL_BD_BO_DONG_DIE_CENG: SkillBDBoDongDieCeng;
  /**
   * Rows of this group come from two folders, fire and poison, sorted together by id; the import
   * tells which one a class belongs to.
   */
  SKILL_BD_CAN_DU: SkillBDCanDu;
  SKILL_BD_DU_NAI: SkillBDDuNai;
  SKILL_BD_DU_SU_BAO_HU: SkillBDDuSuBaoHu;
  SKILL_BD_DU_SU_JIA_SHEN: SkillBDDuSuJiaShen;
  SKILL_BD_DU_SU_JI_SU: SkillBDDuSuJiSu;
  SKILL_BD_DU_SU_ZHAN_SHA: SkillBDDuSuZhanSha;
  SKILL_BD_DU_SU_ZI_CAN: SkillBDDuSuZiCan;
  SKILL_BD_HUO_DU_YI_CHANG: SkillBDHuoDuYiChang;
  SKILL_BD_HUO_XI_ZENG_FU: SkillBDHuoXiZengFu;
  SKILL_BD_RAN_BAO_ZENG_FU: SkillBDRanBaoZengFu;
  SKILL_BD_SHEN_JING_MA_BI: SkillBDShenJingMaBi;
  SKILL_BD_SI_WANG_TIAN_ZAI: SkillBDSiWangTianZai;
  SKILL_BD_WAN_E_RAN_BAO: SkillBDWanERanBao;
  SKILL_BD_WEN_YI_XIE_DU: SkillBDWenYiXieDu;
  SKILL_BD_WEN_YI_ZHI_YUAN: SkillBDWenYiZhiYuan;
  SKILL_BD_XU_RUO_QIN_SHI: SkillBDXuRuoQinShi;
  SKILL_BD_ZHI_MING_DU_SU: SkillBDZhiMingDuSu;

  // Resonances.
  SKILL_GONG_MING_BASE_DU: SkillGongMingBaseDu;
  SKILL_GONG_MING_BASE_HUO: SkillGongMingBaseHuo;
  SKILL_GONG_MING_BASE_LEI: SkillGongMingBaseLei;
  SKILL_GONG_MING_BING3: SkillGongMingBing3;
  /**
   * The order of the two parts counts: `BING_DU` and `DU_BING` are different skills with different
   * classes. The same holds for the other mixed pairs of `BING`, `DU`, `HUO` and `LEI`, each of
   * which has a row both ways round.
   */
  SKILL_GONG_MING_BING_DU: SkillGongMingBingDu;
  SKILL_GONG_MING_BING_HUO: SkillGongMingBingHuo;
  SKILL_GONG_MING_BING_LEI: SkillGongMingBingLei;
  SKILL_GONG_MING_DU3: SkillGongMingDu3;
  SKILL_GONG_MING_DU_BING: SkillGongMingDuBing;
  SKILL_GONG_MING_DU_HUO: SkillGongMingDuHuo;
  SKILL_GONG_MING_DU_LEI: SkillGongMingDuLei;
  SKILL_GONG_MING_DU_WU: SkillGongMingDuWu;
  SKILL_GONG_MING_HUO3: SkillGongMingHuo3;
  SKILL_GONG_MING_HUO_BING: SkillGongMingHuoBing;
  SKILL_GONG_MING_HUO_DU: SkillGongMingHuoDu;
  SKILL_GONG_MING_HUO_LEI: SkillGongMingHuoLei;
  SKILL_GONG_MING_HUO_WU: SkillGongMingHuoWu;
  SKILL_GONG_MING_LEI3: SkillGongMingLei3;
  SKILL_GONG_MING_LEI_BING: SkillGongMingLeiBing;
  SKILL_GONG_MING_LEI_DU: SkillGongMingLeiDu;
  SKILL_GONG_MING_LEI_HUO: SkillGongMingLeiHuo;
  SKILL_GONG_MING_LEI_WU: SkillGongMingLeiWu;

  // Monsters.
  SKILL_MONSTER_GAO_KONG_SHI_ZI_ZHAN: SkillMonsterGaoKongShiZiZhan;
  /**
   * `skillOf` asks the system of the fighter that carries the calling skill. A monster's skill is
   * thus found from another skill of the same monster, not from one of the hero who strikes it.
   */
  SKILL_MONSTER_JUE_DUI_FANG_YU: SkillMonsterJueDuiFangYu;

  // Martial souls.
  SKILL_WU_HUN_LONG_XI_SUO2: { tryTriggerLongYin(): void };
  SKILL_WU_HUN_LONG_XI_TALENT2: { getExtraFactor(): number };
  /**
   * A property, read without parentheses; a plain field and a getter both satisfy it. `readonly`
   * only stops callers from assigning through this type, so the value may still change between two
   * reads.
   */
  SKILL_WU_HUN_LONG_XI_TALENT9: { readonly damageRatio: number };
  /**
   * `tryBeginSkill` returns nothing, so a caller cannot learn from the call whether the skill
   * began.
   */
  SKILL_WU_HUN_YAO_DAO: { tryBeginSkill(): void; isCreateYaoDao(): boolean };
  SKILL_WU_HUN_YAO_DAO_TALENT7: { baseDamageRatio: number; hongLeiRatio: number; leiBaoRatio: number };
  SKILL_WU_HUN_YAO_DAO_TALENT9: {
    /**
     * Stands beside the base's `isActive`, which reads only `_bActive`. Both can be called on the
     * answer, and nothing here makes them agree, so do not exchange one for the other.
     */
    isInSkillActive(): boolean;
    getLightningDamageRatio(): number;
    getThunderDamageRatio(): number;
  };

  // Props, and the world boss's domain that makes them dear.
  PROP_KONG_BAI_SHU_YE: PropKongBaiShuYe;
  /**
   * Props are looked up like any other skill, and `PROP_` is part of the key. They too carry the
   * members of `SkillBase`, cooldown and active state included.
   */
  PROP_LAN_PING: PropLanPing;
  PROP_XUE_PING: PropXuePing;
  /**
   * Two separate numbers, one for cost and one for recovery. Each caller needs its own fallback
   * for when the lookup finds nothing.
   */
  SKILL_WBOSS_SHI_XIN_LING_YU: { getPropCostRatio(): number; getRecoverReduceRatio(): number };
}
