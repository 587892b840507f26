import type { FightActor } from '../actors/fight/FightActor';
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

/** A resonance that works on an enemy while its debuff has enough layers. */
export interface LayerResonance {
  isInEffectLayer(layers: number): boolean;
}
interface TimedResonance extends LayerResonance {
  getInterval(): number;
}
interface ThirdResonance extends LayerResonance {
  tryTriggerAtk(): void;
  triggerHurt(enemy: FightActor): void;
}
interface IceResonance {
  updateEnemyExtraFreezeLayer(enemy: FightActor, layers: number): void;
}
interface PoisonResonance {
  getPoisonFactor(layers: number): number;
}

/**
 * The skills that others call by their logic id. A row is the skill's class or, for one that has no class
 * yet, what its callers need of it: put the class in its place, and the compiler checks every caller.
 */
export interface CoupledSkills {
  // Talents.
  SKILL_CHU_BEI: SkillTalentChuBei;
  SKILL_E_WAI_YI_JI: SkillTalentEWaiYiJi;
  SKILL_HUI_NU: SkillTalentHuiNu;
  SKILL_JU_HE_ZHAN: SkillTalentJuHeZhan;
  SKILL_LEN_JING: SkillTalentLenJing;
  SKILL_MO_HUA: SkillTalentMoHua;
  SKILL_QI_REN: SkillTalentQiRen;
  SKILL_QI_REN_JING_TONG: SkillTalentQiRenJingTong;
  SKILL_SHEN_SHENG: SkillTalentShenSheng;
  SKILL_SHI_PO: SkillTalentShiPo;
  SKILL_SHUANG_DAO_LIU: SkillTalentShuangDaoLiu;
  SKILL_WU_QI_JING_TONG: SkillTalentWuQiJingTong;
  SKILL_XIU_LUO: SkillTalentXiuLuo;
  SKILL_YI_NU: SkillTalentYiNu;

  // Weapon skills, and what pets lend them.
  SKILL_WEAPON_FU_WEN_ZHI_LI: { tryTriggerFuWen(...scale: number[]): void; isInRestTime(): boolean };
  SKILL_WEAPON_SHENG_LONG_JI_BING: SkillWeaponShengLongJiBing;
  SKILL_WEAPON_SHENG_LONG_JI_LEI: SkillWeaponShengLongJiLei;
  SKILL_WEAPON_WU_YING_WU_LIAN_ZHAN: { isCanSearched(): boolean };
  SKILL_PET_BAI_GUI_YE_XING5: { getGapTimeFactor(): number };
  SKILL_PET_SHENG_LONG_JI1: { setCanTriggerExplosion(bCan: boolean): void };
  SKILL_PET_SHENG_LONG_JI2: SkillBase;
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
  SKILL_BD_MA_BI: SkillBDMaBi;
  SKILL_BD_XING_XING_ZHI_HUO: SkillBDXingXingZhiHuo;
  SKILL_BD_ZHONG_JI_LEI_BAO: SkillBDZhongJiLeiBao;
  SKILL_BD_ZI_DONG_HUO_HUA: SkillBDZiDongHuoHua;
  SKILL_BD_ZI_MU_HUO_HUA: SkillBDZiMuHuoHua;
  // No class stands behind these three: the electric chain asks for them and goes on without.
  SKILL_BD_BI_LEI_ZHEN: { triggerLeiJi(enemy: FightActor): void };
  SKILL_BD_DIAN_LIAN_CHUAN_DI: { isCanPass(passCount: number, bElectrified: boolean): boolean };
  SKILL_BD_HUO_HUA_SAI: { triggerElectricSpark(enemy: FightActor): void };

  // Poison and fire runes.
  SKILL_BD_DU_NAI: { getReduceEffectPercent(): number };
  SKILL_BD_DU_SU_BAO_HU: { getPoisonDamageRatio(): number };
  SKILL_BD_DU_SU_JIA_SHEN: { getDamageRatio(): number };
  SKILL_BD_DU_SU_JI_SU: { getFreqRatio(): number };
  SKILL_BD_DU_SU_ZHAN_SHA: { isTargetKill(enemy: FightActor): boolean };
  SKILL_BD_DU_SU_ZI_CAN: { getAddDamageRatio(): number };
  SKILL_BD_SHEN_JING_MA_BI: { getReduceMoveSpeedRatio(): number; getReduceRapidRatio(): number };
  SKILL_BD_SI_WANG_TIAN_ZAI: SkillBase;
  SKILL_BD_WAN_E_RAN_BAO: { getTransferDebuffLayers(): number };
  SKILL_BD_WEN_YI_XIE_DU: { tryUpEnemyPoisonMaxLayer(enemy: FightActor, layers: number): boolean };
  SKILL_BD_WEN_YI_ZHI_YUAN: {
    getPoisonDamageRatio(enemy: FightActor): number;
    getPoisonDamageIncr(enemy: FightActor): number;
  };
  SKILL_BD_ZHI_MING_DU_SU: { getPoisonDamageIncr(enemy: FightActor): number };

  // Resonances.
  SKILL_GONG_MING_BASE_DU: { getPoisonLayer(): number };
  SKILL_GONG_MING_BASE_HUO: { getBurnLayer(): number };
  SKILL_GONG_MING_BASE_LEI: { getLightningLayer(): number };
  SKILL_GONG_MING_BING3: { triggerAtkEffect(enemy: FightActor): void };
  SKILL_GONG_MING_BING_DU: IceResonance;
  SKILL_GONG_MING_BING_HUO: IceResonance;
  SKILL_GONG_MING_BING_LEI: IceResonance;
  SKILL_GONG_MING_DU3: ThirdResonance &
    TimedResonance & { getConsumeLayer(): number; getMinLayer(enemy: FightActor): number };
  SKILL_GONG_MING_DU_BING: { triggerFrostbite(enemy: FightActor, layers: number): void };
  SKILL_GONG_MING_DU_HUO: PoisonResonance;
  SKILL_GONG_MING_DU_LEI: {
    setCanTriggerSpark(bCan: boolean): void;
    triggerLightning(enemy: FightActor, layers: number): void;
  };
  SKILL_GONG_MING_DU_WU: PoisonResonance;
  SKILL_GONG_MING_HUO3: ThirdResonance & { getConsumeLayerPerSecond(): number };
  SKILL_GONG_MING_HUO_BING: TimedResonance & { triggerBing(enemy: FightActor): void };
  SKILL_GONG_MING_HUO_DU: TimedResonance & { triggerDu(enemy: FightActor): void };
  SKILL_GONG_MING_HUO_LEI: TimedResonance & { triggerLeiJi(enemy: FightActor): void };
  SKILL_GONG_MING_HUO_WU: { getLayerAdd(): number; setCanTriggerLieDiZhan(bCan: boolean): void };
  SKILL_GONG_MING_LEI3: ThirdResonance & { getConsumeLayer(): number };
  SKILL_GONG_MING_LEI_BING: { addFreezeLayer(enemy: FightActor, layers: number): void };
  SKILL_GONG_MING_LEI_DU: { addPoisonLayer(enemy: FightActor, layers: number): void };
  SKILL_GONG_MING_LEI_HUO: { addBurnLayer(enemy: FightActor, layers: number): void };
  SKILL_GONG_MING_LEI_WU: { getFactor(): number };

  // Monsters.
  SKILL_MONSTER_GAO_KONG_SHI_ZI_ZHAN: SkillMonsterGaoKongShiZiZhan;
  SKILL_MONSTER_JUE_DUI_FANG_YU: SkillMonsterJueDuiFangYu;

  // Martial souls.
  SKILL_WU_HUN_LONG_XI_SUO2: { tryTriggerLongYin(): void };
  SKILL_WU_HUN_LONG_XI_TALENT2: { getExtraFactor(): number };
  SKILL_WU_HUN_LONG_XI_TALENT9: { readonly damageRatio: number };
  SKILL_WU_HUN_YAO_DAO: { tryBeginSkill(): void; isCreateYaoDao(): boolean };
  SKILL_WU_HUN_YAO_DAO_TALENT7: { baseDamageRatio: number; hongLeiRatio: number; leiBaoRatio: number };
  SKILL_WU_HUN_YAO_DAO_TALENT9: {
    isInSkillActive(): boolean;
    getLightningDamageRatio(): number;
    getThunderDamageRatio(): number;
  };

  // Props, and the world boss's domain that makes them dear.
  PROP_KONG_BAI_SHU_YE: PropKongBaiShuYe;
  PROP_LAN_PING: PropLanPing;
  PROP_XUE_PING: PropXuePing;
  SKILL_WBOSS_SHI_XIN_LING_YU: { getPropCostRatio(): number; getRecoverReduceRatio(): number };
}
