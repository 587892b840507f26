/*
 * Plays the built game in a page under two conditions of its host: a channel named in the address,
 * whose questions appear as a dialog of the page, and a browser that refuses storage. Player
 * presses and looks until the wanted panel has come.
 */
import { describe, expect, test } from 'vitest';
import { bNoBrowser } from './openBrowser';
import { Player } from './Player';
import { serveGame } from './servedGame';

describe.skipIf(bNoBrowser)("the host's stand-in in a page", () => {
  const { openGame } = serveGame();

  test('plays the channel of the address, and answers as the player decides on its sheet', {
    timeout: 600_000,
  }, async () => {
    const { page, errors } = await openGame('&user=veteran&channel=douyin', {
      viewport: { width: 360, height: 640 },
    });
    const player = new Player(page, errors);
    const sheet = page.getByRole('dialog');
    const decide = async (choice: string): Promise<void> => {
      // Presses only while the sheet is hidden, so each decision opens it anew.
      await player.until(
        () => sheet.isVisible(),
        () => player.press('PanelSubscribe.buttonSubscribe'),
      );
      if (process.env.SCREENSHOTS) await page.screenshot({ path: `${process.env.SCREENSHOTS}/sheet.png` });
      await sheet.getByRole('button', { name: choice }).click();
    };
    await player.pressFor('PanelLoading.buttonEnter', 'PanelMain');
    await player.pressFor('PanelMain.nodeChannel.buttonSubscribe', 'PanelSubscribe');
    // Declines first, so the second decision also shows that the player can be asked again.
    await decide('取消');
    await decide('允许');
    await player.until(async () => (await player.read('PanelSubscribe.buttonObtain')).length);
    expect(errors).toEqual([]);
  });

  test('lets a player in whose browser keeps nothing', { timeout: 600_000 }, async () => {
    const { page, errors } = await openGame('', {});
    const player = new Player(page, errors);
    // Such a script runs only from the next navigation on, hence the reload below.
    await page.addInitScript(() =>
      Object.defineProperty(window, 'localStorage', {
        // Merely touching the property throws, before any of its methods is reached.
        get() {
          throw new DOMException('Access is denied for this document.', 'SecurityError');
        },
      }),
    );
    await page.reload();
    await player.pressFor('PanelLoading.buttonEnter', 'PanelGame');
    expect(errors).toEqual([]);
  });
});
