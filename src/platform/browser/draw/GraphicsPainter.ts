/*
 * Turns the calls recorded in a Graphics into one patch of coloured triangles.
 */
import type { Graphics } from '../../engine/Graphics';
import { screen } from '../../engine/screen';
import { Painter } from './Painter';
import { plainPatch } from './plainPatch';
import { triangulate } from './triangulate';

export class GraphicsPainter extends Painter<Graphics> {
  protected override readonly patches = [plainPatch()];

  protected shape(): void {
    const patch = this.patches[0];
    const { positions, colors, indices } = triangulate(this.renderer.calls, 1 / screen.scale);
    patch.colors ??= new Uint32Array(0);
    // Positions come in pairs, so 8 numbers are 4 corners. The arrays must have their size before
    // the copies below, as set throws when the target is too short.
    patch.setShape(positions.length / 2, new Uint16Array(indices));
    patch.positions.set(positions);
    patch.colors.set(colors);
  }
}
