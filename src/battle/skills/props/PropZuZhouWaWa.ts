import { PROP_ID } from '../../../config/Const';
import type { XY } from '../../../platform/math/points';
import type { FightActor } from '../../actors/fight/FightActor';
import { param } from '../param';
import { ThrownProp } from './ThrownProp';

const PULL_STEP = 100;
const PULL_TRIES = 5;

/** The curse doll draws the enemies to itself. Once in a battle it also takes the place of the dying hero. */
export class PropZuZhouWaWa extends ThrownProp {
  @param(5) saveRecoverRatio = 0;
  override onDeathBeforeWeight = 2;
  protected readonly propId = PROP_ID.ZuZhouWaWa;
  protected readonly sound = 'curse_doll';
  private bSaveUsed = false;

  protected override aimAt(target: FightActor): XY {
    const { x, y } = super.aimAt(target);
    return { x, y: y - 10 };
  }

  /** The doll falls short of its aim, on the first ground towards the hero that is safe. */
  protected override findLandingPoint(): XY {
    const { role } = this;
    const point = super.findLandingPoint();
    for (let i = 0; i < PULL_TRIES; i++) {
      point.x += point.x > role.x ? -PULL_STEP : PULL_STEP;
      if (this.controller.isPosInMapSafeRect(point)) return point;
    }
    return { x: role.x, y: role.y };
  }

  override onDeathBeforeEffect(): void {
    const ratio = this.copyScaled(this.saveRecoverRatio);
    if (ratio <= 0 || this.bSaveUsed) return;
    this.bSaveUsed = true;
    const { role } = this;
    role.recoverHp(role.HP * ratio, true);
    this.land(role);
    role.setPosition(this.controller.findSafePos(role.x), role.y);
  }
}
