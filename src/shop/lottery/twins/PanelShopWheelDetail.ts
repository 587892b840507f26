/*
 * Lists the miracle wheel's prize rates for the round that its opener passes in.
 */
import { bound, listOf, view } from '../../../ui/view';
import { RateDialogBase } from '../rates/RateDialogBase';
import { CustomShopWheelDetail } from './CustomShopWheelDetail';
import { showTwinRates } from './twinRates';
import { MIRACLE_WHEEL } from './twinWheels';

/**
 * Types the argument of `openPanel` for this panel, so the round can't be left out.
 */
declare module '../../../ui/view' {
  interface Contexts {
    PanelShopWheelDetail: { round: number };
  }
}

@view
export class PanelShopWheelDetail extends bound(RateDialogBase, 'ui://wheel/PanelShopWheelDetail', {
  CC_list: listOf(() => CustomShopWheelDetail),
}) {
  override PANEL_NAME = '奇迹转盘';

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    // Needs the list bound, so it follows the base class's own loading step.
    showTwinRates(this, MIRACLE_WHEEL, this.context.round);
  }
}
