import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import type { AddressInfo } from 'node:net';
import { WebSocketServer } from 'ws';
import { parseRecord } from '../src/net/SdkProtocol';
import { GameServer, type GameServerOptions } from './game-server/GameServer';
import type { TillRequest } from './host-sdk/payments';
import { RoomServer } from './room-server/RoomServer';

export interface StandIns {
  readonly port: number;
  readonly game: GameServer;
  readonly rooms: RoomServer;
  /** Cuts every connection. */
  close(): Promise<void>;
}

const MOST_BODY = 4_000_000;
/** Hosts that no foreign site can be reached under: an address, "localhost", "my-pc.local". */
const OWN_HOST = /^([^.]+|[\d.]+|.*\.local)$/;

/**
 * Any site that a browser shows can send requests to this machine. The browser says which one it is, and the game's
 * own page comes from the same host, by another port.
 */
function isOwnPage({ headers: { origin, host } }: IncomingMessage): boolean {
  const nameIn = (address: string) => (URL.canParse(address) ? new URL(address).hostname : '');
  const name = nameIn(`http://${host}`);
  return OWN_HOST.test(name) && (origin === undefined || nameIn(origin) === name);
}

/**
 * The game server under /game, the host's logins, payments and leaderboards under /login, /till and /ranks,
 * the rooms under /roomserver/ws, all on one port of this machine. Port 0 takes a free one.
 * Whoever reaches /login can log in as anybody, so other machines are let in only when a `host` says so.
 */
export async function startStandIns({
  port = 0,
  host = '127.0.0.1',
  ...options
}: GameServerOptions & { port?: number; host?: string } = {}): Promise<StandIns> {
  const game = new GameServer(options);
  const rooms = new RoomServer((room) => game.hearRoomStart(room));
  const server = createServer((request, response) => {
    answer(game, request, response).catch((error) => {
      console.error('A request has failed:', error);
      response.writeHead(500).end();
    });
  });
  const sockets = new WebSocketServer({
    server,
    path: '/roomserver/ws',
    maxPayload: MOST_BODY,
    verifyClient: ({ req }: { req: IncomingMessage }) => isOwnPage(req),
  });
  sockets.on('connection', (socket, { url }) => {
    const query = new URL(url ?? '', 'http://localhost').searchParams;
    const peer = {
      userId: query.get('userId') ?? '',
      userData: query.get('userData') ?? '',
      send: (text: string) => socket.send(text),
    };
    socket.on('message', (data) => rooms.receive(peer, String(data)));
    // A broken frame closes its connection; without a listener it would end the process.
    socket.on('error', (error) => console.warn('A room connection has failed:', error.message));
    socket.on('close', () => rooms.leave(peer));
  });
  await new Promise<void>((resolve, reject) => {
    server.once('error', reject);
    sockets.once('error', reject);
    server.listen(port, host, resolve);
  });
  return {
    port: (server.address() as AddressInfo).port,
    game,
    rooms,
    async close() {
      game.close();
      for (const socket of sockets.clients) socket.terminate();
      server.closeAllConnections();
      await new Promise((resolve) => server.close(resolve));
    },
  };
}

async function answer(game: GameServer, request: IncomingMessage, response: ServerResponse): Promise<void> {
  if (!isOwnPage(request)) {
    response.writeHead(403).end();
    return;
  }
  response.setHeader('access-control-allow-origin', request.headers.origin ?? '*');
  response.setHeader('access-control-allow-headers', 'content-type');
  const send = (status: number, text: string): void => {
    response.writeHead(status, { 'content-type': 'application/json' }).end(text);
  };
  if (!URL.canParse(request.url ?? '/', 'http://localhost')) return send(400, '');
  const { pathname, searchParams } = new URL(request.url ?? '/', 'http://localhost');
  if (request.method === 'OPTIONS') send(204, '');
  else if (pathname === '/ranks') {
    const { rankId = '', last, account } = Object.fromEntries(searchParams);
    send(200, JSON.stringify(game.leaderboard(rankId, last === 'true', account)));
  } else if (!['/login', '/game', '/till'].includes(pathname) || request.method !== 'POST') send(404, '');
  else if (pathname === '/login') send(200, game.login(searchParams.get('account') || 'player'));
  else {
    const body = await readBody(request);
    if (body === null) {
      // The rest of the request stays unread, so its connection cannot be used again.
      response.setHeader('connection', 'close');
      return send(413, '');
    }
    if (pathname === '/till') return send(200, JSON.stringify(game.till(parseRecord(body) as TillRequest)));
    const reply = game.handle(request.url!, body);
    if (!reply) request.destroy();
    else setTimeout(() => send(reply.status, reply.text), reply.lateMs);
  }
}

/** The text of a request; null when it is too long or breaks off. */
async function readBody(request: IncomingMessage): Promise<string | null> {
  const parts: Buffer[] = [];
  let length = 0;
  try {
    for await (const part of request) {
      parts.push(part);
      length += part.length;
      if (length > MOST_BODY) return null;
    }
  } catch {
    return null;
  }
  return Buffer.concat(parts).toString('utf8');
}
