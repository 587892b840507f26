import type { RenderNode } from '../../actors/RenderNode';
import { BulletBase } from './BulletBase';

/** Falls onto its target point, where it calls its creator's `hitFunc`. */
export class BulletHouTiaoFire extends BulletBase {
  /** How far above or below the screen it may be. */
  marginY = 20;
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
    this.tryCheckBoundaryAndDestroy(10, this.marginY);
  }

  protected override onInstall(node: RenderNode): void {
    super.onInstall(node);
    this.parts?.playAnimations();
  }
}
