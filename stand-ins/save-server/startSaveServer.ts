import { once } from 'node:events';
import type { AddressInfo } from 'node:net';
import { WebSocketServer } from 'ws';
import { SAVE_SERVER } from '../../src/developer/saveLink/saveMessages';
import type { Socket } from '../../src/platform/engine/doors';
import { MOST_REQUEST, SaveFolder } from './SaveFolder';

/** A browser lets every site that it shows connect to this machine, and says which one it is. */
const OWN_PAGE = /^https?:\/\/(localhost|127\.0\.0\.1|\[::1\])(:\d+)?$/;

/** Lets the developers' tools on this machine write into the folder. Port 0 takes a free one. */
export async function startSaveServer(folder: string, port: number = SAVE_SERVER.port) {
  const saved = new SaveFolder(folder);
  const server = new WebSocketServer({
    host: SAVE_SERVER.host,
    port,
    maxPayload: MOST_REQUEST,
    verifyClient: ({ origin }: { origin?: string }) => origin === undefined || OWN_PAGE.test(origin),
  });
  server.on('connection', (socket) => saved.serve(socket as Socket));
  await once(server, 'listening');
  return {
    address: server.address() as AddressInfo,
    async close(): Promise<void> {
      for (const socket of server.clients) socket.terminate();
      await new Promise((resolve) => server.close(resolve));
    },
  };
}
