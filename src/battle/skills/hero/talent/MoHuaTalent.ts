import { SkillBase } from '../../SkillBase';
import { MO_HUA_PROPERTY } from './SkillTalentMoHua';

/** A talent that changes what demonising does. What it `adds` is counted anew when the state begins or ends. */
export abstract class MoHuaTalent extends SkillBase {
  override init(): void {
    for (const name in this.adds) this.actor.registerDependency(this.UUID, MO_HUA_PROPERTY, name);
  }

  isInMoHua(): boolean {
    return this.skillOf('SKILL_MO_HUA')?.isMoHuaActive() ?? false;
  }
}
