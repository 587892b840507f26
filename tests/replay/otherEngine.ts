/** Built as one plain script for an engine that has nothing but the language. */
import type { PlayerCommandRecord } from '../../src/battle/runtime/controller/PlayerCommand';
import { type BattleDocument, prepareVerifier } from '../../src/entries/verifier';
import { type FightPlan, inArena } from './arena';
import { hashOf } from './firstDifference';
import { fightLogicOnly, recordBattles } from './rerun';

export interface FoughtFight {
  plan: FightPlan;
  commands: Record<string, PlayerCommandRecord[]>;
  leftAt: number;
}

export interface EngineInput {
  files: BattleDocument;
  fights: FoughtFight[];
}

/**
 * Neither is imported: `input` is written into the script ahead of the bundle, and `print` belongs
 * to the `jsc` shell.
 */
declare const input: EngineInput;
declare const print: (line: string) => void;

prepareVerifier(input.files);
recordBattles();
for (const { plan, commands, leftAt } of input.fights) {
  // Exactly one line for each fight, in the order of the input, because the caller pairs lines
  // with fights by index.
  print(hashOf(inArena(plan, (snapshot) => fightLogicOnly(snapshot, commands, leftAt)).lines));
}
