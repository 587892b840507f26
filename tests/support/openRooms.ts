/*
 * Connects the running game to a new RoomServer: each socket opened afterwards passes its text to
 * the server, and answers arrive in a later timer turn.
 */
import { vi } from 'vitest';
import { RoomServer } from '../../stand-ins/room-server/RoomServer';
import type { Game } from './bootGame';

/** Puts a room server behind the sockets of the game that runs. */
export function openRooms(game: Game): RoomServer {
  const rooms = new RoomServer((room) => game.server.hearRoomStart(room));
  const { sockets } = game.host;
  // Bound before the spy replaces it, so the mock can still open a socket through it.
  const open = sockets.open.bind(sockets);
  vi.spyOn(sockets, 'open').mockImplementation((url) => {
    const socket = open(url);
    const query = new URL(url).searchParams;
    const send = (text: string) => void setTimeout(() => socket.receive(text), 0);
    const peer = { userId: query.get('userId')!, userData: query.get('userData')!, send };
    const close = socket.close.bind(socket);
    socket.send = (text) => rooms.receive(peer, text);
    socket.close = () => {
      rooms.leave(peer);
      close();
    };
    return socket;
  });
  return rooms;
}
