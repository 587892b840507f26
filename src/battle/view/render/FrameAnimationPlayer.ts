import { Component } from '../../../platform/engine/Component';
import { registerComponent } from '../../../platform/engine/componentRegistry';
import { Sprite } from '../../../platform/engine/Sprite';
import type { SpriteFrame } from '../../../platform/engine/SpriteFrame';
import { stored } from '../../../platform/engine/stored';

/** Several picture animations on one sprite. */
export class FrameAnimationPlayer extends Component {
  /** The frames of all animations, one after another. */
  @stored frames: SpriteFrame[] = [];
  @stored animations: string[] = [];
  /** How many frames each animation has. */
  @stored frameCounts: number[] = [];
  /** Frames a second of each animation. */
  @stored playBackSpeeds: number[] = [];
  @stored widths: number[] = [];
  @stored heights: number[] = [];
  timeScale = 1;
  sprite: Sprite | null = null;
  private curPlayingAnimationIndex = -1;
  private curTime = 0;
  private lastPlayTime = 0;
  private curFrameIndex = -1;
  private frameStartIndex = 0;
  private bLoop = true;
  private _playEndCallback: (() => void) | undefined;

  override onLoad(): void {
    this.sprite = this.node.getComponent(Sprite) ?? this.node.addComponent(Sprite);
    this.curTime = 0;
    if (this.curPlayingAnimationIndex < 0) this.setAnimationIndex(0, true);
  }

  override update(dt: number): void {
    this.curTime += dt * this.timeScale;
    const speed = this.playBackSpeeds[this.curPlayingAnimationIndex];
    const count = this.frameCounts[this.curPlayingAnimationIndex];
    if (!speed || !count || this.curTime - this.lastPlayTime < 1 / speed) return;
    if (!this.bLoop && this.isLastFrame()) {
      this.tellEnd();
      return;
    }
    this.curFrameIndex = (this.curFrameIndex + 1) % count;
    this.lastPlayTime = this.curTime;
    const frame = this.frames[this.frameStartIndex + this.curFrameIndex] ?? null;
    if (this.sprite && this.sprite.spriteFrame !== frame) this.sprite.spriteFrame = frame;
    // Last, because it may choose another animation.
    if (this.isLastFrame()) this.tellEnd();
  }

  isFirstFrame(): boolean {
    return this.curFrameIndex === 0;
  }
  isLastFrame(): boolean {
    return this.curFrameIndex === this.frameCounts[this.curPlayingAnimationIndex] - 1;
  }

  setAnimation(name: string, bLoop: boolean): void {
    const index = this.animations.indexOf(name);
    if (index >= 0) this.setAnimationIndex(index, bLoop);
  }

  /** `force` starts the one that is playing anew. */
  setAnimationIndex(index: number, bLoop: boolean, force = false): void {
    if (!(index in this.animations)) return;
    if (!force && index === this.curPlayingAnimationIndex && bLoop === this.bLoop) return;
    this.curPlayingAnimationIndex = index;
    this.bLoop = bLoop;
    // The first frame shows in the next update.
    this.lastPlayTime = -1;
    this.curFrameIndex = -1;
    this.frameStartIndex = this.frameCounts.slice(0, index).reduce((sum, count) => sum + count, 0);
  }

  /** Called whenever a looping animation reaches its last frame, and once by another one. */
  setPlayEndCallback(callback: (() => void) | undefined): void {
    this._playEndCallback = callback;
  }
  private tellEnd(): void {
    const callback = this._playEndCallback;
    if (!this.bLoop) this._playEndCallback = undefined;
    callback?.();
  }
}

registerComponent('FrameAnimationPlayer', FrameAnimationPlayer);
