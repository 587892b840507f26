import { GLoader } from '../../../platform/toolkit/GLoader';
import { GTextField } from '../../../platform/toolkit/GTextField';
import { bound, listOf, view } from '../../../ui/view';
import { CustomComponentBase } from '../../../ui/views/CustomComponentBase';
import { CustomShopItem } from '../CustomShopItem';

/** No screen shows it. */
@view
export class CustomShopPvpPage extends bound(CustomComponentBase, 'ui://shop/CustomShopPvpPage', {
  CC_labelCoin: GTextField,
  CC_listShops: listOf(() => CustomShopItem),
  CC_loaderCoin: GLoader,
}) {}
