/** The text form "left|bottom|width|cells": a "1" or a "0" for each cell, row by row from the bottom left. */
export interface GridText {
  left: number;
  bottom: number;
  width: number;
  height: number;
  cells: string;
}

export const SIZE_WARNING = '警告] fillBySerializeText format error! size = ';

/** Warns of a text with too few fields, and gives none. */
export function readGridText(text: string): GridText | undefined {
  const fields = text.split('|');
  if (fields.length < 4) {
    console.warn('警告] Grid.fillBySerializeText text format error!', text);
    return undefined;
  }
  const [left, bottom, width] = fields.map((field) => Number.parseInt(field, 10) || 0);
  const cells = fields[3];
  return { left, bottom, width, height: Math.floor(cells.length / width), cells };
}

export function hasWholeRows({ width, height, cells }: GridText): boolean {
  return width > 0 && width * height === cells.length;
}

export function markedCells({ left, bottom, width, cells }: GridText): [x: number, y: number][] {
  return cells
    .split('')
    .flatMap((cell, i) => (cell === '1' ? [[left + (i % width), bottom + Math.floor(i / width)]] : []));
}
