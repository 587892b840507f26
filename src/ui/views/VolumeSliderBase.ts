/*
 * Turns the drag of a handle into a whole percentage, and draws a percentage as text, fill and
 * handle position. Two paths meet in redraw: setValue takes a fraction from the caller and tells
 * no listener, while a touch goes through dragBy, which reports the new value before drawing it.
 * The track's length comes from the fill image once the resource is loaded, and both paths reckon
 * with it.
 */
import { clamp } from '../../core/helpers/values';
import { stopTweensOf, tween } from '../../platform/engine/Tween';
import { GComponent } from '../../platform/toolkit/GComponent';
import { GImage } from '../../platform/toolkit/GImage';
import { GTextField } from '../../platform/toolkit/GTextField';
import type { GEvent } from '../controls/GEvent';
import { FguiTools } from '../FguiTools';
import { withChildren } from '../view';
import { CustomComponentBase } from './CustomComponentBase';

const HELD_SCALE = 1.1;

/** A percentage that is set by dragging a handle. The track is as long as the slider is wide. */
export class VolumeSliderBase extends withChildren(CustomComponentBase, {
  CC_labelProgress: GTextField,
  CC_nodeBg: GImage,
  CC_nodeHandle: GComponent,
  CC_spriteProgress: GImage,
}) {
  cur = 0;
  min = 0;
  max = 100;
  progressLen = 0;
  progressXBegin = 0;
  progressXEnd = 0;
  /** The handle stands on whole percents; a slow finger, whose steps are each less than that, must still move it. */
  private fingerX = 0;
  private fOnChange: ((fraction: number) => void) | null | undefined;
  private fOnEnd: (() => void) | null | undefined;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    FguiTools.registerTouchHandler(this.nodeHandle, (event) => this.onTouch(event));
    this.progressLen = this.progressXEnd = this.spriteProgress.width;
  }

  @CustomComponentBase.requireResourceLoaded
  setValue(fraction: number): void {
    // Kept in percent and not rounded: 0.256 becomes 25.6, which reads 26% while the handle stands
    // at 25.6% of the track.
    this.cur = clamp(100 * fraction, this.min, this.max);
    this.redraw();
  }

  @CustomComponentBase.requireResourceLoaded
  onChangeCb(onChange?: ((fraction: number) => void) | null, onEnd?: (() => void) | null): void {
    this.fOnChange = onChange;
    this.fOnEnd = onEnd;
  }

  private onTouch(event: GEvent): void {
    if (event.bBegin) {
      this.fingerX = this.nodeHandle.x;
      this.scaleHandle(HELD_SCALE);
      return;
    }
    this.dragBy(event._deltaX);
    // What is neither begin nor move ends the drag. Its delta has been applied above, so fOnEnd
    // comes after the last fOnChange.
    if (event.bMove) return;
    this.fOnEnd?.();
    this.scaleHandle(1);
  }

  private dragBy(deltaX: number): void {
    const { min, max, progressXBegin, progressXEnd, progressLen } = this;
    // On a track of 200, a step of 0.6 from 100 gives 100.6 and still 50%; a second gives 101.2
    // and 51%.
    this.fingerX = clamp(this.fingerX + deltaX, progressXBegin, progressXEnd);
    const share = (this.fingerX - progressXBegin) / progressLen;
    this.cur = clamp(Math.round(min + (max - min) * share), min, max);
    this.fOnChange?.(this.cur / 100);
    this.redraw();
  }

  private redraw(): void {
    const { cur, min, max } = this;
    // An empty range counts as full, which avoids 0 / 0.
    const share = max === min ? 1 : (cur - min) / (max - min);
    this.labelProgress.text = `${Math.round(cur)}%`;
    this.spriteProgress.fillAmount = share;
    this.nodeHandle.x = this.progressXBegin + this.progressLen * clamp(share, 0, 1);
  }

  private scaleHandle(scale: number): void {
    // A quick release would otherwise leave two tweens pulling at the same scale.
    stopTweensOf(this.nodeHandle);
    tween(this.nodeHandle).to(0.2, { scaleX: scale, scaleY: scale }).start();
  }
}
