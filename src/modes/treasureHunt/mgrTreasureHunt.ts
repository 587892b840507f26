/*
 * Holds the player's floor, grid and figure in hand, and sends the commands that change them. A
 * tap is first checked against the local grid and energy. If it passes, the reply is taken into
 * the record, its changed blocks are written over the grid, and the caller gets an outcome code
 * with the items. Claiming a figure or its chest follows one shared path, open only while that
 * step is waiting. The panels read the state back through the getters after their callbacks, so
 * the record must be up to date before these run.
 */
import { db } from '../../config/db';
import { ERROR_CODE } from '../../config/ERROR_CODE';
import { PLAY_METHOD } from '../../config/PLAY_METHOD';
import { MESSAGE } from '../../core/bus/MESSAGE';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { links } from '../../core/links';
import { kept, type RoleRecordOf } from '../../core/managers/managerRecord';
import { WillResetRecordManager } from '../../core/managers/WillResetRecordManager';
import type { ItemStack } from '../../items/itemTypes';
import { mgrItems } from '../../items/mgrItems';
import { claim } from '../../net/claim';
import { request } from '../../net/request';
import { CLIENT_2_SERVER_CMD } from '../../net/SERVER_CMDS';
import { SERVER_ERROR_CODE } from '../../net/SERVER_ERROR_CODE';
import { mgrPlayMethod } from '../../role/mgrPlayMethod';
import { mgrTip } from '../../ui/feedback/mgrTip';
import {
  type Block,
  type Cell,
  type ChangedBlock,
  canUse,
  type FigureData,
  floorConfigOf,
  type Grid,
  isChestWaiting,
  isFigureWaiting,
  isOpen,
} from './huntRules';

export { TREASURE_HUNT_BLOCK_CATEGORY } from './huntRules';

/** The reply's code tells what a tap has done, and so which of these fields it holds. */
type TapReply = Partial<
  RoleRecordOf<typeof mgrTreasureHunt> & {
    changedBlocks: ChangedBlock[];
    boomBlocks: Cell[];
    itemDatas: ItemStack[];
  }
>;

/**
 * A reply without `randomFigureData` means that no figure is left in hand; `open` then stores
 * null.
 */
type FigureReply = Partial<
  Pick<RoleRecordOf<typeof mgrTreasureHunt>, 'randomFigureData'> & {
    changedBlocks: ChangedBlock[];
    items: ItemStack[];
  }
>;

declare module '../../net/Protocol' {
  interface Protocol {
    treasure_hunt_click(param: Cell): TapReply;
    treasure_hunt_add_energy(param: Empty): void;
    treasure_hunt_open_figure(param: Empty): FigureReply;
    treasure_hunt_open_tree_eye(param: Empty): FigureReply;
  }
  interface RoleRecords {
    mgrTreasureHunt: RoleRecordOf<typeof mgrTreasureHunt>;
  }
}

type Done = (ok: boolean) => void;

/**
 * A code that is not listed here reaches the caller of `clickBlock` as FAILED.
 */
const OUTCOMES: Readonly<Record<number, ERROR_CODE>> = {
  [SERVER_ERROR_CODE.BOOM]: ERROR_CODE.BOOM,
  [SERVER_ERROR_CODE.OPEN_FIGURE]: ERROR_CODE.OPEN_FIGURE,
  [SERVER_ERROR_CODE.OBTAIN_ITEM]: ERROR_CODE.OBTAIN_ITEM,
  [SERVER_ERROR_CODE.OPEN_DOOR]: ERROR_CODE.OPEN_DOOR,
  [SERVER_ERROR_CODE.KNOCK]: ERROR_CODE.KNOCK,
};
/** More than this is worth a red point. */
const SPARE_ENERGY = 20;

/** Digging, floor by floor. The server decides what every tap brings. */
export class mgrTreasureHunt extends WillResetRecordManager {
  static override readonly RECORD_KEY: string = 'mgrTreasureHunt';

  static exploreFloor = 1;
  /**
   * Empty until a record brings a grid. `getBlock` then gives undefined, and a tap is refused as
   * FAILED.
   */
  static exploreBlocks: Grid = [];
  static randomFigureData: FigureData | null = null;

  static override readonly recordFields = kept(this, {
    exploreFloor: 'serverRole',
    exploreBlocks: 'serverRole',
    randomFigureData: 'serverRole',
  });

  static get baseConfig() {
    return db.get_from_explore_base_config_db(1)!;
  }

  static getFloor(): number {
    return this.exploreFloor;
  }

  static getFloorConfig() {
    return floorConfigOf(this.exploreFloor);
  }

  static getExploreBlocks(): Grid {
    return this.exploreBlocks;
  }

  static getBlock(row: number, col: number): Block | undefined {
    return this.exploreBlocks[row]?.[col];
  }

  static getEnergy(): number {
    // Energy is an ordinary item in the bag, not a field of this record, so ad rewards and
    // recovery need no handling here.
    return mgrItems.getItemAmount(this.baseConfig.energyItemId);
  }

  static isHaveEnergy(): boolean {
    // Strictly more: 20 shows no red point, 21 does.
    return this.getEnergy() > SPARE_ENERGY;
  }

  static hasTreasureRedPoint(): boolean {
    return this.isHaveEnergy();
  }

  static hasRedPoint(): boolean {
    return mgrPlayMethod.isPlayMethodUnlocked(PLAY_METHOD.EXPLORE) && this.hasTreasureRedPoint();
  }

  static clickBlock(
    row: number,
    col: number,
    callback: (code: ERROR_CODE, items: ItemStack[]) => void,
  ): void {
    // A refused tap sends nothing, and its callback runs before this method returns, with no
    // items.
    const refusal = this.refusalOfTap(this.getBlock(row, col));
    if (refusal) {
      callback(refusal, []);
      return;
    }
    // Filled in `onFail` and handed over in `done`, which therefore has to run second.
    let items: ItemStack[] = [];
    request(
      CLIENT_2_SERVER_CMD.TRESURE_HUNT_CLICK,
      { row, col },
      {
        // No answer to a tap has the code of success.
        onFail: (code, { data }) => {
          // Without usable data the record stays as it was and the item list stays empty.
          if (!data || code === SERVER_ERROR_CODE.INVAILD_PARAM) return;
          for (const cell of data.boomBlocks ?? []) MsgHandler.sendMsg(MESSAGE.TRESURE_HUNT_BOOM, cell);
          // A figure in hand stays on the old floor, unless the answer still names it.
          this.takeKept(code === SERVER_ERROR_CODE.OPEN_DOOR ? { randomFigureData: null, ...data } : data);
          // Comes after `takeKept`, because the reply may bring a whole new grid, and the changed
          // blocks belong on that one.
          this.flushChangedBlocks(data.changedBlocks ?? []);
          items = data.itemDatas ?? [];
        },
        done: (_, code) => callback(OUTCOMES[code] ?? ERROR_CODE.FAILED, items),
      },
    );
  }

  static flushChangedBlocks(changed: readonly ChangedBlock[]): void {
    // Writes into the existing grid, so whoever holds it sees the change. A cell outside the grid
    // is skipped, where a missing row would otherwise throw.
    for (const { row, col, block } of changed)
      if (this.getBlock(row, col)) this.exploreBlocks[row][col] = block;
  }

  static getFigureData(): FigureData | null {
    return this.randomFigureData;
  }

  static isCanOpenFigure(): boolean {
    return isFigureWaiting(this.randomFigureData);
  }

  static isCanOpenTreeEye(): boolean {
    return isChestWaiting(this.randomFigureData);
  }

  static openFigure(callback?: Done): boolean {
    return this.open(CLIENT_2_SERVER_CMD.TRESURE_HUNT_OPEN_FIGURE, this.isCanOpenFigure(), callback);
  }

  static openTreeEye(callback?: Done): boolean {
    return this.open(CLIENT_2_SERVER_CMD.TRESURE_HUNT_OPEN_TREE_EYE, this.isCanOpenTreeEye(), callback);
  }

  /**
   * Null means that the tap may be sent.
   */
  private static refusalOfTap(block: Block | undefined): ERROR_CODE | null {
    if (!block) return ERROR_CODE.FAILED;
    // Decided before the energy check, so using an open block needs no energy. A figure of 2 by 2
    // cells with three uncovered gives OPENED, since it can be used only when all four are.
    if (isOpen(block)) return canUse(this.exploreBlocks, block) ? null : ERROR_CODE.OPENED;
    if (this.getEnergy() >= this.baseConfig.consumeEnergy) return null;
    mgrTip.showMsgTip('消耗不足！');
    return ERROR_CODE.FAILED;
  }

  /** False when nothing has been sent. */
  private static open(
    cmd: `treasure_hunt_open_${'figure' | 'tree_eye'}`,
    bWaiting: boolean,
    callback?: Done,
  ): boolean {
    const take = ({ randomFigureData, changedBlocks = [], items }: FigureReply) => {
      // Stored before the caller's callback, so that the panel asking what still waits sees the
      // new state.
      this.takeKept({ randomFigureData: randomFigureData ?? null });
      this.flushChangedBlocks(changedBlocks);
      return items;
    };
    // With nothing waiting the callback still runs, with false, so a panel that closes itself in
    // it does not stay open.
    if (bWaiting) claim(cmd, {}, { take }, callback);
    else callback?.(false);
    return bWaiting;
  }
}

declare module '../../core/links' {
  interface Links {
    mgrTreasureHunt: typeof mgrTreasureHunt;
  }
}
// Registers the class when this module is loaded; code that goes through `links` finds nothing
// under this name before that.
links.mgrTreasureHunt = mgrTreasureHunt;
