/*
 * Fills the header of a daily shop page with the icon of the COIN item and the amount the player
 * holds. Both are read afresh on each fillData, so the caller must call it again after the balance
 * changes.
 */
import { ITEM_ID } from '../../../config/Const';
import { db } from '../../../config/db';
import { formatSigal2Chinese } from '../../../core/helpers/numbers';
import { heldAmountOf } from '../../../items/heldAmount';
import { GLoader } from '../../../platform/toolkit/GLoader';
import { GTextField } from '../../../platform/toolkit/GTextField';
import { bound, listOf, view } from '../../../ui/view';
import { CustomComponentBase } from '../../../ui/views/CustomComponentBase';
import { CustomShopItem } from '../CustomShopItem';

/** No screen shows it, and no good is of its category. */
@view
export class CustomShopPageDaily extends bound(CustomComponentBase, 'ui://shop/CustomShopPageDaily', {
  CC_labelCoin: GTextField,
  CC_listShops: listOf(() => CustomShopItem),
  CC_loaderCoin: GLoader,
}) {
  @CustomComponentBase.requireResourceLoaded
  fillData(): void {
    // A coin without a table row leaves the url undefined instead of throwing.
    this.loaderCoin.url = db.get_from_item_db(ITEM_ID.COIN)?.icon;
    this.labelCoin.text = formatSigal2Chinese(heldAmountOf(ITEM_ID.COIN));
  }
}
