/*
 * Adds a defence entry to each incoming blow before it takes effect, and cancels the blow's
 * knock-back.
 */
import type { FightActor } from '../../actors/fight/FightActor';
import type { FightParams } from '../../actors/fight/FightParams';
import { BuffBase } from '../BuffBase';

/** Parameters: defence factor, duration. */
export class BuffJianShi extends BuffBase {
  static override readonly rules = { life: 1 };

  override onHitBeforeEffect(_attacker: FightActor, fightParams: FightParams): boolean {
    // A parameter of 0.3 gives an entry of 1 - 0.3 = 0.7.
    fightParams.hitFactors.push({ k: this.entryId, v: 1 - this.num(0), bStright: true });
    fightParams.repelDistance = 0;
    return false;
  }
}
