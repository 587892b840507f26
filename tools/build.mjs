/**
 * Builds everything into dist/: the content in the forms the game loads, the client for the browser,
 * and the programs that run in Node (verifier, stand-ins).
 */
import { spawnSync } from 'node:child_process';
import { fileURLToPath, pathToFileURL } from 'node:url';
import { build } from 'vite';

const root = fileURLToPath(new URL('..', import.meta.url));
const NODE_PROGRAMS = {
  pack: 'content/pack.ts',
  verifier: 'src/entries/verifier.ts',
  'stand-ins': 'stand-ins/main.ts',
};

/** Tables and records name classes, so the bundler keeps their names. */
const output = { keepNames: true };

export async function buildNodeProgram(name, source = NODE_PROGRAMS[name], { sourcemap = false } = {}) {
  await build({
    root,
    configFile: false,
    logLevel: 'warn',
    publicDir: false,
    ssr: { noExternal: true, external: ['ws', 'playwright-core', 'vite'] },
    build: {
      ssr: source,
      outDir: 'dist/node',
      emptyOutDir: false,
      target: 'node20',
      minify: false,
      sourcemap,
      rolldownOptions: { output: { ...output, entryFileNames: `${name}.mjs` } },
    },
  });
  return pathToFileURL(`${root}dist/node/${name}.mjs`).href;
}

/** When and from which revision. Players and the host see it, so it names nobody. */
function buildStamp() {
  const git = spawnSync('git', ['rev-parse', 'HEAD'], { cwd: root, encoding: 'utf8' });
  const revision = git.status === 0 ? git.stdout.slice(0, 10) : '0000000000';
  return `${new Date().toISOString().slice(0, 19).replace('T', ' ')} +0000-build-${revision}`;
}

function withScript(src) {
  const handler = () => [{ tag: 'script', attrs: { type: 'module', src }, injectTo: 'body' }];
  return { name: 'with-script', transformIndexHtml: { order: 'pre', handler } };
}

/** The page and, beside it, its content. A developer's page in another folder has one more script. */
export async function buildGame({ sourcemap = false, folder = 'dist/client', script } = {}) {
  await build({
    root,
    configFile: false,
    logLevel: 'warn',
    base: './',
    define: { __BUILD_STAMP__: JSON.stringify(buildStamp()) },
    publicDir: false,
    plugins: script ? [withScript(script)] : [],
    build: {
      outDir: folder,
      target: 'es2022',
      sourcemap,
      // The game starts only once all of its code is there, so splitting it gains nothing.
      chunkSizeWarningLimit: 4000,
      rolldownOptions: { output },
    },
  });
  // Node keeps a module by its address, and an earlier build may have loaded this one.
  const { packContent } = await import(`${await buildNodeProgram('pack')}?${Date.now()}`);
  await packContent(root + folder);
}

if (process.argv[1] === fileURLToPath(import.meta.url)) {
  await buildGame();
  await buildNodeProgram('verifier');
  await buildNodeProgram('stand-ins');
}
