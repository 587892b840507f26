import { screen } from '../engine/screen';

const FINEST = 3;

/** Turns a drawing into points, as fine as the window shows them. */
export function rasterise(
  image: HTMLImageElement,
  [width, height]: readonly [number, number],
): HTMLCanvasElement {
  const scale = Math.min(FINEST, Math.max(1, Math.ceil(screen.scale * 2) / 2));
  const canvas = document.createElement('canvas');
  canvas.width = Math.ceil(width * scale);
  canvas.height = Math.ceil(height * scale);
  canvas.getContext('2d')!.drawImage(image, 0, 0, canvas.width, canvas.height);
  return canvas;
}
