import { type COLLIDER_TYPE, DETECTION_GROUP } from '../../config/Const';
import type { XY, XYZ } from '../../platform/math/points';
import { Rect } from '../../platform/math/Rect';
import type { Actor } from '../actors/Actor';
import { type ComponentRecord, LogicComponentBase } from '../runtime/LogicComponentBase';
import { LogicComponentFactory } from '../runtime/LogicComponentFactory';
import { QVMath } from '../runtime/QVMath';
import type { Collider } from './Collider';
import type { LogicSparkCollisionDetectionSystem } from './LogicSparkCollisionDetectionSystem';
import type { Interval } from './shapeGeometry';

/** Base of the shapes that decide every hit; the owner of the node sets `system`, `Actor` and the group. */
export class LogicSparkCollider2D extends LogicComponentBase implements Collider {
  system?: LogicSparkCollisionDetectionSystem;
  Actor: Actor | null = null;
  AABB = new Rect();
  bInQudeTree = false;
  D_GROUP: DETECTION_GROUP = DETECTION_GROUP.NONE;
  readonly colliderType: COLLIDER_TYPE | undefined = undefined;

  get uuid(): string {
    return this.node!.uuid;
  }

  get rect(): Rect {
    return this.AABB;
  }

  get bDestroyed(): boolean {
    return !this.node?.isValid;
  }

  /** The node's own flag: switching an actor off leaves the colliders of its child nodes on. */
  get bActive(): boolean {
    return !!this.node?.active && this.enabled;
  }

  override getClassName(): string {
    return 'LogicSparkCollider2D';
  }

  override initializeFromJSON(record: ComponentRecord): void {
    this.D_GROUP = record.D_GROUP;
  }

  /** Stores the collider under the group; a collider that is already stored keeps its own. */
  setGroup(group: DETECTION_GROUP): void {
    if (this.bInQudeTree) return;
    this.D_GROUP = group;
    this.system?.addCollider(this);
  }

  updateDectection(_dt: number): void {}

  update(_dt: number): void {}

  getProjectAxes(_axes: XY[], count: number): number {
    return count;
  }

  project(_axis: XY, _out: Interval): void {}

  onColliderDectected(_self: Collider, _other: Collider): void {}

  static ratatePos(point: XY, center: XY, angle: number, out: XYZ): XYZ {
    const cos = QVMath.cos(angle);
    const sin = QVMath.sin(angle);
    const dx = point.x - center.x;
    const dy = point.y - center.y;
    out.x = dx * cos - dy * sin + center.x;
    out.y = dy * cos + dx * sin + center.y;
    out.z = 0;
    return out;
  }
}

LogicComponentFactory.registerComponent('SparkCollider2D', LogicSparkCollider2D);
LogicComponentFactory.registerComponent('LogicSparkCollider2D', LogicSparkCollider2D);
