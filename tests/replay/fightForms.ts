import { _GameContext } from '../../src/battle/runtime/_GameContext';
import { _GameContextDebuger } from '../../src/battle/runtime/_GameContextDebuger';
import type { ResultCompareInfo } from '../../src/battle/runtime/controller/BattleCommands';
import type { PlayerCommandRecord } from '../../src/battle/runtime/controller/PlayerCommand';
import type { GameController } from '../../src/battle/runtime/GameController';
import { onBattleVerify_Test } from '../../src/battle/runtime/onBattleVerify_Test';
import type { PlayerSnapShot } from '../../src/battle/runtime/PlayerSnapShot';
import type { VerifyEntry } from '../../src/battle/runtime/QuickBattleSimulator';
import { connectBattles } from '../../src/battle/stage/connectBattles';
import { links } from '../../src/core/links';
import { scenes } from '../../src/platform/engine/scenes';
import { enterBattleScene } from './enterBattleScene';
import { frameOf } from './firstDifference';
import { prepare } from './rerun';

/** Ten minutes: no sample fight takes half as long. */
const LAST_FRAME = 36000;

/** One slice as the client reports it. */
interface Slice {
  verifyList: VerifyEntry[];
  rInfo: ResultCompareInfo;
}

export interface LiveFight {
  lines: string[];
  result: ResultCompareInfo;
  /** The frame in which the player left; −1 for a battle that came to its end. */
  leftAt: number;
  slices: Slice[];
  /** What the server would put into the snapshot of another re-run. */
  commands: Record<string, PlayerCommandRecord[]>;
}

/**
 * Fights as the player's client does, in the battle's scene, reporting to the server. `play` taps before each frame,
 * `frameS` says how long that frame is.
 */
export function fightLive(
  snapshot: PlayerSnapShot,
  play?: (battle: GameController) => void,
  frameS = () => 1 / 60,
): LiveFight {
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
  let seconds = 0;
  while (!result && seconds < LAST_FRAME / 60) {
    play?.(battle);
    const dt = frameS();
    host.advance(dt, dt);
    seconds += dt;
  }
  scenes.reset();
  host.stop();
  _GameContext.curStageData = null;
  const lines = _GameContextDebuger.getFrameInfo(snapshot.battleId)!;
  if (!result) {
    const last = lines.findLast((line) => line.startsWith('frame:'));
    throw new Error(`The live battle has not ended in ${LAST_FRAME} frames: ${last}`);
  }

  // A long frame holds more steps than the one that ended the battle.
  const over = lines.findIndex((line) => frameOf(line) > result!.totalFrame);
  if (over >= 0) lines.length = over;

  const commands: Record<string, PlayerCommandRecord[]> = {};
  for (const { frame, commands: done } of slices.flatMap(({ verifyList }) => verifyList)) {
    if (done) commands[frame] = [...(commands[frame] ?? []), ...done];
  }
  return { lines, result, leftAt: result.bExit ? result.totalFrame : -1, slices, commands };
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
