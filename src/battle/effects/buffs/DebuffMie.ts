/*
 * Shows a mark on its carrier and adds damage-taken entries to lightning strikes and electric
 * blows.
 */
import { HURT_TYPE } from '../../../config/Const';
import type { FightActor } from '../../actors/fight/FightActor';
import type { FightParams } from '../../actors/fight/FightParams';
import { MarkDebuff } from '../MarkDebuff';

/** Endless. Parameter: damage-taken factor; a lightning strike that is electric takes it twice. */
export class DebuffMie extends MarkDebuff {
  protected readonly prefab = '2d/animNode/prefab/517_mie';

  override update(dt: number): void {
    // Skipping the base update keeps a dead carrier from getting the effect back right after it is
    // hidden.
    if (this.actor.bDead) this.hide();
    else super.update(dt);
  }

  override onHitBeforeEffect(_attacker: FightActor, fightParams: FightParams): boolean {
    const { hurtTypes, attackAttributeTypes, hitFactors } = fightParams;
    // The two tests are independent: with 0.3, a blow that passes both gets two entries of 0.3.
    if (hurtTypes.includes(HURT_TYPE.LIGHTNING_HIT)) hitFactors.push({ k: this.entryId, v: this.num(0) });
    if (attackAttributeTypes.includes('ELECTRIC')) hitFactors.push({ k: this.entryId, v: this.num(0) });
    return false;
  }
}
