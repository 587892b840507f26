/*
 * Gives the main shop's pages their common body: a goods list, a purse, and a countdown to the
 * next reset. A subclass supplies the plan, from which the GoodsList is built on loading. After
 * that, fillData refills the goods, and update renews the countdown and the list.
 */
import type { SHOP_CATEGORY } from '../../config/Const';
import { formatTime } from '../../core/helpers/timeTexts';
import { mgrGameTimer } from '../../core/managers/mgrGameTimer';
import { CustomCoinBar } from '../../items/CustomCoinBar';
import { GRichTextField } from '../../ui/controls/GRichTextField';
import { listOf, own, withChildren } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';
import { CustomShopItem } from './CustomShopItem';
import { GoodsList } from './GoodsList';
import type { Good } from './shopRules';

/** A page of the main shop that lists the goods of one category. */
export abstract class ShopPageBase extends withChildren(CustomComponentBase, {
  CC_labelTime: GRichTextField,
  CC_listShops: listOf(() => CustomShopItem),
  CC_nodeCoinBar: own(() => CustomCoinBar),
}) {
  private goods: GoodsList | undefined;

  /**
   * Read on loading and again on each update, so it should stay cheap and constant.
   */
  protected abstract get plan(): { category: SHOP_CATEGORY; bWeekly?: boolean; bIgnoresSync?: boolean };

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.goods = new GoodsList(this, this.listShops, {
      ...this.plan,
      bHidesTaken: true,
      // Goes through the method, so a subclass can override fillPurses to show other purses.
      onFill: (first) => this.fillPurses(first),
    });
  }

  @CustomComponentBase.requireResourceLoaded
  fillData(): void {
    this.goods?.fill();
  }

  override update(): void {
    const now = mgrGameTimer.getRealWorldTime();
    // Weekly pages count down to the weekly reset, the others to the daily one.
    const reset = this.plan.bWeekly
      ? mgrGameTimer.getWeeklyResetTime(now)
      : mgrGameTimer.getDailyResetTime(now);
    this.labelTime.text = formatTime(reset - now, '刷新时间：[color=#76e3b8]%H:%M:%S[/color]');
    this.goods?.update();
  }

  protected fillPurses({ mainCoinId }: Good): void {
    this.nodeCoinBar.fillData(mainCoinId);
  }
}
