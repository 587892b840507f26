/**
 * Prints every speed figure with its bound, one a line, and marks those beyond it. Machines are noisy, so it
 * stops nothing. Each program of tests/bench runs alone, with room for a collection only when it asks.
 */
import { spawnSync } from 'node:child_process';
import { readdirSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { buildGame, buildNodeProgram } from './build.mjs';

const folder = fileURLToPath(new URL('../tests/bench/', import.meta.url));
const wanted = process.argv.slice(2);

for (const file of readdirSync(folder)
  .filter((name) => name.endsWith('.bench.ts'))
  .sort()) {
  const name = file.slice(0, -'.bench.ts'.length);
  if (wanted.length && !wanted.includes(name)) continue;
  // The drawing bench plays the built game.
  if (name === 'drawing') await buildGame();
  const program = await buildNodeProgram(`bench-${name}`, `tests/bench/${file}`);
  const script = `
    const { figures } = await import(${JSON.stringify(program)});
    for (const { name, value, unit, bound, atLeast } of await figures()) {
      const beyond = bound !== undefined && (atLeast ? value < bound : value > bound);
      const limit = bound === undefined ? '' : \` (\${atLeast ? 'at least' : 'at most'} \${bound})\`;
      process.stdout.write(\`\${beyond ? '✗ ' : '  '}\${name}: \${+value.toPrecision(4)} \${unit}\${limit}\\n\`);
    }
    process.exit(0);`;
  const flags = ['--expose-gc', '--max-semi-space-size=128', '--input-type=module', '-e', script];
  const { status } = spawnSync(process.execPath, flags, { stdio: 'inherit' });
  if (status) process.exitCode = 1;
}
