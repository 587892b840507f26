import { Texture } from './Texture';

/** A picture that a camera draws into. Its rows run upward: a sprite shows it upright with y scale −1. */
export class RenderTexture extends Texture {
  reset(size: Readonly<{ width: number; height: number }>): void {
    this.width = size.width;
    this.height = size.height;
    this.version++;
  }
}
