/*
 * Adds and removes items for the developer's menu. The rune picker, addOneOfEach and removeAll all
 * end in addItems, which takes stacks with signed amounts, while the equipment picker sends its
 * own request with a plain list of ids.
 */
import { db } from '../config/db';
import type { ItemStack } from '../items/itemTypes';
import { mgrItems } from '../items/mgrItems';
import { request } from '../net/request';
import { CLIENT_2_SERVER_CMD } from '../net/SERVER_CMDS';
import { mgrTip } from '../ui/feedback/mgrTip';
import { pickRow } from './openMenu';

declare module '../net/Protocol' {
  interface Protocol {
    debug_add_equip(equipmentIds: string[]): void;
  }
}

const COPIES_OF_A_PIECE = 17;

/** Shows the tip and calls back only on success. */
export function addItems(stacks: readonly ItemStack[], tip: string, callback?: () => void): void {
  mgrItems.debugAddItems(stacks, (ok) => {
    if (!ok) return;
    mgrTip.showMsgTip(tip);
    callback?.();
  });
}

export function addOneOfEach(itemIds: readonly string[], tip: string, callback?: () => void): void {
  addItems(
    itemIds.map((itemId) => ({ itemId, amount: 1 })),
    tip,
    callback,
  );
}

export function removeAll(itemIds: readonly string[], tip: string, callback?: () => void): void {
  // The ids should be distinct: one listed twice would have its stacks collected, and taken away,
  // twice.
  const held = itemIds
    .flatMap((itemId) => mgrItems.getItemsByItemId(itemId))
    .filter(({ amount }) => amount > 0);
  // Removing is adding a negative amount, so a stack of 5 is sent as -5. Its param goes along
  // because one itemId can have several stacks.
  addItems(
    held.map(({ itemId, amount, param }) => ({ itemId, amount: -amount, param })),
    tip,
    callback,
  );
}

export function pickRune(callback?: () => void): void {
  pickRow(
    '选择装备id',
    db.get_rune_db(),
    ({ name }) => `${name} `,
    ({ id }) => addOneOfEach([id], '符文添加成功', callback),
  );
}

export function pickLevelOfEquipment(): void {
  pickRow(
    '选择装备等级',
    db.get_equipment_level_db(),
    ({ equipLevel }) => equipLevel,
    (chosen) => {
      const pieces = Object.values(db.get_equipment_db()).filter(({ level }) => level === chosen.id);
      // Every id is repeated, so two pieces of the chosen level make a list of 34.
      request(
        CLIENT_2_SERVER_CMD.DEBUG_ADD_EQUIP,
        pieces.flatMap(({ id }) => Array<string>(COPIES_OF_A_PIECE).fill(id)),
        { failTip: '操作失败', onOk: () => mgrTip.showMsgTip('装备添加成功') },
      );
    },
  );
}
