/*
 * Presents the GOLD goods on the common shop page, with a plan that asks to ignore shop syncs.
 */
import { SHOP_CATEGORY } from '../../config/Const';
import { bound, view } from '../../ui/view';
import { ShopPageBase } from './ShopPageBase';

/** No tab leads to it. */
@view
export class CustomShopPageGold extends bound(ShopPageBase, 'ui://shop/CustomShopPageGold') {
  protected get plan() {
    return { category: SHOP_CATEGORY.GOLD, bIgnoresSync: true };
  }
}
