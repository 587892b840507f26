import type { BlockReader } from './BlockReader';
import { GComponent } from './GComponent';
import type { GObject } from './GObject';
import { type PointerEvent, UI_EVENT } from './uiEvents';

/** A value that the player sets by dragging. "fui_status_changed" comes with his moves only. */
export class GSlider extends GComponent {
  private _min = 0;
  private _max = 100;
  private _value = 0;
  private bar: GObject | undefined;
  private grip: GObject | undefined;
  private titleObject: GObject | undefined;
  private barWidth = 0;
  private gripStart = 0;

  protected override constructExtension(reader: BlockReader): void {
    super.constructExtension(reader);
    this.bar = this.getChild('bar');
    this.grip = this.getChild('grip');
    this.titleObject = this.getChild('title');
    this.barWidth = this.width - (this.bar?.width ?? this.width);
    this.gripStart = this.grip ? this.grip.left + this.grip.width - this.width : 0;
    this.on(UI_EVENT.TOUCH_BEGIN, this.touch, this);
    this.on(UI_EVENT.TOUCH_MOVE, this.touch, this);
  }
  override setup_afterAdd(reader: BlockReader): void {
    super.setup_afterAdd(reader);
    const { value, min, max } = reader.form;
    if (min !== undefined) this._min = min;
    if (max !== undefined) this._max = max;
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
    const width = this.width - this.barWidth;
    const share = width > 0 ? Math.max(0, Math.min(1, x / width)) : 0;
    const value = this._min + (this._max - this._min) * share;
    if (value === this._value) return;
    this.value = value;
    this.emit(UI_EVENT.STATUS_CHANGED, this);
  }

  private redraw(): void {
    const range = this._max - this._min;
    const share = range ? Math.max(0, Math.min(1, (this._value - this._min) / range)) || 0 : 0;
    if (this.bar) this.bar.width = Math.round((this.width - this.barWidth) * share);
    if (this.titleObject) this.titleObject.text = `${Math.floor(share * 100)}%`;
    const { grip } = this;
    if (grip)
      grip.x += share * (this.width - this.barWidth) - grip.width / 2 + this.gripStart * 0 - grip.left;
  }
  protected override handleSizeChanged(): void {
    super.handleSizeChanged();
    if (!this.underConstruct) this.redraw();
  }
}
