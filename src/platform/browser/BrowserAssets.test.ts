/*
 * Checks how `BrowserAssets` treats a download in trouble: a lost network is waited out, while a
 * server that keeps refusing fails the load. `loadBoss` stubs `fetch`, and fake timers let a
 * minute pass at once.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { BrowserAssets } from './BrowserAssets';

const MANIFEST = { boss: { file: '-1a2b3c4d.json' } };

/** Asks for the boss from a server that answers as it is told, and later with the file. */
function loadBoss(trouble: () => Response, troubleMs: number) {
  // The fake timers replace the clock too, so this moment comes only as the tests advance it.
  const backAt = Date.now() + troubleMs;
  vi.stubGlobal('fetch', async (url: string) => {
    // The manifest is always served, so the trouble hits only the boss file.
    if (url.endsWith('manifest.json')) return Response.json(MANIFEST);
    return Date.now() < backAt ? trouble() : Response.json({ name: 'boar' });
  });
  const door = new BrowserAssets('content/', () => Promise.reject());
  const answer = vi.fn();
  door.load('boss', 'prefab', answer);
  return { door, answer };
}

beforeEach(() => void vi.useFakeTimers());
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

const gone = (): never => {
  throw new TypeError('Failed to fetch');
};

test.each([
  { name: 'is gone', trouble: gone },
  { name: 'breaks off in the file', trouble: () => new Response(new ReadableStream({ pull: gone })) },
])('what is asked for while the network $name comes once it is back', async ({ trouble }) => {
  const { door, answer } = loadBoss(trouble, 60_000);
  await vi.waitUntil(() => door.bOffline, { timeout: 10_000 });
  // About 31 seconds in, the network is still gone. The next 32 pass the 60 second mark by more
  // than the longest pause of 2 seconds, so a retry must have succeeded.
  await vi.advanceTimersByTimeAsync(30_000);
  expect(answer).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(32_000);
  await vi.waitFor(() => expect(answer.mock.calls).toEqual([[null, { name: 'boar' }]]));
  expect(door.bOffline).toBe(false);
});

// A 404 fails at the first try, a 500 at the third, after pauses of 300 and 600 ms. Neither counts
// as offline.
test.each([404, 500])('a server that keeps answering %i fails the load', async (status) => {
  const { door, answer } = loadBoss(() => new Response('', { status }), 60_000);
  await vi.waitFor(
    () => expect(answer.mock.calls).toEqual([[new Error(`content/boss-1a2b3c4d.json: ${status}`)]]),
    10_000,
  );
  expect(door.bOffline).toBe(false);
});
