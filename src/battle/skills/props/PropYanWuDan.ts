import { HURT_TYPE, PROP_ID } from '../../../config/Const';
import type { XY } from '../../../platform/math/points';
import type { FightActor } from '../../actors/fight/FightActor';
import type { FightParams } from '../../actors/fight/FightParams';
import { param } from '../param';
import { standsIn } from './standsIn';
import { ThrownProp } from './ThrownProp';

/** The smoke bomb: the hero throws it at his feet, and dodges some of the blows that he takes in any smoke. */
export class PropYanWuDan extends ThrownProp {
  @param(5) dodgeRatio = 0;
  protected readonly propId = PROP_ID.YanWuDan;
  protected readonly sound = 'smoke_bomb';

  protected override findLandingPoint(): XY {
    return { x: this.role.x, y: this.role.y - 2 };
  }

  override isInvincible(_attacker: FightActor, { hurtTypes, attackSource }: FightParams): boolean {
    if (hurtTypes.includes(HURT_TYPE.POISON) || hurtTypes.includes(HURT_TYPE.BURN)) return false;
    const { controller } = this;
    if (!standsIn(this.role, controller.smokes) || !this.chance('烟雾弹', this.dodgeRatio)) return false;
    controller.showHurtValue(attackSource, 0, [HURT_TYPE.MISS]);
    return true;
  }
}
