/*
 * Maps logic ids to the part of each skill that its callers use, so that a lookup by id gets a
 * typed result without casts. The imports are types only, so nothing here loads the skill modules
 * at run time.
 */
import type { SkillTalentJuHeZhan } from '../../skills/hero/talent/SkillTalentJuHeZhan';
import type { SkillTalentQiRen } from '../../skills/hero/talent/SkillTalentQiRen';
import type { PropXuePing } from '../../skills/props/PropXuePing';
import type { SkillBase } from '../../skills/SkillBase';
import type { FightActor } from './FightActor';

/** The skills that fighters look up by logic id, each with what is asked of it. */
export interface AskedSkills {
  PROP_XUE_PING: PropXuePing;
  SKILL_E_WAI_YI_JI: { tryTriggerExtraAtk(): boolean };
  /**
   * `breakIce` calls this on the skill of the frozen damage's source, with the thawing fighter as
   * target.
   */
  SKILL_GONG_MING_BING3: { triggerAtkEffect(target: FightActor): void };
  SKILL_JU_HE_ZHAN: SkillTalentJuHeZhan;
  SKILL_MO_HUA: { addMoHuaValue(value: number): void };
  SKILL_QI_REN: SkillTalentQiRen;
  SKILL_SHI_PO: { triggerShiPo(): void };
  SKILL_SHUANG_DAO_LIU: { triggerShuangDaoLiu(): void };
  SKILL_WBOSS_SHI_XIN_LING_YU: { getRecoverReduceRatio(): number };
  SKILL_WEAPON_FU_WEN_ZHI_LI: { tryTriggerFuWen(...scale: number[]): void; isInRestTime(): boolean };
  SKILL_WEAPON_WU_YING_WU_LIAN_ZHAN: { isCanSearched(): boolean };
  SKILL_WU_HUN_LONG_XI_SUO2: { tryTriggerLongYin(): void };
  SKILL_WU_QI_JING_TONG: SkillBase;
}

/**
 * Adds the common skill members to entries that name just a method or two.
 */
export type AskedSkill<K extends keyof AskedSkills> = SkillBase & AskedSkills[K];
