/*
 * Walks the node trees of a camera once a frame and puts the patches of their painters into
 * layers, a node before its children. Each node has a view that carries place and alpha down from
 * its parent and holds the painters and child views between frames. A mask sends its node and the
 * children into layers of their own, which are added to the outer ones when they are complete.
 * Views that have not been drawn for a while are released, so code that holds one checks
 * `released` before using it.
 */
import { Mask } from '../../engine/Mask';
import type { SceneNode } from '../../engine/SceneNode';
import { type Canvas, Layers } from './Layers';
import { MaskPainter } from './MaskPainter';
import { alphaOf, NodeView } from './NodeView';
import type { Painter } from './Painter';
import { painterFor } from './painters';

/** Frames after which what is no longer drawn is forgotten. */
const KEPT_FRAMES = 300;

/** What one camera draws: the trees below a few nodes, mirrored into patches. */
export class Scenery {
  readonly layers = new Layers();
  private readonly views = new Map<SceneNode, NodeView>();
  /**
   * Views that stand for the parent of a node where drawing starts, keyed by that node: they take
   * the parent's place and alpha, so that `draw` can treat such a node like any other child.
   */
  private readonly tops = new Map<SceneNode, NodeView>();
  private frame = 0;

  update(roots: readonly SceneNode[]): void {
    this.frame++;
    const { layers } = this;
    layers.begin();
    for (const root of roots) {
      let top = this.tops.get(root);
      if (!top) this.tops.set(root, (top = new NodeView(root)));
      top.placeAt(root.parent);
      top.alpha = alphaOf(root.parent);
      this.draw(this.viewOf(root), top, layers, false);
    }
    layers.end();
    if (this.frame % KEPT_FRAMES === 0) this.forget();
  }

  destroy(): void {
    for (const view of this.views.values()) view.release();
    this.views.clear();
    this.tops.clear();
    this.layers.destroy();
  }

  private viewOf(node: SceneNode): NodeView {
    let view = this.views.get(node);
    if (!view || view.released) this.views.set(node, (view = new NodeView(node)));
    return view;
  }

  private draw(view: NodeView, parent: NodeView, canvas: Canvas, inMask: boolean): void {
    const { node } = view;
    const own = node.opacity2D;
    // Opacity runs from 0 to 255 and multiplies down the tree: 128 below a parent at 0.5 gives
    // about 0.25.
    const alpha = own?.enabled ? (parent.alpha * own.opacity) / 255 : parent.alpha;
    // A mask cuts by its shape, however faint that is.
    if (alpha <= 0 && !inMask) return;
    view.alpha = alpha;
    // Set only after the alpha test, so a fully transparent node counts as not drawn and its view
    // is forgotten in time.
    view.seen = this.frame;
    view.follow(parent);
    if (node.components !== view.knownComponents) this.renewPainters(view);

    let target = canvas;
    let cutter: SceneNode | null = null;
    const mask = view.mask;
    // Inside a mask's shape no further mask is opened.
    if (mask?.renderer.enabled && !inMask && canvas instanceof Layers) {
      const masked = mask.open();
      cutter = mask.renderer.shape;
      const { shape } = masked;
      shape.begin();
      // The shape is drawn as a whole tree of its own; without a valid shape node the mask's
      // painter draws the shape itself.
      if (cutter?.isValid) this.drawShape(cutter, view, shape);
      else mask.paint(view, shape);
      shape.end();
      masked.begin();
      target = masked;
    }
    for (const painter of view.painters) if (painter.renderer.enabled) painter.paint(view, target);
    if (!node.bChildrenApart) this.drawChildren(view, target, inMask, cutter);
    if (target === canvas) return;
    const masked = target as Layers;
    masked.end();
    (canvas as Layers).add(masked);
  }

  private drawChildren(view: NodeView, canvas: Canvas, inMask: boolean, except: SceneNode | null): void {
    const nodes = view.node.children;
    // The views match the nodes by index, which holds only for this very array; another array
    // means pairing them anew. Inactive nodes get no view until they are drawn.
    if (nodes !== view.knownChildren) {
      view.knownChildren = nodes;
      view.children = nodes.map((node) => (node.active ? this.viewOf(node) : null));
    }
    const { children } = view;
    for (let i = 0; i < nodes.length; i++) {
      const node = nodes[i];
      // The shape of the mask has been drawn into the mask already.
      if (!node.active || node === except) continue;
      let child = children[i];
      if (!child || child.released) children[i] = child = this.viewOf(node);
      this.draw(child, view, canvas, inMask);
    }
  }

  /** The shape may lie deeper than right below the mask. */
  private drawShape(shape: SceneNode, maskView: NodeView, canvas: Canvas): void {
    let parent = maskView;
    if (shape.parent !== maskView.node) {
      parent = this.tops.get(shape) ?? new NodeView(shape);
      this.tops.set(shape, parent);
      parent.placeAt(shape.parent);
    }
    this.draw(this.viewOf(shape), parent, canvas, true);
  }

  private renewPainters(view: NodeView): void {
    const { components } = view.node;
    view.knownComponents = components;
    const before = new Map<object, Painter>(view.painters.map((painter) => [painter.renderer, painter]));
    view.painters = components.flatMap((component) => {
      // Painters whose component is still there are kept, with their patches. What is left in
      // `before` afterwards belongs to components that are gone, and is released.
      const painter = before.get(component) ?? painterFor(component);
      before.delete(component);
      return painter ? [painter] : [];
    });
    for (const painter of before.values()) painter.release();
    const mask = components.find((component) => component instanceof Mask);
    if (view.mask?.renderer === mask) return;
    view.mask?.release();
    view.mask = mask ? new MaskPainter(mask) : null;
  }

  private forget(): void {
    const last = this.frame - KEPT_FRAMES;
    for (const [node, view] of this.views) {
      // Runs every 300 frames, so a view goes 300 to 599 frames after it was last drawn: one last
      // seen in frame 300 goes in frame 600, one from frame 301 in frame 900.
      if (view.seen > last) continue;
      view.release();
      this.views.delete(node);
    }
    for (const node of this.tops.keys()) if (!this.views.has(node)) this.tops.delete(node);
  }
}
