/*
 * Binds the shared cumulative-reward cell to the miracle wheel's widgets and to `mgrWheel`;
 * filling and claim marks are inherited.
 */
import { GLoader } from '../../../platform/toolkit/GLoader';
import { GTextField } from '../../../platform/toolkit/GTextField';
import { bound, pages, view } from '../../../ui/view';
import { AddRewardCellBase, type AddRewardParts } from './AddRewardCellBase';
import { mgrWheel } from './mgrWheel';

@view
export class CustomShopWheel2 extends bound(AddRewardCellBase, 'ui://wheel/CustomShopWheel2', {
  CC_ctrlBTaked: pages(2),
  CC_labelCount: GTextField,
  CC_labelTarget: GTextField,
  CC_loader: GLoader,
}) {
  /**
   * Built anew on every read, so it holds the widgets as they are at that moment.
   */
  protected get parts(): AddRewardParts {
    return {
      manager: mgrWheel,
      icon: this.loader,
      count: this.labelCount,
      need: this.labelTarget,
      taken: this.ctrlBTaked,
    };
  }
}
