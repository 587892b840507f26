import type { Renderer } from 'pixi.js';
import type { PictureForm } from '../../engine/doors';
import type { Texture } from '../../engine/Texture';
import { pictures } from './Pictures';

/** Read back from the graphics card: what a camera has drawn exists nowhere else. */
export function encodePicture(
  renderer: Renderer,
  texture: Texture,
  { type, width, height }: PictureForm,
): string {
  const pixels = renderer.extract.canvas(pictures.of(texture)) as HTMLCanvasElement;
  const canvas = Object.assign(document.createElement('canvas'), { width, height });
  canvas.getContext('2d')!.drawImage(pixels, 0, 0, width, height);
  return canvas.toDataURL(type, 1);
}
