import type { RenderNode } from '../../actors/RenderNode';
import { BulletBase } from './BulletBase';

/** Falls onto its target point; what happens there is its creator's. */
export class BulletHouTiaoFire extends BulletBase {
  protected readonly strike = undefined;

  override createAITree(): void {
    this.flyStraight();
  }

  override update(dt: number): void {
    if (this.isClosing()) return;
    super.update(dt);
    if (this.targetPos && this.y < this.targetPos.y) {
      this.bWaitDestroy = true;
      this.hitFunc?.();
    }
    this.tryCheckBoundaryAndDestroy(10, 20);
  }

  protected override onInstall(node: RenderNode): void {
    super.onInstall(node);
    this.parts?.playAnimations();
  }
}
