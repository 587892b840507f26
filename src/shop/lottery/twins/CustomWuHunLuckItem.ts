/*
 * Binds the shared cumulative-reward cell to the martial-soul wheel's widgets and to
 * `mgrWuHunLottery`; the base class does the filling and the claim marks.
 */
import { GLoader } from '../../../platform/toolkit/GLoader';
import { GTextField } from '../../../platform/toolkit/GTextField';
import { bound, pages, view } from '../../../ui/view';
import { AddRewardCellBase, type AddRewardParts } from './AddRewardCellBase';
import { mgrWuHunLottery } from './mgrWuHunLottery';

@view
export class CustomWuHunLuckItem extends bound(AddRewardCellBase, 'ui://wuHunLottery/CustomWuHunLuckItem', {
  CC_ctrlBGet: pages(2),
  CC_labelItemNum: GTextField,
  CC_labelLuckNum: GTextField,
  CC_loaderIcon: GLoader,
}) {
  /**
   * Built anew on every read, so it holds the widgets as they are at that moment.
   */
  protected get parts(): AddRewardParts {
    return {
      manager: mgrWuHunLottery,
      icon: this.loaderIcon,
      count: this.labelItemNum,
      need: this.labelLuckNum,
      taken: this.ctrlBGet,
    };
  }
}
