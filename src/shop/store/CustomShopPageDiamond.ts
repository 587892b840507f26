/*
 * Presents the DIAMOND goods on the common shop page, with no further options in its plan.
 */
import { SHOP_CATEGORY } from '../../config/Const';
import { bound, view } from '../../ui/view';
import { ShopPageBase } from './ShopPageBase';

@view
export class CustomShopPageDiamond extends bound(ShopPageBase, 'ui://shop/CustomShopPageDiamond') {
  protected get plan() {
    return { category: SHOP_CATEGORY.DIAMOND };
  }
}
