/*
 * Turns touches into a value between two limits and shows that value as the width of a bar, a
 * percentage and the place of a grip. Touches, setters and size changes all lead to redraw, which
 * works out the picture anew from the value, the limits and the current width. The status event is
 * emitted from the touch handler alone, so setting the value from a program stays silent.
 */
import type { BlockReader } from './BlockReader';
import { GComponent } from './GComponent';
import type { GObject } from './GObject';
import { shareOf } from './shareOf';
import { type PointerEvent, UI_EVENT } from './uiEvents';

/** A value that the player sets by dragging. "fui_status_changed" comes with his moves only. */
export class GSlider extends GComponent {
  private _min = 0;
  private _max = 100;
  private _value = 0;
  private bar: GObject | undefined;
  private grip: GObject | undefined;
  private titleObject: GObject | undefined;
  /** How much longer the slider is than its full bar. */
  private spare = 0;

  protected override constructExtension(reader: BlockReader): void {
    super.constructExtension(reader);
    this.bar = this.getChild('bar');
    this.grip = this.getChild('grip');
    this.titleObject = this.getChild('title');
    // Measured before the first redraw, while the bar still has its full width; later the bar's
    // width depends on the value. A slider of 220 with a bar of 200 has 20 to spare.
    this.spare = this.width - (this.bar?.width ?? this.width);
    this.on(UI_EVENT.SIZE_CHANGED, this.redraw, this);
    this.on(UI_EVENT.TOUCH_BEGIN, this.touch, this);
    this.on(UI_EVENT.TOUCH_MOVE, this.touch, this);
  }
  override setup_afterAdd(reader: BlockReader): void {
    super.setup_afterAdd(reader);
    const { value, min, max } = reader.form;
    if (min !== undefined) this._min = min;
    if (max !== undefined) this._max = max;
    // Comes after the limits so that the drawing uses them; without a value in the form, the
    // current one is drawn again.
    this.value = value ?? this._value;
  }

  get min(): number {
    return this._min;
  }
  set min(value: number) {
    this._min = value;
    this.redraw();
  }
  get max(): number {
    return this._max;
  }
  set max(value: number) {
    this._max = value;
    this.redraw();
  }
  /** Kept as given, also when it is no number; only the drawing keeps to the range. */
  get value(): number {
    return this._value;
  }
  set value(value: number) {
    this._value = value;
    this.redraw();
  }

  private touch(event: PointerEvent): void {
    if (event.type === UI_EVENT.TOUCH_BEGIN) event.captureTouch();
    const { x } = this.globalToLocal(event.pos.x, event.pos.y);
    const share = shareOf(x - this.barLeft, 0, this.width - this.spare);
    // A share of 0.25 between the limits 20 and 60 gives 30.
    const value = this._min + (this._max - this._min) * share;
    if (value === this._value) return;
    // Stored before the event goes out, so listeners already read the new value.
    this.value = value;
    this.emit(UI_EVENT.STATUS_CHANGED, this);
  }

  private get barLeft(): number {
    return this.bar?.left ?? 0;
  }
  private redraw(): void {
    const { bar, grip, titleObject } = this;
    const share = shareOf(this._value, this._min, this._max);
    // The full length follows the slider's present width: 300 wide with 20 to spare and a share of
    // 0.5 gives 140.
    const length = (this.width - this.spare) * share;
    if (bar) bar.width = Math.round(length);
    // Rounded down, so 100% does not show before the end is reached: 0.999 gives 99%.
    if (titleObject) titleObject.text = `${Math.floor(share * 100)}%`;
    // Puts the middle of the grip at the end of the bar.
    grip?.setCorner(this.barLeft + length - grip.width / 2, grip.top);
  }
}
