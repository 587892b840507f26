/*
 * Gives a Mask its rectangle and its layers. open makes the layers when first asked, then returns
 * the same ones with inverted brought up to date. After release the next open starts with new
 * ones.
 */
import type { Mask } from '../../engine/Mask';
import { MaskedLayers } from './Layers';
import type { NodeView } from './NodeView';
import { Painter } from './Painter';
import { plainPatch } from './plainPatch';
import { writeBox } from './writeBox';

/** The rectangle of a node, for cutting, and the layers that are cut. */
export class MaskPainter extends Painter<Mask> {
  protected override readonly patches = [plainPatch()];
  private masked: MaskedLayers | null = null;

  open(): MaskedLayers {
    this.masked ??= new MaskedLayers();
    this.masked.inverted = this.renderer.inverted;
    return this.masked;
  }
  override release(): void {
    this.masked?.destroy();
    this.masked = null;
  }

  protected shape(view: NodeView): void {
    const patch = this.patches[0];
    patch.setQuads(1);
    const { width = 0, height = 0, anchorX = 0.5, anchorY = 0.5 } = view.node.transform2D ?? {};
    // Lower left corner, seen from the anchor: at 100 by 40 with both anchors 0.5 it is -50, -20.
    // Without a transform the rectangle is empty.
    writeBox(patch.positions, 0, -anchorX * width, -anchorY * height, width, height);
  }
}
