/*
 * Offers the energy good for watching an ad. Loading reports the ad placement, fills the texts,
 * and picks the channel page; update fills the texts again, so the count left follows mgrShop. A
 * click goes through mgrShop.buyShop, and only a successful purchase closes the popup.
 */
import { db } from '../../config/db';
import { ccIsValid } from '../../platform/engine/validity';
import { GButton } from '../../platform/toolkit/GButton';
import { GTextField } from '../../platform/toolkit/GTextField';
import { GTransition } from '../../platform/toolkit/GTransition';
import { bound, view } from '../../ui/view';
import { PopupBase } from '../../ui/views/PopupBase';
import { AD_CHANNEL, adChannelPage } from '../adChannel';
import { mgrShop } from './mgrShop';

/** Energy for an ad. */
@view
export class PanelEnergy extends bound(PopupBase, 'ui://panelEnergy/PanelEnergy', {
  CC_buttonAd: [GButton, 'onClickAd'],
  CC_ctrlChannel: AD_CHANNEL,
  CC_labelAmount: GTextField,
  CC_labelLeftCount: GTextField,
  CC_transLight: GTransition,
}) {
  override PANEL_NAME = '体力界面';

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.onAdUiShow(mgrShop.getShopPriceItemId(mgrShop.ENERGY_SHOP_ID, 0));
    this.fillData();
    this.transLight.playByPackage();
    this.ctrlChannel.selectedPage = adChannelPage();
  }

  override update(): void {
    this.fillData();
  }

  fillData(): void {
    const good = db.get_from_shop_db(mgrShop.ENERGY_SHOP_ID, true);
    if (!good) return;
    this.labelAmount.text = `x${good.items[0][1]}`;
    // A good without a limit has no stock pair, so the text falls back to 不限.
    this.labelLeftCount.text = String(mgrShop.getStock(good)?.[0] ?? '不限');
  }

  onClickAd(): void {
    // The answer can come after the popup is gone, so its validity is tested before closing.
    mgrShop.buyShop(mgrShop.ENERGY_SHOP_ID, 1, (ok) => ok && ccIsValid(this) && this.close());
  }
}
