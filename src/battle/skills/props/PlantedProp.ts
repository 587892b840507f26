/*
 * Plants a prop object at the hero by way of the controller and passes this skill along; a
 * subclass must name the object and its sound.
 */
import type { PROP_ID, SOUND_ID } from '../../../config/Const';
import { SkillPropBase } from './SkillPropBase';

/** A prop that the hero plants where he stands. */
export abstract class PlantedProp extends SkillPropBase {
  protected abstract readonly propId: PROP_ID;
  protected abstract readonly sound: SOUND_ID;

  override triggerSkill(): boolean {
    const { role } = this;
    this.playSound(this.sound);
    this.controller.addProp(role, role, this.propId, this);
    return super.triggerSkill();
  }
}
