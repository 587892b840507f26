/*
 * Shows one reward as an item cell that opens the item's details when clicked, and adds a line for
 * a skin that has attributes. The skin table decides which of the two pages is shown, so the
 * caller passes just an id and an amount.
 */
import { game_getAttributeName, game_getAttributeValueDesc } from '../../config/attributes';
import { db } from '../../config/db';
import { CustomItem } from '../../items/CustomItem';
import { GTextField } from '../../platform/toolkit/GTextField';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { bound, own, pages, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';

/** One reward of a milestone. A skin also tells its first attribute. */
@view
export class CustomPaySpendItem extends bound(CustomComponentBase, 'ui://pay/CustomPaySpendItem', {
  CC_comItem: own(() => CustomItem),
  CC_ctrlBSkin: pages(2),
  CC_labelSkin: GTextField,
}) {
  @CustomComponentBase.requireResourceLoaded
  fillData(itemId: string, amount: number): void {
    this.comItem.fillData({ itemId, amount, fOnClick: () => mgrTip.showItemDetail(itemId) });
    // An item without a skin row and a skin without attributes both leave first undefined, which
    // selects page 0 and keeps the label's old text.
    const [first] = db.get_from_role_skin_db(itemId, true)?.attributeArr ?? [];
    this.ctrlBSkin.selectedIndex = Number(!!first);
    if (first)
      this.labelSkin.text = `${game_getAttributeName(first[0]) ?? ''}+${game_getAttributeValueDesc(...first)}`;
  }
}
