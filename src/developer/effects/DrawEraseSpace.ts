import { type Camera, CLEAR_FLAG } from '../../platform/engine/Camera';
import type { Material } from '../../platform/engine/Material';
import type { RenderTexture } from '../../platform/engine/RenderTexture';
import type { Sprite } from '../../platform/engine/Sprite';
import { SpriteFrame } from '../../platform/engine/SpriteFrame';
import type { Texture } from '../../platform/engine/Texture';
import { Color } from '../../platform/math/Color';
import { spriteBeforeCamera } from './spriteBeforeCamera';

/** Draws a texture through an erasing material into a target. The caller owns the camera and all textures. */
export class DrawEraseSpace {
  readonly sprite: Sprite;
  private readonly material: Material;

  constructor(
    readonly camera: Camera,
    material: Material,
  ) {
    camera.clearFlags = CLEAR_FLAG.SOLID_COLOR;
    camera.clearColor = new Color(0, 0, 0, 0);
    this.sprite = spriteBeforeCamera(camera, 'texture');
    this.sprite.node.setScale(1, -1);
    this.sprite.sharedMaterial = this.material = material.clone();
  }

  /** The drawn picture is as wide as the source and as high as the erasing texture. */
  setDrawParam(source: Texture, erase: Texture, target: RenderTexture): void {
    this.camera.orthoHeight = source.height / 2;
    this.camera.targetTexture = target;
    this.sprite.node.width = source.width;
    this.sprite.node.height = erase.height;
    this.sprite.spriteFrame = new SpriteFrame(source);
    this.material.setProperty('eraseTexture', erase);
  }

  clear(): void {
    this.camera.targetTexture = null;
  }
}
