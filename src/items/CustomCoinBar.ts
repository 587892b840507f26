/*
 * Shows the held amount of one item, with an optional add button and a countdown to the next
 * recovery. `fillData` remembers the item and sets what stays fixed, the icon and the button;
 * `update` reads the amount and the time anew, so it can be called again without another fill.
 */
import { ITEM_ID } from '../config/Const';
import { db } from '../config/db';
import { Panels } from '../config/Panels';
import { formatSigal2Chinese } from '../core/helpers/numbers';
import { formatTime } from '../core/helpers/timeTexts';
import { GButton } from '../platform/toolkit/GButton';
import { GLoader } from '../platform/toolkit/GLoader';
import { GTextField } from '../platform/toolkit/GTextField';
import { mgrPayCurrency } from '../shop/pay/mgrPayCurrency';
import { bound, view } from '../ui/view';
import { CustomComponentBase } from '../ui/views/CustomComponentBase';
import { ViewManager } from '../ui/views/ViewManager';
import { mgrItemRecover } from './mgrItemRecover';
import { mgrItems } from './mgrItems';

const HOUR_S = 3600;

/** How much of a currency the player has, and when more of it comes. */
@view
export class CustomCoinBar extends bound(CustomComponentBase, 'ui://base/CustomCoinBar', {
  CC_buttonAdd: [GButton, 'onClickAdd'],
  CC_labelAmount: GTextField,
  CC_labelTime: GTextField,
  CC_loaderIcon: GLoader,
}) {
  itemId: string | undefined;

  @CustomComponentBase.requireResourceLoaded
  fillData(itemId: string, bShowAdd = false): void {
    this.itemId = itemId;
    this.loaderIcon.url = db.get_from_item_db(itemId)?.smallIcon;
    this.buttonAdd.visible = bShowAdd;
    this.update();
  }

  /**
   * Does nothing before the first `fillData`, as there is no item to ask about.
   */
  override update(): void {
    if (this.itemId) [this.labelAmount.text, this.labelTime.text] = textsOf(this.itemId);
  }

  /**
   * Only energy and the pay currency lead somewhere; for other items a tap has no effect.
   */
  onClickAdd(): void {
    if (this.itemId === ITEM_ID.ENERGY) ViewManager.openPanel(Panels.PanelEnergy);
    else if (this.itemId === ITEM_ID.PAY_CURRENCY) mgrPayCurrency.tryShowCurrencyPanel();
  }
}

function textsOf(itemId: string): [amount: string, countdown: string] {
  if (itemId === ITEM_ID.PAY_CURRENCY) return [formatSigal2Chinese(mgrPayCurrency.getCurrencyCount()), ''];
  const held = mgrItems.getItemAmount(itemId);
  const most = mgrItemRecover.getRecoverMaxAmount(itemId);
  // Without a maximum the item does not recover, so the plain amount is shown and the countdown
  // stays empty.
  if (!most) return [formatSigal2Chinese(held), ''];
  const leftS = mgrItemRecover.getRecoverRemainTime(itemId);
  const countdown = leftS ? formatTime(leftS, leftS > HOUR_S ? '%H:%M:%S' : '%M:%S') : '';
  // The held amount may have a fraction: 12.7 of 30 reads "12/30".
  return [`${Math.floor(held)}/${most}`, countdown];
}
