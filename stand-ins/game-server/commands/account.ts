/*
 * Loads a player's save and creates, deletes and switches his roles. The list of roles and the
 * current id sit in the account, while each role's records sit in `player.roleStorages` under the
 * same id, so both have to change together. Commands that are given a role id look it up first and
 * refuse one that is not on the list. The upkeep copies a few values from the current role's
 * records into its line of the list, and pushes the line only if that changed it.
 */
import { CHANNEL_ID } from '../../../src/config/Const';
import type { RoleEntry, Roles } from '../../../src/login/mgrAccount';
import { ROLE_TYPE } from '../../../src/login/ROLE_TYPE';
import { SERVER_2_CLIENT_CMD } from '../../../src/net/SERVER_CMDS';
import { SERVER_ERROR_CODE } from '../../../src/net/SERVER_ERROR_CODE';
import type { Call } from '../Call';
import type { Commands, Upkeep } from '../Commands';
import { addRole } from '../newRole';
import { memberOf, whole } from '../params';
import { Refusal } from '../Refusal';
import { launchOf } from '../schedule';

/**
 * In seconds, like `createTime` and `nowS`: a role made at 1,000,000 can be deleted from 1,259,200
 * on.
 */
const PROTECTED_S = 72 * 3600;
/**
 * Roles of type NORMAL alone count towards this.
 */
const MOST_OWN_ROLES = 2;

export const accountCommands: Commands = {
  request_game_save(call) {
    return {
      accountStorage: call.player.accountStorage,
      roleStorage: call.roleStorage,
      isTestEnvironment: true,
      channelId: call.player.channelId ?? 0,
      bNoAdVersion: isWithoutAds(call),
      serverLaunchTime: launchOf(call),
      offset: call.player.launchOffsetS ?? 0,
    };
  },

  account_create_role(call, param) {
    const type = memberOf(param.type ?? ROLE_TYPE.NORMAL, ROLE_TYPE);
    if (type === ROLE_TYPE.HOUKE) throw new Refusal(SERVER_ERROR_CODE.CREATE_NON_NORMAL_ROLE);
    if (type === ROLE_TYPE.NORMAL && ownRolesOf(call).length >= MOST_OWN_ROLES)
      throw new Refusal(SERVER_ERROR_CODE.FULL);
    // This and `roleStorage` are read before `addRole`, because afterwards `curRoleId` is used as
    // the id of the new role.
    const bFromPreset = roleOf(call, call.account.curRoleId).type === ROLE_TYPE.FIRING_RANGE;
    const { roleStorage } = call;
    addRole(call, type);
    // The sandbox plays on when a preset is saved as a new one, so the new role has to be the one that the client holds.
    if (type === ROLE_TYPE.FIRING_RANGE && bFromPreset)
      call.player.roleStorages[call.account.curRoleId] = structuredClone(roleStorage);
    return rolesOf(call);
  },
  account_delete_role(call, param) {
    // A role without a `createTime` counts as made at 0, so the protection does not hold it.
    const { id, type, createTime = 0 } = roleOf(call, param.roleId);
    // Roles of other types skip both checks and can go at any time.
    if (type === ROLE_TYPE.NORMAL) {
      if (ownRolesOf(call).length === 1) throw new Refusal(SERVER_ERROR_CODE.ACCOUNT_DELETE_ROLE_LAST_ONE);
      if (createTime + PROTECTED_S > call.nowS) throw new Refusal(SERVER_ERROR_CODE.ACCOUNT_ROLE_PROTECTED);
    }
    removeRole(call, id);
    return rolesOf(call);
  },
  account_switch_role(call, param) {
    call.account.curRoleId = roleOf(call, param.roleId).id;
    return call.account.curRoleId;
  },
};

export const accountUpkeep: Upkeep = (call) => {
  const roleData = syncRoleEntry(call);
  if (roleData) call.push(SERVER_2_CLIENT_CMD.ROLE_INFO_SYNC, { roleData });
};

/** One channel gets the edition that shows no ads. */
export function isWithoutAds({ player }: Call): boolean {
  return player.channelId === CHANNEL_ID.TAPTAP;
}

/** If it was the current one, the player is back with the role that he had before a trial, or else with his first. */
export function removeRole(call: Call, roleId: number): void {
  const { account, player } = call;
  // Taken out here because `player.trial` may be deleted below, while the choice of the next role
  // still needs its `ownRoleId`.
  const { trial, battle } = player;
  account.roleList = account.roleList.filter(({ id }) => id !== roleId);
  delete player.roleStorages[roleId];
  if (battle?.roleId === roleId) battle.roleId = null;
  if (trial?.roleId === roleId) delete player.trial;
  if (account.curRoleId !== roleId) return;
  // Read after the list was filtered, so the removed role cannot be chosen again. At least one
  // normal role must be left, which `account_delete_role` ensures by refusing to delete the last.
  const own = ownRolesOf(call);
  account.curRoleId = (own.find(({ id }) => id === trial?.ownRoleId) ?? own[0]).id;
}

/** Brings the current role's line in the list of roles up to date, and answers it if that has changed it. */
function syncRoleEntry({ account, role }: Call): RoleEntry | undefined {
  const entry = account.roleList.find(({ id }) => id === account.curRoleId)!;
  const { level = 0, awakeningLevel = 0, profession } = role.record('mgrRole');
  // The entry is changed in place, so its old state has to be kept as text. Keys that are
  // undefined drop out of the JSON, so a role that still has no profession does not look changed.
  const before = JSON.stringify(entry);
  const useSkinId = role.record('mgrRoleSkin').curUseSkinId ?? '';
  Object.assign(entry, {
    level,
    awakenLevel: awakeningLevel,
    profession: profession ?? undefined,
    useSkinId,
  });
  return JSON.stringify(entry) === before ? undefined : entry;
}

function roleOf({ account }: Call, roleId: unknown): RoleEntry {
  const role = account.roleList.find(({ id }) => id === whole(roleId, 1));
  if (!role) throw new Refusal(SERVER_ERROR_CODE.ACCOUNT_ROLE_NOT_EXIST);
  return role;
}

export function ownRolesOf({ account }: Call): RoleEntry[] {
  return account.roleList.filter(({ type }) => type === ROLE_TYPE.NORMAL);
}

export function rolesOf({ account: { roleList, curRoleId } }: Call): Roles {
  return { roleList, curRoleId };
}
