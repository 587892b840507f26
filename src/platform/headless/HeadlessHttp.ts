import type { HttpCall, HttpDoor } from '../engine/doors';

export interface HttpReply {
  /** 200 unless given; 0 for a network failure. */
  status?: number;
  text?: string;
  /** Sent as a document instead of a text. */
  json?: unknown;
  delayS?: number;
}

/** Answers as scripted: the newest handler that knows the call speaks. Without one there is silence. */
export class HeadlessHttp implements HttpDoor {
  readonly calls: HttpCall[] = [];
  private readonly handlers: ((call: HttpCall) => HttpReply | undefined)[] = [];

  /** Sets the reply to calls whose address holds the text. */
  reply(urlPart: string, reply: HttpReply | ((call: HttpCall) => HttpReply | undefined)): void {
    this.handlers.unshift((call) => {
      if (!call.url.includes(urlPart)) return undefined;
      return typeof reply === 'function' ? reply(call) : reply;
    });
  }

  send(call: HttpCall, answer: (status: number, text: string) => void): () => void {
    this.calls.push(call);
    let reply: HttpReply | undefined;
    for (const handler of this.handlers) {
      reply = handler(call);
      if (reply) break;
    }
    if (!reply) return () => {};
    const { status = 200, json, delayS = 0 } = reply;
    const text = json === undefined ? (reply.text ?? '') : JSON.stringify(json);
    const timer = setTimeout(() => answer(status, text), delayS * 1000);
    return () => clearTimeout(timer);
  }
}
