/*
 * Checks the sparse and the dense grid against each other and then each by itself. Most grids are
 * written as texts "left|bottom|width|cells", with the bottom row first, so the expected strings
 * can be read as small pictures. The two kinds agree on well-formed texts but differ on malformed
 * ones.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { ArrayGrid } from './ArrayGrid';
import { Grid } from './Grid';

afterEach(() => vi.restoreAllMocks());

function filled<G extends Grid<number> | ArrayGrid<number>>(grid: G, text: string): G {
  grid.fillBySerializeText(text, 1);
  return grid;
}
const sparse = (text: string) => filled(new Grid<number>(), text);
const dense = (text: string) => filled(new ArrayGrid<number>(), text);

test.each([sparse, dense])('both grids read the same cells from a text (%#)', (read) => {
  // Fields are parsed leniently: "-1px" counts as -1, "x" as 0, a cell other than "1" as unmarked,
  // and a fifth field is ignored.
  const grid = read('-1px|x|2|11?1|more');
  expect(grid.cellsOf(1).join(' ')).toBe('-1,0 0,0 0,1');
  expect(grid.calcCenterPoint()).toEqual([-0.5, 0.5]);
  expect(grid.calcIntersectionNums(sparse('0|0|2|1110'), 1)).toBe(2);
  // Row -1 lies outside and changes nothing. Row 1 loses its cell but still counts in the bounds
  // checked below.
  grid.removeRos(-1);
  grid.removeRos(1);
  expect(grid.cellsOf(1).join(' ')).toBe('-1,0 0,0');
  expect(grid._calcBounds()).toEqual([-1, 1, 0, 0]);
});

// In the last text -2 times the height of -2 equals the 4 cells, so only the demand for a positive
// width rejects it. The dense grid passes over widths of 0 or less without a warning.
test.each([
  { text: '0|0|2', denseWarnings: 1 },
  { text: '0|0|3|1101', denseWarnings: 1 },
  { text: '0|0|0|', denseWarnings: 0 },
  { text: '0|0|-2|1101', denseWarnings: 0 },
])('the malformed text $text empties a sparse grid and leaves a dense one', ({ text, denseWarnings }) => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  expect(filled(dense('4|4|1|1'), text).cellsOf(1)).toEqual([[4, 4]]);
  expect(warn).toHaveBeenCalledTimes(denseWarnings);
  expect(filled(sparse('4|4|1|1'), text).serializeToText(1)).toBe('0|0|0|');
  expect(warn).toHaveBeenCalledTimes(denseWarnings + 1);
});

test('a sparse grid is trimmed, mirrored, cut and merged by one value', () => {
  const grid = sparse('-1|0|3|110001');
  expect([grid.setValue(2, 3, 7), grid.setValue(2, 3, 7)]).toEqual([true, false]);
  // The 7 at (2, 3) stretches the text to four columns and four rows, yet shows as "0".
  expect(grid.serializeToText(1)).toBe('-1|0|4|1100001000000000');
  const texts = [grid.trim(1), grid.flip(1), ...grid.hSplit(1)].map((one) => one.serializeToText(1));
  expect(texts).toEqual(['-1|0|3|110001', '-2|0|3|011100', '-1|0|1|1', '0|0|2|1001']);

  const other = sparse('1|1|2|11');
  other.mergeGrid(grid, 1);
  // Two cells and three more share (1, 1), which makes 4; the 7 is not merged.
  expect([other.calcNums(1), other.calcNums(7)]).toEqual([4, 0]);
  const stop = vi.fn(() => true);
  grid.forEach(stop);
  expect(stop).toHaveBeenCalledOnce();
});

test('a sparse grid is dumped from the top down, and finds the cell of a point left of the origin', () => {
  const log = vi.spyOn(console, 'log').mockImplementation(() => {});
  const grid = sparse('0|0|2|110001');
  grid.debugDump(1);
  // Rows 2, 1 and 0 from the top; row 1 was skipped by the text and stays blank.
  expect(log).toHaveBeenLastCalledWith('01\n\n11');
  expect(grid.convertToGridSpace(-1, 45, 10, 20)).toEqual({ x: -1, y: 2 });
  expect(grid.convertToPixelSpace(-1, 2, 10, 20)).toEqual({ x: -10, y: 40 });
});

test('a dense grid grows from the origin and keeps its cells in their places', () => {
  const grid = new ArrayGrid<number>();
  grid.setValue(-3, -2, 0);
  // The empty bounds end at column -1 and row -1, so growth to (-3, -2) covers everything between.
  // The stored 0 is a real value, as only `undefined` means empty.
  expect(grid._calcBounds()).toEqual([-3, -1, -1, -2]);
  grid.setValue(-3, -1, 5);
  grid.resizeToGrid(sparse('1|-4|1|1'));
  expect([grid.width, grid.height, grid.getRawArray().length]).toEqual([5, 4, 20]);
  expect([grid.getValue(-3, -2), grid.getValue(-3, -1)]).toEqual([0, 5]);
  // Column 2 is one past the right edge: the index 2 * 5 + 5 = 15 is that of (-3, -1), which holds
  // 5.
  expect([grid.getValue(2, -2), grid.getValueWithoutBoundCheck(2, -2)]).toEqual([undefined, 5]);
  grid.initSizeToGrid(sparse('1|-4|2|11'));
  expect([grid._calcBounds(), grid.cellsOf(5)]).toEqual([[1, -4, 2, -4], []]);
});
