import type { Page } from 'playwright-core';
import type { screenProbe as probe } from '../../stand-ins/screenProbe';

declare const screenProbe: typeof probe | undefined;

/** Long enough for a whole fight on a busy machine that draws without a graphics card. */
const PATIENCE_MS = 300_000;
const LOOK_MS = 250;

/** Plays the built game as a person does: looks at the screen, and presses what is to be seen there. */
export class Player {
  hand: 'mouse' | 'finger' = 'mouse';

  /** @param errors what the page has complained of; the first one ends every wait */
  constructor(
    private readonly page: Page,
    private readonly errors: readonly string[],
  ) {}

  panels(): Promise<string[]> {
    return this.page.evaluate(() => (typeof screenProbe === 'undefined' ? [] : screenProbe.panels()));
  }

  /** Whether exactly these panels are open, from the bottom to the top. */
  async sees(...panels: string[]): Promise<boolean> {
    return String(await this.panels()) === String(panels);
  }

  read(path: string): Promise<string[]> {
    return this.page.evaluate((shown) => screenProbe!.textsOf(shown), path);
  }

  /** Does nothing while it is not shown. @param path as "PanelMain.buttonFighting" */
  async press(path: string): Promise<void> {
    const place = await this.placeOf(path);
    if (!place) return;
    if (this.hand === 'mouse') await this.page.mouse.click(place.x, place.y);
    else await this.page.touchscreen.tap(place.x, place.y);
  }

  /** Holds something until it has come loose, and lets go of it over something else. */
  async drag(from: string, to: string, isLoose: () => unknown): Promise<void> {
    const [start, end] = [(await this.placeOf(from))!, (await this.placeOf(to))!];
    if (this.hand === 'mouse') {
      const { mouse } = this.page;
      await mouse.move(start.x, start.y);
      await mouse.down();
      await this.until(isLoose);
      await mouse.move(end.x, end.y, { steps: 4 });
      await mouse.up();
      return;
    }
    const device = await this.page.context().newCDPSession(this.page);
    await device.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [start] });
    await this.until(isLoose);
    await device.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints: [end] });
    await device.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
  }

  /** The object's place in the page's pixels; null while it is not shown. */
  placeOf(path: string): Promise<{ x: number; y: number } | null> {
    return this.page.evaluate((shown) => {
      const at = typeof screenProbe === 'undefined' ? null : screenProbe.placeOf(shown);
      const { left, bottom } = document.querySelector('canvas')!.getBoundingClientRect();
      return at && { x: left + at.x / devicePixelRatio, y: bottom - at.y / devicePixelRatio };
    }, path);
  }

  /** Looks again and again. In between it repeats `meanwhile`, since a press can come too early. */
  async until(holds: () => unknown, meanwhile?: () => Promise<void>): Promise<void> {
    const deadline = Date.now() + PATIENCE_MS;
    while (!(await holds())) {
      if (this.errors.length || Date.now() > deadline) {
        throw new Error(`Never came: ${holds}\nOpen: ${await this.panels()}\n${this.errors.join('\n')}`);
      }
      await meanwhile?.();
      await this.page.waitForTimeout(LOOK_MS);
    }
  }

  /** Presses until that panel has come. */
  async pressFor(path: string, panel: string): Promise<void> {
    await this.until(
      async () => (await this.panels()).includes(panel),
      () => this.press(path),
    );
  }
}
