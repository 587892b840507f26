import type { Socket } from '../../platform/engine/doors';
import { EventHub } from '../../platform/engine/EventHub';

const READ_HEAD = 1;
const READ_BODY = 2;
/** A line without a closing brace is matched too, or it would be searched again from each of its opening ones. */
const HEADER = /\{.+?(?:(\})|$)/gm;

/**
 * JSON messages on a socket, each behind a header that gives its length.
 * It emits "open", "close", "error", and "data" with each message.
 */
export class SeasionWS extends EventHub {
  socket: Socket | null = null;
  revDataBuffer = '';
  readState = READ_HEAD;
  head: { dataLength?: number } = {};
  instanceId = 0;
  uuid: string | null = null;

  setSocket(socket: Socket): void {
    this.socket = socket;
    socket.onopen = () => this.emit('open');
    socket.onclose = () => this.emit('close');
    socket.onerror = () => this.emit('error');
    socket.onmessage = ({ data }) => this.read(String(data));
  }

  setUuid(uuid: string): void {
    this.uuid = uuid;
  }

  write(message: unknown): void {
    const body = JSON.stringify(message);
    this.socket?.send(JSON.stringify({ dataLength: body.length }) + body);
  }

  close(): void {
    this.socket?.close();
  }

  private read(text: string): void {
    this.revDataBuffer += text;
    while (this.readState === READ_HEAD ? this.readHead() : this.readBody());
  }

  /** False when the buffer holds no header yet. Whatever stands in front of one is dropped. */
  private readHead(): boolean {
    const found = findHeader(this.revDataBuffer);
    if (!found) return false;
    this.revDataBuffer = this.revDataBuffer.slice(found.index + found[0].length);
    try {
      const head = JSON.parse(found[0]);
      if (!Number.isInteger(head.dataLength) || head.dataLength < 0) throw new Error('It has no dataLength');
      this.head = head;
      this.readState = READ_BODY;
    } catch (error) {
      console.error('ST_READ_HEAD error:', error);
    }
    return true;
  }

  /** False while the body is not complete. */
  private readBody(): boolean {
    const length = this.head.dataLength!;
    if (this.revDataBuffer.length < length) return false;
    const body = this.revDataBuffer.slice(0, length);
    this.revDataBuffer = this.revDataBuffer.slice(length);
    this.readState = READ_HEAD;
    try {
      this.emit('data', JSON.parse(body));
    } catch (error) {
      console.error('ST_READ_DATA error:', error);
    }
    return true;
  }
}

function findHeader(text: string): RegExpExecArray | undefined {
  for (const found of text.matchAll(HEADER)) if (found[1]) return found;
  return undefined;
}
