import type { AttributeAdds } from '../../../effects/BuffBase';
import type { FactorRule } from '../../FactorRule';
import { param } from '../../param';
import { MoHuaTalent } from './MoHuaTalent';

/** Holy: anger comes faster, most of all to a demon, whose slashes and weapon skills are stronger too. */
export class SkillTalentShenSheng extends MoHuaTalent {
  @param(0) angerSpeedRatio = 0;
  @param(1) recoverAngerRatio = 0;
  @param(2) angerRestoreRatio = 0;
  @param(3) skillDamageRatio = 0;

  protected override adds: AttributeAdds = {
    ANGER_GET_RATIO: () => this.angerSpeedRatio + (this.isInMoHua() ? this.angerRestoreRatio : 0),
  };
  protected override factors: FactorRule[] = [
    {
      when: (_, { skillType }) => skillType !== undefined && this.isInMoHua(),
      value: () => this.skillDamageRatio,
    },
  ];

  immediatelyRecover(): void {
    this.actor.anger += this.actor.ANGER_LIMIT * this.recoverAngerRatio;
  }
}
