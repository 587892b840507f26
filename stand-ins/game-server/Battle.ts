import type { ResultCompareInfo } from '../../src/battle/runtime/controller/BattleCommands';
import type { PlayerSnapShot } from '../../src/battle/runtime/PlayerSnapShot';
import type { VerifyTask } from '../../src/battle/runtime/VerifyTask';
import type { ItemStack } from '../../src/items/itemTypes';
import { SERVER_ERROR_CODE } from '../../src/net/SERVER_ERROR_CODE';
import type { Call } from './Call';
import { Refusal } from './Refusal';

/** A battle with all that the player has told of it: enough to fight it again from its start. */
export interface Battle {
  snap: PlayerSnapShot;
  /** The role that fights it; null once that is deleted, since a later role may get its id. */
  roleId: number | null;
  tasks: Exclude<VerifyTask, { state: 1 }>[];
  state: 'running' | 'refused' | 'over';
  /** Its player has logged in again since. A settlement that comes before its end is then that of an earlier battle. */
  bLoginOver?: boolean;
  /** By room, as the re-run has counted them. */
  kills: number[][];
  /** How often the martial soul has struck in the re-run, until that is credited. */
  soulUses: number;
  /** What the world boss has taken in the re-run. */
  bossDamage: number;
  result: ResultCompareInfo | null;
  /** The re-run has come to the battle's own end, and was not merely stopped. */
  bReachedEnd: boolean;
  /** The reply to the settlement, once it is paid, and whether an ad has doubled it. */
  settlement: { data: unknown; bDoubled: boolean } | null;
}

export function newBattle(snap: PlayerSnapShot, roleId: number): Battle {
  return {
    snap,
    roleId,
    tasks: [],
    state: 'running',
    kills: [],
    soulUses: 0,
    bossDamage: 0,
    result: null,
    bReachedEnd: false,
    settlement: null,
  };
}

export function isWon({ state, result, bReachedEnd, snap, kills }: Battle): boolean {
  if (state !== 'over' || !bReachedEnd || !result || result.bExit) return false;
  // A friend fights on when the hero has fallen.
  const bCleared = kills.flat().length === snap.allRoomMonsterInfos.flat().length;
  return result.remainHp > 0 || (!!snap.friendInfo && bCleared);
}

/** Whoever pays for a battle takes it from here: the referee has passed it, and the current role has fought it. */
export function verifiedBattle({ player: { battle }, account }: Call): Battle {
  if (!battle) throw new Refusal();
  if (battle.roleId !== account.curRoleId) throw new Refusal(SERVER_ERROR_CODE.NOT_TARGET_ROLE);
  if (battle.state === 'running' && !battle.bLoginOver)
    throw new Refusal(SERVER_ERROR_CODE.STAGE_VERIFY_WAITTING);
  if (battle.state !== 'over') throw new Refusal(SERVER_ERROR_CODE.STAGE_VERIFY_FAILED);
  return battle;
}

/** What the monsters that fell in the re-run have left. */
export function dropsOf({ kills, snap }: Battle): ItemStack[] {
  return kills.flatMap((idxes, room) =>
    idxes.flatMap(
      (idx) => snap.allRoomMonsterInfos[room].find((monster) => monster.idx === idx)?.dropItems ?? [],
    ),
  );
}
