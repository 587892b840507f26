/*
 * Adds a shield and strikes an area on the tick of LastingProp, and adds frostbite to the hero's
 * ice attacks while it is active. Using it starts the time; a tick then adds the shield and calls
 * pulse, which shows the art and strikes the enemies on the same ground.
 */
import type { FightActor } from '../../actors/fight/FightActor';
import type { FightParams } from '../../actors/fight/FightParams';
import { param } from '../param';
import { LastingProp } from './LastingProp';

/** The art of a pulse, and how wide and high its ground is drawn. */
const PULSE = { prefab: '2d/animNode/prefab/517_dj_11', life: 2, width: 220, height: 120 };

/** The frost guardian's horn: a shield and a pulse of ice every second; the last pulse is the strongest. */
export class PropBingShuangShouHuHaoJiao extends LastingProp {
  @param(0) shieldRatio = 0;
  @param(1) pulseRange = 0;
  @param(2) damageFactor = 0;
  /**
   * Replaces the field of LastingProp, so that start reads the value of this parameter.
   */
  @param(3) override duration = 0;
  @param(4) lastDamageFactor = 0;
  @param(5) lastFrostbiteLayers = 0;
  @param(6) frostbiteRatio = 0;
  @param(7) shieldScale = 0;
  @param(8) damageScale = 0;

  override triggerSkill(): boolean {
    this.start();
    this.playSound('frost_guardian_horn');
    return super.triggerSkill();
  }

  protected override tick(): void {
    // A ratio of 0 stops the pulse along with the shield.
    if (this.shieldRatio <= 0) return;
    const { role } = this;
    const scale = this.bStrengthen ? this.shieldScale : 1;
    role.addShild(role.HP * this.copyScaled(this.shieldRatio) * scale, 0);
    this.pulse();
  }

  private pulse(): void {
    const { role, pulseRange } = this;
    // One second or less left makes this the last pulse.
    const bLast = this.getActiveProgress()[0] <= 1;
    this.showPulse();
    // A lastDamageFactor of 0 leaves the last pulse at the usual factor.
    const baseFactor = (bLast && this.lastDamageFactor) || this.damageFactor;
    const factor = baseFactor * (1 + this.getCopyDamageRatio()) * (this.bStrengthen ? this.damageScale : 1);
    const width = 2 * pulseRange;
    // The ground keeps the shape of the art: a range of 220 gives 440 by 240.
    const height = (width / PULSE.width) * PULSE.height;
    for (const enemy of this.controller.getEnemiesByRangeXAndY(role.position, width, height)) {
      const blow = this.blow({ factor, origin: 'PULSE', element: 'ICE' });
      role.elementalAttackProcess(enemy, blow);
      if (bLast && this.lastFrostbiteLayers > 0) {
        role.addAbnormalDebuffToEnemy('FROSTBITE', enemy, this.lastFrostbiteLayers);
      }
    }
  }

  private showPulse(): void {
    const { role } = this;
    this.playSound('frost_guardian_horn_2');
    const { prefab, life, width } = PULSE;
    const scale = (2 * this.pulseRange) / width;
    role.effect({ prefab, life, offsetY: role.height / 2 })?.setScale(scale, scale);
  }

  override onAttackAfterEffect(target: FightActor, fightParams: FightParams): void {
    // Any attack with ICE counts, whatever skill it comes from.
    if (!this.isActive() || !fightParams.attackAttributeTypes.includes('ICE')) return;
    if (this.chance('冰霜守护号角', this.frostbiteRatio)) {
      this.actor.addAbnormalDebuffToEnemy('FROSTBITE', target, 1);
    }
  }
}
