/*
 * Plays the frames of a package item by swapping the image's picture. While playing, a clip with
 * more than one picture is registered as a runner; `advance` gathers the time that passes and
 * moves on through the `frame` setter, which also serves the form and the gears' 'Frame' property.
 */
import { frame as frames, type Runner } from '../engine/frame';
import type { SpriteFrame } from '../engine/SpriteFrame';
import type { BlockReader } from './BlockReader';
import { GImage } from './GImage';
import type { ObjectProp } from './GObject';
import type { AssetForm } from './PackageForm';

/** Pictures one after the other. */
export class GMovieClip extends GImage implements Runner {
  private pictures: readonly SpriteFrame[] = [];
  private interval = 0.1;
  private at = 0;
  private time = 0;
  private _playing = false;

  override constructFromResource(): void {
    super.constructFromResource();
    const { packageItem: item } = this;
    this.pictures = item?.frames ?? [];
    this.interval = (item?.form as AssetForm | undefined)?.interval ?? 0.1;
    // Must follow the pictures, because the setter registers a runner only if there are at least
    // two.
    this.playing = true;
  }
  override setup_beforeAdd(reader: BlockReader): void {
    super.setup_beforeAdd(reader);
    if (reader.form.frame !== undefined) this.frame = reader.form.frame;
    if (reader.form.playing !== undefined) this.playing = reader.form.playing;
  }

  get playing(): boolean {
    return this._playing;
  }
  set playing(value: boolean) {
    if (value === this._playing) return;
    this._playing = value;
    if (value && this.pictures.length > 1) frames.addRunner(this);
    else frames.removeRunner(this);
  }
  get frame(): number {
    return this.at;
  }
  set frame(value: number) {
    this.at = value;
    const { pictures } = this;
    // Only the index of the shown picture is clamped; `at` keeps the number as given, even without
    // pictures.
    if (pictures.length) this.spriteFrame = pictures[Math.max(0, Math.min(pictures.length - 1, value))];
  }

  override getProp(prop: ObjectProp): any {
    return prop === 'Frame' ? this.frame : super.getProp(prop);
  }
  override setProp(prop: ObjectProp, value: any): void {
    if (prop === 'Frame') this.frame = value;
    else super.setProp(prop, value);
  }

  advance(dt: number): boolean {
    if (this.isDisposed) return false;
    // Time off the screen is not counted, so the clip goes on where it stopped.
    if (!this.onScreen) return true;
    this.time += dt;
    if (this.time >= this.interval) {
      // A long frame may skip pictures: with an interval of 0.1 and 0.35 gathered, 3 steps lead
      // from 4 to 1 among 6 pictures, and about 0.05 is carried over.
      const steps = Math.floor(this.time / this.interval);
      this.time -= steps * this.interval;
      this.frame = (this.at + steps) % this.pictures.length;
    }
    return true;
  }
  protected override _ended(): void {
    // Takes the ended clip out of the runners.
    this.playing = false;
  }
}
