/*
 * Picks the dialog by the item's category in the config table and hands it the item together with
 * the caller's additions for that kind of dialog. An id that the table lacks has no category and
 * ends in the general item dialog.
 */
import { db } from '../config/db';
import { Panels } from '../config/Panels';
import type { ContextOf } from '../ui/view';
import { ViewManager } from '../ui/views/ViewManager';
import type { ItemStack } from './itemTypes';

/** What the caller's place adds to the dialog that shows the item. */
interface Additions {
  equipment: Partial<ContextOf<'PanelEquipmentDetail'>>;
  rune: Partial<ContextOf<'PanelRuneResonance'>>;
  other: Partial<ContextOf<'PanelItemDetail'>>;
}

/** Opens the dialog of the item's category. */
export function openItemDetail(
  { itemId, param }: Pick<ItemStack, 'itemId' | 'param'>,
  { equipment, rune, other }: Additions,
): void {
  switch (db.get_from_item_db(itemId)?.category) {
    case 'EQUIPMENT':
      // The additions are spread last, here and in the rune and general dialogs, so the caller can
      // override the values set before them.
      ViewManager.openPanel(Panels.PanelEquipmentDetail, {
        equipItemId: itemId,
        equipUuid: param?.uuid,
        ...equipment,
      });
      break;
    case 'PET':
      // The caller passes no amount, so the pet is shown as a stack of one.
      ViewManager.openPanel(Panels.PanelPetInfo, { petData: { itemId, amount: 1, param } });
      break;
    case 'RUNE':
      ViewManager.openPanel(Panels.PanelRuneResonance, { index: 0, runeId: itemId, bOnlyOne: true, ...rune });
      break;
    default:
      ViewManager.openPanel(Panels.PanelItemDetail, { itemId, ...other });
  }
}
