/*
 * Opens test pages in a real browser and checks what comes out of them: colours at single points,
 * exported pictures and decoded sound. The tests share one browser, started once, but each opens
 * and closes a page of its own. For drawings, a table of named points goes through wrongColors,
 * which answers readable complaints, so an empty list means success. Where a test takes the page's
 * errors, it expects none by the end.
 */
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, describe, expect, test } from 'vitest';
import { flac } from '../../content/sound/flac';
import { bNoBrowser, TestBrowser } from './openBrowser';
import { colorAt, distance } from './pixels';

type Probe = [name: string, x: number, y: number, color: string];

/**
 * Answers one line for each point whose colour is more than 12 away from the wanted one.
 * Promise.all keeps the order, so index i means the same point in both lists.
 */
async function wrongColors(page: Page, wanted: readonly Probe[]): Promise<string[]> {
  const got = await Promise.all(wanted.map(([, x, y]) => colorAt(page, x, y)));
  return wanted.flatMap(([name, , , color], i) =>
    distance(color, got[i]) > 12 ? [`${name}: ${got[i]} in place of ${color}`] : [],
  );
}

/** Does what happens on a phone that has given its graphics memory to another program. */
async function loseDrawingContext(page: Page): Promise<void> {
  await page.evaluate(async () => {
    // Asking again for webgl2 gives the context that the page already draws with. The extension
    // has to be fetched now, since a lost context hands out none.
    const canvas = document.querySelector('canvas')!;
    const device = canvas.getContext('webgl2')!.getExtension('WEBGL_lose_context')!;
    device.loseContext();
    // It may be restored once the page has heard of the loss.
    await new Promise((done) => setTimeout(done, 100));
    // Listens before the restoring is asked for, so that the event cannot slip by.
    const restored = new Promise((done) => canvas.addEventListener('webglcontextrestored', done));
    device.restoreContext();
    await restored;
  });
  // Gives the page time to draw again before colours are read.
  await page.waitForTimeout(200);
}

describe.skipIf(bNoBrowser)('in the browser', () => {
  let browser: TestBrowser;
  beforeAll(async () => {
    browser = await TestBrowser.start();
  }, 120_000);
  // The browser is still undefined here if its start has failed.
  afterAll(() => browser?.close());

  test('every renderer shows what it should, also after the drawing context was lost', async () => {
    const { page, errors } = await browser.openPage('renderers');
    const wanted: Probe[] = [
      ['a picture stands upright', 55, 85, '#e4572e'],
      ['and is not mirrored', 85, 85, '#f3a712'],
      ['grey', 275, 85, '#838383'],
      ['opacity over the background', 385, 85, '#6c4236'],
      ['sliced edges keep their width', 556, 100, '#ffffff'],
      ['filled from the left', 70, 215, '#f3a712'],
      ['and no further', 95, 215, '#2b2f3a'],
      ['a radial filling leaves its rest free', 440, 215, '#2b2f3a'],
      ['a rounded shape', 75, 560, '#4a90d9'],
      ['cut by a rectangle', 160, 720, '#2b2f3a'],
      ['cut by a shape', 228, 680, '#2b2f3a'],
      ['an inverted mask cuts the shape out', 470, 720, '#2b2f3a'],
      ['a mask in a mask', 605, 720, '#2b2f3a'],
      ['a white flash', 165, 865, '#ffffff'],
      ['a curtain half closed', 400, 910, '#000000'],
      ['a camera draws one layer into a picture', 235, 1175, '#984733'],
      ['one of many pictures', 417, 1257, '#e4572e'],
    ];
    expect(await wrongColors(page, wanted)).toEqual([]);
    await loseDrawingContext(page);
    // Looks again only at the camera's picture and at one of many pictures. They are picked by
    // their place at the end of the list, so a point appended there would change what is checked.
    expect(await wrongColors(page, wanted.slice(-2))).toEqual([]);
    expect(errors).toEqual([]);
    await page.close();
  });

  test("the developers' components draw", async () => {
    const { page, errors } = await browser.openPage('tryouts');
    const wanted: Probe[] = [
      ['a sliced picture keeps its quarters', 70, 70, '#e4572e'],
      ['with gaps between them', 100, 70, '#2b2f3a'],
      ['a snapshot stands upright', 275, 75, '#e4572e'],
      ['and its children are not drawn beside it', 240, 75, '#2b2f3a'],
      ['merged meshes stay in their place', 590, 130, '#4a90d9'],
      ['a redrawn texture stands upright', 80, 280, '#e4572e'],
      ['the first stamp stays', 268, 293, '#e4572e'],
      ['beside the second', 318, 293, '#e4572e'],
    ];
    expect(await wrongColors(page, wanted)).toEqual([]);
    expect(errors).toEqual([]);
    await page.close();
  });

  test('pictures are exported with their first row on top', async () => {
    const { page, errors } = await browser.openPage('renderers');
    const [small, captured] = await page.evaluate(() => globalThis.exportPictures());
    // Compares only what stands before the first semicolon, which is the type of the picture.
    expect([small, captured].map((address) => address!.split(';')[0])).toEqual([
      'data:image/png',
      'data:image/jpeg',
    ]);
    // Without margins, and one below the other from the corner, the pictures can be probed by page
    // coordinates. The second point is 38 pixels down in the lower picture, below the 32 of the
    // upper one.
    await page.setContent(
      `<body style="margin:0;display:grid;justify-items:start;align-content:start"><img src="${small}"><img src="${captured}">`,
    );
    expect(distance('#f3a712', await colorAt(page, 22, 10))).toBeLessThan(12);
    expect(distance('#76b041', await colorAt(page, 38, 32 + 38))).toBeLessThan(12);
    expect(errors).toEqual([]);
    await page.close();
  });

  test('sounds unpack to what was packed', async () => {
    const { page } = await browser.openPage('renderers');
    // The first 5000 samples are a wave with a restless one on top, the rest jump: sample 5016 is
    // 4 * -2000 = -8000, and 5017 is 5 * 5 = 25. All stay within 16 bits, and fractions are cut
    // off.
    const samples = Int16Array.from({ length: 9000 }, (_, i) =>
      i < 5000 ? Math.sin(i / 9) * 9000 + Math.sin(i * i) * 300 : (i % 7) * (i % 11 ? 5 : -2000),
    );
    const unpacked = await page.evaluate(
      async (bytes) => {
        // Decoding resamples to the rate of the context, so the samples come back one for one only
        // if this is the sound's own rate.
        const context = new OfflineAudioContext(1, 1, 16_000);
        const sound = await context.decodeAudioData(Uint8Array.from(bytes).buffer);
        // Decoded values lie between -1 and 1: -0.244140625 * 32768 gives -8000 again.
        return Array.from(sound.getChannelData(0), (value) => Math.round(value * 32768));
      },
      [...flac(samples)],
    );
    expect(unpacked).toEqual([...samples]);
    await page.close();
  });

  test('a figure wears the colours of its dress', async () => {
    const { page, errors } = await browser.openPage('avatars');
    // The figures stand 230 pixels apart, so the third is read at x = 127 + 460 = 587.
    const robeOf = (hero: number) => colorAt(page, 127 + 230 * hero, 486);
    const wanted = ['#f6efe0', '#c9b48a', '#8f1f2e'];
    // Asks repeatedly, so that a figure which is drawn late still counts.
    await expect
      .poll(async () => Promise.all(wanted.map(async (color, i) => distance(color, await robeOf(i)) < 12)))
      .toEqual([true, true, true]);
    expect(errors).toEqual([]);
    await page.close();
  });
});
