import { PAY_CURRENCY } from '../../config/Const';
import { exact } from './rounding';

/** The price to show for an amount in hundredths of a yuan. */
export function getPrice(amount: number | string, currency?: string): number {
  const price = Number(amount) / 100;
  return currency === PAY_CURRENCY.DY_DIAMOND ? exact(price * 10) : price;
}

export function getPriceIcon(currency?: string): string {
  return `ui://payCurrency/${currency === PAY_CURRENCY.DY_DIAMOND ? currency : PAY_CURRENCY.CNY}`;
}
