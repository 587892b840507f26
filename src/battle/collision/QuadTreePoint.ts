/*
 * Keeps points by position and collects those inside a rectangle; a fifth point in a leaf splits
 * it, down to depth 16, where the list simply grows.
 */
import type { Rect } from '../../platform/math/Rect';
import type { Vec2 } from '../../platform/math/Vec2';
import { QuadTree } from './QuadTree';

export class QuadTreePoint extends QuadTree<Vec2, Vec2> {
  protected get capacity(): number {
    return 4;
  }

  /** Without a limit equal points would be split for ever. */
  protected get maxDepth(): number {
    return 16;
  }

  protected placeOf(point: Vec2): Vec2 {
    return point;
  }

  protected holds(rect: Rect, point: Vec2): boolean {
    return rect.contains(point);
  }

  /**
   * Appends to `out` without clearing it, the quarters' points before this node's own.
   */
  retrieve(rect: Rect, out: Vec2[]): void {
    for (const node of this.nodes) {
      if (node.rect.intersects(rect)) node.retrieve(rect, out);
    }
    for (const point of this.objects) {
      if (rect.contains(point)) out.push(point);
    }
  }
}
