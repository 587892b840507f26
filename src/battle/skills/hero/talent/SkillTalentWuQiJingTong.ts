import { SkillBase } from '../../SkillBase';

/** Weapon mastery: with it the hero uses his weapon skill by himself. */
export class SkillTalentWuQiJingTong extends SkillBase {}
