/*
 * Lets a developer pick an item id from a list or type one, enter a count, and apply both through
 * the item manager. The id field is the one place that holds the choice: a tap on a row writes
 * into it, and confirming reads from it.
 */
import { db } from '../../config/db';
import { mgrItems } from '../../items/mgrItems';
import { GButton } from '../../platform/toolkit/GButton';
import { GTextField } from '../../platform/toolkit/GTextField';
import { UI_EVENT } from '../../platform/toolkit/uiEvents';
import { GTextInput } from '../../ui/controls/GTextInput';
import { CustomPickerAddItem } from '../../ui/dialogs/CustomPickerAddItem';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { bound, listOf, view } from '../../ui/view';
import { CustomPanelBase } from '../../ui/views/CustomPanelBase';

declare module '../../ui/view' {
  interface Contexts {
    PanelPickerAddItem: { canAddItemIds?: readonly string[] };
  }
}

/** Adds any item; a negative count removes. */
@view
export class PanelPickerAddItem extends bound(CustomPanelBase, 'ui://base/PanelPickerAddItem', {
  CC_labelTitle: GTextField,
  CC_labelEditItemId: GTextInput,
  CC_labelEditCount: GTextInput,
  CC_list: listOf(() => CustomPickerAddItem),
  CC_buttonSure: [GButton, 'onClickSure'],
  CC_buttonClose: [GButton, 'onClickClose'],
}) {
  override PANEL_NAME = 'PanelPickerAddItem';

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    // A given list limits only the rows on offer. A typed id is checked against the whole item
    // table instead.
    const itemIds = this.context.canAddItemIds ?? Object.keys(db.get_item_db());
    const fill = () =>
      this.list.fill(itemIds, (row, itemId) => row.fillData(itemId, this.labelEditItemId.text));
    this.list.setVirtual();
    this.list.on(UI_EVENT.CLICK_ITEM, ({ itemId }: CustomPickerAddItem) => {
      this.labelEditItemId.text = itemId;
      fill();
    });
    this.labelEditItemId.on(UI_EVENT.TEXT_CHANGE, fill);
    fill();
  }

  onClickSure(): void {
    const itemId = this.labelEditItemId.text;
    // "5x" counts as 5 and "2.9" as 2. Text without a leading number gives NaN, which the
    // `!amount` test below turns away together with 0, while -3 passes.
    const amount = Number.parseInt(this.labelEditCount.text, 10);
    if (!itemId) mgrTip.showMsgTip('尚未输入物品id');
    else if (!db.get_from_item_db(itemId, true)) mgrTip.showMsgTip('没有这个物品');
    else if (!amount) mgrTip.showMsgTip('请输入数量');
    else mgrItems.debugAddItems([{ itemId, amount }], (ok) => mgrTip.showMsgTip(ok ? '成功' : '操作失败'));
  }
}
