import { _GameContext } from '../../src/battle/runtime/_GameContext';
import { _GameContextDebuger } from '../../src/battle/runtime/_GameContextDebuger';
import type { ResultCompareInfo } from '../../src/battle/runtime/controller/BattleCommands';
import type { PlayerCommandRecord } from '../../src/battle/runtime/controller/PlayerCommand';
import type { GameController } from '../../src/battle/runtime/GameController';
import { onBattleVerify_Test } from '../../src/battle/runtime/onBattleVerify_Test';
import type { PlayerSnapShot } from '../../src/battle/runtime/PlayerSnapShot';
import { QuickBattleSimulator, type VerifyEntry } from '../../src/battle/runtime/QuickBattleSimulator';
import { connectBattles } from '../../src/battle/stage/connectBattles';
import { GAME_MODE } from '../../src/config/Const';
import { links } from '../../src/core/links';
import { scenes } from '../../src/platform/engine/scenes';
import { enterBattleScene } from './enterBattleScene';

const LAST_FRAME = 60000;

/** One slice as the client reports it. */
interface Slice {
  verifyList: VerifyEntry[];
  rInfo: ResultCompareInfo;
}

export interface LiveFight {
  lines: string[];
  result: ResultCompareInfo;
  slices: Slice[];
  /** What the server would put into the snapshot of another re-run. */
  commands: Record<string, PlayerCommandRecord[]>;
}

/** Fights as the player's client does, in the battle's scene, reporting to the server. `play` taps before each frame. */
export function fightLive(snapshot: PlayerSnapShot, play?: (battle: GameController) => void): LiveFight {
  const slices: Slice[] = [];
  let result: ResultCompareInfo | undefined;
  links.ServerProxy = {
    registerGameLogic() {},
    send(cmd: string, payload: any, callback?: (reply: any) => void) {
      if (cmd === 'verrify_battle_process') slices.push(structuredClone(payload));
      if (cmd === 'verrify_end_battle') result = structuredClone(payload.rInfo);
      callback?.({ cmd, code: 0, data: cmd === 'verrify_begin_battle' ? { deltaTime: 10 } : null });
    },
  };
  connectBattles();

  const { host, battle } = enterBattleScene(prepare(snapshot));
  for (let frame = 0; !result && frame < LAST_FRAME; frame++) {
    play?.(battle);
    host.advance(1 / 60);
  }
  scenes.reset();
  host.stop();
  _GameContext.curStageData = null;
  if (!result) throw new Error(`The live battle has not ended in ${LAST_FRAME} frames`);

  const commands: Record<string, PlayerCommandRecord[]> = {};
  for (const { frame, commands: done } of slices.flatMap(({ verifyList }) => verifyList)) {
    if (done) commands[frame] = [...(commands[frame] ?? []), ...done];
  }
  return { lines: _GameContextDebuger.getFrameInfo(snapshot.battleId)!, result, slices, commands };
}

/** Fights the whole battle again in one go, the commands coming with the snapshot. */
export function fightLogicOnly(
  snapshot: PlayerSnapShot,
  commands: LiveFight['commands'],
): { lines: string[]; result: ResultCompareInfo } {
  const name = `${snapshot.battleId} logic-only`;
  let result: ResultCompareInfo | null = null;
  const prepared = prepare({ ...snapshot, playerCommands: structuredClone(commands) });
  QuickBattleSimulator.runSimulation(name, -1, prepared, (run) => {
    result = run.result;
  });
  return { lines: _GameContextDebuger.getFrameInfo(name) ?? [], result: result! };
}

/** Hands the reported slices to the verifier; answers the step that it refused, or null. */
export function fightVerified(
  snapshot: PlayerSnapShot,
  { slices, result }: LiveFight,
): { refused: string | null; lines: string[] } {
  const name = `${snapshot.battleId} verified`;
  const snap = structuredClone(snapshot);
  const steps = [
    () => onBattleVerify_Test(name, { state: 1, snap }),
    ...slices.map((slice) => () => onBattleVerify_Test(name, { state: 2, ...structuredClone(slice) })),
    () => onBattleVerify_Test(name, { state: 3, rInfo: result }),
  ];
  const refused = steps.findIndex((step) => !step());
  const lines = _GameContextDebuger.getFrameInfo(name) ?? [];
  return { refused: refused < 0 ? null : `step ${refused} of ${steps.length}`, lines };
}

/** The snapshot as the server sent it stays as it is. */
function prepare(snapshot: PlayerSnapShot): PlayerSnapShot {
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
