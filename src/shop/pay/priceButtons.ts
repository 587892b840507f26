import { ITEM_ID } from '../../config/Const';
import { db } from '../../config/db';
import { getPrice, getPriceIcon } from '../../core/helpers/prices';
import type { GButton } from '../../platform/toolkit/GButton';
import { mgrPayCurrency } from './mgrPayCurrency';

// A button that shows a price has an icon: `button(name, '购买', { icon: '' })` in its layout.

type PriceButton = Pick<GButton, 'title' | 'icon'>;

export function currencyIcon(): string {
  return db.get_from_item_db(ITEM_ID.PAY_CURRENCY)?.smallIcon ?? '';
}

export function showCurrencyPrice(button: PriceButton, price: number | string): void {
  button.title = String(price);
  button.icon = currencyIcon();
}

/** The button stays as it is while the host has not told the product's price. */
export function showMoneyPrice(button: PriceButton, payId: string): void {
  const entry = mgrPayCurrency.payInfo[payId];
  if (!entry) return;
  button.title = String(getPrice(entry.price, entry.currency));
  button.icon = getPriceIcon(entry.currency);
}
