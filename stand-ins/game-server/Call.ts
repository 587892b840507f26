import { ITEM_ID } from '../../src/config/Const';
import { db } from '../../src/config/db';
import type { ERROR_CODE } from '../../src/config/ERROR_CODE';
import type { ItemStack, ItemUuid } from '../../src/items/itemTypes';
import { ROLE_TYPE } from '../../src/login/ROLE_TYPE';
import type { AccountRecords, Push, Pushes, RoleRecords, ServerResult } from '../../src/net/Protocol';
import { SERVER_2_CLIENT_CMD } from '../../src/net/SERVER_CMDS';
import { SERVER_ERROR_CODE } from '../../src/net/SERVER_ERROR_CODE';
import type { RoleState } from '../../src/role/RoleState';
import type { Player, Players, Records } from './Players';
import { whole } from './params';
import type { Referee } from './Referee';
import { Refusal } from './Refusal';
import { storedRole } from './storedRole';

/** As tables write costs and rewards. */
export type Pairs = readonly (readonly [itemId: string, amount: number])[];

/** Nobody gets, pays or holds more of one item, so that every sum stays exact. */
export const MOST_AMOUNT = 1e14;

export function asStacks(pairs: Pairs): ItemStack[] {
  return pairs.map(([itemId, amount]) => ({ itemId, amount }));
}

/** How much of an item a role can have. */
export function limitOf(itemId: string): number {
  return Math.max(0, db.get_from_item_db(itemId, true)?.maxAmount ?? 0) || Infinity;
}

/** The fields that were given a fresh value are there for sure. */
type Filled<R, K extends keyof R> = Required<Pick<R, K>> & Partial<R>;

/** One command of one player: what a handler may read, change and say. */
export class Call {
  /** Ride on the reply, in front of the command's own answer. */
  readonly pushes: ServerResult[] = [];
  /** What the command has given and taken so far. */
  readonly granted: Pairs[number][] = [];
  readonly spent: Pairs[number][] = [];
  /** A handler sets it to answer another code on purpose; unlike a `Refusal`, that keeps data, changes and pushes. */
  code: SERVER_ERROR_CODE = SERVER_ERROR_CODE.SUCCESS;

  constructor(
    readonly player: Player,
    readonly players: Players,
    readonly referee: Referee,
    /** Server clock in milliseconds. */
    readonly now: number,
  ) {}

  get nowS(): number {
    return Math.floor(this.now / 1000);
  }

  /** From 0 to below 1. */
  random(): number {
    return this.players.random();
  }

  chance(probability: number): boolean {
    return this.random() < probability;
  }

  /** For the commands whose failure names its reason in the reply's data. */
  decline(code: ERROR_CODE): { code: ERROR_CODE } {
    this.code = SERVER_ERROR_CODE.FAILED;
    return { code };
  }

  push<P extends Push>(cmd: P, data: Pushes[P]): void {
    this.pushes.push({ cmd, code: 0, data });
  }

  // ---- records: those of the account and of its current role ----

  /** For the rules that the client has too. */
  get role(): RoleState {
    return storedRole(this);
  }

  get account(): AccountRecords['mgrAccount'] {
    return this.player.accountStorage.mgrAccount;
  }

  /** Roles for trials and practice cost nothing and are thrown away: they neither earn nor spend money. */
  get bOwnRole(): boolean {
    const { roleList, curRoleId } = this.account;
    return roleList.some(({ id, type }) => id === curRoleId && type === ROLE_TYPE.NORMAL);
  }

  /** For what belongs to the account: a role that is thrown away would take it along. */
  demandOwnRole(): void {
    if (!this.bOwnRole) throw new Refusal(SERVER_ERROR_CODE.NOT_TARGET_ROLE);
  }

  get roleStorage(): Records {
    return this.player.roleStorages[this.account.curRoleId];
  }

  /** One manager's record of the role, to be changed in place. Fields that it lacks are taken from `fresh`. */
  record<M extends keyof RoleRecords, K extends keyof RoleRecords[M] = never>(
    manager: M,
    fresh: Pick<RoleRecords[M], K>,
  ): Filled<RoleRecords[M], K> {
    return fill(this.roleStorage, manager, fresh);
  }

  accountRecord<M extends keyof AccountRecords, K extends keyof AccountRecords[M] = never>(
    manager: M,
    fresh: Pick<AccountRecords[M], K>,
  ): Filled<AccountRecords[M], K> {
    return fill(this.player.accountStorage, manager, fresh);
  }

  // ---- items ----

  private get stacks(): Record<string, ItemStack[]> {
    return this.record('mgrItems', { itemDatas: {} }).itemDatas;
  }

  itemsOf(itemId: string): readonly ItemStack[] {
    return Object.hasOwn(this.stacks, itemId) ? this.stacks[itemId] : [];
  }

  amountOf(itemId: string): number {
    if (itemId === ITEM_ID.PAY_CURRENCY) return this.role.accountRecord('mgrPayCurrency').currencyCount ?? 0;
    return this.itemsOf(itemId).reduce((sum, { amount }) => sum + amount, 0);
  }

  findItem(itemId: string, uuid: ItemUuid): ItemStack | undefined {
    return this.itemsOf(itemId).find(({ param }) => param && param.uuid === uuid);
  }

  /** Answers the items, for the reply. */
  grant(items: readonly ItemStack[]): ItemStack[] {
    const given = items
      .filter(
        ({ itemId, amount }) =>
          whole(amount, 0, MOST_AMOUNT) > 0 && (itemId !== ITEM_ID.PAY_CURRENCY || this.bOwnRole),
      )
      .flatMap((item) => {
        const room = Math.min(item.amount, this.roomFor(item.itemId));
        const kept = room ? [{ ...item, amount: room }] : [];
        for (const stack of kept) this.add(stack);
        return [...kept, ...this.convert(item.itemId, item.amount - room)];
      });
    const added = given.filter(
      ({ itemId, param }) => itemId !== ITEM_ID.PAY_CURRENCY && !param?.convertItemDatas,
    );
    if (added.length) this.push(SERVER_2_CLIENT_CMD.ITEM_ADD_RESPONSE, added);
    return given;
  }

  /** Grants a reward that is there once, and notes it: by its id in a record's list, or by a record's flag. */
  claimOnce<Id extends string | number>(
    claimed: Id[],
    id: NoInfer<Id>,
    reward: readonly ItemStack[],
  ): ItemStack[];
  claimOnce<F extends string>(
    record: Record<NoInfer<F>, boolean>,
    flag: F,
    reward: readonly ItemStack[],
  ): ItemStack[];
  claimOnce(
    marks: unknown[] | Record<string, boolean>,
    key: string,
    reward: readonly ItemStack[],
  ): ItemStack[] {
    if (Array.isArray(marks) ? marks.includes(key) : marks[key])
      throw new Refusal(SERVER_ERROR_CODE.OBTAINED);
    if (Array.isArray(marks)) marks.push(key);
    else marks[key] = true;
    return this.grant(reward);
  }

  spend(costs: Pairs): void {
    const due = costs.filter(([, amount]) => whole(amount, 0, MOST_AMOUNT) > 0);
    this.spent.push(...due);
    for (const [itemId, amount] of due) if (itemId === ITEM_ID.PAY_CURRENCY) this.spendBalance(amount);
    const paid = due.filter(([itemId]) => itemId !== ITEM_ID.PAY_CURRENCY);
    for (const [itemId, amount] of paid) {
      const plain = this.plainStack(itemId);
      if (!plain || plain.amount < amount) throw new Refusal(SERVER_ERROR_CODE.NOT_ENOUGH_ITEM);
      plain.amount -= amount;
    }
    const data = paid.map(([itemId, amount]) => ({ itemId, amount: -amount }));
    if (data.length) this.push(SERVER_2_CLIENT_CMD.ITEM_DEL_RESPONSE, data);
  }

  /** Takes one thing that has an identity out of the bag. */
  take(itemId: string, uuid: ItemUuid): ItemStack {
    const found = this.findItem(itemId, uuid);
    if (!found) throw new Refusal(SERVER_ERROR_CODE.NO_ITEM);
    this.stacks[itemId] = this.stacks[itemId].filter((stack) => stack !== found);
    this.push(SERVER_2_CLIENT_CMD.ITEM_DEL_RESPONSE, [{ itemId, amount: -1, uuid }]);
    return found;
  }

  /** Changes a thing in the bag, and tells the client. */
  changeParam<Param extends { uuid: ItemUuid }>(
    { itemId, param }: ItemStack<Param>,
    changes: Partial<Param>,
  ): void {
    if (!param) throw new Refusal(SERVER_ERROR_CODE.NO_ITEM);
    Object.assign(param, changes);
    const kvs = Object.entries(structuredClone(changes)).map(([key, value]) => ({ key, value }));
    this.push(SERVER_2_CLIENT_CMD.ITEM_PARAM_CHANGE_RESPONSE, { itemId, uuid: param.uuid, kvs });
  }

  private add({ itemId, amount, param = null }: ItemStack): void {
    this.granted.push([itemId, amount]);
    if (this.amountOf(itemId) + amount > MOST_AMOUNT) throw new Refusal(SERVER_ERROR_CODE.FULL);
    const plain = param ? undefined : this.plainStack(itemId);
    if (itemId === ITEM_ID.PAY_CURRENCY) this.changeBalance(amount);
    else if (plain) plain.amount += amount;
    else this.stacks[itemId] = [...this.itemsOf(itemId), { itemId, amount, param }];
  }

  private roomFor(itemId: string): number {
    return Math.max(0, limitOf(itemId) - this.amountOf(itemId));
  }

  /** The player sees a thing for which he has no room turn into what he gets in its place. */
  private convert(itemId: string, amount: number): ItemStack[] {
    const { repeatItem } = db.get_from_item_db(itemId, true) ?? {};
    if (!amount || !repeatItem) return [];
    const convertItemDatas = this.grant([{ itemId: repeatItem[0], amount: repeatItem[1] * amount }]);
    return [{ itemId, amount, param: { convertItemDatas } }];
  }

  /** The pay currency is no stack of the role's, but the account's balance. */
  private changeBalance(amount: number): void {
    const purse = this.accountRecord('mgrPayCurrency', { currencyCount: 0 });
    purse.currencyCount += amount;
    if (purse.currencyCount < 0) throw new Refusal(SERVER_ERROR_CODE.NOT_ENOUGH_ITEM);
    this.push(SERVER_2_CLIENT_CMD.PAY_CURRENCY_UPDATE, { currencyCount: purse.currencyCount });
  }

  private spendBalance(amount: number): void {
    this.demandOwnRole();
    this.changeBalance(-amount);
    const { historyCurrencyCost } = this.record('mgrCurrencyCost', { historyCurrencyCost: {} });
    historyCurrencyCost.spent = (historyCurrencyCost.spent ?? 0) + amount;
    this.push(SERVER_2_CLIENT_CMD.CURRENCY_COST_UPDATE, { historyCurrencyCost });
  }

  private plainStack(itemId: string): ItemStack | undefined {
    return this.itemsOf(itemId).find(({ param }) => !param);
  }
}

function fill(storage: Records, manager: string, fresh: object): any {
  const record = (storage[manager] ??= {});
  for (const [field, value] of Object.entries(fresh)) record[field] ??= structuredClone(value);
  return record;
}
