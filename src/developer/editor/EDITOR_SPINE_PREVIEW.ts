/*
 * Advances the skeleton on its own node by scaled time at each update and, if asked, logs how far
 * the current animation has come.
 */
import { getSkeketonAnimationDuration } from '../../core/scene/assets';
import { Component } from '../../platform/engine/Component';
import { registerComponent } from '../../platform/engine/componentRegistry';
import { Skeleton } from '../../platform/engine/Skeleton';
import { stored } from '../../platform/engine/stored';

/** Plays the node's skeleton for its author. A running game loses it before its first update. */
export class EDITOR_SPINE_PREVIEW extends Component {
  @stored timeScale = 1;
  @stored bLog = false;

  override start(): void {
    this.destroy();
  }

  override update(dt: number): void {
    const skeleton = this.getComponent(Skeleton);
    if (!skeleton) return;
    skeleton.updateAnimation(dt * this.timeScale);
    const entry = skeleton.getCurrent(0);
    const duration = getSkeketonAnimationDuration(skeleton, skeleton.animation);
    // A missing or zero duration also ends here, before it could become a divisor.
    if (!this.bLog || !entry || !duration) return;
    // Track time runs on across loops: 2.5 seconds into a 2 second animation is 0.5, a progress of
    // 0.25.
    const passTime = entry.trackTime % duration;
    console.log('animation progress:', passTime / duration, 'passTime:', passTime);
  }
}

registerComponent('EDITOR_SPINE_PREVIEW', EDITOR_SPINE_PREVIEW);
