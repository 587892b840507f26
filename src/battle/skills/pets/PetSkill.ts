import type { FightParams } from '../../actors/fight/FightParams';
import { SkillBase } from '../SkillBase';

/** What a pet lends its hero's weapon skill. It sits on the hero, and does nothing without that skill. */
export class PetSkill extends SkillBase {
  /** Multiplies a blow of the weapon skill by 1 + the ratio, under this skill's name. */
  strengthen(blow: FightParams, ratio: number): void {
    blow.factors.push({ k: this.entryId, v: ratio });
  }
}
