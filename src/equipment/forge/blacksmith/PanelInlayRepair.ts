/*
 * Shows the item that mends one hole, with the amount held, and sends the repair when the button
 * is tapped. The context carries the piece's reference, the hole's index and the item's id, and
 * both the display and the request read them from there. `fillData` runs on load and again on each
 * item amount message, so the held number stays current. A successful repair is announced on the
 * message bus, and then the popup closes.
 */
import { db } from '../../../config/db';
import { ERROR_CODE } from '../../../config/ERROR_CODE';
import { MESSAGE } from '../../../core/bus/MESSAGE';
import { MsgHandler } from '../../../core/bus/MsgHandler';
import { mgrItems } from '../../../items/mgrItems';
import { GButton } from '../../../platform/toolkit/GButton';
import { GLoader } from '../../../platform/toolkit/GLoader';
import { GTextField } from '../../../platform/toolkit/GTextField';
import { mgrTip } from '../../../ui/feedback/mgrTip';
import { react } from '../../../ui/feedback/reactions';
import { bound, view } from '../../../ui/view';
import { PopupBase } from '../../../ui/views/PopupBase';
import type { EquipmentRef } from '../../EquipmentData';
import { mgrEquipment } from '../../mgrEquipment';
import { pieceOf } from '../references';

declare module '../../../ui/view' {
  interface Contexts {
    PanelInlayRepair: { equipData: EquipmentRef | null; holeIndex: number; useItemId: string };
  }
}

/** Mends a hole that broke while it was punched. */
@view
export class PanelInlayRepair extends bound(PopupBase, 'ui://blacksmith/PanelInlayRepair', {
  CC_buttonRepair: [GButton, 'onClickRepair'],
  CC_labelDesc: GTextField,
  CC_labelHaveNum: GTextField,
  CC_labelUseNum: GTextField,
  CC_loaderItem: GLoader,
}) {
  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.fillData();
    MsgHandler.registerListeners(this, { [MESSAGE.MSG_ITEM_AMOUNT_CHANGED]: () => this.fillData() });
  }

  /**
   * Runs again on amount messages, so it also notices a piece that is gone by then and closes the
   * popup. An item id without a row leaves the labels as they are.
   */
  fillData(): void {
    const { equipData, useItemId } = this.context;
    const item = db.get_from_item_db(useItemId);
    if (!pieceOf(equipData)) this.close();
    if (!item) return;
    this.loaderItem.url = item.icon;
    this.labelDesc.text = '修复损坏的宝石孔';
    this.labelUseNum.text = 'X1';
    this.labelHaveNum.text = `拥有:${mgrItems.getItemAmount(useItemId)}`;
  }

  onClickRepair(): void {
    const { equipData, holeIndex, useItemId } = this.context;
    // The context allows a null reference, and without one there is nothing to name in the
    // request.
    if (!equipData) return;
    mgrEquipment.repairHole(equipData.equipmentId, equipData.uuid, holeIndex, useItemId, (_ok, code) =>
      react(code, {
        // An entry here is either a text or a function to run, chosen by the answer's code.
        [ERROR_CODE.SUCCESS]: () => {
          MsgHandler.sendMsg(MESSAGE.EQUIPMENT_REPAIR_HOLE);
          this.close();
        },
        [ERROR_CODE.NOT_FOUND]: '未找到装备',
        [ERROR_CODE.ALREADY_CORRUPTED]: '装备已腐化',
        [ERROR_CODE.MATERIAL_NOT_ENOUGH]: () => mgrTip.showItemNotEnought(useItemId),
      }),
    );
  }
}
