import { _ActorClassRegister } from '../battle/registry/_ActorClassRegister';
import { type BattleFiles, prepareBattles } from '../battle/runtime/prepareBattles';
import { QuickBattleSimulator } from '../battle/runtime/QuickBattleSimulator';
import { _AutoExportDb_init } from '../config/db';
import { readTables, type TableDocument } from '../config/tableStore';
import type { EngineLink } from '../core/EngineLink';
import { links } from '../core/links';

export { onBattleVerify_Test } from '../battle/runtime/onBattleVerify_Test';

/** A run without a screen has nothing to load or to copy. */
const noEngine: EngineLink = {
  B_CLIENT: false,
  DEBUG: false,
  DEV: false,
  EDITOR: false,
  BUILD: true,
  ccInstantiate: (original) => original,
  ccIsValid: (value) => (value as { isValid?: unknown } | null | undefined)?.isValid === true,
  loadResource: (path, _kind, answer) => answer(new Error(`The verifier loads no resources: ${path}`)),
  preloadResource: (_path, _kind, answer) => answer(null),
  loadUIPackage: (_folder, _name, answer) => answer(null),
};

/**
 * Once, before the first battle. `loadJson` must answer inside the call: the answer of a verification
 * step is final when the step returns.
 */
export function prepareVerifier(files: BattleFiles & { tables: TableDocument }): void {
  links.engine = noEngine;
  readTables(files.tables);
  _AutoExportDb_init();
  _ActorClassRegister.init();
  prepareBattles(files);
}

/** Drops the battles whose end never came; call it now and then. Answers how many there were. */
export function dropIdleBattles(): number {
  return QuickBattleSimulator.clearTimeoutSimulations();
}
