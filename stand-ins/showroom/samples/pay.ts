/*
 * Sample input for the payment views, which first writes the needed state into the shop managers.
 */
import { db } from '../../../src/config/db';
import { mgrPayCurrency } from '../../../src/shop/pay/mgrPayCurrency';
import { mgrPayShop } from '../../../src/shop/pay/mgrPayShop';
import type { Samples } from '../Samples';

/** A sample cannot wait for the host's prices. */
function withPrices() {
  // Builds one entry per row of the currency table, keyed by its id, with the price turned into a
  // string.
  for (const { id, name, price } of Object.values(db.get_pay_currency_db()))
    mgrPayCurrency.payInfo[id] = { proName: name, price: String(price), payCode: id, currency: 'CNY' };
  return {};
}

export const paySamples: Samples = {
  PanelPay: withPrices,
  PanelPayCurrency: withPrices,
  // Both fields are put back to 0 before the panel opens, whatever the account held.
  PanelFirstChargeGift() {
    Object.assign(mgrPayShop, { firstChargeGiftBuyTime: 0, firstChargeGiftObtainDays: 0 });
    return {};
  },
  CustomPayCardDailyReward: (widget) => widget.fillData('1', 60),
};
