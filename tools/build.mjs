/**
 * Builds into dist/: the client for the browser with its content in the forms the game loads, and programs that run in
 * Node. Run by itself, it builds what is handed over.
 */
import { spawnSync } from 'node:child_process';
import { readFileSync, writeFileSync } from 'node:fs';
import { fileURLToPath, pathToFileURL } from 'node:url';
import { build } from 'vite';
import { compress } from './hosting.mjs';

const root = fileURLToPath(new URL('..', import.meta.url));
const NODE_PROGRAMS = {
  pack: 'content/pack.ts',
  'stand-ins': 'stand-ins/main.ts',
};

/** iOS 15.8, the last for many phones still in use, brings Safari 15.6. */
const OLDEST_BROWSERS = ['safari15.6', 'chrome98'];
/** They have no static blocks, look-behinds and none of these functions. */
const TOO_NEW =
  /\bstatic ?\{|\(\?<[=!].{0,20}|\.(toSorted|toReversed|toSpliced|with|groupBy|fromAsync|withResolvers)\(/;

/** Tables and records name classes, so the bundler keeps their names. */
const output = { keepNames: true };

export async function buildNodeProgram(
  name,
  source = NODE_PROGRAMS[name],
  { sourcemap = false, folder = 'dist/node', define } = {},
) {
  await build({
    root,
    configFile: false,
    logLevel: 'warn',
    publicDir: false,
    define,
    ssr: { noExternal: true, external: ['ws', 'playwright-core', 'vite'] },
    build: {
      ssr: source,
      outDir: folder,
      emptyOutDir: false,
      target: 'node20',
      minify: false,
      sourcemap,
      rolldownOptions: { output: { ...output, entryFileNames: `${name}.mjs` } },
    },
  });
  return pathToFileURL(`${root}${folder}/${name}.mjs`).href;
}

/** When and from which revision the game was built. Players and the host see it, so it names nobody. */
function buildStamp() {
  const git = spawnSync('git', ['rev-parse', 'HEAD'], { cwd: root, encoding: 'utf8' });
  const revision = git.status === 0 ? git.stdout.slice(0, 10) : '0000000000';
  return `${new Date().toISOString().slice(0, 19).replace('T', ' ')} +0000-build-${revision}`;
}

/** The game's own code comes last: it expects that its host is there. */
function withScripts(sources) {
  const tags = sources.map((src) => ({
    tag: 'script',
    attrs: { type: 'module', src },
    injectTo: 'body-prepend',
  }));
  return { name: 'with-scripts', transformIndexHtml: { order: 'pre', handler: () => tags } };
}

/** Refuses a release that holds more than the game's own code and its packages. */
const ownCodeOnly = {
  name: 'own-code-only',
  generateBundle(_options, bundle) {
    const strangers = Object.values(bundle)
      .flatMap(({ moduleIds = [] }) => moduleIds)
      .filter(
        (id) => id.startsWith(root) && !/^(src|node_modules|index\.html)\b/.test(id.slice(root.length)),
      );
    if (strangers.length) this.error(`The client holds ${strangers.join(', ')}`);
  },
};

/** The build turns new syntax into old, also that of the packages, but adds no functions. */
const oldFunctionsOnly = {
  name: 'old-functions-only',
  generateBundle(_options, bundle) {
    for (const { fileName, code = '' } of Object.values(bundle)) {
      const [found] = TOO_NEW.exec(code) ?? [];
      if (found)
        this.error(`${fileName} needs newer browsers than ${OLDEST_BROWSERS.join(' and ')}: ${found}`);
    }
  },
};

/** The page and, beside it, its content. */
async function buildClient(folder, { sourcemap = false, scripts = [], plugins = [] }) {
  await build({
    root,
    configFile: false,
    logLevel: 'warn',
    base: './',
    define: { __BUILD_STAMP__: JSON.stringify(buildStamp()) },
    publicDir: false,
    plugins: [withScripts(scripts), oldFunctionsOnly, ...plugins],
    build: {
      outDir: folder,
      target: OLDEST_BROWSERS,
      sourcemap,
      // The game starts only once all of its code is there, so splitting it gains nothing.
      chunkSizeWarningLimit: 4000,
      rolldownOptions: { output },
    },
  });
  const { packContent } = await loadPack();
  const { title, firstFight } = await packContent(root + folder);
  const linkTo = (rel) => (file) => `<link rel="${rel}" as="fetch" crossorigin href="./content/${file}">`;
  // The browser leaves the later ones alone: the client loads them while the player looks at the title.
  const links = [...title.map(linkTo('preload')), ...firstFight.map(linkTo('later'))];
  const page = `${root}${folder}/index.html`;
  writeFileSync(page, readFileSync(page, 'utf8').replace('</head>', `${links.join('\n')}</head>`));
  // Packing takes long, and a developer's own machine gains nothing by it.
  if (!sourcemap) await compress(root + folder);
}

/** Node keeps a module by its address, and an earlier build may have loaded this one. */
async function loadPack() {
  return import(`${await buildNodeProgram('pack')}?${Date.now()}`);
}

/** The game as this machine plays it: with a stand-in for its host, a probe for the tests, and `script`. */
export function buildGame({ sourcemap, folder = 'dist/client', script } = {}) {
  const scripts = ['/stand-ins/host-sdk/page.ts', '/stand-ins/screenProbe.ts', script].filter(Boolean);
  return buildClient(folder, { sourcemap, scripts });
}

/** What is handed over: the client for a host, and the verifier for a game server. */
async function buildRelease() {
  await buildClient('dist/release/client', { plugins: [ownCodeOnly] });
  const { battleDocument } = await loadPack();
  await buildNodeProgram('verifier', 'src/entries/verifierModule.ts', {
    folder: 'dist/release',
    define: { __BATTLE_DOCUMENT__: JSON.stringify(JSON.stringify(battleDocument())) },
  });
}

if (process.argv[1] === fileURLToPath(import.meta.url)) await buildRelease();
