/*
 * Shows an item's name by its id and marks the item when it is the selected one.
 */
import { db } from '../../config/db';
import { GTextField } from '../../platform/toolkit/GTextField';
import { GGraph } from '../controls/GGraph';
import { bound, view } from '../view';
import { CustomComponentBase } from '../views/CustomComponentBase';

/** An item of the developers' panel for adding items. */
@view
export class CustomPickerAddItem extends bound(CustomComponentBase, 'ui://base/CustomPickerAddItem', {
  CC_buttonBg: [GGraph, 'onClickButtonBg'],
  CC_labelName: GTextField,
}) {
  itemId = '';

  @CustomComponentBase.requireResourceLoaded
  fillData(itemId: string, selectedItemId: string): void {
    this.itemId = itemId;
    // An unknown id empties the label, so that a row used again does not keep the old name.
    this.labelName.text = db.get_from_item_db(itemId)?.name ?? '';
    const select = this.getController('bSelect');
    // Pages are chosen by name, here 'true' or 'false', hence the string.
    if (select) select.selectedPage = String(itemId === selectedItemId);
  }
  /** The panel's list takes the clicks. */
  onClickButtonBg(): void {
    console.log('CustomPickerAddItem.onClickButtonBg');
  }
}
