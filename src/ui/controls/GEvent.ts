/*
 * Carries one touch, mouse or control event to the listeners of interface objects, and lets a
 * listener act back on the touch it came from. Events are borrowed from a shared pool and returned
 * to it, so one instance serves many events in turn. Capturing a touch or cancelling its click
 * goes through the processor stored on the event, under its touch id. The phase getters only
 * compare `name`, which the handlers of `FguiTools` write before they pass the event on.
 */
import { NodeEvent } from '../../platform/engine/NodeEvent';
import { Vec2 } from '../../platform/math/Vec2';
import type { GObject } from '../../platform/toolkit/GObject';
import { objectOf } from '../../platform/toolkit/ObjectTransform';
import { type PointerEvent, UI_EVENT } from '../../platform/toolkit/uiEvents';
import type { GInputProcessor } from './GInputProcessor';

/** What the interface's objects get from touches and the mouse. */
export class GEvent extends NodeEvent implements PointerEvent {
  static readonly TOUCH_BEGIN = UI_EVENT.TOUCH_BEGIN;
  static readonly TOUCH_MOVE = UI_EVENT.TOUCH_MOVE;
  static readonly TOUCH_END = UI_EVENT.TOUCH_END;
  static readonly CLICK = UI_EVENT.CLICK;
  static readonly ROLL_OVER = UI_EVENT.ROLL_OVER;
  static readonly ROLL_OUT = UI_EVENT.ROLL_OUT;
  static readonly MOUSE_WHEEL = UI_EVENT.MOUSE_WHEEL;
  static readonly DISPLAY = UI_EVENT.DISPLAY;
  static readonly UNDISPLAY = UI_EVENT.UNDISPLAY;
  static readonly GEAR_STOP = UI_EVENT.GEAR_STOP;
  static readonly LINK = UI_EVENT.LINK;
  static readonly Submit = UI_EVENT.Submit;
  static readonly TEXT_CHANGE = UI_EVENT.TEXT_CHANGE;
  static readonly TITLE_CHANGE = UI_EVENT.TITLE_CHANGE;
  static readonly STATUS_CHANGED = UI_EVENT.STATUS_CHANGED;
  static readonly XY_CHANGED = UI_EVENT.XY_CHANGED;
  static readonly SIZE_CHANGED = UI_EVENT.SIZE_CHANGED;
  static readonly SIZE_DELAY_CHANGE = UI_EVENT.SIZE_DELAY_CHANGE;
  static readonly DRAG_START = UI_EVENT.DRAG_START;
  static readonly DRAG_MOVE = UI_EVENT.DRAG_MOVE;
  static readonly DRAG_END = UI_EVENT.DRAG_END;
  static readonly DROP = UI_EVENT.DROP;
  static readonly SCROLL = UI_EVENT.SCROLL;
  static readonly SCROLL_END = UI_EVENT.SCROLL_END;
  static readonly PULL_DOWN_RELEASE = UI_EVENT.PULL_DOWN_RELEASE;
  static readonly PULL_UP_RELEASE = UI_EVENT.PULL_UP_RELEASE;
  static readonly CLICK_ITEM = UI_EVENT.CLICK_ITEM;

  initiator: GObject | undefined;
  readonly pos = new Vec2();
  readonly originScreenPos = new Vec2();
  touchId = 0;
  clickCount = 0;
  /** 0 left, 1 middle, 2 right. */
  button = 0;
  keyModifiers = 0;
  mouseWheelDelta = 0;
  /**
   * Without a processor, `captureTouch` and `cancelClick` do nothing.
   */
  _processor: GInputProcessor | undefined;

  // Written by `FguiTools.registerTouchHandler` for its handlers.
  /** "BEGAN", "MOVED", "ENDED", "CANCELLED" or "MOUSE-WHEEL". */
  name = '';
  /**
   * Tested against the object's bounding box, not its exact shape.
   */
  bInComArea = false;
  /**
   * Can be true only at the end of a touch, and only if that end lies inside the object and still
   * counts as a tap.
   */
  bClicked = false;
  /**
   * Movement since the last event that the same handler saw, not since the touch began.
   */
  _deltaX = 0;
  _deltaY = 0;

  get bBegin(): boolean {
    return this.name === 'BEGAN';
  }
  get bMove(): boolean {
    return this.name === 'MOVED';
  }
  get bEnd(): boolean {
    return this.name === 'ENDED';
  }
  get bCancel(): boolean {
    return this.name === 'CANCELLED';
  }
  get bMouseWheel(): boolean {
    return this.name === 'MOUSE-WHEEL';
  }

  /** The object of the node that handles the event now. */
  get sender(): GObject | undefined {
    return this.currentNode ? objectOf(this.currentNode) : undefined;
  }
  get isShiftDown(): boolean {
    return false;
  }
  get isCtrlDown(): boolean {
    return false;
  }
  get bLeftMouse(): boolean {
    return this.button === 0;
  }
  get bMiddleMouse(): boolean {
    return this.button === 1;
  }
  get bRightMouse(): boolean {
    return this.button === 2;
  }

  /**
   * The monitor is the object whose node is handling the event, so this has to be called while a
   * listener runs; with no current node nothing is captured.
   */
  captureTouch(): void {
    const { sender } = this;
    if (sender) this._processor?.addTouchMonitor(this.touchId, sender);
  }
  cancelClick(): void {
    this._processor?.cancelClick(this.touchId);
  }
}

/**
 * Events that wait for reuse. A listener that needs values later must copy them, as the instance
 * may by then describe another event.
 */
const free: GEvent[] = [];

export function fgui_borrowEvent(type: string, bubbles: boolean): GEvent {
  const event = free.pop();
  return event ? event.reset(type, bubbles) : new GEvent(type, bubbles);
}

export function fgui_returnEvent(event: GEvent): void {
  // Dropping the reference keeps the pool from holding on to an object that may be gone from the
  // interface.
  event.initiator = undefined;
  free.push(event.reset());
}
