/*
 * Shows the ad revenue level with its reward, ratio and the count of ads so far. The level and
 * counter come from mgrVip and the rest from the level's table row. It is filled on load and again
 * at each new day, with nothing kept between fills.
 */
import { db } from '../../config/db';
import { mgrGameTimer } from '../../core/managers/mgrGameTimer';
import { GLoader } from '../../platform/toolkit/GLoader';
import { GTextField } from '../../platform/toolkit/GTextField';
import { GProgressBar } from '../../ui/controls/GProgressBar';
import { bound, view } from '../../ui/view';
import { PopupBase } from '../../ui/views/PopupBase';
import { AD_CHANNEL, adChannelPage } from '../adChannel';
import { mgrVip } from './mgrVip';

/** Tells what an ad pays today, and when that falls. */
@view
export class PanelAdRevenue extends bound(PopupBase, 'ui://shopPhoenixRevenue/PanelAdRevenue', {
  CC_ctrlChannel: AD_CHANNEL,
  CC_labelLevel: GTextField,
  CC_labelRatio: GTextField,
  CC_labelReward: GTextField,
  CC_loaderLevel: GLoader,
  CC_loaderReward: GLoader,
  CC_progressAds: GProgressBar,
}) {
  override PANEL_NAME = 'PanelAdRevenue';

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.ctrlChannel.selectedPage = adChannelPage();
    this.fill();
    // An open panel would otherwise go on showing yesterday's figures. The node is passed along as
    // the callback's owner.
    mgrGameTimer.onEachNextDay(() => this.fill(), this.node);
  }

  private fill(): void {
    const level = mgrVip.getAdRevenueLevel();
    this.labelLevel.text = `Lv.${level}`;
    const row = db.get_from_phoenix_shop_revenue_level_db(level);
    // Without a row only the level label is new; the other children keep what they showed.
    if (!row) return;
    // The reward is a pair: the id finds the icon, the amount becomes the label.
    const [itemId, amount] = row.adReward;
    this.progressAds.max = row.canWatchAdCount;
    this.progressAds.value = mgrVip.getAdRevenueCounter();
    this.labelRatio.text = row.ratioShow;
    this.labelReward.text = `x${amount}`;
    this.loaderReward.url = db.get_from_item_db(itemId)?.smallIcon;
    this.loaderLevel.url = row.icon;
  }
}
