/*
 * Opening arguments for the lottery panels. Two share the constant TWIN_ROUND, while the pet
 * wheel's round is asked of its manager at each showing.
 */
import { mgrPetWheel } from '../../../src/shop/lottery/pet/mgrPetWheel';
import { TWIN_ROUND } from '../../../src/shop/lottery/twins/twinWheels';
import type { Samples } from '../Samples';

export const wheelSamples: Samples = {
  PanelLottery: () => ({ param: 'SKIN' }),
  PanelPetWheelDetail: () => ({ round: mgrPetWheel.getRound() }),
  PanelShopWheelDetail: () => ({ round: TWIN_ROUND }),
  PanelWuHunLotteryRateDetail: () => ({ round: TWIN_ROUND }),
};
