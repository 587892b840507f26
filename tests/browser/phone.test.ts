/*
 * Plays the served game in a page with a phone's size and touch, and checks what phones do
 * differently: interrupted sound, text composition, quick taps, turning the device and old
 * browsers. Each test opens its own page through openGame. Most steps go through Player, whose
 * until waits for a condition and can repeat an action meanwhile.
 */
import { describe, expect, test } from 'vitest';
import { bNoBrowser } from './openBrowser';
import { Player } from './Player';
import { serveGame } from './servedGame';

/** The page's way to sound, which nothing else can reach. */
declare const sound: AudioContext;
/**
 * Runs in the page before the game's scripts and replaces AudioContext with a subclass that stores
 * the new instance in a global. If more than one is made, the last one is kept.
 */
const KEEP_SOUND = `
  AudioContext = class extends AudioContext { constructor() { super(); globalThis.sound = this; } };`;

describe.skipIf(bNoBrowser)('on a phone', () => {
  const { openGame } = serveGame();
  const PHONE = { viewport: { width: 390, height: 844 }, hasTouch: true, isMobile: true };

  test('sound that a call takes away comes back with the next touch, every time', async () => {
    const { page, errors } = await openGame('', PHONE);
    await page.addInitScript(KEEP_SOUND);
    // An init script takes effect with the next load, so the page that is already open has to be
    // loaded again.
    await page.reload();
    await new Player(page, errors).until(async () => !(await page.locator('#splash').count()));
    // The second round shows that the touch still works after it has brought the sound back once.
    for (let calls = 0; calls < 2; calls++) {
      await page.evaluate(() => sound.suspend());
      await page.touchscreen.tap(5, 5);
      // Resuming a context takes time, so its state is polled instead of read once.
      await expect.poll(() => page.evaluate(() => sound.state)).toBe('running');
    }
    expect(errors).toEqual([]);
    await page.close();
  });

  test('the Enter that ends a Chinese composition leaves the field open', { timeout: 300_000 }, async () => {
    const { page, errors } = await openGame('&user=veteran', PHONE);
    const player = new Player(page, errors);
    player.hand = 'finger';
    await player.pressFor('PanelLoading.buttonEnter', 'PanelMain');
    await player.pressFor('PanelMain.buttonPlayerInfo', 'PanelPlayerInfo');
    await player.pressFor('PanelPlayerInfo.buttonCdk', 'PanelCdk');
    const field = page.locator('input');
    // The field does not exist until the text is pressed, so the press is repeated until an input
    // appears.
    await player.until(
      () => field.count(),
      () => player.press('PanelCdk.inputText'),
    );
    // Safari sends it after the end of the composition.
    await field.dispatchEvent('keydown', { key: 'Enter', keyCode: 229 });
    // Key code 229 marks a key that the input method has handled. The field must outlast it, while
    // the plain Enter that follows closes it.
    expect(await field.count()).toBe(1);
    await page.keyboard.press('Enter');
    expect(await field.count()).toBe(0);
    expect(errors).toEqual([]);
    await page.close();
  });

  test('brisk taps on the way back leave a page each, and do not press what lies below', {
    timeout: 300_000,
  }, async () => {
    const { page, errors } = await openGame('&user=veteran-back', PHONE);
    const player = new Player(page, errors);
    player.hand = 'finger';
    await player.pressFor('PanelLoading.buttonEnter', 'PanelMain');
    await player.pressFor('PanelMain.buttonRole', 'PanelMainRole');
    await player.pressFor('PanelMainRole.nodePage.buttonWuhun', 'PanelWuhun');
    // The place is measured once, while the button is there. The taps then go to the same point
    // without waiting for each other.
    const { x, y } = (await player.placeOf('PanelWuhun.buttonClose'))!;
    await Promise.all([1, 2, 3].map(() => page.touchscreen.tap(x, y)));
    await player.until(async () => !(await player.panels()).includes('PanelMainRole'));
    // A panel opened by a stray third tap would need a moment to appear. Without the pause, the
    // check could pass too early.
    await page.waitForTimeout(500);
    expect(await player.panels()).toEqual(['PanelMain']);
    expect(errors).toEqual([]);
    await page.close();
  });

  test('the game waits while a phone is held sideways', async () => {
    const { page, errors } = await openGame('', PHONE);
    const player = new Player(page, errors);
    const bar = () => player.read('PanelLoading');
    await player.until(async () => (await player.panels()).length);
    await page.setViewportSize({ width: 844, height: 390 });
    await page.getByText('请把手机竖过来玩').waitFor();
    const shown = await bar();
    // The texts of the loading panel must be the same after a second and a half, which shows that
    // loading stands still.
    await page.waitForTimeout(1500);
    expect(await bar()).toEqual(shown);
    await page.setViewportSize(PHONE.viewport);
    // The texts are compared as strings, because two arrays are never equal by identity. A change
    // shows that the game goes on once upright.
    await player.until(async () => String(await bar()) !== String(shown));
    await page.close();
  });

  test('a browser that is too old for the game is told so', async () => {
    const { page } = await openGame('', PHONE);
    // Taking away one built-in function before the page's scripts run makes a current browser look
    // like an old one.
    await page.addInitScript('delete globalThis.structuredClone');
    await page.reload();
    await page.getByText('请升级后再来').waitFor();
  });
});
