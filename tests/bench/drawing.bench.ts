import { prepareSampleGame } from '../../stand-ins/game-server/sampleGame';
import { startStandIns } from '../../stand-ins/startStandIns';
import { findChromium, TestBrowser } from '../browser/openBrowser';
import { withFight } from '../browser/openFight';
import { Player } from '../browser/Player';
import type { Figure } from './Figure';
import { crowdedFight } from './fullBuild';

const FRAME_BOUND_MS = 5.5;
/** Small, since every pixel is drawn by the processor; the script does the same at any size. */
const PHONE = { viewport: { width: 360, height: 640 } };

/** The script time of frames in the browser, without the time that drawing their pixels takes. */
export async function figures(): Promise<Figure[]> {
  if (!findChromium()) {
    console.warn('No Chromium found: frames are not measured');
    return [];
  }
  const browser = await TestBrowser.start();
  try {
    const crowd = await crowdCosts(browser);
    const fight = await fightCosts(browser);
    const full = await withFight(
      browser,
      crowdedFight(30),
      (page) => page.evaluate(() => arena.frameCosts(1500)),
      PHONE.viewport,
    );
    if (full.errors.length) throw new Error(full.errors[0]);
    return [
      {
        name: 'a frame of 1000 moving nodes and 200 texts',
        value: median(crowd),
        unit: 'ms',
        bound: FRAME_BOUND_MS,
      },
      {
        name: 'a frame of a fight in the sample stage',
        value: median(fight),
        unit: 'ms',
        bound: FRAME_BOUND_MS,
      },
      {
        name: 'a frame with 30 fighters and a full build',
        value: median(full.value),
        unit: 'ms',
        bound: FRAME_BOUND_MS,
      },
    ];
  } finally {
    await browser.close();
  }
}

const median = (costs: number[]): number => costs.sort((a, b) => a - b)[costs.length >> 1];

async function crowdCosts(browser: TestBrowser): Promise<number[]> {
  const { page } = await browser.openPage('crowd');
  const costs = await page.evaluate(() => globalThis.frameCosts!);
  await page.close();
  return costs;
}

/** The real game, from the first step of a new player's first stage to its settlement, with props in use. */
async function fightCosts(browser: TestBrowser): Promise<number[]> {
  prepareSampleGame();
  const standIns = await startStandIns({ log() {} });
  try {
    const { page, errors } = await browser.open(`/client/index.html?servers=${standIns.port}`, PHONE);
    const player = new Player(page, errors);
    await player.until(
      () => player.sees('PanelGame'),
      () => player.press('PanelLoading.buttonEnter'),
    );
    await player.press('PanelGame.buttonAdAuto');
    await page.evaluate(timeFrames);
    await player.until(async () => (await player.panels()).includes('PanelGameSettlement'));
    const costs = await page.evaluate(() => globalThis.frameCosts!);
    // Left open, it would go on drawing beside the next measure.
    await page.close();
    return costs;
  } finally {
    await standIns.close();
  }
}

/**
 * Runs in the page. Each frame moves the game's clock on by a sixtieth of a second, however long the drawing
 * takes, and so holds one logic step, as on a phone.
 */
function timeFrames(): void {
  const costs: number[] = [];
  globalThis.frameCosts = costs;
  const realNow = performance.now.bind(performance);
  const realRequest = requestAnimationFrame.bind(window);
  const startMs = realNow();
  let lastStamp = 0;
  performance.now = () => startMs + (costs.length * 1000) / 60;
  window.requestAnimationFrame = (run) =>
    realRequest((stamp) => {
      if (stamp !== lastStamp) costs.push(0);
      lastStamp = stamp;
      const begin = realNow();
      run(stamp);
      costs[costs.length - 1] += realNow() - begin;
    });
}
