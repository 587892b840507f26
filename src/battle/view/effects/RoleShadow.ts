/*
 * Supplies the hero's side of an afterimage: a texture from the battle's cache, the shadow camera,
 * and the role that is fighting at that moment. The picture is turned white by a shader
 * controller, which is looked up at each install and set by `update`.
 */
import type { Camera } from '../../../platform/engine/Camera';
import { CLEAR_FLAG } from '../../../platform/engine/Camera';
import type { RenderTexture } from '../../../platform/engine/RenderTexture';
import { Color } from '../../../platform/math/Color';
import type { XY } from '../../../platform/math/points';
import type { ActorResNode } from '../ActorResNode';
import { WhiteShaderController } from '../render/WhiteShaderController';
import { Afterimage } from './Afterimage';

/** What a hero leaves behind where he dashed off: himself in white. */
export class RoleShadow extends Afterimage {
  whiteShaderController: WhiteShaderController | undefined;
  protected readonly prefab = 'game/RoleShadow';

  /**
   * Without a cache there is no texture, and the afterimage then shows no picture.
   */
  protected takeTexture(): RenderTexture | undefined {
    return this.controller.roleShadowRtFCache?.getRenderTexture();
  }
  protected giveTextureBack(texture: RenderTexture): void {
    this.controller.roleShadowRtFCache?.returnRenderTexture(texture);
  }
  /**
   * Reading this also sets the camera up: it clears to full transparency, so the area around the
   * hero stays see-through in a texture that may hold an older picture.
   */
  protected get camera(): Camera | undefined {
    const camera: Camera | undefined = this.controller.comGame?.cameraShadow;
    if (camera) {
      camera.clearFlags = CLEAR_FLAG.SOLID_COLOR;
      camera.clearColor = new Color(0, 0, 0, 0);
    }
    return camera;
  }
  protected get model(): XY {
    return this.controller.getCurFightingRole();
  }

  protected override onShown(node: ActorResNode): void {
    this.whiteShaderController = node.getComponentInChildren(WhiteShaderController) ?? undefined;
    // Back to 0 at each install, so the next `update` is sure to assign 1 anew; it skips the
    // assignment when the value is 1 already.
    if (this.whiteShaderController) this.whiteShaderController.whiteIntensity = 0;
  }

  override update(dt: number): void {
    super.update(dt);
    const { whiteShaderController: white } = this;
    if (white && white.whiteIntensity !== 1) white.whiteIntensity = 1;
  }
}
