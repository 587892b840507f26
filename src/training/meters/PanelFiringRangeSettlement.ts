/*
 * Shows the outcome of a damage test: rate, total and duration. The figures come from the panel's
 * context and are written once, when the resources have loaded, so the result has to be complete
 * before the panel is opened.
 */
import { formatSigal2Chinese } from '../../core/helpers/numbers';
import { GButton } from '../../platform/toolkit/GButton';
import { GTextField } from '../../platform/toolkit/GTextField';
import { bound, view } from '../../ui/view';
import { CustomPanelBase } from '../../ui/views/CustomPanelBase';
import type { DamageTestResult } from './CustomPlayerFiringRangeInfo';

declare module '../../ui/view' {
  interface Contexts {
    PanelFiringRangeSettlement: DamageTestResult;
  }
}

@view
export class PanelFiringRangeSettlement extends bound(
  CustomPanelBase,
  'ui://gameSettlement/PanelFiringRangeSettlement',
  {
    CC_labelDamageSecond: GTextField,
    CC_labelDamageTotal: GTextField,
    CC_labelTime: GTextField,
    CC_buttonOk: [GButton, 'onClickClose'],
  },
) {
  override useOpenTween(): boolean {
    return true;
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    const { damagePerSecond, damageTotal, passTime } = this.context;
    this.labelDamageSecond.text = formatSigal2Chinese(damagePerSecond);
    this.labelDamageTotal.text = formatSigal2Chinese(damageTotal);
    // Whole seconds only, so 60.02 reads as 60. The rate was worked out from the unrounded time,
    // and dividing the total by the seconds shown can give a slightly different number.
    this.labelTime.text = `${Math.floor(passTime)}秒`;
  }
}
