/*
 * Lets a developer move the clock and the launch time, choose a channel, add equipment, and
 * export, import or reset a player's data. Imports check what was given and build the new records
 * first, and only then put them in place of the old ones. Replacing the whole data also ends a
 * battle or trial.
 */
import { CHANNEL_ID } from '../../../src/config/Const';
import { DAY_S } from '../../../src/core/helpers/calendar';
import type { RoleEntry, Roles } from '../../../src/login/mgrAccount';
import { ROLE_TYPE } from '../../../src/login/ROLE_TYPE';
import { SERVER_ERROR_CODE } from '../../../src/net/SERVER_ERROR_CODE';
import type { Call } from '../Call';
import type { Commands } from '../Commands';
import { addRole, newPlayer } from '../newRole';
import { newEquipment } from '../newThings';
import type { Player, Records } from '../Players';
import { fieldsOf, idIn, listOf, memberOf, whole } from '../params';
import { Refusal } from '../Refusal';
import { launchOf } from '../schedule';

/**
 * The limit for the total offset, in either direction.
 */
const MOST_OFFSET_S = 3650 * DAY_S;
const MOST_PIECES = 1000;
const MOST_ROLES = 100;

/** What the GM menu asks that belongs to no feature. */
export const developerCommands: Commands = {
  server_time_add({ player }, param) {
    player.clockOffsetS = moved(player.clockOffsetS, param.time);
  },
  server_time_reset({ player }) {
    player.clockOffsetS = 0;
  },
  debug_server_start_time_add: (call, param) => setLaunch(call, moved(call.player.launchOffsetS, param.time)),
  debug_server_start_time_reset: (call) => setLaunch(call, 0),

  DEBUG_CHANGE_CHANNEL({ player }, param) {
    player.chosenChannelId = memberOf(param.channelId, CHANNEL_ID);
    return { channelId: player.chosenChannelId };
  },
  // The parameter is itself the list of ids, not an object with a field for it.
  debug_add_equip(call, equipmentIds) {
    call.grant(
      listOf(equipmentIds, MOST_PIECES, (id) => newEquipment(call.players, idIn('equipment_db', id))),
    );
  },

  debug_export_all_role_data: ({ player: { accountStorage, roleStorages }, account: { curRoleId } }) => ({
    accountStorage,
    roleStorages,
    curRoleId,
  }),
  debug_import_all_role_data(call, param) {
    const accountStorage = importedRecords(call, param.accountStorage);
    const { roleList, curRoleId } = fieldsOf<Roles>(accountStorage.mgrAccount);
    const given = fieldsOf<Records>(param.roleStorages);
    const roles = listOf(roleList, MOST_ROLES, (role) => {
      const { id, type } = fieldsOf<RoleEntry>(role);
      // These copies serve for the checks and the ids below. The list that gets stored is the one
      // inside `accountStorage`.
      return { id: whole(id, 1), type: memberOf(type, ROLE_TYPE) };
    });
    // The role commands count on both: the current id must be on the list, and a normal role must
    // exist to fall back to.
    if (!roles.some(({ id }) => id === curRoleId) || !roles.some(({ type }) => type === ROLE_TYPE.NORMAL))
      throw new Refusal(SERVER_ERROR_CODE.ACCOUNT_ROLE_NOT_EXIST);
    // Goes by the list, so records under an id that is not on it are dropped.
    const roleStorages = Object.fromEntries(roles.map(({ id }) => [id, importedRole(call, given[id])]));
    replaceRecords(call.player, { accountStorage, roleStorages });
  },
  /** The role's line in the list of roles follows from its record. */
  debug_import_cur_role_data(call, param) {
    call.player.roleStorages[call.account.curRoleId] = importedRole(call, param.roleData);
    // The battle was begun with the records that have just been replaced.
    call.player.battle = null;
  },
  debug_reset_all_data(call) {
    // Only the two storages are taken from the new player, so clock offset, launch offset and
    // chosen channel stay. The role is added afterwards, so that it lands in the new storages.
    replaceRecords(call.player, newPlayer(call.player.openId));
    addRole(call, ROLE_TYPE.NORMAL);
  },
};

function moved(offsetS = 0, timeS: unknown): number {
  // Steps add up, and the sum is checked again: an offset of 86400 moved by -3600 becomes 82800.
  return whole(offsetS + whole(timeS, -MOST_OFFSET_S), -MOST_OFFSET_S, MOST_OFFSET_S);
}

function setLaunch(call: Call, offset: number) {
  call.player.launchOffsetS = offset;
  return { serverTime: launchOf(call), offset };
}

/** A battle or a trial that was on belongs to roles that are gone. */
function replaceRecords(
  player: Player,
  { accountStorage, roleStorages }: Pick<Player, 'accountStorage' | 'roleStorages'>,
): void {
  // `trial` is named although it is undefined, because `Object.assign` would leave the old one in
  // place if the key were missing.
  Object.assign(player, { accountStorage, roleStorages, battle: null, trial: undefined });
}

/** The records may come from another server, whose things have ids that this one has yet to give. */
function importedRecords({ players }: Call, given: unknown): Records {
  const records = fieldsOf<Records>(given);
  // Searching the JSON text finds the ids at any depth: `"uuid":417` calls `skipTo(417)`. Ids
  // written as strings or with more than 12 digits do not match.
  for (const [, uuid] of JSON.stringify(records).matchAll(/"uuid":(\d{1,12})\b/g))
    players.skipTo(Number(uuid));
  return records;
}

/** Records without a hero are no role's. */
function importedRole(call: Call, given: unknown): Records {
  const records = importedRecords(call, given);
  // Called for its check alone; the result is not needed.
  fieldsOf(records.mgrRole);
  return records;
}
