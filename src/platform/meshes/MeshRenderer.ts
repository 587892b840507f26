import { registerComponent } from '../engine/componentRegistry';
import { Graphics } from '../engine/Graphics';
import { stored } from '../engine/stored';
import { Color } from '../math/Color';
import type { Mesh } from './Mesh';

/** Shows a mesh flat from the front, unlit, in the "mainColor" of its material. */
export class MeshRenderer extends Graphics {
  @stored mesh: Mesh | null = null;
  /** An editor leaves it out of what it exports. The running game draws it all the same. */
  bEditorOnly = false;
  private drawnCorners: Mesh['corners'] | undefined;

  override lateUpdate(): void {
    const corners = this.mesh?.corners;
    const color = this.drawnMaterial?.getProperty<Color>('mainColor') ?? Color.WHITE;
    if (corners === this.drawnCorners && color === this.fillColor) return;
    this.drawnCorners = corners;
    this.fillColor = color;
    this.clear();
    for (const [i, { x, y }] of (corners ?? []).entries()) {
      if (i % 3 === 0) this.moveTo(x, y);
      else this.lineTo(x, y);
      if (i % 3 === 2) this.fill();
    }
  }
}

registerComponent('MeshRenderer', MeshRenderer);
