import type { RenderTexture } from '../../../platform/engine/RenderTexture';
import { RenderTexturePool } from './RenderTexturePool';

const WIDTH = 300;
const HEIGHT = 600;

/** The textures of a battle's hero afterimages. */
export class RoleShadowRtCache extends RenderTexturePool {
  getRenderTexture(): RenderTexture {
    return this.take(WIDTH, HEIGHT);
  }
}
