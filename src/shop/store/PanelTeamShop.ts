/*
 * Shows the team shop as a popup, with a GoodsList filling the rows and a coin bar showing the
 * GOD_DEMON item. The GoodsList is created on loading, before the first fill; update and fillData
 * only pass calls on to it.
 */
import { ITEM_ID, SHOP_CATEGORY } from '../../config/Const';
import { CustomCoinBar } from '../../items/CustomCoinBar';
import { bound, listOf, own, view } from '../../ui/view';
import { PopupBase } from '../../ui/views/PopupBase';
import { CustomTeamShopItem } from './CustomTeamShopItem';
import { GoodsList } from './GoodsList';

/** The goods for what the team tower pays. */
@view
export class PanelTeamShop extends bound(PopupBase, 'ui://teamStage/PanelTeamShop', {
  CC_listShopItem: listOf(() => CustomTeamShopItem),
  CC_nodeCoinBar: own(() => CustomCoinBar),
}) {
  override PANEL_NAME = '神魔商店';
  private goods: GoodsList | undefined;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.goods = new GoodsList(this, this.listShopItem, {
      category: SHOP_CATEGORY.GOD_DEMON,
      // Refilled with the goods, so the balance is read again on each fill.
      onFill: () => this.nodeCoinBar.fillData(ITEM_ID.GOD_DEMON),
    });
    this.fillData();
  }

  override update(): void {
    this.goods?.update();
  }

  fillData(): void {
    this.goods?.fill();
  }
}
