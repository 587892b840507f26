import { _ActorClassRegister } from '../battle/registry/_ActorClassRegister';
import { type BattleFiles, prepareBattles } from '../battle/runtime/prepareBattles';
import { QuickBattleSimulator } from '../battle/runtime/QuickBattleSimulator';
import type { RoomJson } from '../battle/runtime/RoomJson';
import { _AutoExportDb_init } from '../config/db';
import { readTables, type TableDocument } from '../config/tableStore';
import type { EngineLink } from '../core/EngineLink';
import { links } from '../core/links';

export { onBattleVerify_Test } from '../battle/runtime/onBattleVerify_Test';
export { QuickBattleSimulator };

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

/** Everything that battles are made of, as one document. */
export interface BattleDocument extends Omit<BattleFiles, 'mathData' | 'loadJson'> {
  tables: TableDocument;
  /** The number tables of `QVMath` as bytes. Engines differ in the last digits, so they come ready-made. */
  mathData: readonly number[];
  /** By path. */
  rooms: Readonly<Record<string, RoomJson>>;
}

/** Must be called once, before the first battle. */
export function prepareVerifier({ tables, mathData, rooms, ...files }: BattleDocument): void {
  links.engine = noEngine;
  readTables(tables);
  _AutoExportDb_init();
  _ActorClassRegister.init();
  prepareBattles({
    ...files,
    mathData: Uint8Array.from(mathData),
    loadJson: (path, answer) => answer(Object.hasOwn(rooms, path) ? rooms[path] : null),
  });
}

/** Drops the battles whose end never came; call it now and then. Answers how many there were. */
export function dropIdleBattles(): number {
  return QuickBattleSimulator.clearTimeoutSimulations();
}
