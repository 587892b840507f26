/*
 * Wraps the shared fund view in a dialog with a close button, whose handler is inherited. Unlike
 * the pay page, it passes showFund no callback.
 */
import { GButton } from '../../platform/toolkit/GButton';
import { bound, view } from '../../ui/view';
import { CustomPanelBase } from '../../ui/views/CustomPanelBase';
import { FUND_CHILDREN, showFund } from './fundPage';

/** The growth fund as a dialog, which nothing opens. */
@view
export class PanelGrowthFund extends bound(CustomPanelBase, 'ui://growthFund/PanelGrowthFund', {
  ...FUND_CHILDREN,
  CC_buttonClose: [GButton, 'onClickClose'],
}) {
  override PANEL_NAME = 'PanelGrowthFund';

  override isHideAllBottomPanel(): boolean {
    return true;
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    showFund(this);
  }
}
