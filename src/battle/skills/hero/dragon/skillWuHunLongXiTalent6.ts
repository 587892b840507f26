import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** A normal hit may give a second soul layer. */
export class skillWuHunLongXiTalent6 extends SkillBase {
  @param(0) extraLongHunRatio = 0;

  tryAddExtraLayer(): boolean {
    return this.chance('龙息-额外积攒龙魂', this.extraLongHunRatio);
  }
}
