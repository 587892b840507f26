/*
 * Hands a clip name to the node's `ShatterAnimation` at once when that component is there, and
 * otherwise tries again from `update` until it appears.
 */
import { Component } from '../../../platform/engine/Component';
import { registerComponent } from '../../../platform/engine/componentRegistry';
import { ShatterAnimation } from '../../../platform/engine/ShatterAnimation';
import { stored } from '../../../platform/engine/stored';

/** Plays a clip of the node's mesh animation by name, as soon as there is one. */
export class SkeletalAnimationController extends Component {
  private _clipName = '';
  private bDirty = false;

  get clipName(): string {
    return this._clipName;
  }
  @stored
  set clipName(name: string) {
    if (name === this._clipName) return;
    this._clipName = name;
    this.tryPlay();
  }

  override update(): void {
    if (this.bDirty) this.tryPlay();
  }

  private tryPlay(): void {
    const animation = this.node?.getComponent(ShatterAnimation);
    // Stays set while the node or its animation is missing, so the next `update` asks again; a
    // play that went through clears it.
    this.bDirty = !animation;
    animation?.play(this._clipName);
  }
}

registerComponent('SkeletalAnimationController', SkeletalAnimationController);
