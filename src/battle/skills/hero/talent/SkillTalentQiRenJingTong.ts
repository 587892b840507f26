import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** Mastery of blade energy: more layers a slash, and more at once. */
export class SkillTalentQiRenJingTong extends SkillBase {
  @param(0) extraQiRenLayer = 0;
  @param(1) maxQiRenLayerAdd = 0;

  getExtraQiRenLayerAdd(): number {
    return this.extraQiRenLayer;
  }
  getExtraQiRenLayerMax(): number {
    return this.maxQiRenLayerAdd;
  }
}
