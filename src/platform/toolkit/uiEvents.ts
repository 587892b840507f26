import type { NodeEvent } from '../engine/NodeEvent';
import type { Vec2 } from '../math/Vec2';
import type { GObject } from './GObject';

/** Names of the toolkit's events. */
export const UI_EVENT = {
  TOUCH_BEGIN: 'fui_touch_begin',
  TOUCH_MOVE: 'fui_touch_move',
  TOUCH_END: 'fui_touch_end',
  CLICK: 'fui_click',
  ROLL_OVER: 'fui_roll_over',
  ROLL_OUT: 'fui_roll_out',
  MOUSE_WHEEL: 'fui_mouse_wheel',
  DISPLAY: 'fui_display',
  UNDISPLAY: 'fui_undisplay',
  GEAR_STOP: 'fui_gear_stop',
  LINK: 'fui_text_link',
  Submit: 'editing-return',
  TEXT_CHANGE: 'text-changed',
  TITLE_CHANGE: 'title-changed',
  STATUS_CHANGED: 'fui_status_changed',
  XY_CHANGED: 'fui_xy_changed',
  SIZE_CHANGED: 'fui_size_changed',
  SIZE_DELAY_CHANGE: 'fui_size_delay_change',
  DRAG_START: 'fui_drag_start',
  DRAG_MOVE: 'fui_drag_move',
  DRAG_END: 'fui_drag_end',
  DROP: 'fui_drop',
  SCROLL: 'fui_scroll',
  SCROLL_END: 'fui_scroll_end',
  PULL_DOWN_RELEASE: 'fui_pull_down_release',
  PULL_UP_RELEASE: 'fui_pull_up_release',
  CLICK_ITEM: 'fui_click_item',
} as const;

/** What the input processor sends; the program brings the class. */
export interface PointerEvent extends NodeEvent {
  initiator: GObject | undefined;
  /** In the root's space: origin top left, y down. */
  readonly pos: Vec2;
  /** As the engine gave it: pixels of the window, y up. */
  readonly originScreenPos: Vec2;
  touchId: number;
  clickCount: number;
  button: number;
  mouseWheelDelta: number;
  /** The object that handles the event now gets the moves and the end of this touch, wherever it goes. */
  captureTouch(): void;
  /** No click follows this touch. */
  cancelClick(): void;
}
