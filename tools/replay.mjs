/** Fights the sample stages live, logic-only and through the verifier, and names the first difference. */
import { buildNodeProgram } from './build.mjs';

const { replay } = await import(await buildNodeProgram('replay', 'tests/replay/main.ts'));
const faults = replay();
process.stdout.write(faults ? `${faults} forms differ\n` : 'One result in every form\n');
process.exit(faults ? 1 : 0);
