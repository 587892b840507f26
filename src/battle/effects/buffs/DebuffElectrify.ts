/*
 * Makes electric blows hurt its carrier more with each layer, and turns lightning strikes into
 * layers of other ailments. It deals no tick damage of its own; the resonance trigger runs after
 * the base update. The skills it calls are looked up at the moment of use, and an absent one is
 * passed over.
 */
import { HURT_TYPE } from '../../../config/Const';
import type { FightActor } from '../../actors/fight/FightActor';
import type { FightParams } from '../../actors/fight/FightParams';
import { AbnormalDebuff, resonance } from '../AbnormalDebuff';

/** Parameters: lightning damage-taken increase per layer, duration, max layers, fall-off gap. */
export class DebuffElectrify extends AbnormalDebuff {
  static override readonly rules = { life: 1, resisted: true, maxLevel: 2, subGap: 3, debuff: true };

  static override readonly triggers = [
    resonance('SKILL_GONG_MING_LEI3', {
      interval: () => 1,
      consume: (skill) => skill.getConsumeLayer(),
      act: (skill, carrier) => skill.triggerHurt(carrier),
    }),
  ];

  override onSetSource(): void {
    this.raiseCapBy('SKILL_GONG_MING_BASE_LEI', (skill) => skill.getLightningLayer());
  }

  override update(dt: number): void {
    if (this.actor.bDead) return;
    super.update(dt);
    this.updateTriggers(dt);
  }

  override onSetLevel(): void {
    // The electric damage increase depends on the level, so a cached value would be stale after a
    // change.
    this.actor.markPropertyDirty('ELECTRIC_INJURED_INCREASE');
    this.skillOf('SKILL_GONG_MING_BING_LEI')?.updateEnemyExtraFreezeLayer(this.actor, this.level);
  }

  /**
   * Blows without the electric attribute get no factor. With 0.05 per layer, 4 layers give 0.2.
   */
  protected override hitFactor(_attacker: FightActor, fightParams: FightParams): number | undefined {
    return fightParams.attackAttributeTypes.includes('ELECTRIC') ? this.num(0) * this.level : undefined;
  }

  override onHitBeforeEffect(attacker: FightActor, fightParams: FightParams): boolean {
    // The base handling must stay in this override, as the lightning reaction comes on top of it.
    super.onHitBeforeEffect(attacker, fightParams);
    if (fightParams.hurtTypes.includes(HURT_TYPE.LIGHTNING_HIT)) this.onLightning(fightParams);
    return false;
  }

  private onLightning(fightParams: FightParams): void {
    const carrier = this.actor;
    // The current level is handed to each skill, and the electrify layers are not used up here.
    this.skillOf('SKILL_GONG_MING_LEI_HUO')?.addBurnLayer(carrier, this.level);
    this.skillOf('SKILL_GONG_MING_LEI_DU')?.addPoisonLayer(carrier, this.level);
    this.skillOf('SKILL_GONG_MING_LEI_BING')?.addFreezeLayer(carrier, this.level);
    const stronger = this.skillOf('SKILL_GONG_MING_LEI_WU');
    if (stronger) fightParams.hitFactors.push({ k: stronger.entryId, v: stronger.getFactor() });
  }
}
