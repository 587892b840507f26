import { Skeleton } from '../../platform/engine/Skeleton';
import type { GameController } from '../runtime/GameController';
import type { LifeEffect } from './effects/LifeEffect';

/** Effects that stay with the screen while the camera moves. They play at the player's speed, also in a freeze. */
export class CenteredEffects {
  /** How far above the screen's middle each stands. */
  private readonly lifts = new Map<LifeEffect, number>();

  constructor(private readonly battle: GameController) {}

  add(effect: LifeEffect, lift: number): void {
    this.lifts.set(effect, lift);
  }

  update(): void {
    if (!this.lifts.size) return;
    const { x, y } = this.battle.getCenterPos();
    for (const [effect, lift] of this.lifts) {
      const { param } = effect;
      if (!param) {
        this.lifts.delete(effect);
        continue;
      }
      // An effect of a fixed place goes back to this point at each of its updates.
      param.pos.x = x;
      param.pos.y = y + lift;
      effect.setPosition(x, y + lift);
      const skeleton = effect.actorResNode?.getComponentInChildren(Skeleton);
      if (skeleton) skeleton.timeScale = this.battle._timeScale;
    }
  }
}
