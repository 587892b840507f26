/*
 * Collects energy from strikes and turns it into layers that share one timer. A new layer restarts
 * the timer, and when it runs out all layers go at once. SkillBDLeiJi reads the layers as a higher
 * strike chance, and SkillBDGuoZaiChaoZai raises their maximum.
 */
import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

const MAX_ENERGY = 100;
/** Marked when the layers change; attributes may be registered as depending on it. */
const LAYER_PROPERTY = 'guoZai_powerLayer';

/** Lightning overload: strikes charge layers, which make further strikes likelier and run out all together. */
export class SkillBDLeiDianGuoZai extends SkillBase {
  @param(0) triggerRatioAdd = 0;
  @param(1) duration = 0;
  @param(2) energyAdd = 0;
  @param(3) baseMaxPowerLayer = 0;
  currentEnergy = 0;
  durationLeft = 0;
  private layers = 0;

  get powerLayer(): number {
    return this.layers;
  }
  set powerLayer(layers: number) {
    // onUpdate writes 0 again and again while no time is left; this keeps such writes from marking
    // the property each time.
    if (layers === this.layers) return;
    this.layers = layers;
    this.actor.markPropertyDirty(LAYER_PROPERTY);
  }
  get maxPowerLayer(): number {
    return this.baseMaxPowerLayer + (this.skillOf('SKILL_BD_GUO_ZAI_CHAO_ZAI')?.getLayerIncrease() ?? 0);
  }
  getExtraTriggerRatio(): number {
    // A relative raise: three layers at 0.1 turn a base chance of 0.2 into 0.26.
    return this.powerLayer * this.triggerRatioAdd;
  }

  onTriggerLeiJi(): void {
    this.currentEnergy += this.energyAdd;
    // Exactly 100 is not yet enough, and the surplus is lost: at 30 a strike, the fourth reaches
    // 120 and leaves 0.
    if (this.currentEnergy <= MAX_ENERGY) return;
    this.currentEnergy = 0;
    this.powerLayer = Math.min(this.powerLayer + 1, this.maxPowerLayer);
    // Restarts the time at the maximum too, where no layer is added.
    this.durationLeft = this.duration;
  }

  override onUpdate(dt: number): void {
    if (this.durationLeft > 0) this.durationLeft -= dt;
    else this.powerLayer = 0;
  }

  override updateShowBuffParams(): void {
    this.showIcon('lei_dian_guo_zai', {
      value: this.powerLayer,
      bActive: this.powerLayer > 0,
      rest: this.currentEnergy / MAX_ENERGY,
      active: this.durationLeft >= this.duration ? 1 : this.durationLeft / this.duration,
    });
  }

  override destroy(): void {
    super.destroy();
    this.actor.markPropertyDirty(LAYER_PROPERTY);
  }
}
