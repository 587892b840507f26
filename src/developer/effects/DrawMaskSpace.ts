import { clamp } from '../../core/helpers/values';
import { loadSpriteFrame } from '../../core/scene/assets';
import { type Camera, CLEAR_FLAG } from '../../platform/engine/Camera';
import { frame } from '../../platform/engine/frame';
import { RenderTexture } from '../../platform/engine/RenderTexture';
import type { SceneNode } from '../../platform/engine/SceneNode';
import type { Sprite } from '../../platform/engine/Sprite';
import { SpriteFrame } from '../../platform/engine/SpriteFrame';
import type { Texture } from '../../platform/engine/Texture';
import { Vec3 } from '../../platform/math/Vec3';
import { spriteBeforeCamera } from './spriteBeforeCamera';

/** Stamps a brush into a target that is never cleared. The caller owns the camera and all textures. */
export class DrawMaskSpace {
  readonly brush: SceneNode;
  readonly brushSprite: Sprite;
  private factor = 1;
  /** The brush's scale at factor 1. It is kept because a factor of 0 cannot be divided out again. */
  private readonly unitScale = new Vec3(1, 1, 1);

  constructor(readonly camera: Camera) {
    camera.clearFlags = CLEAR_FLAG.NONE;
    this.brushSprite = spriteBeforeCamera(camera, 'BRUSH');
    this.brush = this.brushSprite.node;
    this.unactive();
  }

  /** The brush's opacity, 0 to 255. */
  get brushFlow(): number {
    return this.brush.opacity;
  }
  set brushFlow(value: number) {
    this.brush.opacity = clamp(value, 0, 255);
  }

  get brushScale(): number {
    return this.factor;
  }
  set brushScale(value: number) {
    if (this.factor) this.unitScale.copy(this.brush.scale).scale(1 / this.factor);
    this.factor = value;
    this.brush.setScale(this.unitScale.clone().scale(value));
  }

  /** Shows the brush for exactly one drawn frame. */
  draw(done?: () => void): void {
    this.active();
    frame.atEnd(() => {
      if (!this.brush.isValid) return;
      this.unactive();
      done?.();
    });
  }

  active(): void {
    this.brush.active = true;
  }

  unactive(): void {
    this.brush.active = false;
  }

  setBrushPos(x: number, y: number): void {
    this.brush.setPosition(x, y);
  }

  setBrush(path: string, scaleX: number, scaleY: number): void {
    loadSpriteFrame(this.brushSprite, path);
    this.unitScale.set(scaleX, -scaleY, 1);
    this.brush.setScale(scaleX * this.factor, -scaleY * this.factor);
  }

  setBrushWithTexture(texture: Texture, size: number): void {
    // A picture that `setBrush` still loads must not take this one's place.
    this.brushSprite._url_ = undefined;
    this.brushSprite.spriteFrame = new SpriteFrame(texture);
    this.brush.width = this.brush.height = size;
    this.brush.setScale(1, texture instanceof RenderTexture ? 1 : -1);
    this.setBrushPos(0, 0);
  }

  setRenderTexture(texture: RenderTexture, height: number): void {
    this.camera.orthoHeight = height / 2;
    this.camera.targetTexture = texture;
  }
}
