import { Rect } from '../../platform/math/Rect';

/** The quarters of a node in the order of its children; y points up. */
export const Quadrant = { FIRST: 0, SECOND: 1, THIRD: 2, FORTH: 3 } as const;

export interface Area {
  readonly x: number;
  readonly y: number;
  readonly width: number;
  readonly height: number;
}

/** Rectangles that only touch meet as well, here as everywhere in the battle. */
export function meets(a: Area, b: Area): boolean {
  return a.x <= b.x + b.width && a.x + a.width >= b.x && a.y <= b.y + b.height && a.y + a.height >= b.y;
}

export function encloses(outer: Area, inner: Area): boolean {
  return (
    inner.x >= outer.x &&
    inner.x + inner.width <= outer.x + outer.width &&
    inner.y >= outer.y &&
    inner.y + inner.height <= outer.y + outer.height
  );
}

/** Takes one element out of a list, without the list of removed ones that splice makes. */
export function removeAt<T>(list: T[], index: number): T {
  const item = list[index];
  for (let i = index + 1; i < list.length; i++) list[i - 1] = list[i];
  list.pop();
  return item;
}

/**
 * A node of a quadtree, and the tree itself at its top. What straddles the quarters, or lies outside the top's
 * rectangle, stays in the node's own list. The order of `objects` and of the children decides in which order
 * a battle's hits and updates come, so it is part of every battle's result.
 */
export abstract class QuadTree<T, Place = Area> {
  readonly root: this;
  readonly depth: number;
  /** The four quarters in `Quadrant` order; none while the node is a leaf. */
  nodes: this[] = [];
  objects: T[] = [];
  /**
   * True when a walk has found nothing in this node or below it, and nothing has been inserted since.
   * Quarters are never joined again, so most nodes are empty.
   */
  protected bEmpty = true;

  constructor(
    parent: QuadTree<T, Place> | null | undefined,
    readonly rect: Rect,
  ) {
    this.root = (parent ? parent.root : this) as this;
    this.depth = parent ? parent.depth + 1 : 0;
  }

  protected abstract get capacity(): number;
  protected abstract get maxDepth(): number;
  protected abstract placeOf(item: T): Place;
  protected abstract holds(rect: Rect, place: Place): boolean;

  get bLeaf(): boolean {
    return this.nodes.length === 0;
  }

  insert(item: T): void {
    this.bEmpty = false;
    const quadrant = this.findQuadrant(item);
    if (quadrant >= 0) {
      this.nodes[quadrant].insert(item);
      return;
    }
    this.list(item);
    if (this.bLeaf && this.objects.length > this.capacity && this.depth < this.maxDepth) this.split();
  }

  split(): void {
    const { rect, objects } = this;
    const width = rect.width / 2;
    const height = rect.height / 2;
    this.nodes = [
      this.child(new Rect(rect.x + width, rect.y + height, width, height)),
      this.child(new Rect(rect.x, rect.y + height, width, height)),
      this.child(new Rect(rect.x, rect.y, width, height)),
      this.child(new Rect(rect.x + width, rect.y, width, height)),
    ];
    for (let i = objects.length - 1; i >= 0; i--) {
      const quadrant = this.findQuadrant(objects[i]);
      if (quadrant >= 0) this.nodes[quadrant].insert(removeAt(objects, i));
    }
  }

  /** The index of the first child that holds the place wholly, or -1. */
  getQuadrant(place: Place): number {
    const { nodes } = this;
    for (let i = 0; i < nodes.length; i++) {
      if (this.holds(nodes[i].rect, place)) return i;
    }
    return -1;
  }

  /** Whether a walk over the area has anything to visit here. */
  protected concerns(area: Area): boolean {
    return !this.bEmpty && meets(this.rect, area);
  }

  /** To be called at the end of a walk that takes things out. */
  protected noteEmptiness(): void {
    if (this.objects.length) return;
    for (const node of this.nodes) if (!node.bEmpty) return;
    this.bEmpty = true;
  }

  protected findQuadrant(item: T): number {
    return this.bLeaf ? -1 : this.getQuadrant(this.placeOf(item));
  }

  protected list(item: T): void {
    this.objects.push(item);
  }

  private child(rect: Rect): this {
    return new (this.constructor as new (parent: this, rect: Rect) => this)(this, rect);
  }
}
