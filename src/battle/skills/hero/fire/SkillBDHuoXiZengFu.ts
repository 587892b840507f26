import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** Fire amplification: the hero's bonus on fire damage also counts for blasts. */
export class SkillBDHuoXiZengFu extends SkillBase {
  @param(0) effectFactor = 0;

  calcFactor(): number {
    return this.actor.FIRE_DAMAGE_INCREASE * this.effectFactor;
  }
}
