/*
 * Shows the world boss shop as a popup, leaving the goods list to a GoodsList built once the
 * resources are loaded. Each fill reports back through onFill, which puts the icon and the held
 * amount of the good's main coin in the header. Until the GoodsList exists, update and fillData do
 * nothing.
 */
import { SHOP_CATEGORY } from '../../config/Const';
import { db } from '../../config/db';
import { formatSigal2Chinese } from '../../core/helpers/numbers';
import { heldAmountOf } from '../../items/heldAmount';
import { GLoader } from '../../platform/toolkit/GLoader';
import { GTextField } from '../../platform/toolkit/GTextField';
import { bound, listOf, view } from '../../ui/view';
import { PopupBase } from '../../ui/views/PopupBase';
import { CustomShopItem } from './CustomShopItem';
import { GoodsList } from './GoodsList';

/** The goods for what the world boss pays. */
@view
export class PanelDreamShop extends bound(PopupBase, 'ui://worldBossShop/PanelDreamShop', {
  CC_labelCoin: GTextField,
  CC_listShops: listOf(() => CustomShopItem),
  CC_loaderCoin: GLoader,
}) {
  override PANEL_NAME = 'PanelDreamShop';
  private goods: GoodsList | undefined;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.goods = new GoodsList(this, this.listShops, {
      category: SHOP_CATEGORY.WORLD_BOSS,
      onFill: ({ mainCoinId }) => {
        this.loaderCoin.url = db.get_from_item_db(mainCoinId)?.icon;
        this.labelCoin.text = formatSigal2Chinese(heldAmountOf(mainCoinId));
      },
    });
    // Comes after the GoodsList is built; before that, the optional call in fillData would skip
    // the first fill.
    this.fillData();
  }

  override update(): void {
    this.goods?.update();
  }

  fillData(): void {
    this.goods?.fill();
  }
}
