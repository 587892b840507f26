/*
 * Makes canvases of a given size and copies pictures onto them.
 */
import type { CanvasDoor } from '../engine/doors';

export const browserCanvas: CanvasDoor = {
  create(width, height) {
    const canvas = document.createElement('canvas');
    canvas.width = width;
    canvas.height = height;
    return canvas;
  },
  draw(onto, picture, x, y, width, height) {
    const context = (onto as HTMLCanvasElement).getContext('2d')!;
    // drawImage blends, so old content would show through the picture's clear parts.
    context.clearRect(x, y, width, height);
    context.drawImage(picture as CanvasImageSource, x, y, width, height);
  },
};
