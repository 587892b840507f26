/**
 * Fights the sample stages and a round of random battles live, logic-only, through the verifier and on
 * JavaScriptCore, and names the first difference, exception, not-a-number or endless fight of each.
 *
 *   npm run replay -- --count 2000            more random fights
 *   npm run replay -- --only lightning,pets   with the entries of these files of content/entries alone
 *   npm run replay -- --from 17 --count 1 --plans   one of them again, with its build printed
 */
import { parseArgs } from 'node:util';
import { buildNodeProgram } from './build.mjs';

const text = { type: 'string' };
const { from, count, only, plans } = parseArgs({
  options: { from: text, count: text, only: text, plans: { type: 'boolean' } },
}).values;
const { replay } = await import(await buildNodeProgram('replay', 'tests/replay/main.ts'));
const faults = await replay({
  from: from && Number(from),
  count: count && Number(count),
  only: only?.split(','),
  bPlans: plans,
});
process.stdout.write(faults ? `${faults} faults\n` : 'One result in every form\n');
process.exit(faults ? 1 : 0);
