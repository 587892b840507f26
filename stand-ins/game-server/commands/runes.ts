/*
 * Extracts runes, puts their categories into resonance and passes merging on to the rune bench.
 * Extraction and resonance each begin with a check whose failure is declined with its own code,
 * before anything is spent or moved. A category that starts to resonate leaves the cores, the
 * counterpart of setting a rune in a core.
 */
import { ERROR_CODE } from '../../../src/config/ERROR_CODE';
import { ONE_KEY_MERGE_LIMIT } from '../../../src/merging/MergeFamily';
import { SERVER_ERROR_CODE } from '../../../src/net/SERVER_ERROR_CODE';
import {
  checkExtraction,
  checkResonance,
  extractionCosts,
  RESONANCE_HOLES,
  resonanceEntryIds,
} from '../../../src/runes/resonance';
import type { Commands, SnapshotShare } from '../Commands';
import { flag, rowOf, text, whole } from '../params';
import { coreRunesOf, endResonances, runeBenchOf, takeOutOfCores } from '../runeCores';

/** The role's own batch leaves the resonances out: they join it only for a battle. */
export const resonanceSnapshot: SnapshotShare = ({ role }, { roleBatchData }) => {
  roleBatchData.entryIds.push(...resonanceEntryIds(role));
};

export const runeCommands: Commands = {
  extract_rune(call, param) {
    const { id, category, quality } = rowOf('rune_db', text(param.runeId));
    const code = checkExtraction(call.role, id);
    if (code !== ERROR_CODE.SUCCESS) return call.decline(code);
    // The rune itself is part of the price, together with its extraction costs.
    call.spend([[id, 1], ...extractionCosts(id)]);
    const { extractionRuneIds } = call.record('mgrRuneExtraction', { extractionRuneIds: {} });
    // One quality is kept for each category, so a later extraction overwrites the earlier one.
    extractionRuneIds[category] = quality;
    return { code, extractionRuneIds };
  },
  rune_equip(call, param) {
    const category = text(param.category);
    const idx = whole(param.idx, 0, RESONANCE_HOLES.length - 1);
    const code = checkResonance(call.role, { category, idx, bUninstallOther: flag(param.bUninstallOther) });
    if (code !== ERROR_CODE.SUCCESS) return call.decline(code);
    // Besides emptying the cores of this category, the call tells whether the client has to sync
    // the role.
    const bNeedSyncRole = takeOutOfCores(call, (rune) => rune.category === category);
    const record = call.record('mgrRuneExtraction', { usingRuneCategorys: [] });
    // Builds an entry for each hole, with null where nothing resonates. With an empty record and
    // idx 1, hole 0 becomes null and hole 1 the category.
    const usingRuneCategorys = RESONANCE_HOLES.map((i) =>
      i === idx ? category : (record.usingRuneCategorys[i] ?? null),
    );
    record.usingRuneCategorys = usingRuneCategorys;
    return { code, usingRuneCategorys, bNeedSyncRole, core2runeIds: coreRunesOf(call) };
  },
  rune_uninstall(call, param) {
    const category = text(param.category);
    return endResonances(call, (rune) => rune.category === category);
  },

  // The bench commands return the bench's own answer unchanged.
  rune_add_merge_material: (call, { runeId, idx }) => runeBenchOf(call).add(runeId, idx),
  rune_remove_merge_material: (call, { idx }) => runeBenchOf(call).remove(idx),
  rune_merge: (call) => runeBenchOf(call).merge(),
  rune_one_key_add_merge_rune: (call) => runeBenchOf(call).fill(),
  rune_one_key_merge: (call) => runeBenchOf(call).mergeAll(ONE_KEY_MERGE_LIMIT),
  rune_convert: (call, { runeId }) =>
    runeBenchOf(call).reshape(runeId, SERVER_ERROR_CODE.RUNE_LEVEL_NOT_ENOUGH),
};
