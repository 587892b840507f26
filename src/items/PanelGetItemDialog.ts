/*
 * Shows the items that the panel's context carries as a popup on the tip layer. Once the resources
 * are loaded it plays a sound and fills the virtual list with one cell for each item.
 * `shrinkToList` comes after the fill, when the list has its items.
 */
import { SOUND_ID } from '../config/Const';
import { MESSAGE } from '../core/bus/MESSAGE';
import { MsgHandler } from '../core/bus/MsgHandler';
import { mgrSound } from '../core/managers/mgrSound';
import { shrinkToList } from '../ui/dialogs/shrinkToList';
import type { GotItem } from '../ui/feedback/gotItemTips';
import { bound, listOf, view } from '../ui/view';
import { FguiViewLayer } from '../ui/views/FguiViewLayer';
import { PopupBase } from '../ui/views/PopupBase';
import { CustomItem } from './CustomItem';

declare module '../ui/view' {
  interface Contexts {
    PanelGetItemDialog: { items: readonly GotItem[] };
  }
}

/** What the player has just received. `mgrTip.addGotItemTips` queues it. */
@view
export class PanelGetItemDialog extends bound(PopupBase, 'ui://gotItem/PanelGetItemDialog', {
  CC_listItems: listOf(() => CustomItem),
}) {
  override PANEL_NAME = '恭喜获得';

  override getFguiViewLayer(): FguiViewLayer {
    return FguiViewLayer.tip;
  }
  override getShadowAlpha(): number {
    return 0.8;
  }
  override onResourceLoaded(): void {
    super.onResourceLoaded();
    mgrSound.playSound(SOUND_ID.get);
    const { listItems: list } = this;
    list.setVirtual();
    list.fill(this.context.items, (cell, { itemId, amount, param }) => {
      // Only the first conversion is handed on. Without `param`, or with an empty list, both
      // convert fields stay undefined.
      const converted = param?.convertItemDatas?.[0];
      cell.fillData({
        itemId,
        amount,
        type: 'item',
        param,
        convertItemId: converted?.itemId,
        convertItemAmount: converted?.amount,
        // The touch message goes out before the cell shows its detail.
        fOnClick() {
          MsgHandler.sendMsg(MESSAGE.DO_TOUCH_BEGIN);
          cell.showDetail(false);
        },
      });
    });
    shrinkToList(this, list);
  }
}
