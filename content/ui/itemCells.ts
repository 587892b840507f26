import type { ChildForm } from '../../src/platform/toolkit/PackageForm';
import { text } from './placed';
import { COLOR } from './skin';

/** Side of every item cell. */
export const CELL = 128;

/** Light and deep, from quality 1 up. */
export const QUALITY_COLORS: readonly (readonly [light: string, deep: string])[] = [
  ['#b4bec8', '#464c5c'],
  ['#8fe08a', '#28603c'],
  ['#7fc4ff', '#24508f'],
  ['#d59bff', '#582c8f'],
  ['#ffd26e', '#98581a'],
  ['#ff9d66', '#9a3418'],
  ['#ff6b7e', '#7e1630'],
  ['#fff0b0', '#8a3f7e'],
  ['#b8fff2', '#17707c'],
];

/** Fills the cell, but for a margin. */
export const cellLoader = (name: string, margin = 0, more: Partial<ChildForm> = {}): ChildForm => ({
  name,
  kind: 'loader',
  box: [margin, margin, CELL - 2 * margin, CELL - 2 * margin],
  touchable: false,
  ...more,
});

/** The amount in a cell's corner, which may hold colours. A long one reaches out to the left rather than break. */
export const cellAmount = (name: string): ChildForm =>
  cellText(name, [-82, 88, 200, 34], {
    kind: 'richtext',
    auto: 'none',
    valign: 'middle',
    align: 'right',
    fontSize: 24,
    touchable: false,
  });

/** Can be read on every icon and frame. */
export const cellText = (
  name: string,
  box: NonNullable<ChildForm['box']>,
  more: Partial<ChildForm> = {},
): ChildForm =>
  text(name, '', box, { fontSize: 26, bold: true, color: '#ffffff', outline: [COLOR.ink, 3], ...more });
