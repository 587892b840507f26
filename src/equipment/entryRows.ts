import { entryValueText, game_getAttributeName } from '../config/attributes';
import { db } from '../config/db';
import { GList } from '../platform/toolkit/GList';
import type { GLoader } from '../platform/toolkit/GLoader';
import type { GObject } from '../platform/toolkit/GObject';
import { entryValueOn } from './equipmentAttributes';
import { entryRowOf } from './forgeRules';

/** Flashes up on what has just changed. */
export const FLASH_EFFECT = '2d/animNode/prefab/517_ui_ct_sx';

export interface EntryRow {
  marker: GLoader;
  name: { text: string };
  value: { text: string };
}

/** Shows an entry as it counts on a piece of this kind. One that the tables lack leaves the row empty and answers false. */
export function showEntry(
  { marker, name, value }: EntryRow,
  { entryId, itemId }: { entryId: string | null | undefined; itemId: string },
  write: (attributeId: string, value: number) => string = entryValueText,
): boolean {
  const entry = entryRowOf(entryId);
  const title =
    entry && db.get_from_equipment_quality_db(entry.quality) && game_getAttributeName(entry.attribute);
  marker.url = title && db.get_from_universal_quality_db(entry.quality)?.qualityEntryPre;
  name.text = title || '';
  value.text = title ? write(entry.attribute, entryValueOn(itemId, entry)) : '';
  return !!title;
}

/** The rows of entries stand in lists of several widths. */
export function takeListWidth(row: GObject): void {
  if (row.parent instanceof GList) row.width = row.parent.width;
}

/** Fills a group's list and makes the group as high as its rows, with the same margin below as above. */
export function stackRows<Row, T>(
  group: GObject & { list: GList<Row> },
  items: readonly T[],
  render: (row: Row, item: T, index: number) => void,
): void {
  const { list } = group;
  list.fill(items, render);
  list.resizeToFit();
  group.height = list.height + 2 * list.y;
}
