import { type MemberOf, numbers } from '../../config/enumerations';
import { _GameContextDebuger } from './_GameContextDebuger';
import type { ResultCompareInfo } from './controller/BattleCommands';
import type { PlayerSnapShot } from './PlayerSnapShot';
import { QuickBattleSimulator, type VerifyEntry } from './QuickBattleSimulator';

export const BattleVerifyState = numbers({ Start: 1, Continue: 2, End: 3 });
export type BattleVerifyState = MemberOf<typeof BattleVerifyState>;

export type VerifyTask =
  | { state: 1; snap: PlayerSnapShot }
  | { state: 2; rInfo?: Partial<ResultCompareInfo> | null; verifyList?: VerifyEntry[] | null }
  | { state: 3; rInfo?: Partial<ResultCompareInfo> | null };

const MAX_COMMANDS = 100;
/** A slice has at most one entry for each frame that one step may run. */
const MAX_ENTRIES = QuickBattleSimulator.DEFAULT_FRAME_BUDGET;

/**
 * One step of a battle's verification: its start, the next slice, or its end. The player's client wrote
 * most of the task, so a malformed one is refused; a fault of the simulation itself accuses nobody.
 */
export function onBattleVerify_Test(uuid: string, task: VerifyTask): boolean {
  if (!isWellFormed(task)) {
    console.log(`---------> 验证任务格式错误: ${uuid}`);
    return false;
  }
  console.log(`---------> 验证任务: ${uuid}，状态:${JSON.stringify(task)}`);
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
  const began = Date.now();
  const count = QuickBattleSimulator.runToFrame(
    uuid,
    rInfo.totalFrame ?? 0,
    ({ result }, simulator) => {
      agrees = _GameContextDebuger.compareDebugerInfo(rInfo, result, true);
      if (!agrees) simulator.release();
      keepLines(uuid);
      // A command of the battle's last frame closes its slice there, and the end step still follows.
      return agrees;
    },
    verifyList,
  );
  console.log(`---> 继续验证结果:${agrees}，耗时${secondsSince(began)}s.\n`);
  if (count > MAX_COMMANDS) {
    console.log('---> 玩家指令过长，疑似外挂攻击.');
    return false;
  }
  return agrees;
}

function end(uuid: string, rInfo?: Partial<ResultCompareInfo> | null): boolean {
  let agrees = false;
  const began = Date.now();
  console.log('---> 结算验证...');
  // No command says that the player has left: that battle ends where he left it.
  const lastFrame = rInfo?.bExit ? (rInfo.totalFrame ?? -1) : -1;
  QuickBattleSimulator.runToFrame(uuid, lastFrame, ({ result }, simulator) => {
    simulator.release();
    agrees = _GameContextDebuger.compareDebugerInfo(rInfo, result, true);
    console.log(`---> 结算验证结果:${agrees}，耗时${secondsSince(began)}s.\n`);
    keepLines(uuid);
  });
  return agrees;
}

/** For the log only (border: Date.now). */
function secondsSince(began: number): string {
  return ((Date.now() - began) / 1000).toFixed(3);
}

function keepLines(uuid: string): void {
  const lines = _GameContextDebuger.getFrameInfo(uuid);
  if (lines) QuickBattleSimulator.tempDebugFrameBaseInfo = lines;
}

function isWellFormed(task: any): task is VerifyTask {
  if (!isRecord(task)) return false;
  if (task.state === BattleVerifyState.Start) {
    return isRecord(task.snap) && Array.isArray(task.snap.allRoomMonsterInfos);
  }
  if (task.state !== BattleVerifyState.Continue && task.state !== BattleVerifyState.End) return false;
  const { rInfo, verifyList } = task;
  if (isThere(rInfo) && !(isRecord(rInfo) && (!isThere(rInfo.totalFrame) || isFrame(rInfo.totalFrame)))) {
    return false;
  }
  return !isThere(verifyList) || isVerifyList(verifyList);
}

function isVerifyList(list: unknown): boolean {
  if (!Array.isArray(list) || list.length > MAX_ENTRIES) return false;
  let commands = 0;
  return list.every((entry) => {
    if (!isRecord(entry) || !isFrame(entry.frame)) return false;
    if (!isThere(entry.commands)) return true;
    if (!Array.isArray(entry.commands)) return false;
    commands += entry.commands.length;
    return commands <= MAX_ENTRIES && entry.commands.every(isCommand);
  });
}

function isCommand(command: unknown): boolean {
  return (
    isRecord(command) &&
    typeof command.command === 'string' &&
    (!isThere(command.param) || typeof command.param === 'number' || typeof command.param === 'boolean')
  );
}

function isRecord(value: unknown): value is Record<string, any> {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}

function isThere(value: unknown): boolean {
  return value !== undefined && value !== null;
}

function isFrame(value: unknown): boolean {
  return Number.isSafeInteger(value) && (value as number) >= 0;
}
