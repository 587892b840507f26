import { COLLIDER_TYPE, DETECTION_GROUP, DETECTION_MAP } from '../../config/Const';
import type { XY } from '../../platform/math/points';
import { Rect } from '../../platform/math/Rect';
import type { CircleCollider, Collider, PolygonCollider } from './Collider';
import { LogicQuadTreeCollisionDetection } from './LogicQuadTreeCollisionDetection';
import { type Area, meets } from './QuadTree';
import type { Interval } from './shapeGeometry';
// These register themselves; prefabs and attack shapes name them by text.
import './LogicSparkBoxCollider2D';
import './LogicSparkCircleCollider2D';
import './LogicSparkPolygonCollider2DVariantForBullet';

/** The trees are updated in this order. */
const GROUPS: readonly DETECTION_GROUP[] = [
  DETECTION_GROUP.NONE,
  DETECTION_GROUP.ROLE,
  DETECTION_GROUP.ENEMY,
  DETECTION_GROUP.ROLE_FLYER,
  DETECTION_GROUP.ENEMY_FLYER,
];

/** Half the side of the square that the trees cover. */
const REACH = 100000;

/** The stored colliders of a battle, one tree for each group, and the tests that find who is hit. */
export class LogicSparkCollisionDetectionSystem {
  quadTrees = new Map<DETECTION_GROUP, LogicQuadTreeCollisionDetection>();
  /** The colliders by group and uuid; empty unless `DETECTION_MAP` names groups to watch. */
  elements = new Map<DETECTION_GROUP, Map<string, Collider>>();
  _detectResult: Collider[] = [];
  _lastFrameDetectingColliders = new Map<string, Map<string, boolean>>();
  _projectionSrc: Interval = { min: 0, max: 0 };
  _projectionDst: Interval = { min: 0, max: 0 };
  /** Never emptied: each test writes its axes from the start and knows how many they are. */
  _axes: XY[] = [];
  private query: Collider | undefined;
  private trees: LogicQuadTreeCollisionDetection[] = [];

  constructor() {
    this.reset();
  }

  reset(): void {
    this.quadTrees.clear();
    this.elements.clear();
    for (const group of GROUPS) {
      this.quadTrees.set(group, this.createTree(new Rect(-REACH, -REACH, 2 * REACH, 2 * REACH)));
      this.elements.set(group, new Map());
    }
    this.trees = [...this.quadTrees.values()];
  }

  addCollider(collider: Collider): void {
    const group = collider.D_GROUP;
    const tree = this.quadTrees.get(group);
    if (group === DETECTION_GROUP.NONE || !tree) return;
    collider.updateDectection(0);
    collider.bInQudeTree = true;
    if (DETECTION_MAP.length) this.elements.get(group)!.set(collider.uuid, collider);
    tree.insert(collider);
  }

  /** Runs once a logic step, after the actors have moved. */
  update(dt: number): void {
    for (const tree of this.trees) tree.updateState(dt);
    if (DETECTION_MAP.length || this._lastFrameDetectingColliders.size) this.reportContacts();
  }

  /** Fills `out` with the group's colliders that `query` overlaps, in the trees' fixed order. */
  detectionWithGroup(query: Collider, group: DETECTION_GROUP, out: Collider[]): Collider[] {
    out.length = 0;
    query.updateDectection(0);
    this.query = query;
    this.quadTrees.get(group)?.retrieve(query.AABB, out, this.isHitByQuery);
    return out;
  }

  /** Fills `out` with the group's active colliders whose boxes meet the rectangle. */
  findColliderWithGroup(rect: Area, group: DETECTION_GROUP, out: Collider[]): Collider[] {
    out.length = 0;
    this.quadTrees.get(group)?.retrieve(rect, out);
    return out;
  }

  sophisticatedDetection(a: Collider, b: Collider): boolean {
    if (!meets(a.AABB, b.AABB)) return false;
    const { CIRCLE, BOX, POLYGON } = COLLIDER_TYPE;
    const typeA = a.colliderType;
    const typeB = b.colliderType;
    if (typeA === undefined || typeB === undefined) return false;
    if (typeA === CIRCLE && typeB === CIRCLE) {
      return this.detectionCircle2Circle(a as CircleCollider, b as CircleCollider);
    }
    if (typeA === CIRCLE) return this.detectionCircle2Polygon(a as CircleCollider, b as PolygonCollider);
    if (typeB === CIRCLE) return this.detectionCircle2Polygon(b as CircleCollider, a as PolygonCollider);
    if (typeA === POLYGON && typeB === BOX) return this.detectionPolygon2Polygon(b, a);
    return this.detectionPolygon2Polygon(a, b);
  }

  /** Takes the radii as they are stored, without the nodes' scales. */
  detectionCircle2Circle(a: CircleCollider, b: CircleCollider): boolean {
    const dx = a.wPos.x - b.wPos.x;
    const dy = a.wPos.y - b.wPos.y;
    const reach = a.radius + b.radius;
    return dx * dx + dy * dy <= reach * reach;
  }

  detectionCircle2Polygon(circle: CircleCollider, polygon: PolygonCollider): boolean {
    const count = circle.getProjectAxesByPolygon(this._axes, 0, polygon);
    return this.overlapsOnAll(circle, polygon, polygon.getProjectAxes(this._axes, count));
  }

  /** Takes boxes, too: a box is a polygon of four points. */
  detectionPolygon2Polygon(a: Collider, b: Collider): boolean {
    const count = a.getProjectAxes(this._axes, 0);
    return this.overlapsOnAll(a, b, b.getProjectAxes(this._axes, count));
  }

  protected createTree(rect: Rect): LogicQuadTreeCollisionDetection {
    return new LogicQuadTreeCollisionDetection(null, rect);
  }

  /**
   * Touching at the source's minimum counts, touching at its maximum does not. Axes without a length (a
   * repeated vertex, a centre on a corner) tell nothing; shapes that have no others never overlap.
   */
  private overlapsOnAll(source: Collider, target: Collider, count: number): boolean {
    const { _axes: axes, _projectionSrc: src, _projectionDst: dst } = this;
    let told = false;
    for (let i = 0; i < count; i++) {
      const axis = axes[i];
      if (axis.x === 0 && axis.y === 0) continue;
      source.project(axis, src);
      target.project(axis, dst);
      if (!(dst.max >= src.min && src.max > dst.min)) return false;
      told = true;
    }
    return told;
  }

  private readonly isHitByQuery = (candidate: Collider): boolean =>
    this.sophisticatedDetection(this.query!, candidate);

  /** Tells both colliders of a watched pair of groups when they start to overlap. */
  private reportContacts(): void {
    const contacts = this._lastFrameDetectingColliders;
    for (const others of contacts.values()) {
      for (const uuid of others.keys()) others.set(uuid, false);
    }
    for (const [source, target] of DETECTION_MAP) {
      const watched = this.elements.get(source);
      if (!watched) continue;
      for (const [uuid, collider] of watched) {
        if (collider.bDestroyed) watched.delete(uuid);
        else if (collider.bActive) this.reportContactsOf(collider, target);
      }
    }
    for (const [uuid, others] of contacts) {
      for (const [other, touching] of others) if (!touching) others.delete(other);
      if (!others.size) contacts.delete(uuid);
    }
  }

  private reportContactsOf(collider: Collider, target: DETECTION_GROUP): void {
    const contacts = this._lastFrameDetectingColliders;
    for (const other of this.findColliderWithGroup(collider.AABB, target, this._detectResult)) {
      if (!this.sophisticatedDetection(collider, other)) continue;
      const known = contacts.get(collider.uuid) ?? new Map<string, boolean>();
      if (!known.has(other.uuid)) {
        collider.onColliderDectected(collider, other);
        other.onColliderDectected(other, collider);
      }
      contacts.set(collider.uuid, known.set(other.uuid, true));
    }
  }
}
