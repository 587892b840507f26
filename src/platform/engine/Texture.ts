import { Asset } from './Asset';

/** A picture in memory. */
export class Texture extends Asset {
  /** Counts the changes of its pixels. */
  version = 0;
  destroyed = false;

  constructor(
    public width = 0,
    public height = 0,
    /** The picture itself, as the host holds it. */
    public source: unknown = null,
  ) {
    super();
  }

  /** The host frees the memory once nothing shows it. */
  destroy(): void {
    this.destroyed = true;
    this.version++;
  }
}
