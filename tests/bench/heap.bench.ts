/*
 * Compares the collected heap after one battle with that after a hundred more; growth from 50 MB
 * to 50.5 would give 1, the bound.
 */
import type { Figure } from './Figure';
import { heapUsed, stopCompilers } from './heapUsed';
import { fightStage, withSampleGame } from './sampleBattles';

export function figures(): Figure[] {
  stopCompilers();
  return withSampleGame(() => {
    fightStage('first');
    const first = heapUsed();
    for (let i = 0; i < 100; i++) fightStage(`battle ${i}`);
    const value = (heapUsed() / first - 1) * 100;
    return [{ name: 'heap after a hundred battles more', value, unit: '%', bound: 1 }];
  });
}
