/*
 * Handles wearing, locking and breaking down equipment, and keeps the counts of pieces gained.
 * Commands move a piece between the bag and the worn slots, which hold one piece for each part, or
 * use it up for materials. The upkeep looks at both places, so it finds a new piece wherever it
 * lies, and pushes the new totals when the call has added equipment.
 */
import { EQUIPMENT_LOCK_STATE, ITEM_ID } from '../../../src/config/Const';
import { db } from '../../../src/config/db';
import type { EquipmentData, EquipmentRef } from '../../../src/equipment/EquipmentData';
import { enhanceRowOf, qualityRowOf } from '../../../src/equipment/equipmentAttributes';
import { canWear, piecesInBag } from '../../../src/equipment/forgeRules';
import { wornBy } from '../../../src/equipment/wornSums';
import type { ItemStack } from '../../../src/items/itemTypes';
import type { ServerResult } from '../../../src/net/Protocol';
import { SERVER_2_CLIENT_CMD } from '../../../src/net/SERVER_CMDS';
import { SERVER_ERROR_CODE } from '../../../src/net/SERVER_ERROR_CODE';
import { sumPairs } from '../../../src/role/attributeSums';
import { asStacks, type Pairs } from '../Call';
import type { Commands, Makers, Start, Upkeep } from '../Commands';
import { newEquipment } from '../newThings';
import { fieldsOf, flag, idIn, listOf, rowOf, whole } from '../params';
import { changePiece, gemsIn, pieceOf, useUp, uuidOf, wornOf } from '../pieces';
import { Refusal } from '../Refusal';

/** The bag may be overfull: a stage that was started below its limit pays in full. */
const MOST_BROKEN = 2000;
/** Of the stones that its enhance levels have cost, a piece that is broken down gives this share back. */
const REFUND = 0.8;

export const equipmentMakers: Makers = { EQUIPMENT: ({ players }, itemId) => newEquipment(players, itemId) };

/** A new role wears nothing: the first boss leaves its first weapon. */
export const equipmentStart: Start = wornOf;

/** Counts the pieces that the role has got since the last command, whatever gave them. Uuids only rise. */
export const equipmentUpkeep: Upkeep = (call) => {
  if (!call.roleStorage) return;
  const record = call.record('mgrEquipment', {
    quality2Amount: {},
    haveHoleEquipments: 0,
    lastCountedUuid: 0,
  });
  // A piece without a uuid gives NaN here, which is greater than nothing, so it is left out.
  const fresh = [...piecesInBag(call.role), ...Object.values(wornBy(call.role))].filter(
    ({ param }) => Number(param?.uuid) > record.lastCountedUuid,
  );
  for (const { param } of fresh) {
    record.quality2Amount[param.quality] = (record.quality2Amount[param.quality] ?? 0) + 1;
    if (param.gemstoneSlots?.length) record.haveHoleEquipments++;
    // The filter has already run against the old mark, so the order of the pieces does not matter:
    // with the mark at 10, pieces 12 and 11 both count, and the mark ends at 12.
    record.lastCountedUuid = Math.max(record.lastCountedUuid, Number(param.uuid));
  }
  // What a role starts with comes in his record, before the client listens to pushes.
  if (!call.pushes.some(addsEquipment)) return;
  const { quality2Amount, haveHoleEquipments } = record;
  call.push(SERVER_2_CLIENT_CMD.EQUIP_UPDATE, { quality2Amount, haveHoleEquipments });
};

export const equipmentCommands: Commands = {
  equipment_wear(call, param) {
    const itemId = idIn('equipment_db', param.equipmentId);
    if (!canWear(call.role, itemId)) throw new Refusal(SERVER_ERROR_CODE.EQUIPMENT_NOT_WEARABLE);
    const piece = call.take(itemId, uuidOf(param.uuid)) as EquipmentData;
    const { part } = rowOf('equipment_db', itemId);
    const worn = wornOf(call);
    // The new piece has left the bag by now, and the old one goes back before its slot is
    // overwritten; in the other order the old piece would be lost.
    if (worn[part]) call.grant([worn[part]]);
    worn[part] = piece;
    return piece;
  },
  equipment_unwear(call, param) {
    if (!flag(param.bUnWearAll)) throw new Refusal(SERVER_ERROR_CODE.INVAILD_PARAM);
    call.grant(Object.values(wornOf(call)));
    // Replaced only after the grant above has read the worn pieces out of the old object.
    call.record('mgrEquipment', {}).wearedEquipments = {};
    return {};
  },
  equipment_lock_state_change(call, { itemId, uuid }) {
    const piece = pieceOf(call, { equipmentId: itemId, uuid });
    const { none, lock } = EQUIPMENT_LOCK_STATE;
    // A toggle: a locked piece becomes unlocked, and a piece in any other state becomes locked.
    return changePiece(call, piece, { lockState: piece.param.lockState === lock ? none : lock });
  },
  equipment_break_down(call, param) {
    const pieces = listOf(param.equipments, MOST_BROKEN, (element) => {
      const { itemId, uuid } = fieldsOf<{ itemId: string } & EquipmentRef>(element);
      // Pieces are used up while the list is being read, so what they leave is worked out from the
      // returned pieces, not from the bag.
      return useUp(call, idIn('equipment_db', itemId), uuidOf(uuid));
    });
    return call.grant(asStacks(Object.entries(sumPairs(pieces.flatMap(remainsOf)))));
  },
  equipment_set_level_limit(call, param) {
    const limit = whole(param.levelLimit, 0);
    // 0 skips the lookup and is stored as it is; any other limit must have a row in the table.
    if (limit) rowOf('equipment_level_db', limit);
    call.record('mgrEquipment', {}).levelLimit = limit;
  },
  equipment_set_quality_limit(call, param) {
    const limit = whole(param.qualityLimit, 0);
    if (limit) rowOf('equipment_quality_db', limit);
    call.record('mgrEquipment', {}).qualityLimit = limit;
  },
};

function addsEquipment({ cmd, data }: ServerResult): boolean {
  // The command is tested first because the data is read as item stacks, a shape that holds for
  // this push.
  if (cmd !== SERVER_2_CLIENT_CMD.ITEM_ADD_RESPONSE) return false;
  return (data as ItemStack[]).some(({ itemId }) => db.get_from_equipment_db(itemId, true));
}

function remainsOf(piece: EquipmentData): Pairs {
  // Row n holds the cost of going from level n to n + 1, so a piece at level 3 sums rows 0, 1 and
  // 2. A missing row adds nothing.
  const steps = Array.from(
    { length: piece.param.enhanceLvl },
    (_, level) => enhanceRowOf(piece, level)?.cost ?? [],
  );
  const stones = sumPairs(steps.flat())[ITEM_ID.ENHANCEMENT_STONE] ?? 0;
  // The share is rounded down once, on the sum for the whole piece: 7 stones give 5.6, so 5 come
  // back. Inlaid gems are returned in full.
  return [
    ...(qualityRowOf(piece)?.breakItems ?? []),
    [ITEM_ID.ENHANCEMENT_STONE, Math.floor(stones * REFUND)],
    ...gemsIn(piece).map(({ itemId, amount }) => [itemId, amount] as const),
  ];
}
