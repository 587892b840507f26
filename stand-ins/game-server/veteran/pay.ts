import { DAY_S } from '../../../src/core/helpers/calendar';
import { MONTH_DAYS } from '../../../src/shop/pay/payRules';
import type { Start } from '../Commands';

/** A month card that waits to be claimed, and enough spent for the first milestones. */
export const payVeteran: Start = (call) => {
  call.record('mgrPayShop', {
    monthCardOpenTime: call.nowS - 7 * DAY_S,
    monthCardDuration: MONTH_DAYS,
    // Until tomorrow the first-charge gift has no reason to pop up.
    firstChargeGiftBuyTime: call.nowS,
    firstChargeGiftObtainDays: 1,
    lastFirstChargeGiftObtainTime: call.nowS,
  });
  call.record('mgrCurrencyCost', { historyCurrencyCost: { spent: 1280 } });
  call.accountRecord('mgrRechargeRecord', { totalRechargeAmount_1: { pay_currency_3: 68 } });
};
