/*
 * Lists the packs of pay currency that the table does not hide, together with the player's
 * balance. The packs are read once, when the panel has loaded; a currency update then refreshes
 * the list without filtering the table again.
 */
import { ITEM_ID } from '../../config/Const';
import { db } from '../../config/db';
import { MESSAGE } from '../../core/bus/MESSAGE';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { CustomCoinBar } from '../../items/CustomCoinBar';
import { bound, listOf, own, view } from '../../ui/view';
import { PopupBase } from '../../ui/views/PopupBase';
import { CustomPayCurrency } from './CustomPayCurrency';

/** The packs of pay currency, after the way to get some for nothing. */
@view
export class PanelPayCurrency extends bound(PopupBase, 'ui://payCurrency/PanelPayCurrency', {
  CC_list: listOf(() => CustomPayCurrency),
  CC_nodeCurrency: own(() => CustomCoinBar),
}) {
  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.nodeCurrency.fillData(ITEM_ID.PAY_CURRENCY);
    const packs = Object.values(db.get_pay_currency_db()).filter(({ bNotShow }) => !bNotShow);
    // The leading undefined becomes the first cell, which is filled without a pack id and so
    // stands for the free way.
    this.list.fill([undefined, ...packs], (cell, pack) => cell.fillData(pack?.id, this));
    MsgHandler.registerListeners(this, { [MESSAGE.MSG_PAY_CURRENCY_UPDATE_UI]: () => this.list.refresh() });
  }
}
