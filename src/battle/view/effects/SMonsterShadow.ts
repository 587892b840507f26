/*
 * Supplies a dodging monster's side of an afterimage, with a second shadow camera and a texture of
 * its own that is not pooled.
 */
import type { Camera } from '../../../platform/engine/Camera';
import { RenderTexture } from '../../../platform/engine/RenderTexture';
import type { XY } from '../../../platform/math/points';
import { Afterimage } from './Afterimage';

const WIDTH = 720;
const HEIGHT = 1280;

/** What a monster that dodges leaves behind. */
export class SMonsterShadow extends Afterimage {
  protected readonly prefab = 'game/SMonsterShadow';

  protected takeTexture(): RenderTexture {
    // The reference taken here is the one that `giveTextureBack` drops before it destroys the
    // texture.
    return new RenderTexture(WIDTH, HEIGHT).addRef();
  }
  protected giveTextureBack(texture: RenderTexture): void {
    texture.decRef().destroy();
  }
  protected get camera(): Camera | undefined {
    return this.controller.comGame?.cameraShadow2;
  }
  /**
   * The camera aims at the afterimage's own place, so it has to be put where the monster stands
   * before it is shown.
   */
  protected get model(): XY {
    return this.position;
  }
}
