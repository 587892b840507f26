import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** The lightning-strike rune answers the blade's knives and area hits with a strike. */
export class skillWuHunYaoDaoTalent7 extends SkillBase {
  @param(0) hongLeiRatio = 0;
  @param(1) leiBaoRatio = 0;
  @param(2) baseDamageRatio = 0;
}
