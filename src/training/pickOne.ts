import { PanelPickerBig } from '../ui/dialogs/PanelPickerBig';

/** The picker has closed when `picked` runs, so that may open the next one. */
export function pickOne<T>(
  title: string,
  options: readonly T[],
  picked: (option: T) => void,
  nameOf: (option: T) => string = String,
): void {
  const rows = options.map((option) => ({ name: nameOf(option), callback: () => picked(option) }));
  PanelPickerBig.open(title, undefined, rows);
}
