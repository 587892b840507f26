/*
 * Draws a particle system as one patch with a quad for each particle. When the base class finds a
 * change it calls `shape`, which writes corners, texture places and colours in one pass; placing
 * the patch by the node is left to the base class.
 */
import type { Texture } from 'pixi.js';
import type { ParticleSystem } from '../../engine/ParticleSystem';
import { Color } from '../../math/Color';
import { packColor } from './look';
import { Painter } from './Painter';
import { pictures } from './Pictures';
import { plainPatch } from './plainPatch';
import { softDot } from './softDot';
import { writeBox, writeUvs } from './writeBox';

const color = new Color();

/** Keeps room for the most particles there have been, so that the batch stays as it is. */
export class ParticlePainter extends Painter<ParticleSystem> {
  protected override readonly patches = [plainPatch()];
  private room = 0;

  protected shape(): void {
    const system = this.renderer;
    const { particles, frame } = system;
    const patch = this.patches[0];
    // Room doubles from 8 and never shrinks: 20 particles get 32 quads, and the number of corners
    // then stays the same until a 33rd particle comes.
    while (this.room < particles.length) this.room = Math.max(8, this.room * 2);
    // Has to be there before `setQuads`, which makes room for colours only if the patch has a
    // colour array.
    patch.colors ??= new Uint32Array(0);
    patch.setQuads(this.room);
    const picture: Texture = frame?.texture ? pictures.of(frame.texture) : softDot();
    patch.texture = picture;
    const { width = 1, height = 1 } = frame?.texture ?? {};
    const { x, y, width: columns, height: rows } = frame?.rect ?? { x: 0, y: 0, width: 1, height: 1 };
    for (let i = 0; i < this.room; i++) {
      const one = particles[i];
      if (!one) {
        // A quad without a particle collapses to a point, which hides what it showed before.
        writeBox(patch.positions, i, 0, 0, 0, 0);
        continue;
      }
      const size = system.sizeOf(one);
      writeBox(patch.positions, i, one.x - size / 2, one.y - size / 2, size, size);
      writeUvs(patch.uvs, i, x / width, y / height, (x + columns) / width, (y + rows) / height);
      patch.colors!.fill(packColor(system.colorOf(one, color)), i * 4, i * 4 + 4);
    }
  }
}
