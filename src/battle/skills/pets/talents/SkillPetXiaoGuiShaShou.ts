/*
 * Makes monsters and elites the prey of the shared rules.
 */
import { SlayerTalent } from './SlayerTalent';

export class SkillPetXiaoGuiShaShou extends SlayerTalent {
  protected readonly prey = ['MONSTER', 'ELITE'] as const;
}
