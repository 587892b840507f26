import type { Page } from 'playwright-core';
import { describe, expect, test } from 'vitest';
import { bNoBrowser } from './openBrowser';
import { Player } from './Player';
import { serveGame } from './servedGame';

/** What has come over the network, as packed as it came, from the game's host and the game server. */
class Traffic {
  private bytes = 0;
  private readonly running = new Set<string>();
  /** What the page had not asked for by itself, before the game came to it: `TITLE` in content/pack.ts lacks it. */
  readonly lateFiles: string[] = [];

  static async watch(page: Page): Promise<Traffic> {
    const traffic = new Traffic();
    const network = await page.context().newCDPSession(page);
    network.on('Network.requestWillBeSent', ({ requestId, request: { url }, initiator }) => {
      if (!url.startsWith('http')) return;
      traffic.running.add(requestId);
      if (initiator.type === 'script') traffic.lateFiles.push(new URL(url).pathname);
    });
    network.on('Network.loadingFinished', ({ requestId, encodedDataLength }) => {
      if (traffic.running.delete(requestId)) traffic.bytes += encodedDataLength;
    });
    await network.send('Network.enable');
    return traffic;
  }

  /** Since the last call, with all that is still on its way. */
  async takeKilobytes(): Promise<number> {
    await expect.poll(() => this.running.size, { timeout: 20_000 }).toBe(0);
    const { bytes } = this;
    this.bytes = 0;
    return bytes / 1000;
  }
}

describe.skipIf(bNoBrowser)('on a slow network', () => {
  const { openGame } = serveGame();

  test('the title comes with one megabyte and the first fight with two and a half; the next visit needs next to nothing', {
    timeout: 600_000,
  }, async () => {
    const { page, errors } = await openGame('', { viewport: { width: 360, height: 640 } });
    const address = page.url();
    await page.goto('about:blank');
    const network = await page.context().newCDPSession(page);
    await network.send('Network.clearBrowserCache');
    const traffic = await Traffic.watch(page);
    const player = new Player(page, errors);
    const title = () => player.placeOf('PanelLoading.buttonEnter');
    const enter = () => player.press('PanelLoading.buttonEnter');

    await page.goto(address);
    await player.until(title);
    const toTitle = await traffic.takeKilobytes();
    expect(traffic.lateFiles).toEqual([]);
    await player.until(() => player.sees('PanelGame'), enter);
    const toFight = toTitle + (await traffic.takeKilobytes());

    await page.goto('about:blank');
    await page.goto(address);
    await player.until(title);
    await player.until(async () => /PanelMain|PanelGame$/.test(`${await player.panels()}`), enter);
    const again = await traffic.takeKilobytes();

    console.info(
      `Until the title ${toTitle} kB, until the first fight ${toFight} kB, the next visit ${again} kB`,
    );
    expect(toTitle).toBeLessThan(1000);
    expect(toFight).toBeLessThan(2500);
    expect(again).toBeLessThan(100);
    expect(errors).toEqual([]);
  });
});
