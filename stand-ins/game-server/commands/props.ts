/*
 * Unlocks and upgrades props and keeps the hand of equipped ones. Owning a prop as an item is what
 * counts as having it unlocked, so ownedProp guards the commands that use one. The commands that
 * change the hand build a complete new list and pass it to slot, which trims it, checks it and
 * alone stores it.
 */
import { db } from '../../../src/config/db';
import { ERROR_CODE } from '../../../src/config/ERROR_CODE';
import { SERVER_ERROR_CODE } from '../../../src/net/SERVER_ERROR_CODE';
import type { PropSlots } from '../../../src/props/mgrProp';
import { maxStarOf, PROP_SLOTS, SANDBOX_PROP_SLOTS } from '../../../src/props/propSums';
import { asStacks, type Call } from '../Call';
import type { Commands, Makers, Start } from '../Commands';
import { newProp } from '../newThings';
import { idIn, listOf, rowOf, whole } from '../params';
import { Refusal } from '../Refusal';

/**
 * The position in usingPropIds is the slot, and null marks a gap. The list may be shorter than the
 * number of slots.
 */
function handOf(call: Call) {
  return call.record('mgrProp', { usingPropIds: [], showedUnlockPropIds: [] });
}

export const propMakers: Makers = { PROP: ({ players }, propId) => newProp(players, propId) };

/** The props that nobody need unlock. His hand is empty until a guide shows him how to fill it. */
export const propStart: Start = (call) => {
  const propIds = Object.entries(db.get_prop_db()).flatMap(([id, row]) => (row.bDefaultUnlock ? [id] : []));
  call.grant(propIds.map((propId) => newProp(call.players, propId)));
  call.record('mgrProp', { usingPropIds: [], showedUnlockPropIds: propIds });
};

export const propCommands: Commands = {
  prop_unlock(call, param) {
    const propId = idIn('prop_db', param.propId);
    if (call.amountOf(propId) > 0) throw new Refusal(SERVER_ERROR_CODE.UNLOCKED);
    // The unlock condition is asked only of the player's own role, not of one for practice.
    if (call.bOwnRole && !call.role.holds(rowOf('prop_db', propId).unlockCondition))
      throw new Refusal(SERVER_ERROR_CODE.CONDITION_NOT_MET);
    call.grant([newProp(call.players, propId)]);
    return { code: ERROR_CODE.SUCCESS };
  },

  /** The last star also pays what the prop is worth. */
  prop_upgrade(call, param) {
    const propId = ownedProp(call, param.propId);
    const [prop] = call.itemsOf(propId);
    const { star } = prop.param;
    if (star >= maxStarOf(propId)) throw new Refusal(SERVER_ERROR_CODE.MAX_LEVEL);
    // The price is in the row of the star that the prop has now. With a maximum of 5, a prop at
    // star 4 pays the row for 4, becomes 5 and then also brings its convertMaterials. Below the
    // last star, the list of converted items is empty.
    call.spend(db.get_from_prop_star_db(propId, star)!.upgradeMaterials);
    call.changeParam(prop, { star: star + 1 });
    const worth = star + 1 === maxStarOf(propId) ? rowOf('prop_material_convert_db', propId) : null;
    return {
      code: ERROR_CODE.SUCCESS,
      convertItemDatas: call.grant(asStacks(worth?.convertMaterials ?? [])),
    };
  },

  prop_replace(call, param) {
    const propId = ownedProp(call, param.propId);
    const idx = whole(param.idx, 0, PROP_SLOTS - 1);
    const { usingPropIds } = handOf(call);
    // The list is rebuilt at full length, so a slot beyond the end of a short hand can be filled.
    // With four slots, putting c at index 2 of [a] gives [a, null, c, null], which slot cuts to
    // [a, null, c].
    return slot(
      call,
      Array.from({ length: PROP_SLOTS }, (_, i) => (i === idx ? propId : (usingPropIds[i] ?? null))),
    );
  },
  prop_unequip(call, param) {
    const { usingPropIds } = handOf(call);
    const propId = idIn('prop_db', param.propId);
    const idx = whole(param.idx, 0, PROP_SLOTS - 1);
    // The prop and its index must agree, so a request based on an outdated hand is refused. The
    // last prop in the hand cannot be taken off.
    if (usingPropIds[idx] !== propId) throw new Refusal(SERVER_ERROR_CODE.INVALID_IDX);
    const left = usingPropIds.map((id) => (id === propId ? null : id));
    if (!left.some(Boolean)) throw new Refusal(SERVER_ERROR_CODE.COUNT_NOT_ENOUGH);
    return slot(call, left);
  },
  prop_equip(call, param) {
    const added = listOf(param.propIds, PROP_SLOTS, (id) => ownedProp(call, id));
    // New props go behind the last one and do not fill gaps: [a, null, c] with d becomes [a, null,
    // c, d].
    return slot(call, [...handOf(call).usingPropIds, ...added]);
  },
  /** A role for practice is given the props that it asks for. */
  firing_prop_equip(call, param) {
    const slots = call.bOwnRole ? PROP_SLOTS : SANDBOX_PROP_SLOTS;
    const propIds = listOf(param.propIds, slots, (id) => idIn('prop_db', id));
    for (const propId of propIds) {
      // The grant comes before the ownership check, so a practice role passes it, while the
      // player's own role must already have the prop. The list then replaces the whole hand.
      if (!call.bOwnRole && !call.amountOf(propId)) call.grant([newProp(call.players, propId)]);
      ownedProp(call, propId);
    }
    return slot(call, propIds, slots);
  },

  prop_set_showed(call, param) {
    const hand = handOf(call);
    // The set keeps a prop from being listed twice when it is reported again.
    hand.showedUnlockPropIds = [...new Set([...hand.showedUnlockPropIds, ownedProp(call, param.propId)])];
    return { code: ERROR_CODE.SUCCESS, showedUnlockPropIds: hand.showedUnlockPropIds };
  },
};

function ownedProp(call: Call, value: unknown): string {
  const propId = idIn('prop_db', value);
  if (call.amountOf(propId) <= 0) throw new Refusal(SERVER_ERROR_CODE.PROP_NOT_UNLOCK);
  return propId;
}

/** The list ends with its last prop: the client takes one of four entries for full. */
function slot(call: Call, slots: PropSlots, most = PROP_SLOTS) {
  // If no slot is filled, findLastIndex gives -1 and the slice is empty.
  const usingPropIds = slots.slice(0, slots.findLastIndex(Boolean) + 1);
  if (usingPropIds.length > most) throw new Refusal(SERVER_ERROR_CODE.FULL);
  // Gaps may repeat, props may not: in [a, null, a] the last entry is first found at index 0, not
  // 2, and is refused. The hand is written only after both checks.
  if (usingPropIds.some((id, i) => id && usingPropIds.indexOf(id) !== i))
    throw new Refusal(SERVER_ERROR_CODE.PROP_ALREADY_EQUIP);
  handOf(call).usingPropIds = usingPropIds;
  return { code: ERROR_CODE.SUCCESS, usingPropIds };
}
