/*
 * Raises the damage of one hurt type only, in step with the layers.
 */
import { HURT_TYPE } from '../../../config/Const';
import type { FightActor } from '../../actors/fight/FightActor';
import type { FightParams } from '../../actors/fight/FightParams';
import { BuffBase } from '../BuffBase';

/** Endless. Parameters: damage-taken factor per layer, max layers. */
export class DebuffYaoZhanAdd extends BuffBase {
  static override readonly rules = { maxLevel: 1, debuff: true };

  protected override hitFactor(_attacker: FightActor, fightParams: FightParams): number | undefined {
    // With 0.1 per layer, 3 layers give 0.3; blows of other types get no factor.
    return fightParams.hurtTypes.includes(HURT_TYPE.YAO_ZHAN_MIE) ? this.num(0) * this.level : undefined;
  }
}
