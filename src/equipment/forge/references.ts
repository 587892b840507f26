import { Panels } from '../../config/Panels';
import { ViewManager } from '../../ui/views/ViewManager';
import type { EquipmentData, EquipmentRef } from '../EquipmentData';
import { mgrEquipment } from '../mgrEquipment';

export function refOf({ itemId, param }: EquipmentData): EquipmentRef {
  return { equipmentId: itemId, uuid: param.uuid };
}

export function isNamedBy(ref: EquipmentRef | null, { itemId, param }: EquipmentData): boolean {
  return ref?.equipmentId === itemId && ref.uuid === param.uuid;
}

/** Null also for a piece that has left the bag. */
export function pieceOf(ref: EquipmentRef | null): EquipmentData | null {
  return ref && mgrEquipment.getEquipmentData(ref.equipmentId, ref.uuid);
}

/** A workshop shows a piece's details without the buttons that wear it. */
export function showDetail(
  { equipmentId, uuid }: EquipmentRef,
  more: { bNotShowCur?: boolean; onClose?: () => void } = {},
): void {
  ViewManager.openPanel(Panels.PanelEquipmentDetail, {
    equipItemId: equipmentId,
    equipUuid: uuid,
    bNotShowEquip: true,
    ...more,
  });
}
