import { doors } from './doors';
import { guard } from './guard';

export type HttpEnd = 'done' | 'error' | 'timeout';

/** One request. It tells of its first end only, and of nothing after `abort`. */
export class HttpRequest {
  /** 0 unsent, 1 open, 2 sent, 4 over. */
  readyState = 0;
  /** 0 when no answer came. */
  status = 0;
  responseText = '';
  /** Why no answer came. */
  error = '';
  /** 0: as long as it takes. */
  timeoutMs = 0;
  /** 'done' also for a status that means a failure. */
  onEnd: ((end: HttpEnd, request: HttpRequest) => void) | null = null;

  private method = 'GET';
  private url = '';
  private readonly headers: Record<string, string> = {};
  private giveUp: (() => void) | null = null;
  private timer: ReturnType<typeof setTimeout> | null = null;

  open(method: string, url: string): void {
    this.method = method.toUpperCase();
    this.url = url;
    this.readyState = 1;
  }

  setHeader(name: string, value: string): void {
    this.headers[name] = value;
  }

  send(body: string | null = null): void {
    if (this.readyState !== 1) return;
    this.readyState = 2;
    if (this.timeoutMs > 0) this.timer = setTimeout(() => this.end('timeout'), this.timeoutMs);
    const call = { method: this.method, url: this.url, headers: this.headers, body };
    this.giveUp = doors.http.send(call, (status, text) => {
      if (this.readyState !== 2) return;
      this.status = status;
      if (status) this.responseText = text;
      else this.error = text;
      this.end(status ? 'done' : 'error');
    });
  }

  abort(): void {
    if (this.readyState !== 2) return;
    this.finish();
    this.readyState = 0;
  }

  private end(how: HttpEnd): void {
    if (this.readyState !== 2) return;
    this.finish();
    this.readyState = 4;
    guard(() => this.onEnd?.(how, this));
  }

  private finish(): void {
    if (this.timer !== null) clearTimeout(this.timer);
    this.timer = null;
    this.giveUp?.();
    this.giveUp = null;
  }
}
