/*
 * Turns engine textures into PixiJS textures and remembers each one with its version. While the
 * version matches, a lookup gives the same picture; after that a render texture is resized in
 * place, and other textures get a new picture. The weak map does not keep an engine texture alive.
 */
import {
  ImageSource,
  RenderTexture as PixiRenderTexture,
  Texture as PixiTexture,
  type TextureSource,
} from 'pixi.js';
import { RenderTexture } from '../../engine/RenderTexture';
import type { Texture } from '../../engine/Texture';

interface Held {
  version: number;
  picture: PixiTexture;
}

/** The engine's textures as PixiJS holds them. */
class Pictures {
  private readonly held = new WeakMap<Texture, Held>();

  of(texture: Texture | null | undefined): PixiTexture {
    if (!texture) return PixiTexture.WHITE;
    const held = this.held.get(texture);
    if (held?.version === texture.version) return held.picture;
    // Resizing keeps the same picture object, so patches that hold it need not be given another.
    if (held && texture instanceof RenderTexture && !texture.destroyed) {
      held.picture.source.resize(texture.width, texture.height);
      held.version = texture.version;
      return held.picture;
    }
    // PixiJS frees what has not been drawn for a while; the same source comes back when it is drawn again.
    if (held) held.picture.source.autoGarbageCollect = true;
    // The empty picture of a destroyed texture is remembered too, until the version changes.
    const picture = texture.destroyed ? PixiTexture.EMPTY : make(texture);
    this.held.set(texture, { version: texture.version, picture });
    return picture;
  }
}

function make(texture: Texture): PixiTexture {
  if (texture instanceof RenderTexture) {
    const { width, height } = texture;
    return PixiRenderTexture.create({ width: Math.max(1, width), height: Math.max(1, height) });
  }
  const { source } = texture;
  // No source means plain white; once the version changes, the source is looked at again.
  if (!source) return PixiTexture.WHITE;
  if (source instanceof PixiTexture) return source;
  const made: TextureSource = new ImageSource({
    resource: source as ImageBitmap,
    alphaMode: 'premultiply-alpha-on-upload',
  });
  return new PixiTexture({ source: made });
}

export const pictures = new Pictures();
