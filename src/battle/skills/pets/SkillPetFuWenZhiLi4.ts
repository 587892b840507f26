import type { AttributeAdds } from '../../effects/BuffBase';
import { param } from '../param';
import { PetSkill } from './PetSkill';

/** For a while from each cast of rune power the hero is faster and his critical hits are harder. */
export class SkillPetFuWenZhiLi4 extends PetSkill {
  @param(0) rapidAdd = 0;
  @param(1) criticalDamageAdd = 0;
  /** 0 is the whole battle. */
  @param(2) duration = 0;

  protected override adds: AttributeAdds = {
    RAPID: () => (this.isActive() ? this.rapidAdd : 0),
    CRITICAL_DAMAGE: () => (this.isActive() ? this.criticalDamageAdd : 0),
  };

  override triggerSkill(): boolean {
    this.setActive(true, this.duration);
    return super.triggerSkill();
  }
}
