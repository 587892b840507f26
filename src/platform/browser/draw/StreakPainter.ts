/*
 * Turns the points of a streak into a chain of quads, one between each two neighbours. Age sets
 * both the width and the opacity at a point, and each quad starts at the edge where the last one
 * ended, so the band has no gaps at its bends.
 */
import type { Streak } from '../../engine/Streak';
import { Painter } from './Painter';
import { pictures } from './Pictures';
import { plainPatch } from './plainPatch';
import { writeBox } from './writeBox';

/** A band of quads that grows thin and faint towards its old end. */
export class StreakPainter extends Painter<Streak> {
  protected override readonly patches = [plainPatch()];
  /**
   * Quads set aside so far. It doubles from 8 and never shrinks: 20 pieces make it 32.
   */
  private room = 0;

  protected override get inWorld(): boolean {
    return true;
  }

  protected shape(): void {
    const { points, fadeTime, width, frame } = this.renderer;
    const patch = this.patches[0];
    const pieces = Math.max(0, points.length - 1);
    while (this.room < pieces) this.room = Math.max(8, this.room * 2);
    patch.colors ??= new Uint32Array(0);
    patch.setQuads(this.room);
    if (frame?.texture) patch.texture = pictures.of(frame.texture);
    const { positions, uvs, colors } = patch;
    let side: readonly [number, number, number, number] | null = null;
    for (let i = 0; i < this.room; i++) {
      if (i >= pieces) {
        // Spare quads are folded to nothing, or pieces of an earlier, longer streak would still
        // show.
        writeBox(positions, i, 0, 0, 0, 0);
        continue;
      }
      const [from, to] = [points[i], points[i + 1]];
      // Two points in one place would divide by zero; with 1 the edge shrinks to a point.
      const length = Math.hypot(to.x - from.x, to.y - from.y) || 1;
      const nx = -(to.y - from.y) / length;
      const ny = (to.x - from.x) / length;
      // At age 0.5 of a fade time of 2 this is 0.75, so a width of 40 is drawn as 30.
      const young = (age: number): number => Math.max(0, 1 - age / fadeTime);
      const half = (age: number): number => (width / 2) * young(age);
      const [start, end] = [half(from.age), half(to.age)];
      side ??= [from.x + nx * start, from.y + ny * start, from.x - nx * start, from.y - ny * start];
      const next = [to.x + nx * end, to.y + ny * end, to.x - nx * end, to.y - ny * end] as const;
      positions.set([side[0], side[1], next[0], next[1], next[2], next[3], side[2], side[3]], i * 8);
      const [u0, u1] = [i / pieces, (i + 1) / pieces];
      uvs.set([u0, 0, u1, 0, u1, 1, u0, 1], i * 8);
      const [old, fresh] = [faint(young(from.age)), faint(young(to.age))];
      colors!.set([old, fresh, fresh, old], i * 4);
      side = next;
    }
  }
}

const faint = (alpha: number): number => (0xffffff | (Math.round(alpha * 255) << 24)) >>> 0;
