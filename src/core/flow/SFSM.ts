type StateFunctions = { inFun: () => void; exeFun: (dt: number) => void; outFun: () => void };

/**
 * Drives everything that moves in a battle. A requested switch takes effect in the next update,
 * and a state is never entered twice in a row. Replays rely on these rules.
 */
export class SFSM {
  curState = -1;
  nextState = -1;
  lastState = -1;
  readonly stateMaps = new Map<number, StateFunctions>();
  /** The functions of the current state, so that an update need not look them up. */
  private current: StateFunctions | undefined;

  rgState(
    id: number,
    enter: () => void,
    execute: (dt: number) => void,
    leave: () => void,
    owner: unknown,
  ): void {
    if (this.stateMaps.has(id)) console.error('注册的重复的状态id', id);
    this.stateMaps.set(id, {
      inFun: () => enter.call(owner),
      exeFun: (dt) => execute.call(owner, dt),
      outFun: () => leave.call(owner),
    });
  }

  setNextState(id: number): void {
    this.nextState = id;
  }

  update(dt: number): void {
    const { curState, nextState } = this;
    if (nextState === curState) {
      this.current?.exeFun(dt);
      return;
    }
    this.current?.outFun();
    // An unregistered request stays open: the current state's leave function runs again each update.
    const next = this.stateMaps.get(nextState);
    if (!next) return;
    this.lastState = curState;
    this.curState = nextState;
    this.current = next;
    next.inFun();
    next.exeFun(dt);
  }

  getCurState(): number {
    return this.curState;
  }

  getNextState(): number {
    return this.nextState;
  }

  getLastState(): number {
    return this.lastState;
  }

  reset(): void {
    this.curState = this.nextState = this.lastState = -1;
    this.current = undefined;
  }
}
