import { type MemberOf, numbers } from '../../config/enumerations';
import type { ResultCompareInfo } from './controller/BattleCommands';
import { PlayerCommand } from './controller/PlayerCommand';
import type { PlayerSnapShot } from './PlayerSnapShot';
import { QuickBattleSimulator, type VerifyEntry } from './QuickBattleSimulator';

export const BattleVerifyState = numbers({ Start: 1, Continue: 2, End: 3 });
export type BattleVerifyState = MemberOf<typeof BattleVerifyState>;

export type VerifyTask =
  | { state: 1; snap: PlayerSnapShot }
  | { state: 2; rInfo?: Partial<ResultCompareInfo> | null; verifyList?: VerifyEntry[] | null }
  | { state: 3; rInfo?: Partial<ResultCompareInfo> | null };

type Check = (value: unknown) => boolean;

/** A slice has at most one entry for each frame that one step may run. */
const MAX_ENTRIES = QuickBattleSimulator.DEFAULT_FRAME_BUDGET;

const isFlag: Check = (value) => typeof value === 'boolean';
const isFrame = (value: unknown): value is number => Number.isSafeInteger(value) && (value as number) >= 0;
const isAbsentOr = (value: unknown, check: Check): boolean => value == null || check(value);

const FIGURES: Readonly<Record<keyof ResultCompareInfo, Check>> = {
  bExit: isFlag,
  remainHp: Number.isFinite,
  maxHp: Number.isFinite,
  killCount: Number.isFinite,
  battleFrame: isFrame,
  totalFrame: isFrame,
  runTime: Number.isFinite,
  fixedRandCount: Number.isFinite,
};

/** Whatever passes here cannot make a step throw, and a step that throws would count as verified. */
export function isWellFormed(task: unknown): task is VerifyTask {
  if (!isRecord(task)) return false;
  const { state, snap, rInfo, verifyList } = task;
  if (state === BattleVerifyState.Start) {
    return isRecord(snap) && Number.isInteger(snap.stageId) && Array.isArray(snap.allRoomMonsterInfos);
  }
  if (!isAbsentOr(rInfo, areFigures)) return false;
  if (state !== BattleVerifyState.Continue) return state === BattleVerifyState.End;
  const lastFrame = (rInfo as Partial<ResultCompareInfo> | null | undefined)?.totalFrame ?? 0;
  return isAbsentOr(verifyList, (list) => isSlice(list, lastFrame));
}

function areFigures(info: unknown): boolean {
  return isRecord(info) && Object.entries(FIGURES).every(([name, check]) => isAbsentOr(info[name], check));
}

/** A slice tells what has happened: commands for later frames would only pile up. */
function isSlice(list: unknown, lastFrame: number): boolean {
  if (!Array.isArray(list) || list.length > MAX_ENTRIES) return false;
  let count = 0;
  for (const entry of list) {
    if (!isRecord(entry) || !isFrame(entry.frame) || entry.frame > lastFrame) return false;
    const commands = entry.commands ?? [];
    if (!Array.isArray(commands)) return false;
    count += commands.length;
    if (count > MAX_ENTRIES) return false;
    for (const command of commands) if (!isCommand(command)) return false;
  }
  return true;
}

function isCommand(record: unknown): boolean {
  return (
    isRecord(record) &&
    typeof record.command === 'string' &&
    Object.hasOwn(PlayerCommand, record.command) &&
    isAbsentOr(record.param, (param) => isFlag(param) || Number.isFinite(param))
  );
}

function isRecord(value: unknown): value is Record<string, unknown> {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}
