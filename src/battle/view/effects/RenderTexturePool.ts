import { RenderTexture } from '../../../platform/engine/RenderTexture';

/** The textures that one battle's pictures are drawn into. */
export abstract class RenderTexturePool {
  readonly renderTexturePool: RenderTexture[] = [];
  private bReleased = false;

  /** A texture that comes back after the battle is freed at once. */
  returnRenderTexture(texture: RenderTexture): void {
    this.renderTexturePool.push(texture);
    if (this.bReleased) this.releaseRenderTexture();
  }
  releaseRenderTexture(): void {
    this.bReleased = true;
    for (const texture of this.renderTexturePool.splice(0)) texture.decRef().destroy();
  }

  /** A texture that is used again keeps the size that it was made with. */
  protected take(width: number, height: number): RenderTexture {
    return this.renderTexturePool.pop() ?? new RenderTexture(width, height).addRef();
  }
}
