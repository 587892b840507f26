/** The form of a battle that needs nothing of the client, and so runs on any JavaScript engine. */

import type { RoleBase } from '../../src/battle/actors/heroes/RoleBase';
import { _GameContextDebuger } from '../../src/battle/runtime/_GameContextDebuger';
import type { ResultCompareInfo } from '../../src/battle/runtime/controller/BattleCommands';
import type { PlayerCommandRecord } from '../../src/battle/runtime/controller/PlayerCommand';
import type { PlayerSnapShot } from '../../src/battle/runtime/PlayerSnapShot';
import { QuickBattleSimulator } from '../../src/battle/runtime/QuickBattleSimulator';
import { GAME_MODE } from '../../src/config/Const';

/** From now on battles write their frames down, with the mana, anger, shield and hand of both heroes. */
export function recordBattles(): void {
  const gauges = (hero: RoleBase): string =>
    `|mp:${hero.mp}|anger:${hero.anger}|shield:${hero.getShield()}|hand:${hero.propSystem.curPropIds.join('+')}`;
  _GameContextDebuger.enable = true;
  _GameContextDebuger.moreOfFrame = ({ role, roleFriend: ally }) =>
    gauges(role) + (ally ? `|ally:${ally.x},${ally.y},${ally.hp}${gauges(ally)}` : '');
}

/** Fights the whole battle again in one go, the commands coming with the snapshot; up to where the player left. */
export function fightLogicOnly(
  snapshot: PlayerSnapShot,
  commands: Record<string, PlayerCommandRecord[]>,
  leftAt = -1,
): { lines: string[]; result: ResultCompareInfo } {
  const name = `${snapshot.battleId} logic-only`;
  let result: ResultCompareInfo | null = null;
  const prepared = prepare({ ...snapshot, playerCommands: structuredClone(commands) });
  QuickBattleSimulator.runSimulation(name, leftAt, prepared, (run, simulator) => {
    result = run.result;
    simulator.release();
  });
  return { lines: _GameContextDebuger.getFrameInfo(name) ?? [], result: result! };
}

/** The snapshot as the server sent it stays as it is. */
export function prepare(snapshot: PlayerSnapShot): PlayerSnapShot {
  let prepared: PlayerSnapShot | null = null;
  const { stageId, multiple = 1, bFirstGame = false, mode = GAME_MODE.MAIN } = snapshot;
  QuickBattleSimulator.genSimulatorPlayerSnapShotData(
    stageId,
    multiple,
    bFirstGame,
    mode,
    structuredClone(snapshot),
    (snap) => {
      prepared = snap;
    },
  );
  if (!prepared) throw new Error(`Stage ${stageId} cannot be prepared`);
  return prepared;
}
