import { newBoxData } from '../../../src/shop/boxes/boxRules';
import type { Start } from '../Commands';

/** He is many ads away from the next VIP level, and has one level's gift behind him. */
export const vipVeteran: Start = (call) => {
  call.accountRecord('mgrVip', {
    bUnlocked: true,
    vipLevel: 3,
    adCount: 8,
    giftStates: { 1: { adCount: 1, bObtained: true } },
  });
};

export const boxVeteran: Start = (call) => {
  call.record('mgrBoxLottery', {
    lotteryDatas: { GEMSTONE: { ...newBoxData(), level: 2, exp: 35 }, RUNE: { ...newBoxData(), exp: 8 } },
  });
};
