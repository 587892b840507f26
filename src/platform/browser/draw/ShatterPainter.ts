import { RenderTexture } from '../../engine/RenderTexture';
import type { ShatterMesh } from '../../engine/ShatterMesh';
import { Painter } from './Painter';
import { pictures } from './Pictures';
import { plainPatch } from './plainPatch';
import { writeUvs } from './writeBox';

const GRAVITY = -2600;

/** A picture in pieces that fly apart from the middle and fall. */
export class ShatterPainter extends Painter<ShatterMesh> {
  protected override readonly patches = [plainPatch()];

  protected shape(): void {
    const { mainTexture, width, height, columns, rows, time } = this.renderer;
    const patch = this.patches[0];
    if (!mainTexture) {
      patch.setQuads(0);
      return;
    }
    patch.texture = pictures.of(mainTexture);
    patch.setQuads(columns * rows);
    // What a camera has drawn has its lowest row first.
    const rising = mainTexture instanceof RenderTexture;
    const [w, h] = [width / columns, height / rows];
    for (let row = 0; row < rows; row++) {
      for (let column = 0; column < columns; column++) {
        const quad = row * columns + column;
        const restX = (column + 0.5) * w - width / 2;
        const restY = (row + 0.5) * h - height / 2;
        const chance = lot(quad);
        const x = restX + restX * (0.6 + chance) * time * 1.4;
        const y = restY + (restY * 0.5 + 500 * chance) * time + (GRAVITY * time * time) / 2;
        const turn = (chance - 0.5) * 9 * time;
        const sin = Math.sin(turn);
        const cos = Math.cos(turn);
        const corners = [-1, 1, 1, 1, 1, -1, -1, -1];
        for (let i = 0; i < 8; i += 2) {
          const dx = (corners[i] * w) / 2;
          const dy = (corners[i + 1] * h) / 2;
          patch.positions[quad * 8 + i] = x + cos * dx - sin * dy;
          patch.positions[quad * 8 + i + 1] = y + sin * dx + cos * dy;
        }
        const [low, high] = [row / rows, (row + 1) / rows];
        const [top, bottom] = rising ? [high, low] : [1 - high, 1 - low];
        writeUvs(patch.uvs, quad, column / columns, top, (column + 1) / columns, bottom);
      }
    }
  }
}

/** The same piece always flies the same way. */
function lot(piece: number): number {
  const value = Math.sin(piece * 127.1 + 3.7) * 43758.5453;
  return value - Math.floor(value);
}
