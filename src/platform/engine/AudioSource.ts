/*
 * Plays a clip through a voice that the sound door hands out. While the voice plays, it knows the
 * time; otherwise `from` holds the place where the next `play` begins.
 */
import { Component } from './Component';
import { registerComponent } from './componentRegistry';
import type { AudioClip } from './dataAssets';
import { doors, type Voice } from './doors';
import { stored } from './stored';

/** Plays one clip at a time. Volume 0 is silent, but goes on. */
export class AudioSource extends Component {
  /**
   * Read when `play` makes a voice; a later change doesn't reach that voice.
   */
  @stored loop = false;
  @stored playOnAwake = false;
  private _clip: AudioClip | null = null;
  private _volume = 1;
  private voice: Voice | null = null;
  private from = 0;

  get clip(): AudioClip | null {
    return this._clip;
  }
  @stored
  set clip(value: AudioClip | null) {
    if (this._clip === value) return;
    this.stop();
    this._clip = value;
  }
  get volume(): number {
    return this._volume;
  }
  @stored
  set volume(value: number) {
    this._volume = Math.max(0, Math.min(1, value));
    this.voice?.setVolume(this._volume);
  }
  /** Turns false by itself when the clip is over. */
  get playing(): boolean {
    return !!this.voice?.playing;
  }
  /** In seconds; writable. */
  get currentTime(): number {
    return this.playing ? this.voice!.time : this.from;
  }
  set currentTime(value: number) {
    const goesOn = this.playing;
    // Halting first matters: `play` would otherwise find a playing voice and call `stop`, which
    // sets `from` back to 0.
    this.halt();
    this.from = value;
    if (goesOn) this.play();
  }

  /** Goes on after a pause, starts again when it was playing. */
  play(): void {
    if (!this._clip) return;
    if (this.playing) this.stop();
    this.voice = doors.sound.play(this._clip, { loop: this.loop, volume: this._volume, from: this.from });
    this.from = 0;
  }
  pause(): void {
    // The time has to be read before `halt` drops the voice.
    const at = this.playing ? this.voice!.time : this.from;
    this.halt();
    this.from = at;
  }
  stop(): void {
    this.halt();
    this.from = 0;
  }

  override onEnable(): void {
    if (this.playOnAwake) this.play();
  }
  override onDisable(): void {
    // Keeps the place, but switching on again goes on from there by itself only with
    // `playOnAwake`.
    this.pause();
  }
  override onDestroy(): void {
    this.stop();
  }

  private halt(): void {
    this.voice?.stop();
    this.voice = null;
  }
}

registerComponent('AudioSource', AudioSource);
