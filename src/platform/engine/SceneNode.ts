import type { Color } from '../math/Color';
import { Mat4 } from '../math/Mat4';
import type { Point } from '../math/points';
import { Quat } from '../math/Quat';
import { Vec3 } from '../math/Vec3';
import type { Component, ComponentClass } from './Component';
import { componentClass } from './componentRegistry';
import { EventHub, type Listener } from './EventHub';
import { nextId } from './ids';
import { LAYER } from './LAYER';
import { NODE_EVENT } from './NODE_EVENT';
import type { NodeEvent } from './NodeEvent';
import { Opacity2D } from './Opacity2D';
import { screen } from './screen';
import { Transform2D } from './Transform2D';
import { DESTROYED } from './validity';

/** The flat part of a local transform, as a drawing surface takes it. */
export interface Affine {
  a: number;
  b: number;
  c: number;
  d: number;
  tx: number;
  ty: number;
}

const NO_CHILDREN: readonly SceneNode[] = Object.freeze([]);
const scratchMatrix = new Mat4();
const scratchPoint = new Vec3();
const scratchQuat = new Quat();

/**
 * A node of the scene: a place, its children and its components. y points up.
 * Vectors that it hands out are its own: read them or clone them, and write through the setters.
 * The list of children is never changed in place: a loop over it may add, remove and destroy.
 */
export class SceneNode {
  [DESTROYED] = false;
  readonly uuid: string = nextId('n');
  /** Bits of the render layers that it is drawn on. */
  layer: number = LAYER.DEFAULT;
  /** Counts the changes of its place, turn, scale and active flag. */
  version = 0;
  /** Depth among its siblings; write it through `zIndex`. */
  __priority = 0;
  __priorityDirty = false;
  /** The root of a prefab inside another one carries that prefab's path. */
  prefabPath: string | null = null;
  transform2D: Transform2D | null = null;
  opacity2D: Opacity2D | null = null;
  /** A text that sizes its node: asked before the size is read, so that the size is never an old one. */
  sizer: { applyLayout(): void } | null = null;
  /** Its children are not drawn with it, but only by a camera that picks them by their own layer. */
  declare bChildrenApart?: boolean;

  /** Free fields of the program; more can be declared beside whoever uses them. */
  declare _url_?: string;
  declare __touch_id?: number | null;
  declare _tweenableColor?: Color;

  private _parent: SceneNode | null = null;
  private _children: readonly SceneNode[] = NO_CHILDREN;
  private _components: readonly Component[] = [];
  private _active = true;
  private _activeInHierarchy = false;
  private _events: EventHub | null = null;

  private readonly _position = new Vec3();
  private readonly _rotation = new Quat();
  private readonly _euler = new Vec3();
  private readonly _scale = new Vec3(1, 1, 1);
  /** The rotation has changed since `_euler` was worked out. */
  private _eulerOld = false;
  private _world: Mat4 | null = null;
  /** When a node's world matrix is out of date, so are those of all below it. */
  private _worldOld = true;

  constructor(public name = '') {}

  get isValid(): boolean {
    return !this[DESTROYED];
  }

  // ---- tree ----

  get parent(): SceneNode | null {
    return this._parent;
  }
  set parent(value: SceneNode | null) {
    this.setParent(value);
  }
  get children(): readonly SceneNode[] {
    return this._children;
  }
  get childCount(): number {
    return this._children.length;
  }

  /** Keeps the local place, or the place in the world when asked to. */
  setParent(parent: SceneNode | null, keepWorldPlace = false): void {
    if (!keepWorldPlace) {
      if (parent) parent.addChild(this);
      else this.removeFromParent();
      return;
    }
    const position = this.worldPosition;
    const rotation = this.worldRotation;
    const scale = this.worldScale;
    this.setParent(parent);
    this.worldRotation = rotation;
    this.worldScale = scale;
    this.worldPosition = position;
  }

  addChild(child: SceneNode): void {
    this.insertChild(child, this._children.length);
  }

  insertChild(child: SceneNode, index: number): void {
    if (child[DESTROYED] || this[DESTROYED] || child === this || child.isAbove(this)) {
      console.error(`Node "${child.name}" cannot become a child of "${this.name}"`);
      return;
    }
    if (child._parent === this) {
      child.siblingIndex = index;
      return;
    }
    const from = child._parent;
    if (from) from._children = from._children.filter((other) => other !== child);
    const list = [...this._children];
    list.splice(Math.max(0, Math.min(index, list.length)), 0, child);
    this._children = list;
    child._parent = this;
    child.version++;
    child._invalidateWorld();
    child._followParent();
    from?.emit(NODE_EVENT.CHILD_REMOVED, child);
    this.emit(NODE_EVENT.CHILD_ADDED, child);
  }

  /** To another active parent, without the node being switched off and on. */
  _moveTo(parent: SceneNode): void {
    const from = this._parent;
    if (from) from._children = from._children.filter((other) => other !== this);
    parent._children = [...parent._children, this];
    this._parent = parent;
    this._invalidateWorld();
  }

  /** The child stays usable. */
  removeChild(child: SceneNode): void {
    if (child._parent === this) child.removeFromParent();
  }
  removeFromParent(): void {
    const parent = this._parent;
    if (!parent) return;
    parent._children = parent._children.filter((other) => other !== this);
    this._parent = null;
    this._invalidateWorld();
    this._followParent();
    parent.emit(NODE_EVENT.CHILD_REMOVED, this);
  }
  removeAllChildren(): void {
    for (const child of this._children) child.removeFromParent();
  }
  destroyAllChildren(): void {
    for (const child of this._children) child.destroy();
  }

  get siblingIndex(): number {
    return this._parent ? this._parent._children.indexOf(this) : 0;
  }
  set siblingIndex(index: number) {
    const parent = this._parent;
    if (!parent) return;
    const list = parent._children.filter((other) => other !== this);
    list.splice(index < 0 ? list.length : index, 0, this);
    parent._children = list;
  }

  getChildByName(name: string): SceneNode | null {
    return this._children.find((child) => child.name === name) ?? null;
  }
  /** By the names on the way down, joined by "/". */
  getChildByPath(path: string): SceneNode | null {
    let node: SceneNode | null = this;
    for (const name of path.split('/')) node = node?.getChildByName(name) ?? null;
    return node;
  }
  /** Itself and everything below, parents first. */
  walk(visit: (node: SceneNode) => void): void {
    visit(this);
    for (const child of this._children) child.walk(visit);
  }

  /** Called by the frame: lowest priority first, equals in their present order. */
  _reorderChildren(): void {
    this.__priorityDirty = false;
    const list = this._children;
    let sorted = true;
    for (let i = 1; i < list.length && sorted; i++) sorted = list[i - 1].__priority <= list[i].__priority;
    if (!sorted) this._children = [...list].sort((a, b) => a.__priority - b.__priority);
  }

  // ---- life ----

  /** Its own switch; it is active in the scene when all above it are switched on too. */
  get active(): boolean {
    return this._active;
  }
  set active(value: boolean) {
    if (this._active === value) return;
    this._active = value;
    this.version++;
    this._followParent();
  }
  get activeInHierarchy(): boolean {
    return this._activeInHierarchy;
  }

  /** Ends the node, all below it and their components, now and once. */
  destroy(): boolean {
    if (this[DESTROYED]) return false;
    const nodes: SceneNode[] = [];
    this.walk((node) => nodes.push(node));
    const components = nodes.flatMap((node) => node._components);
    for (const node of nodes) node[DESTROYED] = true;
    for (const component of components) component[DESTROYED] = true;
    for (const node of nodes) node._activeInHierarchy = false;
    // Before the callbacks: a sibling that one of them inserts must not count this node's place.
    const parent = this._parent;
    if (parent) parent._children = parent._children.filter((child) => child !== this);
    for (const component of components) component._disable();
    for (const component of components) component._end();
    this._parent = null;
    for (const node of nodes) {
      node.emit(NODE_EVENT.DESTROYED, node);
      node._events?.offAll();
    }
    return true;
  }

  /** A scene is active by itself; every other node follows its parent. */
  protected _isRoot(): boolean {
    return false;
  }

  _followParent(): void {
    const active = this._active && !this[DESTROYED] && (this._isRoot() || !!this._parent?._activeInHierarchy);
    if (active === this._activeInHierarchy) return;
    const components: Component[] = [];
    this.switchBelow(active, components);
    if (active) {
      for (const component of components) component._load();
      for (const component of components) component._enable();
    } else {
      for (const component of components) component._disable();
    }
  }

  private switchBelow(active: boolean, components: Component[]): void {
    this._activeInHierarchy = active;
    components.push(...this._components);
    for (const child of this._children) {
      if (child._active && child._activeInHierarchy !== active) child.switchBelow(active, components);
    }
  }

  private isAbove(node: SceneNode): boolean {
    for (let up = node._parent; up; up = up._parent) if (up === this) return true;
    return false;
  }

  // ---- components ----

  get components(): readonly Component[] {
    return this._components;
  }

  /** By class, or by the name under which it is registered. */
  addComponent<T extends Component>(type: new () => T): T;
  addComponent<T extends Component = Component>(type: string): T | null;
  addComponent<T extends Component>(type: (new () => T) | string): T | null {
    const found = typeof type === 'string' ? (componentClass(type) as new () => T) : type;
    if (!found) {
      console.error(`No component is registered as "${type}"`);
      return null;
    }
    const component = new found();
    this._attach(component);
    return component;
  }

  _attach(component: Component): void {
    component.node = this;
    this._components = [...this._components, component];
    if (component instanceof Transform2D) this.transform2D = component;
    else if (component instanceof Opacity2D) this.opacity2D = component;
    component._attached();
    if (!this._activeInHierarchy) return;
    component._load();
    component._enable();
  }

  removeComponent(component: Component | ComponentClass | string): void {
    const found =
      typeof component === 'object' ? component : this.getComponent<Component>(component as string);
    if (found && found.node === this) found.destroy();
  }

  _forgetComponent(component: Component): void {
    this._components = this._components.filter((other) => other !== component);
    if (component === this.transform2D) this.transform2D = null;
    else if (component === this.opacity2D) this.opacity2D = null;
  }

  getComponent<T>(type: ComponentClass<T>): T | null;
  getComponent<T = Component>(type: string): T | null;
  getComponent<T>(type: ComponentClass<T> | string): T | null {
    const wanted = typeof type === 'string' ? componentClass(type) : type;
    if (!wanted) return null;
    for (const component of this._components) if (component instanceof wanted) return component as T;
    return null;
  }
  getComponents<T>(type: ComponentClass<T>): T[] {
    return this._components.filter((component) => component instanceof type) as T[];
  }
  /** The first on this node or below it, depth first. */
  getComponentInChildren<T>(type: ComponentClass<T>): T | null;
  getComponentInChildren<T = Component>(type: string): T | null;
  getComponentInChildren<T>(type: ComponentClass<T> | string): T | null {
    const own = this.getComponent<T>(type as ComponentClass<T>);
    if (own) return own;
    for (const child of this._children) {
      const found = child.getComponentInChildren<T>(type as ComponentClass<T>);
      if (found) return found;
    }
    return null;
  }
  /** All on this node and below it, depth first. */
  getComponentsInChildren<T>(type: ComponentClass<T>): T[] {
    const found: T[] = [];
    this.walk((node) => {
      for (const component of node._components) if (component instanceof type) found.push(component as T);
    });
    return found;
  }

  // ---- events ----

  on(type: string, fn: Listener, owner?: unknown): void {
    (this._events ??= new EventHub()).on(type, fn, owner);
  }
  once(type: string, fn: Listener, owner?: unknown): void {
    (this._events ??= new EventHub()).once(type, fn, owner);
  }
  /** One listener, or all of a type when no function is given. */
  off(type: string, fn?: Listener, owner?: unknown): void {
    this._events?.off(type, fn, owner);
  }
  /** All listeners of an owner. */
  targetOff(owner: unknown): void {
    this._events?.offAll(owner);
  }
  hasListener(type: string): boolean {
    return !!this._events?.has(type);
  }
  emit(type: string, ...args: any[]): void {
    this._events?.emit(type, ...args);
  }
  /** To this node and, when the event bubbles, to those above, until one stops it. */
  dispatchEvent(event: NodeEvent): void {
    event.target = this;
    let node: SceneNode | null = this;
    while (node && !event.stopped) {
      event.currentNode = node;
      const next: SceneNode | null = event.bubbles ? node._parent : null;
      node.emit(event.type, event);
      node = next;
    }
  }

  // ---- place ----

  get position(): Readonly<Vec3> {
    return this._position;
  }
  set position(value: Point) {
    this.setPosition(value);
  }
  setPosition(x: number, y: number, z?: number): void;
  setPosition(place: Point): void;
  setPosition(x: number | Point, y = 0, z = this._position.z): void {
    if (typeof x === 'object') {
      this.setPosition(x.x, x.y, x.z);
      return;
    }
    const at = this._position;
    if (at.x === x && at.y === y && at.z === z) return;
    at.set(x, y, z);
    this.changed();
  }

  get x(): number {
    return this._position.x;
  }
  set x(value: number) {
    this.setPosition(value, this._position.y);
  }
  get y(): number {
    return this._position.y;
  }
  set y(value: number) {
    this.setPosition(this._position.x, value);
  }
  get z(): number {
    return this._position.z;
  }
  set z(value: number) {
    this.setPosition(this._position.x, this._position.y, value);
  }

  /** World x and y counted from the middle of the screen. */
  get gx(): number {
    return this.worldMatrix.m[12] - screen.fullWidth / 2;
  }
  set gx(value: number) {
    const at = this.worldPosition;
    this.setWorldPosition(value + screen.fullWidth / 2, at.y, at.z);
  }
  get gy(): number {
    return this.worldMatrix.m[13] - screen.fullHeight / 2;
  }
  set gy(value: number) {
    const at = this.worldPosition;
    this.setWorldPosition(at.x, value + screen.fullHeight / 2, at.z);
  }
  get gz(): number {
    return this.worldMatrix.m[14];
  }
  set gz(value: number) {
    const at = this.worldPosition;
    this.setWorldPosition(at.x, at.y, value);
  }

  get rotation(): Readonly<Quat> {
    return this._rotation;
  }
  set rotation(value: Readonly<Quat>) {
    this._rotation.copy(value);
    this._eulerOld = true;
    this.changed();
  }
  /** In degrees. */
  get eulerAngles(): Readonly<Vec3> {
    if (this._eulerOld) {
      Quat.toEuler(this._euler, this._rotation);
      this._eulerOld = false;
    }
    return this._euler;
  }
  set eulerAngles(value: Point) {
    this.setRotationFromEuler(value.x, value.y, value.z ?? 0);
  }
  setRotationFromEuler(x: number, y: number, z: number): void {
    const now = this.eulerAngles;
    if (now.x === x && now.y === y && now.z === z) return;
    this._euler.set(x, y, z);
    Quat.fromEuler(this._rotation, x, y, z);
    this.changed();
  }
  /** The turn in the plane, in degrees, counter-clockwise. */
  get angle(): number {
    return this.eulerAngles.z;
  }
  set angle(value: number) {
    this.setRotationFromEuler(0, 0, value);
  }

  get scale(): Readonly<Vec3> {
    return this._scale;
  }
  set scale(value: Point) {
    this.setScale(value);
  }
  /** A negative scale mirrors. */
  setScale(x: number, y: number, z?: number): void;
  setScale(scale: Point): void;
  setScale(x: number | Point, y = 1, z = this._scale.z): void {
    if (typeof x === 'object') {
      this.setScale(x.x, x.y, x.z);
      return;
    }
    const now = this._scale;
    if (now.x === x && now.y === y && now.z === z) return;
    now.set(x, y, z);
    this.changed();
  }
  get scaleX(): number {
    return this._scale.x;
  }
  set scaleX(value: number) {
    this.setScale(value, this._scale.y);
  }
  get scaleY(): number {
    return this._scale.y;
  }
  set scaleY(value: number) {
    this.setScale(this._scale.x, value);
  }

  // ---- place in the world ----

  /** Its own object, up to date until something moves. */
  get worldMatrix(): Mat4 {
    const world = (this._world ??= new Mat4());
    if (this._worldOld) {
      const above = this._parent?.worldMatrix;
      if (above)
        Mat4.multiply(world, above, scratchMatrix.compose(this._position, this._rotation, this._scale));
      else world.compose(this._position, this._rotation, this._scale);
      this._worldOld = false;
    }
    return world;
  }
  get worldPosition(): Vec3 {
    const m = this.worldMatrix.m;
    return new Vec3(m[12], m[13], m[14]);
  }
  set worldPosition(value: Point) {
    this.setWorldPosition(value.x, value.y, value.z ?? 0);
  }
  setWorldPosition(x: number, y: number, z?: number): void;
  setWorldPosition(place: Point): void;
  setWorldPosition(x: number | Point, y = 0, z = 0): void {
    const at = typeof x === 'object' ? scratchPoint.copy(x) : scratchPoint.set(x, y, z);
    if (this._parent) Mat4.invert(scratchMatrix, this._parent.worldMatrix).transformPoint(at, at);
    this.setPosition(at.x, at.y, at.z);
  }
  get worldRotation(): Quat {
    const world = this._rotation.clone();
    for (let up = this._parent; up; up = up._parent) Quat.multiply(world, up._rotation, world);
    return world;
  }
  set worldRotation(value: Readonly<Quat>) {
    if (!this._parent) this.rotation = value;
    else {
      Quat.invert(scratchQuat, this._parent.worldRotation);
      this.rotation = Quat.multiply(scratchQuat, scratchQuat, value);
    }
  }
  /** The product of the scales on the way up, signs included. */
  get worldScale(): Vec3 {
    const world = this._scale.clone();
    for (let up = this._parent; up; up = up._parent) {
      world.set(world.x * up._scale.x, world.y * up._scale.y, world.z * up._scale.z);
    }
    return world;
  }
  set worldScale(value: Point) {
    const above = this._parent?.worldScale ?? Vec3.ONE;
    this.setScale(value.x / above.x, value.y / above.y, (value.z ?? 1) / above.z);
  }

  /** Between the node's own space, counted from its anchor, and the world. */
  convertToWorldSpaceAR(point: Point, out = new Vec3()): Vec3 {
    return this.worldMatrix.transformPoint(out, point);
  }
  convertToNodeSpaceAR(point: Point, out = new Vec3()): Vec3 {
    return Mat4.invert(scratchMatrix, this.worldMatrix).transformPoint(out, point);
  }

  /** The local transform as seen from the front: half a turn about the upright axis is a mirrored x. */
  writeAffine(out: Affine): void {
    const { x, y, z, w } = this._rotation;
    const { x: sx, y: sy } = this._scale;
    out.a = (1 - 2 * (y * y + z * z)) * sx;
    out.b = 2 * (x * y + w * z) * sx;
    out.c = 2 * (x * y - w * z) * sy;
    out.d = (1 - 2 * (x * x + z * z)) * sy;
    out.tx = this._position.x;
    out.ty = this._position.y;
  }

  // ---- short cuts to its flat components: 0 and no effect without them ----

  get width(): number {
    return this.transform2D?.width ?? 0;
  }
  set width(value: number) {
    if (this.transform2D) this.transform2D.width = value;
  }
  get height(): number {
    return this.transform2D?.height ?? 0;
  }
  set height(value: number) {
    if (this.transform2D) this.transform2D.height = value;
  }
  get opacity(): number {
    return this.opacity2D?.opacity ?? 0;
  }
  set opacity(value: number) {
    if (this.opacity2D) this.opacity2D.opacity = value;
  }
  get zIndex(): number {
    return this.transform2D ? this.__priority : 0;
  }
  set zIndex(value: number) {
    if (this.transform2D) this.transform2D.priority = value;
  }

  private changed(): void {
    this.version++;
    this._invalidateWorld();
  }

  private _invalidateWorld(): void {
    if (this._worldOld) return;
    this._worldOld = true;
    for (const child of this._children) child._invalidateWorld();
  }
}
