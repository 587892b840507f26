import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** Lock 4 counts these layers in place of those in the gauge. */
export class skillWuHunLongXiTalent1 extends SkillBase {
  @param(0) layerNum = 0;

  getLayerNum(): number {
    return this.layerNum;
  }
}
