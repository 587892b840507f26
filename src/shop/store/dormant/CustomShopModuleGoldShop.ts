import { MESSAGE } from '../../../core/bus/MESSAGE';
import { MsgHandler } from '../../../core/bus/MsgHandler';
import { GButton } from '../../../platform/toolkit/GButton';
import { GTextField } from '../../../platform/toolkit/GTextField';
import { bound, listOf, view } from '../../../ui/view';
import { CustomComponentBase } from '../../../ui/views/CustomComponentBase';
import { CustomShopItem } from '../CustomShopItem';

/** No screen shows it. The game has neither its goods nor its currency, so only the way back works. */
@view
export class CustomShopModuleGoldShop extends bound(
  CustomComponentBase,
  'ui://shop/CustomShopModuleGoldShop',
  {
    CC_buttonBack: [GButton, 'onClickBack'],
    CC_labelCoin: GTextField,
    CC_listShops: listOf(() => CustomShopItem),
  },
) {
  onClickBack(): void {
    MsgHandler.sendMsg(MESSAGE.SHOP_TO_MERCHANT);
  }
}
