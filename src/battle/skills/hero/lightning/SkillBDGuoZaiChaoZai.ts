import type { FactorRule } from '../../FactorRule';
import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** Overload beyond its limit: more layers, each of which makes the hero take more. */
export class SkillBDGuoZaiChaoZai extends SkillBase {
  @param(0) layerIncrease = 0;
  @param(1) hurtIncreaseRatio = 0;

  protected override factors: FactorRule[] = [
    {
      hook: 'onHitBeforeEffect',
      value: () => {
        const overload = this.skillOf('SKILL_BD_LEI_DIAN_GUO_ZAI');
        return overload && this.hurtIncreaseRatio * overload.powerLayer;
      },
    },
  ];

  getLayerIncrease(): number {
    return this.layerIncrease;
  }
}
