/**
 * Holds colours as four changeable channels and converts them from and to hex texts and packed
 * numbers. Setting and blending store channels as given, fractions and values out of range
 * included. Rounding and limiting to 0 to 255 happen on the way out, in `toHex` and `toNumber`.
 */
const HEX = /^#?([0-9a-f]{6})([0-9a-f]{2})?$/i;

/** Red, green, blue and alpha, 0 to 255. */
export class Color {
  /**
   * Frozen, because it is shared: `set` on it throws. Take a `clone` to change it.
   */
  static readonly WHITE: Readonly<Color> = Object.freeze(new Color(255, 255, 255, 255));
  static readonly BLACK: Readonly<Color> = Object.freeze(new Color(0, 0, 0, 255));

  constructor(
    public r = 255,
    public g = 255,
    public b = 255,
    public a = 255,
  ) {}

  /** From "#rrggbb" or "#rrggbbaa"; a text that is neither gives white. */
  static fromHex(text: string): Color {
    return new Color().fromHex(text);
  }
  static lerp(out: Color, from: Readonly<Color>, to: Readonly<Color>, ratio: number): Color {
    // All channels are computed before `set` stores them, so `out` may be `from` or `to`. The
    // ratio is not limited to 0 to 1.
    return out.set(
      from.r + (to.r - from.r) * ratio,
      from.g + (to.g - from.g) * ratio,
      from.b + (to.b - from.b) * ratio,
      from.a + (to.a - from.a) * ratio,
    );
  }

  /**
   * Leaving out the alpha makes the colour opaque; it does not keep the old alpha.
   */
  set(r: number, g: number, b: number, a = 255): this {
    this.r = r;
    this.g = g;
    this.b = b;
    this.a = a;
    return this;
  }
  copy(other: Readonly<Pick<Color, 'r' | 'g' | 'b' | 'a'>>): this {
    return this.set(other.r, other.g, other.b, other.a);
  }
  clone(): Color {
    return new Color(this.r, this.g, this.b, this.a);
  }
  /** A text of another form leaves the colour as it is. */
  fromHex(text: string): this {
    const match = HEX.exec(text);
    if (!match) return this;
    const rgb = Number.parseInt(match[1], 16);
    // "#ff800040" gives 255, 128, 0 and alpha 64.
    return this.set(rgb >> 16, (rgb >> 8) & 255, rgb & 255, match[2] ? Number.parseInt(match[2], 16) : 255);
  }
  /** "#rrggbb", or "#rrggbbaa" when asked for. */
  toHex(withAlpha = false): string {
    const parts = withAlpha ? [this.r, this.g, this.b, this.a] : [this.r, this.g, this.b];
    // Padding keeps two digits for each channel: 10 becomes "0a".
    return `#${parts.map((part) => byte(part).toString(16).padStart(2, '0')).join('')}`;
  }
  /** 0xrrggbb. */
  toNumber(): number {
    return (byte(this.r) << 16) | (byte(this.g) << 8) | byte(this.b);
  }
  lerp(to: Readonly<Color>, ratio: number): this {
    Color.lerp(this, this, to, ratio);
    return this;
  }
  equals(other: Readonly<Color>): boolean {
    // Compares unrounded values: 127.5 and 128 differ here, though both print as "80".
    return this.r === other.r && this.g === other.g && this.b === other.b && this.a === other.a;
  }
}

function byte(value: number): number {
  return Math.max(0, Math.min(255, Math.round(value)));
}
