import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** Residual poison: a share of the layers outlasts the blast. */
export class SkillBDCanDu extends SkillBase {
  @param(0) retainLayerRatio = 0;

  getRetainLayerRatio(): number {
    return this.retainLayerRatio;
  }
}
