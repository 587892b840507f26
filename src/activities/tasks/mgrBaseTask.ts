/*
 * Holds the client's copy of the base tasks' states and counts, fed by server pushes, and answers
 * what other features ask about them. Each change is stored first and then announced with
 * MSG_BASE_TASK_UPDATE, so listeners can read the new state from here. Targets and comparators
 * come from the base_task table, and the route table takes a player to where a task is done. A
 * self-check reports table rows that these parts could not use.
 */
import { E_BASE_TASK_MESSEGE } from '../../config/Const';
import { db } from '../../config/db';
import type { Row } from '../../config/tables';
import { MESSAGE } from '../../core/bus/MESSAGE';
import { MsgHandler } from '../../core/bus/MsgHandler';
import { links } from '../../core/links';
import { kept, type RoleRecordOf } from '../../core/managers/managerRecord';
import { type PushHandlers, WillResetRecordManager } from '../../core/managers/WillResetRecordManager';
import { type BaseTaskInfo, E_BASE_TASK_STATE, SHOWS_COUNT } from './baseTaskTypes';
import { TASK_ROUTES } from './taskRoutes';

export { E_BASE_TASK_STATE };

declare module '../../net/Protocol' {
  interface Pushes {
    base_task_change_response: BaseTaskInfo[];
  }
  interface RoleRecords {
    mgrBaseTask: RoleRecordOf<typeof mgrBaseTask>;
  }
}

const ALWAYS_DONE = '0';
/** The tables write this -1 with a blank inside. */
const NEVER_DONE = '- 1';

/** A copy of the tasks that the server counts. Other features build on them, and pay the rewards. */
export class mgrBaseTask extends WillResetRecordManager {
  static override readonly RECORD_KEY: string = 'mgrBaseTask';

  static baseTaskInfos: Record<string, BaseTaskInfo> = {};

  static override readonly recordFields = kept(this, { baseTaskInfos: 'serverRole' });
  protected static override readonly pushes: PushHandlers = {
    base_task_change_response: (_, { data }) => {
      for (const info of data ?? []) {
        // Store before sending: listeners read this map while the message is being handled. A push
        // without data changes nothing.
        this.baseTaskInfos[info.taskId] = info;
        MsgHandler.sendMsg(MESSAGE.MSG_BASE_TASK_UPDATE, info);
      }
    },
  };

  static getBaseTaskState(taskId: string): E_BASE_TASK_STATE {
    // A task the server has not sent yet counts as locked.
    return this.baseTaskInfos[taskId]?.state ?? E_BASE_TASK_STATE.locked;
  }

  static isBaseTaskFinised(taskId: string): boolean {
    return this.hasReached(taskId, E_BASE_TASK_STATE.Finished);
  }

  static isBaseTaskReward(taskId: string): boolean {
    return this.hasReached(taskId, E_BASE_TASK_STATE.GetedReward);
  }

  static isBaseTaskUnlocked(taskId: string): boolean {
    // States are compared by number, so the order of the enumeration's values matters: a finished
    // or rewarded task is unlocked too.
    return this.getBaseTaskState(taskId) >= E_BASE_TASK_STATE.Executing;
  }

  /**
   * Without a row the result is 0 of 1, and with an unknown comparator 0 of 0. A comparator that
   * shows no count gives 0 or 1 of 1, depending on whether the task is finished.
   */
  static getBaseTaskProgress(taskId?: string | null): [current: number, target: number] {
    const row = taskId && db.get_from_base_task_db(taskId);
    if (!row) return [0, 1];
    if (!Object.hasOwn(SHOWS_COUNT, row.symbol)) return [0, 0];
    const bFinished = this.getBaseTaskState(taskId) >= E_BASE_TASK_STATE.Finished;
    if (!SHOWS_COUNT[row.symbol]) return [bFinished ? 1 : 0, 1];
    // A finished task shows its full target even if the stored count is lower: 2 of 5 becomes 5 of
    // 5. A running one shows its count uncapped.
    return [bFinished ? row.exeValue : (this.baseTaskInfos[taskId]?.curProgress ?? 0), row.exeValue];
  }

  /** Changes this copy only: the server's next word on the task replaces it, and so does the next start. */
  static setLocalState(taskId: string, state: E_BASE_TASK_STATE): void {
    // Keeps the last known count, or 0 for a task without an entry, because only the state is
    // being set.
    const info = { taskId, state, curProgress: this.baseTaskInfos[taskId]?.curProgress ?? 0 };
    this.baseTaskInfos[taskId] = info;
    MsgHandler.sendMsg(MESSAGE.MSG_BASE_TASK_UPDATE, info);
  }

  static goto(taskId: string): void {
    const row = db.get_from_base_task_db(taskId);
    if (row) this.gotoByMsg(row.exeMsg, row.param);
  }

  /** False when the player has only been shown a tip. */
  static gotoByMsg(exeMsg: string, param?: string): boolean {
    // Only an explicit false from the route counts as not led: an unknown kind, a kind without a
    // route and a route that returns nothing all give true. An empty param is passed as undefined,
    // the same as a missing one.
    return !isKind(exeMsg) || TASK_ROUTES[exeMsg]?.(param || undefined) !== false;
  }

  static override _runInspection(): boolean {
    // Gathers the problems of all rows before logging, so one run shows everything that needs
    // mending in the table.
    const problems = Object.values(db.get_base_task_db()).flatMap((row) =>
      [...problemsOf(row)].map(
        (problem) => `基础任务配置异常：在base_task表中，基础任务id为${row.id}${problem}`,
      ),
    );
    for (const problem of problems) console.error(problem);
    return problems.length === 0;
  }

  private static hasReached(taskId: string, state: E_BASE_TASK_STATE): boolean {
    // The conversion lets a numeric 0 match ALWAYS_DONE. Both special ids are settled before the
    // map is read, so an entry stored under them has no effect here.
    const id = String(taskId);
    return id === ALWAYS_DONE || (id !== NEVER_DONE && this.getBaseTaskState(id) >= state);
  }
}

function isKind(exeMsg: string): exeMsg is E_BASE_TASK_MESSEGE {
  return Object.hasOwn(E_BASE_TASK_MESSEGE, exeMsg);
}

/**
 * A generator, so that one row can yield several problems.
 */
function* problemsOf({ exeMsg, param, symbol }: Row<'base_task_db'>): Generator<string> {
  if (!isKind(exeMsg)) yield `的任务消息类型：${exeMsg}在E_BASE_TASK_MESSEGE上不存在`;
  if (exeMsg === E_BASE_TASK_MESSEGE.GET_ITEM && !db.get_from_item_db(param, true))
    yield `所配置的param中，对应的物品id：${param}在物品表中不存在);`;
  if (!Object.hasOwn(SHOWS_COUNT, symbol)) yield '的比较符不存在';
}

declare module '../../core/links' {
  interface Links {
    mgrBaseTask: typeof mgrBaseTask;
  }
}
// Runs when this module is loaded; until then, links has no mgrBaseTask to offer.
links.mgrBaseTask = mgrBaseTask;
