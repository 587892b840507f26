/*
 * Adds to and deducts from the stacks of one item, changing the given array in place. Stacks are
 * told apart by `param`, and deductions come in as negative amounts.
 */
import { contain, equal } from '../core/helpers/values';
import type { ItemStack } from './itemTypes';

/** The bookkeeping on one item's stacks. The server keeps the same books, debts included. */

export const hasParam = (stack: ItemStack, param: unknown): boolean => equal(stack.param ?? null, param);

export function addToStacks(stacks: ItemStack[], { itemId, amount, param }: ItemStack): void {
  const same = stacks.find((stack) => hasParam(stack, param));
  if (same) same.amount += amount;
  else stacks.push({ itemId, amount, param });
}

/** The oldest stack stays, and takes the debt. */
export function deductNewestFirst(stacks: ItemStack[], { itemId, amount, param }: ItemStack): void {
  // For stacks of 5 and 3, an amount of -4 removes the newer one and leaves 4 in the older; -10
  // leaves it at -2.
  let remaining = -amount;
  for (let i = stacks.length - 1; i >= 0; i--) {
    const stack = stacks[i];
    if (param && !contain(stack.param, param)) continue;
    if (remaining < stack.amount || i === 0) {
      stack.amount -= remaining;
      return;
    }
    remaining -= stack.amount;
    stacks.splice(i, 1);
  }
  // Reached when the list is empty or the oldest stack does not match `param`; the rest becomes a
  // debt stack of its own.
  if (remaining > 0) stacks.push({ itemId, amount: -remaining, param: null });
}

export function deductFromOne(stacks: ItemStack[], { amount, param }: ItemStack): void {
  const index = stacks.findIndex((stack) => contain(stack.param ?? null, param));
  if (index < 0) return;
  stacks[index].amount += amount;
  // Only an exact 0 removes the stack; one that falls below stays as a debt.
  if (stacks[index].amount === 0) stacks.splice(index, 1);
}
