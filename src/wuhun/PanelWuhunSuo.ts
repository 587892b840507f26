/*
 * Pops up one lock with its skill text, attribute bonus and icon, and its price while it is not
 * owned. The opener passes the lock through the context, and fill() reads it afresh on loading and
 * on each change of an item amount, so the price and the lock's state keep up with the bag. A
 * successful unlock closes the popup.
 */
import { game_getAttributeName, game_getAttributeValueDesc } from '../config/attributes';
import { db } from '../config/db';
import { MESSAGE } from '../core/bus/MESSAGE';
import { MsgHandler } from '../core/bus/MsgHandler';
import { CustomConsumeItemList } from '../items/CustomConsumeItemList';
import { GButton } from '../platform/toolkit/GButton';
import { GLoader } from '../platform/toolkit/GLoader';
import { GTextField } from '../platform/toolkit/GTextField';
import { GRichTextField } from '../ui/controls/GRichTextField';
import { bound, own, pages, view } from '../ui/view';
import { PopupBase } from '../ui/views/PopupBase';
import { mgrWuhun } from './mgrWuhun';

declare module '../ui/view' {
  interface Contexts {
    /**
     * The index is the lock's place within its soul, 0 to 4, and picks the page that names it.
     */
    PanelWuhunSuo: { suoId: string; index: number };
  }
}

/** One lock of a martial soul: what it gives, and what it costs. */
@view
export class PanelWuhunSuo extends bound(PopupBase, 'ui://wuhun/PanelWuhunSuo', {
  CC_label2: GRichTextField,
  CC_label3: GTextField,
  CC_loaderIcon: GLoader,
  CC_ctrlLockName: pages(5),
  CC_ctrlUnlock: pages(2),
  CC_nodeConsumeList: own(() => CustomConsumeItemList),
  CC_buttonSure: [GButton, 'onClickSure'],
}) {
  override PANEL_NAME = '武魂锁界面';

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.fill();
    MsgHandler.registerListeners(this, { [MESSAGE.MSG_ITEM_AMOUNT_CHANGED]: () => this.fill() });
  }

  onClickSure(): void {
    mgrWuhun.unlockWuhunSuo(this.context.suoId, (ok) => ok && this.close());
  }

  private fill(): void {
    const { suoId, index } = this.context;
    const lock = db.get_from_wuhun_suo_db(suoId);
    // A lock without a config row leaves the popup as it was.
    if (!lock) return;
    const { attributeId, addAttriValue } = lock;
    const bOwned = mgrWuhun.isOwnWuhunSuo(suoId);
    this.label2.text = lock.skillDesc;
    this.label3.text = `${game_getAttributeName(attributeId)}+${game_getAttributeValueDesc(attributeId, addAttriValue)}`;
    this.loaderIcon.url = lock.icon;
    this.ctrlLockName.selectedIndex = index;
    this.ctrlUnlock.selectedIndex = Number(bOwned);
    // The price depends on how many locks of the soul are owned by now, so it is asked for on each
    // fill.
    if (!bOwned) this.nodeConsumeList.fillData(mgrWuhun.getWuhunLockUnlockCost(suoId));
  }
}
