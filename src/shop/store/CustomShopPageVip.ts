/*
 * Lists the FIRE_PHOENIX goods and shows above them the player's ad revenue level and the reward
 * that level brings. The level text doubles as the button to the panel about it.
 */
import { SHOP_CATEGORY } from '../../config/Const';
import { db } from '../../config/db';
import { Panels } from '../../config/Panels';
import { mgrGameTimer } from '../../core/managers/mgrGameTimer';
import { GButton } from '../../platform/toolkit/GButton';
import { GLoader } from '../../platform/toolkit/GLoader';
import { GTextField } from '../../platform/toolkit/GTextField';
import { bound, view } from '../../ui/view';
import { ViewManager } from '../../ui/views/ViewManager';
import { AD_CHANNEL, adChannelPage } from '../adChannel';
import { mgrVip } from '../vip/mgrVip';
import { ShopPageBase } from './ShopPageBase';
import type { Good } from './shopRules';

/** The phoenix shop, whose currency every ad pays a little of. */
@view
export class CustomShopPageVip extends bound(ShopPageBase, 'ui://shop/CustomShopPageVip', {
  CC_buttonAdRevenueLvl: [GButton, 'onClickAdRevenue'],
  CC_ctrlChannel: AD_CHANNEL,
  CC_labelAdReward: GTextField,
  CC_loaderAdReward: GLoader,
}) {
  protected get plan() {
    return { category: SHOP_CATEGORY.FIRE_PHOENIX };
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.ctrlChannel.selectedPage = adChannelPage();
    // The level can fall when the day turns, as from 3 to 1 in the shop tests, so an open page
    // must be filled again.
    mgrGameTimer.onEachNextDay(() => this.fillData(), this.node);
  }

  onClickAdRevenue(): void {
    ViewManager.openPanel(Panels.PanelAdRevenue);
  }

  protected override fillPurses({ mainCoinId }: Good): void {
    this.nodeCoinBar.fillData(mainCoinId, true);
    const level = mgrVip.getAdRevenueLevel();
    // A level without a row in the table shows an amount of 0 instead of failing.
    const [itemId, amount] = db.get_from_phoenix_shop_revenue_level_db(level)?.adReward ?? ['', 0];
    this.buttonAdRevenueLvl.title = `疲劳等级[color=#80ff53]Lv${level}[/color]`;
    this.labelAdReward.text = String(amount);
    this.loaderAdReward.url = db.get_from_item_db(itemId)?.smallIcon;
  }
}
