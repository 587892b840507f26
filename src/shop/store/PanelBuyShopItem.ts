/*
 * Lets the player choose a number of one good and buys that many at once. `buyNum` is the one
 * source for labels, slider and purchase: buttons and slider change it, and `showSliderInfo`
 * brings it back into range before it is shown. The range comes from `getCanBuyAmount`, which
 * weighs the purse against the remaining stock.
 */
import type { ITEM_CATEGORY } from '../../config/Const';
import { db } from '../../config/db';
import { MESSAGE } from '../../core/bus/MESSAGE';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { formatSigal2Chinese } from '../../core/helpers/numbers';
import { clamp } from '../../core/helpers/values';
import { CustomItem } from '../../items/CustomItem';
import { heldAmountOf } from '../../items/heldAmount';
import { ccIsValid } from '../../platform/engine/validity';
import { GButton } from '../../platform/toolkit/GButton';
import { GLoader } from '../../platform/toolkit/GLoader';
import { GSlider } from '../../platform/toolkit/GSlider';
import { GTextField } from '../../platform/toolkit/GTextField';
import { UI_EVENT } from '../../platform/toolkit/uiEvents';
import { GRichTextField } from '../../ui/controls/GRichTextField';
import { bound, own, view } from '../../ui/view';
import { PopupBase } from '../../ui/views/PopupBase';
import { mgrShop } from './mgrShop';

/**
 * Adds this panel's context to the shared interface, so that `shopId` is typed for `this.context`.
 */
declare module '../../ui/view' {
  interface Contexts {
    PanelBuyShopItem: { shopId: string };
  }
}

const KINDS: Partial<Record<ITEM_CATEGORY, string>> = {
  COIN: '货币',
  EQUIPMENT: '装备',
  MATERIALS: '材料',
  GEMSTONE: '宝石',
};

/** Asks how many to buy of a good whose price never changes. */
@view
export class PanelBuyShopItem extends bound(PopupBase, 'ui://customShopItem/PanelBuyShopItem', {
  CC_buttonAdd: [GButton, 'onClickButtonAdd'],
  CC_buttonBuy: [GButton, 'onClickButtonBuy'],
  CC_buttonSub: [GButton, 'onClickButtonSub'],
  CC_labelBuyNum: GTextField,
  CC_labelCanBuyNum: GTextField,
  CC_labelCost: GTextField,
  CC_labelDesc: GRichTextField,
  CC_labelHave: GTextField,
  CC_labelName: GTextField,
  CC_labelType: GTextField,
  CC_loaderCost: GLoader,
  CC_nodeItem: own(() => CustomItem),
  CC_sliderNum: GSlider,
}) {
  override PANEL_NAME = '购买商品界面';
  buyNum = 1;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    // While the slider moves only the count and cost follow. Its own value is rewritten on
    // release, which settles it on the whole number chosen.
    this.sliderNum.on(UI_EVENT.STATUS_CHANGED, this.onSliderMove, this);
    this.sliderNum.on(UI_EVENT.TOUCH_END, this.showSlider, this);
    // A new day brings new limits.
    MsgHandler.registerListeners(this, { [MESSAGE.SHOP_SYNC]: this.fillData });
    this.fillData();
  }

  fillData(): void {
    const good = db.get_from_shop_db(this.context.shopId);
    if (!good) return;
    const [[itemId, amount]] = good.items;
    const stock = mgrShop.getStock(good);
    this.labelName.text = good.name;
    this.labelDesc.text = good.desc;
    this.labelType.text = KINDS[db.get_from_item_db(itemId)?.category ?? 'NONE'] ?? '';
    this.labelHave.text = `拥有:${formatSigal2Chinese(heldAmountOf(itemId))} `;
    this.nodeItem.fillData({ itemId, amount });
    this.labelCanBuyNum.text = stock ? `(剩余购买次数:${stock.join('/')}) ` : '不限购买';
    // Must come before `showSlider`, which copies the `buyNum` that is clamped here.
    this.showSliderInfo();
    this.showSlider();
  }

  /** A good that costs nothing can be taken up to its limit, or singly if it has none. */
  getCanBuyAmount(): number {
    const good = db.get_from_shop_db(this.context.shopId);
    if (!good) return 0;
    const [itemId, price] = mgrShop.getNextPrice(good.id);
    const left = mgrShop.getStock(good)?.[0];
    if (!price) return left ?? 1;
    // With 120 diamonds at 16 each the purse allows 7, but 5 left in stock make it 5. Without a
    // limit the purse alone decides.
    return Math.min(Math.floor(heldAmountOf(itemId) / price), left ?? Number.POSITIVE_INFINITY);
  }

  showSliderInfo(): void {
    const [itemId, price] = mgrShop.getNextPrice(this.context.shopId);
    // Clamped again on each showing, since the purse or the stock may have changed since the
    // number was chosen.
    this.buyNum = clamp(this.buyNum, 1, this.getCanBuyAmount());
    this.labelCost.text = String(price * this.buyNum);
    this.labelBuyNum.text = `x${this.buyNum}`;
    this.loaderCost.url = db.get_from_item_db(itemId)?.icon;
  }

  showSlider(): void {
    this.sliderNum.max = this.getCanBuyAmount();
    this.sliderNum.value = this.buyNum;
  }

  onClickButtonAdd(): void {
    // May step past the limit for a moment; `fillData` clamps it before it is shown, as it does
    // for the step below one.
    this.buyNum++;
    this.fillData();
  }

  onClickButtonSub(): void {
    this.buyNum--;
    this.fillData();
  }

  onClickButtonBuy(): void {
    // The dialog closes on any answer, a refusal included, unless it is already gone by then.
    mgrShop.buyShop(this.context.shopId, this.buyNum, () => ccIsValid(this) && this.close());
  }

  private onSliderMove(): void {
    const { value } = this.sliderNum;
    // The slider can stop between whole numbers, so 2.6 counts as 3. A NaN is skipped, as it would
    // spread to the count and the cost.
    if (!Number.isNaN(value)) this.buyNum = Math.round(value);
    this.showSliderInfo();
  }
}
