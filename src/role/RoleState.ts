import type { ItemStack } from '../items/itemTypes';
import type { AccountRecords, RoleRecords } from '../net/Protocol';

/**
 * One role as the server keeps it, to be read only. Rules that client and stand-in share are functions of it: the
 * client passes `ownRole`, a handler `call.role`.
 */
export interface RoleState {
  record<M extends keyof RoleRecords>(manager: M): Readonly<Partial<RoleRecords[M]>>;
  accountRecord<M extends keyof AccountRecords>(manager: M): Readonly<Partial<AccountRecords[M]>>;
  itemsOf(itemId: string): readonly ItemStack[];
  amountOf(itemId: string): number;
  /** By the server's clock. */
  nowS(): number;
  /** Whether a condition of the tables holds. */
  holds(condition: string | null | undefined): boolean;
}
