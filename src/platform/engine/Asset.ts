import { nextId } from './ids';

/**
 * Something loaded, with a count of its users. When the count falls back to 0 the asset leaves the cache after the
 * frame; one that was never counted stays. Whoever still holds the object can go on using it.
 */
export class Asset {
  /** Called when a count falls back to 0; the cache listens here. */
  static onUnused: ((asset: Asset) => void) | null = null;

  uuid: string = nextId('a');
  name = '';
  /** The path it was loaded from; empty for one made by code. */
  path = '';
  private _refCount = 0;

  get refCount(): number {
    return this._refCount;
  }
  addRef(): this {
    this._refCount++;
    return this;
  }
  decRef(): this {
    if (this._refCount > 0 && --this._refCount === 0) Asset.onUnused?.(this);
    return this;
  }
}
