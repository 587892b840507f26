import { game_getAttributeValueDesc, game_getAttributeName } from '../../config/attributes';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';
import { db } from '../../config/db';
import { CustomItem } from '../../items/CustomItem';
import { pages, bound, own, view } from '../../ui/view';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { GTextField } from '../../platform/toolkit/GTextField';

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
    const [first] = db.get_from_role_skin_db(itemId, true)?.attributeArr ?? [];
    this.ctrlBSkin.selectedIndex = Number(!!first);
    if (first) this.labelSkin.text = `${game_getAttributeName(first[0]) ?? ''}+${game_getAttributeValueDesc(...first)}`;
  }
}
