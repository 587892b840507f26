import { exact } from '../../core/helpers/rounding';
import type { GController } from '../../platform/toolkit/GController';
import type { GTextField } from '../../platform/toolkit/GTextField';
import { pages } from '../../ui/view';
import type { Good } from './shopRules';

export const SALE = pages('sale', 'none');

/** Shows the sale's tag and no more: the table's prices are the reduced ones. */
export function showSale(
  row: { ctrlSale: GController<'sale' | 'none'>; labelSale: GTextField },
  { discount }: Good,
): void {
  row.ctrlSale.selectedPage = discount > 0 ? 'sale' : 'none';
  row.labelSale.text = `${exact(10 * discount)}折`;
}
