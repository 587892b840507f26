/*
 * Holds the role's items as stacks by item id, answers how many there are, and applies changes to
 * them. Pushes from the server and direct callers meet in `addItemAmount`, which caps the amount,
 * runs the hooks, changes the stacks and then sends a message. Loading has to come first: it
 * restores the stacks, clears the hooks and runs the registered combine functions, which add the
 * things of other managers to the item table that `addItemAmount` looks items up in.
 */
import { db } from '../config/db';
import { MESSAGE } from '../core/bus/MESSAGE';
import { MsgHandler } from '../core/bus/MsgHandler';
import { forEachAny } from '../core/helpers/values';
import { links } from '../core/links';
import { kept, type RoleRecordOf } from '../core/managers/managerRecord';
import { type PushHandlers, WillResetRecordManager } from '../core/managers/WillResetRecordManager';
import { request } from '../net/request';
import { CLIENT_2_SERVER_CMD, SERVER_2_CLIENT_CMD } from '../net/SERVER_CMDS';
import { StatisticalManager } from '../net/StatisticalManager';
import type { CombineConfigFunc } from './itemExtensions';
import {
  ITEM_DEDUCTION_TYPE,
  type ItemStack,
  type ItemUuid,
  NEED_STATISTIC_AMOUNT_ITEM_IDS,
} from './itemTypes';
import { addToStacks, deductFromOne, deductNewestFirst, hasParam } from './stacks';

export { ITEM_DEDUCTION_TYPE } from './itemTypes';

declare module '../net/Protocol' {
  interface Protocol {
    item_add_for_client(param: { itemDatas: readonly ItemStack[] }): { sucCount: number; sucNum: number };
    item_get_for_client(param: { itemId: string }): readonly ItemStack[];
  }
  interface Pushes {
    item_add_response: readonly ItemStack[];
    /** The amounts are negative. */
    item_del_response: readonly { itemId: string; amount: number; uuid?: ItemUuid }[];
    item_param_change_response: { itemId: string; uuid: ItemUuid; kvs: { key: string; value: unknown }[] };
  }
  interface RoleRecords {
    mgrItems: RoleRecordOf<typeof mgrItems>;
  }
}

/**
 * Any truthy answer accepts the stack.
 */
type Filter = (stack: ItemStack) => unknown;
/** Answers the amount to use instead; 0 or nothing keeps it. */
type AmountHook = (amount: number) => number | null | undefined;

/** Gives added units their params. */
interface ParamHook {
  /** Whether the next unit is a stack of its own; if not, all that are left share its param. */
  sliceCheck(itemId: string, param: any): boolean;
  /**
   * The answer becomes the param of the units now being added, and is handed to the next
   * `sliceCheck`.
   */
  func(itemId: string, param: any): any;
}

/** A path through one of these would write into objects that the whole program shares. */
const SHARED_FIELDS: ReadonlySet<string> = new Set(['__proto__', 'prototype', 'constructor']);

/** Everything that the role owns. Only the server changes it: features send their commands, and pushes ride on the replies. */
export class mgrItems extends WillResetRecordManager {
  static override readonly RECORD_KEY: string = 'mgrItems';

  /** By item id, the oldest stack first. */
  static itemDatas: Record<string, ItemStack[]> = {};
  /**
   * Kept across loads, since each load runs them again.
   */
  private static readonly combineConfigFuncs = new Map<string, CombineConfigFunc>();
  /**
   * Both kinds of hooks are cleared by `onLoad`, so they have to be registered after each load.
   */
  private static readonly amountHooks = new Map<string, AmountHook[]>();
  private static readonly paramHooks = new Map<string, ParamHook>();

  static override readonly recordFields = kept(this, { itemDatas: 'serverRole' });

  protected static override readonly pushes: PushHandlers = {
    [SERVER_2_CLIENT_CMD.ITEM_ADD_RESPONSE]: (_, { data }) =>
      forEachAny(data, (_key, { itemId, amount, param }) => {
        // Without a reason, so a push is announced but never reaches the statistics. An item that
        // fails returns false and the rest of the push goes on.
        mgrItems.addItemAmount(itemId, amount, '', false, param);
      }),
    [SERVER_2_CLIENT_CMD.ITEM_DEL_RESPONSE]: (_, { data }) =>
      forEachAny(data, (_key, { itemId, amount, uuid }) => {
        // The uuid is passed as a param to match, so that the deduction finds that very stack.
        // Comparing with `== null` lets a uuid of 0 count.
        mgrItems.addItemAmount(itemId, amount, '', false, uuid == null ? null : { uuid });
      }),
    [SERVER_2_CLIENT_CMD.ITEM_PARAM_CHANGE_RESPONSE]: (_, { data }) =>
      data && mgrItems.modifyItemParamValue(data.itemId, data.uuid, data.kvs),
  };

  static override onLoad(): void {
    super.onLoad();
    mgrItems.amountHooks.clear();
    mgrItems.paramHooks.clear();
    const items = db.get_item_db();
    // Has to come before the combining, which sets the flag to true again for things like
    // equipment and pets. Afterwards it is true only where a combine function asked for it.
    for (const item of Object.values(items)) item.bHaveUUID = false;
    for (const combine of mgrItems.combineConfigFuncs.values()) combine(items);
  }

  /** For a manager's `onInit`: at each load `combine` writes that manager's things into the item table. */
  static registerCombineConfigFunc(key: string, owner: object, combine: CombineConfigFunc): void {
    if (!key || !owner || !combine) {
      console.error('配置表合并注册： 参数异常');
      return;
    }
    // The later registration wins but keeps the place of the first in the order of combining.
    if (mgrItems.combineConfigFuncs.has(key)) console.warn('配置表合并注册：重复注册', key);
    // Bound, so a function that is written as a method can use its manager as `this`.
    mgrItems.combineConfigFuncs.set(key, combine.bind(owner));
  }

  static registerAddItemAmountHook(itemId: string, hook: AmountHook): void {
    // An item may have several amount hooks, which run in the order of registration.
    mgrItems.amountHooks.set(itemId, [...(mgrItems.amountHooks.get(itemId) ?? []), hook]);
  }

  static registerAddItemParamHook(itemId: string, hook: ParamHook): void {
    // An item has one param hook; a later one replaces it.
    mgrItems.paramHooks.set(itemId, hook);
  }

  // ---- what is held; stacks that stand at 0 are passed over ----

  /** Below 0 while the role is in debt. */
  static getItemAmount(itemId: string, param: unknown = null): number {
    let total = 0;
    // Without a param every stack counts. Debts count with their sign: stacks of 3 and -1 make 2.
    for (const stack of mgrItems.stacksOf(itemId))
      if (!param || hasParam(stack, param)) total += stack.amount;
    return total;
  }

  static getItemsByItemId(itemId: string, filter?: Filter | null): ItemStack[] {
    // Stacks in debt are included, since only 0 is left out. The array is new but the stacks in it
    // are those of the store, so writing to one changes what is held.
    return mgrItems.stacksOf(itemId).filter((stack) => stack.amount !== 0 && (!filter || filter(stack)));
  }

  static getItemByItemId(itemId: string, filter?: Filter | null): ItemStack | null {
    // The oldest match, because the stacks are in order of age.
    return mgrItems.getItemsByItemId(itemId, filter)[0] ?? null;
  }

  static getItemByItemIdUUID(itemId: string, uuid: ItemUuid | undefined): ItemStack | null {
    // Stacks without a param are passed over. The comparison is strict: the string "1" does not
    // find the number 1.
    return mgrItems.getItemByItemId(itemId, ({ param }) => param && param.uuid === uuid);
  }

  static getItemsByFliter(filter: Filter): ItemStack[] {
    // Walks through everything the role holds; where the item is known, `getItemsByItemId` looks
    // at its stacks alone.
    return Object.keys(mgrItems.itemDatas).flatMap((itemId) => mgrItems.getItemsByItemId(itemId, filter));
  }

  static getItemByFliter(filter: Filter): ItemStack | null {
    return mgrItems.getItemsByFliter(filter)[0] ?? null;
  }

  /** Counts stacks, not units. */
  static getItemAmountByFliter(filter: Filter): number {
    return mgrItems.getItemsByFliter(filter).length;
  }

  /** The item of the first cost that the role cannot pay. Some tables write costs as negative amounts. */
  static findLacking(costs: readonly (readonly [itemId: string, amount: number])[]): string | undefined {
    // With 4 of item "1", a cost of -5 is compared as 4 < 5 and gives "1". Undefined means that
    // each cost can be paid.
    return costs.find(([itemId, amount]) => mgrItems.getItemAmount(itemId) < Math.abs(amount))?.[0];
  }

  // ---- changes ----

  /** False when nothing has changed. */
  static addItemAmount(
    itemId: string,
    amount: number,
    reason = '',
    bSilent = false,
    param: unknown = null,
    deduction: ITEM_DEDUCTION_TYPE = ITEM_DEDUCTION_TYPE.FUZZY_SEARCH,
  ): boolean {
    const item = db.get_from_item_db(itemId);
    if (!item) {
      console.error('添加物品失败!', itemId);
      return false;
    }
    if (!amount) return false;
    const { maxAmount = 0 } = item;
    // Cuts a gain to the room that is left: with a maximum of 1 and none held, 5 becomes 1. A
    // maximum of 0 or -1 sets no limit. A loss is below the room and passes unchanged.
    if (maxAmount > 0) amount = Math.min(maxAmount - mgrItems.getItemAmount(itemId), amount);
    if (amount === 0) return false;
    // Hooks see the capped amount, each the result of the one before. They run for losses too,
    // with a negative amount.
    for (const hook of mgrItems.amountHooks.get(itemId) ?? []) amount = hook(amount) || amount;

    // The new list has to be stored here, because the functions below change it in place.
    const stacks = (mgrItems.itemDatas[itemId] ??= []);
    const change = { itemId, amount, param };
    // The sign is read after the hooks. A gain may be split among params, while a loss either
    // starts at the newest stack and may end in debt, or touches a single matching stack.
    if (amount > 0) mgrItems.add(stacks, change);
    else if (deduction === ITEM_DEDUCTION_TYPE.FUZZY_SEARCH) deductNewestFirst(stacks, change);
    else deductFromOne(stacks, change);
    // Sent after the stacks have changed, so listeners that ask for the amount get the new one.
    // The message carries the amount after cap and hooks.
    if (!bSilent) mgrItems.announce(itemId, amount, reason);
    return true;
  }

  /** Keys are paths like "entrys.0.state". No message follows. */
  static modifyItemParamValue(
    itemId: string,
    uuid: ItemUuid,
    kvs: readonly { key: string; value: unknown }[],
  ): boolean {
    // Stacks that stand at 0 are not found, so their params cannot be changed.
    const stack = mgrItems.getItemByItemIdUUID(itemId, uuid);
    if (!stack) return false;
    for (const { key, value } of kvs) {
      const path = key.split('.');
      // Skips this key alone; the others are still written.
      if (path.some((field) => SHARED_FIELDS.has(field))) continue;
      const last = path.pop()!;
      // For "entrys.0.state" the walk goes from the param to `entrys` and to its element 0, and
      // then sets `state` there. Each owner on the way has to exist, but the last field may be
      // new.
      path.reduce((owner, field) => owner[field], stack.param)[last] = value;
    }
    return true;
  }

  // ---- for the developer tools ----

  static debugAddItems(itemDatas: readonly ItemStack[], done?: (ok: boolean) => void): void {
    // The reply carries only counts, which are logged; nothing is added to the stacks here.
    request(
      CLIENT_2_SERVER_CMD.ITEM_ADD_FOR_CLIENT,
      { itemDatas },
      {
        onOk: ({ sucCount, sucNum }) => console.log('添加物品', itemDatas.length, sucCount, sucNum),
        onFail: () => console.log('添加失败'),
        done: (ok) => done?.(ok),
      },
    );
  }

  static getItemsFromServer(itemId: string): void {
    request(CLIENT_2_SERVER_CMD.ITEM_GET_FOR_CLIENT, { itemId }, { onOk: (data) => console.log(data) });
  }

  private static stacksOf(itemId: string): readonly ItemStack[] {
    // The check for an own key keeps inherited names like "constructor" from passing as items. The
    // empty list is not stored, so a query leaves no trace.
    return (Object.hasOwn(mgrItems.itemDatas, itemId) && mgrItems.itemDatas[itemId]) || [];
  }

  private static add(stacks: ItemStack[], { itemId, amount, param }: ItemStack): void {
    const hook = mgrItems.paramHooks.get(itemId);
    // Without a hook there is one round with all the units. With a hook that slices once, 4 units
    // go as 1 and then 3.
    for (let left = amount; left > 0; ) {
      const units = hook?.sliceCheck(itemId, param) ? 1 : left;
      // Has to follow `sliceCheck`, which judges the param of the round before. The new param
      // carries over into the next round, so a hook can count on from it.
      if (hook) param = hook.func(itemId, param) ?? null;
      addToStacks(stacks, { itemId, amount: units, param });
      left -= units;
    }
  }

  private static announce(itemId: string, amount: number, reason: string): void {
    MsgHandler.sendMsg(MESSAGE.MSG_ITEM_AMOUNT_CHANGED, { itemId, amount, reason });
    // The message goes out for each item, but the statistics take only the listed ones, and only
    // with a reason.
    if (!reason || !NEED_STATISTIC_AMOUNT_ITEM_IDS.includes(itemId)) return;
    // Gains and losses have a method each, and both get a positive amount: -5 is passed on as 5.
    if (amount > 0) StatisticalManager.onAddItemAmount(itemId, amount, reason);
    else StatisticalManager.onSubItemAmount(itemId, -amount, reason);
  }
}

declare module '../core/links' {
  interface Links {
    mgrItems: typeof mgrItems;
  }
}
// Runs when this module loads; from then on code that imports only `links` can reach the class.
links.mgrItems = mgrItems;
