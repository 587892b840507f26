import { PanelPickerBig } from '../ui/dialogs/PanelPickerBig';
import type { PickerRow } from '../ui/dialogs/PickerBase';

export function openMenu(title: string, entries: readonly PickerRow[]): void {
  PanelPickerBig.open(title, { x: 0, y: 0 }, entries);
}

/** The callback runs when the menu has closed. */
export function entry(name: string | number, callback: () => void): PickerRow {
  return { name, callback };
}

/** The menu stays open for the next tap. */
export function staying(name: string, callback: () => void): PickerRow {
  return { name, callback, bBanClose: true };
}

/** A menu with one entry for each row of a table. */
export function pickRow<Row>(
  title: string,
  table: Readonly<Record<string, Row>>,
  nameOf: (row: Row) => string | number,
  picked: (row: Row) => void,
): void {
  openMenu(
    title,
    Object.values(table).map((row) => entry(nameOf(row), () => picked(row))),
  );
}
