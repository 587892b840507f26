import { ITEM_ID } from '../config/Const';
import { formatSigal2Chinese } from '../core/helpers/numbers';
import { GTextField } from '../platform/toolkit/GTextField';
import { bound, view } from '../ui/view';
import { CustomComponentBase } from '../ui/views/CustomComponentBase';
import { mgrItems } from './mgrItems';

/** The player's coins. The screens show a `CustomCoinBar`, and no layout holds this one. */
@view
export class CustomGoldBar extends bound(CustomComponentBase, 'ui://base/CustomGoldBar', {
  CC_labelAmount: GTextField,
}) {
  override update(): void {
    this.labelAmount.text = formatSigal2Chinese(mgrItems.getItemAmount(ITEM_ID.COIN));
  }
}
