/*
 * Enters the game as a GM user, presses Control+E, and expects a request for gmMenu and then the
 * menu's text on the screen.
 */
import { describe, expect, test } from 'vitest';
import { bNoBrowser } from './openBrowser';
import { Player } from './Player';
import { serveGame } from './servedGame';

describe.skipIf(bNoBrowser)('a developer', () => {
  const { openGame } = serveGame();

  test('fetches the GM menu only when he asks for it', { timeout: 600_000 }, async () => {
    const { page, errors } = await openGame('&user=veteran-gm', { viewport: { width: 270, height: 480 } });
    const player = new Player(page, errors);
    await player.pressFor('PanelLoading.buttonEnter', 'PanelMain');
    // Set up before the keys are pressed, so that a quick request is not missed.
    const fetched = page.waitForRequest(/gmMenu/, { timeout: 120_000 });
    await page.keyboard.press('Control+KeyE');
    await fetched;
    await player.until(async () => (await player.read('PanelPickerBig')).includes('测试入口'));
    expect(errors).toEqual([]);
  });
});
