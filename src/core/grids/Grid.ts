/*
 * Keeps cells in a map of rows, each a map from column to value, and works out the bounds anew
 * whenever they are asked for. Most operations choose the cells that hold one given value and
 * write them into a grid through `fill`. The text form likewise records only whether a cell holds
 * that value, so other values are lost in it.
 */
import { Vec2 } from '../../platform/math/Vec2';
import { type Bounds, GridBase } from './GridBase';
import { hasWholeRows, markedCells, readGridText, SIZE_WARNING } from './gridText';

/** Coordinates lie strictly between this and its negative. */
const LIMIT = 1_000_000;

/** A sparse grid: only the cells that were set take room. */
export class Grid<T> extends GridBase<T> {
  /**
   * Row first, then column. The maps keep the order of insertion, and so does `forEach`, which
   * therefore need not run from left to right or bottom to top.
   */
  readonly rows = new Map<number, Map<number, T>>();

  /** Returns whether the cell has changed. */
  setValue(x: number, y: number, value: T): boolean {
    let row = this.rows.get(y);
    if (!row) this.rows.set(y, (row = new Map()));
    if (row.get(x) === value) return false;
    // Storing `undefined` would leave a key that widens the bounds, so the cell is deleted
    // instead.
    if (value === undefined) row.delete(x);
    else row.set(x, value);
    return true;
  }

  getValue(x: number, y: number): T | undefined {
    return this.rows.get(y)?.get(x);
  }

  /** The emptied row still counts toward the bounds. */
  removeRos(y: number): void {
    this.rows.get(y)?.clear();
  }

  clear(): void {
    this.rows.clear();
  }

  calcNums(value: T): number {
    return this.cellsOf(value).length;
  }

  mergeGrid(other: GridBase<T>, value: T): void {
    // Cells of `other` with a different value are skipped, and cells held only here remain.
    this.fill(other.cellsOf(value), value);
  }

  trim(value: T): Grid<T> {
    return new Grid<T>().fill(this.cellsOf(value), value);
  }

  /** Mirrored at the line between the columns −1 and 0. */
  flip(value: T): Grid<T> {
    // Column 0 becomes -1 and column 2 becomes -3; flipping twice restores the columns.
    const mirrored = this.cellsOf(value).map(([x, y]) => [-x - 1, y]);
    return new Grid<T>().fill(mirrored, value);
  }

  /** Cut at the line between the columns −1 and 0. */
  hSplit(value: T): [left: Grid<T>, right: Grid<T>] {
    const halves: [Grid<T>, Grid<T>] = [new Grid(), new Grid()];
    for (const [x, y] of this.cellsOf(value)) halves[x < 0 ? 0 : 1].setValue(x, y, value);
    return halves;
  }

  /** Stops as soon as `visit` returns true. */
  forEach(visit: (x: number, y: number, value: T) => unknown): void {
    for (const [y, row] of this.rows) {
      for (const [x, value] of row) if (visit(x, y, value) === true) return;
    }
  }

  serializeToText(value: T): string {
    // The bounds cover cells of every value, so one with another value can widen the text and
    // appears as "0". An empty grid gives "0|0|0|".
    const [left, top, right, bottom] = this._calcBounds();
    let cells = '';
    for (let y = bottom; y <= top; y++) cells += this.rowText(y, [left, right], value);
    return [left, bottom, right - left + 1, cells].join('|');
  }

  /** A malformed text leaves the grid empty. */
  fillBySerializeText(text: string, value: T): void {
    this.clear();
    const read = readGridText(text);
    if (!read) return;
    if (hasWholeRows(read)) this.fill(markedCells(read), value);
    else console.warn(SIZE_WARNING, read.width, read.height);
  }

  convertToGridSpace(px: number, py: number, cellWidth: number, cellHeight: number, out = new Vec2()): Vec2 {
    // Rounding down rather than toward zero puts the pixel -1 into column -1 at a cell width of
    // 10.
    return out.set(Math.floor(px / cellWidth), Math.floor(py / cellHeight));
  }

  /**
   * Gives the corner of the cell with the smallest coordinates, not its centre.
   */
  convertToPixelSpace(gx: number, gy: number, cellWidth: number, cellHeight: number, out = new Vec2()): Vec2 {
    return out.set(gx * cellWidth, gy * cellHeight);
  }

  debugDump(value: T): void {
    const [left, top, right, bottom] = this._calcBounds();
    if (right < left) {
      console.log('Grid.debugDump empty!');
      return;
    }
    const lines: string[] = [];
    for (let y = top; y >= bottom; y--)
      lines.push(this.rows.has(y) ? this.rowText(y, [left, right], value) : '');
    console.log('bounds', left, top, right, bottom);
    console.log(lines.join('\n'));
  }

  _calcBounds(): Bounds {
    // The limits start crossed over, so the first cell found replaces them.
    let [left, top, right, bottom] = [LIMIT, -LIMIT, -LIMIT, LIMIT];
    for (const [y, row] of this.rows) {
      top = Math.max(top, y);
      bottom = Math.min(bottom, y);
      for (const x of row.keys()) {
        left = Math.min(left, x);
        right = Math.max(right, x);
      }
    }
    // Without a single cell the columns stay crossed, even if emptied rows remain. The result then
    // has width and height 0, the same bounds as an empty `ArrayGrid`.
    return right < left ? [0, -1, -1, 0] : [left, top, right, bottom];
  }

  private fill(cells: readonly number[][], value: T): this {
    for (const [x, y] of cells) this.setValue(x, y, value);
    return this;
  }

  /**
   * Both ends are included, and the value is compared by identity.
   */
  private rowText(y: number, [left, right]: [number, number], value: T): string {
    let text = '';
    for (let x = left; x <= right; x++) text += this.getValue(x, y) === value ? '1' : '0';
    return text;
  }
}
