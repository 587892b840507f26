/*
 * Gathers the talent skill classes in one record, each under its class name, so that a name leads
 * to its class.
 */
import { SkillTalentJuHeZhan } from '../skills/hero/talent/SkillTalentJuHeZhan';
import { SkillTalentQiRen } from '../skills/hero/talent/SkillTalentQiRen';
import { SkillTalentQiRenJingTong } from '../skills/hero/talent/SkillTalentQiRenJingTong';
import { SkillTalentWuQiJingTong } from '../skills/hero/talent/SkillTalentWuQiJingTong';

export const talentSkills = {
  SkillTalentJuHeZhan,
  SkillTalentQiRen,
  SkillTalentQiRenJingTong,
  SkillTalentWuQiJingTong,
};
