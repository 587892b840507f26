/*
 * Plays the client side of socket connections in memory, while a test acts as the server. `open`
 * lists each new socket, and the test then drives it with `accept`, `receive`, `drop` or `fail`.
 * `readyState` runs from 0 (connecting) over 1 (open) and 2 (closing) to 3 (closed) and decides
 * which calls have an effect.
 */
import type { Socket, SocketDoor } from '../engine/doors';

/** One end of a connection whose other end is the test. */
export class HeadlessSocket implements Socket {
  readyState = 0;
  readonly sent: string[] = [];
  onopen: Socket['onopen'] = null;
  onmessage: Socket['onmessage'] = null;
  onclose: Socket['onclose'] = null;
  onerror: Socket['onerror'] = null;

  constructor(readonly url: string) {}

  send(text: string): void {
    if (this.readyState === 0) throw new Error('The connection is not open yet');
    if (this.readyState === 1) this.sent.push(text);
  }
  close(code = 1000, reason = ''): void {
    if (this.readyState >= 2) return;
    // While closing, texts are neither sent nor received. `onclose` follows from a timer, not
    // inside this call.
    this.readyState = 2;
    setTimeout(() => this.drop(code, reason), 0);
  }

  /** The other end takes the connection. */
  accept(): void {
    this.readyState = 1;
    this.onopen?.({ target: this });
  }
  receive(data: string): void {
    if (this.readyState === 1) this.onmessage?.({ target: this, data });
  }
  /** The connection ends. */
  drop(code = 1006, reason = ''): void {
    // `onclose` is told once, even if the test drops a socket whose own close is still pending.
    if (this.readyState === 3) return;
    this.readyState = 3;
    this.onclose?.({ target: this, code, reason });
  }
  fail(): void {
    this.onerror?.({ target: this });
    this.drop();
  }
}

export class HeadlessSockets implements SocketDoor {
  readonly opened: HeadlessSocket[] = [];
  /** Set to false, connections wait until the test accepts them. */
  accepts = true;

  open(url: string): HeadlessSocket {
    if (!/^wss?:\/\//.test(url)) throw new SyntaxError(`Not an address of a socket: ${url}`);
    const socket = new HeadlessSocket(url);
    this.opened.push(socket);
    // The delay lets the caller set its handlers first. A socket closed or accepted in the
    // meantime is left alone.
    if (this.accepts) setTimeout(() => socket.readyState === 0 && socket.accept(), 0);
    return socket;
  }
}
