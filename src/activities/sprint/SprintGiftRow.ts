/*
 * Draws one gift of a sprint and starts taking or buying it. The manager is found by the view's
 * name, so the same row serves different sprints. `fillData` stores the gift's id and draws its
 * limit, rewards and button from the config and the manager's record; the click handlers later
 * work from that stored id. Nothing is counted here: the manager and the pay modules carry out the
 * claim or purchase.
 */
import { E_GIFT_LIMIT_TYPE, E_GIFT_TYPE } from '../../config/Const';
import { db } from '../../config/db';
import { getPriceIcon } from '../../core/helpers/prices';
import { SERVER_ERROR_CODE } from '../../net/SERVER_ERROR_CODE';
import { GButton } from '../../platform/toolkit/GButton';
import { GTextField } from '../../platform/toolkit/GTextField';
import { UI_EVENT } from '../../platform/toolkit/uiEvents';
import { mgrPay } from '../../shop/pay/mgrPay';
import { mgrPayCurrency } from '../../shop/pay/mgrPayCurrency';
import { mgrPayShop } from '../../shop/pay/mgrPayShop';
import { showCurrencyPrice, showMoneyPrice } from '../../shop/pay/priceButtons';
import { GLabel } from '../../ui/controls/GLabel';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { listOf, pages, withChildren } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';
import { CustomPetSprintGiftReward } from './CustomPetSprintGiftReward';
import { sprintManagerOfView } from './sprintManagers';
import { giftOf } from './sprintRules';

export abstract class SprintGiftRow extends withChildren(CustomComponentBase, {
  CC_buttonFree: [GButton, 'onClickButtonFree'],
  CC_buttonLimit: [GButton, 'onClickButtonLimit'],
  CC_buttonPayCurrency: [GLabel, 'onClickButtonPayCurrency'],
  CC_ctrlBLimit: pages(2),
  CC_ctrlType: pages('pay', 'pay_currency', 'free'),
  CC_labelDesc: GTextField,
  CC_labelLimit: GTextField,
  CC_list: listOf(() => CustomPetSprintGiftReward),
}) {
  giftId = '';

  private get manager() {
    return sprintManagerOfView(this.viewName);
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.list.on(UI_EVENT.CLICK_ITEM, this.onClickEntryItem, this);
  }

  @CustomComponentBase.requireResourceLoaded
  fillData(giftId: string): void {
    const { manager } = this;
    // Stored before anything else because `canObtain`, called further down, reads it. For an
    // unknown gift the id still changes, but the row keeps what it showed before.
    this.giftId = giftId;
    const gift = giftOf(manager.sprint, giftId);
    if (!gift) return;
    // The manager answers how many were taken: a limit of 3 with 1 taken leaves 2, shown as 2/3.
    const left = gift.limitCount - manager.getGiftLimitCount(giftId);
    const period = gift.limitType === E_GIFT_LIMIT_TYPE.ROUND ? '每轮' : '每日';
    this.labelDesc.text = gift.desc;
    this.labelLimit.text = `${period}限购：${left}/${gift.limitCount}`;
    this.list.fill(manager.getGiftReward(giftId), (cell, [itemId, amount]) => cell.fillData(itemId, amount));
    this.ctrlType.selectedPage = gift.type;
    this.ctrlBLimit.selectedIndex = left > 0 ? 0 : 1;
    // Only a free gift gets a red point, and only while the manager would grant it. The type names
    // read crosswise: `pay` is priced in the pay currency, `pay_currency` in money.
    if (gift.type === E_GIFT_TYPE.free) mgrTip.addRedPoint(this.buttonFree, Number(this.canObtain()));
    else if (gift.type === E_GIFT_TYPE.pay)
      showCurrencyPrice(this.buttonPayCurrency, db.get_from_pay_db(giftId)?.price ?? '');
    else if (mgrPayCurrency.payInfo[giftId]) showMoneyPrice(this.buttonPayCurrency, giftId);
    // The row may have shown another gift's price before.
    else Object.assign(this.buttonPayCurrency, { title: '购买', icon: getPriceIcon() });
  }

  onClickButtonFree(): void {
    console.log(this.viewName, 'onClickButtonFree');
    // No check is needed first, since `doGetGift` checks the gift again and shows the reason for a
    // refusal.
    this.manager.doGetGift(this.giftId);
  }

  onClickButtonPayCurrency(): void {
    console.log(this.viewName, 'onClickButtonPayCurrency');
    // Looked up at the click, as the row may have been filled with another gift since. A free gift
    // matches neither purchase branch.
    const type = giftOf(this.manager.sprint, this.giftId)?.type;
    if (!this.canObtain()) mgrTip.showMsgTip('没有次数了');
    else if (type === E_GIFT_TYPE.pay_currency) mgrPay.pay(this.giftId);
    else if (type === E_GIFT_TYPE.pay) mgrPayShop.usePayCurrencyToBuy(this.giftId);
  }

  onClickButtonLimit(): void {
    console.log(this.viewName, 'onClickButtonLimit');
  }

  onClickEntryItem({ itemId }: CustomPetSprintGiftReward): void {
    mgrTip.showItemDetail(itemId);
  }

  private canObtain(): boolean {
    // The manager answers with a code, so it has to be compared with `SUCCESS` and not used as a
    // boolean.
    return this.manager.isCanObtainGift(this.giftId) === SERVER_ERROR_CODE.SUCCESS;
  }
}
