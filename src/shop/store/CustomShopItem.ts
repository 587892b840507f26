/*
 * Shows one good of a shop list and starts its purchase. `fillData` looks the good up, sets stock,
 * state and item, and lets `showBuyType` choose the button; `update` then swaps that button for a
 * countdown while the good cools down. Ad and free buttons buy one at once, whereas the coin
 * button first checks the purse and may open the dialog. After an answer the row refills itself
 * from the shop's data.
 */
import { db } from '../../config/db';
import { Panels } from '../../config/Panels';
import { formatTime } from '../../core/helpers/timeTexts';
import { CustomItem } from '../../items/CustomItem';
import { canAfford } from '../../items/costs';
import { mgrAccount } from '../../login/mgrAccount';
import { AdManager } from '../../net/AdManager';
import { ccIsValid } from '../../platform/engine/validity';
import { GButton } from '../../platform/toolkit/GButton';
import { GTextField } from '../../platform/toolkit/GTextField';
import { ownRole } from '../../role/ownRole';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { bound, FLAG, own, pages, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';
import { ViewManager } from '../../ui/views/ViewManager';
import { AD_CHANNEL, adChannelPage } from '../adChannel';
import { SALE, showSale } from './goodLooks';
import { mgrShop } from './mgrShop';
import { type Good, SHOP_COST_TYPE } from './shopRules';

/**
 * A refresh type not listed here gets no prefix, just the numbers.
 */
const STOCK_PREFIXES: Readonly<Record<string, string | undefined>> = {
  DAY: '限购:',
  WEEK: '本周剩余:',
  MONTH: '本月剩余:',
  SEASON: '赛季剩余:',
};

/** One good, with the button that fits its price. */
@view
export class CustomShopItem extends bound(CustomComponentBase, 'ui://customShopItem/CustomShopItem', {
  CC_buttonAd: [GButton, 'onClickButtonAd'],
  CC_buttonBuy: [GButton, 'onClickButtonBuy'],
  CC_buttonBuyFree: [GButton, 'onClickButtonBuyFree'],
  CC_buyTypeCtrl: pages('free', 'coin', 'ad', 'cding'),
  CC_channel: AD_CHANNEL,
  CC_ctrlBCostEnough: FLAG,
  CC_ctrlSale: SALE,
  CC_labelCding: GTextField,
  CC_labelLeft: GTextField,
  CC_labelName: GTextField,
  CC_labelSale: GTextField,
  CC_labelUnlockCondition: GTextField,
  CC_nodeItem: own(() => CustomItem),
  CC_stateCtrl: pages('soldOut', 'unlock', 'lock'),
}) {
  private good: Good | null = null;

  get shopId(): string | undefined {
    return this.good?.id;
  }

  @CustomComponentBase.requireResourceLoaded
  fillData(shopId: string): void {
    const good = db.get_from_shop_db(shopId);
    // Stored even when the lookup fails: the row then keeps its old looks, but its buttons do
    // nothing.
    this.good = good;
    if (!good) return;
    const state = ownRole.holds(good.unlockCondition) ? 'unlock' : 'lock';
    // Sold out wins over locked, so the unlock condition decides only while there is stock.
    this.stateCtrl.selectedPage = mgrShop.isShopSaleOut(shopId) ? 'soldOut' : state;
    this.labelUnlockCondition.text = good.unlockConditionDesc;
    this.labelName.text = good.name;
    // A daily good with stock [3, 4] reads `限购:3/4`; one without a limit reads `不限`.
    this.labelLeft.text =
      (STOCK_PREFIXES[good.refreshType] ?? '') + (mgrShop.getStock(good)?.join('/') ?? '不限');
    showSale(this, good);
    const [itemId, amount] = good.items[0] ?? [];
    const fOnClick = () => ViewManager.openPanel(Panels.PanelItemDetail, { itemId });
    if (itemId) this.nodeItem.fillData({ itemId, amount, fOnClick });

    const price = mgrShop.getNextPrice(shopId);
    const buyType = this.showBuyType(good);
    if (buyType === 'ad' && !mgrAccount.isNoAd()) AdManager.onAdUiShow(price[0]);
    if (buyType === 'coin') {
      this.buttonBuy.icon = db.get_from_item_db(price[0])?.smallIcon;
      this.ctrlBCostEnough.selectedPage = canAfford(price) ? 'true' : 'false';
    }
    mgrTip.addRedPoint(this.buttonBuyFree, 1);
    // Run at once so that a good still cooling down shows its countdown straight away, not the
    // button chosen above.
    this.update();
  }

  override update(): void {
    const { good } = this;
    // Goods without a cooldown stop here, as `fillData` has already chosen their button.
    if (!good || good.buyGap <= 0) return;
    const leftS = mgrShop.getLeftBuyGap(good.id);
    if (leftS > 0) {
      this.buyTypeCtrl.selectedPage = 'cding';
      // 299 seconds left read `04:59`. Once nothing is left, the branch below brings the button
      // back.
      this.labelCding.text = formatTime(leftS, '%M:%S');
    } else this.showBuyType(good);
  }

  buyShop(): void {
    if (!this.good) return;
    // By then the list may have given the row another good.
    mgrShop.buyShop(this.good.id, 1, () => ccIsValid(this) && this.good && this.fillData(this.good.id));
  }

  onClickButtonAd(): void {
    this.buyShop();
  }

  onClickButtonBuyFree(): void {
    this.buyShop();
  }

  onClickButtonBuy(): void {
    const { good } = this;
    if (!good) return;
    // The purse is checked first, so a player who cannot pay gets the good's own tip and no
    // dialog. A changing price skips the dialog, which multiplies one price by the number bought.
    if (!canAfford(mgrShop.getNextPrice(good.id))) mgrTip.showMsgTip(good.costTip);
    else if (mgrShop.isPriceChange(good.id)) this.buyShop();
    else ViewManager.openPanel(Panels.PanelBuyShopItem, { shopId: good.id });
  }

  private showBuyType({ id, costType }: Good): 'free' | 'coin' | 'ad' {
    const [, price] = mgrShop.getNextPrice(id);
    const paid = costType === SHOP_COST_TYPE.AD ? 'ad' : 'coin';
    // A price of zero makes the good free even if it is normally paid for with ads.
    const buyType = price === 0 ? 'free' : paid;
    this.buyTypeCtrl.selectedPage = buyType;
    if (buyType === 'coin') this.buttonBuy.title = String(price);
    if (buyType === 'ad') {
      const single = mgrAccount.isNoAd() ? '1' : '免费';
      this.channel.selectedPage = adChannelPage();
      // For an ad good the price is the number of ads: at 2 with one watched the button reads
      // `1/2`, and at 1 it shows a fixed text. A good without shop data yet counts as 0 watched.
      this.buttonAd.title = price === 1 ? single : `${mgrShop.getShopData(id)?.adWatchCount ?? 0}/${price}`;
    }
    return buyType;
  }
}
