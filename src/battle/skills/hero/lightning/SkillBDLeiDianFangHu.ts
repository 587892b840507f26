/*
 * Turns the hero's lightning strikes into shield layers and spends them on the hits he takes.
 * Strikes add energy, a full 100 becomes a layer, and a hit taken while a layer is up gets the
 * factor 1 - ratio and uses that layer up. The effect and the icon merely follow curLayer.
 */
import { HURT_TYPE } from '../../../../config/Const';
import type { SpineEffect } from '../../../actors/EffectParams';
import type { FightActor } from '../../../actors/fight/FightActor';
import type { FightParams } from '../../../actors/fight/FightParams';
import type { FactorRule } from '../../FactorRule';
import { param } from '../../param';
import { SkillBase } from '../../SkillBase';

const LAYER_ENERGY = 100;

/** Lightning guard: strikes charge the layers of a shield, each of which softens one hit. */
export class SkillBDLeiDianFangHu extends SkillBase {
  @param(0) addEnergyPer = 0;
  @param(1) maxLayer = 0;
  @param(2) ratio = 0;
  curEnergy = 0;
  curLayer = 0;
  override onHitBeforeWeight = 1;
  private huDunEff: SpineEffect | undefined;

  protected override factors: FactorRule[] = [
    {
      hook: 'onHitBeforeEffect',
      when: () => this.curLayer > 0,
      value: () => 1 - this.ratio,
      bStright: true,
      // The layer goes after the factor has been worked out; with the last one gone, the condition
      // above fails for the next hit.
      after: () => this.useLayer(),
    },
  ];

  override onAttackAfterEffect(_target: FightActor, { hurtTypes }: FightParams): void {
    if (hurtTypes.includes(HURT_TYPE.LIGHTNING_HIT)) this.addEnergy(this.addEnergyPer);
  }

  /** Brings one layer at most; the rest of the energy stays. */
  addEnergy(amount: number): void {
    // With all layers up, new energy is lost and not saved for later.
    if (this.curLayer >= this.maxLayer) return;
    console.log('雷电防护 addEnergy', amount);
    this.curEnergy += amount;
    if (this.curEnergy < LAYER_ENERGY) return;
    // Subtracts instead of resetting: 90 plus 30 brings a layer and leaves 20.
    this.curEnergy -= LAYER_ENERGY;
    this.addLayer(1);
  }
  addLayer(count: number): void {
    this.curLayer = Math.min(this.curLayer + count, this.maxLayer);
    this.playSound('lightning_shield');
  }
  useLayer(): void {
    this.curLayer--;
  }

  override onUpdate(): void {
    if (this.actor.bOnlyLogicMain) return;
    // The effect is made once and kept while layers remain, not made anew on each update.
    if (this.curLayer <= 0) this.clearSkillEff();
    else
      this.huDunEff ??= this.playEffect({ prefab: 'game/effRune/leiDianHuDun', anim: 'skill', loop: true });
  }
  override clearSkillEff(): void {
    this.huDunEff?.destroy();
    // Must be emptied, or the ??= in onUpdate would keep the destroyed effect and show none for
    // the next layer.
    this.huDunEff = undefined;
  }

  override updateShowBuffParams(): void {
    const bActive = this.curLayer > 0;
    this.showIcon('lei_dian_hu_dun', {
      value: this.curLayer,
      bActive,
      rest: this.curEnergy / LAYER_ENERGY,
      active: bActive ? 1 : 0,
    });
  }
}
