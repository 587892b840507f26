import { _GameContextDebuger } from './_GameContextDebuger';
import type { ResultCompareInfo } from './controller/BattleCommands';
import type { PlayerSnapShot } from './PlayerSnapShot';
import { QuickBattleSimulator, type VerifyEntry } from './QuickBattleSimulator';
import { BattleVerifyState, isWellFormed, type VerifyTask } from './VerifyTask';

const MAX_COMMANDS = 100;

/**
 * One step of a battle's verification: its start, the next slice, or its end. The player's client wrote
 * most of the task, so a malformed one is refused; a fault of the simulation itself accuses nobody.
 */
export function onBattleVerify_Test(uuid: string, task: VerifyTask): boolean {
  const text = isWellFormed(task) && toText(task);
  if (!text) {
    console.log(`---------> 验证任务格式错误: ${uuid}`);
    return false;
  }
  console.log(`---------> 验证任务: ${uuid}，状态:${text}`);
  try {
    if (task.state === BattleVerifyState.Start) return start(uuid, task.snap);
    if (task.state === BattleVerifyState.Continue) return goOn(uuid, task.rInfo ?? {}, task.verifyList);
    return end(uuid, task.rInfo);
  } catch (error) {
    QuickBattleSimulator.getSimulator(uuid)?.release();
    console.error('演算异常:', (error as Error)?.message, (error as Error)?.stack);
    return true;
  }
}

function start(uuid: string, snap: PlayerSnapShot): boolean {
  let started = false;
  console.log('\n---> 创建快照...');
  const { stageId, multiple, bFirstGame, mode } = snap;
  QuickBattleSimulator.genSimulatorPlayerSnapShotData(
    stageId,
    multiple,
    bFirstGame,
    mode,
    snap,
    (prepared) => {
      if (!prepared) return;
      QuickBattleSimulator.runSimulation(uuid, 0, prepared, ({ ended }) => {
        started = !ended;
        console.log('---> 创建快照完成');
      });
    },
  );
  return started;
}

function goOn(uuid: string, rInfo: Partial<ResultCompareInfo>, verifyList?: VerifyEntry[] | null): boolean {
  let agrees = false;
  const seconds = stopwatch();
  const count = QuickBattleSimulator.runToFrame(
    uuid,
    rInfo.totalFrame ?? 0,
    ({ result }, simulator) => {
      agrees = _GameContextDebuger.compareDebugerInfo(rInfo, result, true);
      if (!agrees) simulator.release();
      keepLines(uuid);
      // True keeps the figures of a battle that ended within this slice, since the end step asks for them.
      return agrees;
    },
    verifyList,
  );
  console.log(`---> 继续验证结果:${agrees}，耗时${seconds()}s.\n`);
  if (count > MAX_COMMANDS) {
    console.log('---> 玩家指令过长，疑似外挂攻击.');
    return false;
  }
  return agrees;
}

function end(uuid: string, rInfo?: Partial<ResultCompareInfo> | null): boolean {
  let agrees = false;
  const seconds = stopwatch();
  console.log('---> 结算验证...');
  // No command says that the player has left: that battle ends where he left it.
  const lastFrame = rInfo?.bExit ? (rInfo.totalFrame ?? -1) : -1;
  QuickBattleSimulator.runToFrame(uuid, lastFrame, ({ result }, simulator) => {
    simulator.release();
    // A run to frame 0 answers no figures; the release has taken those of the battle as it was set up.
    agrees = _GameContextDebuger.compareDebugerInfo(rInfo, result ?? simulator.capturedResult, true);
    console.log(`---> 结算验证结果:${agrees}，耗时${seconds()}s.\n`);
    keepLines(uuid);
  });
  return agrees;
}

/** Undefined for a task with additional members that are nested too deep for JSON. */
function toText(task: VerifyTask): string | undefined {
  try {
    return JSON.stringify(task);
  } catch {
    return undefined;
  }
}

function stopwatch(): () => string {
  // The time is for the log only (border: Date.now).
  const now = () => Date.now();
  const began = now();
  return () => ((now() - began) / 1000).toFixed(3);
}

function keepLines(uuid: string): void {
  const lines = _GameContextDebuger.getFrameInfo(uuid);
  if (lines) QuickBattleSimulator.tempDebugFrameBaseInfo = lines;
}
