import { type MemberOf, numbers } from '../../config/enumerations';
import { time } from '../helpers/clock';

export const TaskState = numbers({ pending: 0, running: 1, completed: 2 });
export type TaskState = MemberOf<typeof TaskState>;

type Work = (done: () => void, task: TaskBase) => void;

/** One step of a task list. It ends when its work calls `done`, or throws. */
export class TaskBase {
  /** False: a barrier, which runs alone. True: runs beside its marked neighbours. */
  bMultithreading = false;
  state: TaskState = TaskState.pending;
  beginTime = 0;
  /** Place in the list. */
  index = 0;
  private fCompletedCallback: ((task: TaskBase, elapsedS: number) => void) | null = null;

  constructor(
    private readonly work: Work | null | undefined,
    readonly name = 'no name',
  ) {}

  enableMultithreading(): void {
    this.bMultithreading = true;
  }

  setCompletedCallback(callback: (task: TaskBase, elapsedS: number) => void): void {
    this.fCompletedCallback = callback;
  }

  run(): void {
    this.beginTime = time();
    this.state = TaskState.running;
    try {
      this.load();
    } catch (error) {
      console.error('TaskBase has error!', error);
      this.triggerCompleted();
    }
  }

  load(): void {
    if (this.work) this.work(() => this.triggerCompleted(), this);
    else this.triggerCompleted();
  }

  /** Counts once: work that calls done twice, or calls it and then throws, must not open the next barrier. */
  triggerCompleted(): void {
    if (this.isCompleted()) return;
    this.state = TaskState.completed;
    this.fCompletedCallback?.(this, time() - this.beginTime);
  }

  isPending(): boolean {
    return this.state === TaskState.pending;
  }

  isRunning(): boolean {
    return this.state === TaskState.running;
  }

  isCompleted(): boolean {
    return this.state === TaskState.completed;
  }

  getStateName(): string {
    return TaskState[this.state];
  }
}
