/*
 * Lists one kind of thing from the bag beside the whole store of the account. The tab filters only
 * the bag's side; the store's list is the same on each tab. Changing the tab and finishing a move
 * both lead back to `fillData`, which reads everything again.
 */
import { ITEM_CATEGORY } from '../../config/Const';
import { db } from '../../config/db';
import type { ItemStack } from '../../items/itemTypes';
import { mgrAccount } from '../../login/mgrAccount';
import { GButton } from '../../platform/toolkit/GButton';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { bound, pages, view } from '../../ui/view';
import { byIdDescending, heldOf } from './stackOrder';
import { WarehouseBase, type Way } from './WarehouseBase';

/** The table whose rows each tab lists. That of the materials holds every category. */
const TAB_TABLES = {
  // Functions, so a table is fetched when a tab is drawn and not when the module loads.
  EQUIPMENT: () => db.get_equipment_db(),
  MATERIALS: () => db.get_item_db(),
  GEMSTONE: () => db.get_gemstone_db(),
};
/**
 * The same names serve as keys above, as pages of `pageCtrl` and as values of `ITEM_CATEGORY`, so
 * a new tab has to be added to all three.
 */
type Tab = keyof typeof TAB_TABLES;

/** The store that all roles of the account share. */
@view
export class PanelWarehouse extends bound(WarehouseBase, 'ui://account/PanelWarehouse', {
  CC_buttonEquipment: [GButton, 'onClickEquipment'],
  CC_buttonGemstone: [GButton, 'onClickGemstone'],
  CC_buttonMaterial: [GButton, 'onClickMaterial'],
  CC_pageCtrl: pages('EQUIPMENT', 'MATERIALS', 'GEMSTONE'),
}) {
  override PANEL_NAME = '仓库界面';
  curWarehouseType: Tab = ITEM_CATEGORY.EQUIPMENT;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    this.fillData();
  }

  fillData(): void {
    this.bagItemDatas = heldOf(TAB_TABLES[this.curWarehouseType]());
    this.warehouseItemData = mgrAccount.getWarehouseItems().sort(byIdDescending);
    this.pageCtrl.selectedPage = this.curWarehouseType;
    // One cell for each stored stack, so this store never has hidden cells.
    this.showLists(this.warehouseItemData.length);
    // The bag's label sets the length of the list against the equipment grid, which makes sense
    // only while the list holds equipment.
    if (this.curWarehouseType === ITEM_CATEGORY.EQUIPMENT)
      this.showCounts(mgrAccount.getWarehouseMaxAmount());
  }

  onClickEquipment(): void {
    this.turnTo(ITEM_CATEGORY.EQUIPMENT);
  }
  onClickMaterial(): void {
    this.turnTo(ITEM_CATEGORY.MATERIALS);
  }
  onClickGemstone(): void {
    this.turnTo(ITEM_CATEGORY.GEMSTONE);
  }

  protected send(way: Way, stack: ItemStack, done: () => void): void {
    if (way === 'put') mgrAccount.putWarehouseItem([stack], done);
    else mgrAccount.removeWarehouseItem([stack], done);
  }

  protected showDetail(_way: Way, { itemId }: ItemStack): void {
    // On the equipment tab a tap outside fast mode does nothing, on either side.
    if (this.curWarehouseType !== ITEM_CATEGORY.EQUIPMENT) mgrTip.showItemDetail(itemId);
  }

  private turnTo(tab: Tab): void {
    this.curWarehouseType = tab;
    this.listBag.scrollTop();
    this.fillData();
  }
}
