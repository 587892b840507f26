import { CHANNEL_ID } from '../config/Const';
import { db } from '../config/db';
import { ERROR_CODE } from '../config/ERROR_CODE';
import { DAY_S } from '../core/helpers/calendar';
import { links } from '../core/links';
import { GameManager, type ServerRecords } from '../core/managers/GameManager';
import { type AccountRecordOf, kept, readFields, readRecord } from '../core/managers/managerRecord';
import { mgrGameTimer } from '../core/managers/mgrGameTimer';
import { Storage } from '../core/record/Storage';
import type { ItemStack } from '../items/itemTypes';
import { mgrItems } from '../items/mgrItems';
import type { ServerResult } from '../net/Protocol';
import { request } from '../net/request';
import { CLIENT_2_SERVER_CMD, SERVER_2_CLIENT_CMD } from '../net/SERVER_CMDS';
import { Server } from '../net/Server';
import { ServerProxy } from '../net/ServerProxy';
import * as debug from './accountDebug';
import { ROLE_TYPE } from './ROLE_TYPE';
import { rewriteForChannel, rewriteForNoAd } from './tableRewrites';

export { ROLE_TYPE };

declare module '../net/Protocol' {
  interface Protocol {
    request_game_save(): GameSave;
    account_create_role(param: { type: ROLE_TYPE }): Roles;
    account_delete_role(param: { roleId: number }): Roles;
    /** Answers the id of the current role. */
    account_switch_role(param: { roleId: number }): number;
    /** Answers the new level. */
    account_warehouse_level_up(): number;
    account_warehouse_put_item(param: { items: readonly ItemStack[] }): Warehouse;
    account_warehouse_remove_item(param: { items: readonly ItemStack[] }): Warehouse;
  }
  interface Pushes {
    role_info_sync: { roleData: Pick<RoleEntry, 'id'> & Partial<RoleEntry> };
  }
  interface AccountRecords {
    mgrAccount: AccountRecordOf<typeof mgrAccount>;
  }
}

export interface RoleEntry {
  id: number;
  type: ROLE_TYPE;
  /** In seconds; a role without one is never protected. */
  createTime?: number;
  profession?: string;
  level: number;
  awakenLevel: number;
  useSkinId?: string;
}

export interface Roles {
  curRoleId: number;
  roleList: RoleEntry[];
}

export interface GameSave {
  accountStorage: ServerRecords;
  roleStorage: ServerRecords;
  isTestEnvironment: boolean;
  channelId: number;
  bNoAdVersion: boolean;
  /** In seconds, like the next. */
  serverLaunchTime: number;
  offset: number;
}

type Warehouse = Record<string, ItemStack[]>;
type Done = (ok: boolean) => void;

/** A new role cannot be deleted for so long. */
const PROTECTED_S = 3 * DAY_S;
const DAY_BEGINS_H = 5;

/**
 * The account that has logged in: its roles, their shared warehouse, and the game save that all managers read.
 * It takes part in no pass of the managers: the game save loads it, before them.
 */
export class mgrAccount {
  static readonly RECORD_KEY = 'mgrAccount';

  static curRoleId = 0;
  /** The roles of all types. */
  static roleList: RoleEntry[] = [];
  static warehouseItems: Warehouse = {};
  static warehouseLevel = 0;

  static isTestEnvironment = false;
  static serverLaunchTime = 0;
  static debugServerStartTimeOffset = 0;
  static channelId: number = CHANNEL_ID.UNKNOWN;
  static bNoAd = false;
  static accountOpenId: string | null = null;
  /** The role whose state the managers hold; null once that is no role of this account. */
  private static loadedRoleId: number | null = 0;

  static readonly recordFields = kept(this, {
    curRoleId: 'serverAccount',
    roleList: 'serverAccount',
    warehouseItems: 'serverAccount',
    warehouseLevel: 'serverAccount',
  });

  // ---- the game save and the records ----

  static handleGameSave({ data }: Pick<ServerResult<Partial<GameSave>>, 'data'>): void {
    GameManager.serverAccountStorage = data?.accountStorage ?? {};
    GameManager.serverRoleStorage = data?.roleStorage ?? {};
    this.isTestEnvironment = data?.isTestEnvironment ?? false;
    this.setChannelId(data?.channelId ?? CHANNEL_ID.UNKNOWN);
    this.setIsNoAd(data?.bNoAdVersion ?? false);
    this.serverLaunchTime = data?.serverLaunchTime ?? 0;
    this.debugServerStartTimeOffset = data?.offset ?? 0;
    this.onLoad();
  }

  static onLoad(): void {
    this.loadRecord();
  }

  static loadRecord(): void {
    readFields(this, this.RECORD_KEY, this.recordFields);
    this.loadedRoleId = this.curRoleId;
    ServerProxy.registerGameLogic(SERVER_2_CLIENT_CMD.ROLE_INFO_SYNC, ({ data }) => {
      if (data?.roleData) Object.assign(this.getRoleById(data.roleData.id) ?? {}, data.roleData);
    });
  }

  static getAccountData(recordKey: string): any {
    return readRecord('serverAccount', recordKey);
  }

  static getRoleData(recordKey: string): any {
    return readRecord('serverRole', recordKey);
  }

  static getLocalAccountData(recordKey: string): any {
    return Storage.getLocalAccountData(recordKey);
  }

  static setLocalAccountData(recordKey: string, record: unknown): void {
    Storage.setLocalAccountData(recordKey, record);
  }

  static getLocalRoleData(recordKey: string): any {
    return Storage.getLocalRoleData(recordKey);
  }

  static setLocalRoleData(recordKey: string, record: unknown): void {
    Storage.setLocalRoleData(recordKey, record);
  }

  static requestFlushLocalStorage(): void {
    Storage.requestFlush();
  }

  // ---- the account ----

  static setAccountOpenId(openId: string): void {
    console.log('setAccountOpenId:', openId);
    if (this.accountOpenId !== null && this.accountOpenId !== openId) this.forgetLoadedRole();
    this.accountOpenId = openId;
  }

  static getAccountOpenId(): string | null {
    return this.accountOpenId;
  }

  static getIsTestEnvironment(): boolean {
    return this.isTestEnvironment;
  }

  static setIsTestEnvironment(flag: boolean): void {
    this.isTestEnvironment = flag;
  }

  static getChannelId(): number {
    return this.channelId;
  }

  static setChannelId(channelId: number): void {
    this.channelId = channelId;
    rewriteForChannel(channelId);
  }

  static isNoAd(): boolean {
    return this.bNoAd;
  }

  static setIsNoAd(flag: boolean): void {
    this.bNoAd = flag;
    if (flag) rewriteForNoAd();
  }

  static getServerLaunchTime(): number {
    return this.serverLaunchTime;
  }

  /** By the device's own clock, unlike the daily reset: the schedule of the activities counts on that. */
  static getServerLaunchTime5AM(): number {
    const launch = new Date(this.serverLaunchTime * 1000);
    if (launch.getHours() < DAY_BEGINS_H) launch.setDate(launch.getDate() - 1);
    return launch.setHours(DAY_BEGINS_H, 0, 0, 0) / 1000;
  }

  // ---- roles ----

  static getCurRoleId(): number {
    return this.curRoleId;
  }

  static getCurrentRole(): RoleEntry | undefined {
    return this.getRoleById(this.curRoleId);
  }

  static getRoleById(roleId: number): RoleEntry | undefined {
    return this.roleList.find(({ id }) => id === roleId);
  }

  /** The player's own roles. */
  static getRoleList(): RoleEntry[] {
    return this.roleList.filter(({ type }) => type === ROLE_TYPE.NORMAL);
  }

  /**
   * Creating, deleting and switching can make another role the current one while the managers still hold the old one's
   * state. Whoever has done so opens `PanelChangeRoleLoading` while this is false.
   */
  static isCurRoleLoaded(): boolean {
    return this.curRoleId === this.loadedRoleId;
  }

  /** The local record is read and written in this role's section, whichever is current on the server. */
  static getLoadedRole(): RoleEntry | undefined {
    return this.loadedRoleId === null ? undefined : this.getRoleById(this.loadedRoleId);
  }

  /** What the managers hold belongs to no role any more, until the next game save. */
  static forgetLoadedRole(): void {
    this.loadedRoleId = null;
  }

  /**
   * While the managers still hold another role than the current one, the link sends nothing that they ask: the server
   * would do it for the current one.
   */
  static holdBackManagers(): void {
    Server.bChangingPlayer = !this.isCurRoleLoaded();
  }

  /** 0 until the first daily reset of its life; -1 when nobody knows its age. */
  static getRoleCreateDay({ createTime }: RoleEntry): number {
    if (!createTime) return -1;
    const sinceFirstReset = mgrGameTimer.getRealWorldTime() - mgrGameTimer.getDailyResetTime(createTime);
    return 1 + Math.floor(sinceFirstReset / DAY_S);
  }

  static isRoleInProtected(role: RoleEntry): boolean {
    return this.getRemainingProtectedTime(role) > 0;
  }

  /** In seconds; below 0 once it is over. */
  static getRemainingProtectedTime({ createTime }: RoleEntry): number {
    return createTime ? createTime + PROTECTED_S - mgrGameTimer.getRealWorldTime() : 0;
  }

  /** Calls back with the new role, and with the place of the current one among the player's own. */
  static createRole(
    type: ROLE_TYPE = ROLE_TYPE.NORMAL,
    callback?: (ok: boolean, role: RoleEntry | undefined, index: number) => void,
  ): void {
    request(
      CLIENT_2_SERVER_CMD.ACCOUNT_CREATE_ROLE,
      { type },
      {
        exclusive: true,
        bWhileLoading: true,
        failTip: '创建角色失败',
        onOk: ({ curRoleId, roleList }) => {
          Server.dropCommands(1);
          this._refreshRoleList(curRoleId, roleList);
          const created = this.roleList.at(-1);
          // The id may have been that of a role whose deletion this device has not heard of.
          if (created && roleList) Storage.dropLocalRoleData(created.id);
          const own = this.getRoleList();
          const index = own.findIndex(({ id }) => id === this.curRoleId);
          callback?.(true, created, index < 0 ? own.length - 1 : index);
        },
        onFail: () => callback?.(false, undefined, -1),
      },
    );
  }

  static deleteRole(roleId: number, callback?: Done): boolean {
    if (this.roleList.length === 1 || !this.getRoleById(roleId)) return refuse(callback, false);
    request(
      CLIENT_2_SERVER_CMD.ACCOUNT_DELETE_ROLE,
      { roleId },
      {
        // A trial's role goes while the player's own is loading.
        bWhileLoading: true,
        onOk: ({ curRoleId, roleList }) => {
          this._refreshRoleList(curRoleId, roleList);
          Storage.dropLocalRoleData(roleId);
          if (roleId !== this.loadedRoleId) return;
          this.forgetLoadedRole();
          Server.dropCommands(1);
        },
        done: (ok) => callback?.(ok),
      },
    );
    return true;
  }

  static switchRole(roleId: number, callback?: Done): void {
    request(
      CLIENT_2_SERVER_CMD.ACCOUNT_SWITCH_ROLE,
      { roleId },
      {
        bWhileLoading: true,
        failTip: '切换角色失败',
        onOk: (_, { data }) => {
          Server.dropCommands(1);
          this.curRoleId = data ?? roleId;
        },
        done: (ok) => callback?.(ok),
      },
    );
  }

  /** What a reply leaves out stays as it is. */
  static _refreshRoleList(curRoleId: number | undefined, roleList: RoleEntry[] | undefined): void {
    this.curRoleId = curRoleId ?? this.curRoleId;
    this.roleList = roleList ?? this.roleList;
  }

  // ---- the warehouse ----

  static getWarehouseItems(): ItemStack[] {
    return Object.values(this.warehouseItems).flat();
  }

  static getWarehouseLevel(): number {
    return this.warehouseLevel;
  }

  /** In stacks; a level that the table lacks has no room. */
  static getWarehouseMaxAmount(): number {
    return db.get_from_warehouse_level_db(this.warehouseLevel)?.gridAmount ?? 0;
  }

  static getItemByItemIdUUID(itemId: string, uuid: unknown): ItemStack | undefined {
    return this.stacksOf(itemId).find(({ amount, param }) => amount !== 0 && param?.uuid === uuid);
  }

  static getItemAmount(itemId: string, uuid?: unknown): number {
    return this.stacksOf(itemId)
      .filter(({ param }) => !isGiven(uuid) || param?.uuid === uuid)
      .reduce((sum, { amount }) => sum + amount, 0);
  }

  static tryLevelUpWarehouse(callback?: Done): ERROR_CODE {
    const next = db.get_from_warehouse_level_db(this.warehouseLevel + 1, true);
    if (!next) return refuse(callback, ERROR_CODE.MAX_LEVEL);
    if (next.unlockMaterial.some(([itemId, amount]) => mgrItems.getItemAmount(itemId) < amount)) {
      return refuse(callback, ERROR_CODE.MATERIAL_NOT_ENOUGH);
    }
    request(CLIENT_2_SERVER_CMD.ACCOUNT_WAREHOUSE_LEVEL_UP, null, {
      exclusive: true,
      onOk: (_, { data }) => {
        this.warehouseLevel = data ?? this.warehouseLevel;
      },
      done: (ok) => callback?.(ok),
    });
    return ERROR_CODE.SUCCESS;
  }

  /** Takes the items from the bag; false when nothing was sent. */
  static putWarehouseItem(items: readonly ItemStack[], callback?: Done): boolean {
    const isInBag = ({ itemId, amount, param }: ItemStack): boolean =>
      amount > 0 &&
      (isGiven(param?.uuid)
        ? amount <= 1 && !!mgrItems.getItemByItemIdUUID(itemId, param.uuid)
        : mgrItems.getItemAmount(itemId) >= amount);
    const fits = this.getWarehouseItems().length + items.length <= this.getWarehouseMaxAmount();
    if (!fits || !items.every(isInBag)) return refuse(callback, false);
    this.moveItems(CLIENT_2_SERVER_CMD.ACCOUNT_WAREHOUSE_PUT_ITEM, items, callback);
    return true;
  }

  /** Puts the items, whose amounts are negative, into the bag; false when nothing was sent. */
  static removeWarehouseItem(items: readonly ItemStack[], callback?: Done): boolean {
    const isStored = ({ itemId, amount, param }: ItemStack): boolean =>
      amount < 0 &&
      (isGiven(param?.uuid)
        ? amount === -1 && !!this.getItemByItemIdUUID(itemId, param.uuid)
        : this.getItemAmount(itemId) >= -amount);
    if (!items.every(isStored)) return refuse(callback, false);
    this.moveItems(CLIENT_2_SERVER_CMD.ACCOUNT_WAREHOUSE_REMOVE_ITEM, items, callback);
    return true;
  }

  // ---- for the developers' menu ----

  static debugExportRecord(): void {
    debug.exportAllRoles();
  }

  static debugExportRoleRecord(): void {
    debug.exportRole();
  }

  /** False for a text that is no export; it may still be a record file. */
  static debugImportRecord(text: string): boolean {
    return debug.importAllRoles(text);
  }

  static debugImportRecord_onRecordJson(file: Readonly<Record<string, ServerRecords>>): void {
    debug.importRecordFile(file);
  }

  static debugImportRoleRecord(text: string): void {
    debug.importRole(text);
  }

  static debugResetAllData(): void {
    debug.resetAllData();
  }

  static debugChangeChannel(channelId: number): void {
    debug.changeChannel(channelId);
  }

  static debugServerStartTimeAdd(timeS: number): void {
    debug.moveServerStart(timeS);
  }

  static debugServerStartTimeReset(): void {
    debug.resetServerStart();
  }

  static showServerStartTime(): void {
    debug.showServerStart();
  }

  private static stacksOf(itemId: string): readonly ItemStack[] {
    return Object.hasOwn(this.warehouseItems, itemId) ? this.warehouseItems[itemId] : [];
  }

  private static moveItems(
    cmd: `account_warehouse_${'put' | 'remove'}_item`,
    items: readonly ItemStack[],
    callback?: Done,
  ): void {
    request(
      cmd,
      { items },
      {
        exclusive: true,
        failTip: '操作失败！',
        onOk: (_, { data }) => {
          this.warehouseItems = data ?? this.warehouseItems;
        },
        done: (ok) => callback?.(ok),
      },
    );
  }
}

function isGiven(uuid: unknown): boolean {
  return uuid !== undefined && uuid !== null;
}

function refuse<Result>(callback: Done | undefined, result: Result): Result {
  callback?.(false);
  return result;
}

declare module '../core/links' {
  interface Links {
    mgrAccount: typeof mgrAccount;
  }
}
links.mgrAccount = mgrAccount;
