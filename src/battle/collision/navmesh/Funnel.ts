import { Vec2 } from '../../../platform/math/Vec2';
import { CTools_server } from '../../runtime/CTools_server';
import type { MeshEdge } from './MeshEdge';
import type { MeshPolygon } from './MeshPolygon';

/** One side of the funnel: its direction from the apex and the portal on which it was last set. */
interface Side {
  dir: Vec2;
  portal: MeshEdge;
  index: number;
}

const isLeft = (a: Vec2, b: Vec2): boolean => a.cross(b) > 1e-8;
const isRight = (a: Vec2, b: Vec2): boolean => a.cross(b) < -1e-8;
const minus = (a: Vec2, b: Vec2): Vec2 => Vec2.subtract(new Vec2(), a, b);

/**
 * Finds the way through the portals between a path's polygons as a string pulled tight would lie. Where it
 * turns, it keeps off the corner by half the opening, 25 to 50 units, so that walkers do not scrape along
 * obstacles.
 */
export class Funnel {
  private readonly path: Vec2[];
  private apex: Vec2;
  private left!: Side;
  private right!: Side;
  private index = 0;

  constructor(
    start: Vec2,
    private readonly end: Vec2,
    private readonly polygons: MeshPolygon[],
    private readonly portals: MeshEdge[],
  ) {
    this.apex = new Vec2(start.x, start.y);
    this.path = [this.apex];
  }

  run(): Vec2[] {
    const { portals, path, end } = this;
    this.reset(0);
    while (this.index < portals.length) {
      const portal = this.orient(this.index);
      const toLeft = minus(portal.END, this.apex);
      const toRight = minus(portal.START, this.apex);
      if (isRight(this.right.dir, toLeft)) this.reset(this.turn(this.right));
      else if (isLeft(this.left.dir, toRight)) this.reset(this.turn(this.left));
      else {
        this.narrow(portal, toLeft, toRight);
        this.index++;
        if (this.index === portals.length) this.reachEnd(portal);
      }
    }
    path.push(end);
    return path;
  }

  /** Opens the funnel from the apex on the portal of that index. */
  private reset(index: number): void {
    this.index = index;
    if (index >= this.portals.length) return;
    const portal = this.orient(index);
    this.left = { dir: minus(portal.END, this.apex), portal, index };
    this.right = { dir: minus(portal.START, this.apex), portal, index };
  }

  private narrow(portal: MeshEdge, toLeft: Vec2, toRight: Vec2): void {
    if (isRight(this.left.dir, toLeft)) this.left = { dir: toLeft, portal, index: this.index };
    if (isLeft(this.right.dir, toRight)) this.right = { dir: toRight, portal, index: this.index };
  }

  /** All portals are passed: the end itself may still lie round a corner. */
  private reachEnd(portal: MeshEdge): void {
    const toEnd = minus(this.end, this.apex);
    const side = isRight(this.right.dir, toEnd)
      ? this.right
      : isLeft(this.left.dir, toEnd)
        ? this.left
        : undefined;
    if (!side) return;
    const { left, right } = this;
    const next = this.turn(side);
    if (next < this.portals.length) {
      this.reset(next);
      return;
    }
    const fromApex = minus(this.end, this.apex);
    if (isRight(right.dir, fromApex)) this.moveApex(portal.START, minus(portal.END, portal.START));
    else if (isLeft(left.dir, fromApex)) this.moveApex(portal.END, minus(portal.START, portal.END));
  }

  /** Puts the apex on the side's portal; answers the portal from which the funnel goes on. */
  private turn(side: Side): number {
    const onLeft = this.cross(this.left.dir, side.portal);
    const onRight = this.cross(this.right.dir, side.portal);
    if (side === this.right) this.moveApex(onRight, minus(onLeft, onRight));
    else this.moveApex(onLeft, minus(onRight, onLeft));
    return side.index + 1;
  }

  private cross(dir: Vec2, portal: MeshEdge): Vec2 {
    const ahead = new Vec2(this.apex.x + dir.x, this.apex.y + dir.y);
    const { x, y } = CTools_server.calcIntersectPointForLine(this.apex, ahead, portal.START, portal.END);
    return new Vec2(x, y);
  }

  private moveApex(corner: Vec2, opening: Vec2): void {
    const offset = Math.max(25, Math.min(opening.length() / 2, 50));
    this.apex = opening.normalize().scale(offset).add(corner);
    this.path.push(this.apex);
  }

  /** Seen from inside its polygon, START is the right end and END the left one. */
  private orient(index: number): MeshEdge {
    const portal = this.portals[index];
    if (!this.polygons[index].isOrdered(portal.START, portal.END)) portal.reverse();
    return portal;
  }
}
