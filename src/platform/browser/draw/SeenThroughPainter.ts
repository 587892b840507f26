/*
 * Draws another node's skeleton a second time, faintly, at the point in the drawing order where
 * this component's node comes. It has its own painter and view, so the patches of the normal
 * drawing keep their place and alpha.
 */
import type { SeenThrough } from '../../engine/SeenThrough';
import type { Canvas } from './Layers';
import { alphaOf, NodeView } from './NodeView';
import { Painter } from './Painter';
import { SkeletonPainter } from './SkeletonPainter';

const FAINT = 0.45;

export class SeenThroughPainter extends Painter<SeenThrough> {
  private figure: { painter: SkeletonPainter; view: NodeView } | undefined;

  protected shape(): void {}

  override paint(_view: NodeView, canvas: Canvas): void {
    const { figure: skeleton } = this.renderer;
    if (!skeleton?.enabledInHierarchy) return;
    // The painter is bound to one skeleton, so another skeleton needs a new pair.
    if (this.figure?.painter.renderer !== skeleton)
      this.figure = { painter: new SkeletonPainter(skeleton), view: new NodeView(skeleton.node) };
    const { painter, view } = this.figure;
    view.placeAt(skeleton.node);
    // A figure at alpha 0.5 shows here at 0.225.
    view.alpha = FAINT * alphaOf(skeleton.node);
    painter.paint(view, canvas);
  }
}
