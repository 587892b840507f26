/**
 * Runs a state machine whose states may have enter, execute and leave functions, given directly or
 * as method names of a container object. States are registered by number; a switch is then
 * requested at once or after a delay, and `update` carries it out: leave the old state, enter the
 * new one, execute it. An open request waits in `_nextStateID`, where null means that there is
 * none.
 */
type Fn = (...args: any[]) => void;
/** A function, or the name of a method of the container. */
type StateFunction = Fn | string | null;
type State = { enter: Fn | null; execute: Fn | null; leave: Fn | null };

const enterNameCache = new Map<string, string>();
const executeNameCache = new Map<string, string>();
const leaveNameCache = new Map<string, string>();

/**
 * For the prefix `onEnter`, `idle` gives `onEnterIdle`: only the first letter changes. Each prefix
 * needs its own cache, as the key is the state name alone.
 */
function methodName(cache: Map<string, string>, prefix: string, stateName: string): string {
  let name = cache.get(stateName);
  if (name === undefined) {
    name = prefix + stateName.charAt(0).toUpperCase() + stateName.slice(1);
    cache.set(stateName, name);
  }
  return name;
}

/** Drives guides and channel slots: a switch asked for while entering a state happens in the same update. */
export class FSMObject {
  bDebugLog = false;
  private _currentStateID = -1;
  private _nextStateID: number | null = -1;
  /**
   * State -1 starts out without functions, so updates before the first request call nothing.
   */
  private _states: Map<number, State | null> | null = new Map([
    [-1, { enter: null, execute: null, leave: null }],
  ]);
  private readonly _containerObj: Record<string, unknown>;
  private _delaySwitchRemainTime: number | null = null;
  private _delaySwitchStateID: number | null = null;

  constructor(container?: object) {
    this._containerObj = (container ?? this) as Record<string, unknown>;
  }

  registerState(
    id: number,
    enter: StateFunction = null,
    execute: StateFunction = null,
    leave: StateFunction = null,
  ): void {
    if (!this._states) return;
    if (this._states.get(id)) console.warn('警告] FSMObject.registerState state override!', id);
    this._states.set(id, {
      enter: this.resolve(enter),
      execute: this.resolve(execute),
      leave: this.resolve(leave),
    });
  }

  /** Registers the methods `onEnterName`, `onExecuteName` and `onLeaveName` that the container has. */
  registerStateByName(id: number, name: string): void {
    this.registerState(
      id,
      methodName(enterNameCache, 'onEnter', name),
      methodName(executeNameCache, 'onExecute', name),
      methodName(leaveNameCache, 'onLeave', name),
    );
  }

  removeState(id: number): void {
    // The entry becomes null instead of being deleted; a current state that is removed stays
    // current but runs nothing more, not even its leave function.
    this._states?.set(id, null);
  }

  update(dt: number): void {
    for (;;) {
      if (!this._states) return;
      if (this._delaySwitchRemainTime !== null) {
        // With a delay of 0.5 and steps of 0.2, about 0.3 and then 0.1 remain, and the third
        // update switches.
        this._delaySwitchRemainTime -= dt;
        if (this._delaySwitchRemainTime <= 0) this.setNextState(this._delaySwitchStateID!);
      }
      if (this._nextStateID === null) break;
      this._states.get(this._currentStateID)?.leave?.();
      this._currentStateID = this._nextStateID;
      // Cleared before enter runs, so that a request made there survives and the loop goes round
      // again. One made by the leave function replaces the target, which is read after it.
      this._nextStateID = null;
      this._states?.get(this._currentStateID)?.enter?.();
      if (this._nextStateID === null) break;
    }
    this._states?.get(this._currentStateID)?.execute?.(dt);
  }

  setNextState(id: number): void {
    if (this.bDebugLog) console.log('FSMObject.setNextState,stateID=', id);
    this._nextStateID = id;
    this.cancelDelaySwitchState();
  }

  setNextStateImmediate(id: number): void {
    if (this.bDebugLog) console.log('FSMObject.setNextStateImmediate,stateID=', id);
    this._nextStateID = id;
    this.cancelDelaySwitchState();
    this.update(0);
  }

  /** The delay is in the unit of the times given to `update`. */
  delaySwitchState(delay: number, id: number): void {
    this._delaySwitchRemainTime = delay;
    this._delaySwitchStateID = id;
  }

  cancelDelaySwitchState(): void {
    this._delaySwitchRemainTime = null;
    this._delaySwitchStateID = null;
  }

  getState(): number {
    return this._currentStateID;
  }

  getNextState(): number | null {
    return this._nextStateID;
  }

  destroy(): void {
    this._states = null;
  }

  /**
   * Names are looked up once, at registration, so a method replaced on the container later is not
   * noticed. A missing one gives null, which `update` skips.
   */
  private resolve(fn: StateFunction): Fn | null {
    const found = typeof fn === 'string' ? this._containerObj[fn] : fn;
    return typeof found === 'function' ? (found.bind(this._containerObj) as Fn) : null;
  }
}
