/**
 * A width and height changed in place by `set` and `copy` and compared exactly; the shared `ZERO`
 * is frozen, so changing it throws: `clone` it first.
 */
export class Size {
  static readonly ZERO: Readonly<Size> = Object.freeze(new Size());

  constructor(
    public width = 0,
    public height = 0,
  ) {}

  set(width: number, height: number): this {
    this.width = width;
    this.height = height;
    return this;
  }
  copy(other: { readonly width: number; readonly height: number }): this {
    return this.set(other.width, other.height);
  }
  clone(): Size {
    return new Size(this.width, this.height);
  }
  equals(other: Readonly<Size>): boolean {
    return this.width === other.width && this.height === other.height;
  }
}
