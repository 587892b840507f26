/*
 * Runs the station where materials are merged into element bases. Its slots are kept in the pet
 * record, each holding an item id or null, and a material put in has already left the bag. Filling
 * and merging draw what is missing from the bag through spendMaterials, and each change ends in
 * keep, which stores the slots and answers them.
 */
import { ITEM_ID } from '../../../../src/config/Const';
import * as station from '../../../../src/pets/elements/stationRules';
import { petBaseConfig } from '../../../../src/pets/petChecks';
import type { Call } from '../../Call';
import type { Commands } from '../../Commands';
import { text, whole } from '../../params';
import { refuseOn } from './owning';

type Slots = (string | null)[];

function keep(call: Call, slots: Slots): Slots {
  call.record('mgrPet', {}).eleMergeData = slots;
  return slots;
}

/** So many materials, beginning with the kind that the role has most of; answers their ids and amounts. */
function spendMaterials(call: Call, count: number): [itemId: string, amount: number][] {
  let left = count;
  // Sorting a copy leaves the configured list in its order. With 5 needed and a bag of 3 A and 4
  // B, B gives 4 and A gives 1. Kinds that are not needed stay in the answer with amount 0.
  const taken = petBaseConfig()
    .mergeCostItems.toSorted((a, b) => call.amountOf(b) - call.amountOf(a))
    .map((itemId): [string, number] => {
      const amount = Math.min(left, call.amountOf(itemId));
      left -= amount;
      return [itemId, amount];
    });
  call.spend(taken);
  return taken;
}

/** Empties the station; the bag pays for what does not lie in it. Each merge gives one element base. */
function merge(call: Call, times: number) {
  const slots = station.stationOf(call.role);
  // What lies in the slots counts towards the price: with 3 slots, 2 of them filled, and 4 merges,
  // the bag pays 4 * 3 - 2 = 10. This must be counted before the slots are emptied below.
  spendMaterials(call, times * slots.length - slots.filter(Boolean).length);
  const rewards = call.grant([{ itemId: ITEM_ID.PET_ELEMENT_BASE, amount: times }]);
  return { eleMergeData: keep(call, slots.fill(null)), rewards };
}

export const petStationCommands: Commands = {
  pet_ele_merge_add(call, param) {
    const [itemId, idx] = [text(param.itemId), whole(param.idx, 0)];
    refuseOn(station.objectionToPutting(call.role, itemId, idx));
    call.spend([[itemId, 1]]);
    return keep(call, station.stationOf(call.role).with(idx, itemId));
  },
  pet_ele_merge_remove(call, param) {
    const idx = whole(param.idx, 0);
    refuseOn(station.objectionToTaking(call.role, idx));
    const slots = station.stationOf(call.role);
    // The slot has to hold an item here, which the objection above must ensure.
    call.grant([{ itemId: slots[idx]!, amount: 1 }]);
    return keep(call, slots.with(idx, null));
  },
  pet_ele_one_key_add(call) {
    refuseOn(station.objectionToFilling(call.role));
    // Each draw spends one material and ranks the kinds anew, so the most plentiful at that moment
    // is used. Entries with amount 0 have to be passed over to find the one really spent.
    const draw = () => spendMaterials(call, 1).find(([, amount]) => amount > 0)![0];
    return keep(
      call,
      station.stationOf(call.role).map((itemId) => itemId ?? draw()),
    );
  },
  pet_ele_merge(call) {
    refuseOn(station.objectionToMerging(call.role));
    return merge(call, 1);
  },
  pet_ele_one_key_merge(call) {
    refuseOn(station.objectionToMergingAll(call.role));
    return merge(call, station.mergeCountOf(call.role));
  },
};
