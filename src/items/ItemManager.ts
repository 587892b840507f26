import type { ItemPair } from '../config/fields';
import { Manager } from '../core/managers/Manager';

/** What is left of the framework's items: the game keeps its own, and start-up switches this manager off. */
export class ItemManager extends Manager {
  /** One list with each item once, in the order of its first appearance. */
  static combineItems(lists: readonly (readonly ItemPair[])[]): ItemPair[] {
    const totals = new Map<string, number>();
    for (const [itemId, amount] of lists.flat()) totals.set(itemId, (totals.get(itemId) ?? 0) + amount);
    return [...totals];
  }

  static convertItems<T>(items: T): T {
    return items;
  }

  // This manager holds no amounts and no boxes: what would need them only says that it is off.

  static addItemAmount(): void {
    ItemManager.checkEnabled();
  }

  static subItemAmount(): void {
    ItemManager.checkEnabled();
  }

  static getItemAmount(): number {
    ItemManager.checkEnabled();
    return 0;
  }

  static addItems(): ItemPair[] {
    ItemManager.checkEnabled();
    return [];
  }

  static subItems(): void {
    ItemManager.checkEnabled();
  }

  static openItemBox(): ItemPair[] {
    ItemManager.checkEnabled();
    return [];
  }

  static openItemBoxs(): ItemPair[] {
    ItemManager.checkEnabled();
    return [];
  }
}
