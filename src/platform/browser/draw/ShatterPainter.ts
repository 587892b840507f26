import { RenderTexture } from '../../engine/RenderTexture';
import type { ShatterMesh } from '../../engine/ShatterMesh';
import type { XY } from '../../math/points';
import { Painter } from './Painter';
import { pictures } from './Pictures';
import { plainPatch } from './plainPatch';

const GRAVITY = -3400;
/** By then the last piece has shrunk to nothing. */
const GONE_S = 1.1;
/** Loose pieces are darker, or they would not stand out against the scene that they show. Red is the lowest byte. */
const LOOSE_TINT = 0xffb0508c;
/** The corners of a picture that reaches from −1 to 1, counter-clockwise and back to the first. */
const CORNERS = [
  [1, -1],
  [1, 1],
  [-1, 1],
  [-1, -1],
  [1, -1],
];

/** A picture that bursts like glass: its pieces fly out from the middle, tumble, catch the light and fall. */
export class ShatterPainter extends Painter<ShatterMesh> {
  /** The pieces, and the light on them. */
  protected override readonly patches = [plainPatch(), plainPatch()];

  protected shape(): void {
    const { mainTexture, cracksPerSide, rings, time } = this.renderer;
    const [picture, glint] = this.patches;
    const cracks = 4 * cracksPerSide;
    const count = mainTexture && time < GONE_S ? cracks * rings : 0;
    for (const patch of this.patches) {
      patch.colors ??= new Uint32Array(0);
      patch.setQuads(count);
    }
    picture.colors!.fill(time ? LOOSE_TINT : 0xffffffff);
    if (mainTexture && count) picture.texture = pictures.of(mainTexture);
    for (let piece = 0; piece < count; piece++) {
      const crack = piece % cracks;
      const next = (crack + 1) % cracks;
      const ring = Math.floor(piece / cracks);
      this.writePiece(piece, [
        this.joint(crack, ring),
        this.joint(crack, ring + 1),
        this.joint(next, ring + 1),
        this.joint(next, ring),
      ]);
    }
    glint.positions.set(picture.positions);
  }

  /** Where a crack meets a ring, from −1 to 1. The last ring is the picture's edge. */
  private joint(crack: number, ring: number): XY {
    const { cracksPerSide, rings } = this.renderer;
    const side = Math.floor(crack / cracksPerSide);
    const step = crack % cracksPerSide;
    const along = step && (step + 0.7 * (lot(crack + 0.25) - 0.5)) / cracksPerSide;
    const out =
      ring % rings === 0 ? ring / rings : ((ring + 0.9 * (lot(crack * 31 + ring) - 0.5)) / rings) ** 1.5;
    const [[fromX, fromY], [toX, toY]] = [CORNERS[side], CORNERS[side + 1]];
    return { x: (fromX + (toX - fromX) * along) * out, y: (fromY + (toY - fromY) * along) * out };
  }

  private writePiece(piece: number, corners: readonly XY[]): void {
    const { mainTexture, width, height, time } = this.renderer;
    const [{ positions, uvs }, { colors }] = this.patches;
    const midX = (corners[0].x + corners[1].x + corners[2].x + corners[3].x) / 4;
    const midY = (corners[0].y + corners[1].y + corners[2].y + corners[3].y) / 4;
    const chance = lot(piece);
    const spread = 1 + (0.8 + 1.6 * chance) * time;
    const x = (midX * spread * width) / 2;
    const y =
      (midY * spread * height) / 2 + 520 * chance * time + ((GRAVITY * time * time) / 2) * (0.5 + chance / 2);
    const turn = (lot(piece + 0.5) - 0.5) * 7 * time;
    const [sin, cos] = [Math.sin(turn), Math.cos(turn)];
    const size = 1 - Math.sqrt(time / GONE_S) * 0.25 - (time / GONE_S) ** 4 * 0.75;
    const tumble = Math.cos(time * (1 + 5 * chance));
    // What a camera has drawn has its lowest row first.
    const up = mainTexture instanceof RenderTexture ? 1 : -1;
    for (const [i, corner] of corners.entries()) {
      const dx = (((corner.x - midX) * width) / 2) * size * tumble;
      const dy = (((corner.y - midY) * height) / 2) * size;
      const at = piece * 8 + i * 2;
      positions[at] = x + cos * dx - sin * dy;
      positions[at + 1] = y + sin * dx + cos * dy;
      uvs[at] = (1 + corner.x) / 2;
      uvs[at + 1] = (1 + up * corner.y) / 2;
      const light = time && 0.75 * Math.sin(chance * 20 + i * 0.9 + time * 6) ** 6;
      colors![piece * 4 + i] = (0xffe6f6 | (Math.round(light * 255) << 24)) >>> 0;
    }
  }
}

/** A number from 0 to 1 that looks like chance, but is always the same for the same piece. */
function lot(piece: number): number {
  const value = Math.sin(piece * 127.1 + 3.7) * 43758.5453;
  return value - Math.floor(value);
}
