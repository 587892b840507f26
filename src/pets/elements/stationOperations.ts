/*
 * Sends the player's actions at the merge station to the server. Each action first asks
 * stationRules for an objection against the player's own role and hands it to useStation with the
 * command and its payload. useStation either refuses with a tip or sends the request, then writes
 * the slots from the reply into mgrPet.eleMergeData. Nothing is changed ahead of the reply. mgrPet
 * offers these functions as its own static fields, so the two modules import each other.
 */
import type { ItemStack } from '../../items/itemTypes';
import { refuseWithTip } from '../../net/operation';
import type { Empty, ParamOf, ServerResult } from '../../net/Protocol';
import { request } from '../../net/request';
import { CLIENT_2_SERVER_CMD } from '../../net/SERVER_CMDS';
import { ownRole } from '../../role/ownRole';
import { mgrTip } from '../../ui/feedback/mgrTip';
import { mgrPet } from '../mgrPet';
import type { PetDone } from '../PetData';
import type { Objection } from '../petChecks';
import type { StationSlots } from './stationRules';
import * as station from './stationRules';

interface Merged {
  eleMergeData: StationSlots;
  rewards: ItemStack[];
}

/**
 * Maps each station command to its payload and reply; useStation takes its command names from
 * here, so a new action needs an entry first.
 */
interface StationProtocol {
  pet_ele_merge_add(param: { itemId: string; idx: number }): StationSlots;
  pet_ele_merge_remove(param: { idx: number }): StationSlots;
  pet_ele_one_key_add(param: Empty): StationSlots;
  pet_ele_merge(param: Empty): Merged;
  pet_ele_one_key_merge(param: Empty): Merged;
}

declare module '../../net/Protocol' {
  interface Protocol extends StationProtocol {}
}

export function calcCanMergeCount(): number {
  return station.mergeCountOf(ownRole);
}

/** The first empty slot, or −1. */
export function getCanUseMaterialIdx(): number {
  // stationOf turns every kind of empty slot into null, so a search for null finds them all.
  return station.stationOf(ownRole).indexOf(null);
}

export function doPetEleMergeAdd(itemId: string, idx: number, callback?: PetDone): void {
  const objection = station.objectionToPutting(ownRole, itemId, idx);
  useStation(CLIENT_2_SERVER_CMD.PET_ELE_MERGE_ADD, { itemId, idx }, { objection, callback });
}

export function doPetEleMergeRemove(idx: number, callback?: PetDone): void {
  const objection = station.objectionToTaking(ownRole, idx);
  useStation(CLIENT_2_SERVER_CMD.PET_ELE_MERGE_REMOVE, { idx }, { objection, callback });
}

export function doPetEleOneKeyAdd(callback?: PetDone): void {
  const objection = station.objectionToFilling(ownRole);
  useStation(CLIENT_2_SERVER_CMD.PET_ELE_ONE_KEY_ADD, {}, { objection, callback });
}

export function doPetEleMerge(callback?: PetDone): void {
  const objection = station.objectionToMerging(ownRole);
  useStation(CLIENT_2_SERVER_CMD.PET_ELE_MERGE, {}, { objection, callback });
}

export function doPetEleOneKeyMerge(callback?: PetDone): void {
  const objection = station.objectionToMergingAll(ownRole);
  useStation(CLIENT_2_SERVER_CMD.PET_ELE_ONE_KEY_MERGE, {}, { objection, callback });
}

function useStation<C extends keyof StationProtocol>(
  cmd: C,
  payload: ParamOf<C>,
  { objection, callback }: { objection: Objection; callback?: PetDone },
): void {
  // An objection ends the action before anything is sent; refuseWithTip gets the callback, since
  // the request below never runs.
  if (objection) {
    refuseWithTip(objection, callback);
    return;
  }
  request(cmd, payload, {
    exclusive: true,
    failTip: '操作失败！',
    onOk: (_, { data }: ServerResult<StationSlots | Merged>) => {
      // Adding and removing answer the bare slots, merging answers an object with slots and
      // rewards. Both become one shape here, and a reply without data becomes an empty object that
      // changes nothing.
      const reply: Partial<Merged> = Array.isArray(data) ? { eleMergeData: data } : (data ?? {});
      if (reply.eleMergeData) mgrPet.eleMergeData = reply.eleMergeData;
      if (reply.rewards?.length) mgrTip.addGotItemTips(reply.rewards);
    },
    done: (ok) => callback?.(ok),
  });
}
