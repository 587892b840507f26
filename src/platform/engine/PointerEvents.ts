import { Vec2 } from '../math/Vec2';
import { NodeEvent } from './NodeEvent';

/** Twenty units, squared: a press that ends nearer than that to its start is a click. */
const CLICK_RANGE_SQ = 400;

class PointerNodeEvent extends NodeEvent {
  /** The phase, written by whoever registered the touch handler. */
  name = '';
  /** 0 left, 1 middle, 2 right. */
  button = 0;
  readonly startLocation = new Vec2();
  /** In pixels of the window, from its lower left corner. */
  readonly location = new Vec2();
  readonly previousLocation = new Vec2();

  isClick(): boolean {
    return (this.name === 'ended' || this.name === 'cancelled') && this.isInClickRange();
  }
  isInClickRange(): boolean {
    return Vec2.distanceSq(this.startLocation, this.location) <= CLICK_RANGE_SQ;
  }
  isLeftMouse(): boolean {
    return this.button === 0;
  }
  isMiddleMouse(): boolean {
    return this.button === 1;
  }
  isRightMouse(): boolean {
    return this.button === 2;
  }
}

export class TouchNodeEvent extends PointerNodeEvent {
  static readonly CLICK_RANGE_SQ = CLICK_RANGE_SQ;

  /** 0 is a real touch: the mouse or the first finger. */
  touchId = 0;
  /** Set by the UI root when the touch hit nothing there: the nodes below get it too. */
  letThrough = false;
}

export class MouseNodeEvent extends PointerNodeEvent {
  scrollY = 0;

  getScrollY(): number {
    return this.scrollY;
  }
}
