import { findChromium, TestBrowser } from '../browser/openBrowser';
import type { Figure } from './Figure';

/** Script time of a frame in which a thousand nodes move, beside two hundred texts; the points are not counted. */
export async function figures(): Promise<Figure[]> {
  const name = 'a frame of 1000 moving nodes and 200 texts';
  if (!findChromium()) {
    console.warn(`No Chromium found: "${name}" is not measured`);
    return [];
  }
  const browser = await TestBrowser.start();
  const { page } = await browser.openPage('crowd');
  const costs = (await page.evaluate(() => globalThis.frameCosts))!.sort((a, b) => a - b);
  await browser.close();
  return [{ name, value: costs[costs.length >> 1]!, unit: 'ms', bound: 5.5 }];
}
