import { readdirSync } from 'node:fs';
import { posix } from 'node:path';
import { compileFunction } from 'node:vm';
import { build, type Rolldown } from 'vite';
import { expect, test } from 'vitest';

/** These need a page, or what the bundler puts in; the browser tests load them. */
const NEEDS_BUILD = /^(platform\/browser\/|entries\/client|entries\/verifierModule)/;

/** Bases that only their one subclass imports, so that they never load first. */
const BEHIND_THEIR_SUBCLASS = ['battle/stage/StageProgress.js'];

type Exports = Record<string | symbol, unknown>;
type ModuleBody = (exports: Exports, require: (id: string) => unknown) => void;

interface Program {
  /** Compiled once, so that a module can be loaded from nothing a thousand times over. */
  bodies: Map<string, ModuleBody>;
  packages: Map<string, unknown>;
  /** Each module as often as it is imported. */
  imports: string[];
}

/** An ES module's function declarations exist before any module has run, while CommonJS exports them last. */
function withFunctionsHoisted(code: string): string {
  const names = [...code.matchAll(/^function (\w+)\(/gm)].map(([, name]) => name);
  const exports = names.map((name) => `exports.${name} = ${name};`).filter((line) => code.includes(line));
  return exports.join('') + code;
}

async function compile(sources: string[]): Promise<Program> {
  const { output } = (await build({
    configFile: false,
    logLevel: 'error',
    build: {
      ssr: true,
      write: false,
      minify: false,
      target: 'es2022',
      rolldownOptions: {
        input: sources.map((name) => `src/${name}`),
        treeshake: false,
        preserveEntrySignatures: 'strict',
        output: { format: 'cjs', exports: 'named', preserveModules: true, entryFileNames: '[name].js' },
      },
    },
  })) as Rolldown.RolldownOutput;
  const chunks = output.filter((chunk) => chunk.type === 'chunk');
  const bodies = new Map(
    chunks.map(({ fileName: filename, code }) => [
      filename,
      compileFunction(withFunctionsHoisted(code), ['exports', 'require'], { filename }) as ModuleBody,
    ]),
  );
  const packages = new Map<string, unknown>();
  const imports = chunks.flatMap((chunk) => chunk.imports);
  for (const id of imports) {
    if (!bodies.has(id) && !packages.has(id)) packages.set(id, await import(id));
  }
  return { bodies, packages, imports };
}

/** Throws when a module of a circle uses what another one has not defined yet. */
function loadFirst({ bodies, packages }: Program, first: string): void {
  const known = new Map<string, Exports>();
  const load = (name: string): Exports => {
    let exports = known.get(name);
    if (exports) return exports;
    const unfinished = new Proxy(Object.prototype, {
      get(_, key) {
        throw new Error(`${String(key)} is used while ${name} still loads`);
      },
    });
    exports = Object.create(unfinished) as Exports;
    known.set(name, exports);
    bodies.get(name)!(exports, (id) => packages.get(id) ?? load(posix.join(posix.dirname(name), id)));
    return Object.setPrototypeOf(exports, Object.prototype);
  };
  load(first);
}

test('every module loads first', async () => {
  const sources = readdirSync('src', { recursive: true, encoding: 'utf8' })
    .map((name) => name.replaceAll('\\', '/'))
    .filter((name) => /(?<!\.test|\.d)\.ts$/.test(name) && !NEEDS_BUILD.test(name));
  const program = await compile(sources);
  expect(program.bodies.size).toBeGreaterThanOrEqual(sources.length);

  for (const base of BEHIND_THEIR_SUBCLASS)
    expect(
      program.imports.filter((id) => id === base),
      base,
    ).toHaveLength(1);

  const faults = [...program.bodies.keys()]
    .filter((name) => !BEHIND_THEIR_SUBCLASS.includes(name))
    .flatMap((name) => {
      try {
        loadFirst(program, name);
        return [];
      } catch (error) {
        return `${name}: ${error}`;
      }
    });
  expect(faults).toEqual([]);
}, 120_000);
