/*
 * Turns elapsed time into a picture index and puts that picture on the Sprite of the same node, at
 * once on play and then at every update while playing.
 */
import { Component } from './Component';
import { registerComponent } from './componentRegistry';
import { Sprite } from './Sprite';
import type { SpriteFrame } from './SpriteFrame';
import { stored } from './stored';

/** Shows pictures one after another on the node's sprite. */
export class FrameAnimation extends Component {
  @stored frames: readonly SpriteFrame[] = [];
  @stored framesPerSecond = 12;
  @stored loop = true;
  @stored playOnLoad = true;
  speed = 1;
  playing = false;
  private time = 0;

  override onLoad(): void {
    if (this.playOnLoad) this.play();
  }

  /** From the first picture on. */
  play(): void {
    this.time = 0;
    this.playing = true;
    this.show();
  }
  stop(): void {
    this.playing = false;
  }

  override update(dt: number): void {
    if (!this.playing) return;
    this.time += dt * this.speed;
    // Cleared before the last show, which still puts the final picture up.
    if (!this.loop && this.time * this.framesPerSecond >= this.frames.length) this.playing = false;
    this.show();
  }

  private show(): void {
    const count = this.frames.length;
    const sprite = this.node.getComponent(Sprite);
    if (!count || !sprite) return;
    const index = Math.floor(this.time * this.framesPerSecond);
    // With 5 pictures at 12 a second, 0.5 s gives index 6: picture 1 when looping, else held at 4.
    sprite.spriteFrame = this.frames[this.loop ? index % count : Math.min(index, count - 1)];
  }
}

registerComponent('FrameAnimation', FrameAnimation);
