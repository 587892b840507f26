/*
 * Cuts the network twice with a route that aborts requests, first for the scripts and then for the
 * content, and lifts each cut with unrouteAll. After the first cut the page must offer another
 * try; after the second the game must go on without the missing room and fetch it by itself later.
 * The set of owed addresses ties the second cut to its end.
 */
import { describe, expect, test } from 'vitest';
import { bNoBrowser } from './openBrowser';
import { Player } from './Player';
import { serveGame } from './servedGame';

describe.skipIf(bNoBrowser)('without a network', () => {
  const { openGame } = serveGame();

  test('the start can be tried again, and a room that is missing comes once the network is back', {
    timeout: 600_000,
  }, async () => {
    const { page, errors } = await openGame('', {
      viewport: { width: 360, height: 640 },
    });
    // The browser itself logs every download that fails.
    const player = new Player(page, []);
    const picture = (name: string) =>
      process.env.SCREENSHOTS && page.screenshot({ path: `${process.env.SCREENSHOTS}/${name}.png` });
    // An address is owed from its failure until a later request for it finishes, so an empty set
    // means that whatever failed has since been answered.
    const owed = new Set<string>();
    page.on('requestfailed', (request) => owed.add(request.url()));
    page.on('requestfinished', (request) => owed.delete(request.url()));
    const curtain = async () => (await player.panels()).includes('PanelRoomLoading');

    await page.route('**/assets/*.js', (route) => route.abort('internetdisconnected'));
    await page.reload();
    await page.getByText('点击重试').waitFor();
    await picture('no-code');
    await page.unrouteAll();
    // The wait begins before the click; begun after it, it could miss the reload.
    const again = page.waitForEvent('load');
    await page.mouse.click(180, 320);
    await again;

    await player.pressFor('PanelLoading.buttonEnter', 'PanelGame');
    await page.route('**/content/**', (route) => route.abort('internetdisconnected'));
    await player.until(() => [...owed].some((url) => url.includes('boss01')));
    await player.until(async () => !(await curtain()));
    await page.waitForTimeout(3000);
    await picture('offline');

    await page.unrouteAll();
    await expect.poll(() => [...owed], { timeout: 20_000 }).toEqual([]);
    await page.waitForTimeout(1500);
    await picture('online-again');
    expect(errors.filter((text) => !text.includes('ERR_INTERNET_DISCONNECTED'))).toEqual([]);
  });
});
