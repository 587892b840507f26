import type { Rect } from '../../platform/math/Rect';
import type { Collider } from './Collider';
import { type Area, encloses, meets, QuadTree, removeAt } from './QuadTree';

/** The stored colliders of one detection group. */
export class LogicQuadTreeCollisionDetection extends QuadTree<Collider> {
  protected get capacity(): number {
    return 4;
  }

  /** New bullets share one empty box, which no split can part. Another depth would reorder hits. */
  protected get maxDepth(): number {
    return 16;
  }

  protected placeOf(collider: Collider): Area {
    return collider.AABB;
  }

  protected holds(rect: Rect, area: Area): boolean {
    return encloses(rect, area);
  }

  /** Refreshes every collider once a step and files it where it lies now. */
  updateState(dt: number): void {
    const { objects } = this;
    for (let i = objects.length - 1; i >= 0; i--) {
      const collider = objects[i];
      if (collider.bDestroyed || !collider.bActive) {
        removeAt(objects, i);
        collider.bInQudeTree = false;
        continue;
      }
      collider.updateDectection(dt);
      if (!this.holds(this.rect, collider.AABB)) {
        removeAt(objects, i);
        this.root.insert(collider);
        continue;
      }
      const quadrant = this.getQuadrant(collider.AABB);
      if (quadrant >= 0) this.nodes[quadrant].insert(removeAt(objects, i));
    }
    for (const node of this.nodes) if (!node.bEmpty) node.updateState(dt);
    this.noteEmptiness();
  }

  /**
   * Appends the active colliders whose boxes meet the rectangle and that pass the test: the quarters' first,
   * then this node's own.
   */
  retrieve(rect: Area, out: Collider[], test?: (collider: Collider) => boolean): void {
    for (const node of this.nodes) {
      if (node.concerns(rect)) node.retrieve(rect, out, test);
    }
    for (const collider of this.objects) {
      if (collider.bActive && meets(collider.AABB, rect) && (!test || test(collider))) out.push(collider);
    }
  }
}
