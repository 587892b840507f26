/*
 * Lists the martial-soul wheel's prize rates for the round that its opener passes in.
 */
import { bound, listOf, view } from '../../../ui/view';
import { RateDialogBase } from '../rates/RateDialogBase';
import { CustomWuHunRateDetail } from './CustomWuHunRateDetail';
import { showTwinRates } from './twinRates';
import { SOUL_WHEEL } from './twinWheels';

/**
 * Types the argument of `openPanel` for this panel, so a caller has to give the round.
 */
declare module '../../../ui/view' {
  interface Contexts {
    PanelWuHunLotteryRateDetail: { round: number };
  }
}

@view
export class PanelWuHunLotteryRateDetail extends bound(
  RateDialogBase,
  'ui://wuHunLottery/PanelWuHunLotteryRateDetail',
  {
    CC_list: listOf(() => CustomWuHunRateDetail),
  },
) {
  override PANEL_NAME = '武魂现世概率';

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    // Needs the list bound, so it follows the base class's own loading step.
    showTwinRates(this, SOUL_WHEEL, this.context.round);
  }
}
