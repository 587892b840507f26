/*
 * Sends requests by fetch and answers each at most once, with status and text. A failure comes as
 * status 0 with the error as its text.
 */
import type { HttpDoor } from '../engine/doors';

export const browserHttp: HttpDoor = {
  send({ method, url, headers, body }, answer) {
    const control = new AbortController();
    let given = false;
    const give = (status: number, text: string): void => {
      if (given) return;
      given = true;
      answer(status, text);
    };
    const send = async (): Promise<[number, string]> => {
      try {
        const response = await fetch(url, { method, headers, body, signal: control.signal });
        return [response.status, await response.text()];
      } catch (error) {
        return [0, String(error)];
      }
    };
    void send().then(([status, text]) => give(status, text));
    return () => {
      // An aborted fetch rejects, which would otherwise be answered as status 0.
      given = true;
      control.abort();
    };
  },
};
