import { setFlagsFromString } from 'node:v8';

export const collect = (globalThis as { gc?: () => void }).gc ?? (() => {});
const NO_COMPILERS = ['--no-opt', '--no-sparkplug', '--no-maglev', '--no-lazy-feedback-allocation'];

/**
 * The runtime keeps its machine code and its notes on hot functions in the same heap, and adds to them for
 * thousands of battles. Without its compilers the heap grows only by what the game leaves behind.
 */
export function stopCompilers(): void {
  for (const flag of NO_COMPILERS) setFlagsFromString(flag);
}

/** In bytes, without garbage. */
export function heapUsed(): number {
  collect();
  collect();
  return process.memoryUsage().heapUsed;
}
