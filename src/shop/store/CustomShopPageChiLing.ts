/*
 * Presents the CHILING goods on the common shop page, whose plan here also carries the weekly
 * flag.
 */
import { SHOP_CATEGORY } from '../../config/Const';
import { bound, view } from '../../ui/view';
import { ShopPageBase } from './ShopPageBase';

@view
export class CustomShopPageChiLing extends bound(ShopPageBase, 'ui://shop/CustomShopPageChiLing') {
  protected get plan() {
    return { category: SHOP_CATEGORY.CHILING, bWeekly: true };
  }
}
