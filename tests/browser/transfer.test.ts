/*
 * Measures how many bytes two visits to the game load and holds them under fixed limits. Traffic
 * listens to the browser's network events and adds up bytes by path. The test reads the sum at the
 * title and again in the first fight, then clears it and counts a second visit, which has the
 * cache of the first.
 */
import type { Page } from 'playwright-core';
import { describe, expect, test } from 'vitest';
import { bNoBrowser } from './openBrowser';
import { Player } from './Player';
import { serveGame } from './servedGame';

/** The page asks for what comes next before the game does. Its list, content/filesAhead.ts, may lack a few files. */
const MOST_LATE_FILES = 5;

/** What comes over the network, as packed as it comes, from the game's host and the game server. */
class Traffic {
  /** By path. What the browser has kept takes no bytes. */
  readonly bytes = new Map<string, number>();
  /**
   * From request id to path, since the events that end a download carry the id without the
   * address.
   */
  private readonly running = new Map<string, string>();

  static async watch(page: Page): Promise<Traffic> {
    const traffic = new Traffic();
    const network = await page.context().newCDPSession(page);
    network.on('Network.requestWillBeSent', ({ requestId, request: { url } }) => {
      if (url.startsWith('http')) traffic.running.set(requestId, new URL(url).pathname);
    });
    network.on('Network.loadingFinished', ({ requestId, encodedDataLength }) => {
      const path = traffic.running.get(requestId);
      // An id that is unknown, because clear() dropped it or its address was no http one, adds
      // nothing.
      if (!path || !traffic.running.delete(requestId)) return;
      traffic.bytes.set(path, (traffic.bytes.get(path) ?? 0) + encodedDataLength);
    });
    // A failed download must leave the map as well, or kilobytes() would wait for it until its 20
    // seconds are over.
    network.on('Network.loadingFailed', ({ requestId }) => traffic.running.delete(requestId));
    // Enabled last, so the listeners are in place before the first event comes.
    await network.send('Network.enable');
    return traffic;
  }

  /** Must be called before the next page: nothing tells how the last one's downloads end. */
  clear(): void {
    this.bytes.clear();
    this.running.clear();
  }

  /** Waits for all that is still on its way. */
  async kilobytes(but: readonly string[] = []): Promise<number> {
    await expect.poll(() => [...this.running.values()], { timeout: 20_000 }).toEqual([]);
    let sum = 0;
    for (const [path, bytes] of this.bytes) if (!but.includes(path)) sum += bytes;
    return sum / 1000;
  }
}

describe.skipIf(bNoBrowser)('on a slow network', () => {
  const { openGame } = serveGame();

  test('the title and the first fight take few bytes and no waiting, and the next visit takes hardly any', {
    timeout: 600_000,
  }, async () => {
    const { page, errors } = await openGame('', { viewport: { width: 360, height: 640 } });
    const address = page.url();
    await page.goto('about:blank');
    const network = await page.context().newCDPSession(page);
    // The opening above filled the cache. It is emptied so that the first counted visit loads
    // everything anew.
    await network.send('Network.clearBrowserCache');
    const traffic = await Traffic.watch(page);
    const player = new Player(page, errors);
    const title = () => player.placeOf('PanelLoading.buttonEnter');
    const enter = () => player.press('PanelLoading.buttonEnter');
    const linked = (rel: string) =>
      page.evaluate(
        (kind) =>
          Array.from(document.querySelectorAll<HTMLLinkElement>(`link[rel=${kind}]`), ({ href }) =>
            decodeURI(new URL(href).pathname),
          ),
        rel,
      );

    await page.goto(address);
    await player.until(title);
    const forFight = await linked('later');
    const toTitle = await traffic.kilobytes(forFight);
    await player.until(() => player.sees('PanelGame'), enter);
    await page.waitForTimeout(3000);
    // Nothing was cleared since the title, so this sum holds the title's bytes too, and now also
    // the files linked for later.
    const toFight = await traffic.kilobytes();
    const ahead = [...forFight, ...(await linked('preload'))];
    const late = [...traffic.bytes.keys()].filter(
      (path) => /\/content\//.test(path) && !ahead.includes(path),
    );

    await page.goto('about:blank');
    traffic.clear();
    await page.goto(address);
    await player.until(title);
    // The names are joined by commas: PanelMain may stand anywhere, but PanelGame must come last,
    // so "PanelGame,PanelGameBag" does not count.
    await player.until(async () => /PanelMain|PanelGame$/.test(`${await player.panels()}`), enter);
    const again = await traffic.kilobytes();

    console.info(`The title: ${toTitle} kB, the first fight: ${toFight} kB, the next visit: ${again} kB`);
    expect(toTitle).toBeLessThan(1000);
    expect(toFight).toBeLessThan(2500);
    // Seven late files would leave the last two here, so a failure names them.
    expect(late.slice(MOST_LATE_FILES)).toEqual([]);
    expect(again).toBeLessThan(100);
    expect(errors).toEqual([]);
  });
});
