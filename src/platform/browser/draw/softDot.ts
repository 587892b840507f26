import { Texture } from 'pixi.js';

const SIZE = 64;
let dot: Texture | undefined;

/** A round light that fades to its rim, for particles without a picture. */
export function softDot(): Texture {
  if (dot) return dot;
  const canvas = document.createElement('canvas');
  canvas.width = canvas.height = SIZE;
  const surface = canvas.getContext('2d')!;
  const fade = surface.createRadialGradient(SIZE / 2, SIZE / 2, 0, SIZE / 2, SIZE / 2, SIZE / 2);
  fade.addColorStop(0, '#ffffffff');
  fade.addColorStop(0.35, '#ffffffb0');
  fade.addColorStop(1, '#ffffff00');
  surface.fillStyle = fade;
  surface.fillRect(0, 0, SIZE, SIZE);
  dot = Texture.from(canvas, true);
  return dot;
}
