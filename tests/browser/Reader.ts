import type { Page } from 'playwright-core';
import { expect } from 'vitest';
import type { Point } from '../../src/platform/math/points';
import type { Probe } from './pages/interface';

declare const probe: Probe;

/** Frames are slow where the processor draws them. */
export const PATIENCE = { timeout: 20_000, interval: 50 };

/** In its first half second a dialog takes no tap where the last one was. */
const LOOK_MS = 800;

/** A player of the test pages, with mouse or finger. He finds his way by what is written there. */
export class Reader {
  constructor(
    readonly page: Page,
    private readonly byTouch: boolean,
  ) {}

  texts(): Promise<string[]> {
    return this.page.evaluate(() => probe.texts());
  }
  /** Which of these texts are new, frame by frame, until the last one has come. */
  watchFor(wanted: string[]): Promise<string[][]> {
    return this.page.evaluate(async (texts) => {
      const arrivals: string[][] = [];
      while (!arrivals.flat().includes(texts.at(-1)!)) {
        await new Promise(requestAnimationFrame);
        const fresh = probe.texts().filter((text) => texts.includes(text) && !arrivals.flat().includes(text));
        if (fresh.length) arrivals.push(fresh);
      }
      return arrivals;
    }, wanted);
  }
  hasPackage(name: string): Promise<boolean> {
    return this.page.evaluate((wanted) => probe.hasPackage(wanted), name);
  }
  /** Waits until just these panels are open, from the bottom up, and takes a look: a new dialog does not take every tap. */
  async sees(...panels: string[]): Promise<void> {
    await expect.poll(() => this.page.evaluate(() => probe.panels()), PATIENCE).toEqual(panels);
    await this.page.waitForTimeout(LOOK_MS);
    await this.frames();
  }
  /** The place of a text, or of what a view's address names, once it stands still. */
  async placeOf(what: string): Promise<Point> {
    const find = () => this.page.evaluate((wanted) => probe.placeOf(wanted), what);
    let place: Point | undefined;
    const standsStill = async (): Promise<boolean> => {
      const before = await find();
      await this.frames();
      place = await find();
      return !!place && place.x === before?.x && place.y === before.y;
    };
    await expect.poll(standsStill, { ...PATIENCE, message: `"${what}" is not shown` }).toBe(true);
    return place!;
  }

  async tap(what: string | Point): Promise<void> {
    const { x, y } = typeof what === 'string' ? await this.placeOf(what) : what;
    if (this.byTouch) await this.page.touchscreen.tap(x, y);
    else await this.page.mouse.click(x, y);
  }
  /** Pulls what lies at a place upwards. */
  async pull({ x, y }: Point, by: number): Promise<void> {
    const way = [1, 2, 3, 4].map((step) => y - (by * step) / 4);
    if (!this.byTouch) {
      const { mouse } = this.page;
      await mouse.move(x, y);
      await mouse.down();
      for (const at of way) await mouse.move(x, at);
      await mouse.up();
      return;
    }
    const glass = await this.page.context().newCDPSession(this.page);
    await glass.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [{ x, y }] });
    for (const at of way) {
      await glass.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints: [{ x, y: at }] });
    }
    await glass.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
    await glass.detach();
  }

  /** Saves a picture to look at, into the folder that the setting SCREENSHOTS names. */
  async photograph(name: string): Promise<void> {
    const folder = process.env.SCREENSHOTS;
    if (folder) await this.page.screenshot({ path: `${folder}/${name}.png` });
  }

  private async frames(): Promise<void> {
    await this.page.evaluate(
      () => new Promise((done) => requestAnimationFrame(() => requestAnimationFrame(done))),
    );
  }
}
