/*
 * Stores a rectangle of cells in one flat array and turns a column and row into an index by means
 * of the current bounds. Since the index depends on those bounds, every growth lays out a new
 * array and copies the old cells over. Writing grows the rectangle when needed; reading outside it
 * gives `undefined`.
 */
import { type Bounds, GridBase } from './GridBase';
import { hasWholeRows, markedCells, readGridText, SIZE_WARNING } from './gridText';

/** A dense grid: one array over its bounds, which grow with what is set. */
export class ArrayGrid<T> extends GridBase<T> {
  /** Row by row from the bottom up, each from left to right. */
  arr: (T | undefined)[] = [];
  left = 0;
  bottom = 0;
  /**
   * Right and top one below left and bottom make width and height 0, which is how an empty grid is
   * expressed.
   */
  right = -1;
  top = -1;

  get width(): number {
    return this.right - this.left + 1;
  }
  get height(): number {
    return this.top - this.bottom + 1;
  }

  /**
   * Drops all cells, even where the old and new bounds overlap; `resizeTo` is the way to keep
   * them.
   */
  initSize(left: number, bottom: number, right: number, top: number): void {
    Object.assign(this, { left, bottom, right, top });
    this.arr = Array.from({ length: this.width * this.height });
  }

  initSizeToGrid(grid: GridBase<unknown>): void {
    // Bounds list the top before the bottom, whereas `initSize` takes the bottom second.
    const [left, top, right, bottom] = grid._calcBounds();
    this.initSize(left, bottom, right, top);
  }

  resizeToGrid(grid: GridBase<unknown>): void {
    const [left, top, right, bottom] = grid._calcBounds();
    this.resizeTo(left, bottom, right, top);
  }

  clear(): void {
    this.initSize(0, 0, -1, -1);
  }

  /** It only grows. The bounds of an empty grid lie at the origin, so its first growth reaches there. */
  resizeTo(left: number, bottom: number, right: number, top: number): void {
    if (left >= this.left && bottom >= this.bottom && right <= this.right && top <= this.top) return;
    // The copy keeps the old bounds together with the old array, which `initSize` replaces rather
    // than changes. Without it the old indexes could no longer be turned back into coordinates.
    const old = Object.assign(new ArrayGrid<T>(), this);
    this.initSize(
      Math.min(left, old.left),
      Math.min(bottom, old.bottom),
      Math.max(right, old.right),
      Math.max(top, old.top),
    );
    old.forEach((x, y, value) => {
      this.arr[this.indexOf(x, y)] = value;
    });
  }

  setValue(x: number, y: number, value: T): void {
    this.resizeTo(x, y, x, y);
    this.arr[this.indexOf(x, y)] = value;
  }

  getValue(x: number, y: number): T | undefined {
    const bInside = x >= this.left && x <= this.right && y >= this.bottom && y <= this.top;
    return bInside ? this.getValueWithoutBoundCheck(x, y) : undefined;
  }

  /** A column outside the bounds reaches into a neighbouring row. */
  getValueWithoutBoundCheck(x: number, y: number): T | undefined {
    return this.arr[this.indexOf(x, y)];
  }

  forEach(visit: (x: number, y: number, value: T) => unknown): void {
    // Read before the loop, so a visit that makes the grid grow does not shift the coordinates
    // still to come. Unlike in `Grid`, the visitor's result is ignored.
    const { left, bottom, width } = this;
    for (const [i, value] of this.arr.entries()) {
      if (value !== undefined) visit(left + (i % width), bottom + Math.floor(i / width), value);
    }
  }

  /**
   * Hands out the live array, which stops belonging to the grid after the next growth or
   * `initSize`.
   */
  getRawArray(): (T | undefined)[] {
    return this.arr;
  }

  /** A malformed text changes nothing. */
  fillBySerializeText(text: string, value: T): void {
    const read = readGridText(text);
    if (!read || read.width <= 0) return;
    const { left, bottom, width, height } = read;
    if (!hasWholeRows(read)) {
      console.warn(SIZE_WARNING, width, height, text);
      return;
    }
    // Takes the exact rectangle of the text, so its empty edge rows and columns still belong to
    // the bounds.
    this.initSize(left, bottom, left + width - 1, bottom + height - 1);
    for (const [x, y] of markedCells(read)) this.setValue(x, y, value);
  }

  removeRos(y: number): void {
    if (y < this.bottom || y > this.top) return;
    const first = this.indexOf(this.left, y);
    // Only the cells are emptied; the row stays within the bounds.
    this.arr.fill(undefined, first, first + this.width);
  }

  _calcBounds(): Bounds {
    return [this.left, this.top, this.right, this.bottom];
  }

  /**
   * With left -3, bottom -2 and width 3, the cell (-1, -1) lies at 1 * 3 + 2 = 5.
   */
  private indexOf(x: number, y: number): number {
    return (y - this.bottom) * this.width + (x - this.left);
  }
}
