import { SERVER_2_CLIENT_CMD } from '../../src/net/SERVER_CMDS';
import { SERVER_ERROR_CODE } from '../../src/net/SERVER_ERROR_CODE';
import type { Player, Players, Records } from './Players';
import type { Referee } from './Referee';

export interface ItemStack {
  itemId: string;
  amount: number;
  param?: any;
}
export type Costs = readonly (readonly [itemId: string, amount: number])[];

export interface Element {
  cmd: string;
  code: number;
  data: unknown;
}

/** Thrown by a handler that says no; whatever it has changed stays. */
export class Refusal extends Error {
  constructor(
    readonly code: number = SERVER_ERROR_CODE.FAILED,
    readonly data: unknown = null,
  ) {
    super(`Refused: ${code}`);
  }
}

/** Answers the data of the reply. */
export type Handler = (call: Call, param: any) => unknown;
export type Commands = Readonly<Record<string, Handler>>;

/** One command of one player: what a handler may read, change and say. */
export class Call {
  /** Ride on the reply, in front of the command's own answer. */
  readonly pushes: Element[] = [];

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

  push(cmd: SERVER_2_CLIENT_CMD, data: unknown): void {
    this.pushes.push({ cmd, code: 0, data });
  }

  // ---- records: those of the account and of its current role ----

  get account(): { curRoleId: number; roleList: Records[]; warehouseItems: Records; warehouseLevel: number } {
    return this.player.accountStorage.mgrAccount;
  }

  get roleStorage(): Records {
    return this.player.roleStorages[this.account.curRoleId];
  }

  /** One manager's record of the role, made when it is missing. */
  record<T extends object>(manager: string, defaults: T): T {
    const { roleStorage } = this;
    if (!Object.hasOwn(roleStorage, manager)) roleStorage[manager] = {};
    const record = roleStorage[manager];
    for (const [field, value] of Object.entries(defaults)) record[field] ??= structuredClone(value);
    return record;
  }

  // ---- items ----

  private get stacks(): Record<string, ItemStack[]> {
    return this.record('mgrItems', { itemDatas: {} as Record<string, ItemStack[]> }).itemDatas;
  }

  itemsOf(itemId: string): readonly ItemStack[] {
    return this.stacks[itemId] ?? [];
  }

  amountOf(itemId: string): number {
    return this.itemsOf(itemId).reduce((sum, { amount }) => sum + amount, 0);
  }

  findItem(itemId: string, uuid: unknown): ItemStack | undefined {
    return this.itemsOf(itemId).find(({ param }) => param?.uuid === uuid);
  }

  grant(items: readonly ItemStack[]): void {
    if (!items.length) return;
    for (const { itemId, amount, param = null } of items) {
      const list = (this.stacks[itemId] ??= []);
      const plain = param ? undefined : list.find((stack) => !stack.param);
      if (plain) plain.amount += amount;
      else list.push({ itemId, amount, param });
    }
    this.push(SERVER_2_CLIENT_CMD.ITEM_ADD_RESPONSE, items);
  }

  /** All of it or nothing. */
  spend(costs: Costs): void {
    if (costs.some(([itemId, amount]) => this.amountOf(itemId) < amount))
      throw new Refusal(SERVER_ERROR_CODE.NOT_ENOUGH_ITEM);
    const paid = costs.filter(([, amount]) => amount > 0);
    if (!paid.length) return;
    for (const [itemId, amount] of paid) this.stacks[itemId].find(({ param }) => !param)!.amount -= amount;
    const data = paid.map(([itemId, amount]) => ({ itemId, amount: -amount }));
    this.push(SERVER_2_CLIENT_CMD.ITEM_DEL_RESPONSE, data);
  }

  /** Takes one thing that has an identity out of the bag. */
  take(itemId: string, uuid: unknown): ItemStack {
    const found = this.findItem(itemId, uuid);
    if (!found) throw new Refusal(SERVER_ERROR_CODE.NO_ITEM);
    this.stacks[itemId] = this.stacks[itemId].filter((stack) => stack !== found);
    this.push(SERVER_2_CLIENT_CMD.ITEM_DEL_RESPONSE, [{ itemId, amount: -1, uuid }]);
    return found;
  }
}
