/*
 * Gives an account a temporary trial role to play. `set_huoke_data` removes a left-over trial,
 * adds the new role, and notes in `player.trial` both its id and the id of the role the player
 * came from. One particular trial is also fitted out as an advanced hero. When a battle snapshot
 * is made, the noted id decides whether the current role receives the lent attributes.
 */
import { CORES, runeIdOf } from '../../../content/cores';
import { EQUIPMENT_PART } from '../../../src/config/Const';
import { db } from '../../../src/config/db';
import { ROLE_TYPE } from '../../../src/login/ROLE_TYPE';
import { addPairs } from '../../../src/role/attributeSums';
import { roleTalentTree } from '../../../src/talents/RoleTalents';
import type { Call } from '../Call';
import type { Commands, SnapshotShare } from '../Commands';
import { addRole } from '../newRole';
import { equipmentFrom } from '../newThings';
import { idIn } from '../params';
import { wornOf } from '../pieces';
import { coreRunesOf } from '../runeCores';
import { removeRole, rolesOf } from './account';

const LATE_TRIAL = '1';
const LATE_HERO = { awakeningLevel: 1, level: 30, profession: 'profession_1_2' };
const LATE_GEAR = { level: 5, quality: 5 };
const LATE_RUNE_QUALITY = 4;

export const trialRoleCommands: Commands = {
  /** An account has one trial role at most: a new one takes the place of one that is left over. */
  set_huoke_data(call, param) {
    const trialId = idIn('role_feed_att_db', param.roleId);
    const { player, account } = call;
    if (player.trial) removeRole(call, player.trial.roleId);
    // `addRole` changes `curRoleId`, so it is read here for the player's own role and again below
    // for the trial role.
    const ownRoleId = account.curRoleId;
    addRole(call, ROLE_TYPE.HOUKE);
    player.trial = { trialId, roleId: account.curRoleId, ownRoleId };
    // Has to follow `addRole`, because it writes to the records of the current role, and precede
    // the answer, which reads them back.
    if (trialId === LATE_TRIAL) makeLateHero(call);
    return {
      ...rolesOf(call),
      profession: call.record('mgrRole', { profession: null }).profession,
      core2runeIds: coreRunesOf(call),
      usingPropIds: call.record('mgrProp', { usingPropIds: [] }).usingPropIds,
      wearedEquipments: wornOf(call),
      learnedTalentIds: call.record('mgrTalent', { learnedTalentIds: [] }).learnedTalentIds,
    };
  },
};

/** A trial role fights with the attributes that the table lends it. */
export const trialRoleSnapshot: SnapshotShare = ({ player: { trial }, account }, snapshot) => {
  // Without a trial the left side is undefined, so ordinary roles leave here too.
  if (trial?.roleId !== account.curRoleId) return;
  const lent = db.get_from_role_feed_att_db(trial.trialId)?.speAttInfos ?? [];
  // The sums go into the snapshot alone; the role's own records do not gain the lent attributes.
  addPairs(snapshot.roleBatchData.baseData, lent);
};

/** He has a rune in every open hole, the first branch of every fork of talents, and props that throw themselves. */
function makeLateHero(call: Call): void {
  Object.assign(call.record('mgrRole', {}), LATE_HERO);
  // A hole and its rune share an index within the core, and the holes are filled in place.
  for (const [coreId, holes] of Object.entries(coreRunesOf(call)))
    for (const idx of holes.keys()) holes[idx] = runeIdOf(CORES[coreId].runes[idx], LATE_RUNE_QUALITY);

  const tree = roleTalentTree();
  const learned: string[] = [];
  // Goes from the root to the first successor until there is none: if a leads to b and c, and b to
  // nothing, he learns a and b.
  for (let id = tree.root; id; id = tree.nextOf(id)[0]) learned.push(id);
  call.record('mgrTalent', {}).learnedTalentIds = learned;

  for (const part of Object.values(EQUIPMENT_PART)) {
    // The id is made of the part in lower case and the level, so a part 'X' would give
    // 'equip_x_5'.
    const itemId = `equip_${part.toLowerCase()}_${LATE_GEAR.level}`;
    wornOf(call)[part] = equipmentFrom(call.players, { itemId, quality: LATE_GEAR.quality });
  }
  call.record('mgrGame', {}).bOpenAutoProp = true;
}
