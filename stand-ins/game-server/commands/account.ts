import { db } from '../../../src/config/db';
import { ROLE_TYPE } from '../../../src/login/ROLE_TYPE';
import { SERVER_ERROR_CODE } from '../../../src/net/SERVER_ERROR_CODE';
import { type Call, type Commands, type ItemStack, Refusal } from '../Call';
import { newRole, newRoleEntry } from '../newThings';
import type { Records } from '../Players';

/** 2024-01-01 05:00 in China. */
const LAUNCH_S = 1704056400;
const PROTECTED_S = 72 * 3600;

function roleOf({ account }: Call, roleId: number): Records {
  const role = account.roleList.find(({ id }) => id === roleId);
  if (!role) throw new Refusal(SERVER_ERROR_CODE.ACCOUNT_ROLE_NOT_EXIST);
  return role;
}

/** It becomes the current one. */
function addRole({ account, player, players, nowS }: Call, type: ROLE_TYPE): void {
  const id = Math.max(...account.roleList.map((role) => role.id)) + 1;
  account.roleList.push(newRoleEntry(id, type, nowS));
  player.roleStorages[id] = newRole(players);
  account.curRoleId = id;
}

const roles = ({ account: { roleList, curRoleId } }: Call) => ({ roleList, curRoleId });

export const accountCommands: Commands = {
  request_game_save: ({ player, roleStorage }) => ({
    accountStorage: player.accountStorage,
    roleStorage,
    isTestEnvironment: true,
    channelId: 0,
    bNoAdVersion: false,
    serverLaunchTime: LAUNCH_S,
    offset: 0,
  }),

  account_create_role(call, { type = ROLE_TYPE.NORMAL }) {
    addRole(call, type);
    return roles(call);
  },
  /** Both trials are fought by a fresh hero here. */
  set_huoke_data(call) {
    addRole(call, ROLE_TYPE.HOUKE);
    const { mgrRole, mgrProp, mgrEquipment, mgrTalent } = call.roleStorage;
    return { ...roles(call), ...mgrRole, ...mgrProp, ...mgrEquipment, ...mgrTalent };
  },
  account_delete_role(call, { roleId }) {
    const { account, player, nowS } = call;
    const role = roleOf(call, roleId);
    if (account.roleList.length === 1) throw new Refusal(SERVER_ERROR_CODE.ACCOUNT_DELETE_ROLE_LAST_ONE);
    if (role.type === ROLE_TYPE.NORMAL && role.createTime + PROTECTED_S > nowS)
      throw new Refusal(SERVER_ERROR_CODE.ACCOUNT_ROLE_PROTECTED);
    account.roleList = account.roleList.filter((other) => other !== role);
    delete player.roleStorages[roleId];
    if (account.curRoleId === roleId) account.curRoleId = account.roleList[0].id;
    return roles(call);
  },
  account_switch_role(call, { roleId }) {
    roleOf(call, roleId);
    call.account.curRoleId = roleId;
    return roleId;
  },

  account_warehouse_level_up(call) {
    const next = db.get_from_warehouse_level_db(call.account.warehouseLevel + 1, true);
    if (!next) throw new Refusal(SERVER_ERROR_CODE.ACCOUNT_WAREHOUSE_LV_MAX);
    call.spend(next.unlockMaterial);
    return ++call.account.warehouseLevel;
  },
  account_warehouse_put_item(call, { items }: { items: ItemStack[] }) {
    const { warehouseItems } = call.account;
    for (const { itemId, amount, param } of items) {
      if (param?.uuid !== undefined) {
        (warehouseItems[itemId] ??= []).push(call.take(itemId, param.uuid));
        continue;
      }
      call.spend([[itemId, amount]]);
      const held = (warehouseItems[itemId] ??= [{ itemId, amount: 0, param: null }]);
      held[0].amount += amount;
    }
    return warehouseItems;
  },
  account_warehouse_remove_item(call, { items }: { items: ItemStack[] }) {
    const { warehouseItems } = call.account;
    for (const { itemId, amount, param } of items) {
      const list: ItemStack[] = warehouseItems[itemId] ?? [];
      const held = list.find((stack) => stack.param?.uuid === param?.uuid);
      if (!held || held.amount < -amount)
        throw new Refusal(SERVER_ERROR_CODE.ACCOUNT_WAREHOUSE_ITEM_NOT_ENOUGH);
      held.amount += amount;
      call.grant([{ itemId, amount: -amount, param: held.param }]);
      warehouseItems[itemId] = list.filter((stack) => stack.amount > 0);
    }
    return warehouseItems;
  },

  play_method_changed(call, { playMethodId }) {
    const record = call.record('mgrPlayMethod', { playedUnlockPlayMethodIds: [] as string[] });
    record.playedUnlockPlayMethodIds = [...new Set([...record.playedUnlockPlayMethodIds, playMethodId])];
    return null;
  },

  /** The record of the guides comes whole. */
  guide_complete({ roleStorage }, record) {
    roleStorage.mgrGuide = record;
    return null;
  },
};
