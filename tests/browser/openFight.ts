import type { Page } from 'playwright-core';
import { prepareSampleGame } from '../../stand-ins/game-server/sampleGame';
import { startStandIns } from '../../stand-ins/startStandIns';
import type { FightPlan } from '../replay/arena';
import type { TestBrowser } from './openBrowser';
import { Player } from './Player';

/** Logs in and starts the fight; the page's `arena` then steps it. Answers what `use` does, and the page's errors. */
export async function withFight<T>(
  browser: TestBrowser,
  plan: FightPlan,
  use: (page: Page) => Promise<T>,
  viewport = { width: 540, height: 960 },
): Promise<{ value: T; errors: string[] }> {
  prepareSampleGame();
  const standIns = await startStandIns({ log() {} });
  try {
    const { page, errors } = await browser.openPage(`fight&servers=${standIns.port}`, { viewport });
    // The plan goes in before the enter button is pressed, since prepare swaps the stage start
    // that the login leads to.
    await page.evaluate((fight) => arena.prepare(fight), plan);
    const player = new Player(page, errors);
    await player.until(
      () => page.evaluate(() => document.body.dataset.fight),
      () => player.press('PanelLoading.buttonEnter'),
    );
    const value = await use(page);
    await page.close();
    return { value, errors };
  } finally {
    await standIns.close();
  }
}
