import { type Easing, ueasing } from '../../runtime/ueasing';
import { Actor } from '../Actor';

const POP_S = 0.3;
const SMALL = 0.1;

/** Grows out of nothing when it comes and shrinks when it goes. */
export abstract class PoppingActor extends Actor {
  bFadingOut = false;
  private _size = 1;

  get size(): number {
    return this._size;
  }
  set size(size: number) {
    this._size = size;
    // Not `forward`: at size 0 that would read as looking left.
    this.setScale(this.scaleX < 0 ? -size : size, size);
  }

  fadeIn(): void {
    this.size = SMALL;
    this.resize(1, ueasing.backOut);
  }

  fadeOut(): void {
    if (this.bFadingOut) return;
    this.bFadingOut = true;
    this.resize(SMALL, ueasing.backIn, () => this.destroy());
  }

  private resize(size: number, easing: Easing, done = () => {}): void {
    this.gameContext.tweenSystem.create(this).to(POP_S, { size }, { easing }).call(done).start();
  }
}
