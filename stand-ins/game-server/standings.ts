/*
 * Gathers what leaderboards need to know of a role from its stored records: weekly results, uid,
 * fighting power, last stage passed and the portrait shown to others. Results lie in the role's
 * own storage; enterResult writes them and resultsOf reads them. Where a player's other roles are
 * wanted, ownRolesOf builds one call per role, and the other functions take such a call just like
 * the live one.
 */
import { ITEM_ID } from '../../src/config/Const';
import { db } from '../../src/config/db';
import { wornBy } from '../../src/equipment/wornSums';
import { ROLE_TYPE } from '../../src/login/ROLE_TYPE';
import { followPetOf } from '../../src/pets/petSums';
import { batchOf } from '../../src/role/batch';
import { fightPowerOf } from '../../src/role/fightPower';
import { professionRow } from '../../src/role/professions/tree';
import type { RoleState } from '../../src/role/RoleState';
import { resonatingRunes } from '../../src/runes/resonance';
import type { RankId, RankSnapshot } from '../../src/social/ranks/RankEntry';
import { Call } from './Call';
import type { Player } from './Players';

/** A role's result on a weekly leaderboard. */
export interface WeekResult {
  score: number;
  /** Its best damage in the world boss's endless phase. */
  damage?: number;
  bPaid?: boolean;
}

/** By leaderboard, and then by week. They lie with the role, and so go with it. */
export type Results = Partial<Record<RankId, Record<number, WeekResult>>>;

/**
 * With nothing stored this returns a new object that is not attached to the role, so anything
 * written into it would be lost.
 */
export function resultsOf({ roleStorage }: Call): Results {
  return roleStorage.rankResults ?? {};
}

export function enterResult(call: Call, rankId: RankId, week: number, result: WeekResult): void {
  // Must come first: it attaches the object that resultsOf then hands back on the next line.
  call.roleStorage.rankResults ??= {};
  // Replaces the week's whole entry. A caller that wants to keep an earlier damage or bPaid has to
  // pass it in again.
  (resultsOf(call)[rankId] ??= {})[week] = result;
}

export function rankUidOf({ player, account }: Call): string {
  return `${player.openId}_${account.curRoleId}`;
}

/** A call for each of a player's own roles, as if he played it, to look the role up with. */
export function ownRolesOf(
  player: Player,
  { players, referee, now }: Pick<Call, 'players' | 'referee' | 'now'>,
): Call[] {
  const account: Call['account'] = player.accountStorage.mgrAccount;
  return account.roleList
    .filter(({ type }) => type === ROLE_TYPE.NORMAL)
    .map(({ id }) => {
      // Only the objects on the way to curRoleId are copied, so the player's own choice of role
      // stays as it is. The rest is shared, so a write through such a call can reach the live
      // data.
      const accountStorage = { ...player.accountStorage, mgrAccount: { ...account, curRoleId: id } };
      return new Call({ ...player, accountStorage }, players, referee, now);
    });
}

export function powerOf(role: RoleState): number {
  return fightPowerOf(batchOf(role).baseData, professionRow(role.record('mgrRole').profession)?.category);
}

/** The last stage once all are passed. */
export function stageOf(role: RoleState): number {
  const { curStageId = 1 } = role.record('mgrGameStage');
  // curStageId is the stage still to be passed. If the road ended at 100, a finished role would
  // stand at 101, which has no row, and 100 is returned.
  return db.get_from_stage_db(curStageId, true) ? curStageId : curStageId - 1;
}

export function portraitOf({ role, account }: Call): RankSnapshot {
  const { level = 0, awakeningLevel = 0, profession, core2runeIds = {} } = role.record('mgrRole');
  const { titleId = '', headFrameId = '', headSprId = ITEM_ID.HEAD_DEFAULT } = role.record('mgrTitle');
  const { nickName = '', headIcon = '' } = role.record('mgrGame');
  const { bUnlocked, vipLevel = 0 } = role.accountRecord('mgrVip');
  // A title without an end time, or one with no item behind it, counts as endless. One that ends
  // exactly now is already over, because the comparison below is strict.
  const titleEndS = role.itemsOf(titleId)[0]?.param?.endTime ?? Number.POSITIVE_INFINITY;
  return {
    roleId: account.curRoleId,
    headSprId,
    headIcon,
    nickName,
    fightPower: powerOf(role),
    titleId: titleEndS > role.nowS() ? titleId : '',
    headFrameId,
    stageId: stageOf(role),
    profession: profession ?? '',
    useSkinId: role.record('mgrRoleSkin').curUseSkinId ?? '',
    roleLevel: level,
    awakeningLevel,
    vipLevel: bUnlocked ? vipLevel : 0,
    equipmentDatas: wornBy(role),
    propDatas: (role.record('mgrProp').usingPropIds ?? []).flatMap((propId) => role.itemsOf(propId ?? '')),
    petData: followPetOf(role),
    learnedTalentIds: role.record('mgrTalent').learnedTalentIds ?? [],
    core2runeIds,
    usingRuneIds: resonatingRunes(role).map(({ id }) => id),
  };
}
