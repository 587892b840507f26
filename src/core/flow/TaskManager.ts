/*
 * Runs an ordered list of steps, such as loading assets, and reports progress and the end. The add
 * methods wrap each piece of work in a `TaskBase`; `start` then begins a timer whose ticks walk
 * the list and start what may run. A task that ends calls back into the manager, which adjusts its
 * counts and may walk the list again at once. The walk that finds every task completed stops the
 * timer and calls the completion function. Outside the running state, walks and late ends do
 * nothing.
 */
import { type MemberOf, numbers } from '../../config/enumerations';
import type { AssetKind } from '../../platform/engine/assets';
import { time } from '../helpers/clock';
import { links } from '../links';
import { TaskBase } from './TaskBase';
import { Timer, type TimerNode } from './Timer';

/**
 * A list starts only from pending, and nothing leads back there, so it runs once.
 */
export const TaskManagerState = numbers({ pending: 0, running: 1, completed: 2, destroyed: 3 });
export type TaskManagerState = MemberOf<typeof TaskManagerState>;

/** Answers once, with an error or the asset; a preload answers without the asset. */
export type ResourceLoader = (
  path: string,
  kind: AssetKind,
  answer: (error: unknown, asset?: any) => void,
) => void;
export type LoadedCallback = (asset: any) => void;

/** The node that a list can be bound to: its end ends the list. */
export interface TaskNode extends TimerNode {
  once(event: string, listener: () => void): unknown;
}

/**
 * Both the timer's interval and the time after a tick in which an ending task may start the next
 * ones directly.
 */
const TICK_S = 1 / 60;

/**
 * An ordered list of steps. A step runs alone, after all before it, unless it is marked to run beside
 * its neighbours; those start together.
 */
export class TaskManager {
  /** Most tasks running at once. */
  static readonly MAX_TASK_COUNT = 10;

  /**
   * Tasks are only appended and stay after they end, so an index keeps its meaning; null once
   * destroyed.
   */
  private tasks: TaskBase[] | null = [];
  private timer: Timer | null = null;
  private state: TaskManagerState = TaskManagerState.pending;
  private _completedTaskCount = 0;
  private _runningTaskCount = 0;
  private loadBeginTime = 0;
  private frameBeginTime = 0;
  private fOnProgressCallback: ((finished: number, total: number) => void) | null = null;
  private fOnCompltedCallback: ((elapsedS: number) => void) | null = null;
  private defaultResourceLoadFun: ResourceLoader | null = null;

  constructor(
    private readonly _name = '',
    private readonly bLog = false,
  ) {}

  get taskCount(): number {
    return this.tasks?.length ?? 0;
  }

  get completedTaskCount(): number {
    return this._completedTaskCount;
  }

  get name(): string {
    return this._name;
  }

  getTaskName(index: number): string {
    return this.tasks?.[index]?.name ?? '';
  }

  isPending(): boolean {
    return this.state === TaskManagerState.pending;
  }

  isRunning(): boolean {
    return this.state === TaskManagerState.running;
  }

  isCompleted(): boolean {
    return this.state === TaskManagerState.completed;
  }

  isDestroyed(): boolean {
    return this.state === TaskManagerState.destroyed;
  }

  getStateName(): string {
    return TaskManagerState[this.state];
  }

  /**
   * Work may also be added while the list runs, and a later walk finds it. The default name counts
   * from 1: the first task is `TaskCallback[1]`.
   */
  addCall(
    call: ((done: () => void, task: TaskBase) => void) | null | undefined,
    name = '',
    beside = false,
  ): void {
    if (!this.canAdd('addCall')) return;
    this.add(new TaskBase(call, name || `TaskCallback[${this.taskCount + 1}]`), beside);
  }

  addResource(
    path: string,
    kind: AssetKind,
    name = '',
    beside = false,
    loader?: ResourceLoader | null,
    loaded?: LoadedCallback | null,
  ): void {
    if (!path || !this.canAdd('addResource')) return;
    // The loader is chosen when the task is added, not when it runs: the one given here, then the
    // list's default, then the engine's.
    const load = loader ?? this.defaultResourceLoadFun ?? links.engine.loadResource;
    this.addLoad('TaskLoadResource load', path, name, beside, (answer) => load(path, kind, answer), loaded);
  }

  addPreResource(
    path: string,
    kind: AssetKind,
    name = '',
    beside = false,
    loader?: ResourceLoader | null,
  ): void {
    // Unlike the other add methods, this one is refused once the list has started.
    if (!path || !this.canAdd('addResource', false)) return;
    const load = loader ?? this.defaultResourceLoadFun ?? links.engine.preloadResource;
    this.addLoad('TaskPreLoadResource load', path, name, beside, (answer) => load(path, kind, answer));
  }

  addPrefab(path: string, beside = true): void {
    this.addResource(path, 'prefab', '', beside);
  }

  addSprite(path: string, beside = true, loaded?: LoadedCallback): void {
    // An empty path must be caught here: with the suffix added it would pass the check in
    // `addResource`. `icons/a` becomes `icons/a/spriteFrame`.
    if (!path) return;
    const framePath = path.endsWith('/spriteFrame') ? path : `${path}/spriteFrame`;
    this.addResource(framePath, 'spriteFrame', '', beside, null, loaded);
  }

  addSpine(path: string, beside = true, loaded?: LoadedCallback): void {
    this.addResource(path, 'skeleton', '', beside, null, loaded);
  }

  addJson(path: string, beside = true, loaded?: LoadedCallback): void {
    this.addResource(path, 'json', '', beside, null, loaded);
  }

  /** Loads a UI package and those it depends on. */
  addFguiPapckage(packageName: string, name = '', beside = false): void {
    if (!this.canAdd('addFguiPapckage')) return;
    this.addLoad('TaskLoadFguiPackage loadPackage', packageName, name, beside, (answer) =>
      links.engine.loadUIPackage('fgui', packageName, answer),
    );
  }

  delayTime(delayS: number, node?: TimerNode | null, name = '', beside = false): void {
    // The delay counts from the moment the task runs, not from when it is added.
    this.addCall((done) => void Timer.callLater(delayS, done, node), name, beside);
  }

  /** For the resource tasks that are added from now on. */
  setResourceLoadFun(loader: ResourceLoader | null): void {
    this.defaultResourceLoadFun = loader;
  }

  setProgressCallback(callback: ((finished: number, total: number) => void) | null): void {
    this.fOnProgressCallback = callback;
  }

  setCompletedCallback(callback: ((elapsedS: number) => void) | null): void {
    if (this.fOnCompltedCallback) {
      console.warn(
        `TaskManager.setCompletedCallback 完成回调已存在，重新设置会覆盖之前的回调方法! name=[${this._name}]`,
      );
    }
    this.fOnCompltedCallback = callback;
  }

  /** @param node destroys the list when it is destroyed itself */
  start(completed?: ((elapsedS: number) => void) | null, node?: TaskNode | null): void {
    if (!this.isPending()) {
      console.log(
        `TaskManager.loadAll 当前状态不是pending，无法重复加载！name=[${this._name}], state=[${this.state}]`,
      );
      return;
    }
    if (completed) this.setCompletedCallback(completed);
    if (node?.isValid) node.once('node-destroyed', () => this.destroy());
    this.log(`开始全部任务，任务数：${this.taskCount}`);

    this.state = TaskManagerState.running;
    this._completedTaskCount = this._runningTaskCount = 0;
    this.loadBeginTime = time();
    this.timer = new Timer(TICK_S, Number.POSITIVE_INFINITY, () => this.tick()).start(true);
    // The first walk happens inside `start`, so an empty list ends before it returns. The timer
    // must be set by then, or `stopTimer` would find nothing to stop.
    this.tick();
  }

  /** Ends the list as completed. What still runs is not cancelled; its end no longer counts. */
  stop(): void {
    this.stopTimer();
    this.state = TaskManagerState.completed;
    const elapsedS = time() - this.loadBeginTime;
    this.log(` 停止所有任务，用时${Math.trunc(elapsedS * 1000)}ms。`);
    // Cleared before the call, so that a completion function which calls `stop` again is not run a
    // second time.
    const completed = this.fOnCompltedCallback;
    this.fOnCompltedCallback = null;
    completed?.(elapsedS);
  }

  /** Ends the list without calling its completion function. */
  destroy(): void {
    if (this.isDestroyed()) return;
    this.state = TaskManagerState.destroyed;
    this.tasks = null;
    this.stopTimer();
  }

  private canAdd(operation: string, whileRunning = true): boolean {
    if (this.isPending() || (whileRunning && this.isRunning())) return true;
    console.warn(`TaskManagerState.${operation} 只有pending状态可添加任务，当前状态：${this.getStateName()}`);
    return false;
  }

  /** A failed load is logged and counts as done, so that it never blocks the list. */
  private addLoad(
    label: string,
    path: string,
    name: string,
    beside: boolean,
    load: (answer: (error: unknown, asset?: any) => void) => void,
    loaded?: LoadedCallback | null,
  ): void {
    const work = (done: () => void) =>
      load((error, asset) => {
        if (error) console.error(`${label} has some error:`, error);
        // Called before `loaded`, so the next tasks, and even the list's completion function, can
        // run before that callback does.
        done();
        loaded?.(error ? undefined : asset);
      });
    this.add(new TaskBase(work, name || `TaskFguiPackage[${this.taskCount + 1}-${path}]`), beside);
  }

  private add(task: TaskBase, beside: boolean): void {
    task.setCompletedCallback((_, elapsedS) => this.onTaskCompleted(task, elapsedS));
    task.index = this.taskCount;
    if (beside) task.enableMultithreading();
    this.tasks!.push(task);
  }

  private tick(): void {
    this.frameBeginTime = time();
    this.tryRunTasks();
  }

  /**
   * Walks from the front, starts each pending task that may run and returns at the first that may
   * not, so order is kept. Take A, b, c, d, E, with only A and E unmarked: the first walk starts A
   * and returns at b; after A has ended, the next starts b, c and d and returns at E, as three are
   * running.
   */
  private tryRunTasks(): void {
    if (!this.isRunning()) return;
    if (this._completedTaskCount >= this.taskCount) {
      this.stop();
      return;
    }
    let barrier = false;
    // A task that ends inside its own run walks the list anew, and may stop or destroy it.
    for (let i = 0; this.isRunning() && i < this.taskCount; i++) {
      const task = this.tasks![i];
      if (task.isPending()) {
        // A barrier needs a running count of 0. The walk has passed every task before it, so none
        // of those is still pending, and 0 means that they have ended.
        const blocked = task.bMultithreading ? barrier : this._runningTaskCount > 0;
        if (blocked || this._runningTaskCount >= TaskManager.MAX_TASK_COUNT) return;
        // Counted before `run`, because a task may end inside it and lower the count again.
        this._runningTaskCount++;
        this.log(` 任务[${i + 1}-${task.name}]开始执行。`);
        task.run();
        // Set even if the barrier ended inside `run`: marked tasks after it then start from the
        // walk that its end began, or at a later tick.
        barrier ||= !task.bMultithreading;
      } else if (task.isRunning() && !task.bMultithreading) barrier = true;
    }
  }

  private onTaskCompleted(task: TaskBase, elapsedS: number): void {
    if (!this.isRunning()) return;
    this._completedTaskCount++;
    this._runningTaskCount--;
    this.fOnProgressCallback?.(this._completedTaskCount, this.taskCount);
    this.log(` 任务[${task.index + 1}-${task.name}]执行完毕，耗时${Math.trunc(elapsedS * 1000)}ms`);
    // Quick tasks chain without waiting for a tick each, but not without limit: with synchronous
    // steps of 5 ms, the ends at 5, 10 and 15 ms start the next step directly, and the end at 20
    // ms leaves it to the next tick.
    if (time() - this.frameBeginTime < TICK_S) this.tryRunTasks();
  }

  private stopTimer(): void {
    this.timer?.stop();
    this.timer = null;
  }

  private log(text: string): void {
    if (this.bLog) console.log(`TaskManager[${this._name}]${text}`);
  }
}
