import { wordsOf } from '../engine/textLayout';
import type { TextRun } from './richTextTags';

/** A run, or the part of it that stands on one line. */
export interface Piece {
  readonly run: TextRun;
  text: string;
  width: number;
}

/** The width of a part of a run, or of its picture. */
type Measure = (run: TextRun, text: string) => number;

/** Stands for a picture while a text is cut into words; it counts as one wide sign. */
const PICTURE = '\ufffc';

export const widthOf = (pieces: readonly Piece[]): number =>
  pieces.reduce((sum, { width }) => sum + width, 0);

/** The pieces of each line. A greatest width of 0 breaks only where the text says so. */
export function breakRuns(runs: readonly TextRun[], maxWidth: number, measure: Measure): Piece[][] {
  if (!runs.length) return [];
  const paragraphs: Piece[][] = [[]];
  for (const run of runs) {
    if (run.text === '\n') paragraphs.push([]);
    else paragraphs.at(-1)!.push(pieceOf(run, run.picture === undefined ? run.text : PICTURE, measure));
  }
  return paragraphs.flatMap((pieces) =>
    !maxWidth || widthOf(pieces) <= maxWidth
      ? [pieces]
      : fillLines(wordsAcross(pieces, measure), maxWidth, measure),
  );
}

function pieceOf(run: TextRun, text: string, measure: Measure): Piece {
  return { run, text, width: measure(run, text) };
}

/** A word may change its look on the way, as a link does before its comma. */
function wordsAcross(pieces: readonly Piece[], measure: Measure): Piece[][] {
  let index = 0;
  let from = 0;
  return wordsOf(pieces.map(({ text }) => text).join('')).map(({ length }) => {
    const word: Piece[] = [];
    for (let left = length; left > 0; ) {
      const { run, text } = pieces[index];
      const part = text.slice(from, from + left);
      word.push(pieceOf(run, part, measure));
      left -= part.length;
      from += part.length;
      if (from === text.length) [index, from] = [index + 1, 0];
    }
    return word;
  });
}

function fillLines(words: readonly Piece[][], maxWidth: number, measure: Measure): Piece[][] {
  const lines: Piece[][] = [[]];
  let used = 0;
  const place = (word: readonly Piece[]): void => {
    const width = widthOf(word);
    if (used && used + width > maxWidth) {
      // A blank at the end of a line is left out, and what follows it begins the next one.
      if (word.every(({ text }) => !text.trim())) {
        used = maxWidth;
        return;
      }
      lines.push([]);
      used = 0;
    }
    for (const piece of word) append(lines.at(-1)!, piece);
    used += width;
  };
  for (const word of words) {
    if (widthOf(word) <= maxWidth) place(word);
    // A word wider than the whole line breaks anywhere.
    else for (const { run, text } of word) for (const sign of text) place([pieceOf(run, sign, measure)]);
  }
  return lines;
}

function append(line: Piece[], piece: Piece): void {
  const last = line.at(-1);
  if (last?.run !== piece.run) {
    line.push(piece);
    return;
  }
  last.text += piece.text;
  last.width += piece.width;
}
