/*
 * Shows one attachment of a mail as an item cell and marks it once it is taken. A tap opens the
 * item's detail in either state.
 */
import { MESSAGE } from '../../core/bus/MESSAGE';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { CustomItem } from '../../items/CustomItem';
import type { ItemCellData } from '../../items/itemCell';
import { bound, own, pages, view } from '../../ui/view';
import { CustomComponentBase } from '../../ui/views/CustomComponentBase';

@view
export class CustomEmailRewardItem extends bound(CustomComponentBase, 'ui://email/CustomEmailRewardItem', {
  CC_nodeItem: own(() => CustomItem),
  CC_ctrlBObtained: pages(2),
}) {
  @CustomComponentBase.requireResourceLoaded
  fillData(item: ItemCellData, bObtained: boolean): void {
    // The spread makes a new object, so the click handler is not written into the mail's own
    // attachment.
    this.nodeItem.fillData({ ...item, fOnClick: () => this.onClickItem() });
    this.ctrlBObtained.selectedIndex = Number(bObtained);
  }

  private onClickItem(): void {
    MsgHandler.sendMsg(MESSAGE.DO_TOUCH_BEGIN);
    this.nodeItem.showDetail(true);
  }
}
