/*
 * Compares sending a message through MsgHandler with calling the same 100 functions directly. Both
 * go through the same timing loop, so the result is a ratio: 3 means that the bus takes three
 * times as long.
 */
import { MsgHandler } from '../../src/core/bus/MsgHandler';
import type { Figure } from './Figure';
import { milliseconds } from './milliseconds';

const LISTENERS = 100;
const MESSAGES = 50_000;

/** The game's listeners are all different functions: one shared by all would be inlined into the plain loop. */
function callerOf(index: number) {
  // The index is part of the source text, so each function has code of its own. It uses `this`, so
  // it has to be called on its caller object.
  const onMessage = new Function('amount', `this.heard += amount + ${index}`) as (amount: number) => void;
  return { bCallerValid: true, heard: 0, onMessage };
}

export async function figures(): Promise<Figure[]> {
  const callers = Array.from({ length: LISTENERS }, (_, index) => callerOf(index));
  for (const caller of callers) MsgHandler.registerListeners(caller, { BENCH: caller.onMessage });
  const time = (send: () => void) =>
    milliseconds(9, () => {
      for (let i = 0; i < MESSAGES; i++) send();
    });
  const plain = await time(() => {
    for (const caller of callers) caller.onMessage(1);
  });
  const bus = await time(() => MsgHandler.sendMsg('BENCH', 1));
  return [
    { name: 'a message to 100 listeners', value: bus / plain, unit: 'times 100 plain calls', bound: 3 },
  ];
}
