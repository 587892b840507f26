/** The outermost columns and rows, which belong to the grid. Rows count upward. */
export type Bounds = [left: number, top: number, right: number, bottom: number];

/** Cells by whole column and row, both of which may be negative. An empty cell is `undefined`. */
export abstract class GridBase<T> {
  abstract getValue(x: number, y: number): T | undefined;
  /** Visits the cells that hold a value. */
  abstract forEach(visit: (x: number, y: number, value: T) => unknown): void;
  abstract _calcBounds(): Bounds;

  calcCenterPoint(): [x: number, y: number] {
    const [left, top, right, bottom] = this._calcBounds();
    return [(left + right) / 2, (top + bottom) / 2];
  }

  /** The number of cells that hold the value in both grids. */
  calcIntersectionNums(other: GridBase<T>, value: T): number {
    return this.cellsOf(value).filter(([x, y]) => other.getValue(x, y) === value).length;
  }

  cellsOf(value: T): [x: number, y: number][] {
    const cells: [number, number][] = [];
    this.forEach((x, y, held) => {
      if (held === value) cells.push([x, y]);
    });
    return cells;
  }
}
