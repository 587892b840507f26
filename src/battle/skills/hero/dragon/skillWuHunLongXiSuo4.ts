/*
 * Supplies two damage factors that grow with the number of layers, one for hits dealt and one for
 * hits taken. The count is read at each use, so it follows the gauge.
 */
import type { FactorRule } from '../../FactorRule';
import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

/** Each soul layer raises the damage that the hero deals and lowers the damage that he takes. */
export class skillWuHunLongXiSuo4 extends SkillBase {
  @param(0) factor = 0;
  @param(1) reduceFactor = 0;

  protected override factors: FactorRule[] = [
    { when: () => this.hasLayers(), value: () => this.factor * this.countLayers() },
    {
      hook: 'onHitBeforeEffect',
      when: () => this.hasLayers(),
      // Two layers at 0.05 leave 0.9 of the damage.
      value: () => 1 - this.reduceFactor * this.countLayers(),
      bStright: true,
    },
  ];

  private hasLayers(): boolean {
    return !!(this.skillOf('SKILL_WU_HUN_LONG_XI_TALENT1') ?? this.skillOf('SKILL_WU_HUN_LONG_XI'));
  }
  /**
   * Talent 1's own number takes the place of the gauge and is not added to it.
   */
  private countLayers(): number {
    return (
      this.skillOf('SKILL_WU_HUN_LONG_XI_TALENT1')?.getLayerNum() ??
      this.skillOf('SKILL_WU_HUN_LONG_XI')?.curLongHunLayer ??
      0
    );
  }
}
