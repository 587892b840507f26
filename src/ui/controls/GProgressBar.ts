/*
 * Draws a value between a minimum and a maximum as a bar, a title text and a frame of an
 * animation. The parts are children found by fixed names, and each may be absent. The setters
 * store their value and call `updateValue`, which does all the drawing. A tween stores its final
 * value at once and passes the values in between to `updateValue`.
 */
import { floorExact } from '../../core/helpers/rounding';
import { type Tween, tween } from '../../platform/engine/Tween';
import type { BlockReader } from '../../platform/toolkit/BlockReader';
import { GComponent } from '../../platform/toolkit/GComponent';
import { GImage } from '../../platform/toolkit/GImage';
import { GLoader } from '../../platform/toolkit/GLoader';
import type { GObject } from '../../platform/toolkit/GObject';
import { COMPONENT_KIND } from '../../platform/toolkit/kinds';
import { shareOf } from '../../platform/toolkit/shareOf';
import { GEvent } from './GEvent';

/**
 * The package stores the title type as one of these numbers, so they must keep their values.
 */
export const PROGRESS_TITLE = { Percent: 0, ValueAndMax: 1, Value: 2, Max: 3 } as const;

/** Shows how far a value has come. The value is kept as given; only the drawing keeps to the range. */
export class GProgressBar extends GComponent {
  private _min = 0;
  private _max = 100;
  private _value = 50;
  private _titleType: number = PROGRESS_TITLE.Percent;
  private _reverse = false;
  private _titleObject: GObject | undefined;
  private _barObjectH: GObject | undefined;
  private _barObjectV: GObject | undefined;
  private _aniObject: GObject | undefined;
  /** How much longer the component is than its full bar. */
  private _barMaxWidthDelta = 0;
  private _barMaxHeightDelta = 0;
  private _barStartX = 0;
  private _barStartY = 0;
  /**
   * Set while a tween runs; `shown` is the object whose value the tween moves.
   */
  private _valueTween: { tween: Tween; shown: { value: number } } | undefined;

  protected override constructExtension(reader: BlockReader): void {
    super.constructExtension(reader);
    reader.seek(6);
    this._titleType = reader.byte();
    this._reverse = reader.bool();
    this._titleObject = this.getChild('title');
    this._barObjectH = this.getChild('bar');
    this._barObjectV = this.getChild('bar_v');
    this._aniObject = this.getChild('ani');
    this.on(GEvent.SIZE_CHANGED, this.onResized, this);
    const { _barObjectH: across, _barObjectV: upright } = this;
    // The bars still have their full length here. They must be measured before the first
    // `updateValue`, which shortens them.
    if (across) {
      // A component 200 wide with a bar of 180 gives 20; widened to 300 later, its full bar is
      // 280.
      this._barMaxWidthDelta = this.width - across.width;
      this._barStartX = across.x;
    }
    if (upright) {
      this._barMaxHeightDelta = this.height - upright.height;
      this._barStartY = upright.y;
    }
  }
  override setup_afterAdd(reader: BlockReader): void {
    super.setup_afterAdd(reader);
    if (reader.seek(6) && reader.byte() === COMPONENT_KIND.progress) {
      this._value = reader.int32();
      this._max = reader.int32();
      // Older data holds no minimum, and reading one would take bytes that belong to something
      // else.
      if (reader.version >= 2) this._min = reader.int32();
    }
    // Draws even if the data has no block for a progress bar, then with the defaults.
    this.updateValue(this._value);
  }

  get value(): number {
    return this._value;
  }
  set value(value: number) {
    // During a tween the stored value is already the final one, so setting that same value lets
    // the tween run on.
    if (value === this._value) return;
    this.stopTween();
    this._value = value;
    this.updateValue(value);
  }
  get min(): number {
    return this._min;
  }
  set min(value: number) {
    if (value === this._min) return;
    this._min = value;
    this.updateValue(this._value);
  }
  get max(): number {
    return this._max;
  }
  set max(value: number) {
    if (value === this._max) return;
    this._max = value;
    this.updateValue(this._value);
  }
  /** One of `PROGRESS_TITLE`. */
  get titleType(): number {
    return this._titleType;
  }
  set titleType(value: number) {
    if (value === this._titleType) return;
    this._titleType = value;
    this.updateValue(this._value);
  }

  /** The stored value is the new one at once; only what is shown takes its time. */
  tweenValue(value: number, duration: number): Tween {
    // Starts from what is on screen: if a tween has got to 40, the next one goes on from 40
    // without a jump. Has to be read before `stopTween` clears it.
    const shown = { value: this._valueTween?.shown.value ?? this._value };
    this.stopTween();
    this._value = value;
    const started = tween(shown)
      .to(
        duration,
        { value },
        {
          onUpdate: () => {
            // The tween may outlive the component, whose children must not be touched after
            // disposal.
            if (this.isDisposed) started.stop();
            else this.updateValue(shown.value);
          },
          onComplete: () => (this._valueTween = undefined),
        },
      )
      .start();
    this._valueTween = { tween: started, shown };
    return started;
  }

  /** Views have an `update` of their own for each frame, hence the other name. */
  updateValue(value: number): void {
    const share = shareOf(value, this._min, this._max);
    // The title gets the value as given, even outside the range; only the share is used for the
    // bars.
    if (this._titleObject) this._titleObject.text = this.titleOf(value, share);
    const fullWidth = this.width - this._barMaxWidthDelta;
    const fullHeight = this.height - this._barMaxHeightDelta;
    const { _barObjectH: across, _barObjectV: upright } = this;
    if (across && !this.fill(across, share)) {
      // With a full width of 180 and a share of 0.25 the bar is 45 wide. Reversed, it moves 135 to
      // the right, so that its right edge stays in place.
      across.width = Math.round(fullWidth * share);
      if (this._reverse) across.x = this._barStartX + fullWidth - across.width;
    }
    if (upright && !this.fill(upright, share)) {
      upright.height = Math.round(fullHeight * share);
      if (this._reverse) upright.y = this._barStartY + fullHeight - upright.height;
    }
    this._aniObject?.setProp('Frame', floorExact(100 * share));
  }

  update(value: number): void {
    console.error('GProgressBar.update: 该方法已废弃，调用updateValue方法替代update.');
    this.updateValue(value);
  }

  private titleOf(value: number, share: number): string {
    switch (this._titleType) {
      case PROGRESS_TITLE.ValueAndMax:
        // Rounded down, so 49.9 of 50 reads 49/50 and the maximum appears only when it is reached.
        return `${Math.floor(value)}/${Math.floor(this._max)}`;
      case PROGRESS_TITLE.Value:
        return `${Math.floor(value)}`;
      case PROGRESS_TITLE.Max:
        return `${Math.floor(this._max)}`;
      default:
        return `${floorExact(100 * share)}%`;
    }
  }

  /** A picture with a fill method is filled; all else changes its length. */
  private fill(bar: GObject, share: number): boolean {
    // False tells the caller to change the length of the bar itself.
    if (!(bar instanceof GImage || bar instanceof GLoader) || !bar.fillMethod) return false;
    bar.fillAmount = this._reverse ? 1 - share : share;
    return true;
  }

  private stopTween(): void {
    this._valueTween?.tween.stop();
    this._valueTween = undefined;
  }
  /** Runs after the children have followed the new size: a bar that follows too would lose its length. */
  private onResized(): void {
    // While the component is being built the bars may not be measured yet; `setup_afterAdd` draws
    // them afterwards.
    if (!this.underConstruct) this.updateValue(this._value);
  }
  protected override _ended(): void {
    super._ended();
    this.stopTween();
  }
}
