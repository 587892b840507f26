/*
 * Forms the base of the collider components: it holds the group and the bounds, converts local
 * points and scale to world values for the shape functions, and manages a child node for the debug
 * outline. Subclasses supply the shape by overriding the refresh, the axes, the projection and the
 * drawing. Whether outlines are wanted is first decided in onLoad, which creates or removes the
 * child, and asked again in each update.
 */
import { type COLLIDER_TYPE, Const, DETECTION_GROUP } from '../../../config/Const';
import { links } from '../../../core/links';
import { Component } from '../../../platform/engine/Component';
import { registerComponent } from '../../../platform/engine/componentRegistry';
import { flags } from '../../../platform/engine/flags';
import { Graphics } from '../../../platform/engine/Graphics';
import { SceneNode } from '../../../platform/engine/SceneNode';
import { stored } from '../../../platform/engine/stored';
import { Transform2D } from '../../../platform/engine/Transform2D';
import { Color } from '../../../platform/math/Color';
import type { XY } from '../../../platform/math/points';
import { Rect } from '../../../platform/math/Rect';
import type { Actor } from '../../actors/Actor';
import type { Collider } from '../../collision/Collider';
import type { Interval, ShapePlace } from '../../collision/shapeGeometry';
import type { SparkCollisionDetectionSystem } from './SparkCollisionDetectionSystem';

const OUTLINE = '_graphics_collider_';
const RED = new Color(255, 0, 0, 255);

const isDrawn = (): boolean => flags.EDITOR || Const.DETECTION_DEBUG || !!links.mgrFiringRange?.bDrawAtkRange;

/** A collider as prefabs hold it. Hits are decided by its logic twin; this one draws its outline for debugging. */
export class SparkCollider2D extends Component implements Collider, ShapePlace {
  @stored D_GROUP: DETECTION_GROUP = DETECTION_GROUP.NONE;
  system?: SparkCollisionDetectionSystem;
  Actor: Actor | null = null;
  AABB = new Rect();
  bInQudeTree = false;
  /**
   * Stays undefined here; each shape class overrides it with its own type.
   */
  readonly colliderType: COLLIDER_TYPE | undefined = undefined;
  protected graphics: Graphics | null = null;

  get rect(): Rect {
    return this.AABB;
  }

  get bDestroyed(): boolean {
    return !this.isValid;
  }

  get bActive(): boolean {
    return this.enabledInHierarchy;
  }

  override onLoad(): void {
    const { node } = this;
    if (!node.getComponent(Transform2D)) node.addComponent(Transform2D);
    let outline = node.getChildByName(OUTLINE);
    // An outline may already be among the children, for example from a prefab. It is removed when
    // none is wanted and reused otherwise, so a second onLoad adds no duplicate.
    if (!isDrawn()) {
      outline?.destroy();
      return;
    }
    if (!outline) {
      outline = new SceneNode(OUTLINE);
      outline.addComponent(Transform2D);
      outline.addComponent(Graphics);
      node.addChild(outline);
      outline.getComponent(Transform2D)!.priority = 100;
    }
    outline.layer = node.layer;
    this.graphics = outline.getComponent(Graphics);
    if (this.graphics) this.graphics.strokeColor = RED;
  }

  override update(dt: number): void {
    // The graphics are set only in onLoad, so switching debugging on later draws nothing until
    // onLoad runs again. The isValid test covers an outline that has been destroyed since.
    if (!this.graphics?.isValid || !isDrawn()) return;
    // In the editor the shape is refreshed here, before it is drawn; elsewhere this method draws
    // whatever the last refresh left.
    if (flags.EDITOR) this.updateDectection(dt);
    this.graphics.clear();
    this.drawOutline(this.graphics);
  }

  setGroup(group: DETECTION_GROUP): void {
    // A collider that is in the tree keeps its group and the call does nothing. Otherwise the
    // group is set first, so that the system already sees it in addCollider. Without a system only
    // the group is stored.
    if (this.bInQudeTree) return;
    this.D_GROUP = group;
    this.system?.addCollider(this);
  }

  convertToWorldSpaceAR(local: XY, out: XY): void {
    const { x, y } = this.node.convertToWorldSpaceAR(local);
    out.x = x;
    out.y = y;
  }

  getWorldScale(out: XY): void {
    const { x, y } = this.node.worldScale;
    out.x = x;
    out.y = y;
  }

  updateDectection(_dt: number): void {}

  /**
   * Axes are appended to a shared list and the new count is returned; the unchanged count means
   * that this collider adds none.
   */
  getProjectAxes(_axes: XY[], count: number): number {
    return count;
  }

  project(_axis: XY, _out: Interval): void {}

  onColliderDectected(_self: Collider, _other: Collider): void {}

  protected drawOutline(_graphics: Graphics): void {}
}

registerComponent('SparkCollider2D', SparkCollider2D);
