import { UTween } from './UTween';

/** Ticks the tweens of one battle in the order they were started. */
export class UTweenSystem {
  private readonly activeTweens = new Set<UTween>();
  private paused = false;

  /** The tween belongs to this system; it still has to be started. */
  create(target?: object | null): UTween {
    return new UTween(target, this);
  }

  /** A tween that a callback starts is updated from this step on, one that a callback stops no more. */
  update(step: number): void {
    if (this.paused || !(step > 0)) return;
    for (const tween of this.activeTweens) {
      if (!tween._update(step)) this.activeTweens.delete(tween);
    }
  }

  add(tween: UTween): void {
    this.activeTweens.add(tween);
  }

  remove(tween: UTween): void {
    this.activeTweens.delete(tween);
  }

  stopAll(): void {
    for (const tween of this.activeTweens) tween.stop();
    this.activeTweens.clear();
  }

  pause(): void {
    this.paused = true;
  }

  resume(): void {
    this.paused = false;
  }

  isPaused(): boolean {
    return this.paused;
  }
}
