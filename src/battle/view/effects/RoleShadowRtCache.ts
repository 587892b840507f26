import { RenderTexture } from '../../../platform/engine/RenderTexture';

const WIDTH = 300;
const HEIGHT = 600;

/** The textures of a battle's hero afterimages. */
export class RoleShadowRtCache {
  private readonly renderTexturePool: RenderTexture[] = [];

  getRenderTexture(): RenderTexture {
    return this.renderTexturePool.pop() ?? new RenderTexture(WIDTH, HEIGHT).addRef();
  }
  returnRenderTexture(texture: RenderTexture): void {
    this.renderTexturePool.push(texture);
  }
  releaseRenderTexture(): void {
    for (const texture of this.renderTexturePool.splice(0)) texture.decRef().destroy();
  }
}
