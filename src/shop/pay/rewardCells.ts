import { MESSAGE } from '../../core/bus/MESSAGE';
import { MsgHandler } from '../../core/bus/MsgHandler';
import type { CustomItem } from '../../items/CustomItem';
import type { ItemStack } from '../../items/itemTypes';
import type { GGroup } from '../../platform/toolkit/GGroup';
import type { GList } from '../../platform/toolkit/GList';
import type { GTextField } from '../../platform/toolkit/GTextField';

type Pairs = readonly (readonly [itemId: string, amount: number])[];

export function stacksOf(pairs: Pairs): ItemStack[] {
  return pairs.map(([itemId, amount]) => ({ itemId, amount }));
}

/** A tap on a cell opens the item's details. */
export function showRewards(list: GList<CustomItem>, items: readonly ItemStack[], bNotShowGo = true): void {
  list.fill(items, (cell, item) => {
    const fOnClick = (): void => {
      MsgHandler.sendMsg(MESSAGE.DO_TOUCH_BEGIN);
      cell.showDetail(true, { bNotShowGo });
    };
    cell.fillData({ ...item, fOnClick });
  });
}

/** Only the amount of the first is shown: the layout has the picture of a ticket. */
export function showBonus(group: GGroup, label: GTextField, [bonus]: Pairs): void {
  group.visible = !!bonus;
  if (bonus) label.text = `x${bonus[1]}`;
}
