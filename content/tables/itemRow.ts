import type { Row } from '../../src/config/tables';

type Item = Partial<Row<'item_db'>>;

/** A row of `item_db`. */
export const item = (
  name: string,
  category: Item['category'],
  quality: number,
  icon: string,
  desc: string,
): Item => ({
  name,
  category,
  quality,
  desc,
  icon: `2d/icon/item/${icon}`,
  smallIcon: `2d/icon/item/${icon}`,
});

/** A row of a `stage_loot_…` list: with this chance a boss leaves the item. A list's rows differ in `dropIndex`. */
export const loot = (
  itemId: string,
  dropProbability: number,
  { amounts: [least, most] = [1, 1], ...more }: Partial<Row<'drop_db'>> & { amounts?: [number, number] } = {},
): Partial<Row<'drop_db'>> => ({
  type: 'NORMAL',
  dropProbability,
  dropAmount: 1,
  noneRepeatMode: 'N',
  dropItems: [[itemId, least, most, 1]],
  ...more,
});
