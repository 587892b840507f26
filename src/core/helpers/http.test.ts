/*
 * Plays the server for `httpGet` and `httpPost`, so no request leaves the test. The fake
 * `doors.http` only stores each call with its `answer` function, and a test ends a request by
 * calling `answer` at that request's index. Fake timers let a time-out pass at once, and both
 * lists are emptied before each test.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { doors, type HttpCall } from '../../platform/engine/doors';
import { httpGet, httpPost } from './http';

let calls: { call: HttpCall; answer: (status: number, text: string) => void }[];
const reports: string[] = [];
const options = {
  url: 'http://localhost/x',
  timeoutMillisecond: 5000,
  success: (text: string) => reports.push(`ok ${text}`),
  fail: (reason: string) => reports.push(`fail ${reason}`),
};

beforeEach(() => {
  vi.useFakeTimers();
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  calls = [];
  reports.length = 0;
  doors.http = {
    send: (call, answer) => {
      calls.push({ call, answer });
      return () => {};
    },
  };
});
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

test('each request reports once', () => {
  httpGet(options);
  calls[0].answer(200, 'body');
  httpGet(options);
  calls[1].answer(404, 'no');
  httpGet(options);
  calls[2].answer(0, 'network');
  expect(reports).toEqual(['ok body', 'fail 404', 'fail 0']);
  // Passes the 5 seconds of the three answered requests: a timer still running would add a report
  // and break the last check.
  vi.advanceTimersByTime(6000);
  httpGet(options);
  vi.advanceTimersByTime(5000);
  calls[3].answer(200, 'late');
  expect(reports.slice(3)).toEqual(['fail timeout']);
});

test('a post says what it holds', () => {
  const post = {
    url: 'http://localhost/x',
    timeoutMillisecond: 1000,
    postData: 'a=1',
    contentType: undefined,
  };
  httpPost(post);
  expect(calls[0].call).toMatchObject({
    method: 'POST',
    body: 'a=1',
    headers: { 'Content-Type': 'application/x-www-form-urlencoded;charset=utf-8' },
  });
  // The default type is also written into the caller's object.
  expect(post.contentType).toContain('form-urlencoded');
  calls[0].answer(500, '');
});
