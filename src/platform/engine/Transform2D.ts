/*
 * Holds the size and anchor of a node and turns them into a rectangle in the node's own space,
 * which the bounding box and the hit test then relate to world space. Writes of size and of anchor
 * each end in one method, which drops unchanged values and counts the others. Reading a size first
 * has the node's sizer apply its layout, so the read itself may change the size.
 */
import type { Point } from '../math/points';
import type { Rect } from '../math/Rect';
import { Size } from '../math/Size';
import type { Vec3 } from '../math/Vec3';
import { Component } from './Component';
import { registerComponent } from './componentRegistry';
import { frame } from './frame';
import { NODE_EVENT } from './NODE_EVENT';
import { stored } from './stored';

/**
 * One object for all instances, refilled by each localBox call. Its numbers hold only until the
 * next call, so no caller may keep it.
 */
const box = { x: 0, y: 0, width: 0, height: 0 };

/** Size and anchor of a flat node, and its place among its siblings. */
export class Transform2D extends Component {
  /** Counts the changes of size and anchor. */
  version = 0;

  private _width = 100;
  private _height = 100;
  private _anchorX = 0.5;
  private _anchorY = 0.5;

  get width(): number {
    this.node?.sizer?.applyLayout();
    return this._width;
  }
  @stored
  set width(value: number) {
    this.setContentSize(value, this._height);
  }
  get height(): number {
    this.node?.sizer?.applyLayout();
    return this._height;
  }
  @stored
  set height(value: number) {
    this.setContentSize(this._width, value);
  }
  get contentSize(): Size {
    return new Size(this.width, this.height);
  }
  set contentSize(size: Readonly<Size>) {
    this.setContentSize(size.width, size.height);
  }
  setContentSize(width: number, height: number): void {
    // An equal size raises neither version nor event, so a listener that sets the same size again
    // doesn't set off another round.
    if (width === this._width && height === this._height) return;
    this._width = width;
    this._height = height;
    this.version++;
    this.node?.emit(NODE_EVENT.SIZE_CHANGED);
  }

  get anchorX(): number {
    return this._anchorX;
  }
  @stored
  set anchorX(value: number) {
    this.setAnchorPoint(value, this._anchorY);
  }
  get anchorY(): number {
    return this._anchorY;
  }
  @stored
  set anchorY(value: number) {
    this.setAnchorPoint(this._anchorX, value);
  }
  setAnchorPoint(x: number, y: number): void {
    // A new anchor raises the version but emits no event, unlike a new size.
    if (x === this._anchorX && y === this._anchorY) return;
    this._anchorX = x;
    this._anchorY = y;
    this.version++;
  }

  /** Siblings are drawn by rising priority, reordered once a frame. Without a parent the write is ignored. */
  get priority(): number {
    return this.node.__priority;
  }
  set priority(value: number) {
    const node = this.node;
    const parent = node.parent;
    if (node.__priority === value || !parent || !this.isValid) return;
    node.__priority = value;
    // The parent is already marked, so of several children changed together only the first makes
    // the request.
    if (parent.__priorityDirty) return;
    parent.__priorityDirty = true;
    frame.requestReorder(parent);
  }

  /** The upright box around the node's own rectangle, in world space. */
  getBoundingBoxToWorld(): Rect {
    return this.node.worldMatrix.boxOf(this.localBox());
  }
  /** Whether a point of world space lies on the node's rectangle. */
  hits(worldX: number, worldY: number): boolean {
    const at = this.node.convertToNodeSpaceAR({ x: worldX, y: worldY });
    const { x, y, width, height } = this.localBox();
    return at.x >= x && at.x <= x + width && at.y >= y && at.y <= y + height;
  }

  convertToWorldSpaceAR(point: Point, out?: Vec3): Vec3 {
    return this.node.convertToWorldSpaceAR(point, out);
  }
  convertToNodeSpaceAR(point: Point, out?: Vec3): Vec3 {
    return this.node.convertToNodeSpaceAR(point, out);
  }

  private localBox(): typeof box {
    // The size comes first, since the offsets are computed from it: width 200 with anchor 0.25
    // gives x = −50, a span from −50 to 150.
    box.width = this.width;
    box.height = this.height;
    box.x = -this._anchorX * box.width;
    box.y = -this._anchorY * box.height;
    return box;
  }
}

registerComponent('Transform2D', Transform2D);
