/*
 * Draws a picture whole or in part, and mirrors it through the sign of its node's scale. A flip
 * and the switch between whole and partial drawing act at once, while changes to the fill are
 * stored and marked dirty. The next `update` that has a sprite frame works out the start of the
 * fill and then its signed range; without a frame the mark stays set.
 */
import { registerComponent } from '../../platform/engine/componentRegistry';
import { type FillType, Sprite } from '../../platform/engine/Sprite';
import type { DisplayImage, FillOrigin, Flip } from '../../platform/toolkit/displayImage';

const FILL_TYPES: readonly FillType[] = ['horizontal', 'vertical', 'radial'];
const RADIAL_START: Readonly<Record<FillOrigin, number>> = { right: 0, top: 0.25, left: 0.5, bottom: 0.75 };

/** Shows the picture of an image or a loader. A change of its fill is drawn with the next frame that has a picture. */
export class GDisplayImage extends Sprite implements DisplayImage {
  /** Added to the start of a radial fill. */
  defaultFillStart = 0;
  private _flip: Flip = 'none';
  private _fillMethod = 0;
  private _fillOrigin: FillOrigin = 'left';
  private _fillClockwise: boolean | undefined;
  private _fillAmount = 0;
  private _dirty = false;

  get flip(): Flip {
    return this._flip;
  }
  set flip(value: Flip) {
    if (value === this._flip) return;
    this._flip = value;
    const mirrorX = value === 'horizontal' || value === 'both';
    const mirrorY = value === 'vertical' || value === 'both';
    const { x, y } = this.node.scale;
    // The absolute values drop the sign that an earlier flip left, so a scale of -2 turns back
    // into 2 for 'none'.
    this.node.setScale(mirrorX ? -Math.abs(x) : Math.abs(x), mirrorY ? -Math.abs(y) : Math.abs(y));
    if (value !== 'none') this.node.transform2D?.setAnchorPoint(0.5, 0.5);
  }

  /** 0 shows the whole picture; 1 horizontal, 2 vertical, the others radial. */
  get fillMethod(): number {
    return this._fillMethod;
  }
  set fillMethod(value: number) {
    if (value === this._fillMethod) return;
    this._fillMethod = value;
    if (!value) {
      this.type = 'simple';
      return;
    }
    this.type = 'filled';
    // Method 1 reads index 0 and method 2 index 1; a number past the end of the list falls back to
    // radial.
    this.fillType = FILL_TYPES[value - 1] ?? 'radial';
    this._dirty = true;
  }
  get fillOrigin(): FillOrigin {
    return this._fillOrigin;
  }
  set fillOrigin(value: FillOrigin) {
    if (value === this._fillOrigin) return;
    this._fillOrigin = value;
    if (this._fillMethod) this._dirty = true;
  }
  get fillClockwise(): boolean | undefined {
    return this._fillClockwise;
  }
  set fillClockwise(value: boolean | undefined) {
    if (value === this._fillClockwise) return;
    this._fillClockwise = value;
    if (this._fillMethod) this._dirty = true;
  }
  get fillAmount(): number {
    return this._fillAmount;
  }
  set fillAmount(value: number) {
    if (value === this._fillAmount) return;
    this._fillAmount = value;
    this._dirty = true;
  }

  override update(): void {
    if (!this._dirty || !this.spriteFrame) return;
    this._dirty = false;
    // This has to come before the range is set, because it can replace the direction that decides
    // the sign.
    this.setupFill();
    if (this._fillMethod) this.fillRange = this._fillClockwise ? -this._fillAmount : this._fillAmount;
  }

  private setupFill(): void {
    const { _fillMethod: method, _fillOrigin: origin } = this;
    if (method === 1 || method === 2) {
      // A straight fill takes its direction from the origin and overwrites the one that was set.
      // Method 1 from the right with an amount of 0.25 starts at 1 and gets the range -0.25.
      this._fillClockwise =
        method === 1 ? origin === 'right' || origin === 'bottom' : origin === 'left' || origin === 'top';
      this.fillStart = this._fillClockwise ? 1 : 0;
      return;
    }
    const turn = this._fillClockwise ? -this.defaultFillStart : this.defaultFillStart;
    // With a `defaultFillStart` of 0.1, a fill from the left starts at 0.6, or at 0.4 when
    // clockwise.
    this.fillStart = RADIAL_START[origin] + turn;
  }
}

registerComponent('GDisplayImage', GDisplayImage);
