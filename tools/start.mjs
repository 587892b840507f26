/**
 * Builds the game, starts the stand-ins for its servers, and serves the game. With --dev it builds with source maps,
 * and again at every change. The README names the settings.
 */
import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { existsSync, mkdirSync, readdirSync, readFileSync, rmSync, watch, writeFileSync } from 'node:fs';
import { connect, createServer } from 'node:net';
import { join } from 'node:path';
import { setTimeout as pause } from 'node:timers/promises';
import { fileURLToPath } from 'node:url';
import { preview } from 'vite';
import { buildGame, buildNodeProgram } from './build.mjs';
import { likeAHost } from './hosting.mjs';

const root = fileURLToPath(new URL('..', import.meta.url));
const data = join(root, '.data');
const host = process.env.GAME_HOST || '127.0.0.1';
const bDev = process.argv.includes('--dev');
const FIRST_PORT = 8080;
const FIRST_STAND_INS_PORT = 9998;
const PORTS_TRIED = 20;
const SOURCES = ['src', 'content', 'stand-ins'];
const SOURCE_OR_FOLDER = /(?<!\.test)\.(ts|html|json)$|^[a-z][\w-]*$/i;
/** An editor or a merge writes several files in a row. */
const SETTLE_MS = 200;
/** The room editor exports room after room, and a build in between would take its save server away. */
const SAVED_SETTLE_MS = 4000;
const RUNS = `The game in ${root} already runs`;
/** A game that is being built may take so long to say who it is. */
const ANSWER_MS = 20_000;
/** Starts of the same moment have written their notes by then. */
const CLAIM_MS = 200;

mkdirSync(data, { recursive: true });
let address = 'it is just starting';
await claimFolder();
const port = await choosePort('PORT', process.env.PORT, FIRST_PORT);
address = `http://localhost:${port}/`;
// A page that is open knows this port, and goes on with its fight after a restart.
const portFile = join(data, 'stand-ins-port');
const keptPort = existsSync(portFile) ? readFileSync(portFile, 'utf8') : '';
const standInsPort = await choosePort(
  'STAND_INS_PORT',
  process.env.STAND_INS_PORT || keptPort,
  FIRST_STAND_INS_PORT,
  port,
);
writeFileSync(portFile, String(standInsPort));

let standIns;
process.on('exit', () => standIns?.kill());
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => process.exit(0));

console.log('Building the game …');
await buildAndRun().catch((error) => (bDev ? console.error(error.message) : quit(error.message)));
await serve();
if (bDev) rebuildOnChange();
console.log(`\nThe game is at ${address}   (Ctrl+C ends it)`);

function quit(text) {
  console.error(text);
  process.exit(1);
}

/**
 * Two games of one folder would overwrite each other's players. So the first answers on a port that it notes in the
 * folder, and says where it runs; a note that nobody answers for is left over from a crash. Of several that start at
 * once, the one whose note stays goes on.
 */
async function claimFolder() {
  const note = join(data, 'running');
  const noted = () => (existsSync(note) ? readFileSync(note, 'utf8') : '');
  const claim = createServer((socket) => socket.on('error', () => {}).end(`${RUNS}: ${address}`)).unref();
  await once(claim.listen(0, '127.0.0.1'), 'listening');
  const own = String(claim.address().port);
  for (let other = noted(); other !== own; other = noted()) {
    const heard = await heardFrom(Number(other));
    if (heard.startsWith(RUNS)) quit(heard);
    if (noted() === other) writeFileSync(note, own);
    await pause(CLAIM_MS);
  }
  process.on('exit', () => rmSync(note, { force: true }));
}

/** The text that the program on a port of this machine sends to whoever connects, or an empty one. */
async function heardFrom(otherPort) {
  let heard = '';
  const socket = connect(otherPort, '127.0.0.1');
  socket.setTimeout(ANSWER_MS, () => socket.destroy());
  try {
    for await (const part of socket) heard += part;
  } catch {
    // Nothing runs there, or a program that waits to be spoken to.
  }
  return heard;
}

/** The wanted port, or else the first free one. */
async function choosePort(setting, wanted, first, taken) {
  const ports = Number(wanted) ? [Number(wanted)] : Array.from({ length: PORTS_TRIED }, (_, i) => first + i);
  for (const candidate of ports) {
    if (candidate !== taken && (await isFree(candidate))) return candidate;
  }
  quit(`Port ${ports[0]} is busy: end what runs there, or name another in ${setting}.`);
}

async function isFree(candidate) {
  const probe = createServer();
  try {
    await once(probe.listen(candidate, host), 'listening');
  } catch (error) {
    if (error.code !== 'EADDRINUSE') quit(error.message);
    return false;
  }
  await once(probe.close(), 'close');
  return true;
}

/** The stand-ins hold the battle's code and the tables too, so every build starts them anew. */
async function buildAndRun() {
  await buildGame({ sourcemap: bDev });
  const program = fileURLToPath(await buildNodeProgram('stand-ins', undefined, { sourcemap: bDev }));
  if (standIns?.kill()) await once(standIns, 'exit');
  standIns = spawn(process.execPath, ['--enable-source-maps', program], {
    cwd: root,
    stdio: ['inherit', 'inherit', 'inherit', 'ipc'],
    env: {
      STAND_INS_HOST: host,
      STAND_INS_FILE: join(data, 'players.json'),
      ...(bDev && { SAVE_SERVER_FOLDER: join(root, 'content', 'saved') }),
      ...process.env,
      STAND_INS_PORT: String(standInsPort),
    },
  });
  standIns.on('exit', (code) => code && console.error(`The stand-ins ended with code ${code}`));
  await new Promise((resolve, reject) => {
    standIns.once('message', resolve);
    standIns.once('exit', () => reject(new Error('The stand-ins have not started')));
  });
}

async function serve() {
  const tellPort = (_request, response) =>
    response.setHeader('content-type', 'application/json').end(JSON.stringify({ port: standInsPort }));
  const { httpServer, middlewares } = await preview({
    root,
    configFile: false,
    logLevel: 'warn',
    // A file that is not there is answered with 404, not with the page.
    appType: 'mpa',
    build: { outDir: 'dist/client' },
    preview: { host, port, strictPort: true },
    plugins: [
      likeAHost,
      {
        name: 'stand-ins',
        configurePreviewServer: (server) => void server.middlewares.use('/stand-ins.json', tellPort),
      },
    ],
  });
  // The preview's router throws on an address that it cannot read, which would end the process.
  httpServer.removeAllListeners('request').on('request', (request, response) => {
    try {
      middlewares(request, response);
    } catch {
      response.writeHead(400).end();
    }
  });
}

function rebuildOnChange() {
  let building = Promise.resolve();
  let timer;
  let bQueued = false;
  const rebuild = async () => {
    bQueued = false;
    try {
      watchFolders();
      await buildAndRun();
      console.log('Built again: reload the page');
    } catch (error) {
      console.error(error.message);
    }
  };
  const onChange = (_event, file) => {
    if (bQueued || !SOURCE_OR_FOLDER.test(file)) return;
    clearTimeout(timer);
    const queue = () => {
      bQueued = true;
      building = building.then(rebuild);
    };
    timer = setTimeout(queue, file.endsWith('.json') ? SAVED_SETTLE_MS : SETTLE_MS);
  };
  // Node's own recursive watch loses a file that is replaced, as editors and git do.
  let watchers = [];
  const watchFolders = () => {
    for (const watcher of watchers) watcher.close();
    watchers = SOURCES.flatMap((name) => foldersIn(join(root, name))).map((folder) =>
      watch(folder, onChange),
    );
  };
  watchFolders();
  watch(root, (event, file) => file === 'index.html' && onChange(event, file));
}

function foldersIn(folder) {
  const below = readdirSync(folder, { withFileTypes: true }).filter((entry) => entry.isDirectory());
  return [folder, ...below.flatMap(({ name }) => foldersIn(join(folder, name)))];
}
