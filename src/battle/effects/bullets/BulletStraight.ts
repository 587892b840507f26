/*
 * Flies and strikes on contact, but asks its target first whether the shot is sent back. A rebound
 * turns the same bullet round and changes its groups and its source, so that later strikes count
 * for the new owner.
 */
import { DETECTION_GROUP, VEC2_LEFT, VEC2_RIGHT } from '../../../config/Const';
import type { FightActor } from '../../actors/fight/FightActor';
import type { RenderNode } from '../../actors/RenderNode';
import { meets } from '../../collision/QuadTree';
import { CTools_server } from '../../runtime/CTools_server';
import type { BulletStrike } from './BulletBase';
import { ContactBullet } from './ContactBullet';

const OTHER_SIDE: Readonly<Partial<Record<number, DETECTION_GROUP>>> = {
  [DETECTION_GROUP.ENEMY]: DETECTION_GROUP.ROLE,
  [DETECTION_GROUP.ROLE]: DETECTION_GROUP.ENEMY,
};

/** A monster's shot. Its target may send it back, and then it fights for the other side. */
export class BulletStraight extends ContactBullet {
  protected readonly strike: BulletStrike = {
    key: 'BulletStraight',
    origin: 'BACK',
    hurtType: 'BACK',
    bOwnAttack: true,
  };

  override update(dt: number): void {
    super.update(dt);
    // Beyond this area nothing updates any more: a missed shot would hang in the air until the room changes.
    if (!this._bDestoryed && !meets(this.runTimeRect, this.controller.lazyUpdateRect)) this.destroy();
  }

  protected override onInstall(node: RenderNode): void {
    super.onInstall(node);
    this.parts?.stopParticles();
  }

  /**
   * Asked once the shot is deep enough in its target, and a refusal leads straight to the strike,
   * so one draw decides. With a ratio of 0.3, draws below 0.3 send it back.
   */
  protected override tryRebound(target: FightActor): boolean {
    if (this.gameContext.qvMath.random('反弹') >= target.REBOUND_RATIO) return false;
    const { x, y } = this.position;
    const shooter = this.attackSource.position;
    this.angle = CTools_server.getAngleBetweenDirectionAndCompareDir(
      this.position,
      shooter,
      x < shooter.x ? VEC2_RIGHT : VEC2_LEFT,
    );
    const dx = shooter.x - x;
    const dy = shooter.y + 50 - y;
    // The 1 stands in for a distance of zero, which would make `dir` NaN. For dx -100 and dy 50
    // the distance is 111.8 and `dir` about (-0.89, 0.45).
    const distance = Math.sqrt(dx * dx + dy * dy) || 1;
    this.dir = { x: dx / distance, y: dy / distance };
    this.updateBaseAttribute('TARGET_DETECTION_GROUP', target.TARGET_DETECTION_GROUP);
    // A group outside the two sides, such as `ROLE_FLYER`, stays as it is.
    this.updateBaseAttribute('DETECTION_GROUP', OTHER_SIDE[this.DETECTION_GROUP] ?? this.DETECTION_GROUP);
    this.attackSource = target;
    return true;
  }
}
