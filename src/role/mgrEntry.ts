import type { BatchData } from '../battle/runtime/PlayerSnapShot';
import { db } from '../config/db';
import type { Row } from '../config/tables';
import { WillResetRecordManager } from '../core/managers/WillResetRecordManager';
import { PET_CONVERSIONS } from '../pets/petConversions';
import type { Attributes } from './attributeSums';

type EntryFunc = (batch: BatchData, entry: Row<'entry'>) => void;

/** Applies the entries whose effect is a change of the hero's summed attributes. */
export class mgrEntry extends WillResetRecordManager {
  static override readonly RECORD_KEY: string = 'mgrEntry';

  private static readonly entryFuncs = new Map<string, EntryFunc>();

  /** Not at the load: managers that load earlier may ask for the sums. */
  static override onInit(): void {
    this.registerAllEntryFuncs();
  }

  static registerEntryFunc(logicId: string, func: EntryFunc): void {
    this.entryFuncs.set(logicId, func);
  }

  static registerAllEntryFuncs(): void {
    for (const [logicId, convert] of Object.entries(PET_CONVERSIONS)) {
      this.registerEntryFunc(logicId, ({ baseData }, { params }) =>
        convert(baseData as Attributes, Number(params[0]) || 0, Number(params[1]) || 0),
      );
    }
  }

  /** In the order of the batch's entries; each sees what those before it have done. */
  static calcFinalAttributes(batch: BatchData): void {
    for (const entryId of batch.entryIds) {
      const entry = db.get_from_entry(entryId, true);
      if (entry) this.entryFuncs.get(entry.logic)?.(batch, entry);
    }
  }
}
