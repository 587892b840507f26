/*
 * Draws two lists and turns a tap on either into a move or a look at the details. A subclass's
 * `fillData` sets `bagItemDatas` and `warehouseItemData` and then calls `showLists` and
 * `showCounts`, which read them, so that order matters. A tap runs `move`, then the subclass's
 * `send`, and its callback runs `refill`, which starts again at `fillData`.
 */
import { CustomItem } from '../../items/CustomItem';
import type { ItemCellData } from '../../items/itemCell';
import type { ItemStack } from '../../items/itemTypes';
import { GButton } from '../../platform/toolkit/GButton';
import { GComponent } from '../../platform/toolkit/GComponent';
import type { GList } from '../../platform/toolkit/GList';
import { GTextField } from '../../platform/toolkit/GTextField';
import { UI_EVENT } from '../../platform/toolkit/uiEvents';
import { listOf, pages, withChildren } from '../../ui/view';
import { CustomPanelBase } from '../../ui/views/CustomPanelBase';
import { mgrEquipment } from '../mgrEquipment';

/** Into the store, or out of it. */
export type Way = 'put' | 'take';

/** The bag and a store, between which a tap moves things. */
export abstract class WarehouseBase extends withChildren(CustomPanelBase, {
  CC_buttonClose: [GButton, 'onClickClose'],
  CC_buttonFast: [GButton, 'onClickFast'],
  CC_ctrlFast: pages(2),
  CC_labelBagHaveNum: GTextField,
  CC_labelBagMaxNum: GTextField,
  CC_labelWarehouseHaveNum: GTextField,
  CC_labelWarehouseMaxNum: GTextField,
  CC_listBag: listOf(() => CustomItem),
  CC_listWarehouse: listOf(() => CustomItem),
  CC_nodeBagEmpty: GComponent,
  CC_nodeWarehouseEmpty: GComponent,
}) {
  /** A tap moves a thing at once, without showing its details first. */
  bSelectFast = false;
  bagItemDatas: ItemStack[] = [];
  warehouseItemData: ItemStack[] = [];

  abstract fillData(): void;
  /** The stack's amount is negative on the way out of the store. */
  protected abstract send(way: Way, stack: ItemStack, done: () => void): void;
  protected abstract showDetail(way: Way, stack: ItemStack): void;

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    // False becomes page 0 of the two-page controller and true page 1.
    this.ctrlFast.selectedIndex = Number(this.bSelectFast);
    // The listeners are added once here and stay through later refills, so `fillData` must not add
    // them again.
    this.hearTaps(this.listBag, 'put');
    this.hearTaps(this.listWarehouse, 'take');
  }

  onClickFast(): void {
    this.bSelectFast = !this.bSelectFast;
    this.ctrlFast.selectedIndex = Number(this.bSelectFast);
  }

  protected move(way: Way, stack: ItemStack): void {
    // The sign tells the direction: a stack of 5 is sent as 5 on the way in and as −5 on the way
    // out. The spread makes a copy, so the stack passed in keeps its amount.
    this.send(way, { ...stack, amount: way === 'put' ? stack.amount : -stack.amount }, () => this.refill());
  }

  /** May be called after the screen has closed. */
  protected refill(): void {
    if (!this.isDisposed) this.fillData();
  }

  /** The store's empty cells are hidden. */
  protected showLists(storeCells: number, look: Partial<ItemCellData> = {}): void {
    // Serves both lists. `look` is spread last, so it wins over a field of the same name in the
    // stack.
    const fillCell = (cell: CustomItem, stack: ItemStack | undefined): void => {
      cell.visible = !!stack;
      if (stack) cell.fillData({ ...stack, ...look });
    };
    this.listBag.fill(this.bagItemDatas, fillCell);
    // Pads the store with undefined: 30 cells for 2 pieces give 2 stacks and 28 hidden cells.
    // Stacks beyond `storeCells` would not be drawn.
    this.listWarehouse.fill(
      Array.from({ length: storeCells }, (_, i) => this.warehouseItemData[i]),
      fillCell,
    );
    this.nodeBagEmpty.visible = this.bagItemDatas.length === 0;
    this.nodeWarehouseEmpty.visible = this.warehouseItemData.length === 0;
  }

  /**
   * Counts entries and not amounts, so a stack of 5 adds 1.
   */
  protected showCounts(storeSize: number): void {
    this.labelBagHaveNum.text = String(this.bagItemDatas.length);
    this.labelBagMaxNum.text = `/${mgrEquipment.getMaxGridAmount()}`;
    this.labelWarehouseHaveNum.text = String(this.warehouseItemData.length);
    this.labelWarehouseMaxNum.text = `/${storeSize}`;
  }

  private hearTaps(list: GList<CustomItem>, way: Way): void {
    list.on(UI_EVENT.CLICK_ITEM, ({ cellData }: CustomItem) => {
      if (!cellData) return;
      // Builds a plain stack again from three fields, leaving out display settings such as those
      // merged in by `showLists`.
      const { itemId, amount = 0, param } = cellData;
      // The flag is read at the tap, so flipping the switch works at once for both lists.
      if (this.bSelectFast) this.move(way, { itemId, amount, param });
      else this.showDetail(way, { itemId, amount, param });
    });
  }
}
