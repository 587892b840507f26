/** Built as one plain script for an engine that has nothing but the language. */
import type { PlayerCommandRecord } from '../../src/battle/runtime/controller/PlayerCommand';
import { prepareVerifier } from '../../src/entries/verifier';
import { type FightPlan, inArena } from './arena';
import { hashOf } from './firstDifference';
import { fightLogicOnly, recordBattles } from './rerun';

export interface FoughtFight {
  plan: FightPlan;
  commands: Record<string, PlayerCommandRecord[]>;
  leftAt: number;
}

/** The files come made, as they do to a phone: the sine table must not be this engine's own. */
export interface EngineInput {
  files: Omit<Parameters<typeof prepareVerifier>[0], 'loadJson' | 'mathData'> & { mathData: number[] };
  fights: FoughtFight[];
}

declare const input: EngineInput;
declare const print: (line: string) => void;

prepareVerifier({ ...input.files, mathData: Uint8Array.from(input.files.mathData), loadJson() {} });
recordBattles();
for (const { plan, commands, leftAt } of input.fights) {
  print(hashOf(inArena(plan, (snapshot) => fightLogicOnly(snapshot, commands, leftAt)).lines));
}
