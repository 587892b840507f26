import type { RenderTexture } from '../../../platform/engine/RenderTexture';
import { RenderTexturePool } from './RenderTexturePool';

/** The textures of a battle's broken screens. */
export class SkillYaoDaoBreakRtCache extends RenderTexturePool {
  getRenderTexture(width: number, height: number): RenderTexture {
    return this.take(width, height);
  }
}
