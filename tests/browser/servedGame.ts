import { afterAll, beforeAll } from 'vitest';
import { prepareSampleGame } from '../../stand-ins/game-server/sampleGame';
import { type StandIns, startStandIns } from '../../stand-ins/startStandIns';
import { TestBrowser } from './openBrowser';

/** Keeps a browser and the stand-ins running around the tests of the suite that calls it. */
export function serveGame() {
  const serverLog: string[] = [];
  let browser: TestBrowser;
  let standIns: StandIns;
  beforeAll(async () => {
    prepareSampleGame();
    standIns = await startStandIns({ log: (text) => serverLog.push(text) });
    browser = await TestBrowser.start();
  }, 120_000);
  afterAll(() => Promise.all([browser?.close(), standIns?.close()]));

  /** @param query what the address has beside the stand-ins' port, like "&user=veteran" */
  const openGame = (query: string, options: Parameters<TestBrowser['open']>[1]) =>
    browser.open(`/client/index.html?servers=${standIns.port}${query}`, options);
  return { serverLog, openGame, browser: () => browser, standIns: () => standIns };
}
