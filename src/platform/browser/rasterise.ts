import { screen } from '../engine/screen';

const FINEST = 3;
/** Large pictures, such as grounds, would take too much memory. */
const MOST_POINTS = 6e6;

/** Turns a drawing into pixels, as many as the window can show. */
export function rasterise(
  image: HTMLImageElement,
  [width, height]: readonly [number, number],
): HTMLCanvasElement {
  const wanted = Math.min(FINEST, Math.max(1, Math.ceil(screen.scale * 2) / 2));
  const scale = Math.min(wanted, Math.sqrt(MOST_POINTS / (width * height)));
  const canvas = document.createElement('canvas');
  canvas.width = Math.ceil(width * scale);
  canvas.height = Math.ceil(height * scale);
  canvas.getContext('2d')!.drawImage(image, 0, 0, canvas.width, canvas.height);
  return canvas;
}
