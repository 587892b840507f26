import { SHOP_CATEGORY } from '../../config/Const';
import { CustomCoinBar } from '../../items/CustomCoinBar';
import { bound, own, view } from '../../ui/view';
import { ShopPageBase } from './ShopPageBase';
import type { Good } from './shopRules';

@view
export class CustomShopPageDivineBelssing extends bound(
  ShopPageBase,
  'ui://shop/CustomShopPageDivineBelssing',
  {
    CC_nodeCoinBar2: own(() => CustomCoinBar),
  },
) {
  protected get plan() {
    return { category: SHOP_CATEGORY.DIVINE_BLESSING };
  }

  /** Shows what the player holds of the page's good, and of the coin that pays for it. */
  protected override fillPurses({ items, mainCoinId }: Good): void {
    this.nodeCoinBar.fillData(items[0][0]);
    this.nodeCoinBar2.fillData(mainCoinId);
  }
}
