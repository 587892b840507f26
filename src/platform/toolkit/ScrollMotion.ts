import { frame, type Runner } from '../engine/frame';
import type { SceneNode } from '../engine/SceneNode';
import { easing } from '../math/easing';
import type { BlockReader } from './BlockReader';
import type { GComponent } from './GComponent';
import type { GObject } from './GObject';
import { settings } from './settings';
import { type PointerEvent, UI_EVENT } from './uiEvents';

type Axis = 'x' | 'y';

/** Beyond the ends the content follows the finger at this share. */
const BOUNCE_SHARE = 0.5;
const TWEEN_TIME = 0.3;
/** Units a second below which a thrown content stands still. */
const SLOWEST = 30;
/** Seconds that a finger may rest before it lets go and still throw. */
const HOLD_TIME = 0.08;

/**
 * The motion of a scroll pane: dragging, throwing, bouncing and the wheel. The program's pane builds its parts,
 * works out the sizes and says what is hit.
 */
export abstract class ScrollMotion implements Runner {
  /** The pane that moves with each finger now; a pane around it keeps still. */
  private static readonly dragged = new Map<number, ScrollMotion>();

  touchEffect = settings().defaultScrollTouchEffect;
  bouncebackEffect = settings().defaultScrollBounceEffect;
  decelerationRate = settings().defaultScrollDecelerationRate;
  scrollStep = settings().defaultScrollStep;
  mouseWheelStep = settings().defaultScrollStep * 2;
  mouseWheelEnabled = true;
  snapToItem = false;
  snappingPolicy = 0;
  /** Content that fits the view can still be pulled up and down, for a list that asks for more rows that way. */
  alwaysPullable = false;

  /** Cuts the content to the view; holds the owner's content. */
  abstract readonly maskNode: SceneNode;
  /** How far the content can move. */
  protected readonly overlap = { x: 0, y: 0 };
  protected readonly content = { x: 0, y: 0 };
  protected readonly view = { x: 0, y: 0 };

  private readonly pos = { x: 0, y: 0 };
  private readonly speed = { x: 0, y: 0 };
  private readonly start = { x: 0, y: 0 };
  private readonly press = { x: 0, y: 0, time: 0, lastX: 0, lastY: 0 };
  /** The touch that holds the content: of two fingers the later one. */
  private heldBy: number | undefined;
  private _dragged = false;
  private tween: { fromX: number; fromY: number; toX: number; toY: number; time: number } | undefined;
  private running = false;
  private old = false;
  private ownContent = false;

  constructor(readonly owner: GComponent) {}

  /** Reads the package's settings and builds the parts. */
  abstract setup(reader: BlockReader): void;
  /** What is hit at a point of the owner: a bar, or the owner itself; none outside the view. */
  abstract hitTest(x: number, y: number): GObject | undefined;
  /** Brings mask, bars and the range in line with the sizes of view and content. */
  protected abstract resize(): void;
  /** Called at each new position. */
  protected moved(): void {}

  // ---- sizes ----

  get contentWidth(): number {
    this.ensureSizes();
    return this.content.x;
  }
  get contentHeight(): number {
    this.ensureSizes();
    return this.content.y;
  }
  get viewWidth(): number {
    return this.view.x;
  }
  get viewHeight(): number {
    return this.view.y;
  }
  /** For a list, which knows the size of the rows that it doesn't show. */
  setContentSize(width: number, height: number): void {
    this.ownContent = true;
    if (width === this.content.x && height === this.content.y) return;
    this.content.x = width;
    this.content.y = height;
    this.resize();
    this.place();
  }

  contentChanged(): void {
    if (this.old || this.ownContent) return;
    this.old = true;
    frame.events.once('after-update', this.onFrame, this);
  }
  private onFrame(): void {
    if (!this.owner.isDisposed) this.ensureSizes();
  }
  ensureSizes(): void {
    if (!this.old) return;
    this.old = false;
    const bounds = this.owner.contentBounds();
    if (bounds.width === this.content.x && bounds.height === this.content.y) return;
    this.content.x = bounds.width;
    this.content.y = bounds.height;
    this.resize();
    this.place();
  }
  ownerResized(): void {
    this.resize();
    this.place();
  }

  // ---- position ----

  get posX(): number {
    return this.pos.x;
  }
  set posX(value: number) {
    this.scrollTo(value, this.pos.y);
  }
  get posY(): number {
    return this.pos.y;
  }
  set posY(value: number) {
    this.scrollTo(this.pos.x, value);
  }
  /** 0 at the start, 1 at the end. */
  get percX(): number {
    this.ensureSizes();
    return this.overlap.x ? this.pos.x / this.overlap.x : 0;
  }
  set percX(value: number) {
    this.ensureSizes();
    this.posX = this.overlap.x * value;
  }
  get percY(): number {
    this.ensureSizes();
    return this.overlap.y ? this.pos.y / this.overlap.y : 0;
  }
  set percY(value: number) {
    this.ensureSizes();
    this.posY = this.overlap.y * value;
  }
  get isDragged(): boolean {
    return this._dragged;
  }

  scrollTo(x: number, y: number, animated = false): void {
    this.ensureSizes();
    const toX = clamp(x, this.overlap.x);
    const toY = clamp(y, this.overlap.y);
    this.speed.x = this.speed.y = 0;
    if (animated) {
      this.tweenTo(toX, toY);
      return;
    }
    this.tween = undefined;
    this.moveTo(toX, toY);
  }
  scrollTop(animated = false): void {
    this.scrollTo(this.pos.x, 0, animated);
  }
  scrollBottom(animated = false): void {
    this.ensureSizes();
    this.scrollTo(this.pos.x, this.overlap.y, animated);
  }
  scrollRight(animated = false): void {
    this.ensureSizes();
    this.scrollTo(this.overlap.x, this.pos.y, animated);
  }
  /** Moves as little as shows a rectangle of the content, or so that it comes first. */
  scrollToView(
    target: GObject | Readonly<{ x: number; y: number; width: number; height: number }>,
    animated = false,
    first = false,
  ): void {
    this.ensureSizes();
    const { width, height } = target;
    const left = 'left' in target ? target.left : target.x;
    const top = 'top' in target ? target.top : target.y;
    this.scrollTo(
      into(this.pos.x, this.view.x, left, width, first),
      into(this.pos.y, this.view.y, top, height, first),
      animated,
    );
  }

  // ---- touches ----

  protected onTouchBegin(event: PointerEvent): void {
    // A pane that was hidden under the finger has never heard of that touch's end.
    ScrollMotion.dragged.get(event.touchId)?.letGo();
    if (!this.touchEffect) return;
    this.letGo();
    this.ensureSizes();
    this.tween = undefined;
    this.speed.x = this.speed.y = 0;
    const at = this.owner.globalToLocal(event.pos.x, event.pos.y);
    this.press.x = this.press.lastX = at.x;
    this.press.y = this.press.lastY = at.y;
    this.press.time = frame.time;
    this.start.x = this.pos.x;
    this.start.y = this.pos.y;
    this.heldBy = event.touchId;
    event.captureTouch();
  }

  protected onTouchMove(event: PointerEvent): void {
    if (this.heldBy !== event.touchId || !this.touchEffect) return;
    const { press } = this;
    const at = this.owner.globalToLocal(event.pos.x, event.pos.y);
    // The mouse tells of each move twice; the second time would brake a throw.
    if (at.x === press.lastX && at.y === press.lastY) return;
    if (!this._dragged) {
      if (ScrollMotion.dragged.has(event.touchId)) return;
      const least = settings().touchScrollSensitivity;
      const wide = this.canMove('x') && Math.abs(at.x - press.x) >= least;
      const high = this.canMove('y') && Math.abs(at.y - press.y) >= least;
      if (!wide && !high) return;
      this._dragged = true;
      ScrollMotion.dragged.set(event.touchId, this);
      event.cancelClick();
    }
    const dt = Math.max(1 / 120, frame.time - press.time);
    for (const axis of ['x', 'y'] as const) {
      if (!this.canMove(axis)) continue;
      const last = axis === 'x' ? press.lastX : press.lastY;
      const fresh = (last - at[axis]) / dt;
      this.speed[axis] = this.speed[axis] * 0.4 + fresh * 0.6;
    }
    press.lastX = at.x;
    press.lastY = at.y;
    press.time = frame.time;
    this.moveTo(
      this.canMove('x') ? this.stretch('x', this.start.x + press.x - at.x) : this.pos.x,
      this.canMove('y') ? this.stretch('y', this.start.y + press.y - at.y) : this.pos.y,
    );
  }

  protected onTouchEnd(event: PointerEvent): void {
    if (this.heldBy !== event.touchId) return;
    const dragged = this._dragged;
    this.letGo();
    if (!dragged) {
      this.settle();
      return;
    }
    if (frame.time - this.press.time > HOLD_TIME) this.speed.x = this.speed.y = 0;
    if (this.pos.y < 0) this.owner.emit(UI_EVENT.PULL_DOWN_RELEASE, this.owner);
    else if (this.pos.y > this.overlap.y) this.owner.emit(UI_EVENT.PULL_UP_RELEASE, this.owner);
    this.run();
  }

  private get held(): boolean {
    return this.heldBy !== undefined;
  }
  private letGo(): void {
    if (this._dragged) ScrollMotion.dragged.delete(this.heldBy!);
    this._dragged = false;
    this.heldBy = undefined;
  }

  protected onMouseWheel(event: PointerEvent): void {
    if (!this.mouseWheelEnabled) return;
    this.ensureSizes();
    const by = event.mouseWheelDelta > 0 ? -this.mouseWheelStep : this.mouseWheelStep;
    if (this.overlap.y) this.posY += by;
    else if (this.overlap.x) this.posX += by;
    else return;
    event.stopPropagation();
  }

  // ---- motion ----

  advance(dt: number): boolean {
    if (this.owner.isDisposed || this.held) {
      this.running = false;
      return false;
    }
    const { tween } = this;
    if (tween) {
      tween.time += dt;
      const ratio = Math.min(1, tween.time / TWEEN_TIME);
      const eased = easing.quadOut(ratio);
      if (ratio === 1) this.tween = undefined;
      this.moveTo(
        tween.fromX + (tween.toX - tween.fromX) * eased,
        tween.fromY + (tween.toY - tween.fromY) * eased,
      );
      if (ratio === 1 && !this.tween) this.owner.emit(UI_EVENT.SCROLL_END, this.owner);
    } else {
      const slowed = this.decelerationRate ** (dt * 60);
      this.speed.x = this.throwOn('x') ? this.speed.x * slowed : 0;
      this.speed.y = this.throwOn('y') ? this.speed.y * slowed : 0;
      this.moveTo(this.thrown('x', dt), this.thrown('y', dt));
      if (!this.speed.x && !this.speed.y) this.settle();
    }
    this.running = !!this.tween || this.speed.x !== 0 || this.speed.y !== 0;
    return this.running;
  }

  /** Ends every motion, for good. */
  end(): void {
    this.letGo();
    frame.removeRunner(this);
    frame.events.off('after-update', this.onFrame, this);
  }

  /** Called when sizes have changed: a place beyond the end is given up, unless a finger holds it there. */
  protected clampPosition(): void {
    if (this.held || this.tween) return;
    this.moveTo(clamp(this.pos.x, this.overlap.x), clamp(this.pos.y, this.overlap.y));
  }

  private canMove(axis: Axis): boolean {
    return this.overlap[axis] > 0 || (axis === 'y' && this.alwaysPullable);
  }
  private throwOn(axis: Axis): boolean {
    const at = this.pos[axis];
    const speed = this.speed[axis];
    const hasRoom = speed < 0 ? at > 0 && at <= this.overlap[axis] : at >= 0 && at < this.overlap[axis];
    return hasRoom && Math.abs(speed) > SLOWEST;
  }
  private thrown(axis: Axis, dt: number): number {
    const to = this.pos[axis] + this.speed[axis] * dt;
    return this.bouncebackEffect ? to : clamp(to, this.overlap[axis]);
  }
  private stretch(axis: Axis, value: number): number {
    const inside = clamp(value, this.overlap[axis]);
    return this.bouncebackEffect ? inside + (value - inside) * BOUNCE_SHARE : inside;
  }
  private settle(): void {
    const toX = clamp(this.pos.x, this.overlap.x);
    const toY = clamp(this.pos.y, this.overlap.y);
    if (toX !== this.pos.x || toY !== this.pos.y) this.tweenTo(toX, toY);
    else this.owner.emit(UI_EVENT.SCROLL_END, this.owner);
  }
  private tweenTo(toX: number, toY: number): void {
    this.tween = { fromX: this.pos.x, fromY: this.pos.y, toX, toY, time: 0 };
    this.run();
  }
  private run(): void {
    if (this.running) return;
    this.running = true;
    frame.addRunner(this);
  }

  private moveTo(x: number, y: number): void {
    if (x === this.pos.x && y === this.pos.y) return;
    this.pos.x = x;
    this.pos.y = y;
    this.place();
    this.moved();
    this.owner._scrolled();
    this.owner.emit(UI_EVENT.SCROLL, this.owner);
  }
  private place(): void {
    this.owner.container.setPosition(-Math.round(this.pos.x), Math.round(this.pos.y));
  }
}

function clamp(value: number, most: number): number {
  return Number.isFinite(value) ? Math.max(0, Math.min(most, value)) : 0;
}

function into(now: number, view: number, from: number, length: number, first: boolean): number {
  if (first || from < now || length > view) return from;
  return from + length > now + view ? from + length - view : now;
}
