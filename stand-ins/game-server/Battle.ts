import type { ResultCompareInfo } from '../../src/battle/runtime/controller/BattleCommands';
import type { PlayerSnapShot } from '../../src/battle/runtime/PlayerSnapShot';
import type { VerifyTask } from '../../src/battle/runtime/VerifyTask';
import type { Element, ItemStack } from './Call';

/** A battle with all that the player has told of it: enough to fight it again from its start. */
export interface Battle {
  snap: PlayerSnapShot;
  tasks: Exclude<VerifyTask, { state: 1 }>[];
  state: 'running' | 'refused' | 'over';
  /** By room, as the re-run has counted them. */
  kills: number[][];
  result: ResultCompareInfo | null;
  /** Kept for a player who has missed it. */
  settlement: { data: { accumulateDropItems: ItemStack[] }; pushes: Element[]; bDoubled?: boolean } | null;
}

export function newBattle(snap: PlayerSnapShot): Battle {
  return { snap, tasks: [], state: 'running', kills: [], result: null, settlement: null };
}

export function isWon({ state, result }: Battle): boolean {
  return state === 'over' && !!result && !result.bExit && result.remainHp > 0;
}
