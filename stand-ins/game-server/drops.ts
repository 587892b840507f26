import { db } from '../../src/config/db';
import { equal } from '../../src/core/helpers/values';
import { DropRoller } from '../../src/items/drops/DropRoller';
import type { DropInfo, DropResult } from '../../src/items/drops/dropTypes';
import type { ItemStack } from '../../src/items/itemTypes';
import { SERVER_2_CLIENT_CMD } from '../../src/net/SERVER_CMDS';
import type { Call } from './Call';
import { allMakers } from './features';

/** Each boss rolls every list of `drop_db` whose id begins so. */
const STAGE_LOOT = 'stage_loot_';

/** Rolls for the role and tells him what has changed in his drop record. Nothing is granted yet. */
export function rollDrop(call: Call, dropId: string): DropResult {
  const { dropInfo } = call.record('mgrDrop', { dropInfo: {} });
  const before = structuredClone(dropInfo);
  const result = rollerOf(call, dropInfo).roll(dropId);
  const changed = Object.entries(dropInfo).filter(([id, record]) => !equal(record, before[id]));
  if (changed.length) call.push(SERVER_2_CLIENT_CMD.DROP_UPDATE, Object.fromEntries(changed));
  return result;
}

/** The loot is rolled before the fight and may never be won, so the drop record stays as it is. */
export function rollBossLoot(call: Call): ItemStack[] {
  const roller = rollerOf(call, structuredClone(call.role.record('mgrDrop').dropInfo ?? {}));
  const dropIds = Object.keys(db.get_drop_db()).filter((id) => id.startsWith(STAGE_LOOT));
  return makeItems(
    call,
    dropIds.flatMap((id) => roller.roll(id).items),
  );
}

/** Stacks that can be granted: things with an identity of their own are made one by one. */
export function makeItems(call: Call, items: readonly ItemStack[]): ItemStack[] {
  const makers = allMakers();
  return items.flatMap(({ itemId, amount }) => {
    const make = makers[db.get_from_item_db(itemId)?.category ?? 'NONE'];
    if (make) return Array.from({ length: amount }, () => make(call, itemId));
    return amount > 0 ? [{ itemId, amount }] : [];
  });
}

function rollerOf(call: Call, dropInfo: DropInfo): DropRoller {
  return new DropRoller(call.role, dropInfo, () => call.random());
}
