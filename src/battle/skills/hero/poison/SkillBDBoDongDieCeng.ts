import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** Wave stacking: the halo's waves add more layers. */
export class SkillBDBoDongDieCeng extends SkillBase {
  @param(0) layersAtRim = 0;
  @param(1) layersAtCentre = 0;

  getExtraMinWavePoisonLayers(): number {
    return this.layersAtRim;
  }
  getExtraMaxWavePoisonLayers(): number {
    return this.layersAtCentre;
  }
}
