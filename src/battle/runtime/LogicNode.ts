import type { XY, XYZ } from '../../platform/math/points';
import type { LogicComponentBase } from './LogicComponentBase';
import { LogicComponentFactory } from './LogicComponentFactory';
import { QVMath } from './QVMath';

type ComponentClass<T> = abstract new (...args: any[]) => T;

/** Nodes made by code take no battle id; the letter keeps them clear of the ids of prefab nodes. */
let made = 0;

/**
 * A node of the tree that decides battles. It is built in every run, with or without a drawn node
 * beside it, and knows positions, mirrored scales and turns in the plane.
 */
export class LogicNode {
  uuid = `n${++made}`;
  parent: LogicNode | null = null;
  readonly children: LogicNode[] = [];
  readonly components: LogicComponentBase[] = [];
  layer = 0;
  private readonly _position: XYZ = { x: 0, y: 0, z: 0 };
  private readonly _scale: XYZ = { x: 1, y: 1, z: 1 };
  private readonly _eulerAngles: XYZ = { x: 0, y: 0, z: 0 };
  private _active = true;
  private _isValid = true;
  private cos = 1;
  private sin = 0;

  constructor(
    readonly id = 0,
    public name = '',
  ) {}

  get isValid(): boolean {
    return this._isValid;
  }

  /** The node's own flag, whatever its parents say. */
  get active(): boolean {
    return this._active;
  }
  set active(active: boolean) {
    this._active = active;
  }

  /** Read it; to move the node use setPosition or assign a point. */
  get position(): Readonly<XYZ> {
    return this._position;
  }
  set position(point: XY & { z?: number }) {
    this.setPosition(point.x, point.y, point.z);
  }

  get scale(): Readonly<XYZ> {
    return this._scale;
  }
  set scale(scale: XY & { z?: number }) {
    this.setScale(scale.x, scale.y, scale.z);
  }

  /** In degrees; only the turn in the plane (z) moves points. */
  get eulerAngles(): Readonly<XYZ> {
    return this._eulerAngles;
  }
  set eulerAngles(angles: XYZ) {
    this._eulerAngles.x = angles.x;
    this._eulerAngles.y = angles.y;
    this.angle = angles.z;
  }

  /** The turn in the plane as a quaternion. */
  get rotation(): Readonly<XYZ & { w: number }> {
    const half = QVMath.degreesToRadians(this.angle / 2);
    return { x: 0, y: 0, z: QVMath.sin(half), w: QVMath.cos(half) };
  }
  set rotation({ z, w }: XYZ & { w: number }) {
    this.angle = z ? QVMath.radiansToDegrees(2 * QVMath.atan2(z, w)) : 0;
  }

  get angle(): number {
    return this._eulerAngles.z;
  }
  set angle(degrees: number) {
    if (degrees === this._eulerAngles.z) return;
    this._eulerAngles.z = degrees;
    const radians = QVMath.degreesToRadians(degrees);
    this.cos = QVMath.cos(radians);
    this.sin = QVMath.sin(radians);
  }

  setPosition(x: number, y: number, z = this._position.z): void {
    this._position.x = x;
    this._position.y = y;
    this._position.z = z;
  }

  setScale(x: number, y: number, z = this._scale.z): void {
    this._scale.x = x;
    this._scale.y = y;
    this._scale.z = z;
  }

  addChild(child: LogicNode): void {
    child.removeFromParent();
    child.parent = this;
    this.children.push(child);
  }

  setParent(parent: LogicNode | null): void {
    if (parent) parent.addChild(this);
    else this.removeFromParent();
  }

  removeFromParent(): void {
    const siblings = this.parent?.children;
    if (siblings) siblings.splice(siblings.indexOf(this), 1);
    this.parent = null;
  }

  destroy(): void {
    if (!this._isValid) return;
    this._isValid = false;
    this.removeFromParent();
    while (this.children.length) this.children[this.children.length - 1].destroy();
  }

  getChildByName(name: string): LogicNode | null {
    return this.children.find((child) => child.name === name) ?? null;
  }

  /** The first node of that name below this one, depth first. */
  findChildByName(name: string): LogicNode | null {
    for (const child of this.children) {
      const found = child.name === name ? child : child.findChildByName(name);
      if (found) return found;
    }
    return null;
  }

  addComponent<T extends LogicComponentBase>(component: T): T {
    component.node = this;
    this.components.push(component);
    return component;
  }

  addComponentByName(typeName: string): LogicComponentBase {
    return this.addComponent(LogicComponentFactory.createComponent(typeName));
  }

  getComponent<T>(type: ComponentClass<T>): T | null {
    for (const component of this.components) if (component instanceof type) return component;
    return null;
  }

  /** The first one on this node or below it. */
  getComponentInChildren<T>(type: ComponentClass<T>): T | null {
    const own = this.getComponent(type);
    if (own) return own;
    for (const child of this.children) {
      const found = child.getComponentInChildren(type);
      if (found) return found;
    }
    return null;
  }

  getComponentsInChildren<T>(type: ComponentClass<T>, found: T[] = []): T[] {
    for (const component of this.components) if (component instanceof type) found.push(component);
    for (const child of this.children) child.getComponentsInChildren(type, found);
    return found;
  }

  /** The scales of this node and all its parents, multiplied. */
  getWorldScale<T extends XY>(out: T): T {
    let x = this._scale.x;
    let y = this._scale.y;
    for (let node = this.parent; node; node = node.parent) {
      x *= node._scale.x;
      y *= node._scale.y;
    }
    out.x = x;
    out.y = y;
    return out;
  }

  /** Takes a point given from this node's anchor through the transforms of the node and its parents. */
  convertToWorldSpaceAR<T extends XY>(point: XY, out: T): T {
    let x = point.x;
    let y = point.y;
    for (let node: LogicNode | null = this; node; node = node.parent) {
      const scaledX = x * node._scale.x;
      const scaledY = y * node._scale.y;
      x = scaledX * node.cos - scaledY * node.sin + node._position.x;
      y = scaledX * node.sin + scaledY * node.cos + node._position.y;
    }
    out.x = x;
    out.y = y;
    return out;
  }
}
