import { Asset } from './Asset';
import type { SpriteFrame } from './SpriteFrame';

export interface Glyph {
  readonly frame: SpriteFrame | null;
  readonly x: number;
  readonly y: number;
  readonly width: number;
  readonly height: number;
  readonly advance: number;
}

/** A family of the system, or a font of pictures. */
export class Font extends Asset {
  /** The pictures of a font of pictures, by sign. */
  readonly glyphs: Map<string, Glyph> | null = null;
  /** Whether a text colour tints it; always so without pictures. */
  canTint = true;
  /** Whether it can be drawn in other sizes than its own. */
  canResize = true;
  /** The size that its pictures were drawn for; 0 without pictures. */
  size = 0;
  lineHeight = 0;
  /** The words that the font draws in place of a sign, by that sign. */
  signs: Readonly<Record<string, string>> = {};

  constructor(
    public family = '',
    glyphs?: Map<string, Glyph>,
  ) {
    super();
    if (glyphs) this.glyphs = glyphs;
  }

  /** A text as it is drawn. */
  spell(text: string): string {
    let spelt = text;
    for (const [sign, words] of Object.entries(this.signs)) spelt = spelt.replaceAll(sign, words);
    return spelt;
  }

  get isBitmap(): boolean {
    return this.glyphs !== null;
  }
}
