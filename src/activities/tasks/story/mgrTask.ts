/*
 * Keeps track of story tasks that unlock one another and of the series the player follows. A load
 * turns the task table into lookup maps, mends the record against them and then starts followers,
 * so the maps must be built first. The record holds which tasks were started and what is still to
 * be announced, while progress and state are read from the base task each story task names.
 * Claiming therefore happens outside this class, and followers of a claimed task start at the next
 * load or call of triggerNextTasks.
 */
import { db } from '../../../config/db';
import { ERROR_CODE } from '../../../config/ERROR_CODE';
import { kept, presentRecord } from '../../../core/managers/managerRecord';
import { mgrGameTimer } from '../../../core/managers/mgrGameTimer';
import { WillResetRecordManager } from '../../../core/managers/WillResetRecordManager';
import { Storage } from '../../../core/record/Storage';
import { E_BASE_TASK_STATE, mgrBaseTask } from '../mgrBaseTask';
import { storyProblems } from './storyProblems';
import { TASK_CATEGORY, TASK_CATEGORY_INDEX } from './taskCategories';

export { TASK_CATEGORY, TASK_CATEGORY_INDEX };

export interface SeriesRecord {
  /** A claimed task stays in the list, behind the tasks that follow it. */
  executingTaskIds: string[];
  /** When a task of the series was last unlocked. */
  taskStartTime: number;
}

/** Chains of tasks, each of which has the state of its base task. The game does not start it. */
export class mgrTask extends WillResetRecordManager {
  static override readonly RECORD_KEY: string = 'mgrTask';

  /** The series that have been started. */
  static taskInfos: Record<string, SeriesRecord> = {};
  /** Started tasks that are still to be announced. */
  static newTaskIds: string[] = [];
  static newTaskIdsInPanel: string[] = [];
  static trackSeriesId: string | null = null;

  static override readonly recordFields = kept(this, {
    taskInfos: 'device',
    newTaskIds: 'device',
    newTaskIdsInPanel: 'device',
    trackSeriesId: 'device',
  });

  /**
   * Each row of the table has an entry, even with no followers, so has() also tells whether a task
   * id exists.
   */
  static readonly cur2Next = new Map<string, readonly string[]>();
  /**
   * Holds only tasks that something leads to; having no entry is what marks a task as a start.
   */
  static readonly cur2Pre = new Map<string, string[]>();
  /**
   * If a series has several tasks without a predecessor, the last one in table order wins.
   */
  static readonly series2Start = new Map<string, string>();
  static readonly map2Start = new Map<string, string>();
  private static readonly _endTaskCache_ = new Map<string, string>();

  static override onLoad(): void {
    super.onLoad();
    this.loadConfig();
    this.loadDefaultInfo();
  }

  /** Only an unlock asks for the write to the device; other changes go with the next one. */
  static override saveRecord(): void {
    // Merges into the existing record object instead of replacing it, so its other keys survive.
    Storage.setData(this.RECORD_KEY, Object.assign(this.record, presentRecord('device', this.RECORD_KEY)));
  }

  static loadConfig(): void {
    // A second load would otherwise append the same predecessors again and keep end tasks of the
    // old tables.
    for (const map of [this.cur2Next, this.cur2Pre, this.series2Start, this.map2Start, this._endTaskCache_])
      map.clear();
    const tasks = Object.values(db.get_logic_task_db());
    for (const { id, nextIds } of tasks) {
      this.cur2Next.set(id, nextIds);
      // With 2 and 3 both leading to 4, the entry of 4 grows from [2] to [2, 3].
      for (const nextId of nextIds) this.cur2Pre.set(nextId, [...(this.cur2Pre.get(nextId) ?? []), id]);
    }
    // Needs a pass of its own: until every row has been read, a task listed before its predecessor
    // would look like a start.
    for (const { id, seriesId } of tasks) {
      if (this.cur2Pre.has(id)) continue;
      this.series2Start.set(seriesId, id);
      this.buildMap2Start(id);
    }
  }

  /**
   * Walks the followers level by level, as in {1}, {2, 3}, {4}; the set merges the two ways into
   * 4. It gives up at the first follower that belongs to a finished level, which keeps a circle
   * from looping forever, and tasks not reached by then get no entry from this walk.
   */
  static buildMap2Start(startId: string): void {
    const earlier = new Set<string>();
    let level = new Set([startId]);
    while (level.size) {
      const next = new Set<string>();
      for (const taskId of level) {
        this.map2Start.set(taskId, startId);
        for (const nextId of this.cur2Next.get(taskId) ?? []) {
          if (earlier.has(nextId)) {
            console.error(`任务出现循环: ${nextId}`);
            return;
          }
          next.add(nextId);
        }
      }
      for (const taskId of level) earlier.add(taskId);
      level = next;
    }
  }

  /** Mends a record that is older than the tables, and starts the followers of claimed tasks. */
  static loadDefaultInfo(): void {
    // A series without a start loses its record. One unknown task id is enough to replace the
    // whole list with the end task of the chain, because the old position can't be trusted.
    for (const [seriesId, info] of Object.entries(this.taskInfos)) {
      const startId = this.getSeriesStartId(seriesId);
      if (!startId) delete this.taskInfos[seriesId];
      else if (info.executingTaskIds.some((id) => !this.cur2Next.has(id)))
        info.executingTaskIds = [this.getEndTaskId(startId)];
    }
    for (const { executingTaskIds } of Object.values(this.taskInfos)) {
      // Runs backwards because followers are inserted at i, which moves only entries already
      // visited. With 2 and 3 claimed, [2, 3, 1] becomes [2, 4, 3, 1] at i = 1, and at i = 0 task
      // 4 is already running and is not added again.
      for (let i = executingTaskIds.length - 1; i >= 0; i--) this.triggerNextTasks(executingTaskIds[i], i);
    }
  }

  // ---- tasks ----

  static getTaskState(taskId: string): E_BASE_TASK_STATE {
    // Story tasks that name the same base task share one state.
    return mgrBaseTask.getBaseTaskState(baseTaskOf(taskId));
  }

  static getTaskProgress(taskId: string): [current: number, target: number] {
    return mgrBaseTask.getBaseTaskProgress(baseTaskOf(taskId));
  }

  /** The task's description with its progress filled in. */
  static getTaskDesc(taskId: string): string {
    const [current, target] = this.getTaskProgress(taskId);
    const desc = db.get_from_logic_task_db(taskId)?.desc ?? '';
    // Each placeholder is replaced once, so '%c/%m %c' at 0 of 2 gives '0/2 %c'.
    return desc.replace('%c', String(current)).replace('%m', String(target));
  }

  /**
   * No id counts as finished here and as claimed in isTaskObtain, but not as executing. The
   * comparison relies on the numeric order of the states.
   */
  static isTaskFinished(taskId?: string | null): boolean {
    return !taskId || this.getTaskState(taskId) >= E_BASE_TASK_STATE.Finished;
  }

  static isTaskExecuting(taskId?: string | null): boolean {
    return !!taskId && this.getTaskState(taskId) === E_BASE_TASK_STATE.Executing;
  }

  static isTaskObtain(taskId?: string | null): boolean {
    return !taskId || this.getTaskState(taskId) === E_BASE_TASK_STATE.GetedReward;
  }

  static unlockNewTaskId(taskId: string | undefined, position = 0): void {
    const task = taskId && db.get_from_logic_task_db(taskId);
    // Stops for an unknown id and for a task that is running or further on, so repeated loads
    // neither restart nor relist it.
    if (!task || this.getTaskState(task.id) >= E_BASE_TASK_STATE.Executing) return;
    const info = (this.taskInfos[task.seriesId] ??= { executingTaskIds: [], taskStartTime: 0 });
    const { executingTaskIds } = info;
    // A started task is locked again after a restart, unless the server runs its base task.
    if (!executingTaskIds.includes(task.id)) {
      // Announces only the first task of a chapter, meaning tasks with the same seriesName. It
      // must run before the splice, or the task would find itself in the list.
      if (!executingTaskIds.some((id) => db.get_from_logic_task_db(id)?.seriesName === task.seriesName))
        this.addNewTaskId(task.id);
      console.warn(` newTaskId: ${task.id}`);
      executingTaskIds.splice(position, 0, task.id);
      info.taskStartTime = mgrGameTimer.getRealWorldTime();
      this.saveRecord();
      Storage.requestFlush();
    }
    // Stands outside the block so that a task already in the list gets its state back without a
    // second entry or announcement.
    setState(task.id, E_BASE_TASK_STATE.Executing);
  }

  /** The followers of a task start together, once all that lead to any of them have been claimed. */
  static triggerNextTasks(taskId: string, position: number): ERROR_CODE {
    // Looks at the predecessors of all followers together, taskId among them. If only 3 of the
    // pair 2 and 3 is claimed, 4 stays locked and the answer is FAILED. SUCCESS does not mean
    // something new started, since followers already running are passed over.
    const nextIds = this.cur2Next.get(taskId) ?? [];
    const predecessors = nextIds.flatMap((nextId) => this.cur2Pre.get(nextId) ?? []);
    if (!nextIds.length || !predecessors.every((id) => this.isTaskObtain(id))) return ERROR_CODE.FAILED;
    // Adding i keeps the followers in table order: [1] becomes [2, 1] and then [2, 3, 1].
    for (const [i, nextId] of nextIds.entries()) this.unlockNewTaskId(nextId, position + i);
    return ERROR_CODE.SUCCESS;
  }

  /** The server has no command that pays a story task. */
  static obtainTaskReward(_taskId: string): void {}

  // ---- series ----

  static getSeriesStartId(seriesId: string): string | undefined {
    return this.series2Start.get(seriesId);
  }

  /** A chain that is broken or runs in a circle ends with its last sound task. */
  static getEndTaskId(startId: string): string {
    const cached = this._endTaskCache_.get(startId);
    if (cached) return cached;
    const seen = new Set<string>();
    let endId = startId;
    // At a fork only the first follower is taken, so 1, 2, 4 is the path when 1 leads to 2 and 3.
    // If 4 led back to 2, the walk would stop there and still answer 4.
    for (
      let id: string | undefined = startId;
      id && this.cur2Next.has(id) && !seen.has(id);
      id = this.cur2Next.get(id)?.[0]
    ) {
      seen.add(id);
      endId = id;
    }
    this._endTaskCache_.set(startId, endId);
    return endId;
  }

  static getSeriesExecutingTaskIds(seriesId: string): string[] {
    // For a started series this is the record's own array, so changing it changes the record.
    return this.recordOf(seriesId)?.executingTaskIds ?? [];
  }

  static isSerialTaskStart(seriesId: string): boolean {
    return this.series2Start.has(seriesId) && !!this.recordOf(seriesId);
  }

  /**
   * The end task must be claimed, not merely finished. Without an id or a known start the answer
   * is false.
   */
  static isSerialTaskFinished(seriesId?: string | null): boolean {
    const startId = seriesId && this.getSeriesStartId(seriesId);
    return !!startId && this.isTaskObtain(this.getEndTaskId(startId));
  }

  static getTaskInfo(taskId: string): SeriesRecord | undefined {
    return this.recordOf(db.get_from_logic_task_db(taskId)?.seriesId ?? '');
  }

  static getAllTaskIds(): SeriesRecord[] {
    return Object.values(this.taskInfos);
  }

  static getSeriesIdsByCategory(category: TASK_CATEGORY): string[] {
    // Looks only at started series and compares the category literally, with no special case for
    // ALL.
    return Object.keys(this.taskInfos).filter((id) => db.get_from_series_task_db(id)?.category === category);
  }

  static unlockSeriesTask(seriesId: string): void {
    const startId = this.getSeriesStartId(seriesId);
    this.unlockNewTaskId(startId);
    // Tracks the new series only if no unfinished one is being tracked.
    this.tryTrackSeries(seriesId);
  }

  // ---- announcements ----

  static addNewTaskId(taskId: string): void {
    this.newTaskIds.push(taskId);
  }

  static getNewTaskId(): string | undefined {
    return this.newTaskIds[0];
  }

  static setNewTaskShowed(): void {
    this.newTaskIds.shift();
    this.saveRecord();
  }

  static addNewTaskIdsInPanel(taskId: string): void {
    this.newTaskIdsInPanel.push(taskId);
  }

  static getNewTaskIdInPanel(): string[] {
    return this.newTaskIdsInPanel;
  }

  static setNewTaskInPanelShowed(taskId: string): void {
    const index = this.newTaskIdsInPanel.indexOf(taskId);
    // Removes one occurrence, so an id that was added twice stays in the list once.
    if (index >= 0) this.newTaskIdsInPanel.splice(index, 1);
    this.saveRecord();
  }

  // ---- tracking ----

  static trackTask(taskId: string): boolean {
    const task = db.get_from_logic_task_db(taskId);
    if (!task) return false;
    this.trackSeriesId = task.seriesId;
    this.saveRecord();
    return true;
  }

  static tryTrackSeries(seriesId: string): void {
    const startId = this.getSeriesStartId(seriesId);
    if (startId && this.getTrackSeriesId() === null) this.trackTask(startId);
  }

  static untrackTask(): boolean {
    this.trackSeriesId = null;
    this.saveRecord();
    return true;
  }

  static isTracking(taskId: string): boolean {
    // An unknown task gives undefined, which differs from null, so it does not count as tracked
    // while nothing is.
    return db.get_from_logic_task_db(taskId)?.seriesId === this.trackSeriesId;
  }

  static getTrackSeriesId(): string | null {
    // Reading also clears a finished series, which lets tryTrackSeries move on to the next one.
    // The change is not saved here.
    if (this.isSerialTaskFinished(this.trackSeriesId)) this.trackSeriesId = null;
    return this.trackSeriesId;
  }

  // ---- for developers ----

  static _setCurTaskFinished(): void {
    this.setTrackedStates(E_BASE_TASK_STATE.Finished);
  }

  static _setCurTaskExecuting(): void {
    this.setTrackedStates(E_BASE_TASK_STATE.Executing);
  }

  static override _runInspection(): boolean {
    const problems = storyProblems();
    for (const problem of problems) console.error(problem);
    return problems.length === 0;
  }

  private static setTrackedStates(state: E_BASE_TASK_STATE): void {
    // Covers the whole list, including claimed tasks that are still in it.
    for (const taskId of this.getSeriesExecutingTaskIds(this.getTrackSeriesId() ?? ''))
      setState(taskId, state);
  }

  private static recordOf(seriesId: string): SeriesRecord | undefined {
    // The own-property check keeps an id such as 'constructor' from finding something inherited
    // from Object.
    return Object.hasOwn(this.taskInfos, seriesId) ? this.taskInfos[seriesId] : undefined;
  }
}

function baseTaskOf(taskId: string): string {
  return db.get_from_logic_task_db(taskId)?.finishBaseTaskId ?? '';
}

function setState(taskId: string, state: E_BASE_TASK_STATE): void {
  const baseTaskId = baseTaskOf(taskId);
  if (baseTaskId) mgrBaseTask.setLocalState(baseTaskId, state);
}
