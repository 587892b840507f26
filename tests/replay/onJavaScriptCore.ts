/*
 * Bundles the logic-only battle into a single script, runs it in the `jsc` shell and returns one
 * hash for each fight, in the order given. Fights and battle data travel inside the script as a
 * literal, and the hashes come back as lines of its output.
 */
import { spawnSync } from 'node:child_process';
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { build, type Rolldown } from 'vite';
import { battleDocument } from '../../content/battle/battleDocument';
import type { EngineInput, FoughtFight } from './otherEngine';

/** What a page has and the bare engine lacks. */
const PRELUDE = `
  var console = { log() {}, info() {}, warn() {}, error() {} };
  var performance = { now: () => 0 };
  var clearTimeout = () => {};
  var structuredClone = (value) => JSON.parse(JSON.stringify(value));`;

/**
 * `spawnSync` does not throw when the program is absent but sets `error`; the exit code plays no
 * part.
 */
export const hasJavaScriptCore = (): boolean => !spawnSync('jsc', ['-e', '0']).error;

/** The hashes of the fights' records on the engine that half of all phones run. */
export async function hashesOnJavaScriptCore(fights: FoughtFight[]): Promise<string[]> {
  const [{ output }] = (await build({
    configFile: false,
    logLevel: 'error',
    build: {
      lib: { entry: 'tests/replay/otherEngine.ts', formats: ['iife'], name: 'battles' },
      write: false,
      minify: false,
      target: 'es2022',
      rolldownOptions: { output: { keepNames: true } },
    },
  })) as Rolldown.RolldownOutput[];
  const input = JSON.stringify({ files: battleDocument(), fights } satisfies EngineInput);
  const folder = mkdtempSync(join(tmpdir(), 'battles-'));
  try {
    const script = join(folder, 'battles.js');
    // The order matters: the bundle reads `input` and the prelude's globals as soon as it is
    // evaluated.
    writeFileSync(script, `${PRELUDE}\nvar input = ${input};\n${output[0].code}`);
    const { status, stdout, stderr } = spawnSync('jsc', [script], { encoding: 'utf8' });
    // A process ended by a signal has the status null, which also lands here.
    if (status !== 0) throw new Error(`jsc has failed: ${stdout}${stderr}`);
    return stdout.trim().split('\n');
  } finally {
    rmSync(folder, { recursive: true });
  }
}
