/*
 * A texture backed by a canvas on which other textures are drawn. `initWithSize` must run before
 * anything can be drawn, and `version` goes up with each change to the picture.
 */
import { doors } from '../../../platform/engine/doors';
import { Texture } from '../../../platform/engine/Texture';

/** 8 bits each of red, green, blue and alpha. */
const RGBA8 = 35;

/** A texture into which others are copied. */
export class DynamicAtlasTexture extends Texture {
  pixelFormat = RGBA8;

  initWithSize(width: number, height: number, pixelFormat = RGBA8): void {
    this.width = width;
    this.height = height;
    this.pixelFormat = pixelFormat;
    // Where the platform offers no canvas the source stays null, and drawing then only warns.
    this.source = doors.canvas?.create(width, height) ?? null;
    this.version++;
  }

  drawTextureAt(
    image: Texture | null | undefined,
    x: number,
    y: number,
    width = image?.width ?? 0,
    height = image?.height ?? 0,
  ): void {
    // An image without pixels, or a drawing after the texture's end, is passed over silently; only
    // a missing canvas is reported.
    if (!image?.source || this.destroyed) return;
    if (!doors.canvas || !this.source) {
      console.warn('Unable to get device');
      return;
    }
    doors.canvas.draw(this.source, image.source, x, y, width, height);
    this.version++;
  }
}
