import { doors, type Socket } from './doors';

/** Opens a connection for texts. Throws for an address that is none. */
export function openSocket(url: string): Socket {
  return doors.sockets.open(url);
}
