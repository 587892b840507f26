import type { GList } from '../platform/toolkit/GList';

/** How many columns so many items get; more items fill lines of four. */
const COLUMNS = [1, 1, 2, 3, 2, 3, 3];
const MOST_COLUMNS = 4;
const LARGEST = 1.6;
/** At this scale the next line peeks out, which tells that the list scrolls. */
const CROWDED = 0.92;

/** A list of item cells in a room of its own: few are large and lie in the middle, many fill it and scroll. */
export function fitItems(list: GList): void {
  const { parent: room, numItems, columnGap, lineGap } = list;
  const cell = list.rowOf(0)?.width;
  if (!room || !cell) return;
  const columns = COLUMNS[numItems] ?? MOST_COLUMNS;
  const lines = Math.ceil(numItems / columns);
  const width = columns * (cell + columnGap) - columnGap;
  const height = lines * (cell + lineGap) - lineGap;
  const scale = height > room.height ? CROWDED : Math.min(LARGEST, room.width / width, room.height / height);
  const shownHeight = Math.min(height, room.height / scale);
  list.setScale(scale, scale);
  list.setSize(width, shownHeight);
  list.setPosition((room.width - width * scale) / 2, (room.height - shownHeight * scale) / 2);
}
