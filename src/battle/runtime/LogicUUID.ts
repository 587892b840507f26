import type { FrameEvents } from './QVMath';

/** The ids of one battle: actors, buffs, throws and headless nodes share the one sequence. */
export class LogicUUID {
  debugger: FrameEvents | null = null;
  private next = 1;

  getUUID(name = 'default'): number {
    const id = this.next++;
    this.debugger?.insertFrameEvent(`UUID:${id}|${name}`);
    return id;
  }

  reset(): void {
    this.next = 1;
  }
}
