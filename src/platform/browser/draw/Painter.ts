import type { Renderer } from '../../engine/Renderer';
import type { Canvas } from './Layers';
import { look } from './look';
import type { NodeView } from './NodeView';
import type { Patch } from './Patch';

/** Keeps the patches of one renderer up to date. */
export abstract class Painter<R extends Renderer = Renderer> {
  protected patches: Patch[] = [];
  private shapeVersion = -1;
  private sizeVersion = -1;
  private sourceVersion = -1;
  private placing = -1;
  private alpha = -1;
  private materialVersion = -1;

  constructor(readonly renderer: R) {}

  /** Writes the corners of its patches. */
  protected abstract shape(view: NodeView): void;
  /** Counts the changes of what it shows beside its own settings. */
  protected source(_view: NodeView): number {
    return 0;
  }
  /** Its pictures have the renderer's colour already; only the alpha is left. */
  protected get isColored(): boolean {
    return false;
  }
  /** Its corners are places in the world, not around its node. */
  protected get inWorld(): boolean {
    return false;
  }
  /** What lies behind its patches. */
  protected paintBehind(_canvas: Canvas): void {}
  release(): void {}

  paint(view: NodeView, canvas: Canvas): void {
    const { renderer } = this;
    const size = view.node.transform2D?.version ?? 0;
    const source = this.source(view);
    const newShape =
      renderer.version !== this.shapeVersion || size !== this.sizeVersion || source !== this.sourceVersion;
    if (newShape) {
      this.shape(view);
      // A text may have set the size of its node.
      this.sizeVersion = view.node.transform2D?.version ?? 0;
      this.sourceVersion = source;
    }
    const material = renderer.drawnMaterial?.version ?? -1;
    if (newShape || view.alpha !== this.alpha || material !== this.materialVersion) {
      look(renderer, view.alpha, this.patches, this.isColored);
      this.alpha = view.alpha;
      this.materialVersion = material;
    }
    if (newShape || view.placing !== this.placing) this.place(view);
    this.shapeVersion = renderer.version;
    this.paintBehind(canvas);
    for (const patch of this.patches) canvas.put(patch);
  }

  private place(view: NodeView): void {
    this.placing = view.placing;
    if (this.inWorld) return;
    for (const patch of this.patches) {
      patch.a = view.a;
      patch.b = view.b;
      patch.c = view.c;
      patch.d = view.d;
      patch.tx = view.tx;
      patch.ty = view.ty;
      patch.dirty = true;
    }
  }
}
