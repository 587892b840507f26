/*
 * Makes bosses and world bosses the prey of the shared rules.
 */
import { SlayerTalent } from './SlayerTalent';

export class SkillPetJuRenShaShou extends SlayerTalent {
  protected readonly prey = ['BOSS', 'WORLD_BOSS'] as const;
}
