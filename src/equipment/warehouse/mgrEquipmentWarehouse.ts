/*
 * Holds the stored pieces and the bought pages of the role, and checks each purchase or move
 * before asking the server. A check that fails calls back with false and returns false; true means
 * only that a request was made, with the result left to the callback. Local data changes only when
 * an answer arrives, and then a whole page or the whole list of bought pages is replaced.
 */
import { db } from '../../config/db';
import { kept, type RoleRecordOf } from '../../core/managers/managerRecord';
import { WillResetRecordManager } from '../../core/managers/WillResetRecordManager';
import type { ItemStack, ItemUuid } from '../../items/itemTypes';
import { mgrItems } from '../../items/mgrItems';
import { refuseWithTip } from '../../net/operation';
import { request } from '../../net/request';
import { CLIENT_2_SERVER_CMD } from '../../net/SERVER_CMDS';
import { mgrPayCurrency } from '../../shop/pay/mgrPayCurrency';
import type { EquipmentData } from '../EquipmentData';
import { mgrEquipment } from '../mgrEquipment';
import { isPageOpen, PAGE_SIZE, priceOfPage } from './warehousePages';

/**
 * Merged into the shared interface, so `request` can check the parameters and answers of these
 * commands by their names.
 */
declare module '../../net/Protocol' {
  interface Protocol {
    equip_warehouse_put(param: Move): StoredPage;
    equip_warehouse_remove(param: Move): StoredPage;
    /** Answers all pages that have been bought. */
    equip_warehouse_unlock_page(param: { pageIdx: number }): number[];
  }
  interface RoleRecords {
    mgrEquipmentWarehouse: RoleRecordOf<typeof mgrEquipmentWarehouse>;
  }
}

export interface Move {
  pageIdx: number;
  /** The amount is 1 on the way in, and −1 on the way out. */
  itemInfos: { itemId: string; amount: number; uuid: ItemUuid }[];
}

interface StoredPage {
  pageIdx: number;
  items: EquipmentData[];
}

type Done = (ok: boolean) => void;

/** Pieces that the role keeps outside his bag, on pages that he buys one after the other. */
export class mgrEquipmentWarehouse extends WillResetRecordManager {
  static override readonly RECORD_KEY: string = 'mgrEquipmentWarehouse';

  /** By page. */
  static warehouseItems: Record<number, EquipmentData[]> = {};
  /**
   * Pages that are open by default need not be listed: with an empty list page 0 can still be
   * open, through its table row.
   */
  static unlockedPageIdxs: number[] = [];
  /** A tap moves a piece at once, without showing its details first. */
  static bSelectFast = false;

  static override readonly recordFields = kept(this, {
    warehouseItems: 'serverRole',
    unlockedPageIdxs: 'serverRole',
    bSelectFast: 'localRole',
  });

  static isPageUnlocked(page: number): boolean {
    return isPageOpen(page, this.unlockedPageIdxs);
  }

  /** Asks about the page before this one. */
  static isLastPageUnlock(page: number): boolean {
    // Page 0 has no page before it and so always passes; page 2 passes once page 1 is open.
    return page < 1 || this.isPageUnlocked(page - 1);
  }

  static unlockPage(page: number, callback?: Done): boolean {
    // An unknown page or one already open is turned down without a tip; the two cases after it
    // tell the player why. Holding exactly the price is enough.
    if (!db.get_from_epuip_warehouse_page_db(page) || this.isPageUnlocked(page)) return refused(callback);
    if (!this.isLastPageUnlock(page)) return refuseWithTip('请先解锁上一页', callback);
    if (mgrPayCurrency.getCurrencyCount() < priceOfPage(page)) return refuseWithTip('货币不足', callback);
    request(
      CLIENT_2_SERVER_CMD.EQUIP_WAREHOUSE_UNLOCK_PAGE,
      { pageIdx: page },
      {
        exclusive: true,
        failTip: '解锁失败',
        onOk: (_, { data }) => {
          // The answer is the full list, so it replaces the old one instead of being added to it.
          // Without data the old list stays.
          this.unlockedPageIdxs = data ?? this.unlockedPageIdxs;
        },
        done: (ok) => callback?.(ok),
      },
    );
    return true;
  }

  static getWarehouseItems(page: number): EquipmentData[] {
    // A new array each time, so a caller may sort or cut it without disturbing the record. The
    // pieces inside are still the stored ones.
    return [...(this.warehouseItems[page] ?? [])];
  }

  static getMaxWarehouseAmountPerPage(): number {
    return PAGE_SIZE;
  }

  /**
   * A piece whose amount is 0 counts as absent.
   */
  static getItemByItemIdUUID(page: number, itemId: string, uuid: ItemUuid): EquipmentData | null {
    const isIt = (piece: EquipmentData) =>
      piece.itemId === itemId && piece.param?.uuid === uuid && piece.amount !== 0;
    return this.getWarehouseItems(page).find(isIt) ?? null;
  }

  /** False when nothing was sent. */
  static putWarehouseItem(page: number, items: readonly ItemStack[], callback?: Done): boolean {
    if (!this.isPageUnlocked(page)) return refused(callback);
    // With 28 pieces stored, 2 more make 30 and fit, while 3 make 31 and are refused.
    if (this.getWarehouseItems(page).length + items.length > PAGE_SIZE)
      return refuseWithTip('仓库空间不足', callback);
    // Comparing with null lets a uuid of 0 pass. One item that fails the test refuses the whole
    // list.
    const isInBag = ({ itemId, amount, param }: ItemStack) =>
      amount === 1 && param?.uuid != null && mgrItems.getItemByItemIdUUID(itemId, param.uuid);
    if (!items.every(isInBag)) return refused(callback);
    this.move(CLIENT_2_SERVER_CMD.EQUIP_WAREHOUSE_PUT, moveOf(page, items), callback);
    return true;
  }

  /** The items carry the amount −1. False when nothing was sent. */
  static removeWarehouseItem(page: number, items: readonly ItemStack[], callback?: Done): boolean {
    if (!this.isPageUnlocked(page)) return refused(callback);
    if (mgrEquipment.getUsedGridAmount() + items.length > mgrEquipment.getMaxGridAmount())
      return refuseWithTip('背包空间不足', callback);
    // A piece taken straight from `getWarehouseItems` with amount 1 fails here; the caller has to
    // turn the sign first, as `WarehouseBase` does.
    const isStored = ({ itemId, amount, param }: ItemStack) =>
      amount === -1 && param?.uuid != null && this.getItemByItemIdUUID(page, itemId, param.uuid);
    if (!items.every(isStored)) return refused(callback);
    this.move(CLIENT_2_SERVER_CMD.EQUIP_WAREHOUSE_REMOVE, moveOf(page, items), callback);
    return true;
  }

  static getSelectFast(): boolean {
    return this.bSelectFast;
  }

  static setSelectFast(flag: boolean): void {
    this.bSelectFast = flag;
    // No request carries this flag, so it must be saved here to outlast a restart.
    this.saveRecord();
  }

  /**
   * Shared by both directions. `exclusive` keeps a second tap from sending while the first move is
   * unanswered.
   */
  private static move(cmd: `equip_warehouse_${'put' | 'remove'}`, move: Move, callback?: Done): void {
    request(cmd, move, {
      exclusive: true,
      failTip: '操作失败！',
      // An answer without a page index is taken to mean the page that was asked about. One without
      // items leaves the page as it was.
      onOk: ({ pageIdx = move.pageIdx, items }) => {
        if (items) this.warehouseItems[pageIdx] = items;
      },
      done: (ok) => callback?.(ok),
    });
  }
}

/**
 * Reads `param.uuid` unguarded, so it may only run after the checks that every item has one.
 */
function moveOf(pageIdx: number, items: readonly ItemStack[]): Move {
  return {
    pageIdx,
    itemInfos: items.map(({ itemId, amount, param }) => ({ itemId, amount, uuid: param.uuid })),
  };
}

/**
 * Calls back before the method returns. The literal type `false` lets a caller refuse in a single
 * return statement.
 */
function refused(callback: Done | undefined): false {
  callback?.(false);
  return false;
}
