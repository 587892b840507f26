/*
 * Turns a snapshot into a battle that is ready to run: the simulator prepares a snapshot of its
 * own from the given one, a context carries it, and the controller is initialised from that
 * context.
 */
import { _GameContext } from '../../src/battle/runtime/_GameContext';
import { GameController } from '../../src/battle/runtime/GameController';
import type { PlayerSnapShot } from '../../src/battle/runtime/PlayerSnapShot';
import { QuickBattleSimulator } from '../../src/battle/runtime/QuickBattleSimulator';

/** A stage of the sample game, logic only, with its real hero. */
export function enterStage(snapshot: PlayerSnapShot): GameController {
  const { stageId, mode } = snapshot;
  let prepared: PlayerSnapShot | undefined;
  // Has to be called before genSimulatorPlayerSnapShotData returns, because prepared is read right
  // after it.
  const take = (snap: PlayerSnapShot | null) => {
    prepared = snap ?? undefined;
  };
  QuickBattleSimulator.genSimulatorPlayerSnapShotData(stageId, 1, false, mode, snapshot, take);
  const context = new _GameContext(prepared!);
  context.bOnlyLogic = context.bOnlyLogicMain = true;
  const battle = new GameController(context);
  battle.init();
  battle.bGameLogicPause = false;
  return battle;
}
