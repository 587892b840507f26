import { db } from '../../config/db';
import { type MemberOf, numbers, range } from '../../config/enumerations';

export const ROWS = 6;
export const COLUMNS = 5;

export const TREASURE_HUNT_BLOCK_CATEGORY = numbers({
  NONE: 0,
  FIGURE1: 1,
  FIGURE2: 2,
  FIGURE3: 3,
  DOOR: 4,
  BOMB: 5,
  ITEM: 6,
});
export type TREASURE_HUNT_BLOCK_CATEGORY = MemberOf<typeof TREASURE_HUNT_BLOCK_CATEGORY>;

export interface Cell {
  row: number;
  col: number;
}

export interface Block {
  category: TREASURE_HUNT_BLOCK_CATEGORY;
  clickCount: number;
  needClickCount: number;
  /** For a figure, the row of its upper left cell, as text. */
  itemId: string;
  /** What still lies there: a bomb is live above 0. For a figure, the column of its upper left cell. */
  amount: number;
}

/** By row, then by column. */
export type Grid = Block[][];
export type ChangedBlock = Cell & { block: Block };

/** The figure in hand. */
export interface FigureData {
  category: TREASURE_HUNT_BLOCK_CATEGORY;
  /** Four results. Each that is true raises the figure's quality. */
  results: boolean[];
  bObtained: boolean;
  /** The pattern of gems on the chest that comes with it; −1 for no chest. */
  eyeIdx: number;
  /** The chest is in hand, and not yet opened. */
  bObtainedEye: boolean;
}

const { FIGURE1, FIGURE2, FIGURE3, DOOR } = TREASURE_HUNT_BLOCK_CATEGORY;

export const FIGURE_SIZES: Readonly<Record<number, readonly [rows: number, columns: number]>> = {
  [FIGURE1]: [1, 1],
  [FIGURE2]: [2, 2],
  [FIGURE3]: [3, 2],
};

/** Row by row. */
export function cellsOf(rows = ROWS, columns = COLUMNS, from: Cell = { row: 0, col: 0 }): Cell[] {
  return range(0, rows * columns - 1).map((i) => ({
    row: from.row + Math.floor(i / columns),
    col: from.col + (i % columns),
  }));
}

export function isOpen(block: Block | undefined): boolean {
  return !!block && block.clickCount >= block.needClickCount;
}

/** The upper left one first; none for a block that is no part of a figure. */
export function figureCellsOf({ category, itemId, amount }: Block): Cell[] {
  const size = FIGURE_SIZES[category];
  return size ? cellsOf(...size, { row: Number(itemId), col: amount }) : [];
}

/** Whether a tap on an open block does anything. */
export function canUse(grid: Grid, block: Block): boolean {
  const figure = figureCellsOf(block);
  if (figure.length) return figure.every(({ row, col }) => isOpen(grid[row]?.[col]));
  return (
    block.category === DOOR || (block.category !== TREASURE_HUNT_BLOCK_CATEGORY.NONE && block.amount > 0)
  );
}

export function isFigureWaiting(figure: FigureData | null | undefined): boolean {
  return !!figure && !figure.bObtained;
}

export function isChestWaiting(figure: FigureData | null | undefined): boolean {
  return !!figure?.bObtained && figure.eyeIdx !== -1 && figure.bObtainedEye;
}

export function qualityOf(results: readonly boolean[]): number {
  return results.filter(Boolean).length;
}

/** A row holds from its floor on, until the next. */
export function floorConfigOf(floor: number) {
  return Object.values(db.get_explore_floor_db()).findLast((row) => row.floor <= floor);
}
