/**
 * Packs the content, builds the game, starts the stand-ins for its servers, and serves the game.
 * PORT chooses the port; by default the first free one from 8080 on.
 * GAME_HOST=0.0.0.0 lets other machines in, such as a phone in the same network.
 */
import { spawn } from 'node:child_process';
import { createReadStream, existsSync, statSync } from 'node:fs';
import { createServer } from 'node:http';
import { extname, join, normalize } from 'node:path';
import { fileURLToPath } from 'node:url';
import { buildGame, buildNodeProgram } from './build.mjs';

const root = fileURLToPath(new URL('..', import.meta.url));
const served = join(root, 'dist/client');
const host = process.env.GAME_HOST || '127.0.0.1';
const FIRST_PORT = 8080;
const PORTS_TRIED = 20;
const TYPES = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css; charset=utf-8',
  '.json': 'application/json; charset=utf-8',
  '.txt': 'text/plain; charset=utf-8',
  '.svg': 'image/svg+xml',
  '.wav': 'audio/wav',
};

console.log('Building the game …');
await buildGame();
/** Where the stand-ins listen; the page asks for it. */
const standIns = await startStandIns();
const port = await listen(serve);
console.log(`\nThe game is at http://localhost:${port}/   (Ctrl+C ends it)`);

/** They end with this program. */
async function startStandIns() {
  const program = fileURLToPath(await buildNodeProgram('stand-ins'));
  const child = spawn(process.execPath, [program], {
    cwd: root,
    stdio: ['inherit', 'inherit', 'inherit', 'ipc'],
    env: { STAND_INS_PORT: '0', STAND_INS_HOST: host, ...process.env },
  });
  child.on('exit', (code) => code && console.error(`The stand-ins ended with code ${code}`));
  process.on('exit', () => child.kill());
  for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => process.exit(0));
  return new Promise((resolve, reject) => {
    child.once('message', resolve);
    child.once('exit', () => reject(new Error('The stand-ins have not started')));
  });
}

/** Files of the built game, and nothing outside it. */
function serve(request, response) {
  let path;
  try {
    path = normalize(decodeURIComponent(new URL(request.url, 'http://localhost').pathname));
  } catch {
    response.writeHead(400).end();
    return;
  }
  if (path === '/stand-ins.json') {
    response.writeHead(200, { 'content-type': TYPES['.json'] }).end(JSON.stringify(standIns));
    return;
  }
  const file = join(served, path.endsWith('/') ? `${path}index.html` : path);
  if (!file.startsWith(served) || !existsSync(file) || !statSync(file).isFile()) {
    response.writeHead(404, { 'content-type': 'text/plain' }).end('Not found');
    return;
  }
  response.writeHead(200, {
    'content-type': TYPES[extname(file)] ?? 'application/octet-stream',
    'content-length': statSync(file).size,
    // A new build is seen at once.
    'cache-control': 'no-cache',
  });
  createReadStream(file).pipe(response);
}

function listen(handler) {
  const wanted = Number(process.env.PORT) || 0;
  return new Promise((resolve, reject) => {
    const attempt = (port, left) => {
      const server = createServer(handler);
      server.once('error', (error) => {
        if (error.code === 'EADDRINUSE' && left > 0 && !wanted) attempt(port + 1, left - 1);
        else reject(error);
      });
      server.listen(port, host, () => resolve(port));
    };
    attempt(wanted || FIRST_PORT, PORTS_TRIED);
  });
}
