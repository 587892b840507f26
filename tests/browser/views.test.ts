/*
 * Uses two test pages, panel and views, in browser windows of three kinds and checks what is seen,
 * heard and touched. One browser serves all the tests, while play opens a new page for each, hands
 * it to the test as a Reader and then expects its list of errors to be empty. Places are often
 * read before a step and tapped after it, to prove what lies on top there.
 */
import { afterAll, beforeAll, describe, expect, test } from 'vitest';
import { bNoBrowser, TestBrowser } from './openBrowser';
import { colorAt, distance } from './pixels';
import { PATIENCE, Reader } from './Reader';

const WINDOWS = [
  { name: 'plain', width: 720, height: 1280, deviceScaleFactor: 1, hasTouch: false },
  { name: 'phone', width: 390, height: 844, deviceScaleFactor: 2, hasTouch: true },
  { name: 'desktop', width: 1600, height: 900, deviceScaleFactor: 1, hasTouch: false },
];
/** The colour of the page's main panel. */
const GROUND = '#3b2a48';

describe.skipIf(bNoBrowser)('views in the browser', () => {
  let browser: TestBrowser;
  beforeAll(async () => {
    browser = await TestBrowser.start();
  }, 120_000);
  afterAll(() => browser?.close());

  describe.each(WINDOWS)('$name, $width × $height', ({ name, width, height, ...device }) => {
    /** No page may complain while it is used. */
    const play = (pageName: string, run: (player: Reader) => Promise<void>) => async () => {
      const { page, errors } = await browser.openPage(pageName, { viewport: { width, height }, ...device });
      await run(new Reader(page, device.hasTouch));
      expect(errors).toEqual([]);
      await page.close();
    };

    test(
      'the sample panel loads its package, is used, and takes the package with it',
      play('panel', async (player) => {
        const { page } = player;
        const heard = () => page.evaluate(() => globalThis.heard);
        await expect.poll(heard, PATIENCE).toEqual(['2行字', '开']);
        await player.sees('PanelSample');
        const first = await player.placeOf('行0');
        const second = await player.placeOf('行1');
        await player.tap(second);
        // The wheel acts where the pointer is, so the pointer must lie over the list first.
        await page.mouse.move(first.x, first.y);
        await page.mouse.wheel(0, 100);
        await expect.poll(async () => (await player.placeOf('行1')).y, PATIENCE).toBeLessThan(second.y);
        // This is the place where row 0 was. After the scrolling row 1 lies there, so the tap is
        // heard as a second 行1.
        await player.tap(first);
        // A drag scrolls, and is no click.
        await player.pull(await player.placeOf('行3'), 2 * (second.y - first.y));
        await expect.poll(() => player.texts(), PATIENCE).not.toContain('行1');
        // Two taps, two entries: a pull that counted as a click would have added a third.
        expect((await heard()).slice(2)).toEqual(['行1', '行1']);

        await player.tap('view://PanelSample/input');
        await page.waitForSelector('textarea:focus');
        await page.keyboard.insertText('剑');
        await page.keyboard.press('Enter');
        await page.keyboard.insertText('圣');
        // Enter between the two insertions must neither end the input nor break the line: the
        // field holds 剑圣, and that is what was heard last.
        expect([(await heard()).at(-1), await page.inputValue('textarea')]).toEqual(['写 剑圣', '剑圣']);
        await player.tap('确定');
        await player.sees();
        expect([await page.locator('textarea').count(), await player.hasPackage('sample')]).toEqual([
          0,
          false,
        ]);
        // With the panel gone, the middle of the page is bare black.
        expect(await colorAt(page, width / 2, height / 2)).toBe('#000000');
      }),
    );

    test(
      'a prompt lies over a dialog, whose long text scrolls and explains its words',
      play('views', async (player) => {
        await player.tap('对话框');
        await player.sees('PanelDemo', 'PanelDemoDialog');
        await player.photograph(`${name}-dialog`);
        // Kept for the tap under the prompt: if the prompt let it through, the dialog would be
        // closed and missing from the panels seen after it.
        const close = await player.placeOf('view://PanelDemoDialog/buttonClose');
        await player.tap('再问一句');
        await player.sees('PanelDemo', 'PanelDemoDialog', 'PanelPrompt');
        await player.photograph(`${name}-prompt`);
        await player.tap(close);
        await player.tap('知道了');
        await player.sees('PanelDemo', 'PanelDemoDialog');

        const note = await player.placeOf('点击带下划线的词条');
        const middle = { x: width / 2, y: height / 2 };
        expect((await player.placeOf('护盾')).y).toBeGreaterThan(note.y);
        await player.pull(middle, height / 3);
        await player.tap('护盾');
        await player.sees('PanelDemo', 'PanelDemoDialog', 'PanelEntryDesc');
        const words = '代替生命承受伤害，直到耗尽。护盾的总量不超过生命上限。';
        // Joined, since a long text may be drawn in several pieces.
        expect((await player.texts()).join('')).toContain(words);
        await player.photograph(`${name}-entry`);
        // The shade reaches into the corners of any window.
        await player.tap({ x: 3, y: 3 });
        await player.sees('PanelDemo', 'PanelDemoDialog');
        await player.tap(close);
        await player.sees('PanelDemo');
      }),
    );

    test(
      'a guide lets only its target be seen and touched',
      play('views', async (player) => {
        const target = await player.placeOf('view://PanelDemo/buttonPrompt');
        const other = await player.placeOf('view://PanelDemo/buttonDialog');
        // Looks at both buttons at the same spot, a third of their distance off the centre. With
        // centres at x 200 and 500 it reads at 100 and 400.
        const onButtons = () =>
          Promise.all(
            [target, other].map(({ x, y }) => colorAt(player.page, x - (other.x - target.x) / 3, y)),
          );
        const before = await onButtons();
        await player.tap('新手引导');
        await player.sees('PanelDemo', 'PanelGuide');
        await player.photograph(`${name}-guide`);
        const changes = (await onButtons()).map((color, i) => distance(color, before[i]));
        // Under the guide the target keeps its colour, while the other button changes by more than
        // 20.
        expect(changes.map((change) => change > 20)).toEqual([false, true]);
        // Must do nothing: a tap that got through would add PanelDemoDialog to the panels seen
        // next.
        await player.tap(other);
        await player.tap(target);
        await player.sees('PanelDemo', 'PanelPrompt');
        await player.tap('稍后');
        await player.sees('PanelDemo');
        // Close to the top edge the panel's own colour must be back, so no shade of the guide has
        // stayed behind.
        expect(distance(await colorAt(player.page, width / 2, 3), GROUND)).toBeLessThan(4);
      }),
    );

    test(
      'tips come one after another, and let touches through',
      play('views', async (player) => {
        const tips = ['金币不足', '强化成功！', '该功能将在通关第三章后开启，请继续努力闯关'];
        const below = await player.placeOf('对话框');
        // The watch starts before the tap and is awaited after it, or a quick tip could come and
        // go unseen.
        const arrivals = player.watchFor(tips);
        await player.tap('飘字');
        expect(await arrivals).toEqual(tips.map((tip) => [tip]));
        await player.photograph(`${name}-tips`);
        await player.tap(below);
        await player.sees('PanelDemo', 'PanelDemoDialog');
        await expect.poll(() => player.texts(), PATIENCE).not.toContain(tips.at(-1));
      }),
    );
  });
});
