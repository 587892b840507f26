/*
 * Opens a WebSocket and hands back the session that reads it, with the socket's handlers already
 * attached to that session.
 */
import { openSocket } from '../../platform/engine/openSocket';
import { SeasionWS } from './SeasionWS';

export class NetworkWS {
  /** Returns before the connection is open. */
  static newSeasion(host: string, port: number): SeasionWS {
    const address = `ws://${host}:${port}`;
    console.log('连接地址:', address);
    const seasion = new SeasionWS();
    seasion.setSocket(openSocket(address));
    return seasion;
  }
}
