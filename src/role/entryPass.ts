import type { BatchData } from '../battle/runtime/PlayerSnapShot';
import { db } from '../config/db';
import type { Row } from '../config/tables';
import { PET_CONVERSIONS } from '../pets/petConversions';
import type { Attributes } from './attributeSums';

export type EntryFunc = (batch: BatchData, entry: Row<'entry'>) => void;

/** What the entries do that change the summed attributes, by their logic. */
export const entryFuncs = new Map<string, EntryFunc>(
  Object.entries(PET_CONVERSIONS).map(([logicId, convert]) => [
    logicId,
    ({ baseData }, { params }) =>
      convert(baseData as Attributes, Number(params[0]) || 0, Number(params[1]) || 0),
  ]),
);

/** In the order of the batch's entries; each sees what those before it have done. */
export function runEntryPass(batch: BatchData): void {
  for (const entryId of batch.entryIds) {
    const entry = db.get_from_entry(entryId, true);
    if (entry) entryFuncs.get(entry.logic)?.(batch, entry);
  }
}
