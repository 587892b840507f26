import type { SceneNode } from '../engine/SceneNode';
import { Transform2D } from '../engine/Transform2D';
import type { GObject } from './GObject';

/** Ties a node to its toolkit object, and tells the object when the node ends, however that came about. */
export class ObjectTransform extends Transform2D {
  object!: GObject;

  override onDestroy(): void {
    this.object._nodeEnded();
  }
}

/** The toolkit object of a node, or of the nearest node above it. */
export function objectOf(node: SceneNode | null | undefined): GObject | undefined {
  for (let at = node; at; at = at.parent) {
    if (at.transform2D instanceof ObjectTransform) return at.transform2D.object;
  }
  return undefined;
}
