/*
 * Names the four price columns that a draw needs and picks the primary and secondary cost for one
 * draw or ten.
 */
import type { Row } from '../../config/tables';
import type { Cost } from '../../items/costs';

export type DrawPrices = Pick<Row<'wheel_base_config_db'>, `consume${'One' | 'Ten'}Times${'' | 'Secondary'}`>;

export function pricesOf(row: DrawPrices, bMultiple: boolean): [primary: Cost, secondary: Cost] {
  return bMultiple
    ? [row.consumeTenTimes, row.consumeTenTimesSecondary]
    : [row.consumeOneTimes, row.consumeOneTimesSecondary];
}
