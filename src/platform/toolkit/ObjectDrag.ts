/*
 * Follows a press on an object and moves the object once the finger has gone far enough. `enabled`
 * hooks up the listeners, `begin` notes the press point, `move` starts and carries on the drag,
 * and `end` reports it. Press point, offset and bounds are in global coordinates; only the last
 * step goes over to the parent's space.
 */
import type { Rect } from '../math/Rect';
import type { GObject } from './GObject';
import { settings } from './settings';
import { type PointerEvent, UI_EVENT } from './uiEvents';

/** Moves an object with the finger that holds it. */
export class ObjectDrag {
  bounds: Rect | undefined;
  dragging = false;
  private on = false;
  private pressed = false;
  private startX = 0;
  private startY = 0;
  private offsetX = 0;
  private offsetY = 0;

  constructor(private readonly object: GObject) {}

  get enabled(): boolean {
    return this.on;
  }
  set enabled(value: boolean) {
    if (value === this.on) return;
    this.on = value;
    const { object } = this;
    if (value) {
      object.on(UI_EVENT.TOUCH_BEGIN, this.begin, this);
      object.on(UI_EVENT.TOUCH_MOVE, this.move, this);
      object.on(UI_EVENT.TOUCH_END, this.end, this);
    } else {
      object.off(UI_EVENT.TOUCH_BEGIN, this.begin, this);
      object.off(UI_EVENT.TOUCH_MOVE, this.move, this);
      object.off(UI_EVENT.TOUCH_END, this.end, this);
      this.stop();
    }
  }
  /**
   * Ends a drag without DRAG_END; further moves of the finger do nothing until the next touch
   * begins.
   */
  stop(): void {
    this.pressed = false;
    this.dragging = false;
  }

  private begin(event: PointerEvent): void {
    this.pressed = true;
    this.dragging = false;
    this.startX = event.pos.x;
    this.startY = event.pos.y;
    event.captureTouch();
  }

  private move(event: PointerEvent): void {
    if (!this.pressed) return;
    const { object } = this;
    const { x, y } = event.pos;
    if (!this.dragging) {
      const least = settings().touchDragSensitivity;
      if (Math.abs(x - this.startX) < least && Math.abs(y - this.startY) < least) return;
      this.dragging = true;
      event.cancelClick();
      const corner = object.localToGlobal();
      // Measured from the press point, not from the present one: corner at 100, press at 120 and
      // finger now at 132 put the left edge at 112.
      this.offsetX = corner.x - this.startX;
      this.offsetY = corner.y - this.startY;
      object.emit(UI_EVENT.DRAG_START, event);
      // A listener of DRAG_START may have called `stop` or switched `enabled` off.
      if (!this.dragging) return;
    }
    let left = x + this.offsetX;
    let top = y + this.offsetY;
    if (this.bounds) {
      const { x: minX, y: minY, xMax, yMax } = this.bounds;
      // The lower limit is applied last, so an object wider than the bounds keeps to their left
      // edge.
      left = Math.max(minX, Math.min(left, xMax - object.width));
      top = Math.max(minY, Math.min(top, yMax - object.height));
    }
    const now = object.localToGlobal();
    const parent = object.parent;
    const from = parent ? parent.globalToLocal(now.x, now.y) : now;
    const to = parent ? parent.globalToLocal(left, top) : { x: left, y: top };
    // Moves by a difference, so it doesn't matter which point of the object x and y stand for.
    object.setPosition(object.x + to.x - from.x, object.y + to.y - from.y);
    object.emit(UI_EVENT.DRAG_MOVE, event);
  }

  private end(event: PointerEvent): void {
    // Read before `stop` clears it; a mere tap sends no DRAG_END.
    const dragged = this.dragging;
    this.stop();
    if (dragged) this.object.emit(UI_EVENT.DRAG_END, event);
  }
}
