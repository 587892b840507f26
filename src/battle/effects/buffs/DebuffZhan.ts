/*
 * Shows a mark on its carrier and raises the damage of electric blows by a fixed factor.
 */
import type { FightActor } from '../../actors/fight/FightActor';
import type { FightParams } from '../../actors/fight/FightParams';
import { MarkDebuff } from '../MarkDebuff';

/** Endless. Parameter: lightning damage-taken factor. */
export class DebuffZhan extends MarkDebuff {
  protected readonly prefab = '2d/animNode/prefab/517_zhan';

  override update(dt: number): void {
    // The base update would create the effect again, so it is skipped once the carrier is dead.
    if (this.actor.bDead) this.hide();
    else super.update(dt);
  }

  protected override hitFactor(_attacker: FightActor, fightParams: FightParams): number | undefined {
    return fightParams.attackAttributeTypes.includes('ELECTRIC') ? this.num(0) : undefined;
  }
}
