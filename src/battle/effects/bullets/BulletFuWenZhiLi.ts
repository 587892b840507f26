/*
 * Moves by elapsed time instead of by speed and direction. `setLogicNode` fixes the start of the
 * glide; from then on the inherited `update` searches for targets, calls `onFly` to age and move
 * the bullet, and then tries the strike.
 */
import type { XY } from '../../../platform/math/points';
import type { ActorResLogicNode } from '../../actors/ActorResLogicNode';
import type { RenderNode } from '../../actors/RenderNode';
import { ContactBullet } from './ContactBullet';

const LIFE_S = 20 / 30;

/** Glides to its target point, ever slower; its creator's callback does the striking. */
export class BulletFuWenZhiLi extends ContactBullet {
  protected readonly strike = undefined;
  protected override readonly bBounded = true;
  passedTime = 0;
  totalMoveTime = 0.6;
  startPos: XY = { x: 0, y: 0 };
  elapsedTime = 0;
  isMoving = false;

  override createAITree(): void {}

  override setLogicNode(node: ActorResLogicNode): void {
    super.setLogicNode(node);
    this.startPos = { x: this.x, y: this.y };
    this.isMoving = true;
  }

  protected override onLaunch(): void {}

  protected override onInstall(node: RenderNode): void {
    super.onInstall(node);
    this.parts?.playAnimations();
  }

  protected override onFly(dt: number): void {
    this.passedTime += dt;
    if (this.passedTime >= LIFE_S) this.bWaitDestroy = true;
    if (this.isMoving) this.glide(dt);
  }

  private glide(dt: number): void {
    const { startPos, targetPos = startPos } = this;
    this.elapsedTime += dt;
    // Capped at 1, so a long step ends on the target and not beyond it.
    const progress = Math.min(this.elapsedTime / this.totalMoveTime, 1);
    const left = 1 - progress;
    // Half way through the time, at 0.3 of 0.6 s, `left` is 0.5 and `eased` is 1 - 0.125 = 0.875
    // of the way.
    const eased = 1 - left * left * left;
    this.setPosition(
      startPos.x + eased * (targetPos.x - startPos.x),
      startPos.y + eased * (targetPos.y - startPos.y),
    );
    if (progress < 1) return;
    this.isMoving = false;
    console.log('移动完成！');
  }
}
