import { doors } from './doors';
import type { Font } from './Font';

/** What the shape of a text depends on. */
export interface TextStyle {
  readonly fontSize: number;
  readonly lineHeight: number;
  readonly font: Font | null;
  readonly fontFamily: string;
  readonly letterSpacing: number;
  readonly bold: boolean;
  readonly italic: boolean;
  readonly outlineWidth: number;
}

export interface TextLine {
  readonly text: string;
  readonly width: number;
}

export interface TextLayout {
  readonly lines: readonly TextLine[];
  readonly width: number;
  readonly height: number;
  readonly lineHeight: number;
  /** Smaller than the style's when the text had to shrink. */
  readonly fontSize: number;
}

const LINE_RATIO = 1.26;
const SMALLEST_FONT = 6;
const OPENING = '（《「『【“‘';
const CLOSING = '，。！？；：、）》」』】”’…,.!?;:)\\]}%';
const WORDS = new RegExp(`\\s+|[${OPENING}]*(?:[^\\s\\u2e80-\\uffff]+|[\\u2e80-\\uffff])[${CLOSING}]*`, 'gu');

/** What stays together on a line: a word or one wide sign, with the marks that open and close it; or a blank. */
export function wordsOf(text: string): string[] {
  return text.match(WORDS) ?? [];
}

export function measureText(text: string, style: TextStyle, fontSize = style.fontSize): number {
  if (!text) return 0;
  const spacing = style.letterSpacing * ([...text].length - 1);
  const { font } = style;
  if (font?.glyphs) {
    const ratio = font.canResize && font.size ? fontSize / font.size : 1;
    let width = 0;
    for (const sign of text) width += font.glyphs.get(sign)?.advance ?? 0;
    return width * ratio + spacing;
  }
  const face = {
    family: font?.family || style.fontFamily,
    size: fontSize,
    bold: style.bold,
    italic: style.italic,
  };
  return doors.text.measure(text, face) + spacing;
}

/**
 * The lines of a text. A maximum width of 0 breaks only at the text's own line ends.
 * With a box the font shrinks until all lines fit into it.
 */
export function layoutText(
  text: string,
  style: TextStyle,
  maxWidth: number,
  box?: Readonly<{ width: number; height: number }>,
): TextLayout {
  let fontSize = style.fontSize;
  let layout = layoutAt(text, style, maxWidth, fontSize);
  while (box && fontSize > SMALLEST_FONT && (layout.width > box.width || layout.height > box.height)) {
    layout = layoutAt(text, style, maxWidth, --fontSize);
  }
  return layout;
}

function layoutAt(text: string, style: TextStyle, maxWidth: number, fontSize: number): TextLayout {
  const lines: TextLine[] = [];
  for (const paragraph of text.split(/\r?\n/)) {
    const width = measureText(paragraph, style, fontSize);
    if (!maxWidth || width <= maxWidth) lines.push({ text: paragraph, width });
    else breakLines(paragraph, style, maxWidth, fontSize, lines);
  }
  const ownHeight = style.font?.isBitmap ? style.font.lineHeight : fontSize * LINE_RATIO;
  const lineHeight = style.lineHeight ? (style.lineHeight * fontSize) / style.fontSize : ownHeight;
  const edge = 2 * style.outlineWidth;
  const width = text ? Math.max(...lines.map((line) => line.width)) + edge : 0;
  const height = lines.length * lineHeight + (text ? edge : 0);
  return { lines, width, height, lineHeight, fontSize };
}

function breakLines(
  text: string,
  style: TextStyle,
  maxWidth: number,
  fontSize: number,
  lines: TextLine[],
): void {
  let line = '';
  let width = 0;
  const end = (): void => {
    lines.push({ text: line.trimEnd(), width: measureText(line.trimEnd(), style, fontSize) });
    line = '';
    width = 0;
  };
  for (const piece of wordsOf(text)) {
    const pieceWidth = measureText(piece, style, fontSize);
    if (line && width + pieceWidth > maxWidth && piece.trim()) end();
    if (pieceWidth <= maxWidth) {
      if (!line && !piece.trim() && lines.length) continue;
      line += piece;
      width += pieceWidth + style.letterSpacing;
      continue;
    }
    // A word wider than the whole line breaks anywhere.
    for (const sign of piece) {
      const signWidth = measureText(sign, style, fontSize) + style.letterSpacing;
      if (line && width + signWidth > maxWidth) end();
      line += sign;
      width += signWidth;
    }
  }
  if (line) end();
}
