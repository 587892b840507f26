import { setFlagsFromString } from 'node:v8';
import type { Figure } from './Figure';
import { collect, fightStage, withSampleGame } from './sampleBattles';

/**
 * The runtime keeps its machine code and its notes on hot functions in the same heap, and adds to them for
 * thousands of battles. Without its compilers the heap grows only by what battles leave behind.
 */
const NO_COMPILERS = ['--no-opt', '--no-sparkplug', '--no-maglev', '--no-lazy-feedback-allocation'];

function heapUsed(): number {
  collect();
  collect();
  return process.memoryUsage().heapUsed;
}

export function figures(): Figure[] {
  for (const flag of NO_COMPILERS) setFlagsFromString(flag);
  return withSampleGame(() => {
    fightStage('first');
    const first = heapUsed();
    for (let i = 0; i < 100; i++) fightStage(`battle ${i}`);
    const value = (heapUsed() / first - 1) * 100;
    return [{ name: 'heap after a hundred battles more', value, unit: '%', bound: 1 }];
  });
}
