/*
 * Shows a worn piece or the empty frame of its part, and fills itself again when the lock of the
 * shown piece changes. Both fill methods go through showSlot, which records the piece; the message
 * listener compares that record with the item id it gets and then runs the stored refill.
 */
import { EQUIPMENT_PART } from '../config/Const';
import { MESSAGE } from '../core/bus/MESSAGE';
import { MsgHandler } from '../core/bus/MsgHandler';
import { GLoader } from '../platform/toolkit/GLoader';
import { bound, own, pages, view } from '../ui/view';
import { CustomComponentBase } from '../ui/views/CustomComponentBase';
import { CustomEquipmentItem } from './CustomEquipmentItem';
import type { EquipmentData } from './EquipmentData';
import { mgrEquipment } from './mgrEquipment';

type OnClick = (() => void) | null | undefined;

/** The slot of one part: its piece, or its empty frame. */
@view
export class CustomWearEquipment extends bound(CustomComponentBase, 'ui://mainRole/CustomWearEquipment', {
  CC_loaderKuang: GLoader,
  CC_nodeItem: own(() => CustomEquipmentItem),
  part: pages(...Object.values(EQUIPMENT_PART)),
}) {
  equipmentData: EquipmentData | undefined;
  /** Fills the slot again as it was filled last. */
  private refill: (() => void) | undefined;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    MsgHandler.registerListeners(this, {
      [MESSAGE.CUSTOM_EQUIP_LOCK_STATE_FREFRESH]: (itemId: string) => {
        // A slot that is empty or shows another piece ignores the message.
        if (this.equipmentData?.itemId === itemId) this.refill?.();
      },
    });
  }

  @CustomComponentBase.requireResourceLoaded
  fillData(part: EQUIPMENT_PART, piece?: EquipmentData | null, fOnClick?: OnClick): void {
    // The piece is looked up again at the time of the refill, because a change replaces its record
    // and `piece` would still show the old lock. The refill runs through fillData and so stores
    // itself anew for the next change.
    this.refill = () => this.fillData(part, mgrEquipment.getWearedEquipmentByPart(part), fOnClick);
    this.showSlot(part, piece);
    if (piece) this.nodeItem.fillData(piece, false, 0, false, false, fOnClick);
  }

  /** Another player's piece has no lock to show, so a lock change leaves it as it is. */
  @CustomComponentBase.requireResourceLoaded
  fillDataOther(part: EQUIPMENT_PART, piece?: EquipmentData | null, fOnClick?: OnClick): void {
    // Drops the refill of an earlier fillData, which would put the piece from mgrEquipment in
    // place of this one.
    this.refill = undefined;
    this.showSlot(part, piece);
    if (piece) this.nodeItem.fillDataOther(piece, fOnClick);
  }

  private showSlot(part: EQUIPMENT_PART, piece?: EquipmentData | null): void {
    this.equipmentData = piece ?? undefined;
    this.part.selectedPage = part;
    this.loaderKuang.visible = !piece;
    this.nodeItem.visible = !!piece;
  }
}
