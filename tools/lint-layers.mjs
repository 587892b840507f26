/** Holds the borders that the code keeps, in src/ or in the folder that is named. The rules are in tools/lint/. */
import { fileURLToPath } from 'node:url';
import { borderFaults } from './lint/border.mjs';
import { clockFaults } from './lint/clock.mjs';
import { importFaults } from './lint/imports.mjs';
import { linkFaults } from './lint/links.mjs';
import { readModules } from './lint/modules.mjs';
import { reserveFaults } from './lint/reserve.mjs';

const modules = readModules(process.argv[2] ?? fileURLToPath(new URL('../src', import.meta.url)));
const rules = [importFaults, borderFaults, linkFaults, clockFaults, reserveFaults];
const faults = rules.flatMap((rule) => [...rule(modules)]);
if (faults.length) {
  console.error(faults.join('\n'));
  process.exitCode = 1;
} else {
  console.log(`${modules.size} modules keep the borders`);
}
