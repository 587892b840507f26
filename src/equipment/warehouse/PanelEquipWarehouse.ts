/*
 * Shows one page of the role's store beside the equipment in the bag, on top of the list and tap
 * handling of `WarehouseBase`. A page button leads to `selectPage`, which turns to an open page,
 * turns the player away, or offers to buy. `warehousePageIdx` is the shared state: it decides
 * which pieces are drawn and which page a move is sent for.
 */
import { db } from '../../config/db';
import { Panels } from '../../config/Panels';
import type { ItemStack } from '../../items/itemTypes';
import { GButton } from '../../platform/toolkit/GButton';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { bound, view } from '../../ui/view';
import { ViewManager } from '../../ui/views/ViewManager';
import { mgrEquipmentWarehouse } from './mgrEquipmentWarehouse';
import { heldOf } from './stackOrder';
import { WarehouseBase, type Way } from './WarehouseBase';
import { priceOfPage } from './warehousePages';

/** The role's own store for equipment, page by page. */
@view
export class PanelEquipWarehouse extends bound(WarehouseBase, 'ui://equipmentWarehouse/PanelEquipWarehouse', {
  CC_buttonPage1: [GButton, 'onClickPage'],
  CC_buttonPage2: [GButton, 'onClickPage'],
  CC_buttonPage3: [GButton, 'onClickPage'],
  CC_buttonPage4: [GButton, 'onClickPage'],
  CC_buttonPage5: [GButton, 'onClickPage'],
  CC_buttonPage6: [GButton, 'onClickPage'],
}) {
  /**
   * Set while the panel is built, so the base class already finds the remembered value when it
   * sets the switch in `onResourceLoaded`.
   */
  override bSelectFast = mgrEquipmentWarehouse.getSelectFast();
  warehousePageIdx = 0;

  /**
   * The position in this list is the page index, so `buttonPage1` stands for page 0. Drawing and
   * tapping both rely on that order.
   */
  private get buttonPages(): GButton[] {
    const { buttonPage1, buttonPage2, buttonPage3, buttonPage4, buttonPage5, buttonPage6 } = this;
    return [buttonPage1, buttonPage2, buttonPage3, buttonPage4, buttonPage5, buttonPage6];
  }

  override isHideAllBottomPanel(): boolean {
    return true;
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.selectPage(0);
  }

  fillData(): void {
    const pageSize = mgrEquipmentWarehouse.getMaxWarehouseAmountPerPage();
    this.warehouseItemData = mgrEquipmentWarehouse.getWarehouseItems(this.warehousePageIdx);
    this.bagItemDatas = heldOf(db.get_equipment_db());
    this.showLists(pageSize, { bSimple: true });
    this.showCounts(pageSize);
    this.buttonPages.forEach((button, page) => {
      const state = mgrEquipmentWarehouse.isPageUnlocked(page) ? 'unlock' : 'lock';
      // The current page shows as selected whatever its lock. With page 1 bought and page 0 shown,
      // the first three buttons read selected, unlock, lock.
      button.getController('ctrlState')!.selectedPage = page === this.warehousePageIdx ? 'selected' : state;
    });
  }

  selectPage(page: number): void {
    if (mgrEquipmentWarehouse.isPageUnlocked(page)) this.turnTo(page);
    else if (!mgrEquipmentWarehouse.isLastPageUnlock(page)) mgrTip.showMsgTip('请先解锁上一页');
    else {
      const question = `是否花费${priceOfPage(page)}火凤印章解锁当前仓库页？`;
      mgrTip.alertPrompt2('提示', question, '取消', '确定', null, () => {
        mgrEquipmentWarehouse.unlockPage(page, (ok) => {
          // The answer may come after the panel has closed, when its lists must no longer be
          // touched.
          if (ok && !this.isDisposed) this.turnTo(page);
        });
      });
    }
  }

  onClickPage({ currentNode }: { currentNode: unknown }): void {
    this.selectPage(this.buttonPages.findIndex(({ node }) => node === currentNode));
  }

  override onClickFast(): void {
    // The base class flips the flag first; saving before that would store the old value.
    super.onClickFast();
    mgrEquipmentWarehouse.setSelectFast(this.bSelectFast);
  }

  /**
   * `done` runs after a refused move too, so the lists are redrawn from the manager's data either
   * way.
   */
  protected send(way: Way, stack: ItemStack, done: () => void): void {
    if (way === 'put') mgrEquipmentWarehouse.putWarehouseItem(this.warehousePageIdx, [stack], done);
    else mgrEquipmentWarehouse.removeWarehouseItem(this.warehousePageIdx, [stack], done);
  }

  protected showDetail(way: Way, stack: ItemStack): void {
    const bStored = way === 'take';
    // A bag piece is named by id and uuid alone, while a stored one is also handed over as data.
    // When `bStored` is false the spread adds no key.
    ViewManager.openPanel(Panels.PanelEquipmentDetail, {
      equipItemId: stack.itemId,
      equipUuid: stack.param.uuid,
      bOhter: bStored,
      ...(bStored && { equipmentData: { ...stack, param: stack.param } }),
      bNotShowCur: true,
      bNotShowEquip: true,
      bShowForge: false,
      moveState: way,
      moveFunc: () => this.move(way, stack),
      onClose: () => this.refill(),
    });
  }

  private turnTo(page: number): void {
    // Must be set before `fillData`, which reads it to choose the pieces.
    this.warehousePageIdx = page;
    this.listWarehouse.scrollTop();
    this.fillData();
  }
}
