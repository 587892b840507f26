/*
 * Measures texts on a canvas that is never added to the page, and remembers the widths. It also
 * hands out the first page of painted labels as a texture, or null as long as there is none.
 */
import type { TextDoor, TextFace } from '../engine/doors';
import { Texture } from '../engine/Texture';
import { LabelPainter } from './draw/LabelPainter';
import { fontOf } from './fonts';

const MOST_KNOWN = 4000;

/** Widths by the browser's own fonts. Lay-out asks for the same pieces again and again. */
export class BrowserText implements TextDoor {
  private readonly surface = document.createElement('canvas').getContext('2d')!;
  private readonly widths = new Map<string, number>();

  measure(text: string, face: TextFace): number {
    const font = fontOf(face);
    // The same text has another width in another font, so both make the key.
    const key = `${font}\n${text}`;
    let width = this.widths.get(key);
    if (width === undefined) {
      // Bounds the memory: at 4000 widths all are dropped and measured again when asked for.
      if (this.widths.size >= MOST_KNOWN) this.widths.clear();
      this.surface.font = font;
      width = this.surface.measureText(text).width;
      this.widths.set(key, width);
    }
    return width;
  }

  atlas(): Texture | null {
    const page = LabelPainter.strips.pages.first;
    return page ? new Texture(page.width, page.height, page.texture) : null;
  }
}
