/*
 * Pins down how two state machines differ when a state is requested. `SFSM` takes numbered states
 * with callbacks and ignores a request for the state it is in, while `FSMObject` finds methods by
 * name and enters the same state again. Both act on requests during `update`, and the tests read
 * the order of the calls from a log that is emptied between steps.
 */
import { expect, test, vi } from 'vitest';
import { FSMObject } from './FSMObject';
import { SFSM } from './SFSM';

function battleMachine() {
  const calls: string[] = [];
  const machine = new SFSM();
  ['A', 'B'].forEach((name, id) => {
    // Only the execute callback is handed a time step, so "exeA2" carries the 2 of `update(2)`,
    // while "inA" and "outA" end without a number.
    const log = (what: string) => (dt?: number) => calls.push(what + name + (dt ?? ''));
    machine.rgState(id, log('in'), log('exe'), log('out'), null);
  });
  // Several requests may precede the one update, which shows that the last one wins.
  const step = (...requests: number[]) => {
    calls.length = 0;
    for (const id of requests) machine.setNextState(id);
    machine.update(2);
    return calls.join(' ');
  };
  return { machine, step };
}

test('a battle machine switches in the next update and never enters a state twice in a row', () => {
  const { machine, step } = battleMachine();
  expect(step()).toBe('');
  expect(step(0)).toBe('inA exeA2');
  // The request for 1 is overwritten by 0, the current state, so A runs on without leaving or
  // entering.
  expect(step(1, 0)).toBe('exeA2');
  // No state 7 is registered: A is left again in each update and the current state stays 0, until
  // a request for a known state gets through.
  expect(step(7)).toBe('outA');
  expect(step()).toBe('outA');
  expect(machine.getCurState()).toBe(0);
  expect(step(1)).toBe('outA inB exeB2');
  expect([machine.getLastState(), machine.getNextState()]).toEqual([0, 1]);
  machine.reset();
  expect(step()).toBe('');
});

class Guide extends FSMObject {
  calls: string[] = [];
  onEnterWait() {
    this.calls.push('enterWait');
    // Requested while state 1 is being entered: the same update leaves 1 before its execute
    // function runs, then enters and executes 2.
    this.setNextState(2);
  }
  onExecuteWait() {
    this.calls.push('executeWait');
  }
  onLeaveWait() {
    this.calls.push('leaveWait');
  }
  onEnterRun() {
    this.calls.push('enterRun');
  }
  onExecuteRun(dt: number) {
    this.calls.push(`executeRun${dt}`);
  }
}

test('a guide machine carries out requests of an enter function at once', () => {
  const guide = new Guide();
  guide.registerStateByName(1, 'wait');
  guide.registerStateByName(2, 'run');
  guide.registerState(3, 'noSuchMethod', () => guide.calls.push('three'));
  // The next state is -1 before the first update and null once an update has found nothing to do.
  expect(guide.getNextState()).toBe(-1);
  guide.update(1);
  expect(guide.getNextState()).toBeNull();

  guide.setNextState(1);
  guide.update(1);
  expect(guide.calls.splice(0)).toEqual(['enterWait', 'leaveWait', 'enterRun', 'executeRun1']);
  guide.setNextState(2);
  guide.update(1);
  // State 2 is entered a second time. No leave call is logged, as the class has no `onLeaveRun`.
  expect(guide.calls.splice(0)).toEqual(['enterRun', 'executeRun1']);

  guide.delaySwitchState(1, 3);
  // The delay of 1 s is used up by the third step: 0.4 and 0.8 fall short, 1.2 reaches it.
  for (let i = 0; i < 3; i++) guide.update(0.4);
  expect(guide.calls.splice(0)).toEqual(['executeRun0.4', 'executeRun0.4', 'three']);
  guide.delaySwitchState(1, 1);
  guide.setNextStateImmediate(9);
  guide.update(2);
  // The immediate switch drops the delayed one to state 1, although 2 s pass. State 9 has no
  // functions, so nothing is logged.
  expect([guide.getState(), guide.calls.length]).toEqual([9, 0]);

  guide.setNextState(2);
  guide.destroy();
  guide.update(1);
  expect(guide.calls).toEqual([]);
});

test('registering a state again reports it and replaces it', () => {
  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const { machine, step } = battleMachine();
  const nothing = () => {};
  machine.rgState(0, nothing, nothing, nothing, null);
  // The empty functions have replaced those of A, so entering and executing state 0 logs nothing.
  expect(step(0)).toBe('');
  const guide = new FSMObject();
  guide.registerState(1);
  guide.registerState(1);
  expect(error).toHaveBeenCalledWith('注册的重复的状态id', 0);
  expect(warn).toHaveBeenCalledWith('警告] FSMObject.registerState state override!', 1);
});
