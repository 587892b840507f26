/*
 * Keeps drawn texts so that labels with the same look share one picture. A text is looked up by a
 * key made of its look and lines; if it is new, or its pages have moved on to another generation,
 * it is painted on one reused canvas and copied to a page. Users are counted, and a strip that
 * loses its last one waits among the idle until it is taken again or pushed out.
 */
import type { Label } from '../../engine/Label';
import { fontOf } from '../fonts';
import { GAP, type Pages, type Region } from './Pages';

/** A text drawn once and shown by all labels that look the same. */
export interface Strip {
  readonly key: string;
  readonly region: Region;
  /** Its place around the upper left corner of the text's block, in the label's units; y points down. */
  readonly x: number;
  readonly y: number;
  readonly width: number;
  readonly height: number;
  /**
   * The generation of the pages when this was drawn. Once theirs differs, the strip is no longer
   * handed out.
   */
  readonly generation: number;
  users: number;
}

/** From the middle of a line down to where its signs stand, in font sizes. */
const BASELINE = 0.36;
/** Strips without users that are kept for the next label that says the same. */
const MOST_IDLE = 200;
const MOST_PIXELS = 4096 - GAP;

/** Draws texts with the browser's own fonts. */
export class Strips {
  private readonly surface: CanvasRenderingContext2D;
  private readonly strips = new Map<string, Strip>();
  /**
   * A set keeps the order of adding, so its first entry has been idle longest.
   */
  private readonly idle = new Set<Strip>();

  constructor(readonly pages: Pages) {
    const canvas = document.createElement('canvas');
    this.surface = canvas.getContext('2d', { willReadFrequently: true })!;
  }

  get generation(): number {
    return this.pages.generation;
  }

  /** The text of a label at so many pixels a unit. Each call is to be answered by a `leave`. */
  take(label: Label, density: number): Strip | null {
    if (!label.text.trim()) return null;
    const key = keyOf(label, density);
    let strip = this.strips.get(key);
    if (!strip || strip.generation !== this.generation) {
      strip = this.draw(key, label, density);
      this.strips.set(key, strip);
    }
    this.idle.delete(strip);
    strip.users++;
    return strip;
  }
  leave(strip: Strip | null): void {
    if (!strip || --strip.users > 0) return;
    // Its key may already belong to a newer strip, which dropping this one by key would remove.
    if (strip.generation !== this.generation) return;
    this.idle.add(strip);
    if (this.idle.size <= MOST_IDLE) return;
    const [oldest] = this.idle;
    this.idle.delete(oldest!);
    this.strips.delete(oldest!.key);
    this.pages.remove(oldest!.region);
  }

  private draw(key: string, label: Label, density: number): Strip {
    const { layout } = label;
    const shadow = label.shadow
      ? Math.max(Math.abs(label.shadowOffset.x), Math.abs(label.shadowOffset.y)) + label.shadowBlur
      : 0;
    // Room on each side for what reaches past the block. Font size 40 with an outline of 3 and no
    // shadow gives 3 + 6 + 1 = 10.
    const edge = Math.ceil(label.outlineWidth + shadow + layout.fontSize * 0.15 + 1);
    // A text too big for a page is drawn coarser than asked. Dividing by the same scale at the end
    // gives its size in units again.
    const scale = Math.min(
      density,
      MOST_PIXELS / Math.max(layout.width + 2 * edge, layout.height + 2 * edge),
    );
    const width = Math.ceil((layout.width + 2 * edge) * scale);
    const height = Math.ceil((layout.height + 2 * edge) * scale);
    this.prepare(width, height);
    const { surface } = this;
    surface.setTransform(scale, 0, 0, scale, edge * scale, edge * scale);
    const face = { family: label.font?.family || label.fontFamily, size: layout.fontSize };
    surface.font = fontOf({ ...face, bold: label.bold, italic: label.italic });
    surface.lineJoin = 'round';
    if (label.shadow) {
      surface.shadowColor = label.shadowColor.toHex(true);
      // A canvas does not apply its transform to shadows, so they are scaled by hand. The label's
      // y points up, hence the minus below.
      surface.shadowOffsetX = label.shadowOffset.x * scale;
      surface.shadowOffsetY = -label.shadowOffset.y * scale;
      surface.shadowBlur = label.shadowBlur * scale;
    }
    if (label.outlineWidth > 0) {
      surface.strokeStyle = label.outlineColor.toHex(true);
      // Half of a stroke falls inside the letters, where the fill then covers it.
      surface.lineWidth = label.outlineWidth * 2;
      this.write(label, (text, x, y) => surface.strokeText(text, x, y));
      // The outline has cast the shadow already; the fill would cast a second one onto it.
      surface.shadowColor = 'transparent';
    }
    // White leaves the colour out of the picture, as out of the key, so labels that differ only in
    // colour share a strip.
    surface.fillStyle = isBaked(label) ? label.color.toHex() : '#fff';
    this.write(label, (text, x, y) => surface.fillText(text, x, y));
    surface.shadowColor = 'transparent';
    const region = this.pages.add(surface, width, height);
    const { generation } = this;
    return {
      key,
      region,
      x: -edge,
      y: -edge,
      width: width / scale,
      height: height / scale,
      generation,
      users: 0,
    };
  }

  private prepare(width: number, height: number): void {
    const { canvas } = this.surface;
    // Setting a canvas's size resets its font and styles too, so this must run before they are
    // set.
    if (canvas.width < width || canvas.height < height) {
      canvas.width = Math.max(canvas.width, width);
      canvas.height = Math.max(canvas.height, height);
    }
    // The last text left its scale behind, which would make the clearing miss its target.
    this.surface.setTransform(1, 0, 0, 1, 0, 0);
    this.surface.clearRect(0, 0, width + GAP, height + GAP);
  }

  private write(label: Label, draw: (text: string, x: number, y: number) => void): void {
    const { surface } = this;
    const { layout, outlineWidth: edge, letterSpacing, horizontalAlign } = label;
    const { fontSize, lineHeight } = layout;
    const free = horizontalAlign === 'left' ? 0 : horizontalAlign === 'right' ? 1 : 0.5;
    for (const [i, { text, width }] of layout.lines.entries()) {
      // In a block 200 wide with an outline of 5, a centred line of 90 starts at 5 + 100 * 0.5 =
      // 55.
      let x = edge + (layout.width - 2 * edge - width) * free;
      const y = edge + lineHeight * (i + 0.5) + fontSize * BASELINE;
      if (label.underline) surface.fillRect(x, y + fontSize * 0.1, width, Math.max(1, fontSize / 16));
      if (!letterSpacing) {
        draw(text, x, y);
        continue;
      }
      // Goes by whole code points, so a sign made of two code units is not torn apart.
      for (const sign of text) {
        draw(sign, x, y);
        x += surface.measureText(sign).width + letterSpacing;
      }
    }
  }
}

/** An outline or a shadow keeps its colour only when the text's own colour is drawn with it. */
export function isBaked(label: Label): boolean {
  return label.outlineWidth > 0 || label.shadow;
}

function keyOf(label: Label, density: number): string {
  const { layout } = label;
  const look = [
    label.font?.family || label.fontFamily,
    layout.fontSize,
    layout.lineHeight,
    label.bold,
    label.italic,
    label.underline,
    label.letterSpacing,
    label.horizontalAlign,
    density,
  ];
  if (isBaked(label)) look.push(label.color.toHex());
  if (label.outlineWidth > 0) look.push('o', label.outlineWidth, label.outlineColor.toHex(true));
  if (label.shadow) {
    const { shadowOffset, shadowBlur, shadowColor } = label;
    look.push('s', shadowOffset.x, shadowOffset.y, shadowBlur, shadowColor.toHex(true));
  }
  // The lines are taken as laid out, so the same text broken elsewhere gets its own strip.
  return `${look.join('|')}|${layout.lines.map((line) => line.text).join('\n')}`;
}
