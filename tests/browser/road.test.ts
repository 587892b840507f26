/*
 * Plays the game's opening as a new player would, following the guides through two stages, and
 * then reloads to see whether the progress is found again. A second test drags props with both
 * kinds of pointer. Player does the pressing and reading, while the tests also look at the
 * requests sent, the server's log and the record in local storage. The steps depend on each other,
 * because each guide appears after the one before it has been followed.
 */
import { describe, expect, test, vi } from 'vitest';
import { bNoBrowser } from './openBrowser';
import { Player } from './Player';
import { serveGame } from './servedGame';

/** Small, since every pixel is drawn by the processor. */
const PHONE = { viewport: { width: 360, height: 640 }, hasTouch: true };
const ROAD_MS = 900_000;

describe.skipIf(bNoBrowser)('the first road', () => {
  const { serverLog, openGame } = serveGame();

  test('leads through two stages, by mouse and by finger, and is found again after a reload', {
    timeout: ROAD_MS,
  }, async () => {
    const serverErrors = vi.spyOn(console, 'error');
    const { page, errors } = await openGame('', PHONE);
    const player = new Player(page, errors);
    const localRecord = () => page.evaluate(() => JSON.parse(localStorage.getItem('game517')!));

    /** All that the game has sent; the reports of a battle hold the player's commands. */
    let sent = '';
    // Bodies are gathered in one string, so later steps can ask whether a command has ever been
    // sent, without catching the moment.
    page.on('request', (request) => {
      sent += request.postData() ?? '';
    });
    const settle = async (): Promise<void> => {
      // The button is pressed once the list of rewards has entries, not as soon as the panel is
      // there.
      await player.until(async () => (await player.read('PanelGameSettlement.listItems')).length);
      await player.pressFor('PanelGameSettlement.buttonOk', 'PanelMain');
    };
    const guideSays = async (words: string) => (await player.read('PanelGuide')).join().includes(words);
    const followGuide = () => player.press('PanelGuide.graphHole');

    // A new player goes from loading straight into a fight. After the reload below, the same
    // button leads to the main panel instead.
    await player.pressFor('PanelLoading.buttonEnter', 'PanelGame');
    await settle();
    expect(await player.read('PanelMain.labelStageName')).toEqual(['雾隐渡口']);

    // The guides have him wear the boss's weapon, and drag his first props into the slots.
    player.hand = 'finger';
    // The guide's hole is pressed again and again until the request to wear the weapon has gone
    // out, however many steps that takes.
    await player.until(() => sent.includes('equipment_wear'), followGuide);
    await player.pressFor('PanelMainRole.nodePage.buttonBack', 'PanelUnlockNewPlayMethod');
    await player.pressFor('PanelUnlockNewPlayMethod.labelDesc', 'PanelGuide');
    await player.pressFor('PanelGuide.graphHole', 'PanelMainProp');
    await player.until(() => guideSays('按住'));
    await player.drag('PanelGuide.graphHole', 'PanelMainProp.nodePage.nodePropItem1', () => guideSays('拖'));
    for (const [name, slot] of [
      ['血瓶', 2],
      ['应急屏障', 3],
    ] as const) {
      const first = 'PanelMainProp.nodePage.listProp.children.0';
      // Both the guide and the first list entry must name the prop. Otherwise the drag could pick
      // up the one before it, which was first until then.
      await player.until(async () => (await guideSays(name)) && (await player.read(first)).includes(name));
      await player.drag(first, `PanelMainProp.nodePage.nodePropItem${slot}`, () =>
        player.placeOf('PanelMainProp.nodePage.nodeBlack'),
      );
    }
    await player.until(() => player.sees('PanelMain'), followGuide);

    await player.pressFor('PanelMain.buttonFighting', 'PanelStage');
    await player.pressFor('PanelStage.buttonEnter', 'PanelGame');
    // The fight runs by itself until the guide asks for the prop, and pressing starts after that.
    await player.until(() => guideSays('使用这个道具'));
    // Pressing goes on no longer than that: a press as the fight ends would close the settlement unseen.
    await player.until(
      () => sent.includes('UseProp'),
      () => player.press('PanelGame.customProps.buttonProp1'),
    );
    await settle();
    await player.until(() => guideSays('升级'));
    expect(await player.read('PanelMain.labelStageName')).toEqual(['狼嚎岭']);
    // The log must hold exactly these two lines, so a stage that was reported twice or not
    // verified fails here.
    expect(serverLog).toEqual([
      expect.stringMatching(/stage 1: won, \d+ kills verified\. Both sides/),
      expect.stringMatching(/stage 2: won, \d+ kills verified\. Both sides/),
    ]);

    const shown = await player.read('PanelMain');
    // The record is read before the reload, to be compared with the one found afterwards.
    const { MAIN, __RESET__ } = await localRecord();
    expect(MAIN.OPENID_player.ROLE_1.mgrGameStage.curSelectStageId).toBe(3);
    await page.reload();
    await player.pressFor('PanelLoading.buttonEnter', 'PanelMain');
    // The guide that the player has not followed comes again.
    await player.until(() => guideSays('升级'));
    // Energy comes back meanwhile.
    const lasting = (texts: string[]) => texts.filter((text) => !/^\d+([:/]\d+)+$/.test(text));
    // Texts made of numbers joined by a colon or slash, such as 12/30 or 04:59, are left out,
    // since they change with time. The name of the stage stays in the comparison.
    expect(lasting(await player.read('PanelMain'))).toEqual(lasting(shown));
    // A record that had not been found would have been made anew, without the chosen stage.
    const { mgrGameStage } = MAIN.OPENID_player.ROLE_1;
    expect(await localRecord()).toMatchObject({
      MAIN: { OPENID_player: { ROLE_1: { mgrGameStage } } },
      __RESET__,
    });

    expect(errors).toEqual([]);
    expect(serverErrors).not.toHaveBeenCalled();
  });

  test('a prop is dragged into a slot by mouse and by finger', { timeout: ROAD_MS }, async () => {
    const PAGE = 'PanelMainProp.nodePage';
    const { page, errors } = await openGame('&user=veteran', PHONE);
    const player = new Player(page, errors);
    await player.pressFor('PanelLoading.buttonEnter', 'PanelMain');
    await player.pressFor('PanelMain.buttonProp', 'PanelMainProp');
    // Gives undefined while the cell shows no name, which lets until go on waiting.
    const nameIn = async (cell: string) => (await player.read(`${PAGE}.${cell}.labelPropName`))[0];
    // The slots differ, so the second drag can't pass on what the first one left behind.
    for (const [hand, slot] of [
      ['mouse', 'nodePropItem4'],
      ['finger', 'nodePropItem1'],
    ] as const) {
      player.hand = hand;
      await player.until(() => nameIn('listProp.children.1'));
      // The name is read before the drag, because the list may show another prop in that place
      // later.
      const dragged = await nameIn('listProp.children.1');
      await player.drag(`${PAGE}.listProp.children.1`, `${PAGE}.${slot}`, () =>
        player.placeOf(`${PAGE}.nodeBlack`),
      );
      // The drag counts when the slot shows the name that was read from the list.
      await player.until(async () => (await nameIn(slot)) === dragged);
    }
    // Panels and errors are compared together, so a failure shows both at once.
    expect([await player.panels(), errors]).toEqual([['PanelMain', 'PanelMainProp'], []]);
    await page.close();
  });
});
