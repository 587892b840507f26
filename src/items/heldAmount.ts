import { ITEM_ID } from '../config/Const';
import { mgrPayCurrency } from '../shop/pay/mgrPayCurrency';
import { mgrItems } from './mgrItems';

/** Counts the pay currency too, which is not in the item store. */
export function heldAmountOf(itemId: string): number {
  return itemId === ITEM_ID.PAY_CURRENCY ? mgrPayCurrency.getCurrencyCount() : mgrItems.getItemAmount(itemId);
}
