import type { BatchData } from '../battle/runtime/PlayerSnapShot';
import { WillResetRecordManager } from '../core/managers/WillResetRecordManager';
import { type EntryFunc, entryFuncs, runEntryPass } from './entryPass';

/** The client's way to the entries that change the hero's summed attributes. Those of the pets are there from the start. */
export class mgrEntry extends WillResetRecordManager {
  static override readonly RECORD_KEY: string = 'mgrEntry';

  static registerEntryFunc(logicId: string, func: EntryFunc): void {
    entryFuncs.set(logicId, func);
  }

  static calcFinalAttributes(batch: BatchData): void {
    runEntryPass(batch);
  }
}
