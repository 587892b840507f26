import { MAX_SEARCH_RANGE, type PROP_ID, type SOUND_ID } from '../../../config/Const';
import type { XY } from '../../../platform/math/points';
import type { FightActor } from '../../actors/fight/FightActor';
import { SkillPropBase } from './SkillPropBase';

/** How far in front of the hero a throw lands when he sees no enemy. */
const BLIND_THROW = 250;

/** A prop that the hero throws, by default at the weakest enemy in view, and that becomes a field object there. */
export abstract class ThrownProp extends SkillPropBase {
  protected abstract readonly propId: PROP_ID;
  /** The sound of the landing. */
  protected abstract readonly sound: SOUND_ID;

  override triggerSkill(): boolean {
    const { role, propId } = this;
    const point = this.findLandingPoint();
    const star = role.propSystem?.getPropStar(propId) ?? 0;
    this.controller.addThrowItem(role, role.throwPos, point, propId, star, () => {
      this.playSound(this.sound);
      this.land(point);
    });
    return super.triggerSkill();
  }

  protected findLandingPoint(): XY {
    const { role } = this;
    const target = this.controller.findAttackEnemy(role, MAX_SEARCH_RANGE, 0, true);
    if (target) return this.aimAt(target);
    return { x: role.x + (role.forward > 0 ? BLIND_THROW : -BLIND_THROW), y: role.y };
  }

  protected aimAt({ x, y }: FightActor): XY {
    this.role.forward = x > this.role.x ? 1 : -1;
    return { x, y };
  }

  protected land(point: Readonly<XY>): void {
    this.controller.addProp(this.role, point, this.propId, this);
  }
}
