import { registerComponent } from './componentRegistry';
import { Renderer } from './Renderer';
import { drawn } from './stored';
import type { Texture } from './Texture';

/** A picture that can break: cut into pieces, each with its own way to fall. It shows its material's "mainTexture". */
export class ShatterMesh extends Renderer {
  @drawn accessor width = 960;
  @drawn accessor height = 1680;
  /** Cracks run from the middle to each side of the picture, and rings cross them. */
  @drawn accessor cracksPerSide = 5;
  @drawn accessor rings = 6;
  /** Seconds since the burst; 0 is the whole picture. */
  @drawn accessor time = 0;

  get mainTexture(): Texture | null {
    return this.drawnMaterial?.getProperty<Texture>('mainTexture') ?? null;
  }
}

registerComponent('ShatterMesh', ShatterMesh);
