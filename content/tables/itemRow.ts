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
