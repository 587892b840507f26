import type { Component } from '../../engine/Component';
import type { Affine, SceneNode } from '../../engine/SceneNode';
import type { MaskPainter } from './MaskPainter';
import type { Painter } from './Painter';

const local: Affine = { a: 1, b: 0, c: 0, d: 1, tx: 0, ty: 0 };

/** A node as one camera draws it: where it lies in the world, how opaque it is, and what paints its renderers. */
export class NodeView {
  a = 1;
  b = 0;
  c = 0;
  d = 1;
  tx = 0;
  ty = 0;
  /** Counts the changes of its place in the world. */
  placing = 0;
  /** 0 to 1, with all above it. */
  alpha = 1;
  children: (NodeView | null)[] = [];
  painters: readonly Painter[] = [];
  mask: MaskPainter | null = null;
  /** Number of the last frame in which it was drawn. */
  seen = 0;
  released = false;

  knownChildren: readonly SceneNode[] | null = null;
  knownComponents: readonly Component[] | null = null;
  private version = -1;
  private parent: NodeView | null = null;
  private parentPlacing = -1;

  constructor(readonly node: SceneNode) {}

  /** Follows its node, below a view that is up to date already. */
  follow(parent: NodeView): void {
    const { node } = this;
    if (node.version === this.version && parent === this.parent && parent.placing === this.parentPlacing)
      return;
    this.version = node.version;
    this.parent = parent;
    this.parentPlacing = parent.placing;
    node.writeAffine(local);
    const { a, b, c, d } = parent;
    this.a = a * local.a + c * local.b;
    this.b = b * local.a + d * local.b;
    this.c = a * local.c + c * local.d;
    this.d = b * local.c + d * local.d;
    this.tx = a * local.tx + c * local.ty + parent.tx;
    this.ty = b * local.tx + d * local.ty + parent.ty;
    this.placing++;
  }

  /** Takes over a node's place in the world: for the node above the first one that is drawn. */
  placeAt(node: SceneNode | null): void {
    const m = node?.worldMatrix.m;
    const [a, b, c, d, tx, ty] = m ? [m[0], m[1], m[4], m[5], m[12], m[13]] : [1, 0, 0, 1, 0, 0];
    if (a === this.a && b === this.b && c === this.c && d === this.d && tx === this.tx && ty === this.ty)
      return;
    Object.assign(this, { a, b, c, d, tx, ty });
    this.placing++;
  }

  release(): void {
    this.released = true;
    for (const painter of this.painters) painter.release();
    this.painters = [];
    this.mask?.release();
    this.mask = null;
  }
}

/** 0 to 1, from the node up. */
export function alphaOf(node: SceneNode | null): number {
  let alpha = 1;
  for (let up = node; up; up = up.parent) {
    if (up.opacity2D?.enabled) alpha *= up.opacity2D.opacity / 255;
  }
  return alpha;
}
