import { Mask } from '../engine/Mask';
import type { SceneNode } from '../engine/SceneNode';
import { Transform2D } from '../engine/Transform2D';
import { Rect } from '../math/Rect';
import type { BlockReader } from './BlockReader';
import { Follow } from './Follow';
import { GController } from './GController';
import type { GGroup } from './GGroup';
import { GObject } from './GObject';
import { GTransition } from './GTransition';
import { GUIObjectFactory } from './GUIObjectFactory';
import { attachGears } from './gears';
import { parts } from './kinds';
import { type ComponentLayout, layoutOf } from './layoutOf';
import { PartNode } from './PartNode';
import type { ScrollMotion } from './ScrollMotion';

const NO_CHILDREN: readonly GObject[] = Object.freeze([]);

/** An object that holds others. Views are subclasses of it. */
export class GComponent extends GObject {
  /** Children's nodes lie here, at the component's top left corner. */
  readonly container: SceneNode;
  scrollPane: ScrollMotion | undefined;
  /** Touches stop on the whole area, not only where a child is hit. */
  opaque = true;
  /** The component in whose form this one is written out: its children obey that one's controllers and transitions. */
  _writtenIn: GComponent | undefined;

  private _children: readonly GObject[] = NO_CHILDREN;
  private _controllers: readonly GController[] = [];
  private _transitions: readonly GTransition[] = [];
  private _mask: GObject | undefined;
  private _invertMask = false;
  private _clip = false;
  private _building = false;

  constructor(..._context: any[]) {
    super();
    this.container = new PartNode('container');
    this.node.addChild(this.container);
  }

  // ---- building ----

  override constructFromResource(): void {
    const item = this.packageItem;
    const layout = item && layoutOf(item);
    if (layout) this._build(layout);
  }

  /** Everything is set up before any child's node joins the tree, so no child wakes up half built. */
  private _build(layout: ComponentLayout): void {
    const { form, children: plans } = layout;
    const outer = this.underConstruct;
    this.underConstruct = true;
    this._building = true;
    this.baseUserData = layout.data;
    this.setSize(form.size?.[0] ?? 0, form.size?.[1] ?? 0);
    if (form.pivot) this.setPivot(form.pivot[0], form.pivot[1], form.anchor);
    this.opaque = form.opaque ?? true;
    this._controllers = Object.entries(form.controllers ?? {}).map(
      ([name, pages]) => new GController(name, [...pages], this),
    );
    const built: GObject[] = [];
    for (const plan of plans) {
      const child = GUIObjectFactory.fromPlan(plan, this);
      child.underConstruct = true;
      child.setup_beforeAdd(plan.reader);
      child.parent = this;
      built.push(child);
    }
    // A view made by code may have been given children while its package was on the way.
    this._children = sorted([...built, ...this._children]);
    for (let i = 0; i < plans.length; i++) {
      const { form: childForm, reader } = plans[i];
      const child = built[i];
      child.setup_afterAdd(reader);
      if (childForm.gears) attachGears(child, childForm.gears);
      if (childForm.group) (this.getChild(childForm.group) as GGroup | undefined)?.addMember(child);
      child.underConstruct = false;
    }
    for (let i = 0; i < plans.length; i++) {
      const { follow } = plans[i].form;
      if (follow) new Follow(built[i], follow);
    }
    this._transitions = Object.entries(form.transitions ?? {}).map(
      ([name, transition]) => new GTransition(name, transition, this),
    );
    if (form.mask) this.setMask(this.getChild(form.mask), form.invertMask);
    this.clip = form.clip ?? false;
    this.constructExtension(layout.reader);
    if (form.scroll) this.addScrollPane(layout.reader);
    this._building = false;
    for (const child of this._children) {
      if (this.isGrey) child._greyFromAbove(true);
      this.container.addChild(child.node);
    }
    this.underConstruct = outer;
    this.boundsChanged();
    for (const transition of this._transitions) if (transition.autoPlay) transition.playByPackage();
  }

  /** For controls: the children are there; `reader` holds the component's own settings. */
  protected constructExtension(_reader: BlockReader): void {}

  protected addScrollPane(reader: BlockReader): void {
    if (!parts.scrollPane) return;
    reader.seek(7);
    const pane = new parts.scrollPane(this);
    this.scrollPane = pane;
    pane.setup(reader);
  }

  // ---- children ----

  /** In drawing order. Never changed in place. */
  get children(): readonly GObject[] {
    return this._children;
  }
  get numChildren(): number {
    return this._children.length;
  }

  addChild<T extends GObject>(child: T): T {
    return this.addChildAt(child, this._children.length);
  }
  addChildAt<T extends GObject>(child: T, index: number): T {
    if (child.isDisposed || this.isDisposed) return child;
    if (child.parent === this) {
      this.setChildIndex(child, index);
      return child;
    }
    child.removeFromParent();
    child.parent = this;
    const list = [...this._children];
    list.splice(Math.max(0, Math.min(index, list.length)), 0, child);
    this._children = sorted(list);
    if (this.isGrey) child._greyFromAbove(true);
    child._joinTree();
    if (!this._building) this.container.insertChild(child.node, this._children.indexOf(child));
    this.boundsChanged();
    return child;
  }
  /** The child stays usable unless `dispose` is set. */
  removeChild(child: GObject, dispose = false): void {
    if (child.parent !== this) return;
    if (dispose) {
      child.dispose();
      return;
    }
    child._leaveTree();
    child.parent = undefined;
    this._children = this._children.filter((other) => other !== child);
    if (child.group) child.group.removeMember(child);
    if (!child.isDisposed) child.node.removeFromParent();
    child._greyFromAbove(false);
    this.boundsChanged();
  }
  /** Removes all children, or those from one index up to and with another. */
  removeChildren(from = 0, to = -1, dispose = false): void {
    for (const child of this._children.slice(from, to < 0 ? undefined : to + 1))
      this.removeChild(child, dispose);
  }
  /** For an object whose node has ended. */
  _forgetChild(child: GObject): void {
    if (this.isDisposed) return;
    this._children = this._children.filter((other) => other !== child);
    this.boundsChanged();
  }

  /** The first of that name; the kind is the caller's word. */
  getChild<T extends GObject = GObject>(name: string): T | undefined {
    for (const child of this._children) if (child.name === name) return child as T;
    return undefined;
  }
  /** Also looks among the children of components that are written out in this one's form. */
  findChild(name: string): GObject | undefined {
    let found = this.getChild(name);
    for (const child of this._children) {
      if (child instanceof GComponent && child._writtenIn === this) found ??= child.findChild(name);
    }
    return found;
  }
  findController(name: string): GController | undefined {
    return this.getController(name) ?? this._writtenIn?.findController(name);
  }
  getChildAt<T extends GObject = GObject>(index: number): T | undefined {
    return this._children[index] as T | undefined;
  }
  /** −1 when it is no child. */
  getChildIndex(child: GObject): number {
    return this._children.indexOf(child);
  }
  setChildIndex(child: GObject, index: number): void {
    if (child.parent !== this) return;
    const list = this._children.filter((other) => other !== child);
    list.splice(index < 0 ? list.length : index, 0, child);
    this._children = sorted(list);
    if (!this._building) child.node.siblingIndex = this._children.indexOf(child);
  }
  _childSortingChanged(child: GObject): void {
    this._children = sorted(this._children);
    if (!this._building) child.node.siblingIndex = this._children.indexOf(child);
  }

  // ---- controllers and transitions ----

  get controllers(): readonly GController[] {
    return this._controllers;
  }
  getController(name: string): GController | undefined {
    return this._controllers.find((controller) => controller.name === name);
  }
  get transitions(): readonly GTransition[] {
    return this._transitions;
  }
  getTransition(name: string): GTransition | undefined {
    return this._transitions.find((transition) => transition.name === name);
  }

  /** The language manager is switched off. */
  tryUpdateI18nLanguage(): void {}

  // ---- masks ----

  get mask(): GObject | undefined {
    return this._mask;
  }
  /** Shows the children only inside that child's shape, or only outside of it; touches are cut the same way. */
  setMask(child: GObject | undefined, invert = false): void {
    this._mask = child;
    this._invertMask = invert;
    this._refreshMask();
  }
  /** Cuts what lies outside the component. */
  get clip(): boolean {
    return this._clip;
  }
  set clip(value: boolean) {
    if (value === this._clip) return;
    this._clip = value;
    this._refreshMask();
  }
  private _refreshMask(): void {
    const { container } = this;
    if (!this._clip && !this._mask) {
      container.getComponent(Mask)?.destroy();
      return;
    }
    const transform = container.getComponent(Transform2D) ?? container.addComponent(Transform2D);
    transform.setAnchorPoint(0, 1);
    transform.setContentSize(this._width, this._height);
    const mask = container.getComponent(Mask) ?? container.addComponent(Mask);
    mask.shape = this._mask?.node ?? null;
    mask.inverted = this._invertMask;
  }

  // ---- bounds ----

  /** The area that the shown children take, from the top left corner on. */
  contentBounds(out = new Rect()): Rect {
    let right = 0;
    let bottom = 0;
    for (const child of this._children) {
      if (!child.isShown) continue;
      right = Math.max(right, child.left + child.width * Math.abs(child.scaleX));
      bottom = Math.max(bottom, child.top + child.height * Math.abs(child.scaleY));
    }
    return out.set(0, 0, right, bottom);
  }
  /** A child has moved, grown, come or gone. */
  boundsChanged(): void {
    if (!this._building) this.scrollPane?.contentChanged();
  }
  /** Called by the scroll pane at each new position. */
  _scrolled(): void {}

  // ---- touches ----

  override hitTest(x: number, y: number): GObject | undefined {
    const inside = x >= 0 && y >= 0 && x < this._width && y < this._height;
    if (this._clip && !inside) return undefined;
    if (this.scrollPane) {
      const hit = this.scrollPane.hitTest(x, y);
      if (hit !== this) return hit;
    }
    const { node, container } = this;
    let contentX = x - this.pivotX * this._width;
    let contentY = y - this.pivotY * this._height;
    for (let at: SceneNode | null = container; at && at !== node; at = at.parent) {
      contentX -= at.x;
      contentY += at.y;
    }
    if (this._mask) {
      const masked = this._hitChild(this._mask, contentX, contentY);
      if (!!masked === this._invertMask) return undefined;
    }
    for (let i = this._children.length - 1; i >= 0; i--) {
      const child = this._children[i];
      if (!child.touchable || child === this._mask || !child.node?.active) continue;
      const hit = this._hitChild(child, contentX, contentY);
      if (hit) return hit;
    }
    return this.opaque && inside ? this : undefined;
  }

  private _hitChild(child: GObject, x: number, y: number): GObject | undefined {
    const { node } = child;
    let dx = x - node.x;
    let dy = -y - node.y;
    const angle = node.angle;
    if (angle) {
      const sin = Math.sin((-angle * Math.PI) / 180);
      const cos = Math.cos((-angle * Math.PI) / 180);
      [dx, dy] = [cos * dx - sin * dy, sin * dx + cos * dy];
    }
    const { width, height } = child;
    const childX = dx / node.scaleX + child.pivotX * width;
    const childY = child.pivotY * height - dy / node.scaleY;
    if (!Number.isFinite(childX) || !Number.isFinite(childY)) return undefined;
    return child.hitTest(childX, childY);
  }

  // ---- hooks ----

  protected override handleSizeChanged(): void {
    super.handleSizeChanged();
    this._placeContainer();
    if (this._clip) this._refreshMask();
  }
  protected override handleAnchorChanged(): void {
    this._placeContainer();
  }
  protected override handleGreyedChanged(): void {
    for (const child of this._children) child._greyFromAbove(this.isGrey);
  }
  private _placeContainer(): void {
    if (this.scrollPane) this.scrollPane.ownerResized();
    else this.container.setPosition(-this.pivotX * this._width, this.pivotY * this._height);
  }

  override _leaveTree(): void {
    for (const transition of this._transitions) transition.ownerLeft();
    for (const child of this._children) child._leaveTree();
  }
  override _joinTree(): void {
    for (const transition of this._transitions) transition.ownerJoined();
    for (const child of this._children) child._joinTree();
  }
  protected override _ended(): void {
    for (const transition of this._transitions) transition.stop();
    this.scrollPane?.end();
  }
}

/** Those without an order first, as they came; the others above them. */
function sorted(children: readonly GObject[]): readonly GObject[] {
  if (!children.some((child) => child.sortingOrder)) return children;
  return [...children].sort((a, b) => a.sortingOrder - b.sortingOrder);
}
