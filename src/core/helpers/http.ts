/*
 * Sends GET and POST requests and reports the outcome through callbacks. Both entry points open a
 * request and hand it to `send`, where the answer races a timer and whichever comes first ends the
 * other. The POST header is set between opening and sending.
 */
import { HttpRequest } from '../../platform/engine/HttpRequest';
import { Timer } from '../flow/Timer';

export interface HttpOptions {
  url: string;
  timeoutMillisecond: number;
  success?: (response: string) => void;
  /** The reason is the status as text, "timeout" or the error. */
  fail?: (reason: string) => void;
}

export interface HttpPostOptions extends HttpOptions {
  postData: string;
  contentType?: string;
}

export function httpGet(options: HttpOptions): void {
  const request = new HttpRequest();
  request.open('get', options.url);
  send(request, 'Tools.httpGet', options, null);
}

export function httpPost(options: HttpPostOptions): void {
  const request = new HttpRequest();
  request.open('post', options.url);
  // Fills in the caller's object, so an object used again keeps this type.
  options.contentType ??= 'application/x-www-form-urlencoded;charset=utf-8';
  request.setHeader('Content-Type', options.contentType);
  send(request, 'Tools.httpPost', options, options.postData);
}

/** Reports exactly once: what comes after the time-out is dropped with the request. */
function send(request: HttpRequest, name: string, options: HttpOptions, body: string | null): void {
  const report = (callback: unknown, text: string) => {
    if (typeof callback === 'function') callback(text);
  };
  // The timer counts in seconds: 5000 becomes 5.
  const timer = Timer.callLater(options.timeoutMillisecond / 1000, () => {
    request.abort();
    report(options.fail, 'timeout');
  });
  request.onEnd = () => {
    timer.stop();
    // Any other status goes to `fail` as text, 204 as well as 404.
    if (request.status === 200) {
      report(options.success, request.responseText);
      return;
    }
    console.warn(`${name} on error:`, request.readyState, request.status);
    report(options.fail, String(request.status));
  };
  request.send(body);
}
