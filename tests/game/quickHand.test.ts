/*
 * Checks what happens to taps that come faster than the screens change. Two demands stand against
 * each other: a quick player's next tap on a new page must be heard, yet a second tap on the same
 * spot must not hit what has just come to lie there. The tests place touches by coordinates and
 * move a stepped clock between them, so each pause is exact. They then look at the open panels or
 * at the commands sent.
 */
import { expect, test } from 'vitest';
import { GAME_LOADING_TYPE } from '../../src/config/Const';
import { tapThrough } from '../support/accountTaps';
import { bootGame, type Game, RETURNING } from '../support/bootGame';

test('who knows what a tap opens taps on in there, without a pause', async () => {
  const game = await bootGame({ account: 'veteran' });
  /** The commands that two taps, 0.3 seconds apart, have sent. */
  const tapTwice = (...paths: [string, string]): string[] => {
    const before = game.sent.length;
    for (const path of paths) {
      // Looked up when its turn comes, since the second path exists only after the first tap has
      // opened its panel. If 0.3 seconds were not enough for that, the `!` would hide a missing
      // place and the destructuring would throw.
      const { x, y } = game.screen.placeOf(path)!;
      game.host.tap(x, y);
      game.host.advance(0.3);
    }
    return game.sent.slice(before);
  };
  game.enter();
  tapThrough(game, 'PanelMain.buttonRole');
  // tapTwice answers only what was sent during its two taps, so an earlier command of the same
  // name cannot satisfy this.
  expect(tapTwice('PanelMainRole.nodePage.buttonLevelUp', 'PanelRoleLevelUp.buttonLevelUp')).toContain(
    'role_level_up',
  );
  tapThrough(game, 'PanelMainRole.nodePage.buttonBack', 'PanelMain.buttonExplore');
  tapThrough(game, 'PanelMainCamp.nodePage.buttonWorldBoss', 'PanelWorldBoss.buttonShop');
  expect(tapTwice('PanelDreamShop.listShops.children.1.buttonBuy', 'PanelBuyShopItem.buttonBuy')).toContain(
    'shop_buy',
  );
});

test('who taps twice on a button gets the page that it opens, and nothing of what lies there', async () => {
  const game = await bootGame({ account: 'veteran' });
  game.enter();
  // The shop's way out lies in the same place.
  const { x, y } = game.screen.placeOf('PanelMain.buttonShop')!;
  // Each number is the rest after a tap. The first tap opens the shop. The second comes 0.15
  // seconds later, on the same spot, and must do nothing. The third comes after another half
  // second and is taken as a wish to leave, so the main screen is back.
  const seen = [0.15, 0.5, 0.5].map((restS) => {
    game.host.tap(x, y);
    game.host.advance(restS);
    return game.screen.panels().at(-1);
  });
  expect(seen).toEqual(['PanelMainShop', 'PanelMainShop', 'PanelMain']);
});

test.each([0.05, 0.15, 0.3])(
  'who taps the corner every %f s goes back a page each time, and no further',
  async (restS) => {
    const game = await bootGame({ account: 'veteran' });
    game.enter();
    tapThrough(game, 'PanelMain.buttonRole', 'PanelMainRole.nodePage.buttonWuhun', 'PanelWuhun.buttonTalent');
    // Measured once, on the uppermost page. All four taps go to this spot, whatever page lies
    // under it by then.
    const { x, y } = game.screen.placeOf('PanelWuhunTalent.buttonClose')!;
    // The button of the shop lies below.
    const seen = [1, 2, 3, 4].map(() => {
      game.host.tap(x, y);
      game.host.advance(restS);
      return game.screen.panels().at(-1);
    });
    // Three taps go back three pages. The fourth finds the main screen and must leave it as it is,
    // even at 0.3 seconds between taps.
    expect(seen).toEqual(['PanelWuhun', 'PanelMainRole', 'PanelMain', 'PanelMain']);
  },
);

test('who taps on as the main screen comes, on the edge of a button that shrinks away under his finger, is heard', async () => {
  const game = await bootGame({ account: 'veteran' });
  const { ViewManager } = await import('../../src/ui/views/ViewManager');
  game.enter();
  const { x, y } = game.screen.placeOf('PanelMain.buttonRole')!;
  // Two units inside the button's left edge. With x = 300 and a width of 100 this is 252. A button
  // that shrinks when pressed draws its edge away from there, so the finger ends outside it.
  const left = x - game.screen.objectAt('PanelMain.buttonRole')!.width / 2 + 2;
  ViewManager.openPanel('PanelGameLoading', { type: GAME_LOADING_TYPE.out });
  game.untilPanels('PanelMain', 'PanelGameLoading');
  const tap = (): void => {
    // Press and release are apart by a tenth of a second, so that the button has time to shrink
    // between them.
    game.host.touch('start', left, y);
    game.host.advance(0.1);
    game.host.touch('end', left, y);
    game.host.advance(0.1);
  };
  while (game.screen.panels().includes('PanelGameLoading')) tap();
  // Five more taps of 0.2 seconds each give the main screen one second, after the loading screen
  // has gone, to hear one of them.
  for (let taps = 0; taps < 5; taps++) tap();
  expect(game.screen.panels()).toContain('PanelMainRole');
});

test('who taps twice on what closes or changes hits nothing that comes to lie there', async () => {
  const game = await bootGame({ account: 'veteran' });
  const { mgrWuhun } = await import('../../src/wuhun/mgrWuhun');
  // Unlike the helper of the first test, this one measures the place once and touches it twice,
  // whatever has come to lie there. heldS is the time the finger stays down, restS the pause
  // between the taps. The second tap is followed by a full second, so that its effects can show.
  const tapTwice = (path: string, { heldS = 0.05, restS = 0.15 } = {}): void => {
    const { x, y } = game.screen.placeOf(path)!;
    for (const pauseS of [restS, 1]) {
      game.host.touch('start', x, y);
      game.host.advance(heldS);
      game.host.touch('end', x, y);
      game.host.advance(pauseS);
    }
  };
  game.enter();
  tapThrough(game, 'PanelMain.buttonRole', 'PanelMainRole.nodePage.buttonWuhun');
  // A slow server wakes the soul just before the second tap, and the button then puts it down.
  game.server.troubles.set('*', { late: 300, times: 1 });
  // The longer rest is needed here. With the usual 0.15 seconds the second tap would come before
  // the late answer, and the button would not yet have changed its meaning.
  tapTwice('PanelWuhun.buttonUse', { restS: 0.4 });
  // Still the soul that the first tap chose. Had the second tap counted, it would have been put
  // down again.
  expect(mgrWuhun.getCurWuhunItemId()).toBe('wuhun_1');

  tapThrough(game, 'PanelWuhun.buttonClose');
  // The button that has filled the bench merges what lies there.
  tapThrough(game, 'PanelMainRole.nodePage.buttonGemstone', 'PanelMainRole.nodePage.buttonMerge');
  // The first tap fills the bench and the second must not merge. The button's text, read next,
  // shows that the bench is still waiting.
  tapTwice('PanelGemstoneMerge.buttonMerge');
  expect(game.screen.textsOf('PanelGemstoneMerge.buttonMerge')).toEqual(['合 成']);

  tapThrough(game, 'PanelGemstoneMerge.buttonBack');
  // The button of the shop lies below.
  tapTwice('PanelMainRole.nodePage.buttonBack');
  expect(game.screen.panels()).toEqual(['PanelMain']);
  // A slow phone can hear of both taps in one frame.
  tapThrough(game, 'PanelMain.buttonRole');
  // With no time held and none between, both touches reach the game before its clock moves on.
  tapTwice('PanelMainRole.nodePage.buttonBack', { heldS: 0, restS: 0 });
  expect(game.screen.panels()).toEqual(['PanelMain']);

  const GOODS = 'PanelPropShop.listShopItem.children';
  tapThrough(game, 'PanelMain.buttonProp', 'PanelMainProp.nodePage.buttonStarShop', `${GOODS}.0.buttonBuy`);
  // The dialog of what he has bought covers another good, and a slow hand presses for long.
  tapTwice(`${GOODS}.4.buttonBuy`, { heldS: 0.25 });
  // The first tap closes the dialog. The second begins 0.25 + 0.15 = 0.4 seconds after the first
  // and falls on the fifth good, which must not be bought. The single shop_buy below is the
  // purchase made on the way in.
  expect(game.screen.panels().at(-1)).toBe('PanelPropShop');
  expect(game.sent.filter((cmd) => cmd === 'shop_buy')).toHaveLength(1);
});

/** Taps beside a dialog as it comes up, and again once it has been seen. Answers how many panels each tap leaves. */
const tapOnBeside = (game: Game): number[] =>
  [0.1, 0.4].map((afterS) => {
    // The times add up: the first tap falls 0.1 seconds after the call, the second 0.5 seconds
    // after it. The answer [2, 1] means that the early tap left the dialog open and the later one
    // closed it.
    game.host.advance(afterS);
    game.host.tap(10, 10);
    return game.screen.panels().length;
  });

test.each(['of the queue', 'behind the loading screen'])(
  'who taps on as a notice %s comes up does not close it unread',
  async (from) => {
    const game = await bootGame({ role: RETURNING });
    const { ViewManager } = await import('../../src/ui/views/ViewManager');
    const { mgrPanelQueue } = await import('../../src/ui/feedback/mgrPanelQueue');
    const notice = ['PanelEntryDesc', { entryId: 'lei_ji' }] as const;
    game.enter();
    // The notice comes up in one of two ways: out of the queue, or already open under a loading
    // screen that then goes away. In the second case it has been open for a while but unseen, so
    // its own age must not decide whether a tap counts.
    if (from === 'of the queue') mgrPanelQueue.tryAddPanel('FUNCTION', ...notice);
    else {
      ViewManager.openPanel(...notice);
      game.untilPanels('PanelMain', 'PanelEntryDesc');
      ViewManager.openPanel('PanelGameLoading', { type: GAME_LOADING_TYPE.out });
      game.untilPanels('PanelMain', 'PanelEntryDesc', 'PanelGameLoading');
    }
    // A tap of his own just before the notice can be seen, as by a player who is still busy with
    // the screen.
    game.host.tap(700, 10);
    game.untilPanels('PanelMain', 'PanelEntryDesc');
    expect(tapOnBeside(game)).toEqual([2, 1]);
  },
);

test('who taps on as a prize comes by itself does not close it unread, nor the next one', async () => {
  const game = await bootGame({ role: RETURNING });
  const { mgrTip } = await import('../../src/ui/feedback/mgrTip');
  game.enter();
  for (const itemId of ['1', '2']) {
    game.host.advance(5);
    mgrTip.addGotItemTips([{ itemId, amount: 5 }]);
    game.untilPanels('PanelMain', 'PanelGetItemDialog');
    // Checked for both prizes, so the second dialog has to hold off early taps anew, though one of
    // its kind was open before.
    expect(tapOnBeside(game)).toEqual([2, 1]);
  }
});
