import type { Listener } from '../engine/EventHub';
import { guard } from '../engine/guard';
import { LAYER } from '../engine/LAYER';
import type { SceneNode } from '../engine/SceneNode';
import { DESTROYED } from '../engine/validity';
import { Rect } from '../math/Rect';
import { Vec2 } from '../math/Vec2';
import type { BlockReader } from './BlockReader';
import type { Follow } from './Follow';
import type { GComponent } from './GComponent';
import type { GGroup } from './GGroup';
import { GEAR_SLOT, type ValueGear } from './gears';
import { ObjectDrag } from './ObjectDrag';
import { ObjectNode } from './ObjectNode';
import { ObjectTransform } from './ObjectTransform';
import type { PackageItem } from './PackageItem';
import { stage } from './stage';
import { UI_EVENT } from './uiEvents';

export type ObjectProp = 'Text' | 'Icon' | 'Color' | 'OutlineColor' | 'FontSize' | 'Frame';

let lastId = 0;

/**
 * Base of everything on the screen. Places are design units, origin top left, y down;
 * the node's origin lies on the pivot, with y up.
 * Whoever comes late may still place or fade a disposed object: nothing happens.
 */
export class GObject {
  // Declared here and assigned in the constructor: defining that many fields of a base of so many classes
  // costs several microseconds for each object.
  declare readonly id: string;
  /** None once the object is disposed; ask `isDisposed` or `ccIsValid` first where that can be. */
  declare node: SceneNode;
  declare parent: GComponent | undefined;
  declare packageItem: PackageItem | undefined;
  /** The text that the package holds for this one object. */
  declare data: any;
  /** The text that the package holds for every object of its component. */
  declare baseUserData: string | undefined;
  /** Seconds that must lie between two clicks. */
  declare clickInterval: number;
  /** Widest line of a text that takes the size of its content; 0: none. */
  declare maxWidth: number;
  /** While the package builds the object. */
  declare underConstruct: boolean;
  /** Whether touches stop here. Pictures, graphs and plain texts let them through until it is set. */
  declare touchable: boolean;
  declare group: GGroup | undefined;

  declare protected readonly _transform: ObjectTransform;
  declare protected _width: number;
  declare protected _height: number;
  /** Filled by the package. */
  declare gears: (ValueGear | undefined)[] | undefined;
  declare gearLocked: boolean;
  /** Those whose edges follow this object. */
  declare followers: Follow[] | undefined;

  declare private _x: number;
  declare private _y: number;
  declare private _pivotX: number;
  declare private _pivotY: number;
  declare private _pivotAsAnchor: boolean;
  declare private _scaleX: number;
  declare private _scaleY: number;
  declare private _rotation: number;
  declare private _alpha: number;
  declare private _visible: boolean;
  declare private _shownByGears: boolean;
  declare private _greyed: boolean;
  declare private _greyedAbove: boolean;
  declare private _sortingOrder: number;
  declare private _drag: ObjectDrag | undefined;

  constructor() {
    this.id = `o${++lastId}`;
    this.clickInterval = 0;
    this.maxWidth = 0;
    this.underConstruct = false;
    this.touchable = true;
    this._width = 0;
    this._height = 0;
    this.gearLocked = false;
    this._x = 0;
    this._y = 0;
    this._pivotX = 0;
    this._pivotY = 0;
    this._pivotAsAnchor = false;
    this._scaleX = 1;
    this._scaleY = 1;
    this._rotation = 0;
    this._alpha = 1;
    this._visible = true;
    this._shownByGears = true;
    this._greyed = false;
    this._greyedAbove = false;
    this._sortingOrder = 0;
    const node = new ObjectNode();
    node.layer = LAYER.UI_2D;
    this.node = node;
    this._transform = node.addComponent(ObjectTransform);
    this._transform.object = this;
    this._transform.setContentSize(0, 0);
    this._transform.setAnchorPoint(0, 1);
  }

  get isHarmonyWeixinMiniGame(): boolean {
    return false;
  }

  // ---- life ----

  get name(): string {
    return this.node?.name ?? '';
  }
  set name(value: string) {
    if (this.node) this.node.name = value;
  }

  get isDisposed(): boolean {
    return !this.node || this.node[DESTROYED];
  }
  get [DESTROYED](): boolean {
    return this.isDisposed;
  }

  /** Takes the object off the screen for good, with all that is in it. */
  dispose(): void {
    if (!this.isDisposed) this.node.destroy();
  }

  /** It stays usable and can be added again. */
  removeFromParent(): void {
    this.parent?.removeChild(this);
  }

  /** Called once, when the object is disposed or its node ends in another way. */
  onDestroy(): void {}

  _nodeEnded(): void {
    const { parent } = this;
    this.parent = undefined;
    parent?._forgetChild(this);
    this.group?.memberMoved();
    guard(() => this.onDestroy());
    this._drag?.stop();
    this._ended();
    this.node = undefined as never;
  }
  /** Its component, or one above, is being taken off the screen. */
  _leaveTree(): void {}
  /** It has been added again, or one above has. */
  _joinTree(): void {}
  /** For the toolkit's own classes, after the program's `onDestroy`. */
  protected _ended(): void {}

  // ---- building ----

  /** Builds the object from its package item. */
  constructFromResource(): void {}

  setup_beforeAdd(reader: BlockReader): void {
    const form = reader.form;
    if (form.name) this.name = form.name;
    if (form.data !== undefined) this.data = form.data;
    if (form.clickInterval) this.clickInterval = form.clickInterval;
    if (form.maxWidth) this.maxWidth = form.maxWidth;
    if (form.pivot) this.setPivot(form.pivot[0], form.pivot[1], form.anchor);
    if (form.box) {
      const [x, y, width, height] = form.box;
      if (width !== undefined) this.setSize(width, height ?? this._height);
      this.setPosition(x, y);
    }
    if (form.scale !== undefined) {
      const [x, y] = typeof form.scale === 'number' ? [form.scale, form.scale] : form.scale;
      this.setScale(x, y);
    }
    if (form.rotation) this.rotation = form.rotation;
    if (form.alpha !== undefined) this.alpha = form.alpha;
    if (form.visible === false) this.visible = false;
    if (form.touchable !== undefined) this.touchable = form.touchable;
    if (form.greyed) this.greyed = true;
  }
  setup_afterAdd(_reader: BlockReader): void {}

  // ---- place and size ----

  get x(): number {
    return this._x;
  }
  set x(value: number) {
    this.setPosition(value, this._y);
  }
  get y(): number {
    return this._y;
  }
  set y(value: number) {
    this.setPosition(this._x, value);
  }
  setPosition(x: number, y: number): void {
    const dx = x - this._x;
    const dy = y - this._y;
    if ((!dx && !dy) || !this.node) return;
    this._x = x;
    this._y = y;
    this._placeNode();
    this.handlePositionChanged(dx, dy);
    this.notifyGear(GEAR_SLOT.position);
    this._tellFollowers();
    this.parent?.boundsChanged();
    this.group?.memberMoved();
    if (this.node.hasListener(UI_EVENT.XY_CHANGED)) this.node.emit(UI_EVENT.XY_CHANGED, this);
  }

  get width(): number {
    return this._width;
  }
  set width(value: number) {
    this.setSize(value, this.height);
  }
  get height(): number {
    return this._height;
  }
  set height(value: number) {
    this.setSize(this.width, value);
  }
  /** The object's top left corner stays, unless its pivot is its anchor. */
  setSize(width: number, height: number): void {
    if (width < 0) width = 0;
    if (height < 0) height = 0;
    if ((width === this._width && height === this._height) || !this.node) return;
    this._width = width;
    this._height = height;
    if (this._pivotX || this._pivotY) this._placeNode();
    this.handleSizeChanged();
    this.notifyGear(GEAR_SLOT.size);
    this._tellFollowers();
    this.parent?.boundsChanged();
    this.group?.memberMoved();
    if (this.node.hasListener(UI_EVENT.SIZE_CHANGED)) this.node.emit(UI_EVENT.SIZE_CHANGED, this);
  }

  get pivotX(): number {
    return this._pivotX;
  }
  get pivotY(): number {
    return this._pivotY;
  }
  get pivotAsAnchor(): boolean {
    return this._pivotAsAnchor;
  }
  /** The point, as a fraction of the size, around which it turns and scales. As an anchor it is also the point that x and y place. */
  setPivot(x: number, y: number, asAnchor = false): void {
    if (x === this._pivotX && y === this._pivotY && asAnchor === this._pivotAsAnchor) return;
    this._pivotX = x;
    this._pivotY = y;
    this._pivotAsAnchor = asAnchor;
    this._transform.setAnchorPoint(x, 1 - y);
    this._placeNode();
    this.handleAnchorChanged();
  }

  get scaleX(): number {
    return this._scaleX;
  }
  set scaleX(value: number) {
    this.setScale(value, this._scaleY);
  }
  get scaleY(): number {
    return this._scaleY;
  }
  set scaleY(value: number) {
    this.setScale(this._scaleX, value);
  }
  setScale(x: number, y = x): void {
    this._scaleX = x;
    this._scaleY = y;
    this.node?.setScale(x, y);
  }

  /** Degrees, clockwise. */
  get rotation(): number {
    return this._rotation;
  }
  set rotation(value: number) {
    if (value === this._rotation || !this.node) return;
    this._rotation = value;
    this.node.angle = -value;
    this.notifyGear(GEAR_SLOT.look);
  }

  /** Left edge, whatever the anchor. */
  get left(): number {
    return this._pivotAsAnchor ? this._x - this._pivotX * this.width : this._x;
  }
  get top(): number {
    return this._pivotAsAnchor ? this._y - this._pivotY * this.height : this._y;
  }

  /** Places the top left corner, whatever the anchor. */
  setCorner(left: number, top: number): void {
    this.setPosition(left + (this._x - this.left), top + (this._y - this.top));
  }
  /** Places the middle, whatever the anchor. */
  setCenter(x: number, y: number): void {
    this.setCorner(x - this.width / 2, y - this.height / 2);
  }
  center(): void {
    const { width, height } = this.parent ?? stage.size;
    this.setCenter(width / 2, height / 2);
  }
  makeFullScreen(): void {
    this.setSize(stage.size.width, stage.size.height);
  }

  /** Between the object's own space and the root's; both count from the top left, y down. */
  localToGlobal(x = 0, y = 0, out = new Vec2()): Vec2 {
    const at = this.node.convertToWorldSpaceAR({
      x: x - this._pivotX * this.width,
      y: this._pivotY * this.height - y,
    });
    return out.set(at.x - stage.left, stage.top - at.y);
  }
  globalToLocal(x = 0, y = 0, out = new Vec2()): Vec2 {
    const at = this.node.convertToNodeSpaceAR({ x: x + stage.left, y: stage.top - y });
    return out.set(at.x + this._pivotX * this.width, this._pivotY * this.height - at.y);
  }
  /** The corner and size that a rectangle of this object has in the root's space. */
  localToGlobalRect(x = 0, y = 0, width = this.width, height = this.height, out = new Rect()): Rect {
    const from = this.localToGlobal(x, y);
    const to = this.localToGlobal(x + width, y + height);
    return out.set(from.x, from.y, to.x - from.x, to.y - from.y);
  }

  // ---- look ----

  /** 0 to 1. */
  get alpha(): number {
    return this._alpha;
  }
  set alpha(value: number) {
    if (value === this._alpha || !this.node) return;
    this._alpha = value;
    this.handleAlphaChanged();
    this.notifyGear(GEAR_SLOT.look);
  }

  get visible(): boolean {
    return this._visible;
  }
  set visible(value: boolean) {
    if (value === this._visible) return;
    this._visible = value;
    this.refreshActive();
    this.parent?.boundsChanged();
    this.group?.memberMoved();
  }
  /** False while a controller shows a page without this object. */
  get shownByGears(): boolean {
    return this._shownByGears;
  }
  set shownByGears(value: boolean) {
    if (value === this._shownByGears) return;
    this._shownByGears = value;
    this.refreshActive();
    this.parent?.boundsChanged();
    this.group?.memberMoved();
  }
  /** Whether it is shown as far as it, its pages and its groups decide. */
  get isShown(): boolean {
    return this._visible && this._shownByGears && (!this.group || this.group.isShown);
  }
  /** Whether it and all above it are shown. */
  get onScreen(): boolean {
    return !!this.node?.activeInHierarchy;
  }
  /** What is not shown is switched off: no updates, no touches, no drawing. */
  refreshActive(): void {
    if (this.node) this.node.active = this.isShown;
  }

  get greyed(): boolean {
    return this._greyed;
  }
  set greyed(value: boolean) {
    const was = this.isGrey;
    this._greyed = value;
    if (was !== this.isGrey) this.handleGreyedChanged();
  }
  /** Whether it is drawn grey, for its own or its parents' sake. */
  get isGrey(): boolean {
    return this._greyed || this._greyedAbove;
  }
  _greyFromAbove(value: boolean): void {
    const was = this.isGrey;
    this._greyedAbove = value;
    if (was !== this.isGrey) this.handleGreyedChanged();
  }

  /** Children with a higher order are drawn above all others; those with 0 keep the order of adding. */
  get sortingOrder(): number {
    return this._sortingOrder;
  }
  set sortingOrder(value: number) {
    if (value === this._sortingOrder) return;
    this._sortingOrder = value;
    this.parent?._childSortingChanged(this);
  }

  get text(): string | undefined {
    return undefined;
  }
  set text(_value: string | undefined) {}
  get icon(): string | undefined {
    return undefined;
  }
  set icon(_value: string | undefined) {}

  getProp(prop: ObjectProp): any {
    if (prop === 'Text') return this.text;
    if (prop === 'Icon') return this.icon;
    return undefined;
  }
  setProp(prop: ObjectProp, value: any): void {
    if (prop === 'Text') this.text = value;
    else if (prop === 'Icon') this.icon = value;
  }
  /** Stores the present value of a slot for the page now shown. */
  notifyGear(slot: number): void {
    if (this.gears && !this.gearLocked) this.gears[slot]?.store();
  }

  // ---- events ----

  on(type: string, fn: Listener, owner?: unknown): void {
    this.node?.on(type, fn, owner);
  }
  once(type: string, fn: Listener, owner?: unknown): void {
    this.node?.once(type, fn, owner);
  }
  /** One listener, or all of a type when no function is given. */
  off(type: string, fn?: Listener, owner?: unknown): void {
    this.node?.off(type, fn, owner);
  }
  emit(type: string, ...args: any[]): void {
    this.node?.emit(type, ...args);
  }
  hasListener(type: string): boolean {
    return !!this.node?.hasListener(type);
  }
  onClick(fn: Listener, owner?: unknown): void {
    this.on(UI_EVENT.CLICK, fn, owner);
  }

  // ---- touches ----

  /** The object hit at a point of this object's own space, or none. */
  hitTest(x: number, y: number): GObject | undefined {
    return x >= 0 && y >= 0 && x < this.width && y < this.height ? this : undefined;
  }

  /** Whether a finger can move it. */
  get draggable(): boolean {
    return this._drag?.enabled ?? false;
  }
  set draggable(value: boolean) {
    if (!value && !this._drag) return;
    (this._drag ??= new ObjectDrag(this)).enabled = value;
    if (value) this.touchable = true;
  }
  /** In the root's space; none: it goes anywhere. */
  get dragBounds(): Rect | undefined {
    return this._drag?.bounds;
  }
  set dragBounds(value: Rect | undefined) {
    (this._drag ??= new ObjectDrag(this)).bounds = value;
  }
  get dragging(): boolean {
    return this._drag?.dragging ?? false;
  }

  // ---- hooks for controls ----

  protected handlePositionChanged(_dx: number, _dy: number): void {}
  protected handleSizeChanged(): void {
    this._transform.setContentSize(this._width, this._height);
  }
  protected handleAnchorChanged(): void {}
  protected handleAlphaChanged(): void {
    this.node.opacity = this._alpha * 255;
  }
  protected handleGreyedChanged(): void {}

  /** For the toolkit: takes over a size that the content has by itself. */
  protected _takeSize(width: number, height: number): void {
    this._width = width;
    this._height = height;
    if (this._pivotX || this._pivotY) this._placeNode();
    this.parent?.boundsChanged();
    this.group?.memberMoved();
    this._tellFollowers();
    if (this.node.hasListener(UI_EVENT.SIZE_CHANGED)) this.node.emit(UI_EVENT.SIZE_CHANGED, this);
  }

  private _placeNode(): void {
    if (this._pivotAsAnchor) this.node.setPosition(this._x, -this._y);
    else this.node.setPosition(this._x + this._pivotX * this._width, -this._y - this._pivotY * this._height);
  }
  private _tellFollowers(): void {
    if (this.followers) for (const follow of this.followers) follow.apply();
  }
}
