/*
 * Takes a picture of a model with a scene camera and puts it on the sprite of the installed
 * prefab. The texture is obtained and drawn at the first install; later installs show the same
 * picture again. Subclasses supply texture, camera and model, while fading and giving the texture
 * back are left to the base class.
 */
import type { Camera } from '../../../platform/engine/Camera';
import { frame } from '../../../platform/engine/frame';
import type { RenderTexture } from '../../../platform/engine/RenderTexture';
import { Sprite } from '../../../platform/engine/Sprite';
import { SpriteFrame } from '../../../platform/engine/SpriteFrame';
import type { XY } from '../../../platform/math/points';
import type { ActorResNode } from '../ActorResNode';
import { FadingCapture } from './FadingCapture';

/** The picture of a fighter as he stood when it was made. */
export abstract class Afterimage extends FadingCapture {
  protected abstract takeTexture(): RenderTexture | undefined;
  protected abstract get camera(): Camera | undefined;
  protected abstract get model(): XY;
  protected onShown(_node: ActorResNode): void {}

  protected show(node: ActorResNode): void {
    if (!this.renderTexture) {
      this.renderTexture = this.takeTexture();
      if (this.renderTexture) capture(this.camera, this.renderTexture, this.model);
    }
    const sprite = node.getComponentInChildren(Sprite);
    if (sprite && this.renderTexture) sprite.spriteFrame = new SpriteFrame(this.renderTexture);
    this.onShown(node);
  }
}

/** Draws the model into the texture, once, with the next frame: wherever he has got to by then. */
function capture(camera: Camera | undefined, texture: RenderTexture, model: Readonly<XY>): void {
  if (!camera?.isValid) return;
  // A target texture marks the camera as busy with another picture. This one tries again after
  // each draw until the camera is free, or drops out if the camera has been destroyed.
  if (camera.targetTexture) {
    frame.events.once('after-draw', () => capture(camera, texture, model));
    return;
  }
  const aim = () => camera.node.setPosition(model.x, model.y);
  aim();
  camera.targetTexture = texture;
  camera.enabled = true;
  // Aims a second time because the model may move during this frame's update, after the first aim.
  frame.events.once('after-update', aim);
  frame.events.once('after-draw', () => {
    // Clearing the target frees the camera for whoever is waiting.
    camera.targetTexture = null;
    camera.enabled = false;
  });
}
