import { Component } from '../../platform/engine/Component';
import { registerComponent } from '../../platform/engine/componentRegistry';
import type { Skeleton } from '../../platform/engine/Skeleton';
import { stored } from '../../platform/engine/stored';

/** Lets a shadow play the animation of a body, a little earlier or later. */
export class ComponentShadowFollow extends Component {
  /** The body. */
  @stored entity: Skeleton | null = null;
  @stored shadow: Skeleton | null = null;
  /** Seconds by which the shadow is ahead; negative for behind. */
  @stored timeOffSet = 0;
  /** Has no effect. */
  @stored bUpdate = false;
  @stored bShowShadow = false;

  override update(): void {
    const { entity, shadow } = this;
    if (!shadow) return;
    shadow.node.active = this.bShowShadow;
    if (!this.bShowShadow || !entity) return;
    const played = entity.getCurrent(0);
    if (!played) {
      shadow.clearTrack(0);
      return;
    }
    const replayed = shadow.setAnimation(0, played.name, played.loop);
    if (replayed) replayed.trackTime = Math.max(0, played.trackTime + this.timeOffSet * entity.timeScale);
  }

  setShowPosOffSet(x: number, y: number): void {
    this.shadow?.node.setPosition(x, y);
  }
}

registerComponent('ComponentShadowFollow', ComponentShadowFollow);
